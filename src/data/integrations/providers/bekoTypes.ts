/** Amounts are in kuruş and quantities in thousandths. */
export interface BekoBasket {
  basketID: string;
  documentType: number;
  /** The amount of an open-account collection. */
  taxFreeAmount?: number;
  isVoid: boolean;
  checkNumber?: number;
  title?: string;
  filter?: string;
  terminalId?: string;
  branchId?: string;
  items: BekoBasketItem[];
  paymentItems: BekoPaymentItem[];
  adjust?: { type: number; discountOrSurcharge: number; value: number };
  note?: string;
  customerInfo?: BekoCustomerInfo;
  infoReceiptInfo?: { serialNo: string } | { documentDate: string; documentNo: string };
}

export interface BekoBasketItem {
  name: string;
  price: number;
  quantity: number;
  unit: string;
  /** The VAT rate in percent, or in hundredths of a percent once the item has a section. */
  taxPercent: number;
  sectionNo?: number;
}

export interface BekoPaymentItem {
  description: string;
  amount: number;
  type: number;
  operatorId?: number;
}

export interface BekoCustomerInfo {
  taxID: string;
  name: string;
  cityName?: string;
  country?: string;
  email?: string;
  street?: string;
  telephone?: string;
  region?: string;
  postalZone?: string;
  taxScheme?: string;
}

/** A VAT section of the cash register. `taxPercent` is 1000 for 10 %. */
export interface BekoSection {
  sectionNo: number;
  taxPercent: number;
}

export interface BekoSale {
  status?: number;
  receiptNo?: number;
}
