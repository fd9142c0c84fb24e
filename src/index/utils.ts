export { applyPreReloadThemeBridge, prepareFullPageReloadPreserveUi } from '@/core/session/pageTheme';
export {
  getDepartmentType,
  getDepartmentTypeFromString,
  isPackageDepartment,
  normalizeDepartmentType,
} from '@/core/types/departmentType';
export { clamp, formatCurrency } from '@/core/utils/amounts';
export {
  calculateTableTime,
  createProcessTime,
  formatDate,
  formatDateTime,
  formatTime,
  getLocalDate,
  parseDateSafe,
} from '@/core/utils/dates';
export { deepClone, groupBy, isEmpty, sortBy } from '@/core/utils/objects';
export { capitalize, isValidEmail, isValidPhone, randomId, slugify, truncate } from '@/core/utils/text';
export { debounce, throttle } from '@/core/utils/timing';
export {
  convertUnit,
  formatItemQuantity,
  getConvertibleUnits,
  priceToQuantity,
  quantityToPrice,
} from '@/data/menu/unitConversion';
export { convertToPrinterMaps, filterCashDrawerPrinters } from '@/data/printers/printerRows';
export * from '@/data/support/supportStages';
export * from '@/data/support/supportTicketView';
export { mapSalesRegionsToTableRegions } from '@/data/tables/tableRegions';
export {
  calculateGiftedTicketTotals,
  calculateProductGrossTotal,
  calculateTicketRemainingAmount,
  calculateTicketTagDiscount,
  calculateTicketTagServiceFree,
  calculateTicketTotals,
  getDiscountPrice,
  getPaymentAmount,
  validateDiscountAmount,
  validateServiceFreeAmount,
} from '@/data/tickets/ticketTotals';
export { calculateElapsedTime } from '@/features/businessday/cycleTimes';
export {
  buildCaseFlatListItems,
  filterCaseTransactions,
  mergedCaseRowSortValues,
  sortCaseTransactions,
  sortMergedCaseRows,
} from '@/features/cashdesk/caseRows';
export {
  DEFAULT_PAYMENT_METHODS,
  formatDateDisplay,
  formatDateForApi,
  formatPaymentMethod,
  getColorForPaymentMethod,
  getTransactionTypeLabel,
} from '@/features/cashdesk/caseTexts';
export { initPackageOrderCommon } from '@/features/delivery/controller/initPackageOrderCommon';
export { runYemeksepetiBootstrap } from '@/features/delivery/controller/yemeksepetiBootstrap';
export * from '@/features/delivery/model/groupOrders';
export {
  areOrdersEqual,
  mapTicketToPackageOrder,
  STATUS_FILTER_OPTIONS,
} from '@/features/delivery/model/packageOrder';
export * from '@/features/delivery/model/periods';
export { handlePaymentCompletion } from '@/features/payment/flow/execution/completePayment';
export { buildUpdatedTicketAfterPayment } from '@/features/payment/flow/rules/ticketAfterPayment';
export { buildFromAllRemainingItems } from '@/features/payment/flow/rules/vatSplit';
export {
  type PavoDebugLogConfig,
  type PavoDebugLogEntry,
  PavoDebugLogger,
  PavoLogLevel,
} from '@/features/payment/outside/terminal/debug/PavoDebugLogger';
export * from '@/features/payment/outside/terminal/debug/pavoDebug';
export { createGetirOrderObject } from '@/features/platforms/outside/samples/getirSample';
export { createTrendyolOrderObject } from '@/features/platforms/outside/samples/trendyolSample';
export { createYemeksepetiOrderObject } from '@/features/platforms/outside/samples/yemeksepetiSample';
export { getSelectedToppings } from '@/features/platforms/yemeksepeti/selectedToppings';
export { fetchAndCacheReasons, reasonCache } from '@/features/sale/dialogs/ticket/reasons/reasonCache';
export * from '@/features/settings/common/buildCategoryHierarchy';
export * from '@/features/settings/common/generateProductCode';
export * from '@/features/settings/common/validateRestaurantGeneralSettings';
export { generateDiscountOptions } from '@/features/ticket/discounts/discountOptions';
export {
  applyActivePriceTagToMenu,
  extractProductsFromCategories,
  filterProductsByCategoryPure,
  findSubCategories,
  processCategoriesForDisplay,
} from '@/features/ticket/menu/menuDisplay';
export { filterProductsBySearchText, findSingleMatchingProduct } from '@/features/ticket/menu/productSearch';
export { syncCacheData } from '@/features/ticket/syncCacheData';
