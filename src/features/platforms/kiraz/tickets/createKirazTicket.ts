/*
 * Turns a Kiraz order and its ticket lines into the body of a new ticket. The total is settled
 * first, because the remaining amount is that total less the discount; note and customer are then
 * derived from the order. Table orders get the fixed table guest and the type "Table", others the
 * order's customer and "Package". The whole order travels along as JSON in `integrationOrderId`.
 */
import { roundMoney } from '@/core/utils/amounts';
import { createProcessTime } from '@/core/utils/dates';
import { newGuid } from '@/core/utils/text';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { KIRAZ_COMPANY } from '../kirazSettings';
import { type KirazOrder, turkishText } from '../kirazTypes';
import { isPlaceholderLine, PLACEHOLDER_PREFIX } from './kirazLines';
import { TABLE_GUEST } from './tableOrder';

/** In lira. If the lines differ from Kiraz's total by more, the ticket takes Kiraz's total. */
const TOTAL_TOLERANCE = 1;

/** The body of the cloud's create call. */
export function createKirazTicket(
  order: KirazOrder,
  lines: TicketItem[],
  departmentId: string | null | undefined,
  businessDate: string,
  isTableOrder = false,
  isPaid = false,
  tableId?: string | null,
  overrideDepartmentId?: string | null,
) {
  const totalAmount = totalOf(order, lines);
  // Points the customer spent count as discount: a total of 100 with a discount of 10 and 5 in
  // points leaves 85 to pay.
  const discountAmount = roundMoney((order.discountAmount ?? 0) + (order.totalPointUsage ?? 0));
  const ticket = {
    id: order.id || newGuid(),
    products: lines,
    totalAmount,
    note: noteOf(order, lines),
    tableId: tableId || null,
    businessDate,
    remainingAmount: roundMoney(totalAmount - discountAmount),
    isPaid,
    isReturned: false,
    tableName: order.tableName || '',
    ticketNumber: '',
    dailyTicketNumber: '',
    departmentId: overrideDepartmentId || departmentId || null,
    tempProducts: lines,
    tags: [],
    processTime: createProcessTime(),
    ticketOrders: [],
    // The cloud expects both spellings.
    paymenProducts: [],
    platformName: KIRAZ_COMPANY,
    pavoNumber: '',
    branchId: '',
    orderStatus: 'New',
    ...(isTableOrder
      ? { customerName: TABLE_GUEST.name, phoneNumber: TABLE_GUEST.phone, address: TABLE_GUEST.name }
      : customerOf(order)),
    departmentType: isTableOrder ? 'Table' : 'Package',
    serviceFreeAmount: 0,
    lastOrderDate: new Date().toISOString(),
    lastPaymentDate: null,
    paymentProducts: [],
    tempTags: [],
    isLocked: false,
    integrationCompanyType: KIRAZ_COMPANY,
    integrationOrderId: JSON.stringify(order),
    discountAmount,
    paymentNote: turkishText(order.paymentMethodText?.paymentName),
    skipProductValidation: true,
    skipVatValidation: true,
    skipPropertyValidation: true,
  };
  // Keeps the literal's own members visible to callers while the result also passes as a `Ticket`.
  return ticket as typeof ticket & Ticket;
}

/**
 * With lines adding up to 91, a Kiraz total of 92 differs by exactly 1 and the ticket keeps 91; a
 * Kiraz total of 93 differs by 2 and wins.
 */
function totalOf({ totalPrice }: KirazOrder, lines: TicketItem[]): number {
  const kirazTotal = totalPrice ?? 0;
  const lineSum = roundMoney(lines.reduce((sum, { price, quantity }) => sum + price * quantity, 0));
  // Rounded before comparing, so that floating-point residue cannot push a difference of exactly 1
  // over the limit.
  return roundMoney(Math.abs(lineSum - kirazTotal)) > TOTAL_TOLERANCE ? kirazTotal : lineSum;
}

function noteOf(order: KirazOrder, lines: TicketItem[]): string {
  const rows = [order.orderNote || ''];
  if (order.doNotKnock) rows.push('Zili calmayiniz');
  if (order.isEcoFriendly) rows.push('Bana servis (plastik catal vs.) gondermeyiniz.');
  // Put in front, so the confirmation code heads the note even when the customer wrote one.
  if (order.confirmationId) rows.unshift(`SİPARİŞ KODU: ${order.confirmationId}`);
  // Placeholder lines stand for products without a match; their names are listed without the
  // prefix so that staff can still read what was ordered.
  const unmatched = lines
    .filter(isPlaceholderLine)
    .map(({ portionName = '', price }) => `- ${portionName.replace(PLACEHOLDER_PREFIX, '')}: ${price} TL`);
  if (unmatched.length > 0) rows.push('', 'Eslesmeyen Urunler:', ...unmatched);
  // Trimming removes the blank first row left by an order without a note.
  return rows.join('\n').trim();
}

function customerOf({ customer }: KirazOrder) {
  // The fallback object lets an order without customer or address through; the missing parts are
  // dropped from the joined address.
  const { addressDetail, townName, districtName, cityName } = customer?.deliveryAddress ?? {};
  return {
    customerName: customer?.name || 'Kiraz Musteri',
    phoneNumber: customer?.clientPhoneNumber || customer?.contactPhoneNumber || '',
    address: [addressDetail, townName, districtName, cityName].filter(Boolean).join(', '),
  };
}
