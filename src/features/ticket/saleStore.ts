/*
 * Holds the sale screen's state in one store: category and product lists, selections, display
 * flags, the tag form and the numpad. INITIAL supplies both the start values and the field types.
 * Generated setters write single fields, while the written-out actions either derive a new value
 * from the present one or put several fields in place with one update. At the end the module also
 * subscribes to property group changes, so importing it is enough to keep outdated products off
 * the grid.
 */
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { memberSetters } from '@/core/store/memberSetters';
import type { Product, SalesCategory } from '@/data/menu/menuTypes';
import { onPropertyGroupsChanged } from '@/data/propertyGroups/propertyGroupEvents';
import type { TicketTag, TicketTagGroup } from '@/data/tags/tagTypes';

/**
 * The start value of the tag form and also what resetTicketTagForm puts back, so a member added
 * here is reset as well. It still needs its own entry in memberSetters to be settable.
 */
const NO_TAGS = {
  selectedTags: [] as (TicketTag & { selected?: boolean })[],
  freeTagValue: '',
  saving: false,
};

/**
 * The casts widen the types, as a bare [] or null would not admit what is stored later. A field
 * added here joins the slice, the reset of the screen and the excluded fields by itself. To
 * survive the reset it must also be taken out of SCREEN_FIELDS below.
 */
const INITIAL = {
  saleCategories: [] as SalesCategory[],
  /** The category bar and the sub-category row. */
  saleParentCategories: [] as SalesCategory[],
  saleSubCategories: [] as SalesCategory[],
  saleSelectedCategory: null as SalesCategory | null,
  saleSelectedSubCategory: null as SalesCategory | null,
  saleProducts: [] as Product[],
  /** The product grid: a category's products or the search results. */
  saleFilteredProducts: [] as Product[],
  /** The product whose dialog or unit choice is open. */
  saleSelectedProduct: null as Product | null,
  saleSelectedTagGroup: null as TicketTagGroup | null,
  saleSearchText: '',
  saleIsFullScreen: false,
  saleCategoryLayoutMode: 'sidebar',
  saleShowCustomerScreen: false,
  saleShowProductImages: false,
  saleShowProductActions: false,
  /** True while the sale screen initialises. */
  saleLoading: true,
  saleIsHolding: false,
  saleIsTableOrderScreen: false,
  saleIsNewPackOrder: false,
  /** The product chosen last has no image. */
  saleIsEmpty: true,
  salePavoEnabled: false,
  saleBekoEnabled: false,
  saleBekoConnected: false,
  /** Lines that lack a mandatory property; the basket marks them. */
  saleInvalidPropertyTransactionIds: [] as string[],
  saleIsPaymentFooterExpanded: false,
  saleMobileActiveTab: 'products' as 'products' | 'basket',
  saleIsMobileActionPanelOpen: false,
  saleIsMobileSearchActive: false,
  saleProductCardSettingsLoading: true,
  saleTicketTagForm: NO_TAGS,
  /** The order is sent once its mandatory tags have a value. */
  saleSendsAfterTags: false,
  saleShowNumpad: false,
  saleIsNumpadPinned: false,
  saleNumpadValue: '',
};
type SaleFields = typeof INITIAL;

/** The payment device's state survives a reset of the sale screen. */
const { saleBekoEnabled: _enabled, saleBekoConnected: _connected, ...SCREEN_FIELDS } = INITIAL;

/**
 * What the screen shows for a chosen category. The names lack the store's prefix, so
 * setSaleCategoryDisplayResult maps them one by one, and a member added here has no effect until
 * it is mapped there.
 */
export interface CategoryDisplayResult {
  categories: SalesCategory[];
  products: Product[];
  parentCategories: SalesCategory[];
  subCategories: SalesCategory[];
  selectedCategory: SalesCategory | null;
  selectedSubCategory: SalesCategory | null;
  filteredProducts: Product[];
}

