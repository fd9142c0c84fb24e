/*
 * Assembles the ticket for one Trendyol order from lines that are already prepared and a few
 * values of the host. The totals are summed from those lines and not taken from the order's
 * `totalPrice`, so the lines must already carry the right prices. The whole order is kept as JSON
 * text in the ticket, which lets the customer and payment be read from it again later. Nothing is
 * saved here.
 */
import { roundMoney } from '@/core/utils/amounts';
import { createProcessTime } from '@/core/utils/dates';
import { EMPTY_GUID, newGuid } from '@/core/utils/text';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import type { ConnectorCallbacks } from '@/features/platforms/connectorCallbacks';
import { IntegrationCompanyType } from '@/features/platforms/orderStates';
import { formatTrendyolAddress, fullNameOf } from '../orders/orderTexts';
import { isPaidOnDelivery, type TrendyolOrder } from '../orders/orderTypes';
import { mapTrendyolStatusToZuvORI } from '../orders/statusMaps';
import type { TrendyolTicketLine } from './ticketLines';

export interface TrendyolTicket extends Ticket {
  branchId: string;
  lastPaymentDate: null;
  paymenProducts: never[];
  tempProducts: TicketItem[];
  tempTags: never[];
  processTime: number;
  isCanceled: boolean;
}

export function buildTicket(
  order: TrendyolOrder,
  lines: readonly TrendyolTicketLine[],
  departmentId: string,
  host: Pick<ConnectorCallbacks, 'getBusinessDate' | 'getBranchId'>,
): TrendyolTicket {
  // Each line is copied, so the flags do not appear on the caller's lines.
  const products = lines.map((line) => ({ ...line, isSend: true, isSendDb: true }) as TicketItem);
  // A line without a price counts as 0, and one without a quantity as a single piece: 2 × 10.50
  // plus a line of 5 without a quantity gives 26. Rounding happens once, after the sum.
  const total = roundMoney(lines.reduce((sum, line) => sum + (line.price || 0) * (line.quantity || 1), 0));
  // One instant serves both `lastOrderDate` and the fallback business date, which is its first ten
  // characters and therefore the UTC day.
  const now = new Date().toISOString();
  // `products` and `tempProducts` are the same array, so a change made in place through one shows
  // in the other. `isPaid` is false only for payment on delivery; an order without payment data
  // counts as paid.
  return {
    id: newGuid(),
    products,
    totalAmount: total,
    remainingAmount: total,
    note: order.customerNote || '',
    tableId: null,
    businessDate: host.getBusinessDate?.() || now.slice(0, 10),
    branchId: host.getBranchId?.() || EMPTY_GUID,
    departmentId,
    departmentType: 'Package',
    orderStatus: mapTrendyolStatusToZuvORI(order.packageStatus),
    customerName: fullNameOf(order).trim(),
    phoneNumber: order.address?.phone || '',
    address: formatTrendyolAddress(order.address),
    serviceFreeAmount: 0,
    lastOrderDate: now,
    lastPaymentDate: null,
    paymenProducts: [],
    tags: [],
    tempProducts: products,
    tempTags: [],
    isLocked: false,
    processTime: createProcessTime(),
    platformName: IntegrationCompanyType.TrendyolYemek,
    integrationCompanyType: IntegrationCompanyType.TrendyolYemek,
    integrationOrderId: JSON.stringify(order),
    ticketNumber: `#${order.orderNumber ?? ''}`,
    dailyTicketNumber: `#${order.orderCode ?? ''}`,
    isPaid: !isPaidOnDelivery(order),
    isCanceled: order.cancelInfo !== null,
  };
}
