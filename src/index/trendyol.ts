// The Trendyol Yemek connector. Its settings, states and match calls are also in ./platforms.
export { createProcessTime as getTrendyolProcessTime } from '@/core/utils/dates';
export { newGuid as createTrendyolGuidId } from '@/core/utils/text';
export * from '@/features/platforms/outside/trendyol/orders/notificationAudio';
export * from '@/features/platforms/outside/trendyol/orders/packageForm';
export * from '@/features/platforms/trendyol/api/circuitBreaker';
export {
  createTrendyolAuthString,
  createTrendyolUserAgent,
  findSupplier,
  isValidTrendyolRestaurant,
} from '@/features/platforms/trendyol/api/suppliers';
export {
  changeTrendyolOrderStatus,
  getTrendyolOrders,
  getTrendyolRestaurantProducts,
  getTrendyolRestaurants,
  type TrendyolPackagePage,
  type TrendyolSaleStatusParams,
  type TrendyolStore,
  updateTrendyolRestaurantProductSaleStatus,
  updateTrendyolRestaurantStatus,
} from '@/features/platforms/trendyol/api/trendyolApi';
export * from '@/features/platforms/trendyol/filteredStoreProductsQuery';
export type { TrendyolOperationResult } from '@/features/platforms/trendyol/operationResult';
export {
  formatTrendyolAddress,
  getTrendyolCustomerName,
  getTrendyolPaymentTypeText,
} from '@/features/platforms/trendyol/orders/orderTexts';
export * from '@/features/platforms/trendyol/orders/orderTimes';
export type { TrendyolOrder } from '@/features/platforms/trendyol/orders/orderTypes';
export * from '@/features/platforms/trendyol/orders/statusMaps';
export type { TrendyolBulkImportResult } from '@/features/platforms/trendyol/tickets/importOrders';
export { findTrendyolMatchingProduct } from '@/features/platforms/trendyol/tickets/matchLines';
export * from '@/features/platforms/trendyol/tickets/ticketLines';
export * from '@/features/platforms/trendyol/tickets/trendyolOrderService';
export * from '@/features/platforms/trendyol/trendyolFullService';
export * from '@/features/platforms/trendyol/trendyolMatches';
export * from '@/features/platforms/trendyol/trendyolMatchService';
export type { TrendyolRestaurant as TrendyolRestaurantEntry } from '@/features/platforms/trendyol/trendyolSettings';
export * from '@/features/platforms/trendyol/trendyolSettings';
export * from '@/features/platforms/trendyol/trendyolStates';
