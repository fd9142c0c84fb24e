/*
 * Holds the restaurant settings page while it is edited. Server settings enter as a seed, which is
 * translated into store fields through one table; currentSeed walks the same table the other way
 * to hand the edited values back. Simple fields have plain setters, while the error flags and the
 * terminal form are merged part by part. The state is cleared at the end of the session and on a
 * change of branch.
 */
import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldSetters } from '@/core/store/fieldSetters';
import { deepClone } from '@/core/utils/objects';
import {
  type AddTerminalForm,
  RESTAURANT_FIELDS,
  type RestaurantEmptyError,
  type RestaurantFields,
} from './restaurantFields';

/**
 * Maps each seed member to its store field. Both directions and the RestaurantSeed type read this
 * table, so one new entry extends all three. The literal names kept by "as const" let the type
 * look up each field's own type.
 */
const SEEDED_FIELDS = {
  generalSettings: 'restSettGeneralSettings',
  usedPaymentTypes: 'restSettUsedPaymentTypes',
  usedCurrencies: 'restSettUsedCurrencies',
  usedVats: 'restSettUsedVats',
  automaticReport: 'restSettAutomaticReport',
  parsedSoundList: 'restSettSoundList',
  matchedSound: 'restSettSelectedSoundUrl',
  validatedStartDay: 'restSettAutomaticStartDay',
  validatedEndDay: 'restSettAutomaticEndDay',
} as const;

type SeedMember = keyof typeof SEEDED_FIELDS;

/** What the page takes from the server's settings. A missing or null member leaves its field as it is. */
export type RestaurantSeed = {
  /**
   * Each member takes the type of the field it is mapped to, so usedVats accepts what
   * restSettUsedVats holds.
   */
  [Member in SeedMember]?: RestaurantFields[(typeof SEEDED_FIELDS)[Member]] | null;
};

export const createRestaurantSettingsSlice = (set: StoreSet<RestaurantFields>) => ({
  ...RESTAURANT_FIELDS,
  ...fieldSetters(set, null, {
    setRestSettActiveTabIndex: 'restSettActiveTabIndex',
    setRestSettGeneralSettings: 'restSettGeneralSettings',
    setRestSettUsedPaymentTypes: 'restSettUsedPaymentTypes',
    setRestSettCloneUsedPaymentTypes: 'restSettCloneUsedPaymentTypes',
    setRestSettUsedCurrencies: 'restSettUsedCurrencies',
    setRestSettUsedVats: 'restSettUsedVats',
    setRestSettAllPaymentTypes: 'restSettAllPaymentTypes',
    setRestSettAllCurrencies: 'restSettAllCurrencies',
    setRestSettAllVatTemplates: 'restSettAllVatTemplates',
    setRestSettTerminals: 'restSettTerminals',
    setRestSettSelectedSoundUrl: 'restSettSelectedSoundUrl',
    setRestSettSoundList: 'restSettSoundList',
    setRestSettAutomaticReport: 'restSettAutomaticReport',
    setRestSettAutomaticStartDay: 'restSettAutomaticStartDay',
    setRestSettAutomaticEndDay: 'restSettAutomaticEndDay',
    setRestSettSortPaymentModalVisible: 'restSettSortPaymentModalVisible',
    setRestSettAddTerminalModalVisible: 'restSettAddTerminalModalVisible',
    setRestSettSavedTerminalId: 'restSettSavedTerminalId',
  }),
  // Merges the given flags and keeps the others. The void drops the object that Object.assign
  // returns, since an Immer recipe may not change its draft and also return another value.
  setRestSettEmptyError: (flags: Partial<RestaurantEmptyError>) =>
    set((draft) => void Object.assign(draft.restSettEmptyError, flags)),
  initRestSettFromQuery: (seed: RestaurantSeed) => set(toSeededFields(seed)),
  setRestSettAddTerminalFormField: (part: Partial<AddTerminalForm>) =>
    set((draft) => void Object.assign(draft.restSettAddTerminalForm, part)),
  resetRestSettAddTerminalForm: () =>
    set({ restSettAddTerminalForm: RESTAURANT_FIELDS.restSettAddTerminalForm }),
  resetRestaurantSettingsState: () => set(RESTAURANT_FIELDS),
});

/** The restaurant settings page as it is being edited. */
export const useRestaurantSettingsStore = createZopStore(
  'RestaurantSettings',
  createRestaurantSettingsSlice,
  {
    excludedFields: Object.keys(RESTAURANT_FIELDS),
  },
);

// Here the active tab goes back to the first one too, unlike on a change of branch.
onSessionEnded(useRestaurantSettingsStore.getState().resetRestaurantSettingsState);

// A seed keeps the fields it lacks, so the previous branch's values would be saved into the new one.
onBranchChanged(() => {
  // This snapshot is taken before the reset and is not altered by it, so it still knows the open
  // tab.
  const store = useRestaurantSettingsStore.getState();
  store.resetRestaurantSettingsState();
  // With tab 3 open, the reset writes 0 and this line writes 3 again, so the user stays on the
  // same tab.
  store.setRestSettActiveTabIndex(store.restSettActiveTabIndex);
});

/** The seeded fields as they are being edited. */
export function currentSeed(): RestaurantSeed {
  // The values are the store's own objects, not copies, so a caller must not change them in place.
  const fields = useRestaurantSettingsStore.getState();
  return Object.fromEntries(Object.entries(SEEDED_FIELDS).map(([member, field]) => [member, fields[field]]));
}

/**
 * Turns a seed into the partial state to set. Payment types fill two fields: the used list and a
 * deep copy for the sort dialog, so that the two share no entries.
 */
function toSeededFields(seed: RestaurantSeed): Partial<RestaurantFields> {
  // Drops null and undefined members. An empty list is truthy and passes, so it clears its field;
  // a null matchedSound, however, leaves the selected sound as it was.
  const members = (Object.keys(SEEDED_FIELDS) as SeedMember[]).filter((member) => seed[member]);
  return {
    ...Object.fromEntries(members.map((member) => [SEEDED_FIELDS[member], seed[member]])),
    ...(seed.usedPaymentTypes && { restSettCloneUsedPaymentTypes: deepClone(seed.usedPaymentTypes) }),
  };
}
