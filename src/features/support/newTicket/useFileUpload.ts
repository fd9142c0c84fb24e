/*
 * Picks images or videos, uploads them one after another and collects the results in the UI store.
 * A busy flag for each kind guards a run from the pick to the last upload. A failed file yields
 * null instead of throwing, so the others continue. A check taken at the start of the run stops it
 * once the session ends or the branch changes, so that nothing from the old branch enters the
 * list.
 */
import { log } from '@/core/log/logService';
import { type PickedMedia, pickPhotos, pickVideo } from '@/core/native/media/mediaPicker';
import { getAlertService } from '@/core/ports/alertService';
import { useUploadSupportAttachmentMutation } from '@/data/support/supportMutations';
import { showFailure } from '@/ui/feedback/showFailure';
import type { UploadedFile } from '@/ui/store/screenStateSlice';
import { useUiStore } from '@/ui/store/uiStore';
import { watchBranchVisit } from './ticketDraft';

export type UploadedSupportFile = UploadedFile;
type MediaType = UploadedSupportFile['type'];
type Upload = ReturnType<typeof useUploadSupportAttachmentMutation>['mutateAsync'];

/**
 * 104,857,600 bytes, given to the pickers and checked again before each upload.
 */
const maxBytes = 100 * 1024 * 1024;

/**
 * The constant assertion keeps the flag and setter names as literals, so they can index the store
 * with full types.
 */
const MEDIA = {
  image: {
    pick: () => pickPhotos({ allowsSeveral: true, maxBytes }),
    defaultContentType: 'image/jpeg',
    flag: 'isImageUploading',
    setFlag: 'uiSetIsImageUploading',
  },
  video: {
    pick: () => pickVideo({ maxBytes }),
    defaultContentType: 'video/mp4',
    flag: 'isVideoUploading',
    setFlag: 'uiSetIsVideoUploading',
  },
} as const;

const ui = useUiStore.getState;

/** Picks attachments and uploads each at once. Removing one from the list leaves it on the server. */
export function useFileUpload() {
  const { mutateAsync: upload } = useUploadSupportAttachmentMutation();
  return {
    ...useUiStore((state) => state.uiFileUpload),
    pickImage: () => pickAndUpload('image', upload),
    pickVideo: () => pickAndUpload('video', upload),
    removeFile: ui().uiRemoveUploadedFile,
    resetFiles: ui().uiResetUploadedFiles,
    getAttachmentIds,
  };
}

/**
 * Reads the store when called, so the form can fetch the ids on sending without subscribing to
 * them.
 */
export const getAttachmentIds = () => ui().uiFileUpload.uploadedFiles.map((file) => file.attachmentId);

async function pickAndUpload(type: MediaType, upload: Upload) {
  const { pick, flag, setFlag } = MEDIA[type];
  // Nothing is awaited between this check and setting the flag, so two quick calls can't both
  // pass. An image run and a video run may overlap, since each has its own flag.
  if (ui().uiFileUpload[flag]) return;
  const isSameVisit = watchBranchVisit();
  ui()[setFlag](true);
  try {
    for (const item of await pick()) {
      // Returning here still passes through the finally block.
      if (!isSameVisit()) return;
      const file = await uploadFile(item, type, upload);
      // Checked again because the branch may have changed during the upload.
      if (file && isSameVisit()) ui().uiAddUploadedFile(file);
    }
  } catch (error) {
    log('Support', 'warn', 'Dosya seçilemedi', { error: String(error) });
  } finally {
    // After a branch change the flag belongs to the new visit, which may have a run of its own, so
    // an old run must leave it alone.
    if (isSameVisit()) ui()[setFlag](false);
  }
}

/** Shows why a file was not uploaded and returns null. */
async function uploadFile(item: PickedMedia, type: MediaType, upload: Upload) {
  // An empty name is replaced as well as a missing one.
  const name = item.fileName || `file_${Date.now()}`;
  const size = item.fileSize ?? 0;
  if (size > maxBytes) {
    getAlertService().warning("Dosya boyutu 100MB'dan küçük olmalıdır.");
    return null;
  }
  // The content travels inside the request body, so without it there is nothing to send.
  if (!item.base64) {
    getAlertService().error('Dosya içeriği okunamadı. Lütfen tekrar deneyin.');
    return null;
  }
  try {
    const contentType = item.mimeType || MEDIA[type].defaultContentType;
    const { data } = await upload({ fileName: name, contentType, fileContent: item.base64 });
    // The id is what the ticket refers to and what keys the row in the list, so an answer without
    // one adds no entry.
    return data?.id ? { name, size, type, attachmentId: data.id, uri: item.uri ?? '' } : null;
  } catch (error) {
    showFailure(error, `${name} dosyası yüklenirken hata oluştu.`);
    return null;
  }
}
