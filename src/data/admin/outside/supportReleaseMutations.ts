/*
 * Builds the mutation hooks with which the admin screens change support tickets and version
 * release notes. Each hook pairs one `adminService` call with its failure text and a pair of log
 * texts for success and failure. Those that write also name the cached list to refresh, so an open
 * list shows the change: ticket hooks refresh the tickets, release hooks the releases. The hooks
 * share no other state.
 */
import { queryKeys } from '@/data/queryKeys';
import { adminService } from './adminService';
import type { AdminRequest } from './adminTypes';
import { createAdminMutation } from './createAdminMutation';

/**
 * The `run` functions below take one argument, so the id and the request body travel together and
 * are split again just before the service call.
 */
type TicketChange = { ticketId: string; dto: AdminRequest };
/**
 * The same pairing for release notes, where the id is called `id` instead of `ticketId`.
 */
type ReleaseChange = { id: string; dto: AdminRequest };

/**
 * Both keys are built once, when the module loads, and shared by the hooks below. They are made
 * without arguments, so they name no single ticket or release.
 */
const TICKETS = queryKeys.adminSupportTickets();
const RELEASES = queryKeys.adminVersionReleases();

/**
 * Status, priority and the general update each have their own service call, but all three refresh
 * the same ticket list.
 */
export const useChangeTicketStatusMutation = createAdminMutation({
  run: ({ ticketId, dto }: TicketChange) => adminService.changeSupportTicketStatus(ticketId, dto),
  refreshes: [TICKETS],
  failureText: 'Destek talebi durumu güncellenemedi',
  log: ['Destek talebi durumu guncellendi', 'Destek talebi durumu guncelleme basarisiz'],
});

export const useChangeTicketPriorityMutation = createAdminMutation({
  run: ({ ticketId, dto }: TicketChange) => adminService.changeSupportTicketPriority(ticketId, dto),
  refreshes: [TICKETS],
  failureText: 'Destek talebi önceliği güncellenemedi',
  log: ['Destek talebi onceligi guncellendi', 'Destek talebi onceligi guncelleme basarisiz'],
});

/**
 * The service method is passed directly, so the mutation's input is the ticket id itself and not a
 * `TicketChange`. A method passed like this loses its object and must not rely on `this`.
 */
export const useDeleteSupportTicketMutation = createAdminMutation({
  run: adminService.deleteSupportTicket,
  refreshes: [TICKETS],
  failureText: 'Destek talebi silinemedi',
  log: ['Destek talebi silindi', 'Destek talebi silme basarisiz'],
});

export const useUpdateSupportTicketMutation = createAdminMutation({
  run: ({ ticketId, dto }: TicketChange) => adminService.updateSupportTicket(ticketId, dto),
  refreshes: [TICKETS],
  failureText: 'Destek talebi güncellenemedi',
  log: ['Destek talebi guncellendi', 'Destek talebi guncelleme basarisiz'],
});

/**
 * The only hook here with a success text; the others supply just a failure text. The ticket list
 * is refreshed after an upload too.
 */
export const useSendAttachmentMutation = createAdminMutation({
  run: adminService.sendAttachment,
  refreshes: [TICKETS],
  successText: 'Dosya başarıyla yüklendi',
  failureText: 'Dosya yüklenemedi',
  log: ['Destek dosyasi yuklendi', 'Destek dosyasi yukleme basarisiz'],
});

/**
 * Names no list to refresh, since a download only reads. The blob and file name come back as the
 * result of the mutation.
 */
export const useDownloadAttachmentMutation = createAdminMutation({
  run: adminService.downloadAttachment,
  failureText: 'Dosya indirilemedi',
  log: ['Destek dosyasi indirildi', 'Destek dosyasi indirme basarisiz'],
});

/**
 * Here `dto` is the response to add, not a change to the ticket's own fields.
 */
export const useAddSupportResponseMutation = createAdminMutation({
  run: ({ ticketId, dto }: TicketChange) => adminService.addSupportResponse(ticketId, dto),
  refreshes: [TICKETS],
  failureText: 'Destek talebi yanıtı eklenemedi',
  log: ['Destek talebi yaniti eklendi', 'Destek talebi yaniti ekleme basarisiz'],
});

export const useAddVersionReleaseMutation = createAdminMutation({
  run: adminService.addVersionReleaseNote,
  refreshes: [RELEASES],
  failureText: 'Sürüm notu eklenemedi',
  log: ['Surum notu eklendi', 'Surum notu ekleme basarisiz'],
});

/**
 * Editing needs the id apart from the body, as the service method takes them as two arguments.
 */
export const useEditVersionReleaseMutation = createAdminMutation({
  run: ({ id, dto }: ReleaseChange) => adminService.editVersionReleaseNote(id, dto),
  refreshes: [RELEASES],
  failureText: 'Sürüm notu güncellenemedi',
  log: ['Surum notu guncellendi', 'Surum notu guncelleme basarisiz'],
});

export const useDeleteVersionReleaseMutation = createAdminMutation({
  run: adminService.deleteVersionReleaseNote,
  refreshes: [RELEASES],
  failureText: 'Sürüm notu silinemedi',
  log: ['Surum notu silindi', 'Surum notu silme basarisiz'],
});

/**
 * Publishing and activating are separate service calls. Both take a body next to the id, and both
 * refresh the release list.
 */
export const usePublishVersionReleaseMutation = createAdminMutation({
  run: ({ id, dto }: ReleaseChange) => adminService.publishVersionReleaseNote(id, dto),
  refreshes: [RELEASES],
  failureText: 'Sürüm notu yayın durumu güncellenemedi',
  log: ['Surum notu yayin durumu guncellendi', 'Surum notu yayin durumu guncelleme basarisiz'],
});

export const useActivateVersionReleaseMutation = createAdminMutation({
  run: ({ id, dto }: ReleaseChange) => adminService.activateVersionReleaseNote(id, dto),
  refreshes: [RELEASES],
  failureText: 'Sürüm notu aktiflik durumu güncellenemedi',
  log: ['Surum notu aktiflik durumu guncellendi', 'Surum notu aktiflik durumu guncelleme basarisiz'],
});
