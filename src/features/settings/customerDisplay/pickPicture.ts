import { pickPhotos } from '@/core/native/media/mediaPicker';

const MAX_BYTES = 5 * 1024 * 1024;

/** Resolves to undefined if the user cancels. Throws a message for the user if the picture cannot be used. */
export async function pickPicture(maxSide: number, unreadableText: string) {
  const [picture] = await pickPhotos({ maxSide, maxBytes: MAX_BYTES });
  if (!picture) return undefined;
  // Checked first, because a picture that is too large comes without its content.
  if ((picture.fileSize ?? 0) > MAX_BYTES) throw new Error('Dosya çok büyük. Maksimum 5MB olmalıdır');
  if (!picture.base64) throw new Error(unreadableText);
  return { ...picture, base64: picture.base64 };
}
