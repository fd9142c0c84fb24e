/*
 * Runs the payment dialog's hook against mocked services and checks what reaches the cloud, the
 * callbacks and the platform. Each test opens a dialog through one helper, pays in cash or closes
 * it, and then counts calls. The cases cover part, exact and excess amounts, the register's
 * settings, a screen left during a payment, price changes on closing, and the mode for other
 * payments.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { act, renderHook } from '@testing-library/react-native';
import { yemeksepetiService } from '@/data/integrations/providers/yemeksepetiService';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { ticketItemService } from '@/data/tickets/ticketItemService';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { BekoSettings } from '@/features/payment/beko/bekoModel';
import { bekoService } from '@/features/payment/beko/bekoService';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { useSaleVisit } from '@/features/ticket/saleVisit';
import { usePaymentExecution } from './usePaymentExecution';

const CASH = { id: 'cash', name: 'Nakit', method: { id: 1, value: 'Cash' } };

// The register's settings live in the service, not in a mock, so restoring the mocks would not
// clear them and they would reach the next test.
afterEach(() => {
  jest.restoreAllMocks();
  bekoService.setSettings(null);
});

/**
 * The ticket has 100 left unless the fields say otherwise, and both totals passed to the hook
 * follow that amount. No lines are selected, so payments are booked without products.
 */
function openDialog(amount: string, fields: Partial<Ticket> = {}, isOtherPaymentMode = false) {
  const ticket = makeTicket({ id: 'a', remainingAmount: 100, ...fields });
  const onPaymentComplete = jest.fn();
  const setAmount = jest.fn();
  const submit = jest.fn(async () => ({ status: 'saved' as const, id: 'p' }));
  // Runs the "prepare" callback first, if there is one. A result from it is returned as the
  // outcome and "submit" is not called, so the calls of "submit" count only the payments that
  // would really be sent.
  jest
    .spyOn(salePaymentService, 'submitPayment')
    .mockImplementation(async (_ticketId, _payment, _change, prepare) => (await prepare?.()) ?? submit());
  const { result } = renderHook(() =>
    usePaymentExecution({
      ticket,
      amount,
      isOtherPaymentMode,
      paymentTypes: [CASH],
      currencies: [{ id: 'tl', name: 'Türk Lirası' }],
      selectedItems: [],
      selectedItemsTotal: 0,
      ticketRemainingAmount: ticket.remainingAmount,
      totalAmount: ticket.remainingAmount,
      paidAmount: 0,
      setAmount,
      resetAmounts: jest.fn(),
      setSelectedItems: jest.fn(),
      onClose: jest.fn(),
      onPaymentComplete,
    }),
  );
  return {
    ...result.current,
    onPaymentComplete,
    setAmount,
    alerts: hearAlerts(),
    payCash: () => act(() => result.current.handleAddPayment(CASH)),
    submit,
  };
}

// Columns: amount left, text entered, then the expected payments, completions and platform
// notices. An empty entry sends nothing. Paying 150 of 100 completes the ticket but gives no
// notice, as the rest is not exactly zero. For 12.341 the guest pays 12.35, which must count as
// exact, whereas 12.34 of 12.35 leaves 0.01 and so does not complete.
test.each([
  [100, '', 0, 0, 0],
  [100, '60', 1, 0, 0],
  [100, '100', 1, 1, 1],
  [100, '150', 1, 1, 0],
  [12.341, '12.35', 1, 1, 1],
  [12.35, '12.34', 1, 0, 0],
])(
  'of %d, "%s" makes %i payments, %i completions and %i platform notices',
  async (remainingAmount, amount, ...counts) => {
    const notify = jest.spyOn(yemeksepetiService, 'changeOrderStatusPaymentAfter').mockResolvedValue(true);
    const dialog = openDialog(amount, { remainingAmount, yemeksepetiOrderId: 'order' });
    await dialog.payCash();
    expect([dialog.submit, dialog.onPaymentComplete, notify].map((spy) => spy.mock.calls.length)).toEqual(
      counts,
    );
  },
);

// The number is how many payments are booked. Sending the basket fails in all three rows, yet the
// last still books, since without the instant setting the payment does not depend on that result.
test.each([
  ['a wired register that is not connected', { isWiredEnabled: true }, 0],
  ['an instant basket that is not paid', { isCloudEnabled: true, sendInstantBasket: true }, 0],
  ['a basket that is paid later', { isCloudEnabled: true }, 1],
])('with %s', async (_, settings, count) => {
  bekoService.setSettings({ isEnable: true, ...settings } as BekoSettings);
  jest.spyOn(bekoService, 'sendCloudBasket').mockResolvedValue(false);
  const lock = jest.spyOn(ticketService, 'lockTicket').mockResolvedValue(true);
  const unlock = jest.spyOn(ticketService, 'unlockTicket').mockResolvedValue(true);
  const dialog = openDialog('100');
  await dialog.payCash();
  expect(dialog.submit).toHaveBeenCalledTimes(count);
  // Equal argument lists mean that each lock has its matching unlock, also when the payment was
  // given up.
  expect(unlock.mock.calls).toEqual(lock.mock.calls);
});

test('a part payment that ends after the screen was left does not set the amount of the next dialog', async () => {
  jest.spyOn(ticketService, 'getTicketById').mockResolvedValue(null);
  const screen = renderHook(useSaleVisit);
  const dialog = openDialog('60');
  // Ends the visit while the payment is being saved, so the code that runs after the save finds
  // the screen already left.
  dialog.submit.mockImplementation(async () => {
    screen.result.current.isOver = true;
    return { status: 'saved', id: 'p' };
  });
  await dialog.payCash();
  // One call with 60.00 is expected. A second would put the rest of this ticket into the amount of
  // whichever dialog is open by then.
  expect([dialog.submit.mock.calls.length, dialog.setAmount.mock.calls]).toEqual([1, [['60.00']]]);
});

test('closing sends only prices that really changed', async () => {
  const update = jest.spyOn(ticketItemService, 'updateTicketItemDiscountPrices').mockResolvedValue(true);
  // At price 30 and quantity 3 with 2 unpaid, 90 is the whole line, 60 the unpaid units and 30 one
  // unit. Only 45 matches none of them and is sent; the line without a price is skipped.
  const products = [undefined, 90, 60, 30, 45].map((paymentPagePrice, index) =>
    makeLine({ id: `line-${index}`, price: 30, quantity: 3, remainingQuantity: 2, paymentPagePrice }),
  );
  await openDialog('', { products }).handleClose();
  expect(update.mock.calls).toEqual([['a', [{ id: 'line-4', priceWithDiscount: 45 }]]]);
});

test('"other payments" are booked on the cloud although a terminal is in use', async () => {
  jest.spyOn(pavoService, 'canUsePavo').mockReturnValue(true);
  const dialog = openDialog('100', {}, true);
  await dialog.payCash();
  expect(dialog.submit).toHaveBeenCalledTimes(1);
});
