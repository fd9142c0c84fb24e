/** How a payment is made, as the `value` of a payment type's method. */
export const SalePaymentMethod = {
  Cash: 'Cash',
  CreditCard: 'CreditCard',
  FoodCard: 'FoodCard',
  /** On the customer's account. */
  Credit: 'Credit',
  Other: 'Other',
} as const;
export type SalePaymentMethod = (typeof SalePaymentMethod)[keyof typeof SalePaymentMethod];

export interface PaymentTypeMethod {
  id: number;
  /** As a rule a `SalePaymentMethod`; some records carry the method's number. */
  value: string | number;
}

/** A payment type that the branch accepts. */
export interface PaymentType {
  id: string;
  name: string;
  /** 98 marks the "other payments"; the payment terminal takes it for the brand. */
  code?: number;
  /** Cash when absent. */
  method?: PaymentTypeMethod;
  /** These two are the payment terminal's numbers for the type. */
  mediator?: number;
  type?: number;
  isActive?: boolean;
  order?: number;
}

export interface Currency {
  id: string;
  name: string;
  /** "TRY" */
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

/** A payment that covers chosen lines of a ticket. */
export interface ProductPaymentRequest {
  paymentTypeId: string;
  currencyId: string;
  products: ProductPaymentLine[];
  paymentName: string;
  processTime: number;
  mediator: number;
}
