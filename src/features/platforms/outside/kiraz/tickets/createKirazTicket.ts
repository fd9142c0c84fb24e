import { roundMoney } from '@/core/utils/amounts';
import { newGuid } from '@/core/utils/text';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { KIRAZ_COMPANY } from '@/features/platforms/kiraz/kirazSettings';
import { reconciledTotal, toPlatformTicket } from '@/features/platforms/tickets/platformTicket';
import { type KirazOrder, turkishText } from '../kirazTypes';
import { isPlaceholderLine, PLACEHOLDER_PREFIX } from './kirazLines';
import { TABLE_GUEST } from './tableOrder';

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
  const totalAmount = reconciledTotal(lines, order.totalPrice ?? 0);
  const discountAmount = roundMoney((order.discountAmount ?? 0) + (order.totalPointUsage ?? 0));
  const ticket = {
    ...toPlatformTicket({
      id: order.id || newGuid(),
      products: lines,
      totalAmount,
      note: noteOf(order, lines),
      businessDate,
      departmentId: overrideDepartmentId || departmentId,
      company: KIRAZ_COMPANY,
      customer: isTableOrder
        ? { customerName: TABLE_GUEST.name, phoneNumber: TABLE_GUEST.phone, address: TABLE_GUEST.name }
        : customerOf(order),
      order,
    }),
    tableId: tableId || null,
    remainingAmount: roundMoney(totalAmount - discountAmount),
    isPaid,
    tableName: order.tableName || '',
    departmentType: isTableOrder ? 'Table' : 'Package',
    discountAmount,
    paymentNote: turkishText(order.paymentMethodText?.paymentName),
    skipProductValidation: true,
    skipVatValidation: true,
    skipPropertyValidation: true,
  };
  return ticket as typeof ticket & Ticket;
}

function noteOf(order: KirazOrder, lines: TicketItem[]): string {
  const rows = [order.orderNote || ''];
  if (order.doNotKnock) rows.push('Zili calmayiniz');
  if (order.isEcoFriendly) rows.push('Bana servis (plastik catal vs.) gondermeyiniz.');
  if (order.confirmationId) rows.unshift(`SİPARİŞ KODU: ${order.confirmationId}`);
  const unmatched = lines
    .filter(isPlaceholderLine)
    .map(({ portionName = '', price }) => `- ${portionName.replace(PLACEHOLDER_PREFIX, '')}: ${price} TL`);
  if (unmatched.length > 0) rows.push('', 'Eslesmeyen Urunler:', ...unmatched);
  return rows.join('\n').trim();
}

function customerOf({ customer }: KirazOrder) {
  const { addressDetail, townName, districtName, cityName } = customer?.deliveryAddress ?? {};
  return {
    customerName: customer?.name || 'Kiraz Musteri',
    phoneNumber: customer?.clientPhoneNumber || customer?.contactPhoneNumber || '',
    address: [addressDetail, townName, districtName, cityName].filter(Boolean).join(', '),
  };
}
