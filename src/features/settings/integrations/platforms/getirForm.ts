import { getAlertService } from '@/core/ports/alertService';
import { useConfigStore } from '@/core/session/configStore';
import { findPayload } from '@/data/integrations/relay';
import { getirAuthService } from '@/features/platforms/getir/getirAuthService';
import { getirOrderService } from '@/features/platforms/getir/getirOrderService';
import type { GetirRestaurantEntry, GetirSettings } from '@/features/platforms/getir/getirSettings';
import { useIntegrationCoreStore } from '@/features/platforms/integrationCoreStore';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { entriesOr, findFormProblem, withEntryChanged } from './platformForm';

export const NEW_GETIR_RESTAURANT: GetirRestaurantEntry = { restaurantApiKey: '', ...toDetails({}) };

export const toGetirForm = (
  current: GetirSettings,
  stored: Partial<GetirSettings>,
  firstDepartmentId: string,
): GetirSettings => ({
  ...current,
  ...stored,
  getirYemekRestaurants: entriesOr(stored.getirYemekRestaurants, NEW_GETIR_RESTAURANT),
  departmentId: stored.departmentId || firstDepartmentId,
});

/** The name comes only from Getir, so a restaurant cannot be saved before it is looked up. */
export const findGetirProblem = (form: GetirSettings) =>
  findFormProblem(
    [form.baseAddress, form.departmentId, form.checkOrderTimeInSeconds, form.agentName, form.agentUser],
    form.getirYemekRestaurants,
    ({ restaurantApiKey, name }) => restaurantApiKey && name,
  );

/** Makes the next Getir call log in with the saved keys. */
export async function reloadGetirState(): Promise<void> {
  getirOrderService.resetServiceState();
  getirAuthService.clearAuthResponse();
  await useIntegrationCoreStore.getState().fetchIntIntegrations();
  await useConfigStore.getState().fetchConfigBranchSettings();
}

const store = useIntegrationSettingsStore.getState;
const currentForm = () => store().intSGetirModal.settings;
const keyAt = (position: number) => currentForm().getirYemekRestaurants[position]?.restaurantApiKey;

export async function lookUpRestaurant(position: number): Promise<void> {
  const key = keyAt(position);
  if (!key) return;
  const alerts = getAlertService();
  store().setIntSettingsGetirLoadingRestaurants(position, true);
  try {
    const { details, warning } = await askGetir(key, currentForm());
    // The entry was deleted or its key was changed meanwhile.
    if (keyAt(position) !== key) return;
    if (!details) return alerts.warning(warning);
    const form = currentForm();
    store().setIntSettingsGetirSettings({
      ...form,
      getirYemekRestaurants: withEntryChanged<GetirRestaurantEntry>(
        form.getirYemekRestaurants,
        position,
        details,
      ),
    });
    alerts.success('Restoran bilgileri başarıyla yüklendi.');
  } catch (error) {
    alerts.error(
      (error instanceof Error && error.message) || 'Restoran bilgileri alınırken bir hata oluştu.',
    );
  } finally {
    store().setIntSettingsGetirLoadingRestaurants(position, false);
  }
}

async function askGetir(key: string, form: GetirSettings) {
  const session = await getirAuthService.login(null, form, key);
  if (!session?.token) return { warning: 'Giriş yapılamadı. Lütfen API anahtarlarını kontrol edin.' };
  const data = (await getirAuthService.getRestaurantInfo(key, null, form))?.data;
  if (!data) return { warning: 'Restoran bilgileri alınamadı. Lütfen API anahtarını kontrol edin.' };
  return { details: toDetails(findPayload(data, 'id') ?? data) };
}

function toDetails(reply: Partial<GetirRestaurantEntry>) {
  return {
    id: reply.id || '',
    name: reply.name || '',
    status: reply.status || 0,
    isCourierAvailable: reply.isCourierAvailable || false,
    averagePreparationTime: reply.averagePreparationTime || 15,
    isStatusChangedByUser: reply.isStatusChangedByUser || false,
    closedSource: reply.closedSource || 0,
  };
}
