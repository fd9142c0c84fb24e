export interface Ticket extends CustomerFields {
  id: string;
  ticketNumber: string;
  dailyTicketNumber: string;
  departmentId: string;
  departmentName: string;
  departmentType?: string;
  tableId: string | null;
  tableName: string;
  businessDate: string;
  createdAt: string;
  lastOrderDate: string;
  waiterName: string;
  note?: string;
  orderStatus: string;
  isLocked: boolean;
  lockedBy: string | null;
  isClosed?: boolean;
  isCanceled?: boolean;
  /** The ticket has been recalled. */
  returnTicket?: boolean;
  /** A recalled ticket keeps its payments, yet counts as unpaid until it has owed something again. */
  isHeldOpen?: boolean;
  products: Line[];
  tags: Tag[];
  discounts: Discount[];
  payments: Payment[];
  /** The number of the last order; never part of a response. */
  lastOrder: number;
  totalAmount: number;
  serviceFreeAmount: number;
  discountAmount: number;
  paidAmount: number;
  remainingAmount: number;
  isPaid: boolean;
}

export interface CustomerFields {
  customerId?: string;
  customerName?: string;
  phoneNumber?: string;
  address?: string;
  platformName?: string;
  integrationCompanyType?: string;
  integrationOrderId?: string;
  /** Makes the till report the order as delivered once it is paid. */
  yemeksepetiOrderId?: string;
}

/** A line as the client sends it. Members typed `unknown` are stored and returned unchanged. */
export interface SentLine {
  transactionId?: string;
  productId: string;
  productName: string;
  categoryId?: string;
  image?: unknown;
  portionId?: string;
  portionName?: string;
  orderIndex?: number;
  quantity: number;
  price: number;
  mainPrice?: number;
  vatRate?: number;
  vatTemplateId?: string;
  note?: string;
  state: string;
  reasonId?: string;
  additionalReason?: string;
  isComboMenu?: boolean;
  comboMenuProducts?: unknown;
  unitId?: unknown;
  unitName?: unknown;
  unitConversionId?: unknown;
  productUnitId?: unknown;
  properties: SentProperty[];
}

interface SentProperty {
  propertyId?: string;
  propertyName: string;
  price: number;
  quantity: number;
  isExtraProperty?: boolean;
  /** Only in platform orders, whose options are not in the menu. */
  includeProductPrice?: boolean;
}

export interface Line extends SentLine {
  id: string;
  ticketId: string;
  orderNumber: string;
  waiterName: string;
  createdDate: string;
  remainingQuantity: number;
  /** Its quantity has been changed. */
  isStateQuantityStatus?: boolean;
  priceWithDiscount?: number;
  preparationStatus?: string;
  /** The id of a step of the kitchen's flow. */
  step?: string;
  properties: (SentProperty & { id: string; includeProductPrice: boolean })[];
}

export interface Tag {
  ticketId: string;
  ticketTagGroupId: string;
  ticketTagGroupName: string;
  ticketTagGroupType: string;
  ticketTagId?: string;
  ticketTagName?: string;
  /** "Round" is a percentage, "Amount" a fixed sum. The value itself is in `note`. */
  ticketTagGroupServiceFreeType: string;
  note?: string;
  status: boolean;
}

export interface Discount {
  id: string;
  discountType: string | null;
  value: number;
  currency: { id: string };
}

export interface SentPayment {
  paymentTypeId: string;
  amount: number;
  currencyId?: string;
  /** Both only for a payment taken on the terminal. */
  orderId?: string;
  mediatorPaymentReference?: string;
  /** Only for a payment of selected lines. */
  paidUnits?: { ticketProductId: string; quantity: number }[];
}

export interface Payment extends SentPayment {
  id: string;
  paymentTypeName: string;
  method: { id: number; value: string };
}
