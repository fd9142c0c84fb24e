/*
 * Fills, checks and completes the Getir form. A look-up logs in with the typed key, asks for the
 * restaurant and writes the details into the form store, whose current state is read again after
 * the wait. Running look-ups are kept in a map shared by lookUpRestaurant and finishLookUps, so
 * that a save can wait for them.
 */
import { getAlertService } from '@/core/ports/alertService';
import { useConfigStore } from '@/core/session/configStore';
import { findPayload } from '@/data/integrations/relay';
import { getirAuthService } from '@/features/platforms/getir/getirAuthService';
import { getirOrderService } from '@/features/platforms/getir/getirOrderService';
import type { GetirRestaurantEntry, GetirSettings } from '@/features/platforms/getir/getirSettings';
import { useIntegrationCoreStore } from '@/features/platforms/integrationCoreStore';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { entriesOr, findPlatformProblems, withEntryChanged } from './platformForm';

/**
 * toDetails is a function declaration and thus hoisted, so it can be called here, above its own
 * text. An empty reply gives the blank defaults.
 */
const NEW_GETIR_DETAILS = toDetails({});
export const NEW_GETIR_RESTAURANT: GetirRestaurantEntry = { restaurantApiKey: '', ...NEW_GETIR_DETAILS };

/**
 * Later spreads win: stored values replace those of the form, then the last two members repair an
 * empty restaurant list and an empty department.
 */
export const toGetirForm = (stored: Partial<GetirSettings>, firstDepartmentId: string): GetirSettings => ({
  ...currentForm(),
  ...stored,
  getirYemekRestaurants: entriesOr(stored.getirYemekRestaurants, NEW_GETIR_RESTAURANT),
  departmentId: stored.departmentId || firstDepartmentId,
});

/** The name comes only from Getir, so a restaurant cannot be saved before it is looked up. */
export const finishLookUps = () => Promise.all(lookUps.values());

/**
 * A value of 0 counts as empty, like an empty text. A restaurant with a key but no name is refused
 * too.
 */
export const findGetirProblems = (settings: GetirSettings) =>
  findPlatformProblems(
    settings,
    ['baseAddress', 'departmentId', 'checkOrderTimeInSeconds', 'agentName', 'agentUser'],
    'getirYemekRestaurants',
    ({ restaurantApiKey, name }) => restaurantApiKey && name,
  );

/** Another key may belong to another restaurant, so the details of the old one go with it. */
export const withKey = (restaurantApiKey: string) => ({ ...NEW_GETIR_DETAILS, restaurantApiKey });

/** Makes the next Getir call log in with the saved keys. */
export async function reloadGetirState(): Promise<void> {
  getirOrderService.resetServiceState();
  getirAuthService.clearAuthResponse();
  await useIntegrationCoreStore.getState().fetchIntIntegrations();
  await useConfigStore.getState().fetchConfigBranchSettings();
}

/**
 * This is the getter itself, not a snapshot, so each store() call returns the state of that
 * moment.
 */
const store = useIntegrationSettingsStore.getState;
const currentForm = () => store().intSGetirModal.settings;
/**
 * Gives undefined for a position past the end, as after a deletion.
 */
const keyAt = (position: number) => currentForm().getirYemekRestaurants[position]?.restaurantApiKey;

/** The running look-ups by position and key. */
const lookUps = new Map<string, Promise<void>>();

export function lookUpRestaurant(position: number): void {
  const key = keyAt(position);
  const id = `${position}/${key}`;
  // An empty key is not looked up, and the same key at the same position is not asked for twice at
  // once. Changing the key gives another id, for instance "0/a" and then "0/b", so the new key
  // gets its own look-up.
  if (!key || lookUps.has(id)) return;
  lookUps.set(
    id,
    fillInDetails(position, key).finally(() => lookUps.delete(id)),
  );
}

async function fillInDetails(position: number, key: string): Promise<void> {
  const alerts = getAlertService();
  store().setIntSettingsGetirLoadingRestaurants(position, true);
  try {
    const { details, warning } = await askGetir(key, currentForm());
    // The entry was deleted or its key was changed meanwhile.
    if (keyAt(position) !== key) return;
    // Returning from here still runs the finally block, which ends the loading display.
    if (!details) return alerts.warning(warning);
    // Read again after the wait, so that edits made meanwhile are not overwritten by an older
    // copy.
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
    // The error ends here as an alert, so a failed Getir call does not reject the Promise.all in
    // finishLookUps.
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

/**
 * Copies only these members, so merging the result cannot touch the restaurant's key. Empty values
 * get the default as well: a preparation time of 0 becomes 15.
 */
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
