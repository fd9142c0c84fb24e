import { hasMethod, type QuickPaymentMethod } from '@/data/payments/paymentKinds';
import type { PaymentType } from '@/data/payments/paymentTypes';

/** One payment of a terminal sale. */
export interface PavoAddedPayment {
  StatusId: number;
  /** 1 is cash, 2 a credit card, 3 a meal card. */
  PaymentTypeId: number;
  PaymentMediatorId?: number;
  ConvertedTotal: number;
  MediatorPaymentReference?: string;
  ExternalPayment?: { PaymentProviderBrandId?: number | null } | null;
}

/** What the booking reads of the terminal's response. */
export interface TerminalSaleResult {
  OrderNo?: string | null;
  AddedPayments?: (Partial<PavoAddedPayment> & { Amount?: number })[] | null;
}

const COMPLETED_STATUSES = [2, 4];
const METHODS: Record<number, QuickPaymentMethod> = { 1: 'Cash', 2: 'CreditCard', 3: 'FoodCard' };

export const toAddedPayments = ({ AddedPayments }: TerminalSaleResult): PavoAddedPayment[] =>
  (AddedPayments ?? []).map((payment) => ({
    StatusId: payment.StatusId ?? 0,
    PaymentTypeId: payment.PaymentTypeId ?? 0,
    PaymentMediatorId: payment.PaymentMediatorId,
    ConvertedTotal: payment.ConvertedTotal || payment.Amount || 0,
    MediatorPaymentReference: payment.MediatorPaymentReference,
    ExternalPayment: payment.ExternalPayment,
  }));

export const isCompleted = ({ StatusId }: PavoAddedPayment): boolean => COMPLETED_STATUSES.includes(StatusId);

/** The branch's payment type for a terminal payment. The type that the cashier tapped takes precedence. */
export function findPaymentType(
  { PaymentTypeId: kind, PaymentMediatorId, ExternalPayment }: PavoAddedPayment,
  types: readonly PaymentType[],
  selectedId?: string | null,
): PaymentType | undefined {
  const selected = types.find(({ id }) => id === selectedId);
  const method = METHODS[kind];
  if (selected || method) return selected ?? types.find((type) => method && hasMethod(type, method));

  const brand = ExternalPayment?.PaymentProviderBrandId;
  const ofBrand = brand ? types.filter(({ code }) => code === brand) : [];
  const hasMediator = ({ mediator }: PaymentType) => mediator != null && mediator === PaymentMediatorId;
  const hasKind = ({ type }: PaymentType) => type === kind;
  return (
    ofBrand.find(hasMediator) ??
    ofBrand[0] ??
    types.filter(hasMediator).find(hasKind) ??
    types.find(hasMediator) ??
    types.find(hasKind) ??
    types[0]
  );
}