/**
 * Uses the store's own field names, so a batch can go to the store without mapping. Pick keeps the
 * fields required: a caller must give a value for saleLoading together with the lists.
 */
type SaleScreenInitBatch = Pick<
  SaleFields,
  | 'saleLoading'
  | 'saleIsTableOrderScreen'
  | 'saleIsNewPackOrder'
  | 'saleCategories'
  | 'saleProducts'
  | 'saleParentCategories'
  | 'saleSubCategories'
  | 'saleSelectedCategory'
  | 'saleSelectedSubCategory'
  | 'saleFilteredProducts'
>;

/**
 * Counts characters, not digits: the comma and leading zeros use up places too.
 */
const MAX_NUMBER_LENGTH = 10;

/**
 * Builds the fields and actions of the store. The updates given to `change` assign to the state
 * they receive and return nothing, so they depend on a `set` that accepts such functions. Labels
 * get the prefix "sale/", as in "sale/toggleNumpad".
 */
export const createSaleSlice = (set: StoreSet<SaleFields>) => {
  const change = (label: string, update: (sale: SaleFields) => void) => set(update, false, `sale/${label}`);

  return {
    ...INITIAL,
    ...fieldSetters(set, 'sale', {
      setSaleCategories: 'saleCategories',
      setSaleParentCategories: 'saleParentCategories',
      setSaleSubCategories: 'saleSubCategories',
      setSaleSelectedCategory: 'saleSelectedCategory',
      setSaleSelectedSubCategory: 'saleSelectedSubCategory',
      setSaleProducts: 'saleProducts',
      setSaleFilteredProducts: 'saleFilteredProducts',
      setSaleSelectedProduct: 'saleSelectedProduct',
      setSaleSelectedTagGroup: 'saleSelectedTagGroup',
      setSaleSearchText: 'saleSearchText',
      setSaleIsFullScreen: 'saleIsFullScreen',
      setSaleCategoryLayoutMode: 'saleCategoryLayoutMode',
      setSaleShowCustomerScreen: 'saleShowCustomerScreen',
      setSaleShowProductImages: 'saleShowProductImages',
      setSaleShowProductActions: 'saleShowProductActions',
      setSaleLoading: 'saleLoading',
      setSaleIsHolding: 'saleIsHolding',
      setSaleIsTableOrderScreen: 'saleIsTableOrderScreen',
      setSaleIsNewPackOrder: 'saleIsNewPackOrder',
      setSaleIsEmpty: 'saleIsEmpty',
      setSalePavoEnabled: 'salePavoEnabled',
      setSaleBekoEnabled: 'saleBekoEnabled',
      setSaleBekoConnected: 'saleBekoConnected',
      setSaleInvalidPropertyTransactionIds: 'saleInvalidPropertyTransactionIds',
      setSalePaymentFooterExpanded: 'saleIsPaymentFooterExpanded',
      setSaleMobileActiveTab: 'saleMobileActiveTab',
      setSaleMobileActionPanelOpen: 'saleIsMobileActionPanelOpen',
      setSaleMobileSearchActive: 'saleIsMobileSearchActive',
      setSaleProductCardSettingsLoading: 'saleProductCardSettingsLoading',
      setSaleSendsAfterTags: 'saleSendsAfterTags',
      setSaleShowNumpad: 'saleShowNumpad',
      setSaleNumpadPinned: 'saleIsNumpadPinned',
      setSaleNumpadValue: 'saleNumpadValue',
    }),
    ...memberSetters(set, ['sale', ''], 'saleTicketTagForm', {
      setTicketTagSelectedTags: 'selectedTags',
      setTicketTagFreeTagValue: 'freeTagValue',
      setTicketTagSaving: 'saving',
    }),
    resetTicketTagForm: fieldReset(set, 'sale/resetTicketTagForm', { saleTicketTagForm: NO_TAGS }),

    toggleSalePaymentFooterExpanded: () =>
      change('togglePaymentFooterExpanded', (sale) => {
        sale.saleIsPaymentFooterExpanded = !sale.saleIsPaymentFooterExpanded;
      }),
    toggleSaleMobileActiveTab: () =>
      change('toggleMobileActiveTab', (sale) => {
        sale.saleMobileActiveTab = sale.saleMobileActiveTab === 'products' ? 'basket' : 'products';
      }),
    toggleSaleMobileActionPanel: () =>
      change('toggleMobileActionPanel', (sale) => {
        sale.saleIsMobileActionPanelOpen = !sale.saleIsMobileActionPanelOpen;
      }),

    // Does nothing while the numpad is pinned, whether it is open or closed. setSaleShowNumpad
    // ignores the pin and is the way to show or hide it regardless.
    toggleSaleNumpad: () =>
      change('toggleNumpad', (sale) => {
        if (!sale.saleIsNumpadPinned) sale.saleShowNumpad = !sale.saleShowNumpad;
      }),
    // Gives way to the pin like the toggle, but can be called repeatedly: a closed numpad stays
    // closed.
    closeSaleNumpad: () =>
      change('closeNumpad', (sale) => {
        if (!sale.saleIsNumpadPinned) sale.saleShowNumpad = false;
      }),
    // Changes the pin alone. After unpinning, an open numpad stays until the next toggle or close.
    toggleSaleNumpadPin: () =>
      change('toggleNumpadPin', (sale) => {
        sale.saleIsNumpadPinned = !sale.saleIsNumpadPinned;
      }),
    clearSaleNumpadValue: fieldReset(set, 'sale/clearNumpadValue', { saleNumpadValue: '' }),
    /** A digit, "," or "backspace". */
    saleNumpadKeyPress: (key: string) =>
      change('numpadKeyPress', (sale) => {
        sale.saleNumpadValue = typeKey(sale.saleNumpadValue, key);
      }),

    // Writes the seven fields in one update, so that no subscriber sees the new category beside
    // the products of the old one. Separate setters would pass through such mixed states.
    setSaleCategoryDisplayResult: (result: CategoryDisplayResult) =>
      set(
        {
          saleCategories: result.categories,
          saleProducts: result.products,
          saleParentCategories: result.parentCategories,
          saleSubCategories: result.subCategories,
          saleSelectedCategory: result.selectedCategory,
          saleSelectedSubCategory: result.selectedSubCategory,
          saleFilteredProducts: result.filteredProducts,
        },
        false,
        'sale/setCategoryDisplayResult',
      ),
    setSaleScreenInitBatch: (batch: SaleScreenInitBatch) => set(batch, false, 'sale/setSaleScreenInitBatch'),
    resetSaleScreenState: fieldReset(set, 'sale/resetState', SCREEN_FIELDS),
  };
};

/**
 * Returns the numpad text after one key. Backspace is tested first, so it also works on a full
 * value, and on an empty one it leaves the text empty. Other keys are appended as they are: "00"
 * and "7" give "007", and a comma pressed first gives ",".
 */
function typeKey(value: string, key: string): string {
  if (key === 'backspace') return value.slice(0, -1);
  // An ignored key leaves the value as it was. With "1,", a second comma is dropped but a 5 gives
  // "1,5"; with the ten characters of "1000000,25", each further digit is dropped.
  if (value.length >= MAX_NUMBER_LENGTH || (key === ',' && value.includes(','))) return value;
  return value + key;
}

/** Sale screen state other than the ticket. Not persisted. */
export const useSaleStore = createZopStore('Sale', createSaleSlice, { excludedFields: Object.keys(INITIAL) });

// Registered once, when the module loads. Both lists are emptied, as clearing saleProducts alone
// would leave the old products on the grid. Categories and the selected product stay as they are.
onPropertyGroupsChanged(() => {
  const { setSaleProducts, setSaleFilteredProducts } = useSaleStore.getState();
  setSaleProducts([]);
  setSaleFilteredProducts([]);
});
