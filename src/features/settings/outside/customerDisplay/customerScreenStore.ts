/*
 * Keeps the state of the customer's page and of its terminal picker in one store, as two groups of
 * fields that are reset separately. The group setters accept some fields without the `csp` prefix
 * and add it before writing. Customer data has its own setter, which also works out the emptiness
 * flag. Both resets are registered with `resetWithSession`.
 */
import type { Terminal } from '@/core/session/btmStore';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import type { CustomerScreenSettings } from '@/data/customerScreen/customerScreenTypes';
import { resetWithSession } from '@/features/settings/store/resetWithSession';

interface CustomerData {
  ticket?: { products?: unknown[] | null } | null;
  [member: string]: unknown;
}

/**
 * A function and not a constant, so that each reset takes the current time for `cspCurrentDate`
 * instead of the time the module was loaded.
 */
const newPage = () => ({
  cspCustomerData: null as CustomerData | null,
  cspTerminalData: null as object | null,
  cspSettings: null as CustomerScreenSettings | null,
  /** There are no ticket lines to show. */
  cspIsEmpty: true,
  cspCurrentDate: new Date().toISOString(),
  cspIsModalOpen: false,
  cspCurrentSlideIndex: 0,
  cspHasImages: false,
});

const TERMINAL_PICKER = {
  cspTerminals: [] as Terminal[],
  cspSelectedTerminalId: null as string | null,
  cspIsLoading: false,
};

type Page = ReturnType<typeof newPage>;
type Fields = Page & typeof TERMINAL_PICKER;

/** Some fields of a group, named without the prefix: `isEmpty` for `cspIsEmpty`. */
type Unprefixed<Group> = {
  /**
   * The type-level counterpart of `withPrefix`: `cspIsEmpty` loses `csp` and becomes `isEmpty`. A
   * field without the prefix maps to `never` and drops out. The two must follow the same naming
   * rule, or a setter would accept names that it writes elsewhere.
   */
  [Field in keyof Group as Field extends `csp${infer Name}` ? Uncapitalize<Name> : never]?: Group[Field];
};

export const createCustomerScreenSlice = (set: StoreSet<Fields>) => ({
  ...newPage(),
  ...TERMINAL_PICKER,
  ...fieldSetters(set, 'csp', {
    cspSetTerminalList: 'cspTerminals',
    cspSetSelectedTerminalId: 'cspSelectedTerminalId',
  }),
  cspSetPageField: (fields: Unprefixed<Page>) => set(withPrefix(fields), false, 'csp/setPageField'),
  cspSetPageData: (data: CustomerData | null) => {
    const products = data?.ticket?.products;
    // A missing ticket, null products and an empty list all count as empty. The flag is written in
    // the same `set` as the data, so no subscriber sees new data with the old flag.
    const cspIsEmpty = !Array.isArray(products) || products.length === 0;
    set({ cspCustomerData: data, cspIsEmpty }, false, 'csp/setPageData');
  },
  cspIncrementSlideIndex: () =>
    set(
      (page) => {
        // Without settings or images the divisor is 1 and the index becomes 0; a remainder by 0
        // would store NaN.
        page.cspCurrentSlideIndex = (page.cspCurrentSlideIndex + 1) % (page.cspSettings?.images?.length || 1);
      },
      false,
      'csp/incrementSlideIndex',
    ),
  cspResetPage: () => set(newPage(), false, 'csp/resetPage'),
  cspSetTerminalModalField: (fields: Unprefixed<typeof TERMINAL_PICKER>) =>
    set(withPrefix(fields), false, 'csp/setTerminalModalField'),
  cspResetTerminalModal: fieldReset(set, 'csp/resetTerminalModal', TERMINAL_PICKER),
});

/** The state of a page that faces the customer, and of its terminal picker. */
export const useCustomerScreenStore = createZopStore('CustomerScreen', createCustomerScreenSlice, {
  excludedFields: Object.keys({ ...newPage(), ...TERMINAL_PICKER }),
});

resetWithSession(() => {
  useCustomerScreenStore.getState().cspResetPage();
  useCustomerScreenStore.getState().cspResetTerminalModal();
});

/**
 * Turns `isModalOpen` into `cspIsModalOpen`. Fields that are not passed stay as they are, while
 * one passed as undefined is stored as null. This constant is defined after the store is created,
 * which works because the slice uses it just inside setters that run later.
 */
const withPrefix = (fields: object): Partial<Fields> =>
  Object.fromEntries(
    Object.entries(fields).map(([name, value]) => [
      `csp${name.charAt(0).toUpperCase()}${name.slice(1)}`,
      value ?? null,
    ]),
  );
