/*
 * Checks wired payments against a simulated device: sendWiredBasket sends, a device message
 * answers, and the promise settles with the outcome. startWired supplies the service, a ticket and
 * a pay helper to most cases, which then compare what the device received and showed with the
 * records stored as JSON in the ticket's entitySyncInfo. Whether a basket is still open carries
 * over from one pay call to the next within a test, so the order of the calls matters.
 */
import { SECTIONS, startBeko } from '@dev/testing/payments/bekoDevice';
import { makeLine, makeTicket } from '@dev/testing/tickets';
import type { BekoPaymentEvent } from '../bekoModel';
import type { BekoPlatformAdapter } from '../bekoPort';

const card = { id: 'card', name: 'Kart', method: { id: 2, value: 'CreditCard' } };
/**
 * Makes the service see a 300TR; without this override the tests run with an X30TR.
 */
const TR300 = { getActiveDevice: async () => ({ success: true, activeDeviceIndex: 1 }) };
const NO_BASKET = { messageType: 10, data: { message: 'Ödeme başlamadan önce satış yapınız' } };
/**
 * The data is a JSON string, as the device sends it, and is stored unchanged as receiptInfo.
 * Status 0 is a paid receipt, -1 a cancelled one.
 */
const receipt = (status: number) => ({ messageType: 3, data: JSON.stringify({ basketID: 'b1', status }) });

async function startWired(overrides?: Partial<BekoPlatformAdapter>, lineCount = 1) {
  const { beko, device } = startBeko({ isWiredEnabled: true }, overrides);
  await beko.initialize();
  const events: BekoPaymentEvent[] = [];
  beko.onPaymentReceived((event) => events.push(event));
  // The ticket's total stays 120 for any lineCount, as only the number of lines matters to the
  // limit of 60.
  const products = Array.from({ length: lineCount }, () => makeLine({ price: 120, vatRate: 10 }));
  const ticket = makeTicket({ id: 't1', products, totalAmount: 120 });
  // Both must run together: sendWiredBasket settles only after the device has answered, so
  // awaiting it before device.send would hang. Index 0 picks the payment's result.
  const pay = async (reply: Parameters<typeof device.send>[0], amount = 120) =>
    (await Promise.all([beko.sendWiredBasket(ticket, card, amount), device.send(reply)]))[0];
  return { beko, device, events, ticket, pay, records: () => JSON.parse(ticket.entitySyncInfo ?? '[]') };
}

test('a cancelled payment fails; the X30TR then gets the whole basket again', async () => {
  const { device, pay, records } = await startWired();

  expect(await pay(receipt(-1))).toBe(false);
  expect(device.shown).toEqual(['Odemeden Vazgecildi']);
  expect(records()).toMatchObject([{ basketId: 'b1', status: false }]);

  expect(await pay(receipt(0))).toBe(true);
  expect(device.baskets).toHaveLength(2);
  expect(device.shown).toContain('Odeme islemi tamamlandi.');
  // toMatchObject also compares array lengths, so the paid receipt must replace the failed record
  // of b1, not join it.
  expect(records()).toMatchObject([{ basketId: 'b1', status: true, receiptInfo: receipt(0).data }]);
});

test('a 300TR with an open basket gets only the payment, and never more than the total', async () => {
  const { beko, device, ticket, pay } = await startWired(TR300);
  await pay(receipt(-1));

  // 121 is above the total of 120, so payOpenBasket refuses it before anything reaches the device.
  expect(await beko.sendWiredBasket(ticket, card, 121)).toBe(false);
  // Fails because device.connect has not been called yet. The basket stays open, so the next pay
  // sends only a payment.
  expect(await beko.sendVoidPayment()).toBe(false);
  expect(await pay(receipt(0))).toBe(true);
  expect(device.payments).toEqual([{ description: 'Kart', amount: 12000, type: 3 }]);
  expect(device.baskets).toHaveLength(1);

  await pay(receipt(-1));
  device.connect();
  expect(await beko.sendVoidPayment()).toBe(true);
  await pay(receipt(0));
  // One basket for the first payment, one for the sale after the paid receipt, and one after the
  // void closed that basket.
  expect(device.baskets).toHaveLength(3);
});

