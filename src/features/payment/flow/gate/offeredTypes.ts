import type { RoleFlags } from '@/core/session/permissions';
import { isOtherPaymentType } from '@/data/payments/paymentKinds';
import type { PaymentType } from '@/data/payments/paymentTypes';

const RIGHTS = [
  ['Cash', 'cashPayment'],
  ['CreditCard', 'creditCardPayment'],
  ['FoodCard', 'ticketPayment'],
] as const;

/** The types that the payment dialog offers in this mode. Without a role, no right is checked. */
export function filterPaymentTypes(
  types: PaymentType[],
  { isOtherPayment, userRole }: { isOtherPayment: boolean; userRole?: RoleFlags | null },
): PaymentType[] {
  const candidates = isOtherPayment ? types.filter(isOtherPaymentType) : types;
  if (!userRole || userRole.isAdmin) return candidates;
  return candidates.filter(
    ({ method }) => !RIGHTS.some(([value, right]) => method?.value === value && userRole[right] === false),
  );
}
