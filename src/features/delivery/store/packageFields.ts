/*
 * Supplies the starting values of the package order screen's state, from which the field types are
 * derived as well. createScreenFields builds a new object at each call and asks for the 'today'
 * period again, so a reset does not bring back dates from when the app started. The marketplace
 * values stand apart in a constant that is spread into the full set, because they can also be
 * cleared alone while the filters, dates and modals stay as they are.
 */
import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import type { BranchCourier } from '@/data/integrations/integrationTypes';
import type { TicketTag, TicketTagGroup } from '@/data/tags/tagTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import type { GetirSettings } from '@/features/platforms/getir/getirSettings';
import type { GetirProductMatch, MigrosProductMatch } from '@/features/platforms/matching/productMatchTypes';
import type { TrendyolSettings } from '@/features/platforms/trendyol/trendyolSettings';
import type { YemeksepetiSettings } from '@/features/platforms/yemeksepeti/yemeksepetiSettings';
import type {
  GetirRow,
  MarketplaceRestaurant,
  TrendyolRow,
  YemeksepetiRow,
} from '../marketplace/restaurantRows';
import { OrderStatus, type PackageOrder } from '../model/packageOrder';
import { datesOfPeriod, type PackageOrderPeriod } from '../model/periods';

/**
 * One value in place of two flags, so 'start' and 'end' cannot be active together.
 */
export type DateRangePickerMode = 'none' | 'start' | 'end';
/**
 * Follows the function's result, so a new field is declared only there. The casts matter: a bare
 * null or [] would give a type that refuses the later value.
 */
export type ScreenFields = ReturnType<typeof createScreenFields>;

/**
 * Spreading copies only the references, so each reset puts the same array objects back. Replace
 * these arrays through the store and never push into them here. Clearing also ends the loading
 * state, as that flag is part of the set.
 */
export const NO_MARKETPLACE_DATA = {
  pkgMarketPlaceLoading: false,
  pkgYemeksepetiRestaurants: [] as YemeksepetiRow[],
  pkgYemeksepetiSettings: null as YemeksepetiSettings | null,
  pkgTrendyolRestaurants: [] as TrendyolRow[],
  pkgTrendyolSettings: null as TrendyolSettings | null,
  pkgGetirRestaurants: [] as GetirRow[],
  pkgMigrosMarketplaceRows: [] as MarketplaceRestaurant[],
};

/** The fields that are reset when the screen closes. */
export function createScreenFields() {
  // finishDate is renamed because it fills three fields: the end of the selected range and both
  // temporary dates of the range modal, whose draft therefore starts with equal ends.
  const { startDate, finishDate: today } = datesOfPeriod('today');
  // pkgInitLoading starts as true, so a reset also returns the screen to its initial loading state
  // until a setter or a batch turns it off.
  return {
    pkgInitLoading: true,
    pkgSearchText: '',
    /** The text that the list is filtered by. */
    pkgDebouncedSearchText: '',
    pkgSelectedFilters: [] as OrderStatus[],
    pkgSelectedCourierFilter: [] as string[],
    pkgSelectedPeriod: 'today' as PackageOrderPeriod,
    /** The department whose tickets are listed. */
    pkgSelectedDepartmentId: '',
    pkgSelectedOrderStatus: 'None',
    pkgStartDate: startDate,
    pkgFinishDate: today,
    pkgRangeDates: null as Date[] | null,
    pkgBusinessDate: '',
    pkgCouriers: [] as BranchCourier[],
    pkgIsDummyMode: false,
    pkgStatusFilterOptions: [
      { name: 'Yeni Sipariş', orderStatus: OrderStatus.New },
      { name: 'Hazırlanıyor', orderStatus: OrderStatus.Prepared },
      { name: 'Yolda', orderStatus: OrderStatus.OnDelivery },
      { name: 'Teslim Edilenler', orderStatus: OrderStatus.Delivered },
      { name: 'Ödeme Alınanlar', orderStatus: OrderStatus.IsPaid },
    ],
    pkgShowFilterPanel: false,
    pkgStatusFilterOpen: false,
    pkgCourierFilterOpen: false,

    pkgShowDateRangeModal: false,
    pkgDateRangeModalTempStart: today,
    pkgDateRangeModalTempEnd: today,
    pkgDateRangePickerMode: 'none' as DateRangePickerMode,

    pkgShowCourierModal: false,
    pkgSelectedOrderForCourier: null as PackageOrder | null,
    pkgAssignCourierSelected: null as TicketTag | null,
    pkgAssignCourierSaving: false,

    pkgFallbackTicketTagGroups: [] as TicketTagGroup[],
    pkgShowTicketTagsModal: false,
    pkgSelectedTagGroupForTags: null as TicketTagGroup | null,
    pkgSelectedOrderForTags: null as PackageOrder | null,
    pkgTicketForTags: null as Ticket | null,

    pkgShowMarketPlaceModal: false,
    pkgIsLoadingRestaurantStatus: false,
    pkgGetirSettingsForModal: null as GetirSettings | null,
    ...NO_MARKETPLACE_DATA,

    // The menu matching pages of Getir and Migros Yemek.
    pkgGetirIntegrationMatches: [] as IntegrationMatch[],
    pkgGetirProductMatches: [] as GetirProductMatch[],
    pkgGetirSelectedIntegrator: '',
    pkgGetirHasChanges: false,
    pkgGetirPollingRestartToken: 0,
    pkgMigrosIntegrationMatches: [] as IntegrationMatch[],
    pkgMigrosProductMatches: [] as MigrosProductMatch[],
    pkgMigrosSelectedIntegrator: '',
    pkgMigrosHasChanges: false,
  };
}
