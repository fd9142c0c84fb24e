/** @jest-environment node */
import { refusal } from '@dev/testing/answers';
import { openPaymentDialog, setUpPaymentDialogs } from '@dev/testing/payments/paymentDialogs';
import { closes, editedTicket, isShown, run, tap } from '@dev/testing/saleDialogs';
import { screen, waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { useConfigStore } from '@/core/session/configStore';
import type { GeneralSettings } from '@/core/types/branchSettings';
import type { SavePaymentRequest } from '@/data/payments/paymentRequests';
import { paymentService } from '@/data/payments/paymentService';
import { discountService } from '@/data/tickets/discountService';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { isTicketBusy } from '@/features/ticket/saleVisit';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { useUiStore } from '@/ui/store/uiStore';

const { openTicket, storedTicket, fault } = setUpPaymentDialogs();

const TITLE = 'İndirim Seç';
const isOpen = () => useUiStore.getState().mdlShowDiscountModal;
/**
 * Reads the store rather than the edited ticket, so it shows what was really saved, as in "Rate
 * 10".
 */
const storedDiscounts = async () =>
  (await storedTicket())?.discounts?.map(({ discountType, value }) => `${discountType} ${value}`);

/**
 * Opens the dialog with a number but without the keypad. The settings and the amount must be set
 * before it opens, because the decision to ask or to finish by itself is made at its first render.
 * With empty settings each kind is on, as only an explicit false switches one off.
 */
const openWith = (amount: number, generalSettings: GeneralSettings = {}) =>
  run(() => {
    useConfigStore.setState({ configBranchSettings: { generalSettings } as never });
    useUiStore.getState().mdlSetDiscountAmount(amount);
    useUiStore.getState().mdlOpenModal('mdlShowDiscountModal');
  });

/**
 * Without an offer it presses save on the choice already made, which is how a retry is tested. It
 * returns once the ticket lock is free again.
 */
async function save(offer?: RegExp) {
  if (offer) await tap(offer, 'radio');
  await tap('Kaydet');
  await waitFor(() => expect(isTicketBusy()).toBe(false));
}

test('replaces the discount of the same type and keeps the other', async () => {
  const { waiter } = await openTicket();
  // 10 percent of 100 leaves 90, and the rounding by 5 leaves 85. The total of 80 entered next
  // must replace that 5, not add to it: 90 - 80 gives the amount 10.
  await waiter.press(() => waiter.discount(10, 'Rate'));
  await openWith(5);
  await save(/5 ₺ Yuvarlama/);
  await openPaymentDialog();
  for (const key of ['8', '0', 'İskonto']) await tap(key);
  await save(/Otomatik/);
  await closes(TITLE);
  expect(await storedDiscounts()).toEqual(['Rate 10', 'Amount 10']);
  // The stored discounts and the amount on screen must agree: 100 - 10 - 10 = 80.
  expect(screen.getAllByText('80,00 ₺')).toHaveLength(2);
});

test('a refusal after the old discount was cancelled asks for the full amount; a retry adds no line twice', async () => {
  const { waiter, messages } = await openTicket();
  await waiter.press(() => waiter.discount(20, 'Rate'));
  await waiter.order('cay');
  await openWith(10);
  // Only the new discount is refused. The removal of the old one gets through, so the bill is left
  // with no discount at all: 100 plus 25 for the tea is 125.
  await fault({
    on: `POST transactions/v1/tickets/${editedTicket().id}/discounts`,
    refuse: 'Olmaz',
    status: 400,
  });
  await save(/İskonto/);
  expect([messages, isShown(TITLE), editedTicket().remainingAmount]).toEqual([['Olmaz'], true, 125]);

  // The choice has survived the refusal. 10 percent off 125 is 112.5; a tea added twice would have
  // given 135.
  await save();
  expect([(await storedTicket())?.remainingAmount, editedTicket().remainingAmount]).toEqual([112.5, 112.5]);
});

test('after a refusal the offers are for the bill as another till has left it', async () => {
  await openTicket();
  await openWith(50);
  // Before the first request is refused, another discount of 10 percent brings the bill down to
  // 90.
  jest.spyOn(httpService, 'post').mockImplementationOnce(async () => {
    await discountService.applyDiscount(String(editedTicket().id), 'Rate', 10, 'tl');
    return refusal();
  });
  await save(/50 ₺ Otomatik/);
  // The same kind now has to mean 90 - 50 = 40. The old offer of 50 would leave 40 to pay instead
  // of the 50 that was asked for.
  await save();
  expect([editedTicket().remainingAmount, (await storedTicket())?.remainingAmount]).toEqual([50, 50]);
});

test('closing the dialog while a discount is saved lets no payment of the old amount through', async () => {
  const { actions } = await openTicket();
  await openPaymentDialog();
  for (const key of ['2', '0', 'İskonto']) await tap(key);
  await tap(/İskonto/, 'radio');
  // Long enough for the dialog to be closed while the discount is still being saved.
  await fault({ on: '/discounts', delay: 2000 });
  for (const name of ['Kaydet', 'İptal']) await tap(name);
  expect(screen.getByRole('button', { name: 'Nakit' })).toBeDisabled();
  // Called directly, past the disabled button, to show that the action itself refuses while the
  // ticket is busy.
  await run(actions.onQuickPayCash);

  await waitFor(() => expect(isTicketBusy()).toBe(false));
  expect(await storedTicket()).toMatchObject({ remainingAmount: 80, payments: [] });
});

test.each([
  ['is not given if the ticket cannot be read', 0, 80],
  ['counts even if the ticket cannot be read afterwards', 2, 90],
])('a discount %s', async (_, reads, remaining) => {
  const { waiter } = await openTicket();
  // Leaves 80, the amount that must remain if the new discount is not given. If it is, 10 percent
  // replaces 20 and 90 remains.
  await waiter.press(() => waiter.discount(20, 'Rate'));
  await openWith(10);
  const read = 'GET transactions/v1/tickets/';
  // This fault is used up first: two reads get through with a short delay, and the refusals below
  // then hit the reads that follow the saving.
  if (reads) await fault({ on: read, delay: 1, times: reads });
  await fault({ on: read, refuse: 'Yok', status: 400, times: 2 });
  await save(/İskonto/);
  expect(editedTicket().remainingAmount).toBe(remaining);
});

test("offers made before another till's payment are withdrawn", async () => {
  const { waiter, messages } = await openTicket();
  // Kept from before the payment and put back afterwards, so the device believes that 100 is open
  // when only 10 is.
  const unpaid = editedTicket();
  await waiter.press(() => waiter.pay('nakit', 90));
  await run(() => useTicketProductSelectionStore.getState().tktSetCurrentTicket(unpaid));
  await openPaymentDialog();
  await openWith(10);
  await save(/İskonto/);
  expect(messages).toEqual(['Adisyon tutarı değişti. Lütfen tutarı kontrol edip tekrar deneyin.']);
  // The dialog closes instead of making new offers, and the edited ticket now shows the 10 that is
  // left.
  expect([isOpen(), editedTicket().remainingAmount]).toEqual([false, 10]);
});

test('a discount that leaves nothing to pay, because another till gives one too, closes the ticket', async () => {
  const { waiter, messages } = await openTicket();
  await waiter.press(() => waiter.pay('nakit', 90));
  await openPaymentDialog();
  await openWith(5);
  // Taken before the spy is set, so the intercepted request can still be sent on.
  const post = httpService.post;
  jest.spyOn(httpService, 'post').mockImplementationOnce(async (...request) => {
    // 5 percent of 100 is 5. With the 5 chosen here it covers the 10 left after the payment, so
    // nothing remains and both dialogs have to close.
    await discountService.applyDiscount(String(editedTicket().id), 'Rate', 5, 'tl');
    return post(...request);
  });
  await save(/^5 ₺ Yuvarlama/);
  expect([isOpen(), useUiStore.getState().mdlShowPaymentModal]).toEqual([false, false]);
  expect(messages).toContain('Adisyon kapatıldı.');
});

test('a ticket that another till has paid gets no discount and is shown as paid', async () => {
  const { messages } = await openTicket();
  const payment = { paymentTypeId: 'nakit', amount: 100 } as SavePaymentRequest;
  // Pays the whole 100 behind the device's back; its own copy of the ticket is still open when the
  // offer is saved.
  await paymentService.savePayment(String(editedTicket().id), payment);
  await openWith(10);
  await save(/İskonto/);
  await waitFor(() => expect([isOpen(), editedTicket().isPaid]).toEqual([false, true]));
  expect(messages).toEqual(['Bu adisyon başka bir cihazda ödenmiş.']);
});

test.each([
  { refusals: 0, discounts: ['Amount 10'] },
  { refusals: 1, discounts: [] },
])('the only enabled kind is applied without asking: %j', async ({ refusals, discounts }) => {
  const { messages } = await openTicket();
  if (refusals) await fault({ on: '/discounts', refuse: 'Olmaz', status: 400 });
  // Only the total to pay is left as a kind, so 90 means a discount of 100 - 90 = 10.
  await openWith(90, { discountRateEnabled: false, discountAmountEnabled: false });
  expect(isShown(TITLE)).toBe(false);
  // Closes after a refusal too, since there is no other offer to choose. The refusal is told once.
  await waitFor(() => expect(isOpen()).toBe(false));
  expect([await storedDiscounts(), messages.length]).toEqual([discounts, refusals]);
});

test('offers every kind if all are switched off, and closes without a number or a currency', async () => {
  const { messages } = await openTicket();
  await openWith(10, {
    discountRateEnabled: false,
    discountAmountEnabled: false,
    discountAutoRoundEnabled: false,
  });
  // With each kind switched off the filter would leave nothing, so the full set is used instead.
  expect(screen.getAllByRole('radio')).toHaveLength(3);
  await tap('İptal');

  // A zero closes the dialog without a word, as there is nothing to make an offer from.
  await openWith(0);
  expect([isOpen(), messages]).toEqual([false, []]);
  // Drops the chosen currency. The next opening must then report it and close, although the number
  // is valid.
  await run(usePaymentCartStore.getState().clearPayment);
  await openWith(10);
  expect([isOpen(), messages]).toEqual([false, [expect.stringContaining('Para birimi seciniz')]]);
});
