/** The members of a sale that the stand-in reads. */
export interface Sale {
  OrderNo: string;
  /** The ticket's id. */
  AdisyonName: string;
  GrossPrice: number;
  TotalPrice: number;
  PriceEffect: { Amount: number } | null;
  AddedSaleItems: { Name: string; ItemQuantity: number; UnitPriceAmount: number; GrossPriceAmount: number }[];
  PaymentInformations?: { Mediator: number; Amount: number }[] | null;
  ExternalPayments?: (Means & { Amount: number })[] | null;
  AllowedPaymentMediators?: Means[] | null;
  CustomerParty?: object;
}

interface Means {
  Mediator: number;
  Type: number;
  Brand?: number;
}

export interface TerminalResponse {
  HasError: boolean;
  ErrorCode?: number;
  Message?: string;
  Data?: object;
}

const CARD: Means = { Mediator: 2, Type: 2 };

/**
 * Whole kuruş make amounts comparable: 1.1 * 100 gives 110.00000000000001, which rounds to 110.
 */
export const kurus = (lira: number): number => Math.round(lira * 100);

/**
 * Subtracts in kuruş and returns lira: a total of 100.10 with an effect of 10 gives (10010 - 1000)
 * / 100 = 90.1.
 */
export const amountDue = (sale: Sale): number =>
  (kurus(sale.TotalPrice) - kurus(sale.PriceEffect?.Amount ?? 0)) / 100;

export const refusal = (ErrorCode: number, Message: string): TerminalResponse => ({
  HasError: true,
  ErrorCode,
  Message,
});

/** Returns a refusal if the amounts of the sale do not add up to the kuruş. */
export function checkAmounts(sale: Sale): TerminalResponse | null {
  const items = sale.AddedSaleItems;
  if (!items.length) return refusal(28, 'Sepet boş');
  // The 1e-8 lifts products that floating point leaves just under half a kuruş: 1.005 * 100 is
  // 100.49999999999999 and would round to 100 instead of 101.
  if (
    items.some(
      (item) => kurus(item.UnitPriceAmount * item.ItemQuantity + 1e-8) !== kurus(item.GrossPriceAmount),
    )
  ) {
    return refusal(42, 'Tutar uyuşmazlığı');
  }
  if (items.reduce((sum, item) => sum + kurus(item.GrossPriceAmount), 0) !== kurus(sale.GrossPrice)) {
    return refusal(45, 'Brüt tutar uyuşmazlığı');
  }
  // Only the first payment is compared, and it must equal the whole amount due. A sale without one
  // passes, as the means is then chosen later.
  const payment = sale.PaymentInformations?.[0] ?? sale.ExternalPayments?.[0];
  return payment && payment.Amount !== amountDue(sale) ? refusal(69, 'Tutar uyuşmazlığı') : null;
}

/** Given a choice, the guest pays by card if that is offered. */
export function meansOf({ PaymentInformations, ExternalPayments, AllowedPaymentMediators }: Sale): Means {
  const mediator = PaymentInformations?.[0]?.Mediator;
  // A preset mediator's number also serves as its type.
  if (mediator) return { Mediator: mediator, Type: mediator };
  const offered = ExternalPayments ?? AllowedPaymentMediators ?? [];
  // Prefers type 2, then the first offer, then a card if nothing is offered. An empty
  // `ExternalPayments` list does not fall back to the allowed mediators; only null or undefined
  // does.
  return offered.find(({ Type }) => Type === CARD.Type) ?? offered[0] ?? CARD;
}
