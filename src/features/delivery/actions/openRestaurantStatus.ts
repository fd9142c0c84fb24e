import { getirService } from '@/features/platforms/getir/getirService';
import { getGetirSettings } from '@/features/platforms/getir/getirSettings';
import type { PackageOrderState } from '../store/usePackageOrderState';
import { orShowFailure } from './orShowFailure';

interface RestaurantStatusContext
  extends Pick<
    PackageOrderState,
    'setIsLoadingRestaurantStatus' | 'setGetirSettingsForModal' | 'setShowMarketPlaceModal'
  > {
  getEffectiveBranchId: () => string;
  /** False once the screen is left; the dialog would otherwise be open at the next visit. */
  isCurrent?: () => boolean;
}

/** Opens the marketplace dialog with the branch's Getir settings. Never throws. */
export async function executeOpenRestaurantStatus(context: RestaurantStatusContext): Promise<void> {
  context.setIsLoadingRestaurantStatus(true);
  await orShowFailure('Restoran durumları yüklenirken bir hata oluştu', async () => {
    const settings = await getGetirSettings(context.getEffectiveBranchId());
    if (settings?.isEnable) await getirService.getRestaurants(settings).catch(() => null);
    if (context.isCurrent?.() === false) return;
    context.setGetirSettingsForModal(settings);
    context.setShowMarketPlaceModal(true);
  });
  context.setIsLoadingRestaurantStatus(false);
}
