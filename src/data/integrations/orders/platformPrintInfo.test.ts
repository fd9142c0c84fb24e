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
  expect(addIntegrationPlatformPrintInfo(printed)).toBe(printed);
});

test('prefers Yemeksepeti when a ticket has two platforms, and leaves a ticket without one unchanged', () => {
  const both = makeTicket({ platformName: 'TrendyolYemek', integrationCompanyType: 'Yemeksepeti' });
  const ticket = makeTicket();
  expect(addIntegrationPlatformPrintInfo(both).platformName).toBe('Yemeksepeti');
  expect(addIntegrationPlatformPrintInfo(ticket)).toBe(ticket);
});

test.each([
  [
    { payment: { paymentType: 'PAY_WITH_ON_DELIVERY', onDelivery: { paymentType: 'CASH' } } },
    'Kapıda Ödeme - Nakit',
  ],
  [{ payment: { paymentType: 'PAY_WITH_CARD' } }, 'Online ödendi'],
  [{ orderInfo: '{"payment":{"status":"pending","type":"Nakit"}}' }, 'Nakit'],
  [{ orderInfo: '{"payment":{"status":"paid","type":"Kart"}}' }, 'Online ödendi'],
  [{ paymentMethodText: { tr: 'Kapıda Nakit' } }, 'Kapıda Nakit'],
])('the courier reads how the order %j is paid', (order, text) => {
  const ticket = makeTicket({ platformName: 'GetirYemek', integrationOrderId: JSON.stringify(order) });
  expect(addIntegrationPlatformPrintInfo(ticket).note).toContain(`\nÖdeme: ${text}`);
});
