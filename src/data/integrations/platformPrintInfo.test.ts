/*
 * Checks what a platform's order gains before it is printed, and that a ticket needing no change
 * comes back as the same object. That identity is tested with `toBe`, which a mere equal copy
 * would fail.
 */
import { makeTicket } from '@dev/testing/tickets';
import { addIntegrationPlatformPrintInfo } from './platformPrintInfo';

test("a platform's order carries its platform and customer on paper, once", () => {
  const order = { note: 'Acele', platformName: 'GetirYemek', customerName: 'Ece', address: 'Moda' };
  const printed = addIntegrationPlatformPrintInfo(makeTicket(order));
  expect(printed).toMatchObject({
    note: 'Acele\n--- GETİR YEMEK SİPARİŞİ ---\nPlatform: Getir Yemek\nTip: Paket Sipariş\nMüşteri: Ece\nAdres: Moda',
    integrationCompanyType: 'GetirYemek',
    departmentType: 'Package',
  });
  // Feeds the result back in: a second pass must not append the block to the note again.
  expect(addIntegrationPlatformPrintInfo(printed)).toBe(printed);
});

test('Yemeksepeti comes first when a ticket names two platforms, and no platform changes nothing', () => {
  const both = makeTicket({ platformName: 'TrendyolYemek', integrationCompanyType: 'Yemeksepeti' });
  const ticket = makeTicket();
  expect(addIntegrationPlatformPrintInfo(both).platformName).toBe('Yemeksepeti');
  expect(addIntegrationPlatformPrintInfo(ticket)).toBe(ticket);
});
