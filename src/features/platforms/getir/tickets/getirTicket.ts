import { roundMoney } from '@/core/utils/amounts';
import { createProcessTime } from '@/core/utils/dates';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { IntegrationCompanyType } from '../../orderStates';
import { getirTicketStatus } from '../getirStates';
import type { GetirOrder } from '../getirTypes';
import { DEFAULT_GETIR_PRODUCT } from './getirProductService';

/** In lira. Beyond it, Getir's total replaces the sum of the lines. */
const TOTAL_TOLERANCE = 1;

/** Appends the properties of lines on the default product to their notes, in place. */
export function createGetirTicket(
  order: GetirOrder,
  lines: TicketItem[],
  departmentId: string | null | undefined,
  businessDate: string,
  _unused?: unknown,
): Ticket {
  const unmatched = lines.filter(isOnDefaultProduct);
  for (const line of unmatched) appendPropertyNote(line);
  const products = lines.map((line) => ({ ...line, isSend: true, isSendDb: true }));
  const totalAmount = totalOf(order, lines);
  // The cloud expects every member, also those that a `Ticket` does not have.
  const ticket = {
    id: order.id,
    products,
    totalAmount,
    note: toTicketNote(order, unmatched),
    tableId: null,
    businessDate,
    remainingAmount: totalAmount,
    isPaid: false,
    isReturned: false,
    tableName: '',
    ticketNumber: '',
    dailyTicketNumber: '',
    departmentId: departmentId || null,
    tempProducts: products,
    tags: [],
    processTime: createProcessTime(),
    ticketOrders: [],
    paymenProducts: [],
    platformName: IntegrationCompanyType.Getir,
    pavoNumber: '',
    branchId: '',
    orderStatus: getirTicketStatus.New,
    ...customerOf(order),
    departmentType: 'Package',
    serviceFreeAmount: 0,
    lastOrderDate: new Date().toISOString(),
    lastPaymentDate: null,
    paymentProducts: [],
    tempTags: [],
    isLocked: false,
    integrationCompanyType: IntegrationCompanyType.Getir,
    integrationOrderId: JSON.stringify(order),
  };
  return ticket as Ticket;
}

/** Copies the guest onto the ticket; no customer record is created. */
export function handleGetirCustomerCreation(order: GetirOrder, ticket: Ticket): void {
  if (order.client.name && order.client.contactPhoneNumber) Object.assign(ticket, customerOf(order));
}

export const isOnDefaultProduct = ({ productName }: TicketItem) => productName === DEFAULT_GETIR_PRODUCT;

const customerOf = ({ client }: GetirOrder) => ({
  customerName: client.name,
  phoneNumber: client.contactPhoneNumber ?? '',
  address: client.deliveryAddress?.address ?? '',
});

function totalOf({ totalPrice }: GetirOrder, lines: TicketItem[]): number {
  const lineSum = roundMoney(lines.reduce((sum, { price, quantity }) => sum + price * quantity, 0));
  return Math.abs(roundMoney(lineSum - (totalPrice ?? lineSum))) > TOTAL_TOLERANCE ? totalPrice : lineSum;
}

function appendPropertyNote(line: TicketItem): void {
  if (!line.properties?.length) return;
  const properties = line.properties.map(
    ({ name, price = 0 }) => `${name}: ${price > 0 ? `${price} TL` : ''}`,
  );
  line.note = `${line.note ? `${line.note}\n` : ''}Özellikler: ${properties.join(', ')}`;
}

function toTicketNote({ confirmationId, clientNote }: GetirOrder, unmatched: TicketItem[]): string {
  const entries = unmatched.map(
    ({ portionName, price, note }) =>
      `- ${portionName}: ${price} TL${note ? ` (${note.replace(/^Getir: /, '')})` : ''}`,
  );
  const list = entries.length ? `Eşleşmeyen Ürünler:\n${entries.join('\n')}` : '';
  const header = `<br><strong>SİPARİŞ KODU: ${confirmationId}</strong><br>`;
  return header + [clientNote, list].filter(Boolean).join('\n\n');
}
