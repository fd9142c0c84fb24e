import { File } from 'expo-file-system';
import { ImageManipulator, type ImageRef, SaveFormat } from 'expo-image-manipulator';
import type { ImagePickerAsset } from 'expo-image-picker';
import type { PhotoFormat } from './photoFormat';

/** The picker re-encodes everything but PNG as JPEG, yet reports the type of the original. */
export const photoTypeOf = ({ mimeType }: ImagePickerAsset): string | undefined =>
  mimeType === 'image/png' ? mimeType : 'image/jpeg';

export const readBase64 = (uri: string): Promise<string> => new File(uri).base64();

/** Resolves to Base64. */
export async function scalePhoto(uri: string, { width, height, mimeType, quality }: PhotoFormat) {
  const format = mimeType === 'image/png' ? SaveFormat.PNG : SaveFormat.JPEG;
  const context = ImageManipulator.manipulate(uri);
  let image: ImageRef | undefined;
  try {
    image = await context.resize({ width, height }).renderAsync();
    return (await image.saveAsync({ format, compress: quality, base64: true })).base64 ?? '';
  } finally {
    // The bitmaps are native memory, which a payment terminal cannot spare until the next garbage collection.
    context.release();
    image?.release();
  }
}
