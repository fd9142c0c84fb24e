export { useBranchConfigQuery, useBranchSettingsQuery } from '@/data/branches/branchSettingsQueries';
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
export { useRoleUserQuery } from '@/data/roles/roleUserQuery';
export {
  useAllTicketTagGroupsQuery,
  useTicketTagGroupQuery,
  useTicketTagGroupsQuery,
} from '@/data/tags/tagQueries';
export { useVatsQuery } from '@/data/vats/vatQueries';
