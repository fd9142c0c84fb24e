/*
 * Extends a ticket's note with a block of lines about its platform order and returns a copy, or
 * the same ticket if there is nothing to add. The platform's header line doubles as the mark that
 * the block is already there.
 */
import type { Ticket } from '@/data/tickets/ticketTypes';
import { platformPaymentOf } from './platformPayment';

/** In order of precedence. */
const PLATFORMS = [
  { platform: 'Yemeksepeti', name: 'Yemeksepeti', header: '--- YEMEKSEPETİ SİPARİŞİ ---' },
  { platform: 'TrendyolYemek', name: 'Trendyol Yemek', header: '--- TRENDYOL YEMEK SİPARİŞİ ---' },
  { platform: 'GetirYemek', name: 'Getir Yemek', header: '--- GETİR YEMEK SİPARİŞİ ---' },
];

/** Adds the delivery platform, the customer and the payment to the ticket's note, unless already there. */
export function addIntegrationPlatformPrintInfo(ticket: Ticket): Ticket {
  // The list is searched in order, so its first match wins even if the ticket's two fields name
  // different platforms.
  const found = PLATFORMS.find(
    ({ platform }) => ticket.platformName === platform || ticket.integrationCompanyType === platform,
  );
  const note = ticket.note ?? '';
  if (!found || note.includes(found.header)) return ticket;

  const { customerName, phoneNumber, address } = ticket;
  const payment = ticket.isPaid ? 'Alındı' : platformPaymentOf(ticket.integrationOrderId);
  const lines = [
    note,
    found.header,
    `Platform: ${found.name}`,
    'Tip: Paket Sipariş',
    ...(customerName ? [`Müşteri: ${customerName}`] : []),
    ...(phoneNumber ? [`Telefon: ${phoneNumber}`] : []),
    ...(address ? [`Adres: ${address}`] : []),
    ...(payment ? [`Ödeme: ${payment}`] : []),
  ];
  // Both fields get the chosen platform, so a second run finds the same header.
  return {
    ...ticket,
    note: lines.join('\n'),
    platformName: found.platform,
    integrationCompanyType: found.platform,
    departmentType: 'Package',
  };
}
