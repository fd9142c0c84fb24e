/*
 * Provides the query hooks for reasons, in two families. The sale side reads through the reason
 * service, by kind or all kinds at once; the settings side reads the lookup records directly from
 * the back office and leaves `name` and `value` as they came.
 */
import { toList } from '@/core/http/toList';
import { createQuery, succeeded } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { restCalls } from '../restCalls';
import { readReasons, reasonService } from './reasonService';
import type { Reason } from './reasonTypes';

const { call } = restCalls('backoffice', 'Lookup');

/**
 * Uses `readReasons` rather than the service's getters, because those turn a failure into an empty
 * list.
 */
const reasonsQuery = (kind: 'gift' | 'void' | 'waste') =>
  createQuery({ key: () => queryKeys.reasons(kind), read: () => readReasons(kind), fallback: [] });

export const useGiftReasonsQuery = reasonsQuery('gift');
export const useVoidReasonsQuery = reasonsQuery('void');
export const useWasteReasonsQuery = reasonsQuery('waste');

export const useAllReasonsQuery = createQuery({
  key: () => queryKeys.reasons('all'),
  read: async () => {
    // The getters resolve to [] when no data came, so one failed list leaves the other two usable.
    const [giftReasons, voidReasons, wasteReasons] = await Promise.all([
      reasonService.getGiftReasons(),
      reasonService.getVoidReasons(),
      reasonService.getWasteReasons(),
    ]);
    return succeeded({ giftReasons, voidReasons, wasteReasons });
  },
});

/** The back-office records, as the settings page edits them. */
const lookupsQuery = (type: 'All' | 'GiftReason' | 'ReturnReason', failureText: string) =>
  createQuery({
    // Only 'All' changes case in the key; 'GiftReason' stays 'GiftReason'.
    key: () => queryKeys.lookups(type === 'All' ? 'all' : type),
    read: () => call('get', `definitions/lookups?Type=${type}`),
    pick: toList<Reason>,
    failureText,
  });

export const useAllLookupsQuery = lookupsQuery('All', 'Lookup verileri yuklenemedi');
export const useGiftLookupsQuery = lookupsQuery('GiftReason', 'Ikram sebepleri yuklenemedi');
export const useVoidLookupsQuery = lookupsQuery('ReturnReason', 'Iade sebepleri yuklenemedi');
