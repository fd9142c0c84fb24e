import { roundMoney } from '@/core/utils/amounts';
import { createProcessTime } from '@/core/utils/dates';
import type { TicketItem } from '@/data/tickets/ticketTypes';

/** In lira. */
const TOTAL_TOLERANCE = 1;

interface PlatformTicketFields {
  id: string;
  products: TicketItem[];
  totalAmount: number;
  note: string;
  businessDate: string;
  departmentId: string | null | undefined;
  company: string;
  customer: { customerName: string; phoneNumber: string; address: string };
  /** The platform's whole order, which the ticket keeps as JSON text. */
  order: object;
}

/** A new, unpaid package ticket for `postPlatformTicket`. The cloud expects every member. */
export const toPlatformTicket = (fields: PlatformTicketFields) => ({
  id: fields.id,
  products: fields.products,
  totalAmount: fields.totalAmount,
  note: fields.note,
  tableId: null,
  businessDate: fields.businessDate,
  remainingAmount: fields.totalAmount,
  isPaid: false,
  isReturned: false,
  tableName: '',
  ticketNumber: '',
  dailyTicketNumber: '',
  departmentId: fields.departmentId || null,
  tempProducts: fields.products,
  tags: [],
  processTime: createProcessTime(),
  ticketOrders: [],
  // Sent in addition to `paymentProducts`.
  paymenProducts: [],
  platformName: fields.company,
  pavoNumber: '',
  branchId: '',
  orderStatus: 'New',
  ...fields.customer,
  departmentType: 'Package',
  serviceFreeAmount: 0,
  lastOrderDate: new Date().toISOString(),
  lastPaymentDate: null,
  paymentProducts: [],
  tempTags: [],
  isLocked: false,
  integrationCompanyType: fields.company,
  integrationOrderId: JSON.stringify(fields.order),
});

/** Price times quantity, without the properties. */
export const sumOfLines = (lines: readonly { price: number; quantity: number }[]): number =>
  roundMoney(lines.reduce((sum, { price, quantity }) => sum + price * quantity, 0));

/** The sum of the lines, unless the platform's total differs from it by more than the tolerance. */
export function reconciledTotal(lines: readonly TicketItem[], platformTotal: number | undefined): number {
  const lineSum = sumOfLines(lines);
  const total = platformTotal ?? lineSum;
  return roundMoney(Math.abs(lineSum - total)) > TOTAL_TOLERANCE ? total : lineSum;
}
