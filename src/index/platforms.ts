// The settings, enumerations and records of the delivery platforms.
export type { ConnectorCallbacks } from '@/features/platforms/connectorCallbacks';
export * from '@/features/platforms/getir/getirSettings';
export * from '@/features/platforms/getir/getirStates';
export * from '@/features/platforms/kiraz/kirazSettings';
export type { MarketplaceSkipReason } from '@/features/platforms/marketplace';
export type { MenuMatchContext } from '@/features/platforms/matching/matchContext';
export type * from '@/features/platforms/matching/productMatchTypes';
export * from '@/features/platforms/migros/migrosSettings';
export {
  IntegrationCompanyType as FoodDeliveryCompanyType,
  ZuvORIOrderStates,
} from '@/features/platforms/orderStates';
export * from '@/features/platforms/outside/kiraz/kirazStates';
export type { OrderSaveCallbacks, OrderSaveResult } from '@/features/platforms/tickets/savedOrders';
export * from '@/features/platforms/trendyol/trendyolMatches';
export * from '@/features/platforms/trendyol/trendyolSettings';
export * from '@/features/platforms/trendyol/trendyolStates';
export * from '@/features/platforms/yemeksepeti/middlewareProtocol';
export type * from '@/features/platforms/yemeksepeti/orderTypes';
export * from '@/features/platforms/yemeksepeti/yemeksepetiSettings';
export * from '@/features/platforms/yemeksepeti/yemeksepetiStates';
