/** One amount of one payment type in one currency. */
export interface CasePaymentLine {
  paymentTypeId: string;
  currencyId: string;
  amount: number;
}
