import { THIRTY_SECONDS } from '@/core/query/queryClient';
import { createQuery } from '../createQuery';
import { queryKeys } from '../queryKeys';
import { supportTicketService } from './supportTicketService';

export const useSupportTicketsQuery = createQuery({
  key: (_enabled?: boolean) => queryKeys.supportTickets(),
  read: (_enabled?: boolean) => supportTicketService.getSupportTickets(),
  when: (enabled = true) => enabled,
  staleTime: THIRTY_SECONDS,
  fallback: [],
});
