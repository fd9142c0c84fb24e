export { useBranchesQuery, useBranchGroupsQuery } from '@/data/branches/branchQueries';
export { useBranchConfigQuery, useBranchSettingsQuery } from '@/data/branches/branchSettingsQueries';
export {
  useAllCurrenciesQuery,
  useAllPaymentTypesQuery,
  useAllVatsQuery,
  useRestaurantSettingsQuery,
} from '@/data/branches/restaurantSettingsQueries';
export { useCaseCustomerTransactionsQuery, useCaseSearchCustomersQuery } from '@/data/cashDesk/caseQueries';
export { useCustomerScreenSettingsQuery } from '@/data/customerScreen/customerScreenQueries';
export { useDepartmentsQuery } from '@/data/departments/departmentQueries';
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
export { usePriceTagsQuery } from '@/data/priceTags/priceTagQueries';
export {
  usePrinterMapsQuery,
  usePrintersQuery,
  usePrintersSettingsQuery,
  usePrinterTemplatesQuery,
} from '@/data/printers/printerQueries';
export {
  useGiftReasonsQuery,
  useVoidReasonsQuery,
  useWasteReasonsQuery,
} from '@/data/reasons/reasonQueries';
export * from '@/data/reports/ownerReportQueries';
export { useRoleUserQuery } from '@/data/roles/roleUserQuery';
export {
  useAllTicketTagGroupsQuery,
  useTicketTagGroupQuery,
  useTicketTagGroupsQuery,
} from '@/data/tags/tagQueries';
export { useTerminalsQuery } from '@/data/terminals/terminalQueries';
export { useProductUnitsQuery, useUnitConversionsQuery, useUnitsQuery } from '@/data/units/unitQueries';
export { useRolesQuery, useUsersQuery } from '@/data/users/userQueries';
export { useVatsQuery } from '@/data/vats/vatQueries';
export { THREE_MINUTES, useBusinessDateQuery, useCyclesQuery } from '@/data/workPeriods/workPeriodQueries';
export * from '@/features/reports/queries/reportQueries';
