/*
 * Checks the note that is printed for platform orders: its lines, the choice of platform and the
 * payment text. Tickets come from `makeTicket`, with the stored order passed as JSON text.
 */
import { makeTicket } from '@dev/testing/tickets';
import { addIntegrationPlatformPrintInfo } from './platformPrintInfo';

test('adds the platform and the customer to the note only once', () => {
  const order = { note: 'Acele', platformName: 'GetirYemek', customerName: 'Ece', address: 'Moda' };
  const printed = addIntegrationPlatformPrintInfo(makeTicket(order));
  expect(printed).toMatchObject({
    note: 'Acele\n--- GETİR YEMEK SİPARİŞİ ---\nPlatform: Getir Yemek\nTip: Paket Sipariş\nMüşteri: Ece\nAdres: Moda',
    integrationCompanyType: 'GetirYemek',
    departmentType: 'Package',
  });
  // `toBe` asks for the same object: the header already in the note stops a second addition.
  expect(addIntegrationPlatformPrintInfo(printed)).toBe(printed);
});

// The platforms stand in different fields, so the outcome shows that the order of the platform
// list decides, not the field.
test('prefers Yemeksepeti when a ticket has two platforms, and leaves a ticket without one unchanged', () => {
  const both = makeTicket({ platformName: 'TrendyolYemek', integrationCompanyType: 'Yemeksepeti' });
  const ticket = makeTicket();
  expect(addIntegrationPlatformPrintInfo(both).platformName).toBe('Yemeksepeti');
  expect(addIntegrationPlatformPrintInfo(ticket)).toBe(ticket);
});

const ON_DELIVERY = { payment: { paymentType: 'PAY_WITH_ON_DELIVERY', onDelivery: { paymentType: 'CASH' } } };

// Being paid here outranks what the order says. Broken JSON and a null order yield no payment
// line, which leaves the type line last.
test.each([
  [ON_DELIVERY, false, 'Ödeme: Kapıda Ödeme - Nakit'],
  [ON_DELIVERY, true, 'Ödeme: Alındı'],
  [{ payment: { paymentType: 'PAY_WITH_CARD', onDelivery: null } }, false, 'Ödeme: Alındı'],
  [{ orderInfo: '{"payment":{"status":"pending","type":"Nakit"}}' }, false, 'Ödeme: Kapıda Ödeme - Nakit'],
  [{ orderInfo: '{"payment":{"status":"paid","type":"Kart"}}' }, false, 'Ödeme: Alındı'],
  [{ paymentMethodText: { tr: 'Kapıda Nakit' } }, false, 'Ödeme: Kapıda Nakit'],
  [{ orderInfo: '{"payment' }, false, 'Tip: Paket Sipariş'],
  [null, false, 'Tip: Paket Sipariş'],
])('the slip of the order %j, paid here: %j, ends with "%s"', (order, isPaid, text) => {
  const ticket = { platformName: 'GetirYemek', integrationOrderId: JSON.stringify(order), isPaid };
  // Reads just the last line, because the payment is added after everything else.
  expect(addIntegrationPlatformPrintInfo(makeTicket(ticket)).note?.split('\n').at(-1)).toBe(text);
});
