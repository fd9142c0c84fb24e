// The Yemeksepeti connector. Its default settings, enumerations and records are in platforms.ts.
export { newGuid as createGuidId } from '@/core/utils/text';
export {
  deleteIntegrationMatches,
  getAllIntegrationMatches,
  getDefaultIntegrationMatches,
  getResetIntegrationMatch,
  setIntegrationMatches,
} from '@/data/integrations/integrationMatches';
export { postIntegration } from '@/data/integrations/relay';
export type { YemeksepetiProductMatch as ProductMatch } from '@/features/platforms/matching/productMatchTypes';
export { login, login as yemeksepetiLogin } from '@/features/platforms/yemeksepeti/api/middlewareSession';
export {
  changeOrderStatus,
  getOrders,
  getUnixTimestamp,
  updatePluginStatus,
} from '@/features/platforms/yemeksepeti/api/orderCalls';
export {
  changeRestaurantStatus,
  getAvailabilityStatus,
  getAvailabilityStatus as getYemeksepetiAvailabilityStatus,
  submitCatalog,
  updateCatalogItem,
} from '@/features/platforms/yemeksepeti/api/vendorCalls';
export {
  downloadMatchingExcel,
  processExcelFile,
  validateExcelHeaders,
} from '@/features/platforms/yemeksepeti/matching/menuSheet';
export * from '@/features/platforms/yemeksepeti/orders/customerInfo';
export { findYemeksepetiCategory } from '@/features/platforms/yemeksepeti/orders/defaultProduct';
export {
  calculateSelectedToppingsTotal,
  createProcessedProduct,
  createUnmatchedProduct,
} from '@/features/platforms/yemeksepeti/orders/orderLines';
export { parseOrderInfo, parseOrderInfoSafely } from '@/features/platforms/yemeksepeti/orders/orderText';
export { getProcessTime } from '@/features/platforms/yemeksepeti/orders/orderTicket';
export { getSelectedToppings } from '@/features/platforms/yemeksepeti/selectedToppings';
export { playAudio } from '@/features/platforms/yemeksepeti/status/notification';
export {
  YemeksepetiFullService,
  yemeksepetiFullService,
} from '@/features/platforms/yemeksepeti/yemeksepetiFullService';
export {
  getYemeksepetiSettings,
  updateYemeksepetiSettings,
} from '@/features/platforms/yemeksepeti/yemeksepetiSettings';
export { TicketStatus } from '@/features/platforms/yemeksepeti/yemeksepetiStates';
