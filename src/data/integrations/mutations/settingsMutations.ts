/*
 * Creates the mutations that save integration settings, plus one that sends products to ZopCOST. A
 * save turns its variables into a value and an active flag, stores the value as JSON text in the
 * branch's record of that type, and then refreshes "integrations" and the mutation's own query
 * families. `settingsSave` does this for all of the settings; `switchedSave` covers those that are
 * stored whole and switched by `isEnable`.
 */
import { createMutation } from '@/data/createMutation';
import type { KitchenFlowStep } from '@/data/kitchen/kitchenTypes';
import { integrationCalls } from '../integrationCalls';
import { IntegrationType as Type } from '../integrationType';
import { type ZopCOSTSettings, zopcostService } from '../providers/zopcostService';

interface Switched {
  isEnable?: boolean | null;
}

interface SettingsSave<Variables> {
  type: string;
  /** Begins the log entries and the error text. */
  subject: string;
  /** The query families to refresh after "integrations". */
  families: string[];
  /**
   * Picks what is stored and whether the record counts as active. A null or missing `isActive` is
   * saved as false.
   */
  toRecord: (variables: Variables) => { value: unknown; isActive?: boolean | null };
  isLogged?: boolean;
}

/**
 * Saving `{ isEnable: true }` here writes a "GetirYemek" record with the value `{"isEnable":true}`
 * and `isActive` true, then refreshes "integrations" and "getir".
 */
export const useUpdateGetirSettingsMutation = switchedSave(Type.Getir, 'Getir', 'getir');
export const useUpdateTrendyolSettingsMutation = switchedSave(Type.Trendyol, 'Trendyol', 'trendyol');
export const useUpdateYemeksepetiSettingsMutation = switchedSave(
  Type.YemekSepeti,
  'Yemeksepeti',
  'yemeksepeti',
);
export const useUpdateFinedineSettingsMutation = switchedSave(Type.Finedine, 'Finedine', 'finedine');
export const useUpdateOrderScreenSettingsMutation = switchedSave(
  Type.OrderScreen,
  'Siparis ekrani',
  'orderScreenSettings',
);
export const useUpdateZopCostSettingsMutation = switchedSave(Type.ZopCOST, 'ZopCost', 'zopcost');
export const useUpdateIletmenSettingsMutation = switchedSave(Type.Iletmen, 'Iletmen', 'iletmen');
export const useUpdateCallerIdSettingsMutation = switchedSave(Type.CallerId, 'Caller ID', 'callerIdSettings');
/** Saved as "KirazSoft", not as `IntegrationType.Kiraz`. */
export const useUpdateKirazSettingsMutation = switchedSave('KirazSoft', 'Kiraz', 'kiraz');
export const useUpdateCustomerScreenSettingsMutation = switchedSave(
  Type.CustomerScreen,
  'Musteri ekrani',
  'customerScreenSettings',
);
/**
 * Names no family of its own, so a save refreshes just "integrations".
 */
export const useUpdateBekoSettingsMutation = switchedSave(Type.Beko, 'Beko');

export const useUpdatePavoSettingsMutation = settingsSave<{ settings: object }>({
  type: Type.Pavo,
  subject: 'Pavo ayarlari',
  families: ['pavoSettings'],
  // The record is active whatever `isEnable` says; that flag survives only inside the stored
  // value.
  toRecord: ({ settings }) => ({ value: settings, isActive: true }),
});

export const useUpdatePavoDevicesMutation = settingsSave<{ devices: { devices?: object[] | null } }>({
  type: Type.Pavo,
  subject: 'Pavo cihazlari',
  families: ['pavoDevices', 'pavoSettings'],
  // The stored value is the bare device list. Having at least one device makes the record active;
  // a null or missing list is stored as `[]` and inactive.
  toRecord: ({ devices: { devices } }) => ({ value: devices ?? [], isActive: Boolean(devices?.length) }),
});

export const useUpdateKitchenScreenSettingsMutation = settingsSave<{
  settings: Switched & { customFlowSteps?: KitchenFlowStep[] };
}>({
  type: Type.KitchenScreen,
  subject: 'Mutfak ekrani ayarlari',
  families: ['kitchenScreenSettings'],
  // Only the steps are stored, and `isEnable` lives on as the record's active flag. The spread
  // copies the list first because `sort` works in place and would reorder the caller's array.
  toRecord: ({ settings }) => ({
    value: [...(settings.customFlowSteps ?? [])].sort((a, b) => a.order - b.order),
    isActive: settings.isEnable,
  }),
});

export const useUpdateMigrosYemekSettingsMutation = settingsSave<{ settings: { IsEnable?: boolean | null } }>(
  {
    type: Type.MigrosYemek,
    subject: 'Migros Yemek ayarlari',
    families: ['migrosYemek'],
    // This platform's settings spell the switch `IsEnable` with a capital letter, which is why
    // `switchedSave` does not fit.
    toRecord: ({ settings }) => ({ value: settings, isActive: settings.IsEnable }),
    isLogged: false,
  },
);

/** Resolves to the number of products sent. */
export const useSendZopCOSTProductsMutation = createMutation({
  // Saves no record and names no queries to refresh.
  write: ({ settings }: { settings: ZopCOSTSettings }) => zopcostService.sendAllBranchProducts(settings),
  log: ['Integration', 'ZopCOST urunler gonderildi', 'ZopCOST urun gonderme basarisiz'],
});

/** The usual case: the settings are stored whole, and `isEnable` makes the record active. */
function switchedSave(type: string, name: string, ...families: string[]) {
  // The rest parameter may be empty; the subject built here gives texts such as "Getir ayarlari
  // guncellenemedi".
  return settingsSave<{ settings: Switched }>({
    type,
    subject: `${name} ayarlari`,
    families,
    toRecord: ({ settings }) => ({ value: settings, isActive: settings.isEnable }),
  });
}

/** An empty `branchId` writes to the current branch. */
function settingsSave<Variables>({
  type,
  subject,
  families,
  toRecord,
  isLogged = true,
}: SettingsSave<Variables>) {
  return createMutation({
    // `branchId` is part of the variables, so one hook can save for different branches. It selects
    // the branch of the request and is not written into the record, unless a `toRecord` were to
    // copy it.
    write: (variables: Variables & { branchId: string }) => {
      const { value, isActive } = toRecord(variables);
      return integrationCalls.saveRecord(
        { integrationCompanyType: type, value: JSON.stringify(value), isActive: isActive ?? false },
        { branchKey: variables.branchId, showLoading: true },
      );
    },
    refreshes: ['integrations', ...families].map((family) => [family]),
    failureText: `${subject} guncellenemedi`,
    log: isLogged ? ['Integration', `${subject} guncellendi`, `${subject} guncelleme basarisiz`] : undefined,
  });
}
