import { type ImagePickerAsset, launchImageLibraryAsync } from 'expo-image-picker';
import { log } from '@/core/log/logService';
import { photoTypeOf, readBase64, scalePhoto } from './mediaFiles';

export interface PickedMedia {
  uri: string;
  fileName?: string;
  mimeType?: string;
  /** In bytes, after scaling. */
  fileSize?: number;
  /** Without a data URI prefix. Missing if the file is unreadable or larger than `maxBytes`. */
  base64?: string;
}

interface PickOptions {
  /** A larger file is returned without its content, which might not fit into memory. */
  maxBytes?: number;
}

interface PhotoOptions extends PickOptions {
  allowsSeveral?: boolean;
  /** A wider or higher photo is scaled down to this many pixels. */
  maxSide?: number;
}

const PHOTO_QUALITY = 0.8;

/** Resolves to an empty list if the user cancels. A browser opens the picker only right after a tap. */
export async function pickPhotos({ allowsSeveral = false, ...limits }: PhotoOptions = {}) {
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: ['images'],
    allowsMultipleSelection: allowsSeveral,
    quality: PHOTO_QUALITY,
  });
  const photos: PickedMedia[] = [];
  // One at a time, so that only one decoded photo is in memory.
  for (const asset of assets ?? []) photos.push(await read(asset, () => photoContent(asset, limits)));
  return photos;
}

/** Resolves to a list of one video, or an empty one if the user cancels. */
export async function pickVideo(limits: PickOptions = {}): Promise<PickedMedia[]> {
  const asset = (await launchImageLibraryAsync({ mediaTypes: ['videos'] })).assets?.[0];
  return asset ? [await read(asset, () => fileContent(asset, limits))] : [];
}

type Content = Pick<PickedMedia, 'base64' | 'fileSize' | 'mimeType'>;

async function read(asset: ImagePickerAsset, readContent: () => Promise<Content>): Promise<PickedMedia> {
  const { uri, fileName, mimeType, fileSize } = asset;
  const media = { uri, fileName: fileName ?? undefined, mimeType, fileSize };
  try {
    return { ...media, ...(await readContent()) };
  } catch (error) {
    log('Media', 'error', 'Seçilen dosya okunamadı', { error: String(error) });
    return media;
  }
}

async function photoContent(asset: ImagePickerAsset, limits: PhotoOptions): Promise<Content> {
  const mimeType = photoTypeOf(asset);
  if (!limits.maxSide) return { mimeType, ...(await fileContent(asset, limits)) };
  // The picker reports no dimensions for a file that it cannot decode.
  if (!asset.width || !asset.height) return {};
  const factor = limits.maxSide / Math.max(asset.width, asset.height);
  if (factor >= 1) return { mimeType, ...(await fileContent(asset, limits)) };

  const scaled = (side: number) => Math.max(1, Math.round(side * factor));
  // Any format other than JPEG may be transparent.
  const scaledType = mimeType === 'image/jpeg' ? mimeType : 'image/png';
  const base64 = await scalePhoto(asset.uri, {
    width: scaled(asset.width),
    height: scaled(asset.height),
    mimeType: scaledType,
    quality: PHOTO_QUALITY,
  });
  return { mimeType: scaledType, base64, fileSize: byteCountOf(base64) };
}

const fileContent = async (
  asset: ImagePickerAsset,
  { maxBytes = Infinity }: PickOptions,
): Promise<Content> => ((asset.fileSize ?? 0) > maxBytes ? {} : { base64: await readBase64(asset.uri) });

const byteCountOf = (base64: string) => Math.floor((base64.replace(/=+$/, '').length * 3) / 4);
