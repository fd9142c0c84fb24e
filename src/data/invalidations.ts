/*
 * Creates the functions that other code calls after a change to have cached data read again. Each
 * is bound to its key families when the module loads and takes no arguments, so it reaches a
 * family for all branches, not for one.
 */
import { refreshQueries } from '@/core/query/refreshQueries';

/** Marks these key families stale; mounted queries refetch at once. */
const invalidator =
  (...families: string[]) =>
  (): void => {
    // A family is the first element of a query key: 'printers' reaches `['printers', 'b1']` but
    // not `['printersOfOldTill']`.
    for (const family of families) refreshQueries([family]);
  };

/**
 * Works in one direction: changed products refresh the categories too, while
 * `invalidateCategories` leaves the products alone.
 */
export const invalidateProducts = invalidator('products', 'categories');
export const invalidateCategories = invalidator('categories');
/** The lists of all menu products, from which platform products are linked and printers are redirected. */
export const invalidateBranchMenuProducts = invalidator('branchMenuProducts', 'branch-menu-products');
export const invalidateDepartments = invalidator('departments');
export const invalidateRegions = invalidator('regions');
export const invalidatePaymentTypes = invalidator('paymentTypes');
export const invalidatePrinters = invalidator('printers', 'printerTemplates', 'printerMaps');
export const invalidateCurrencies = invalidator('currencies');
export const invalidateReasons = invalidator('reasons');
export const invalidateBusinessDate = invalidator('businessDate');
export const invalidateCycles = invalidator('cycles');
export const invalidateRoleUser = invalidator('roleUser');
export const invalidateIntegrations = invalidator('integrations');
export const invalidateBranchSettings = invalidator('branchSettings');
export const invalidateBranchConfig = invalidator('branchConfig');
export const invalidateBranches = invalidator('branches');
export const invalidateTables = invalidator('tables');
export const invalidatePackageOrders = invalidator('packageOrders');
export const invalidatePriceTags = invalidator('priceTags');
