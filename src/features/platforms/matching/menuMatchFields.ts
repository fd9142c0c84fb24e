import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import type { BranchMenuProduct } from '@/data/integrations/integrationTypes';
import type { TrendyolSettings, TrendyolStoreEntry } from '../trendyol/trendyolSettings';
import type {
  GetirProductMatch,
  MigrosProductMatch,
  SheetRow,
  TrendyolProductMatch,
  YemeksepetiProductMatch,
} from './productMatchTypes';

/** A store with the credentials of its seller. */
export interface TrendyolStoreChoice extends TrendyolStoreEntry {
  apiKey: string;
  apiSecret: string;
}

/** The dialog that links one platform product to a menu portion. */
const editor = <Row>() => ({
  loading: false,
  addMatchingVisible: false,
  selectedProduct: null as Row | null,
  selectedCloudProduct: null as BranchMenuProduct | null,
  searchQuery: '',
});

const lists = <Row>() => ({
  productMatches: [] as Row[],
  branchMenuProducts: [] as BranchMenuProduct[],
  integrationMatches: [] as IntegrationMatch[],
});

export const createMenuMatchFields = () => ({
  intMTrendyol: {
    ...editor<TrendyolProductMatch>(),
    ...lists<TrendyolProductMatch>(),
    stores: [] as TrendyolStoreChoice[],
    selectedStore: null as TrendyolStoreChoice | null,
    trendyolSettings: null as TrendyolSettings | null,
  },
  intMGetir: {
    ...editor<GetirProductMatch>(),
    // The Getir page keeps its lists in the package order store; no action sets these.
    ...lists<GetirProductMatch>(),
    selectedIntegrator: '',
    hasChanges: false,
    getirToken: null as string | null,
    selectedRestaurantApiKey: null as string | null,
  },
  intMYemeksepeti: {
    ...editor<YemeksepetiProductMatch>(),
    ...lists<YemeksepetiProductMatch>(),
    /** The step of the sheet import, from 0. */
    currentStep: 0,
    /** In per cent. */
    uploadProgress: 0,
    remainingTime: '',
    originalExcelData: [] as SheetRow[],
    hasChanges: false,
    fileMeta: null as { name: string; size: number; type: string } | null,
  },
  intMMigros: {
    ...editor<MigrosProductMatch>(),
    menusLoading: false,
    menus: [] as { id: number; storeGroupId: number; name: string }[],
    selectedMenuId: null as number | null,
    configs: [] as unknown[],
    selectedConfigIndex: 0,
  },
});

export type MenuMatchFields = ReturnType<typeof createMenuMatchFields>;
