/*
 * Exchanges the store id of an enabled integration for a login address and has tryOpenUrl open it,
 * with a loading flag in the home store around both steps.
 */
import { getAlertService } from '@/core/ports/alertService';
import { useHomeStore } from '@/data/home/homeStore';
import { getIletmenLoginUrl } from '@/data/home/iletmenService';
import { useIntegrationCoreStore } from '@/features/platforms/integrationCoreStore';
import { showFailure } from '@/ui/feedback/showFailure';
import { tryOpenUrl } from './useLinkingAdapter';

/** Opens the Iletmen panel in the browser, signed in as the branch's store. */
export async function loginToIletmen(): Promise<void> {
  const alerts = getAlertService();
  const { intIletmenIntegrations } = useIntegrationCoreStore.getState();
  // The first enabled integration wins; without one, the function stops before the loading flag is
  // raised.
  const storeId = intIletmenIntegrations.find(({ isEnable }) => isEnable)?.storeId;
  if (!storeId) return alerts.error('İletmen mağaza ID bulunamadı.');

  const { setHomeIletmenLoading } = useHomeStore.getState();
  setHomeIletmenLoading(true);
  try {
    const url = await getIletmenLoginUrl(storeId);
    if (!url) return alerts.error('İletmen login oluşturulamadı.');
    // tryOpenUrl reports its own failure and returns false, so no second alert is needed here.
    if (await tryOpenUrl(url)) alerts.toast('İletmen login oluşturuldu ve tarayıcıda açıldı.', 'success');
  } catch (error) {
    showFailure(error, 'İletmen login oluşturulurken bir hata oluştu');
  } finally {
    // Also runs after the early return inside the try block, so the flag cannot stay set.
    setHomeIletmenLoading(false);
  }
}
