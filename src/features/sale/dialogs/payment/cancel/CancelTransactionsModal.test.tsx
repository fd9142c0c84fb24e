/** @jest-environment node */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { openPaymentDialog, setUpPaymentDialogs } from '@dev/testing/payments/paymentDialogs';
import { editedTicket, run, tap } from '@dev/testing/saleDialogs';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getAlertService } from '@/core/ports/alertService';
import type { RoleFlags } from '@/core/session/rights/permissions';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { discountService } from '@/data/tickets/discountService';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { rememberRefund } from '@/features/payment/terminal/service/refundStore';
import { refreshCurrentTicket } from '@/features/sale/dialogs/editedTicket';
import type { SaleActions } from '@/features/sale/saleActions';
import { isTicketBusy } from '@/features/ticket/saleVisit';
import { BILL_CHANGES } from '@/features/ticket/sending/sameBill';
import { showMessage } from '@/ui/feedback/showMessage';

// The automatic mock records calls without showing anything, so blocking messages can be checked
// apart from the alerts collected in `messages`.
jest.mock('@/ui/feedback/showMessage');

const { openTicket, storedTicket, fault } = setUpPaymentDialogs();

const PAID_ELSEWHERE = 'Bu adisyon başka bir cihazda ödenmiş.';
/**
 * Matches only the end of the bin button's label, since the amount and the payment type in front
 * of it vary. With two payments it matches two buttons.
 */
const DELETE_PAYMENT = /ödemesini iptal et/;
/**
 * Gives null for a missing button, so absence can be asserted, but throws if several match. Tests
 * with two payments therefore use getAllByRole and take the first.
 */
const button = (name: string | RegExp) => screen.queryByRole('button', { name });

/**
 * Stores a card payment of 40 unless `payment` overrides it, which leaves 60 of the bill of 100.
 * The service bypasses the dialog, so the edited ticket learns of the payment only through the
 * refresh, which has to come before the cancel dialog opens.
 */
async function openWithPayment(payment: object = {}, rights?: Partial<RoleFlags>) {
  const sale = await openTicket(rights);
  await salePaymentService.addPayment(editedTicket().id!, { paymentTypeId: 'kart', amount: 40, ...payment });
  await run(refreshCurrentTicket);
  await run(sale.actions.handleCancelTransactions);
  return sale;
}

test.each([
  ['the response is lost', 502],
  ['the browser sends it twice and the second one is refused', 404],
])('deletes a payment after the confirmation, even if %s, and then allows the cancel', async (_, status) => {
  // First round: the question is declined, so the payment must stay both in the list and in the
  // store, and it keeps the ticket from being cancelled.
  await openWithPayment();
  hearAlerts(async () => false);
  await tap(DELETE_PAYMENT);
  expect(button('Adisyon İptal')).toBeDisabled();
  expect((await storedTicket())?.payments).toHaveLength(1);

  // Second round: the question is now accepted, and only alerts from here on are collected.
  const messages = hearAlerts();
  // The payment is already gone when the error status arrives. Both statuses must therefore end as
  // a success, with one message and the open amount back from 60 to 100.
  await fault({ on: 'DELETE transactions/v1/tickets/', failAfterWork: status });
  await tap(DELETE_PAYMENT);
  await waitFor(() => expect(button('Adisyon İptal')).toBeEnabled());
  expect([messages, editedTicket().remainingAmount]).toEqual([['Ödeme iptal edildi.'], 100]);

  await tap('Adisyon İptal');
  await waitFor(() => expect(messages).toContain('Adisyon iptal edildi.'));
});

test.each([
  { canUsePavo: true, told: 'Ödeme terminalde iptal edildi', toasts: [] },
  { canUsePavo: false, told: 'Tutar misafire iade edilmedi', toasts: ['Ödeme iptal edildi.'] },
])(
  'a payment that is only refunded, or only deleted, is reported: %j',
  async ({ canUsePavo, told, toasts }) => {
    // The order number and the reference mark the payment as one taken on the terminal, which
    // brings a refund into play.
    const { messages } = await openWithPayment({ orderId: 'order', mediatorPaymentReference: 'ref' });
    jest.spyOn(pavoService, 'canUsePavo').mockReturnValue(canUsePavo);
    // The answer has three meanings in these tests: true is a refund, false a refusal by the
    // terminal, and null a refund after which the payment could not be deleted.
    jest.spyOn(pavoService, 'cancelSaleByTicketId').mockImplementation(async (orderNo) => {
      void rememberRefund(orderNo, { payments: [], references: [] });
      return true;
    });
    await tap(DELETE_PAYMENT);
    // Half a cancellation has to be told in a blocking message that names the order. The toast of
    // success appears only where the payment was deleted without a refund.
    await waitFor(() => expect(showMessage).toHaveBeenCalledWith(told, expect.stringContaining('order')));
    await waitFor(() => expect(button(DELETE_PAYMENT)).toBeNull());
    expect(messages).toEqual(toasts);
  },
);

