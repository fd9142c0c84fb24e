import type { GetirRestaurantInfo } from '@/features/platforms/getir/getirTypes';
import type { DeliveryHeroRestaurant } from '@/features/platforms/yemeksepeti/yemeksepetiSettings';

/** One restaurant in the marketplace dialog. */
export interface MarketplaceRestaurant {
  isOpen?: boolean;
  /** A status change is in flight. */
  toggling: boolean;
}

export type YemeksepetiRow = MarketplaceRestaurant & DeliveryHeroRestaurant;

export interface TrendyolRow extends MarketplaceRestaurant {
  id: string | number;
  name?: string;
  supplierId?: string | number;
  workingStatus: string;
}

export type GetirRow = MarketplaceRestaurant &
  Pick<GetirRestaurantInfo, 'id' | 'name' | 'status' | 'restaurantApiKey'>;

export const GETIR_STATUS = { open: 100, closed: 200 };

export const getYemeksepetiRowId = (row: YemeksepetiRow): string => row.restaurantRemoteId;
export const getRowId = (row: TrendyolRow | GetirRow): string => String(row.id);
