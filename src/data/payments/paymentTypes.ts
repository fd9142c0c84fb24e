/** Values of `PaymentTypeMethod.value`. */
export const SalePaymentMethod = {
  Cash: 'Cash',
  CreditCard: 'CreditCard',
  FoodCard: 'FoodCard',
  /** Charged to the customer's account. */
  Credit: 'Credit',
  Other: 'Other',
} as const;
export type SalePaymentMethod = (typeof SalePaymentMethod)[keyof typeof SalePaymentMethod];

export interface PaymentTypeMethod {
  id: number;
  /** Usually a `SalePaymentMethod`; some records hold the method's number. */
  value: string | number;
}

export interface PaymentType {
  id: string;
  name: string;
  /** 98 marks the "other payments". The payment terminal receives it as the brand. */
  code?: number;
  /** Defaults to cash. */
  method?: PaymentTypeMethod;
  /** This field and the next are the payment terminal's codes for the type. */
  mediator?: number;
  type?: number;
  isActive?: boolean;
  order?: number;
}

export interface Currency {
  id: string;
  name: string;
  /** For example "TRY". */
  code?: string;
  symbol?: string;
  exchangeRate?: number;
  culture?: string;
  isDefault?: boolean;
  isActive?: boolean;
}

/** The paid part of a ticket line. */
export interface ProductPaymentLine {
  ticketProductId: string;
  quantity: number;
  amount: number;
  orderIndex: number;
}

/** A payment for selected lines of a ticket. */
export interface ProductPaymentRequest {
  paymentTypeId: string;
  currencyId: string;
  products: ProductPaymentLine[];
  paymentName: string;
  processTime: number;
  mediator: number;
}
