export * from '@/data/admin/outside/companyMutations';
export * from '@/data/admin/outside/supportReleaseMutations';
export * from '@/data/branches/branchGroupMutations';
export {
  useUpdateBranchMutation,
  useUpdateBranchSettingsMutation,
  useUpdateRestaurantSettingsMutation,
} from '@/data/branches/branchMutations';
export {
  useCaseCreateBorrowingMutation,
  useCaseCreateReceivableMutation,
  useCaseGetPaymentMutation,
  useCaseMakePaymentMutation,
} from '@/data/cashDesk/caseMutations';
export * from '@/data/catalogue/menuMutations';
export * from '@/data/catalogue/productMutations';
export {
  useDeleteScreenImageMutation,
  useUpdateBranchScreenMutation,
  useUpdateScreenImageOrderMutation,
  useUpdateScreenLayoutMutation,
  useUploadScreenImageMutation,
} from '@/data/customerScreen/customerScreenMutations';
export {
  useBulkCreateCustomersMutation,
  useCreateBorrowingMutation,
  useCreateCustomerMutation,
  useCreateReceivableMutation,
  useDeleteCustomerMutation,
  useGetPaymentMutation,
  useMakePaymentMutation,
  useUpdateCustomerMutation,
} from '@/data/customers/customerMutations';
export * from '@/data/departments/departmentMutations';
export * from '@/data/integrations/mutations/matchMutations';
export * from '@/data/integrations/mutations/settingsMutations';
export * from '@/data/integrations/outside/mutations/platformMutations';
export * from '@/data/integrations/outside/ownerHooks';
export * from '@/data/priceTags/priceTagMutations';
export {
  useAssignPrinterTemplateToBranchesMutation,
  useCreatePrinterMapMutation,
  useCreatePrinterMutation,
  useCreatePrinterTemplateMutation,
  useDeletePrinterMapMutation,
  useDeletePrinterMutation,
  useDeletePrinterTemplateMapsMutation,
  useDeletePrinterTemplateMutation,
  useUpdatePrinterMapMutation,
  useUpdatePrinterMutation,
  useUpdatePrinterTemplateMutation,
} from '@/data/printers/printerMutations';
export * from '@/data/propertyGroups/propertyGroupMutations';
export {
  useCreateGiftReasonMutation,
  useCreateVoidReasonMutation,
  useDeleteLookupMutation,
  useUpdateGiftReasonMutation,
  useUpdateVoidReasonMutation,
} from '@/data/reasons/reasonMutations';
export * from '@/data/roles/roleMutations';
export * from '@/data/support/supportMutations';
export * from '@/data/tables/layoutMutations';
export {
  useCreateTicketTagGroupMutation,
  useDeleteTicketTagGroupMutation,
  useUpdateTicketTagGroupMutation,
} from '@/data/tags/tagMutations';
export {
  useCreateTerminalMutation,
  useResetTerminalMutation,
  useUpdateTerminalMutation,
  useUpdateTerminalNameMutation,
  useUpdateTerminalUseMutation,
} from '@/data/terminals/terminalMutations';
export { useCancelOrderMutation, useUpdateOrderStatusMutation } from '@/data/tickets/outside/orderMutations';
export * from '@/data/units/outside/unitMutations';
export * from '@/data/users/userMutations';
export {
  useChangeKirazOrderStatusMutation,
  useChangeKirazRestaurantStatusMutation,
  useChangeKirazTableOrderStatusMutation,
  useGetCustomerFromPhoneMutation,
  useGetCustomerFromQrMutation,
  useGetKirazOrdersMutation,
  useGetKirazTableOrdersMutation,
  useGetKirazWaiterCallsMutation,
  useQueryKirazPOSOrderMutation,
  useSaveKirazPOSOrderMutation,
  useSaveKirazPOSPaymentMutation,
  useSaveKirazPOSStampMutation,
  useSendKirazMenuItemsMutation,
} from '@/features/platforms/outside/kiraz/kirazMutations';
export * from '@/features/settings/outside/integrations/saleStatusMutations';