// Pairs a message with the texts it shows. An unreadable receipt ends the payment without any
// text, hence the empty list.
test.each([
  [{ messageType: 1, data: { message: 'Kağıt bitti' } }, ['Kağıt bitti']],
  [{ messageType: 10, data: '{' }, ['Lutfen baglantinizi ve fisinizi kontrol ediniz.']],
  [{ messageType: 9, data: { status: 0 } }, ['Beko cihazinin satisa hazir oldugundan emin olun.']],
  [{ messageType: 7 }, [expect.stringContaining('bilinmeyen bir durumla')]],
  [{ messageType: 3, data: 'not json' }, []],
])('the message %j ends the payment as failed', async (message, shown) => {
  const { device, pay, records } = await startWired();
  expect(await pay(message)).toBe(false);
  expect(device.shown).toEqual(shown);
  expect(records()).toEqual([]);
});

test.each([
  [TR300, 'Manuel odeme onayi', [{ receiptInfo: '{"manualClose":true,"amount":120}', status: true }]],
  [{ ...TR300, showConfirm: async () => false }, 'Kullanici manuel odemeyi reddetti', []],
  [{ ...TR300, showConfirm: () => Promise.reject(new Error()) }, 'Manuel kapanis sirasinda hata olustu', []],
  [{}, 'Manuel kapanis desteklenmeyen cihaz modeli', []],
])('manual close %#', async (port, message, written) => {
  const { events, pay, records } = await startWired(port);
  // The expected records also give the expected result: a manual close succeeds exactly when it
  // writes one.
  expect(await pay(NO_BASKET)).toBe(written.length > 0);
  expect(events).toMatchObject([{ message }]);
  expect(records()).toMatchObject(written);
});

// 61 lines break the limit, while 60 pass it and fail only at sending. Success without fiscal
// information counts as a failure, too.
test.each([
  [{}, 61, 'Beko entegrasyonu ile en fazla 60 urunlu fisler gonderilebilir.'],
  [{ sendBasket: async () => ({ success: false }) }, 60, 'Fis gonderilemedi.'],
  [
    { getFiscalInfo: async () => ({ success: true }) },
    1,
    'Fiscal bilgi alinamadi. Lutfen baglantinizi kontrol edin.',
  ],
])('does not wait for a basket that was not sent %#', async (port, lineCount, text) => {
  const { beko, device, ticket } = await startWired(port, lineCount);
  // No device message follows, so a wait for the result would run into the test's time limit.
  expect(await beko.sendWiredBasket(ticket, card)).toBe(false);
  expect(device.shown).toEqual([text]);
});

test('follows the connection and the fiscal information until the clean-up', async () => {
  const { beko, device } = await startWired();
  const states: boolean[] = [];
  beko.onConnectionStateChanged((state) => states.push(state));
  // startWired has already initialized the service, and a second call is turned down.
  expect(await beko.initialize()).toBe(false);

  for (const state of [true, true, false]) device.connect(state);
  device.reportFiscalInfo({ fiscalInfo: JSON.stringify({ sections: SECTIONS }) });
  // An unreadable report must not replace the sections received before it.
  device.reportFiscalInfo('{');
  beko.cleanup();
  device.connect();

  // The repeated true is not reported again, and the connection after the clean-up reaches no
  // listener.
  expect(states).toEqual([true, false]);
  expect(beko).toMatchObject({ connected: false, initialized: false });
  expect(beko.getFiscalInfo()).toEqual({ sections: SECTIONS });
});

test.each([true, false])('writes its log only when switched on (%s)', async (isLogEnable) => {
  jest.spyOn(console, 'error').mockImplementationOnce(() => undefined);
  const { beko } = startBeko({ isLogEnable });
  beko.log('ERROR', 'Hata', new Error('x'));
  // JSON.stringify alone turns an Error into {}, so the pattern checks that the message survives.
  expect(await beko.getLogs()).toMatch(isLogEnable ? /^\[.+Z\] \[BEKO-ERROR\] Hata \[\{"message":"x"/ : /^$/);
});
