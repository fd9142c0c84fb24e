/*
 * Matches a payment reported by the terminal to one of the branch's payment types, going from the
 * most specific clue to the least.
 */
import { findTypeOfMethod, type QuickPaymentMethod } from '@/data/payments/paymentKinds';
import type { PaymentType } from '@/data/payments/paymentTypes';
import type { PavoAddedPayment } from '@/features/payment/terminal/model/paymentData';

/**
 * A kind that is not listed here is matched by brand, mediator and kind instead.
 */
const METHODS: Record<number, QuickPaymentMethod> = { 1: 'Cash', 2: 'CreditCard', 3: 'FoodCard' };

/** The branch's payment type for a terminal payment. The type that the cashier tapped takes precedence. */
export function findPaymentType(
  { PaymentTypeId: kind = 0, PaymentMediatorId, ExternalPayment }: PavoAddedPayment,
  types: readonly PaymentType[],
  selectedId?: string | null,
): PaymentType | undefined {
  const selected = types.find(({ id }) => id === selectedId);
  if (selected) return selected;
  const brand = ExternalPayment?.PaymentProviderBrandId;
  const ofBrand = brand ? types.filter(({ code }) => code === brand) : [];
  const method = METHODS[kind];
  if (method) return findTypeOfMethod(ofBrand, method) ?? findTypeOfMethod(types, method);

  // The null check keeps a type without a mediator from matching a payment that has none either.
  const hasMediator = ({ mediator }: PaymentType) => mediator != null && mediator === PaymentMediatorId;
  const hasKind = ({ type }: PaymentType) => type === kind;
  // Brand outranks mediator, and mediator outranks kind. The first type is the last resort, so
  // this is undefined only for an empty list.
  return (
    ofBrand.find(hasMediator) ??
    ofBrand[0] ??
    types.filter(hasMediator).find(hasKind) ??
    types.find(hasMediator) ??
    types.find(hasKind) ??
    types[0]
  );
}
