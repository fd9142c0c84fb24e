import type { SavedFile } from '@/core/ports/savedFile';

const DOWNLOAD_START_MS = 60_000;

export async function saveFile({ name, mimeType, bytes }: SavedFile): Promise<void> {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(new Blob([new Uint8Array(bytes)], { type: mimeType }));
  link.download = name;
  link.click();
  // The browser reads the blob after the click has returned.
  setTimeout(() => URL.revokeObjectURL(link.href), DOWNLOAD_START_MS);
}
