/*
 * Checks, by payment type name alone and with no method given, which payments count as debts.
 */
import { hasDebt } from './paymentKinds';

test.each([
  ['Cari', true],
  ['Açık Hesap', true],
  ['Ödenmez', true],
  ['Nakit', false],
])('a bill with a payment by "%s" must keep its customer: %p', (paymentTypeName, isKept) => {
  expect(hasDebt({ payments: [{ paymentTypeName }] })).toBe(isKept);
});
