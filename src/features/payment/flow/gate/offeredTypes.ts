/*
 * Narrows the payment types to those that the mode and the user's role allow.
 */
import type { RoleFlags } from '@/core/session/rights/permissions';
import { isOtherPaymentType } from '@/data/payments/paymentKinds';
import type { PaymentType } from '@/data/payments/paymentTypes';

/**
 * Pairs a method with the role flag that can forbid it. Only an explicit false does so: a missing
 * flag, or a method not listed here, passes. Admins skip the check.
 */
const RIGHTS = [
  ['Cash', 'cashPayment'],
  ['CreditCard', 'creditCardPayment'],
  ['FoodCard', 'ticketPayment'],
] as const;

/** Without a role, no right is checked. */
export const mayUseMethod = (method: string | number | undefined, role?: RoleFlags | null): boolean =>
  !role || role.isAdmin || !RIGHTS.some(([value, right]) => method === value && role[right] === false);

/** The types that the payment dialog offers in this mode. */
export function filterPaymentTypes(
  types: PaymentType[],
  { isOtherPayment, userRole }: { isOtherPayment: boolean; userRole?: RoleFlags | null },
): PaymentType[] {
  const candidates = isOtherPayment ? types.filter(isOtherPaymentType) : types;
  return candidates.filter(({ method }) => mayUseMethod(method?.value, userRole));
}
