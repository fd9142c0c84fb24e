/**
 * Describes the image that scaling a photo has to produce, with its sides in pixels.
 */
export interface PhotoFormat {
  width: number;
  height: number;
  mimeType: 'image/jpeg' | 'image/png';
  /** From 0 to 1. */
  quality: number;
}
