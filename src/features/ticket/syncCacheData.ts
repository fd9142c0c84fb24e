import type { Currency, PaymentType } from '@/data/payments/paymentTypes';
import type { TicketTagGroup } from '@/data/tags/tagTypes';

interface Lookups {
  paymentTypesData?: PaymentType[] | null;
  currenciesData?: Currency[] | null;
  storePaymentTypes?: PaymentType[] | null;
  storeCurrencies?: Currency[] | null;
  storeTicketTagGroups?: TicketTagGroup[] | null;
}

/** Fresh lists before stored ones; null where neither holds anything. */
export const syncCacheData = (lookups: Lookups) => ({
  resolvedPaymentTypes: firstFilled(lookups.paymentTypesData, lookups.storePaymentTypes),
  resolvedCurrencies: firstFilled(lookups.currenciesData, lookups.storeCurrencies),
  resolvedTicketTagGroups: firstFilled(lookups.storeTicketTagGroups),
});

const firstFilled = <Item>(...lists: (Item[] | null | undefined)[]): Item[] | null =>
  lists.find((list) => Array.isArray(list) && list.length > 0) ?? null;
