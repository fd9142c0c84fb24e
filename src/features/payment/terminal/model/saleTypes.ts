// Member names and their order follow the payment application's. Amounts are in lira.

export interface PavoSale {
  AdisyonName: string;
  AdisyonTableName: string;
  AdisyonStaffName: string;
  AdisyonOpenTime: string;
  RefererApp: string;
  RefererAppVersion: string;
  OrderNo: string;
  MainDocumentType: number;
  /** The sum of the items. The guest pays this less the price effect. */
  GrossPrice: number;
  TotalPrice: number;
  CurrencyCode: string;
  ExchangeRate: number;
  PriceEffect: PavoPriceEffect | null;
  SendPhoneNotification: boolean;
  SendEMailNotification: boolean;
  NotificationPhone: string;
  NotificationEMail: string;
  ShowCreditCardMenu: boolean;
  CardReadTimeout: number;
  SkipAmountCash: boolean;
  CancelPaymentLater: boolean;
  AskCustomer: boolean;
  TryAgainOnPaymentFailure: boolean;
  SendResponseBeforePrint: boolean;
  AddedSaleItems: PavoSaleItem[];
  PaymentInformations: PavoPaymentInformation[] | null;
  ReceiptInformation: null;
  CustomerParty?: PavoCustomerParty;
  AdditionalInfo: null;
  BottomPrintableItems: PavoPrintableItem[] | null;
  ExternalPayments: PavoExternalPayment[] | null;
  /** Set when the guest chooses the means of payment on the terminal. */
  AllowedPaymentMediators?: PavoAllowedPaymentMediator[] | null;
}

export interface PavoSaleItem {
  Name: string;
  IsGeneric: boolean;
  UnitCode: string;
  TaxGroupCode: string;
  VatRate?: number;
  ItemQuantity: number;
  UnitPriceAmount: number;
  GrossPriceAmount: number;
  TotalPriceAmount: number;
  ReservedText: string | null;
  PriceEffect: PavoPriceEffect | null;
}

export interface PavoPriceEffect {
  Type: number;
  Amount: number;
}

export interface PavoPaymentInformation {
  Mediator: number;
  Amount: number;
  GivenAmount?: number;
  CurrencyCode: string;
  ExchangeRate: number;
  ExternalReferenceText?: string;
}

export interface PavoAllowedPaymentMediator {
  Mediator: number;
  Type: number;
  Brand: number;
}

/** A payment that the terminal records but does not take itself, such as a meal card. */
export interface PavoExternalPayment extends PavoAllowedPaymentMediator {
  Amount: number;
  CurrencyCode: string;
}

/** A layout element printed below the sale. These keys are lower case. */
export type PavoPrintableItem =
  | {
      type: 'dText';
      alignment: 'left' | 'right' | 'center';
      text: string;
      offset?: number;
      rightMargin?: number;
      fontSize?: number;
      fontWeight?: 'bold';
    }
  | { type: 'dSpace'; height: number }
  | { type: 'dLine'; dashWidth: number }
  | { type: 'dList'; children: PavoPrintableItem[] };

/** The customer of an e-invoice. */
export interface PavoCustomerParty {
  /** 1 for a person, 2 for a company. */
  CustomerType: number;
  City: string;
  Country: string;
  TaxNumber: string;
  Address?: string;
  CompanyName?: string;
  Phone?: string;
  EMail?: string;
  FirstName?: string;
  FamilyName?: string;
  TaxOfficeCode: string;
  Neighborhood?: string;
  District: string;
}
