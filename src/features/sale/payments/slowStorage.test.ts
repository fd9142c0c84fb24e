/** @jest-environment node */

import { type Cashier, startCashier } from '@dev/testing/cashier';
import { attachTerminal } from '@dev/testing/payments/terminal';
import { setUpCloud } from '@dev/testing/setUpCloud';
import { initializeStorage } from '@/core/ports/storageAdapter';
import type { SavePaymentRequest } from '@/data/payments/paymentRequests';
import { paymentService } from '@/data/payments/paymentService';

/**
 * The tests below share this one cloud, and each starts its own cashier on it.
 */
const cloud = setUpCloud();

/** What another till does while this one stores something. */
let meanwhile: (() => Promise<unknown>) | undefined;

initializeStorage({
  getItem: async () => null,
  setItem: async (_key, value) => {
    // The pattern matches a value with a "kind" key, or one whose pavoPendingPayment is an object
    // and not null, so other writes pass without setting off the second till.
    const act = /"kind"|"pavoPendingPayment":{/.test(String(value)) ? meanwhile : undefined;
    // Cleared before it runs, so a write made during the other till's payment finds nothing to
    // start again.
    if (act) meanwhile = undefined;
    // The write resolves after the other payment, so a till that awaits it goes on when the bill
    // has already changed.
    await act?.();
  },
  removeItem: async () => undefined,
  clear: async () => undefined,
});

test.each<[string, (cashier: Cashier) => Promise<unknown>]>([
  ['payment', (cashier) => cashier.pay('nakit', 100)],
  ['discount', (cashier) => cashier.discount(30)],
  [
    'card payment on the terminal',
    (cashier) => {
      attachTerminal();
      return cashier.pay('kart', 100);
    },
  ],
])('a %s is checked after the till has stored it, right before the request', async (_, act) => {
  const cashier = await startCashier(cloud);
  await cashier.open({ tableId: 'salon-1' });
  await cashier.order('cay', 4);
  await cashier.press((sale) => sale.onSaveTicket());
  const payment = { paymentTypeId: 'kart', amount: 70 } as SavePaymentRequest;
  // Set after the order is saved, or the writes of the setup could use it up.
  meanwhile = () => paymentService.savePayment(cashier.edited().id ?? '', payment);
  await cashier.press(() => act(cashier));
  expect([await cashier.booked(), cashier.alerts.at(-1)]).toEqual([
    [['kart 70']],
    'Adisyon tutarı değişti. Lütfen tutarı kontrol edip tekrar deneyin.',
  ]);
  // In the discount case this shows that the refused discount did not reach the ticket.
  expect(await cashier.tickets()).toMatchObject([{ discounts: [] }]);
});
