import { formatTicketDate, mapApiTicketToUI } from './supportTicketView';

const ticket = { id: '1', ticketNo: 7, createdAt: '2024-12-31T23:59:59' };

test.each([
  ['New', 'received', 1, 'Tamamlandı'],
  ['pending', 'received', 1, 'Tamamlandı'],
  ['Pending', 'reviewing', 2, 'Tamamlandı'],
  ['InProgress', 'solving', 3, 'Tamamlandı'],
  ['Rejected', 'completed', 4, 'Reddedildi'],
])('shows the status %s as %s', (status, stage, completedSteps, lastText) => {
  const view = mapApiTicketToUI({ ...ticket, status });
  expect(view.status).toBe(stage);
  expect(view.events.filter(({ completed }) => completed)).toEqual(view.events.slice(0, completedSteps));
  expect(view.events[3]?.description).toBe(lastText);
});

test('fills in what a ticket lacks and uses the due date as its last date', () => {
  const bare = mapApiTicketToUI({ ...ticket, title: '', dueDate: '' });
  expect(bare).toMatchObject({
    title: 'Başlık Belirtilmemiş',
    priority: 'medium',
    updatedAt: bare.createdAt,
  });
  expect(formatTicketDate(bare.createdAt)).toBe('31.12.2024 23:59');

  const due = mapApiTicketToUI({ ...ticket, priority: 'URGENT', dueDate: '2025-03-05T09:07:00' });
  expect(due.priority).toBe('high');
  expect(formatTicketDate(due.updatedAt)).toBe('05.03.2025 09:07');
  expect(due.events[3]?.date).toEqual(due.updatedAt);
});
