/*
 * Maps the modal keys of the settings store to the dialogs that belong to them. Each entry gives
 * lateDialog a loader that imports one module and picks its named export. The map is partial, so
 * looking up a key can yield undefined, and whoever renders from it has to allow for that.
 */
import type { ComponentType } from 'react';
import { lateDialog } from '@/ui/dialogs/lateDialog';
import type { SettingsDialogProps } from '../integrationSummary';
import type { IntegrationModalKey } from '../store/integrationSettingsFields';

/**
 * Gives all entries the same first argument and one loader type, so a component that cannot take
 * SettingsDialogProps fails to compile. The import has to stay inside the loader function:
 * building the map then evaluates none of the dialog modules, while a static import would load
 * them together with this one.
 */
const dialog = (load: () => Promise<ComponentType<SettingsDialogProps>>) =>
  lateDialog('Entegrasyon Yönetimi', load);

/**
 * A dialog is mounted only while its flag is set, and its code loads when it is first opened.
 * Beko, Kiraz and Migros Yemek have flags but no dialogs.
 */
export const INTEGRATION_DIALOGS: Partial<Record<IntegrationModalKey, ReturnType<typeof dialog>>> = {
  iletmen: dialog(async () => (await import('../services/IletmenSettingsModal')).IletmenSettingsModal),
  orderScreen: dialog(
    async () => (await import('../services/OrderScreenSettingsModal')).OrderScreenSettingsModal,
  ),
  customerScreen: dialog(
    async () => (await import('../services/CustomerScreenSettingsModal')).CustomerScreenSettingsModal,
  ),
  finedine: dialog(async () => (await import('../services/FinedineSettingsModal')).FinedineSettingsModal),
  zopcost: dialog(async () => (await import('../services/ZopCOSTSettingsModal')).ZopCOSTSettingsModal),

  pavo: dialog(async () => (await import('../pavo/PavoDevicesModal')).PavoDevicesModalInner),

  callerId: dialog(async () => (await import('../services/CallerIdSettingsModal')).CallerIdSettingsModal),
  kitchenScreen: dialog(
    async () => (await import('../services/KitchenScreenSettingsModal')).KitchenScreenSettingsModal,
  ),

  getir: dialog(async () => (await import('../platforms/GetirSettingsModal')).GetirSettingsModal),
  yemeksepeti: dialog(
    async () => (await import('../platforms/YemeksepetiSettingsModal')).YemeksepetiSettingsModal,
  ),
  trendyol: dialog(async () => (await import('../platforms/TrendyolSettingsModal')).TrendyolSettingsModal),

  yemeksepetiMenuMatching: dialog(
    async () =>
      (await import('../matching/yemeksepeti/YemeksepetiMenuMatchingModal')).YemeksepetiMenuMatchingModal,
  ),
  getirMenuMatching: dialog(
    async () => (await import('../matching/getir/GetirMenuMatchingModal')).GetirMenuMatchingModal,
  ),
  trendyolMenuMatching: dialog(
    async () => (await import('../matching/trendyol/TrendyolMenuMatchingModal')).TrendyolMenuMatchingModal,
  ),
};
