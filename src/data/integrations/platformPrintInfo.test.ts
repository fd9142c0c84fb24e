import type { Ticket } from '../tickets/ticketTypes';
import { addIntegrationPlatformPrintInfo } from './platformPrintInfo';

const ticket: Ticket = { products: [], totalAmount: 0, remainingAmount: 0 };

test("a platform's order carries its platform and customer on paper, once", () => {
  const order = {
    ...ticket,
    note: 'Acele',
    platformName: 'GetirYemek',
    customerName: 'Ece',
    address: 'Moda',
  };
  const printed = addIntegrationPlatformPrintInfo(order);
  expect(printed).toMatchObject({
    note: 'Acele\n--- GETİR YEMEK SİPARİŞİ ---\nPlatform: Getir Yemek\nTip: Paket Sipariş\nMüşteri: Ece\nAdres: Moda',
    integrationCompanyType: 'GetirYemek',
    departmentType: 'Package',
  });
  expect(addIntegrationPlatformPrintInfo(printed)).toBe(printed);
});

test('Yemeksepeti comes first when a ticket names two platforms, and no platform changes nothing', () => {
  const both = { ...ticket, platformName: 'TrendyolYemek', integrationCompanyType: 'Yemeksepeti' };
  expect(addIntegrationPlatformPrintInfo(both).platformName).toBe('Yemeksepeti');
  expect(addIntegrationPlatformPrintInfo(ticket)).toBe(ticket);
});
