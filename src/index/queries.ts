export * from '@/data/admin/outside/adminQueries';
export * from '@/data/branches/branchQueries';
export { useBranchConfigQuery, useBranchSettingsQuery } from '@/data/branches/branchSettingsQueries';
export {
  useAllCurrenciesQuery,
  useAllPaymentTypesQuery,
  useAllVatsQuery,
  useRestaurantSettingsQuery,
} from '@/data/branches/restaurantSettingsQueries';
export { useCaseCustomerTransactionsQuery, useCaseSearchCustomersQuery } from '@/data/cashDesk/caseQueries';
export * from '@/data/catalogue/catalogueQueries';
export { useCustomerScreenSettingsQuery } from '@/data/customerScreen/customerScreenQueries';
export * from '@/data/customers/customerQueries';
export * from '@/data/departments/departmentQueries';
export {
  useBranchMenuProductsQuery,
  useGetirCategoriesQuery,
  useGetirIntegrationMatchesQuery,
  useGetirMatchesQuery,
  useGetirProductsQuery,
  useIntegrationsQuery,
  useMigrosIntegrationMatchesQuery,
  useTrendyolCategoriesQuery,
  useTrendyolIntegrationMatchesQuery,
  useTrendyolMatchesQuery,
  useTrendyolProductsQuery,
  useYemeksepetiMatchesQuery,
  useYemeksepetiProductsQuery,
} from '@/data/integrations/integrationQueries';
export { useCategoriesOnlyQuery, useCategoriesQuery } from '@/data/menu/saleMenuQueries';
export { useCurrenciesQuery, usePaymentTypesQuery } from '@/data/payments/paymentQueries';
export * from '@/data/priceTags/priceTagQueries';
export * from '@/data/printers/printerQueries';
export * from '@/data/propertyGroups/propertyGroupQueries';
export * from '@/data/reasons/reasonQueries';
export * from '@/data/reports/outside/ownerReportQueries';
export { useYearSummaryQuery } from '@/data/reports/yearSummaryQuery';
export { useRoleUserQuery } from '@/data/roles/outside/roleUserQuery';
export * from '@/data/roles/permissionQueries';
export * from '@/data/support/supportQueries';
export * from '@/data/tables/layoutQueries';
export {
  useAllTicketTagGroupsQuery,
  useTicketTagGroupQuery,
  useTicketTagGroupsQuery,
} from '@/data/tags/tagQueries';
export { useTerminalsQuery } from '@/data/terminals/terminalQueries';
export { usePackageOrdersQuery } from '@/data/tickets/usePackageOrdersQuery';
export { useProductUnitsQuery, useUnitConversionsQuery, useUnitsQuery } from '@/data/units/unitQueries';
export { useRolesQuery, useUsersQuery } from '@/data/users/userQueries';
export * from '@/data/vats/vatQueries';
export { THREE_MINUTES, useBusinessDateQuery, useCyclesQuery } from '@/data/workPeriods/workPeriodQueries';
export {
  getGetirMarketplaceMenuQueryKey,
  useGetirMarketplaceMenuQuery,
} from '@/features/platforms/getir/getirMarketplaceMenu';
export {
  parseMigrosMarketplaceSaleCredentials,
  useMigrosMarketplaceSaleContextQuery,
} from '@/features/platforms/outside/migros/menu/migrosSaleContext';
export { useTrendyolFilteredStoreProductsQuery } from '@/features/platforms/trendyol/filteredStoreProductsQuery';
export * from '@/features/reports/queries/reportQueries';
