import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { uri } from '@/data/restCalls';
import type { Ticket } from '@/data/tickets/ticketTypes';

/** Stores a platform order's ticket exactly as its connector built it. */
export const postPlatformTicket = (ticket: Ticket, departmentId: string, { showLoading = true } = {}) =>
  httpService.post(apiConfigService.transactions + uri`department/${departmentId}/ticketsv3`, ticket, {
    showLoading,
  });
