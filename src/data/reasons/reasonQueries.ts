import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { readReasons } from './reasonService';

const reasonsQuery = (kind: 'gift' | 'void' | 'waste') =>
  createQuery({ key: () => queryKeys.reasons(kind), read: () => readReasons(kind), fallback: [] });

export const useGiftReasonsQuery = reasonsQuery('gift');
export const useVoidReasonsQuery = reasonsQuery('void');
export const useWasteReasonsQuery = reasonsQuery('waste');
