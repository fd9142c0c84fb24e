/*
 * Reads the terminals of one branch and turns the response into a list.
 */
import { toList } from '@/core/http/toList';
import type { Terminal } from '@/core/session/btmStore';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { restCalls, uri } from '../restCalls';

const { call } = restCalls('transactions', 'Terminal');

export const useTerminalsQuery = createQuery({
  key: queryKeys.terminals,
  // Without a branch it returns a failed result and sends nothing, so no path is built from a
  // missing id.
  read: async (branchId?: string) =>
    branchId
      ? call('get', uri`terminal/all-terminal/${branchId}`)
      : { success: false as const, status: 0, error: 'Terminaller yuklenemedi' },
  pick: (response) => toList<Terminal>(response),
  when: Boolean,
  failureText: 'Terminaller yuklenemedi',
});