test('a refunded payment that the cloud refuses to delete stays in the list, without a message that contradicts the refund', async () => {
  const { messages } = await openWithPayment({ orderId: 'order', mediatorPaymentReference: 'ref' });
  jest.spyOn(pavoService, 'canUsePavo').mockReturnValue(true);
  const refund = jest.spyOn(pavoService, 'cancelSaleByTicketId').mockResolvedValue(null);
  await tap(DELETE_PAYMENT);
  await waitFor(() => expect(refund).toHaveBeenCalled());
  // The list of messages is compared after the refund has been called, as it would be empty before
  // that anyway. expect.anything() rejects null, so it proves that the button is still there.
  expect([messages, button(DELETE_PAYMENT)]).toEqual([[], expect.anything()]);
});

test('a card payment that another till has deleted meanwhile is not reported as still to be refunded', async () => {
  const { messages } = await openWithPayment({ orderId: 'order', mediatorPaymentReference: 'ref' });
  // Calls left over from an earlier test would make the last expectation fail.
  jest.mocked(showMessage).mockClear();
  // Deleted through the service and without a refresh, so the dialog still lists a payment that
  // the store no longer has.
  await salePaymentService.cancelPayment(editedTicket().id!, editedTicket().payments![0]!.id!);
  await tap(DELETE_PAYMENT);
  await waitFor(() => expect(messages).toEqual([BILL_CHANGES.changed]));
  await waitFor(() => expect(button(DELETE_PAYMENT)).toBeNull());
  expect(showMessage).not.toHaveBeenCalled();
});

test.each([true, false])(
  'a sale that the guest has split on the terminal is cancelled as a whole: %p',
  async (canUsePavo) => {
    jest.spyOn(pavoService, 'canUsePavo').mockReturnValue(canUsePavo);
    const refund = jest.spyOn(pavoService, 'cancelSaleByTicketId').mockResolvedValue(true);
    // Both payments carry the same order and reference, which is what makes them parts of one
    // sale: 10 in cash and 20 by card.
    const sale = { orderId: 'order', mediatorPaymentReference: 'ref' };
    await openWithPayment({ ...sale, paymentTypeId: 'nakit', amount: 10 });
    await salePaymentService.addPayment(editedTicket().id!, { paymentTypeId: 'kart', amount: 20, ...sale });
    await run(refreshCurrentTicket);
    // Spied on directly because the text of the question is checked, not just the answer.
    const ask = jest.spyOn(getAlertService(), 'confirm').mockResolvedValue(true);
    // Pressing the first row must take back both parts.
    await run(() => fireEvent.press(screen.getAllByRole('button', { name: DELETE_PAYMENT })[0]!));
    // With several parts the question gives each amount. For a single payment it names the type
    // alone.
    expect(ask.mock.calls[0]?.[0]).toBe(
      '₺10,00 Nakit ve ₺20,00 Kredi Kartı ödemesini iptal etmek istiyor musunuz?',
    );
    await waitFor(() => expect(button(DELETE_PAYMENT)).toBeNull());
    // One call for the order, not one for each part. Without the terminal both parts must be gone
    // from the store, and the message gives their sum, 10 + 20 = 30.
    if (canUsePavo) return expect(refund.mock.calls).toEqual([['order']]);
    expect((await storedTicket())?.payments).toEqual([]);
    expect(showMessage).toHaveBeenLastCalledWith(expect.any(String), expect.stringContaining('₺30,00'));
  },
);

test.each([
  { canUsePavo: true, reference: 'ref', message: expect.stringContaining('orada iptal edin.'), left: 1 },
  { canUsePavo: true, reference: '', message: 'Ödeme iptal edildi.', left: 0 },
  { canUsePavo: false, reference: 'ref', message: 'Ödeme iptal edildi.', left: 0 },
])(
  'a payment that the terminal refuses to refund is not deleted: %j',
  async ({ canUsePavo, reference, message, left }) => {
    const { messages } = await openWithPayment({ orderId: 'order', mediatorPaymentReference: reference });
    jest.spyOn(pavoService, 'canUsePavo').mockReturnValue(canUsePavo);
    // The terminal answers false, so where it is asked the payment must be kept.
    const refund = jest.spyOn(pavoService, 'cancelSaleByTicketId').mockResolvedValue(false);
    // Two taps before the confirmation is answered.
    await run(() => [1, 2].map(() => fireEvent.press(button(DELETE_PAYMENT)!)));
    // The second tap finds isStarted already set and returns, so there is one message and no
    // second refund. `left` also tells whether the terminal was asked: 1 means once, 0 means not
    // at all.
    await waitFor(() => expect(messages).toEqual([message]));
    expect(refund.mock.calls).toEqual(left ? [['order']] : []);
    expect((await storedTicket())?.payments).toHaveLength(left);
  },
);

