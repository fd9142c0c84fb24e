/*
 * Runs the whole drawer, with its real stores and query client, against faked HTTP calls. Reads
 * answer at once with a set list, while each sent ticket stays pending until a test answers it,
 * which lets the tests act in between. They cover the split into tabs, the form's checks, a retry
 * after a refusal, and answers that arrive after the form has been closed or the drawer unmounted.
 */
import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { queryClient } from '@/core/query/queryClient';
import { useHomeStore } from '@/data/home/homeStore';
import { discardDraft } from '../newTicket/ticketDraft';
import { SupportTicketDrawer } from './SupportTicketDrawer';
import { useSupportDrawerStore } from './supportDrawerStore';

const DESCRIPTION = 'Mutfak yazıcısı fiş basmıyor.';
const CREATED = 'Destek kaydınız başarıyla oluşturuldu.';

const get = jest.spyOn(httpService, 'get');
const post = jest.spyOn(httpService, 'post');
/**
 * Resolvers of the pending posts, oldest first.
 */
let responders: ((result: HttpResult<never>) => void)[];
let alerts: string[];

// The query cache, the draft and the drawer's store outlive a render, so each must be emptied or
// one test would see another's tickets and text.
beforeEach(() => {
  jest.useFakeTimers();
  alerts = hearAlerts();
  responders = [];
  get.mockReset().mockResolvedValue(answer([]));
  post.mockReset().mockImplementation(() => new Promise((resolve) => responders.push(resolve)));
  queryClient.clear();
  discardDraft();
  useSupportDrawerStore.getState().resetSupportDrawerState();
});
afterEach(() => jest.useRealTimers());

/**
 * Timers are faked, so time must be moved on by hand for promises and short delays to finish,
 * inside act so that React applies the updates.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(10));
const subject = () => screen.getByLabelText('Konu Başlığı *');

async function openDrawer() {
  render(
    <QueryClientProvider client={queryClient}>
      <SupportTicketDrawer visible onClose={() => {}} />
    </QueryClientProvider>,
  );
  await settle();
}

async function press(text: string) {
  fireEvent.press(screen.getByText(text));
  await settle();
}

/**
 * Needs an open drawer. The post is left pending unless the form's check stops it.
 */
async function sendTicket(title: string) {
  await press('Yeni Kayıt');
  fireEvent.changeText(subject(), title);
  fireEvent.changeText(screen.getByLabelText('Detaylı Açıklama *'), DESCRIPTION);
  await press('Gönder');
}

/**
 * Answers the oldest pending post, so with two under way it is the first ticket that gets the
 * result.
 */
async function respond(result: HttpResult<never>) {
  responders.shift()?.(result);
  await settle();
}

// The past card stays collapsed, so its status text comes from the chip and not from the timeline.
test('lists open tickets as active and all others, unknown statuses included, as past', async () => {
  const dates = { createdAt: '2025-03-05T09:07:00', dueDate: '2025-03-06T10:00:00' };
  get.mockResolvedValue(
    answer(['InProgress', 'Archived'].map((id) => ({ id, title: id, status: id, ...dates }))),
  );
  await openDrawer();
  expect(screen.queryByText('Archived')).toBeNull();
  await press('InProgress');
  // The third step is dated, the fourth has not been reached.
  screen.getByText('05.03.2025 09:09');
  expect(screen.queryByText(/06\.03\.2025/)).toBeNull();

  await press('Geçmiş Kayıtlar');
  screen.getByText('Talep Alındı');
  screen.getByText('05.03.2025 09:07 → 06.03.2025 10:00');
});

// "Kasa" has four characters, one fewer than the minimum.
test('does not send a short subject and explains it once the field is left', async () => {
  await openDrawer();
  await sendTicket('Kasa');
  expect(post).not.toHaveBeenCalled();
  expect(screen.queryByRole('alert')).toBeNull();
  fireEvent(subject(), 'blur');
  screen.getByText('Konu başlığı en az 5 karakter olmalıdır.');
});

// The press during sending must not post again: exactly two equal requests are expected, the
// refused one and the retry.
test('keeps a refused ticket for another try, then closes and reloads the list', async () => {
  await openDrawer();
  await sendTicket('     ');
  await press('Gönderiliyor...');
  await respond(refusal(''));
  await press('Gönder');
  await respond(answer());

  const request = { title: '     ', description: DESCRIPTION, branchId: '', phoneNumber: '', email: '' };
  expect(post.mock.calls.map(([, body]) => body)).toStrictEqual([request, request]);
  expect(alerts).toEqual(['Destek kaydı oluşturulurken bir hata oluştu.', CREATED]);
  expect(screen.queryByText('Yeni Destek Kaydı')).toBeNull();
  expect(get.mock.calls.length).toBeGreaterThan(1);
});

// Two forms are sent and only the first is answered. Success reloads the list, hence two reads,
// and a refusal does not. The second form must keep its text and remain in its sending state.
test.each([
  { result: answer(), message: CREATED, reads: 2 },
  { result: refusal(), message: 'Hayır', reads: 1 },
])('a late "$message" leaves the next form as it is', async ({ result, message, reads }) => {
  await openDrawer();
  await sendTicket('Birinci kayıt');
  await press('İptal');
  await sendTicket('İkinci kayıt');
  await respond(result);

  expect(alerts).toEqual([message]);
  expect(get).toHaveBeenCalledTimes(reads);
  expect(subject()).toHaveDisplayValue('İkinci kayıt');
  expect(useHomeStore.getState().homeNewTicket.isSubmitting).toBe(true);
});

// Unmounting stands for the lock. The answer arrives with no drawer on screen and must still clear
// the draft.
test('a ticket that was created while the till was locked is not offered for sending again', async () => {
  await openDrawer();
  await sendTicket('Birinci kayıt');
  screen.unmount();
  await respond(answer());
  await openDrawer();
  await press('Yeni Kayıt');
  expect(subject()).toHaveDisplayValue('');
});
