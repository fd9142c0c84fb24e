import type { DepartmentType } from '@/core/types/departmentType';
import type { ComboMenuDetail, Property, UnitConversion } from '../menu/menuTypes';
import type { PaymentTypeMethod } from '../payments/paymentTypes';
import type { ServiceFreeType, TicketTagGroupType } from '../tags/tagTypes';

/** The state of a line as the server writes it; a void is "Returned". */
export const TicketItemState = {
  None: 'None',
  Gifted: 'Gifted',
  Returned: 'Returned',
  Wasted: 'Wasted',
  Canceled: 'Canceled',
} as const;
export type TicketItemState = (typeof TicketItemState)[keyof typeof TicketItemState];

/** A property chosen for a line. */
export interface TicketItemProperty extends Partial<Property> {
  propertyId?: string;
  propertyName?: string;
  /** 1 when absent. */
  quantity?: number;
  /** Typed by the waiter, not from the menu. */
  isExtraProperty?: boolean;
  selected?: boolean;
}

/** The choice made in one group of a combo menu. */
export interface ComboMenuSelection extends Partial<ComboMenuDetail> {
  comboMenuGroupId?: string;
  groupId?: string;
  portionId?: string;
  selectedPortionId?: string;
  productPortionName?: string;
  selectedPortionName?: string;
  selectedExtraPrice?: number;
  selectedProperties?: TicketItemProperty[];
  comboMenuProductDetailProperties?: TicketItemProperty[];
}

/** What the user can change on a line before it is sent. Such a change is not lost with the response to the order. */
export interface OrderedLine {
  quantity: number;
  /** The unit price, including combo extras and included properties. */
  price: number;
  portionId?: string;
  note?: string;
  properties?: TicketItemProperty[];
  comboMenuProducts?: ComboMenuSelection[];
  isGifted?: boolean;
}

/** A line of a ticket. */
export interface TicketItem extends OrderedLine {
  /** The server's id; absent, or the temporary one, until the line is stored. */
  id?: string;
  /** Assigned by the device and kept after the line gets its server id. */
  transactionId?: string;
  ticketId?: string;
  productId: string;
  productName: string;
  categoryId?: string;
  image?: string;
  portionName?: string;
  /** The line's number on its ticket. */
  orderIndex?: number;
  mainPrice?: number;
  changePrice?: number;
  totalAmount?: number;
  vatRate?: number;
  vatTemplateId?: string;
  isComboMenu?: boolean;

  unitId?: string;
  unitName?: string;
  unitConversionId?: string | null;
  unitConversion?: UnitConversion | null;
  productUnitId?: string;
  /** Decimals of the quantity. */
  decimalPrecision?: number;

  /** True once the line is stored on the server. */
  isSendDb?: boolean;
  /** True until the line has been printed automatically. */
  isNew?: boolean;
  isSend?: boolean;
  isSelected?: boolean;

  isReturned?: boolean;
  /** Always equals `isReturned`. */
  isVoided?: boolean;
  isWasted?: boolean;
  isCanceled?: boolean;
  giftReason?: string;
  voidReason?: string;
  wasteReason?: string;
  reasonId?: string;
  /** The part of the line chosen for a state change. */
  stateQuantity?: number;
  /** The value of `isReturned` at the last send. */
  isStateStatus?: boolean;

  /** Units not paid yet; the whole quantity when absent. */
  remainingQuantity?: number;
  /** Units paid. */
  salesCount?: number;
  isPaid?: boolean;
  lastPaymentDate?: string | null;
  /** Units chosen for the payment in progress, and their amount. */
  selectedQuantity?: number;
  paymentPagePrice?: number;

  /** The following fields exist only on lines from the server or a delivery platform. */
  state?: TicketItemState;
  additionalReason?: string;
  orderNumber?: string | null;
  waiterName?: string;
  createdDate?: string;
  remoteOrderId?: string;
  remoteCode?: string;
}

/** Lines that were sent together. */
export interface TicketOrder {
  orderName: string;
  waiterName: string;
  createdDate: string;
  products: TicketItem[];
}

/** A ticket's value of one tag group. */
export interface TicketTagEntry {
  ticketId?: string;
  ticketTagGroupId?: string;
  ticketTagId?: string | null;
  tagGroupName?: string;
  tagName?: string;
  /** The server may send these in place of the two names above. */
  ticketTagGroupName?: string;
  ticketTagName?: string;
  ticketTagGroupType?: TicketTagGroupType;
  ticketTagGroupServiceFreeType?: ServiceFreeType;
  serviceFreeType?: ServiceFreeType;
  /** The value as text: an amount or a percentage. */
  note?: string;
  /** The value in lira at the time it was chosen. */
  amount?: number;
  status?: boolean;
}

export interface Discount {
  id?: string;
  discountType: 'Rate' | 'Amount';
  /** A percentage or an amount in lira, depending on the type. */
  value?: number;
  amount?: number;
  currency?: { id: string };
}

export interface TicketPayment {
  id?: string;
  amount?: number;
  paymentTypeId?: string;
  paymentTypeName?: string;
  currencyId?: string;
  method?: PaymentTypeMethod;
  mediator?: number;
  processTime?: number;
  isOtherPayment?: boolean;
  /** Both only for a payment taken on the terminal. */
  orderId?: string;
  mediatorPaymentReference?: string;
  /** The terminal's response as JSON text; never leaves the device. */
  entitySyncInfo?: string;
}

export interface Ticket {
  /** Absent until the ticket is saved. */
  id?: string;
  ticketNumber?: string;
  dailyTicketNumber?: string;
  departmentId?: string;
  departmentName?: string;
  departmentType?: DepartmentType | string;
  tableId?: string | null;
  tableName?: string;
  businessDate?: string;
  note?: string;

  products: TicketItem[];
  /** Newest first. */
  ticketOrders?: TicketOrder[];
  tags?: TicketTagEntry[];
  discounts?: Discount[];
  payments?: TicketPayment[];
  /** The payments offered in the cancel dialog; only on the device. */
  cancelPayments?: TicketPayment[];

  /** Lines plus service fee on the device; lines only in requests and responses. */
  totalAmount: number;
  serviceFreeAmount?: number;
  discountAmount?: number;
  remainingAmount: number;
  paidAmount?: number;
  currencyId?: string;

  isPaid?: boolean;
  /** The user wants it beside the table's other tickets. Only on the device, until it is sent. */
  isAdditional?: boolean;
  /** Whether `readBill` has found it in the list of open tickets, if known. On the screen true also after it was closed. */
  isListed?: boolean;
  isReturned?: boolean;
  returnTicket?: boolean;
  isLocked?: boolean;
  lockedBy?: string | null;

  customerId?: string | null;
  customerName?: string;
  phoneNumber?: string;
  address?: string;

  platformName?: string;
  integrationCompanyType?: string;
  /** The platform's order id or, for some platforms, the whole order as JSON text. */
  integrationOrderId?: string;
  yemeksepetiOrderId?: string;
  orderStatus?: string;
  lastOrderDate?: string;
  pavoNumber?: string;
  /** JSON text of the payment device's records. */
  entitySyncInfo?: string;

  /** The following fields exist only in ticket lists. */
  createdAt?: string;
  paymentMethod?: string;
  courier?: { id: string; name: string };
}

export type SavedTicket = Ticket & { id: string };
