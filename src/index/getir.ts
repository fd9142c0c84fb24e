// The Getir Yemek connector. Its settings and enumerations are in platforms.ts.
export {
  clearAuthResponse,
  ensureAuthenticated,
  getAuthResponse,
  getAuthToken,
  getirAuthService,
  getirAuthService as getirAuthServiceDefault,
  getRestaurantInfo,
  login,
  setAuthResponse,
} from '@/features/platforms/getir/getirAuthService';
export * from '@/features/platforms/getir/getirMarketplaceMenu';
export * from '@/features/platforms/getir/getirMenuMatchService';
export { getirMenuMatchService as getirMenuMatchServiceDefault } from '@/features/platforms/getir/getirMenuMatchService';
export * from '@/features/platforms/getir/getirOrderService';
export { getirOrderService as getirOrderServiceDefault } from '@/features/platforms/getir/getirOrderService';
export { convertGetirOrderToPackageFormat } from '@/features/platforms/getir/getirPackageFormat';
export * from '@/features/platforms/getir/getirRestaurantService';
export { getirRestaurantService as getirRestaurantServiceDefault } from '@/features/platforms/getir/getirRestaurantService';
export { default, getirService } from '@/features/platforms/getir/getirService';
export {
  getGetirSettings,
  getirSettingsService,
  getirSettingsService as getirSettingsServiceDefault,
} from '@/features/platforms/getir/getirSettings';
export * from '@/features/platforms/getir/getirStartup';
export type * from '@/features/platforms/getir/getirTypes';
export {
  getirPrintService,
  getirPrintService as getirPrintServiceDefault,
  type OnlinePrintCallbacks,
} from '@/features/platforms/getir/tickets/getirPrintService';
export {
  getirProductService,
  getirProductService as getirProductServiceDefault,
} from '@/features/platforms/getir/tickets/getirProductService';
export {
  getirTicketService,
  getirTicketService as getirTicketServiceDefault,
} from '@/features/platforms/getir/tickets/getirTicketService';
