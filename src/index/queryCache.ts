export {
  FIVE_MINUTES,
  invalidateAll,
  ONE_HOUR,
  queryClient,
  THIRTY_SECONDS,
} from '@/core/query/queryClient';
export {
  invalidateBranches,
  invalidateBranchSettings,
  invalidateBusinessDate,
  invalidateCategories,
  invalidateCurrencies,
  invalidateCycles,
  invalidateDepartments,
  invalidateIntegrations,
  invalidatePackageOrders,
  invalidatePaymentTypes,
  invalidatePriceTags,
  invalidatePrinters,
  invalidateProducts,
  invalidateReasons,
  invalidateRegions,
  invalidateRoleUser,
  invalidateTables,
} from '@/data/invalidations';
export {
  applyFloatingNumpadKeyToDecimalString,
  dispatchSaleFloatingNumpadKey,
  popSaleFloatingNumpadHandler,
  pushSaleFloatingNumpadHandler,
} from '@/features/ticket/dialogs/floatingNumpad';
export { refreshSaleMenuAfterProductChange } from '@/features/ticket/outside/menu/refreshSaleMenu';
