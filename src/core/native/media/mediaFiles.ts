import { requireNativeModule } from 'expo';
import { File } from 'expo-file-system';
import type { ImagePickerAsset } from 'expo-image-picker';
import type { PhotoFormat } from './photoFormat';

/** Implemented in modules/photo-scaler, because the picker cannot scale. */
interface PhotoScaler {
  scale(uri: string, width: number, height: number, isPng: boolean, percent: number): Promise<string>;
}

/** The picker re-encodes everything but PNG as JPEG, yet reports the type of the original. */
export const photoTypeOf = ({ mimeType }: ImagePickerAsset): string | undefined =>
  mimeType === 'image/png' ? mimeType : 'image/jpeg';

export const readBase64 = (uri: string): Promise<string> => new File(uri).base64();

/** Resolves to Base64. */
export function scalePhoto(uri: string, { width, height, mimeType, quality }: PhotoFormat): Promise<string> {
  const scaler = requireNativeModule<PhotoScaler>('PhotoScaler');
  return scaler.scale(uri, width, height, mimeType === 'image/png', Math.round(quality * 100));
}
