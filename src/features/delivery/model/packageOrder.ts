import type { Ticket } from '@/data/tickets/ticketTypes';
import { getTrendyolCustomerName } from '@/features/platforms/trendyol/orders/orderTexts';

export const OrderStatus = {
  New: 'New',
  Prepared: 'Prepared',
  OnDelivery: 'OnDelivery',
  Delivered: 'Delivered',
  IsPaid: 'IsPaid',
  Cancelled: 'Cancelled',
} as const;
export type OrderStatus = (typeof OrderStatus)[keyof typeof OrderStatus];

/** The source of an order. `Paket` is the restaurant's own. */
export const Platform = {
  Paket: 'Paket',
  Yemeksepeti: 'Yemeksepeti',
  Getir: 'Getir',
  GetirYemek: 'GetirYemek',
  Trendyol: 'Trendyol',
  TrendyolYemek: 'TrendyolYemek',
  MigrosYemek: 'MigrosYemek',
  CallerID: 'CallerID',
} as const;
export type Platform = (typeof Platform)[keyof typeof Platform];

export const PackagePaymentType = {
  Cash: 'Cash',
  CreditCard: 'CreditCard',
  Online: 'Online',
  OnDelivery: 'OnDelivery',
} as const;
export type PackagePaymentType = (typeof PackagePaymentType)[keyof typeof PackagePaymentType];

export const STATUS_FILTER_OPTIONS: { label: string; value: OrderStatus }[] = [
  { label: 'Yeni Sipariş', value: OrderStatus.New },
  { label: 'Hazırlanıyor', value: OrderStatus.Prepared },
  { label: 'Yolda', value: OrderStatus.OnDelivery },
  { label: 'Teslim Edildi', value: OrderStatus.Delivered },
  { label: 'Ödeme Alındı', value: OrderStatus.IsPaid },
];

/** One row of the package order list. The server may send a status or platform that is not listed above. */
export interface PackageOrder {
  id: string;
  status: OrderStatus;
  orderNo: string;
  platform: Platform;
  customerName: string;
  customerPhone: string;
  address: string;
  totalAmount: number;
  paymentType: string;
  createdAt: string;
  departmentId: string;
  /** The platform's order as JSON text. It holds the guest's data: never log it. */
  integrationOrderId: string;
  integrationCompanyType: string;
  platformName: string;
  dailyTicketNumber: string;
  courierName: string;
  courierId: string;
  /** False for a ticket without a status, although that is listed as new. */
  isNew: boolean;
  entitySyncInfo: string;
}

export const mapTicketToPackageOrder = (ticket: Partial<Ticket>): PackageOrder => ({
  id: toText(ticket.id),
  // "None" is the status of a bill that has come from a table or the counter.
  status: (ticket.orderStatus && ticket.orderStatus !== 'None'
    ? ticket.orderStatus
    : OrderStatus.New) as OrderStatus,
  orderNo: toText(ticket.ticketNumber || ticket.dailyTicketNumber),
  platform: (toText(ticket.platformName) || Platform.Paket) as Platform,
  customerName: toText(getTrendyolCustomerName(ticket)),
  customerPhone: toText(ticket.phoneNumber),
  address: toText(ticket.address),
  totalAmount: Number(ticket.totalAmount) || 0,
  paymentType: toText(ticket.paymentMethod) || 'None',
  createdAt: toText(ticket.lastOrderDate || ticket.createdAt),
  departmentId: toText(ticket.departmentId),
  integrationOrderId: toText(ticket.integrationOrderId),
  integrationCompanyType: toText(ticket.integrationCompanyType),
  platformName: toText(ticket.platformName),
  dailyTicketNumber: toText(ticket.dailyTicketNumber),
  courierName: toText(ticket.courier?.name),
  courierId: toText(ticket.courier?.id),
  isNew: ticket.orderStatus === OrderStatus.New,
  entitySyncInfo: toText(ticket.entitySyncInfo),
});

export const areOrdersEqual = (one: PackageOrder, other: PackageOrder | undefined): boolean =>
  one === other || (Object.keys(one) as (keyof PackageOrder)[]).every((key) => one[key] === other?.[key]);

/** Ticket and phone numbers can arrive as numbers. */
const toText = (value: unknown): string => String(value || '');
