/*
 * Picks one usable list each for payment types, currencies and tag groups. The order of the
 * arguments to firstNonEmpty sets the preference, and tag groups have only a stored source.
 */
import type { Currency, PaymentType } from '@/data/payments/paymentTypes';
import type { TicketTagGroup } from '@/data/tags/tagTypes';

interface Lookups {
  paymentTypesData?: PaymentType[] | null;
  currenciesData?: Currency[] | null;
  storePaymentTypes?: PaymentType[] | null;
  storeCurrencies?: Currency[] | null;
  storeTicketTagGroups?: TicketTagGroup[] | null;
}

/** Prefers fetched lists to stored ones; null when both are empty. */
export const syncCacheData = (lookups: Lookups) => ({
  resolvedPaymentTypes: firstNonEmpty(lookups.paymentTypesData, lookups.storePaymentTypes),
  resolvedCurrencies: firstNonEmpty(lookups.currenciesData, lookups.storeCurrencies),
  resolvedTicketTagGroups: firstNonEmpty(lookups.storeTicketTagGroups),
});

/**
 * An empty list counts as missing, so a fetched [] gives way to a stored list. The chosen array is
 * returned itself, not a copy.
 */
const firstNonEmpty = <Item>(...lists: (Item[] | null | undefined)[]): Item[] | null =>
  lists.find((list) => Array.isArray(list) && list.length > 0) ?? null;
