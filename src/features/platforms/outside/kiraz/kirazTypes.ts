import type { KirazOrderStatusType } from './kirazStates';

export type LocalizedText = string | { tr?: string; en?: string };

/** A delivery order, or a converted table order. */
export interface KirazOrder {
  id: string;
  status: KirazOrderStatusType;
  /** The code given to the guest; empty for table orders. */
  confirmationId?: string;
  tableName?: string;
  orderNote?: string;
  discountAmount?: number;
  /** The loyalty points spent, in lira. */
  totalPointUsage?: number;
  totalPrice?: number;
  products: KirazOrderLine[];
  customer?: KirazCustomer;
  paymentMethodText?: { PaymentType: number; paymentName: LocalizedText };
  checkoutDate?: string;
  verifyDate?: string;
  prepareDate?: string;
  handoverDate?: string;
  reachDate?: string;
  deliverDate?: string;
  deliveryType?: number;
  /** The guest wants no plastic cutlery. */
  isEcoFriendly?: boolean;
  doNotKnock?: boolean;
  company?: { id: string; name: string; key: string };
}

export interface KirazOrderLine {
  id?: string;
  imageURL?: string | null;
  wideImageURL?: string | null;
  quantity: number;
  /** The Kiraz product id. */
  product: string;
  productPortion?: string;
  name: LocalizedText;
  portionName?: LocalizedText;
  /** The unit price. */
  price: number;
  discountAmount?: number;
  note?: string;
  options?: KirazOrderOption[];
}

export interface KirazOrderOption {
  id?: string;
  /** The Kiraz option id. */
  option?: string;
  optionGroup?: string;
  optionType?: number;
  name: LocalizedText;
  optionGroupName?: LocalizedText;
  price?: number;
  quantity?: number;
  note?: string;
}

export interface KirazCustomer {
  id?: string;
  name?: string;
  clientPhoneNumber?: string;
  contactPhoneNumber?: string;
  clientEmail?: string;
  deliveryAddress?: {
    id?: number;
    title?: string;
    addressDetail?: string;
    townName?: string;
    districtName?: string;
    cityName?: string;
    description?: string;
    latitude?: number;
    longitude?: number;
  };
}

/** An order placed through the QR menu at a table, or at a kiosk. */
export interface KirazTableOrder {
  transactionId: string;
  /** JSON text of a record whose `orderDetails` are the lines. */
  order?: string;
  /** The table's name. */
  departmentName?: string;
  /** The table's area. */
  departmentCategoryName?: string;
  /** A kiosk writes the payment type into it. */
  note?: string;
  totalAmount?: number;
  orderTime?: string;
  branchId?: number;
  isPaid?: boolean;
}

export const turkishText = (text: LocalizedText | null | undefined): string =>
  typeof text === 'string' ? text : text?.tr || text?.en || '';
