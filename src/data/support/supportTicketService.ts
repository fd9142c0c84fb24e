import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { withList } from '../lists';
import type { CreateSupportTicketRequest, SupportAttachmentUpload, SupportTicket } from './supportTypes';

const ticketsUrl = () => `${apiConfigService.backoffice}supporttickets`;

export const supportTicketService = {
  getSupportTickets: async () => withList<SupportTicket>(await httpService.get(ticketsUrl())),
  createSupportTicket: (request: CreateSupportTicketRequest) => httpService.post(ticketsUrl(), request),
  /** The returned id goes into the ticket's `attachmentIds`. The demo returns none. */
  uploadAttachment: (upload: SupportAttachmentUpload) =>
    httpService.post<{ id?: string } | null>(`${ticketsUrl()}/attachments`, upload),
};
