import type { Ticket } from '../tickets/ticketTypes';

/** A status is sent as its name, as its number, or as that number's digits. */
export type StatusValue = string | number | null;

export interface KitchenProperty {
  id?: string;
  ticketProductId?: string;
  propertyGroupId?: string;
  propertyId?: string;
  propertyName?: string;
  includeProductPrice?: boolean;
  price?: number;
  priceWithDiscount?: number;
}

export interface KitchenProduct {
  id?: string;
  ticketId?: string;
  productId?: string;
  menuProductId?: string;
  portionId?: string;
  productName?: string;
  portionName?: string;
  quantity?: number;
  price?: number;
  orderIndex?: number;
  remainingQuantity?: number;
  state?: StatusValue;
  reasonId?: string | null;
  additionalReason?: string | null;
  preparationStatus?: StatusValue;
  propertyStatus?: StatusValue;
  /** The id of a `KitchenFlowStep`. */
  step?: string | null;
  note?: string;
  freeTag?: string;
  properties?: KitchenProperty[];
}

/** A ticket as the kitchen screen receives it. Any field may be missing. */
export interface KitchenTicket extends Partial<Pick<Ticket, 'payments' | 'discounts' | 'tags'>> {
  id?: string;
  ticketNumber?: string;
  dailyTicketNumber?: string;
  orderStatus?: StatusValue;
  /** Used when `orderStatus` is missing. */
  status?: StatusValue;
  products?: KitchenProduct[];
  createdAt?: string;
  lastOrderDate?: string;
  /** One entry for each time lines were sent. */
  ticketOrders?: { createdDate?: string }[];
  customerId?: string;
  customerName?: string;
  phoneNumber?: string;
  address?: string;
  tableId?: string | null;
  tableName?: string;
  departmentId?: string;
  department?: { id?: string };
  departmentType?: string;
  departmentName?: string;
  branchId?: string;
  branchKey?: string;
  businessDate?: string;
  integrationCompanyType?: string;
  platformName?: string;
  integrationOrderId?: string;
  isCanceled?: boolean;
  isLocked?: boolean;
  isPaid?: boolean;
  lastPaymentDate?: string;
  totalAmount?: number;
  remainingAmount?: number;
  paymentMethod?: StatusValue;
  paidProducts?: unknown[];
  courier?: unknown;
  courierId?: string | null;
  note?: string;
  entitySyncInfo?: unknown;
  pavoNumber?: string;
}

/** An entry of the order display, the screen on which guests see whether their order is ready. */
export interface DisplayOrder {
  id: string;
  ticketNumber: string;
  orderStatus: string;
}

export interface KitchenScreenResponse {
  data: KitchenTicket[] | null;
  statusCode: number;
  /** Hub messages have none. */
  message?: string;
  isSuccessful: boolean;
}

/** One step of a kitchen's own preparation flow. */
export interface KitchenFlowStep {
  id: string;
  name: string;
  /** From 1. */
  order: number;
  isEnable: boolean;
}
