export {
  useAuth,
  useBranch,
  useCategories,
  useConfig,
  useFormatters,
  useModule,
  useProducts,
  useRole,
  useSettings,
  useTerminal,
  useTheme,
} from '../core/session/facadeHooks';
export { calculateGiftedTicketTotals } from '../data/tickets/ticketTotals';
export { useDemoModeBroadcast } from '../demo/useDemoModeBroadcast';
export { useCart, usePayment } from '../payment/flow/facadeHooks';
export { useSaleScreenState } from '../sale/screen/useSaleScreenState';
export { useProductSelection } from '../sale/ticket/adding/useProductSelection';
export { usePropertySelectionState } from '../sale/ticket/adding/usePropertySelectionState';
export { usePropertyValidation } from '../sale/ticket/adding/usePropertyValidation';
export { useCustomerSelectModal } from '../sale/ticket/dialogs/useCustomerSelectModal';
export { useModalStates } from '../sale/ticket/dialogs/useModalStates';
export { useDiscountNoteOperations } from '../sale/ticket/discounts/useDiscountNoteOperations';
export { applyLocalGift } from '../sale/ticket/lines/lineStates';
export { useTicketItemOperations } from '../sale/ticket/lines/useTicketItemOperations';
export { useTicketItemSelection } from '../sale/ticket/lines/useTicketItemSelection';
export { useTicketItemValidation } from '../sale/ticket/lines/useTicketItemValidation';
export { useCategoryNavigation } from '../sale/ticket/menu/useCategoryNavigation';
export { useSaleSearchOperations } from '../sale/ticket/menu/useSaleSearchOperations';
export { useDepartmentOperations } from '../sale/ticket/moving/useDepartmentOperations';
export { useOpenTicketsSidebar } from '../sale/ticket/moving/useOpenTicketsSidebar';
export { useSaleNavigationActions } from '../sale/ticket/moving/useSaleNavigationActions';
export { useTicketOperations } from '../sale/ticket/sending/useTicketOperations';
export { useTicketTagOperations } from '../sale/ticket/tags/useTicketTagOperations';
export { useCurrentTicket } from '../sale/ticket/useCurrentTicket';
export { useDepartment } from '../sale/ticket/useDepartment';
export { useHelperFunctions } from '../sale/ticket/useHelperFunctions';
export { useAutoLock } from '../session/lock/useAutoLock';
export { useLockScreen } from '../session/lock/useLockScreen';
export { useBranchSwitch } from '../session/setup/useBranchSwitch';
export { useRoleControl } from '../session/useRoleControl';
export { useModalDynamicWidth } from '../ui/useModalDynamicWidth';
export { useUi } from '../ui/useUi';

export * from './mutations';
export * from './queries';
