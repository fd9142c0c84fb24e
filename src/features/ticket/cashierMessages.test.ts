/*
 * Checks when a till that prints the receipt tells its cashier to give money back, and that
 * messages appear one after another. The overpayment cases go through printOffScreen with messages
 * and printing mocked, while the record of the till's own payments is the real one.
 */
import { makeLine, makeTicket } from '@dev/testing/tickets';
import { claimReceipt, notePartPayments, rememberOwnPayment } from '@/data/payments/ownPayments';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';
import { showMessage } from '@/ui/feedback/showMessage';
import { tellCashier } from './cashierMessages';
import { printOffScreen } from './sending/printTaken';

jest.mock('@/ui/feedback/showMessage');
jest.mock('@/features/printing/loadPrinterData');
jest.mock('@/features/printing/operations/autoPrint', () => ({ autoPrint: async () => undefined }));

/**
 * The two helpers differ in how a payment is recognised as the till's own: cash by its id, a card
 * by its order id.
 */
const cash = (amount: number) => ({ id: 'other', amount });
const card = (amount: number) => ({ amount, orderId: 'own', mediatorPaymentReference: 'ref' });

// The bill is 240. Payments of 140 and 200 leave 100 too much, and a discount of 10% leaves 24. A
// discount of 300 makes the bill free, so the excess is the 240 paid and not more. The number
// before the expected amount is the change or tip remembered with the payment: 260 paid with 20 of
// it explained gives no message.
test.each<[string, Partial<Ticket>, number, string | undefined]>([
  ['pays what is due', { payments: [card(240)] }, 0, undefined],
  ['pays while another till takes cash', { payments: [cash(140), card(200)] }, 0, '₺100,00'],
  ['pays before another till does, which says so', { payments: [card(200), cash(140)] }, 0, undefined],
  [
    'pays while another till gives a discount',
    { payments: [card(240)], discounts: [{ discountType: 'Rate', value: 10 }] },
    0,
    '₺24,00',
  ],
  [
    'pays while a discount exceeds what another till leaves of the bill',
    { payments: [card(240)], discounts: [{ discountType: 'Amount', value: 300 }] },
    0,
    '₺240,00',
  ],
  ['has its booking sent twice', { payments: [card(150), card(150)] }, 0, undefined],
  ['takes a tip', { payments: [card(260)] }, 20, undefined],
])('a till that %s', async (_, fields, change, told) => {
  // The store is shared by the cases, so payments remembered earlier would otherwise count here
  // too.
  useUnconfirmedWritesStore.setState({ ownPayments: [] });
  rememberOwnPayment('t1', 'own', change);
  const products = [makeLine({ price: 240 })];
  await printOffScreen(makeTicket({ products, isPaid: true, ...fields }));
  const texts = jest.mocked(showMessage).mock.calls.map(([, text]) => text);
  // An expected amount also means exactly one message.
  expect(texts).toEqual(told ? [expect.stringContaining(told)] : []);
});

test('a till that gives change after a part, and gets the payments newest first', async () => {
  useUnconfirmedWritesStore.setState({ ownPayments: [] });
  const ticket = makeTicket({ id: 't1', products: [makeLine({ price: 240 })], payments: [cash(100)] });
  rememberOwnPayment('t1', 'other');
  // Called while the ticket holds only the cash payment, before the card payment is added in front
  // of it.
  notePartPayments(ticket);
  rememberOwnPayment('t1', 'own', 60);
  // 300 is paid on a bill of 240, and the 60 remembered as change accounts for the difference.
  const paid = { ...ticket, isPaid: true, payments: [card(200), cash(100)] };
  claimReceipt(paid);
  await printOffScreen(paid);
  expect(showMessage).not.toHaveBeenCalled();
});

test('a second message waits until the first is dismissed', async () => {
  let dismiss = () => {};
  // Only the first message stays open until `dismiss` is called.
  jest.mocked(showMessage).mockReturnValueOnce(new Promise((resolve) => (dismiss = resolve)));
  tellCashier('overpaid', { amount: 100 });
  tellCashier('chargedEarlier', { amount: 240 });
  // Lets all pending promise callbacks run first, so a second message that did not wait would
  // already be counted.
  await new Promise(setImmediate);
  expect(showMessage).toHaveBeenCalledTimes(1);
  dismiss();
  await new Promise(setImmediate);
  expect(showMessage).toHaveBeenCalledTimes(2);
});

// The cases read every recorded call, so calls left from one would show up in the next.
afterEach(() => jest.mocked(showMessage).mockClear());
