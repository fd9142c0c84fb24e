/*
 * Reads, changes, answers and deletes support tickets through the back-office API and moves their
 * attachments. The ticket calls and the upload share one caller bound to 'backoffice', and each
 * passes it a verb or a list parser, a path and the texts for its outcome. The download goes
 * straight to the HTTP service, because it needs both the blob and the response headers. Two
 * helpers read the raw replies: one finds the ticket rows, the other takes a file name from a
 * header.
 */
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { log } from '@/core/log/logService';
import { EMPTY_GUID } from '@/core/utils/text';
import { findPage } from '@/data/lists';
import { uri } from '@/data/restCalls';
import type { SupportAttachmentUpload, SupportTicket } from '@/data/support/supportTypes';
import { ADMIN_LOG, adminCalls } from './adminCalls';
import type { AdminRequest } from './adminTypes';

const backoffice = adminCalls('backoffice');

export const supportCalls = {
  /** The empty branch id asks for the tickets of every branch. */
  getAllSupportTicketsForAdmin: () =>
    backoffice.list<SupportTicket>(
      uri`supporttickets?BranchId=${EMPTY_GUID}&PageSize=1000`,
      { failure: 'Destek talepleri alınamadı' },
      toTicketList,
    ),
  getSupportTicketById: (ticketId: string) =>
    backoffice.record<SupportTicket>('get', uri`supporttickets/${ticketId}`, undefined, {
      failure: 'Destek talebi detayı alınamadı',
      ids: { ticketId },
    }),
  updateSupportTicket: (ticketId: string, ticket: AdminRequest) =>
    backoffice.done('put', uri`supporttickets/${ticketId}`, ticket, {
      success: 'Destek talebi güncellendi',
      failure: 'Destek talebi güncellenemedi',
      ids: { ticketId },
    }),
  changeSupportTicketStatus: (ticketId: string, change: AdminRequest) =>
    backoffice.done('put', uri`supporttickets/${ticketId}/status`, change, {
      success: 'Destek talebi durumu güncellendi',
      failure: 'Destek talebi durumu güncellenemedi',
      ids: { ticketId },
    }),
  changeSupportTicketPriority: (ticketId: string, change: AdminRequest) =>
    backoffice.done('put', uri`supporttickets/${ticketId}/priority`, change, {
      success: 'Destek talebi önceliği güncellendi',
      failure: 'Destek talebi önceliği güncellenemedi',
      ids: { ticketId },
    }),
  deleteSupportTicket: (ticketId: string) =>
    backoffice.done('delete', uri`supporttickets/${ticketId}`, undefined, {
      success: 'Destek talebi silindi',
      failure: 'Destek talebi silinemedi',
      ids: { ticketId },
    }),
  addSupportResponse: (ticketId: string, response: AdminRequest) =>
    backoffice.record<Record<string, unknown>>('post', uri`supporttickets/${ticketId}/responses`, response, {
      failure: 'Destek talebi yanıtı eklenemedi',
      ids: { ticketId },
    }),
  // Both accepted shapes carry `fileName`, which is repeated under `ids`; the attachment itself is
  // sent whole as the body.
  sendAttachment: (attachment: SupportAttachmentUpload | AdminRequest<'fileName'>) =>
    backoffice.record<Record<string, unknown>>('post', 'supporttickets/attachments', attachment, {
      failure: 'Dosya yüklenemedi',
      ids: { fileName: attachment.fileName },
    }),
  downloadAttachment: async (attachmentId: string) => {
    // The path has no leading slash, so the configured base address must end with one.
    const path = uri`supporttickets/attachments/${attachmentId}/download`;
    const { blob, headers } = await httpService.getBlob(apiConfigService.backoffice + path);
    return { blob, fileName: toFileName(headers['content-disposition']) };
  },
};

/**
 * Accepts either a bare array or a reply in which `findPage` finds the rows. Only the bare array
 * is logged here with its count.
 */
function toTicketList(data: unknown): unknown[] {
  if (Array.isArray(data)) {
    log(ADMIN_LOG, 'info', 'Destek talepleri getirildi', { count: data.length });
    return data;
  }
  const page = findPage(data);
  // An unknown shape is an error, so that it is not mistaken for having no tickets.
  if (!page) throw new Error('Destek talepleri beklenmeyen formatta döndü');
  return page;
}

/** Throws if the extended name is not valid percent-encoding. */
function toFileName(disposition = ''): string {
  // Takes everything up to the next semicolon: `filename*=UTF-8''rapor%201.pdf` captures
  // `rapor%201.pdf`, which is decoded below to `rapor 1.pdf`.
  const extended = /filename\*=UTF-8''([^;]+)/i.exec(disposition)?.[1];
  // Skips an opening quote and stops at the closing one, so `filename="a.pdf"; size=3` gives
  // `a.pdf`. The `filename*=` form does not match, because the equals sign must follow the word
  // directly.
  const plain = /filename=["']?([^;"'\n]+)/i.exec(disposition)?.[1]?.trim() ?? '';
  // The extended form wins when both are present, as it can carry letters outside ASCII. Without a
  // header both are empty and the result is 'attachment'.
  const name = extended ? decodeURIComponent(extended) : plain;
  // The uploader chose the name, so it must not choose the folder.
  return name.split(/[/\\]/).at(-1) || 'attachment';
}
