import { createMutation, throwIfFailed } from '../createMutation';
import { queryKeys } from '../queryKeys';
import { supportTicketService } from './supportTicketService';
import type { CreateSupportTicketRequest, SupportAttachmentUpload } from './supportTypes';

// Both throw on failure and otherwise resolve with the whole result.

export const useCreateSupportTicketMutation = createMutation({
  write: async (request: CreateSupportTicketRequest) =>
    throwIfFailed(await supportTicketService.createSupportTicket(request)),
  passThrough: true,
  refreshes: [queryKeys.supportTickets()],
  log: ['Support', 'Destek talebi olusturuldu', 'Destek talebi olusturma basarisiz'],
});

export const useUploadSupportAttachmentMutation = createMutation({
  write: async (upload: SupportAttachmentUpload) =>
    throwIfFailed(await supportTicketService.uploadAttachment(upload)),
  passThrough: true,
  // Keeps the cache from holding up to 100 MB of file content for minutes.
  hasSecrets: true,
  log: ['Support', 'Destek dosyasi yuklendi', 'Destek dosyasi yukleme basarisiz'],
});
