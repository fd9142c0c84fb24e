/** @jest-environment node */

import { closes, editedTicket, isShown, renderDialogs, run, tap } from '@dev/testing/saleDialogs';
import { setUpBranchPerTest } from '@dev/testing/setUpCloud';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import { allFlags, type RoleFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import * as branches from '@/data/currentBranch';
import { useVoidReasonsQuery } from '@/data/reasons/reasonQueries';
import type { Reason } from '@/data/reasons/reasonTypes';
import { discountService } from '@/data/tickets/discountService';
import { getSaleScreenState } from '@/features/sale/useSaleScreenState';
import { isTicketBusy } from '@/features/ticket/saleVisit';
import { reloadTicket } from '@/features/ticket/sending/reloadTicket';
import { useUiStore } from '@/ui/store/uiStore';
import { fetchAndCacheReasons, findCachedReasons, reasonCache } from './reasonCache';

const RETURN = 'İade Sebebi Seç';
const READ = 'GET transactions/v1/tickets/';
const FIELD = 'Manuel neden giriniz.';

const { cloud, branch } = setUpBranchPerTest();
// Both caches outlive a single test. Resetting `void` is enough, because the gift list is empty
// here and an empty list is never marked as loaded.
beforeEach(() => {
  useRoleStore.setState({ roleUserRole: allFlags(true) });
  reasonCache.void.loaded = false;
  queryClient.clear();
});

/** Four printed teas at 25, with `units` of them chosen. */
async function selectTeas(units = 0) {
  const sale = await renderDialogs({ cay: 4 });
  await run(sale.actions.onSaveTicket);
  await run(sale.actions.printUnprintedLines);
  // With 0 units the whole line is acted on, as the test of the typed reason shows with its
  // quantity of 4.
  await sale.waiter.select('cay', units);
  return sale;
}
const storedLines = async () => (await branch.tickets())[0]?.products;
const saveButton = () => screen.getByRole('button', { name: 'Kaydet' });
const openGifts = () => run(() => useUiStore.getState().mdlOpenModal('mdlShowGiftModal'));

// Each row holds a name, the faults set just before saving, and whether the user has to reload and
// save again. A lost response alone needs no second attempt. When the read after it fails too, the
// dialog cannot tell whether the tea was returned, so it reports a failure and stays open.
test.each([
  ['a double tap', [], false],
  ['a failed read', [{ on: READ, refuse: 'down' }], true],
  ['a lost response', [{ on: 'by-quantity', loseAnswer: true }], false],
  ['a refusal', [{ on: 'by-quantity', refuse: 'no', status: 400 }], true],
  [
    'a lost response and a failed read',
    [
      { on: 'by-quantity', loseAnswer: true },
      // The read before the change succeeds.
      { on: READ, delay: 1 },
      { on: READ, refuse: 'down' },
    ],
    true,
  ],
])('returns one of four teas exactly once after %s', async (_, faults, needsRetry) => {
  const { actions, messages } = await selectTeas(1);
  await run(actions.handleVoidItem);
  await tap('Yanlış Sipariş', 'radio');
  for (const fault of faults) await cloud.control('fault', fault);
  // Two presses in a row stand for the double tap, and every row of the table goes through them.
  await run(() => [1, 2].map(() => fireEvent.press(saveButton())));
  if (needsRetry) {
    await waitFor(() => expect(messages).toContain('İşlem başarısız oldu.'));
    // Brings the ticket up to date before the second attempt. In the last row the first attempt
    // did reach the cloud, and saving again must not return a second tea.
    await run(reloadTicket);
    await tap('Kaydet');
  }
  await closes(RETURN);

  expect(await storedLines()).toMatchObject([
    { quantity: 3 },
    { quantity: 1, state: 'Returned', reasonId: 'ReturnReason-1', additionalReason: 'Yanlış Sipariş' },
  ]);
  // Four teas at 25 make 100, less the one returned; a second return would leave 50.
  expect(editedTicket().remainingAmount).toBe(75);
});

test('does not send again from a dialog that was closed and reopened during the request', async () => {
  const { actions } = await selectTeas(1);
  await run(actions.handleVoidItem);
  await tap('Yanlış Sipariş', 'radio');
  // The delay keeps the request running while the dialog is closed and asked for again.
  await cloud.control('fault', { on: 'by-quantity', delay: 300 });
  await tap('Kaydet');
  await tap('İptal');
  await run(actions.handleVoidItem);
  // The dialog does not open again while the ticket is busy, so the same tea cannot be sent twice.
  expect(isShown(RETURN)).toBe(false);
  await waitFor(() => expect(isTicketBusy()).toBe(false));
  expect(editedTicket().remainingAmount).toBe(75);
});

test('a late response changes neither the next ticket nor its selection', async () => {
  const { actions } = await selectTeas(1);
  await run(actions.handleVoidItem);
  await tap('Yanlış Sipariş', 'radio');
  await cloud.control('fault', { on: 'by-quantity', delay: 200 });
  await tap('Kaydet');
  await tap('İptal');
  const next = makeTicket({ id: 'next', products: [makeLine()] });
  // Stands for the waiter moving on to another ticket before the answer arrives.
  await run(() => {
    actions.setTicket(next);
    actions.setSelectedTicketItems(next.products);
  });
  await closes(RETURN);
  // The return itself was still stored: one line became two, the kept teas and the returned one.
  expect(await storedLines()).toHaveLength(2);
  expect([editedTicket(), getSaleScreenState().selectedTicketItems]).toEqual([next, next.products]);
});

test('requires a reason, and sends a typed one without a reason id', async () => {
  await selectTeas();
  // Keeps the list loading during the first check of the button, which must stay disabled until it
  // is known whether a reason is required.
  await cloud.control('fault', { on: 'lookups', delay: 100 });
  await run(() => useUiStore.getState().mdlOpenModal('mdlShowVoidModal'));
  expect(saveButton()).toBeDisabled();
  await tap('Yanlış Sipariş', 'radio');
  // Typing clears the chosen reason, even if only spaces are typed. Their trimmed text is empty,
  // so no answer is left and saving is blocked again.
  fireEvent.changeText(screen.getByPlaceholderText(FIELD), '  ');
  expect(saveButton()).toBeDisabled();
  fireEvent.changeText(screen.getByPlaceholderText(FIELD), ' Soğuk ');
  await tap('Kaydet');
  await closes(RETURN);

  const [line] = (await storedLines()) ?? [];
  expect(line).toMatchObject({ quantity: 4, state: 'Returned', additionalReason: 'Soğuk' });
  expect(line?.reasonId).toBeUndefined();
});

test('offers no typed reason to a role without that permission', async () => {
  const { actions } = await selectTeas();
  // The rights are lowered only here, so that the teas are still saved and printed with full
  // rights.
  await run(() => useRoleStore.setState({ roleUserRole: { isAdmin: false } as RoleFlags }));
  await run(actions.handleVoidItem);
  // Waits until the list is drawn; before the dialog appears, the missing field would prove
  // nothing.
  await screen.findByText('Yanlış Sipariş');
  expect(screen.queryByPlaceholderText(FIELD)).toBeNull();
});

// The numbers are the gifted units, the expected discount and the expected remainder. Four teas
// cost 100 and the discount is 70. Gifting one leaves 75, which covers the discount and leaves 5
// to pay. Gifting three leaves 25, so the discount drops to 25 and nothing remains.
test.each([
  ['keeps a discount that the remaining units cover', 1, 70, 5],
  ['reduces a discount that exceeds them', 3, 25, 0],
])('a partial gift %s', async (_, units, discount, remaining) => {
  const { waiter } = await selectTeas();
  await discountService.applyDiscount(editedTicket().id as string, 'Amount', 70, 'tl');
  // The discount was applied through the service, past the screen, so the edited ticket has to be
  // read again.
  await run(reloadTicket);
  await waiter.select('cay', units);
  await openGifts();
  // The gift list is empty, so no reason is required, but the button is enabled only once that is
  // known.
  await screen.findByText('Sebep bulunamadı');
  await tap('Kaydet');
  await closes('İkram Sebebi Seç');
  expect((await branch.tickets())[0]).toMatchObject({ discountAmount: discount, remainingAmount: remaining });
});

test('gifts a line of an unsaved ticket on the device and recomputes the total', async () => {
  const { waiter } = await renderDialogs({ cay: 4, baklava: 1 });
  await waiter.select('baklava');
  await openGifts();
  fireEvent.changeText(screen.getByPlaceholderText(FIELD), 'Doğum günü');
  await screen.findByText('Sebep bulunamadı');
  await tap('Kaydet');
  // The four teas at 25 remain to be paid; the baklava no longer counts.
  expect(editedTicket().remainingAmount).toBe(100);
  expect(editedTicket().products).toContainEqual(expect.objectContaining({ giftReason: 'Doğum günü' }));
  // Nothing was sent: the ticket has no id yet, so the change stays on the device.
  expect(await branch.tickets()).toEqual([]);
});

test('caches only a list that was read, is not empty and belongs to the current branch', async () => {
  // The fault hits the first read only; the gift read after it succeeds with an empty list.
  await cloud.control('fault', { on: 'lookups', refuse: 'down' });
  await expect(fetchAndCacheReasons('void')).rejects.toThrow();
  expect(await fetchAndCacheReasons('gift')).toEqual([]);
  expect([findCachedReasons('void'), findCachedReasons('gift')]).toEqual([undefined, undefined]);

  await fetchAndCacheReasons('void');
  expect(findCachedReasons('void')).toHaveLength(2);
  // For one call the current branch is another one, so the list cached for the real branch must
  // not be offered.
  jest.spyOn(branches, 'currentBranchId').mockReturnValueOnce('other');
  expect(findCachedReasons('void')).toBeUndefined();
});

test('offers the reasons as last read, not as cached when the application started', async () => {
  // A loaded entry of the same branch, which would be offered if the query cache held nothing.
  reasonCache.void = {
    data: [{ id: 'deleted' }] as Reason[],
    loaded: true,
    branchId: branches.currentBranchId(),
  };
  // Fills the query cache, which `findCachedReasons` looks at before `reasonCache`.
  await useVoidReasonsQuery.fetch();
  expect(findCachedReasons('void')).toMatchObject([{ id: 'ReturnReason-1' }, { id: 'ReturnReason-2' }]);
});
