/*
 * Holds the setters and the larger operations behind the restaurant settings form. Each setter
 * takes a value or an updater and applies it to the store's state at that moment. The operations
 * are built on those setters and keep the paired lists in step: all definitions of the company on
 * one side, the entries the branch uses on the other. Nothing here is a hook, so the functions can
 * be called from any handler, but calling them subscribes a component to nothing.
 */
import type { UsedPaymentType } from '@/core/types/branchSettings';
import { deepClone, toggled } from '@/core/utils/objects';
import type { AutomaticReport } from '@/data/branches/branchSettingsTypes';
import type { PaymentType } from '@/data/payments/paymentTypes';
import type { Vat } from '@/data/vats/vatTypes';
import type { PaymentCodes } from '@/features/settings/common/paymentDefaults';
import { processSelectItem } from '@/features/settings/common/processSelectItem';
import type { RestaurantFields, SoundChoice } from '@/features/settings/store/restaurant/restaurantFields';
import { useRestaurantSettingsStore } from '@/features/settings/store/restaurant/restaurantSettingsStore';
import { sortPaymentTypes, UNORDERED } from './definitionLists';

// These read the store when they are called, so two quick taps never overwrite each other.

/** Takes the new value, or a function from the current value to the new one. */
export type Setter<Value> = (next: Value | ((current: Value) => Value)) => void;
export type MailType = AutomaticReport['mailTypes'][number];

const store = useRestaurantSettingsStore.getState;

/**
 * Built once when the module loads, with the store's actions taken at that time. The two
 * visibility setters are the bare actions and take only a value, not an updater.
 */
export const formSetters = {
  setGeneralSettings: setterOf('restSettGeneralSettings', store().setRestSettGeneralSettings),
  setUsedPaymentTypes: setterOf('restSettUsedPaymentTypes', store().setRestSettUsedPaymentTypes),
  setUsedCurrencies: setterOf('restSettUsedCurrencies', store().setRestSettUsedCurrencies),
  setUsedVats: setterOf('restSettUsedVats', store().setRestSettUsedVats),
  setAllPaymentTypes: setterOf('restSettAllPaymentTypes', store().setRestSettAllPaymentTypes),
  setAllCurrencies: setterOf('restSettAllCurrencies', store().setRestSettAllCurrencies),
  setAllVatTemplates: setterOf('restSettAllVatTemplates', store().setRestSettAllVatTemplates),
  setTerminals: setterOf('restSettTerminals', store().setRestSettTerminals),
  setAutomaticReport: setterOf('restSettAutomaticReport', store().setRestSettAutomaticReport),
  setAutomaticStartDay: setterOf('restSettAutomaticStartDay', store().setRestSettAutomaticStartDay),
  setAutomaticEndDay: setterOf('restSettAutomaticEndDay', store().setRestSettAutomaticEndDay),
  setSortPaymentModalVisible: store().setRestSettSortPaymentModalVisible,
  setAddTerminalModalVisible: store().setRestSettAddTerminalModalVisible,
};

export const formOperations = {
  // Passes the new used list to the setter supplied by the caller, so one function serves payment
  // types, currencies and VAT rates.
  selectItem: <Used extends { id: string }>(
    isOn: boolean,
    definition: Parameters<typeof processSelectItem>[1],
    used: Used[],
    setUsed: (used: Used[]) => void,
  ) => setUsed(processSelectItem(isOn, definition, used)),

  handlePaymentCodeChange: paymentCodeSetter('code'),
  handlePaymentMediatorChange: paymentCodeSetter('mediator'),
  handlePaymentTypeChange: paymentCodeSetter('type'),

  // The name is kept in both lists. In the used list the change has no effect if the rate is not
  // in use, since no entry has its id.
  handleVatNameChange({ id }: Vat, name: string) {
    formSetters.setAllVatTemplates((vats) => withChange(vats, id, { name }));
    formSetters.setUsedVats((vats) => withChange(vats, id, { name }));
  },

  // The copy is stored before the dialog is shown, so the dialog opens on the current entries.
  // Being a deep copy, it leaves the form's own list alone until the order is saved.
  openPaymentSort() {
    store().setRestSettCloneUsedPaymentTypes(deepClone(store().restSettUsedPaymentTypes));
    formSetters.setSortPaymentModalVisible(true);
  },

  // Takes over the sorted entries as the used list and applies their order to the full list. With
  // Nakit at 1 and Kart at 2, an active Kart listed first moves behind Nakit, and inactive types
  // follow both.
  handleSavePaymentSort(sorted: UsedPaymentType[]) {
    const reorder = (type: PaymentType) => {
      // Matched by name, not by id, so the names in both lists have to agree. A type without an
      // entry keeps its isActive flag and goes to the end of its group.
      const entry = sorted.find(({ name }) => name === type.name);
      return entry ? { ...type, order: entry.order, isActive: true } : { ...type, order: UNORDERED };
    };
    formSetters.setUsedPaymentTypes(sorted);
    formSetters.setAllPaymentTypes((types) => sortPaymentTypes(types.map(reorder)));
    formSetters.setSortPaymentModalVisible(false);
  },

  // The entry with key 0 stands for the general sound, and there should be one at most. It is
  // replaced where it is, or appended if findIndex gives -1: in a list of two without it, the new
  // entry goes to index 2. The list is copied first, so the array in the store is not changed in
  // place.
  selectSound(sound: SoundChoice) {
    const entries = [...store().restSettSoundList];
    const at = entries.findIndex(({ key }) => key === 0);
    entries[at < 0 ? entries.length : at] = { name: 'General', url: sound.url, key: 0 };
    store().setRestSettSelectedSoundUrl(sound);
    store().setRestSettSoundList(entries);
  },

  // Reads without subscribing, so a component showing the result must re-render for the report by
  // other means.
  isMailTypeSelected: (mailType: MailType) => store().restSettAutomaticReport.mailTypes.includes(mailType),

  toggleMailType: (mailType: MailType) =>
    formSetters.setAutomaticReport((report) => ({
      ...report,
      mailTypes: toggled(report.mailTypes, mailType),
    })),
};

/** A copy of the list in which the entry with `id` has the given members. */
export const withChange = <Item extends { id: string }>(items: Item[], id: string, change: Partial<Item>) =>
  items.map((item) => (item.id === id ? { ...item, ...change } : item));

/**
 * The field and the setter must belong together; the types check only that their values agree. A
 * function passed as next is always taken for an updater, so a setter cannot store a function as a
 * value.
 */
function setterOf<Field extends keyof RestaurantFields>(
  field: Field,
  set: (value: RestaurantFields[Field]) => void,
): Setter<RestaurantFields[Field]> {
  return (next) => set(typeof next === 'function' ? next(store()[field]) : next);
}

/**
 * Null, undefined and NaN are all stored as 0. The full list is always updated, so a code typed
 * for an unused type is kept there.
 */
function paymentCodeSetter(field: keyof PaymentCodes) {
  return ({ id }: PaymentType, value?: number | null) => {
    const change = { [field]: value || 0 };
    formSetters.setAllPaymentTypes((types) => withChange(types, id, change));
    // A new used list rebuilds the cards, which would discard what is typed into an unused one.
    if (store().restSettUsedPaymentTypes.some((used) => used.id === id)) {
      // Reached only if the type is in use, so that both lists then hold the same code.
      formSetters.setUsedPaymentTypes((used) => withChange(used, id, change));
    }
  };
}
