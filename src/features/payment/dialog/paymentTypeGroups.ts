/*
 * Sorts payment types into two lists and two single types; the tests run in a fixed order and the
 * first match decides, so each type lands in one group.
 */
import { hasMethod, isNoPaymentType, isOpenAccountType } from '@/data/payments/paymentKinds';
import type { PaymentType } from '@/data/payments/paymentTypes';

export interface PaymentTypeGroups {
  regularPaymentTypes: PaymentType[];
  foodCardPaymentTypes: PaymentType[];
  openAccountPaymentType?: PaymentType;
  noPaymentPaymentType?: PaymentType;
}

export function groupPaymentTypes(types: PaymentType[]): PaymentTypeGroups {
  const groups: PaymentTypeGroups = { regularPaymentTypes: [], foodCardPaymentTypes: [] };
  for (const type of types) {
    // If several types match, the last one in the list is kept.
    if (isOpenAccountType(type)) groups.openAccountPaymentType = type;
    else if (isNoPaymentType(type)) groups.noPaymentPaymentType = type;
    else if (hasMethod(type, 'FoodCard')) groups.foodCardPaymentTypes.push(type);
    else groups.regularPaymentTypes.push(type);
  }
  return groups;
}
