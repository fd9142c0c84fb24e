/*
 * Holds the state of the matching pages, one field per platform, with setters that each write one
 * member of that field. Every setter and reset carries an action name that starts with the
 * platform's path. The initial values come from `createMenuMatchFields`, which also supplies the
 * fresh values for resets and the list of fields to exclude. A reset from a page touches one
 * platform, while a change of branch or the end of the session clears all of them.
 */
import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { memberSetters } from '@/core/store/memberSetters';
import { createMenuMatchFields, type MenuMatchFields } from './menuMatchFields';
import type { YemeksepetiProductMatch } from './productMatchTypes';

/**
 * The tables below map an action's name to the member it sets. Where a pair is given, the second
 * text names the setter as well. A key must stay unique across the platforms, since all the tables
 * are spread into one object and a later duplicate would silently replace an earlier one.
 */
export const createIntegrationMenuMatchSlice = (set: StoreSet<MenuMatchFields>) => ({
  ...createMenuMatchFields(),

  ...memberSetters(set, ['intMenuMatch/trendyol', 'IntMatchTrendyol'], 'intMTrendyol', {
    setIntMatchTrendyolLoading: 'loading',
    setIntMatchTrendyolAddMatchingVisible: ['addMatchingVisible', 'setAddVisible'],
    setIntMatchTrendyolSelectedProduct: 'selectedProduct',
    setIntMatchTrendyolSelectedCloudProduct: ['selectedCloudProduct', 'setSelectedCloud'],
    setIntMatchTrendyolSearchQuery: ['searchQuery', 'setSearch'],
    setIntMatchTrendyolProductMatches: 'productMatches',
    setIntMatchTrendyolBranchMenuProducts: 'branchMenuProducts',
    setIntMatchTrendyolIntegrationMatches: 'integrationMatches',
    setIntMatchTrendyolStores: 'stores',
    setIntMatchTrendyolSelectedStore: 'selectedStore',
    setIntMatchTrendyolSettings: 'trendyolSettings',
  }),
  resetIntMatchTrendyol: reset(set, 'trendyol', 'intMTrendyol'),

  ...memberSetters(set, ['intMenuMatch/getir', 'IntMatchGetir'], 'intMGetir', {
    setIntMatchGetirLoading: 'loading',
    setIntMatchGetirAddMatchingVisible: ['addMatchingVisible', 'setAddVisible'],
    setIntMatchGetirSelectedProduct: 'selectedProduct',
    setIntMatchGetirSelectedCloudProduct: ['selectedCloudProduct', 'setSelectedCloud'],
    setIntMatchGetirSearchQuery: ['searchQuery', 'setSearch'],
    setIntMatchGetirToken: 'getirToken',
    setIntMatchGetirSelectedRestaurantApiKey: 'selectedRestaurantApiKey',
  }),
  resetIntMatchGetir: reset(set, 'getir', 'intMGetir'),

  ...memberSetters(set, ['intMenuMatch/ys', 'IntMatchYs'], 'intMYemeksepeti', {
    setIntMatchYsLoading: 'loading',
    setIntMatchYsAddMatchingVisible: ['addMatchingVisible', 'setAddVisible'],
    setIntMatchYsSelectedProduct: 'selectedProduct',
    setIntMatchYsSelectedCloudProduct: ['selectedCloudProduct', 'setSelectedCloud'],
    setIntMatchYsSearchQuery: ['searchQuery', 'setSearch'],
    setIntMatchYsProductMatches: 'productMatches',
    setIntMatchYsBranchMenuProducts: 'branchMenuProducts',
    setIntMatchYsIntegrationMatches: 'integrationMatches',
    setIntMatchYsCurrentStep: 'currentStep',
    setIntMatchYsUploadProgress: 'uploadProgress',
    setIntMatchYsRemainingTime: 'remainingTime',
    setIntMatchYsOriginalExcelData: ['originalExcelData', 'setOriginalExcel'],
    setIntMatchYsHasChanges: 'hasChanges',
    setIntMatchYsFileMeta: 'fileMeta',
  }),
  // Changes rows in place and returns nothing, so it depends on a `set` that accepts mutating
  // recipes.
  updateIntMatchYsProductMatch: (integratorId: string, changes: Partial<YemeksepetiProductMatch>) =>
    set(
      ({ intMYemeksepeti }) => {
        // Runs through the whole list without stopping, because a product can fill several rows:
        // with rows a, b, a, a change to "a" reaches the first and third. An unknown id changes
        // nothing.
        for (const row of intMYemeksepeti.productMatches) {
          // Merges: members absent from `changes` keep their values.
          if (row.integratorId === integratorId) Object.assign(row, changes);
        }
      },
      false,
      'intMenuMatch/ys/updateProductMatch',
    ),
  resetIntMatchYs: reset(set, 'ys', 'intMYemeksepeti'),

  ...memberSetters(set, ['intMenuMatch/migros', 'IntMatchMigros'], 'intMMigros', {
    setIntMatchMigrosLoading: 'loading',
    setIntMatchMigrosAddMatchingVisible: ['addMatchingVisible', 'setAddVisible'],
    setIntMatchMigrosSelectedProduct: 'selectedProduct',
    setIntMatchMigrosSelectedCloudProduct: ['selectedCloudProduct', 'setSelectedCloud'],
    setIntMatchMigrosSearchQuery: ['searchQuery', 'setSearch'],
    setIntMatchMigrosMenusLoading: 'menusLoading',
    setIntMatchMigrosMenus: 'menus',
    setIntMatchMigrosSelectedMenuId: 'selectedMenuId',
    setIntMatchMigrosConfigs: 'configs',
    setIntMatchMigrosSelectedConfigIndex: ['selectedConfigIndex', 'setConfigIndex'],
  }),
  resetIntMatchMigros: reset(set, 'migros', 'intMMigros'),
});

/** The state of each platform's matching page. It holds credentials: never persist it. */
export const useIntegrationMenuMatchStore = createZopStore(
  'IntegrationMenuMatch',
  createIntegrationMenuMatchSlice,
  {
    excludedFields: Object.keys(createMenuMatchFields()),
  },
);

/**
 * Passes the fields without the actions, so it relies on `setState` merging. The fields are built
 * anew on each call, so no list or object from before the reset stays in the state.
 */
const resetAll = () => useIntegrationMenuMatchStore.setState(createMenuMatchFields());
// Registered when the module loads. Credentials and matches held here belong to one session and
// branch; without these two calls they would still be there for the next.
onSessionEnded(resetAll);
onBranchChanged(resetAll);

/**
 * A function declaration, so that it is hoisted: the slice may be built above, while the module is
 * still loading. It returns the action instead of running it, and builds the defaults at the time
 * of the call.
 */
function reset(set: StoreSet<MenuMatchFields>, platform: string, field: keyof MenuMatchFields) {
  return () => set({ [field]: createMenuMatchFields()[field] }, false, `intMenuMatch/${platform}/reset`);
}
