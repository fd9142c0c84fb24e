import type { UsedCurrency, UsedPaymentType, UsedVat } from '@/core/types/branchSettings';
import type { Currency, PaymentType } from '@/data/payments/paymentTypes';
import type { Vat } from '@/data/vats/vatTypes';
import { paymentDefaults } from '@/features/settings/common/paymentDefaults';

// Each merge marks the company's definitions that the branch uses with `isActive`.

export const UNORDERED = Number.POSITIVE_INFINITY;

export function mergePaymentTypes(definitions: PaymentType[], used: UsedPaymentType[]): PaymentType[] {
  const merged = definitions.map((definition) => {
    const entry = used.find(({ id }) => id === definition.id);
    const defaults = paymentDefaults[definition.name];
    return {
      ...definition,
      isActive: entry !== undefined,
      code: entry?.code ?? defaults?.code ?? 0,
      mediator: entry?.mediator ?? defaults?.mediator ?? 0,
      type: entry?.type ?? defaults?.type ?? 0,
      order: entry ? (entry.order ?? 1) : UNORDERED,
    };
  });
  return sortPaymentTypes(merged);
}

/** Active types first, each group by order; an order of 0 comes last. */
export const sortPaymentTypes = (types: PaymentType[]): PaymentType[] =>
  [...types].sort((a, b) => Number(!a.isActive) - Number(!b.isActive) || rankOf(a) - rankOf(b));

export const mergeCurrencies = (definitions: Currency[], used: UsedCurrency[]): Currency[] =>
  definitions.map((currency) => ({ ...currency, isActive: used.some(({ id }) => id === currency.id) }));

export const mergeVats = (definitions: Vat[], used: UsedVat[]): Vat[] =>
  definitions.map((vat) => {
    const entry = used.find(({ id }) => id === vat.id);
    return { ...vat, isActive: entry !== undefined, name: entry?.name || vat.name };
  });

/** Finite, because the difference of two infinite ranks would be NaN. */
const rankOf = ({ order }: PaymentType) => Math.min(order || UNORDERED, Number.MAX_SAFE_INTEGER);
