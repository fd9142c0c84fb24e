/*
 * Turns the configured payment options into what the user can choose and what the terminal may
 * accept. `toChoices` and `combinePaymentTypes` merge cash and card into `COMBINED`, whose
 * `isCombined` flag `toAllowedMediators` later expands into both codes again.
 */
import { isOtherPaymentType, isTerminalType } from '@/data/payments/paymentKinds';
import type { PavoAllowedPaymentMediator } from '../model/saleTypes';
import type { PavoPaymentOption } from '../pavoTypes';

const CASH = 1;
const CARD = 2;

const COMBINED: PavoPaymentOption = {
  id: 'combined-cash-credit',
  name: 'Ödeme',
  code: 'combined',
  method: { value: 'combined' },
  mediator: 'combined',
  type: 'combined',
  isCombined: true,
  combinedTypes: 'Nakit ve Kredi Kartı',
};

/** The options to choose from in partial mode. With fewer than two there is nothing to ask. */
export function toChoices(options: PavoPaymentOption[]): PavoPaymentOption[] {
  const offered = options.filter((option) => !isOtherPaymentType(option));
  // Cash alone is enough for `COMBINED`, as this only checks that nothing but cash or card is
  // offered.
  if (offered.length && !offered.some(isOther)) return [COMBINED];
  return offered.length > 1 ? combinePaymentTypes(offered) : offered;
}

/** Cash and card come first, as one option if there are both. */
export function combinePaymentTypes(options: PavoPaymentOption[]): PavoPaymentOption[] {
  const withCodes = (code: number) => (option: PavoPaymentOption) => ({
    ...option,
    mediator: code,
    type: code,
    brand: code,
  });
  const cash = options.filter(isCash).map(withCodes(CASH));
  const cards = options.filter(isCard).map(withCodes(CARD));
  // Cash, card and a voucher become `COMBINED` and the voucher. Two cards without cash both stay,
  // each with code 2.
  return [...(cash.length && cards.length ? [COMBINED] : [...cash, ...cards]), ...options.filter(isOther)];
}

/** The means of payment that the terminal offers to the guest. */
export function toAllowedMediators(
  chosen: PavoPaymentOption | null,
  options: PavoPaymentOption[],
): PavoAllowedPaymentMediator[] {
  if (chosen?.isCombined) return [CASH, CARD].map((code) => ({ Mediator: code, Type: code, Brand: code }));
  // Without a choice, the options that `isTerminalType` accepts are allowed. Text that is no
  // number becomes 0, so code "abc" gives Brand 0.
  const allowed = (chosen ? [chosen] : options.filter(isTerminalType)).map(({ mediator, type, code }) => ({
    Mediator: Number(mediator) || 0,
    Type: Number(type) || 0,
    Brand: Number(code) || 0,
  }));
  // Equal objects are still distinct to a Set, so their JSON text serves as the key.
  return [...new Map(allowed.map((entry) => [JSON.stringify(entry), entry])).values()];
}

const isCash = ({ method }: PavoPaymentOption) => method.value === CASH || method.value === 'Cash';
const isCard = ({ method }: PavoPaymentOption) => method.value === CARD || method.value === 'CreditCard';
const isOther = (option: PavoPaymentOption) => !isCash(option) && !isCard(option);
