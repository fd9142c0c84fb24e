/*
 * Turns a picked file into Base64, or redraws a photo at a given size, with the means of a
 * browser. Both ways end in a data URI, of which only the part after the comma is returned.
 */
import type { ImagePickerAsset } from 'expo-image-picker';
import type { PhotoFormat } from './photoFormat';

export const photoTypeOf = ({ mimeType }: ImagePickerAsset): string | undefined => mimeType;

export async function readBase64(uri: string): Promise<string> {
  const blob = await (await fetch(uri)).blob();
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(dataOf(String(reader.result)));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
}

/** Resolves to Base64. */
export async function scalePhoto(uri: string, { width, height, mimeType, quality }: PhotoFormat) {
  const image = new Image();
  image.src = uri;
  // Drawing needs a decoded image. A file that the browser cannot decode rejects here, before a
  // canvas is made.
  await image.decode();
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = canvas.getContext('2d');
  if (!context) throw new Error('The browser provides no canvas');
  context.imageSmoothingQuality = 'high';
  context.drawImage(image, 0, 0, width, height);
  return dataOf(canvas.toDataURL(mimeType, quality));
}

/**
 * 'data:image/png;base64,QUJD' gives 'QUJD'; a text without a comma gives an empty string.
 */
const dataOf = (dataUri: string) => dataUri.split(',')[1] ?? '';
