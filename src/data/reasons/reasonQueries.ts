import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { reasonService } from './reasonService';

export const useGiftReasonsQuery = createQuery({
  key: () => queryKeys.reasons('gift'),
  read: reasonService.getGiftReasons,
});

export const useVoidReasonsQuery = createQuery({
  key: () => queryKeys.reasons('void'),
  read: reasonService.getVoidReasons,
});

export const useWasteReasonsQuery = createQuery({
  key: () => queryKeys.reasons('waste'),
  read: reasonService.getWasteReasons,
});
