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
export {
  useCreateDepartmentMutation,
  useDeleteDepartmentMutation,
  useSortDepartmentsMutation,
  useUpdateDepartmentMutation,
} from '@/data/departments/departmentMutations';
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
export {
  useCreateGiftReasonMutation,
  useCreateVoidReasonMutation,
  useDeleteLookupMutation,
  useUpdateGiftReasonMutation,
  useUpdateVoidReasonMutation,
} from '@/data/reasons/reasonMutations';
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
export { useCancelOrderMutation, useUpdateOrderStatusMutation } from '@/data/tickets/orderMutations';
