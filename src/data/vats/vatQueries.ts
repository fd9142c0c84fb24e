import { toList } from '@/core/http/toList';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { forBranch, restCalls } from '../restCalls';
import type { Vat } from './vatTypes';

const { call } = restCalls('backoffice', 'Settings');

export const useVatsQuery = createQuery({
  key: queryKeys.vats,
  read: (branchId?: string) => call('get', 'definitions/vats', undefined, forBranch(branchId)),
  pick: (response) => toList<Vat>(response),
  when: Boolean,
  failureText: 'KDV oranlari yuklenemedi',
});
