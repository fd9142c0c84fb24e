import { queryClient } from '@/core/query/queryClient';

/** Marks every cached read of these families as out of date; those on screen are read again at once. */
const outdates =
  (...families: string[]) =>
  (): void => {
    for (const family of families) void queryClient.invalidateQueries({ queryKey: [family] });
  };

export const invalidateProducts = outdates('products', 'categories');
export const invalidateCategories = outdates('categories');
export const invalidateDepartments = outdates('departments');
export const invalidateRegions = outdates('regions');
export const invalidatePaymentTypes = outdates('paymentTypes');
export const invalidatePrinters = outdates('printers', 'printerTemplates', 'printerMaps');
export const invalidateCurrencies = outdates('currencies');
export const invalidateReasons = outdates('reasons');
export const invalidateBusinessDate = outdates('businessDate');
export const invalidateCycles = outdates('cycles');
export const invalidateRoleUser = outdates('roleUser');
export const invalidateIntegrations = outdates('integrations');
export const invalidateBranchSettings = outdates('branchSettings');
export const invalidateBranchConfig = outdates('branchConfig');
export const invalidateBranches = outdates('branches');
export const invalidateTables = outdates('tables');
export const invalidatePackageOrders = outdates('packageOrders');
export const invalidatePriceTags = outdates('priceTags');
