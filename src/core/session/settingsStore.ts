/*
 * Keeps currency, tax rate, language, theme and printers in a persisted store that starts from
 * fixed defaults. Plain setters replace whole fields, while the printer actions pass the store an
 * updater that edits the state it is handed in place and returns nothing. A bulk update translates
 * short member names into field names before it writes.
 */
import { createZopStore, type StoreSet } from '../store/createZopStore';
import { fieldSetters } from '../store/fieldSetters';
import { registerCriticalStore } from '../store/hydration';

export type SettingsTheme = 'light' | 'dark' | 'system';

export interface SettingsPrinter {
  id: string;
  isDefault: boolean;
}

interface SettingsFields {
  settingsCurrency: string;
  settingsCurrencySymbol: string;
  /** A fraction. */
  settingsTaxRate: number;
  settingsLanguage: string;
  settingsTheme: SettingsTheme;
  settingsPrinters: SettingsPrinter[];
}

const DEFAULTS: SettingsFields = {
  settingsCurrency: 'TRY',
  settingsCurrencySymbol: '₺',
  settingsTaxRate: 0.18,
  settingsLanguage: 'tr',
  settingsTheme: 'light',
  settingsPrinters: [],
};

interface SettingsUpdate {
  currency?: string;
  currencySymbol?: string;
  taxRate?: number;
  language?: string;
  theme?: SettingsTheme;
  printers?: SettingsPrinter[];
}

/**
 * The Record type forces an entry here for each member of SettingsUpdate. Without one,
 * updateSettingsAll would write that member's value under the key "undefined".
 */
const FIELD_OF: Record<keyof SettingsUpdate, keyof SettingsFields> = {
  currency: 'settingsCurrency',
  currencySymbol: 'settingsCurrencySymbol',
  taxRate: 'settingsTaxRate',
  language: 'settingsLanguage',
  theme: 'settingsTheme',
  printers: 'settingsPrinters',
};

export const createSettingsSlice = (set: StoreSet<SettingsFields>) => {
  const changePrinters = (label: string, change: (printers: SettingsPrinter[]) => void) =>
    set((settings) => change(settings.settingsPrinters), false, `settings/${label}`);

  return {
    ...DEFAULTS,
    ...fieldSetters(set, 'settings', {
      setSettingsTheme: 'settingsTheme',
      setSettingsLanguage: 'settingsLanguage',
      setSettingsTaxRate: 'settingsTaxRate',
    }),
    setSettingsCurrency: ({ currency, symbol }: { currency: string; symbol: string }) =>
      set({ settingsCurrency: currency, settingsCurrencySymbol: symbol }, false, 'settings/setCurrency'),
    // `void` discards the new length that push returns, so the updater gives no result beside its
    // change in place.
    addSettingsPrinter: (printer: SettingsPrinter) =>
      changePrinters('addPrinter', (printers) => void printers.push(printer)),
    updateSettingsPrinter: (printer: SettingsPrinter) =>
      changePrinters('updatePrinter', (printers) => {
        const at = printers.findIndex(({ id }) => id === printer.id);
        // findIndex gives -1 for an unknown id; the check then leaves the list as it was instead
        // of setting a stray property at -1.
        if (at >= 0) printers[at] = printer;
      }),
    removeSettingsPrinter: (printerId: string) =>
      set(
        (settings) => {
          settings.settingsPrinters = settings.settingsPrinters.filter(({ id }) => id !== printerId);
        },
        false,
        'settings/removePrinter',
      ),
    setDefaultSettingsPrinter: (printerId: string) =>
      changePrinters('setDefaultPrinter', (printers) => {
        // One pass both sets and clears the flag: with ids a and b, choosing b makes a false and b
        // true. An unknown id leaves no printer as default.
        for (const printer of printers) printer.isDefault = printer.id === printerId;
      }),
    updateSettingsAll: (update: SettingsUpdate) => {
      // Members passed as undefined are dropped, so they cannot overwrite a setting, while 0 and
      // empty text count as given. For example, { taxRate: 0, theme: undefined } writes just
      // settingsTaxRate: 0.
      const given = Object.entries(update).filter(([, value]) => value !== undefined);
      const fields = given.map(([member, value]) => [FIELD_OF[member as keyof SettingsUpdate], value]);
      set(Object.fromEntries(fields), false, 'settings/updateAll');
    },
  };
};

/** Preferences of this device. Screens read the theme and the currency symbol. */
export const useSettingsStore = createZopStore('Settings', createSettingsSlice, {
  persistKey: 'zuvori-settings',
  storedShapes: { settingsPrinters: [{ id: '' }] },
});
registerCriticalStore(useSettingsStore.persist, 'Settings');
