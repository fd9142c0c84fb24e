import { apiConfigService } from '@/core/config/apiConfigService';
import type { CustomerScreenImage, CustomerScreenSettings } from '@/data/customerScreen/customerScreenTypes';
import type { Problems } from '../shared/formFields';

export const MAX_CAMPAIGN_IMAGES = 10;

/** The address to load a logo or campaign image from. A path is relative to the back office's host. */
export function resolveScreenImageUri(
  reference: string | null | undefined,
  baseAddress = apiConfigService.backoffice,
) {
  if (!reference) return undefined;
  return reference.startsWith('/') ? baseAddress.replace('/backoffice/v1/', '') + reference : reference;
}

/** Fills in whatever the branch has not stored. */
export function withDefaults(
  stored: Partial<CustomerScreenSettings> | null | undefined,
  branchId: string,
): CustomerScreenSettings {
  return {
    id: stored?.id,
    branchId: stored?.branchId || branchId,
    businessName: stored?.businessName ?? '',
    useCustomerScreen: stored?.useCustomerScreen ?? false,
    logo: stored?.logo ?? '',
    subTitle: stored?.subTitle ?? '',
    generalFontSize: toFontSize(stored?.generalFontSize) || 14,
    productFontSize: toFontSize(stored?.productFontSize) || 12,
    images: [...(stored?.images ?? [])],
  };
}

/** The leading whole number, or 0 if there is none or it is negative. */
export const toFontSize = (value: string | number | undefined) =>
  Math.max(0, Number.parseInt(String(value), 10) || 0);

export const findLayoutProblems = (settings: CustomerScreenSettings): Problems<CustomerScreenSettings> => ({
  logo: !settings.logo && 'Lütfen bir logo yükleyin',
  businessName: !settings.businessName.trim() && 'Lütfen işletme adını girin',
  generalFontSize: !settings.generalFontSize && 'Lütfen genel yazı boyutunu girin',
  productFontSize: !settings.productFontSize && 'Lütfen ürün yazı boyutunu girin',
});

export const toLayoutRequest = (settings: CustomerScreenSettings) => ({
  businessName: settings.businessName,
  useCustomerScreen: true,
  logo: settings.logo,
  subTitle: settings.subTitle.trim() || settings.businessName,
  generalFontSize: settings.generalFontSize,
  productFontSize: settings.productFontSize,
  images: settings.images.map(({ id, imageUrl, imageOrder }) => ({ id, imageUrl, imageOrder })),
});

/** Returns undefined if the image is already at that end of the list. */
export function withImageMoved(images: readonly CustomerScreenImage[], from: number, step: 1 | -1) {
  const [moved, displaced] = [images[from], images[from + step]];
  if (!moved || !displaced) return undefined;
  return renumbered(Object.assign([...images], { [from]: displaced, [from + step]: moved }));
}

/** Finds the image by its content, because it may have moved since the deletion began. */
export function withoutImage(images: readonly CustomerScreenImage[], { id, imageUrl }: CustomerScreenImage) {
  const position = images.findIndex((image) => image.id === id && (id || image.imageUrl === imageUrl));
  return renumbered(images.filter((_, at) => at !== position));
}

/** Unlike `imageOrder`, the request's `order` starts at 0. */
export const toOrderPairs = (images: readonly CustomerScreenImage[]) =>
  images.flatMap(({ id }, order) => (id ? [{ imageId: id, order }] : []));

const renumbered = (images: readonly CustomerScreenImage[]) =>
  images.map((image, at) => ({ ...image, imageOrder: at + 1 }));
