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
export { handlePaymentCompletion } from '@/features/payment/flow/execution/completePayment';
export { addPayment } from '@/features/payment/flow/rules/addPayment';
export {
  changeAmount,
  closePayment,
  getPaymentTicketItemAmount,
  ratioCalculate,
  resetData,
  resetPaymentInfo,
} from '@/features/payment/flow/rules/pageRules';
export { buildUpdatedTicketAfterPayment } from '@/features/payment/flow/rules/ticketAfterPayment';
export { buildFromAllRemainingItems } from '@/features/payment/flow/rules/vatSplit';
export { pavoPartialPaymentControl } from '@/features/payment/flow/terminal/pavoPartialPaymentControl';
export {
  formatPavoPaymentTypes,
  getPavoMethodId,
  invokePavoPartialPaymentItems,
  invokePavoSavePayment,
} from '@/features/payment/flow/terminal/prepareSale';
export * from '@/features/payment/terminal/conversion/ticketToSale';
export * from '@/features/payment/terminal/model/connectionQuality';
export * from '@/features/payment/terminal/model/pavoDefaults';
export * from '@/features/payment/terminal/model/pavoRequests';
export { getSelectedToppings } from '@/features/platforms/yemeksepeti/selectedToppings';
export { fetchAndCacheReasons, reasonCache } from '@/features/sale/dialogs/ticket/reasons/reasonCache';
export { generateDiscountOptions } from '@/features/ticket/discounts/discountOptions';
export {
  applyActivePriceTagToMenu,
  extractProductsFromCategories,
  filterProductsByCategoryPure,
  processCategoriesForDisplay,
} from '@/features/ticket/menu/menuDisplay';
export { filterProductsBySearchText, findSingleMatchingProduct } from '@/features/ticket/menu/productSearch';
export { syncCacheData } from '@/features/ticket/syncCacheData';