test.each([
  [{ cancelTicket: true }, 'Tüm ödemeleri iptal ettikten sonra adisyonu iptal edebilirsiniz'],
  [{}, 'İptal edilecek işlem bulunmuyor'],
])('with the rights %j no payment is offered', async (rights, text) => {
  // The payment exists in both cases. With the right to cancel tickets it still produces the hint,
  // and with neither right the dialog has nothing to show but the empty state.
  await openWithPayment({}, rights);
  expect(button(DELETE_PAYMENT)).toBeNull();
  expect(screen.getByText(text)).toBeOnTheScreen();
});

test.each<[string | RegExp, (actions: SaleActions) => unknown]>([
  ['Tüm İndirimleri Kaldır', (actions) => run(actions.handleCancelTransactions)],
  [/indirimi sil/, openPaymentDialog],
])('%s keeps the discounts of a bill that another till has paid', async (removal, openDialog) => {
  const { actions, messages } = await openTicket();
  // 100 less 20 leaves 80. The later payment of 80 closes the bill in the store, while this device
  // still shows it as open.
  await discountService.applyDiscount(editedTicket().id!, 'Amount', 20, 'tl');
  await run(refreshCurrentTicket);
  await openDialog(actions);
  await salePaymentService.addPayment(editedTicket().id!, { paymentTypeId: 'kart', amount: 80 });
  // The first message shows the bill as paid.
  for (const count of [1, 2]) {
    // The second round taps with the bill already shown as paid, and the discount must be refused
    // again with the same words.
    await tap(removal);
    await waitFor(() => expect(messages.filter((text) => text === PAID_ELSEWHERE)).toHaveLength(count));
  }
  expect(await storedTicket()).toMatchObject({ isPaid: true, discounts: [{ value: 20 }] });
});

test('no payment starts while a discount is being deleted', async () => {
  await openTicket();
  await discountService.applyDiscount(editedTicket().id!, 'Amount', 20, 'tl');
  await run(refreshCurrentTicket);
  await openPaymentDialog();
  // The delay keeps the deletion under way long enough for the busy state to be seen.
  await fault({ on: 'DELETE transactions/v1/tickets/', delay: 300 });
  await tap(/indirimi sil/);
  await waitFor(() => expect(isTicketBusy()).toBe(true));
  // Both must hold in the same check: the lock is free and the amount has gone back from 80 to
  // 100.
  await waitFor(() => expect([isTicketBusy(), editedTicket().remainingAmount]).toEqual([false, 100]));
});

test.each([
  ['a payment', {}],
  ["a terminal's payment", { orderId: 'order', mediatorPaymentReference: 'ref' }],
])('%s stays on a bill that another till has closed', async (_, payment) => {
  jest.spyOn(pavoService, 'canUsePavo').mockReturnValue(true);
  const refund = jest.spyOn(pavoService, 'cancelSaleByTicketId').mockResolvedValue(true);
  const { messages } = await openWithPayment(payment);
  // Pays the remaining 60, which closes the bill without this device knowing.
  await salePaymentService.addPayment(editedTicket().id!, {
    paymentTypeId: 'kart',
    amount: editedTicket().remainingAmount,
  });
  for (const count of [1, 2]) {
    // Taking the first match works with one row as well as with two, once the reloaded bill lists
    // both payments.
    await run(() => fireEvent.press(screen.getAllByRole('button', { name: DELETE_PAYMENT })[0]!));
    await waitFor(() => expect(messages).toEqual(Array(count).fill(PAID_ELSEWHERE)));
  }
  // No refund may be requested, although the terminal is usable and would agree: money must not go
  // back for a payment that stays on the bill.
  expect([refund.mock.calls, (await storedTicket())?.payments?.length]).toEqual([[], 2]);
});

test('removing the discounts stops at the first failure and shows those that are left', async () => {
  const { actions, messages } = await openTicket();
  for (const value of [5, 10, 20])
    await discountService.applyDiscount(editedTicket().id!, 'Amount', value, 'tl');
  await run(refreshCurrentTicket);
  await run(actions.handleCancelTransactions);
  // Only the second of the three discounts is refused. Together they are 35, so 65 is open; the
  // first removal makes it 70. Had the third been tried after the failure, it would be 90.
  await fault({ on: `discounts/${editedTicket().discounts![1]!.id}`, refuse: 'Olmaz', status: 400 });
  await tap('Tüm İndirimleri Kaldır');
  await waitFor(() => expect(messages).toEqual(['Olmaz']));
  expect([editedTicket().remainingAmount, (await storedTicket())?.remainingAmount]).toEqual([70, 70]);
});
