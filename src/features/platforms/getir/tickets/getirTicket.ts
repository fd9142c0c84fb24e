/*
 * Turns a Getir order and its finished lines into a ticket. Lines on the default product are found
 * by name, get their properties written into their notes, and are then listed in the ticket's own
 * note. The order of these steps matters because the lines are changed in place before they are
 * copied.
 */
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { IntegrationCompanyType } from '@/features/platforms/orderStates';
import { reconciledTotal, toPlatformTicket } from '@/features/platforms/tickets/platformTicket';
import type { GetirOrder } from '../getirTypes';
import { DEFAULT_GETIR_PRODUCT } from './getirProductService';

/** Appends the properties of lines on the default product to their notes, in place. */
export function createGetirTicket(
  order: GetirOrder,
  lines: TicketItem[],
  departmentId: string | null | undefined,
  businessDate: string,
  _unused?: unknown,
): Ticket {
  // These are the same objects as in lines, not copies, so the notes must be appended before the
  // map below copies each line. Appending is not repeatable: a second call with the same lines
  // would add the properties again.
  const unmatched = lines.filter(isOnDefaultProduct);
  for (const line of unmatched) appendPropertyNote(line);
  const products = lines.map((line) => ({ ...line, isSend: true, isSendDb: true }));
  // reconciledTotal weighs the lines' sum against Getir's total. With lines summing to 697.2, a
  // total of 696.2 still gives 697.2, while 696.19 is taken as it is.
  const ticket = toPlatformTicket({
    id: order.id,
    products,
    totalAmount: reconciledTotal(lines, order.totalPrice),
    note: toTicketNote(order, unmatched),
    businessDate,
    departmentId,
    company: IntegrationCompanyType.Getir,
    customer: customerOf(order),
    order,
  });
  return ticket as Ticket;
}

/** Copies the guest onto the ticket; no customer record is created. */
export function handleGetirCustomerCreation(order: GetirOrder, ticket: Ticket): void {
  // Both name and phone are required; otherwise the ticket is left untouched.
  if (order.client.name && order.client.contactPhoneNumber) Object.assign(ticket, customerOf(order));
}

/**
 * Compares names and not ids, so the cloud's product and the local stand-by both qualify.
 */
export const isOnDefaultProduct = ({ productName }: TicketItem) => productName === DEFAULT_GETIR_PRODUCT;

const customerOf = ({ client }: GetirOrder) => ({
  customerName: client.name,
  phoneNumber: client.contactPhoneNumber ?? '',
  address: client.deliveryAddress?.address ?? '',
});

function appendPropertyNote(line: TicketItem): void {
  if (!line.properties?.length) return;
  // A price of zero or none leaves the amount out: 15 gives "name: 15 TL", 0 gives just "name: ".
  const properties = line.properties.map(
    ({ name, price = 0 }) => `${name}: ${price > 0 ? `${price} TL` : ''}`,
  );
  // An existing note stays, on the lines above.
  line.note = `${line.note ? `${line.note}\n` : ''}Özellikler: ${properties.join(', ')}`;
}

function toTicketNote({ confirmationId, clientNote }: GetirOrder, unmatched: TicketItem[]): string {
  // Only a leading "Getir: " is cut from the note, since portionName can already carry that
  // prefix.
  const entries = unmatched.map(
    ({ portionName, price, note }) =>
      `- ${portionName}: ${price} TL${note ? ` (${note.replace(/^Getir: /, '')})` : ''}`,
  );
  const list = entries.length ? `Eşleşmeyen Ürünler:\n${entries.join('\n')}` : '';
  const header = `<br><strong>SİPARİŞ KODU: ${confirmationId}</strong><br>`;
  // Empty parts are filtered out, so an order without a client note or unmatched lines gets no
  // stray blank lines.
  return header + [clientNote, list].filter(Boolean).join('\n\n');
}
