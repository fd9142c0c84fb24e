/*
 * Exercises the courier dialog through its rendered text and buttons, with only the HTTP post
 * replaced. Each test opens the dialog with its own order and department, presses what a user
 * would press, and checks the alerts, the request and the callbacks.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { AssignCourierModal, type CourierAssignmentOrder } from './AssignCourierModal';

const post = jest.spyOn(httpService, 'post');
const MURAT = { id: 'murat', name: 'Murat' };
/**
 * The guests group stands first, so the tests also show that couriers are found by group type and
 * not by position.
 */
const GROUPS = [
  { id: 'guests', name: 'Kişi', ticketTagGroupType: 'Person', ticketTags: [{ id: 'two', name: '2' }] },
  {
    id: 'bikes',
    name: 'Kurye',
    ticketTagGroupType: 'Courier',
    ticketTags: [MURAT, { id: 'sevgi', name: 'Sevgi' }],
  },
] as TicketTagGroup[];

function open(order: Partial<CourierAssignmentOrder> = {}, departmentId = 'paket') {
  // The reset drops calls and queued answers of the previous test; after it, every post succeeds
  // unless a test queues something else.
  post.mockReset().mockResolvedValue(answer(true));
  const handlers = { onSuccess: jest.fn(), onClose: jest.fn() };
  render(
    <AssignCourierModal
      isOpen
      order={{ id: 't1', orderNo: '', customerName: '', ...order }}
      ticketTagGroups={GROUPS}
      departmentId={departmentId}
      {...handlers}
    />,
  );
  return { ...handlers, alerts: hearAlerts() };
}

/**
 * The async act lets the promises started by a press settle before the next check.
 */
const press = (name: string) => act(async () => fireEvent.press(screen.getByText(name)));

test("the order's courier is preselected, and cannot be taken off", async () => {
  open({ courier: MURAT });
  expect(screen.getByText('Sipariş: t1')).toBeTruthy();
  expect(screen.getByRole('checkbox', { name: /Murat/ })).toBeChecked();
  // Pressing the selected courier clears the selection, and without one the save button is
  // disabled.
  await press('Murat');
  expect(screen.getByRole('button', { name: 'Kaydet' })).toBeDisabled();
});

test('a failed assignment keeps the selection for another try', async () => {
  const { alerts, onSuccess, onClose } = open();
  // Applies to the first save only; the second gets the default success from the setup.
  post.mockResolvedValueOnce(noAnswer);
  await press('Sevgi');
  await press('Kaydet');
  expect(onClose).not.toHaveBeenCalled();

  // The courier is not pressed again: this save works only if the failure left the selection in
  // place.
  await press('Kaydet');
  expect(alerts).toEqual(['Kurye ataması yapılamadı', 'Kurye ataması başarıyla gerçekleştirildi']);
  expect(post.mock.lastCall?.[0]).toContain('department/paket/tickets/add-courier');
  expect(post.mock.lastCall?.[1]).toMatchObject({
    ticketId: 't1',
    ticketTagGroupId: 'bikes',
    ticketTagId: 'sevgi',
  });
  expect(onSuccess).toHaveBeenCalledWith('t1', 'Sevgi', 'sevgi');
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('nothing is sent without a department', async () => {
  const { alerts } = open({ courier: MURAT }, '');
  // The preselected courier makes saving possible, so the missing department is what stops the
  // request.
  await press('Kaydet');
  expect(alerts).toEqual(['Departman bilgisi bulunamadı']);
  expect(post).not.toHaveBeenCalled();
});
