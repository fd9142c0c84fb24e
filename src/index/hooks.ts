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
export { applyLocalGift } from '../sale/ticket/lineStates';
export { useCategoryNavigation } from '../sale/ticket/useCategoryNavigation';
export { useCurrentTicket } from '../sale/ticket/useCurrentTicket';
export { useCustomerSelectModal } from '../sale/ticket/useCustomerSelectModal';
export { useDepartment } from '../sale/ticket/useDepartment';
export { useDepartmentOperations } from '../sale/ticket/useDepartmentOperations';
export { useDiscountNoteOperations } from '../sale/ticket/useDiscountNoteOperations';
export { useHelperFunctions } from '../sale/ticket/useHelperFunctions';
export { useModalStates } from '../sale/ticket/useModalStates';
export { useOpenTicketsSidebar } from '../sale/ticket/useOpenTicketsSidebar';
export { useProductSelection } from '../sale/ticket/useProductSelection';
export { usePropertySelectionState } from '../sale/ticket/usePropertySelectionState';
export { usePropertyValidation } from '../sale/ticket/usePropertyValidation';
export { useSaleNavigationActions } from '../sale/ticket/useSaleNavigationActions';
export { useSaleSearchOperations } from '../sale/ticket/useSaleSearchOperations';
export { useTicketItemOperations } from '../sale/ticket/useTicketItemOperations';
export { useTicketItemSelection } from '../sale/ticket/useTicketItemSelection';
export { useTicketItemValidation } from '../sale/ticket/useTicketItemValidation';
export { useTicketOperations } from '../sale/ticket/useTicketOperations';
export { useTicketTagOperations } from '../sale/ticket/useTicketTagOperations';
export { useAutoLock } from '../session/lock/useAutoLock';
export { useLockScreen } from '../session/lock/useLockScreen';
export { useBranchSwitch } from '../session/setup/useBranchSwitch';
export { useRoleControl } from '../session/useRoleControl';
export { useModalDynamicWidth } from '../ui/useModalDynamicWidth';
export { useUi } from '../ui/useUi';

export * from './queries';
