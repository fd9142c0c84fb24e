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
} from '@/core/session/facadeHooks';
export { calculateGiftedTicketTotals } from '@/data/tickets/ticketTotals';
export { useDemoModeBroadcast } from '@/demo/outside/useDemoModeBroadcast';
export { useAdminState } from '@/features/admin/outside/useAdminState';
export { useEndOfDay } from '@/features/businessday/useEndOfDay';
export { useNativeCaseScreen } from '@/features/cashdesk/controller/useNativeCaseScreen';
export {
  useCaseAccountsListModal,
  useCaseBorrowingModal,
  useCaseCustomersModal,
  useCaseExpenseModal,
  useCaseGetPaymentModal,
  useCaseIncomeModal,
  useCaseMakePaymentModal,
  useCaseModals,
  useCasePageData,
  useCaseReceivablesModal,
  useCaseSidebar,
} from '@/features/cashdesk/store/facadeHooks';
export { usePackageOrderHandlers } from '@/features/delivery/controller/usePackageOrderHandlers';
export { useOrders } from '@/features/delivery/ordersTab/useOrders';
export { useNativePackageOrder } from '@/features/delivery/outside/controller/useNativePackageOrder';
export { usePackageOrderState } from '@/features/delivery/store/usePackageOrderState';
export { useLinkingAdapter } from '@/features/home/links/useLinkingAdapter';
export { useYearlySummary } from '@/features/home/outside/screen/useYearlySummary';
export { useLogout } from '@/features/home/screen/useLogout';
export { useNetworkStatus } from '@/features/home/screen/useNetworkStatus';
export { useHomeInit } from '@/features/home/startup/useHomeInit';
export {
  useHomeHalkbank,
  useHomeIletmenLogin,
  useHomeModals,
  useHomeNewTicket,
  useHomePageData,
  useHomeSupportTicket,
  useHomeYearlySummary,
  useReleaseNotes,
} from '@/features/home/store/facadeHooks';
export { useWeather } from '@/features/home/weather/useWeather';
export { useOrderDisplayOperations } from '@/features/kitchen/outside/orderDisplay/useOrderDisplayOperations';
export { useOrderDisplaySignalr } from '@/features/kitchen/outside/orderDisplay/useOrderDisplaySignalr';
export { usePaymentAmountControl } from '@/features/payment/dialog/usePaymentAmountControl';
export { usePaymentItemSelection } from '@/features/payment/dialog/usePaymentItemSelection';
export { usePaymentModalLogic } from '@/features/payment/dialog/usePaymentModalLogic';
export { usePaymentExecution } from '@/features/payment/flow/execution/usePaymentExecution';
export { usePaymentOperations } from '@/features/payment/flow/gate/usePaymentOperations';
export { useQuickPayment } from '@/features/payment/flow/quick/useQuickPayment';
export {
  formatPavoPaymentTypes,
  getPavoMethodId,
  invokePavoPartialPaymentItems,
  invokePavoSavePayment,
} from '@/features/payment/flow/terminal/prepareSale';
export { usePavoEventListener } from '@/features/payment/flow/terminal/usePavoEventListener';
export { useCart, usePayment } from '@/features/payment/outside/flow/facadeHooks';
export { usePavoPayment } from '@/features/payment/outside/flow/usePavoPayment';
export { usePaymentActions } from '@/features/payment/outside/flow/usePaymentActions';
export { usePavoIntegration } from '@/features/payment/outside/terminal/hooks/usePavoIntegration';
export { usePavo } from '@/features/payment/terminal/hooks/usePavo';
export { usePavoPrint } from '@/features/payment/terminal/hooks/usePavoPrint';
export { usePavoStatus } from '@/features/payment/terminal/usePavoStatus';
export { useCallerIdState } from '@/features/platforms/outside/callerId/useCallerIdState';
export { useKirazPolling } from '@/features/platforms/outside/kiraz/polling/useKirazPolling';
export * from '@/features/platforms/outside/matching/menuMatchHooks';
export { useDemoOrderOperations } from '@/features/platforms/outside/samples/useDemoOrderOperations';
export { useIntegrations } from '@/features/platforms/outside/useIntegrations';
export { useAutoPrintIntegrationOrders } from '@/features/printing/platformOrders/useAutoPrintIntegrationOrders';
export { useTerminalSignalr } from '@/features/realtime/useTerminalSignalr';
export { useNativeReportScreen } from '@/features/reports/frame/useNativeReportScreen';
export { PERIOD } from '@/features/reports/period/periods';
export { useReportFilter } from '@/features/reports/period/useReportFilter';
export {
  useBranchReportState,
  useCustomerReceivableState,
  useReportState,
  useTicketDetailState,
} from '@/features/reports/store/facadeHooks';
export {
  useHasCashDrawer,
  useIsPrintButtonDisabled,
  useOfferedTemplates,
} from '@/features/sale/printing/printButtonState';
export { usePrintOperations } from '@/features/sale/printing/usePrintOperations';
export { useNativeSaleScreenInit } from '@/features/sale/startup/useNativeSaleScreenInit';
export { useSaleScreenState } from '@/features/sale/useSaleScreenState';
export { useNativeUIOperations } from '@/features/sale/wiring/useNativeUIOperations';
export { useLockScreen } from '@/features/session/lock/useLockScreen';
export { useAutoLock } from '@/features/session/outside/lock/useAutoLock';
export { useBranchSwitch } from '@/features/session/setup/useBranchSwitch';
export { useRoleControl } from '@/features/session/useRoleControl';
export * from '@/features/settings/integrations/store/formHooks';
export * from '@/features/settings/integrations/store/pageHooks';
export { formatData, formatLogForCopy, formatTimestamp } from '@/features/settings/logs/logFormats';
export { useLogViewer } from '@/features/settings/logs/useLogViewer';
export * from '@/features/settings/outside/products/useProductCardSettings';
export { useComboGroupOperations } from '@/features/settings/products/combo/useComboGroupOperations';
export * from '@/features/settings/products/useProductSettingsState';
export { useRestaurantSettingsState } from '@/features/settings/restaurant/state/useRestaurantSettingsState';
export { useFileUpload } from '@/features/support/newTicket/useFileUpload';
export { useYearlySummaryData } from '@/features/support/yearlySummary/useYearlySummaryData';
export { useTableActions } from '@/features/tables/actions/useTableActions';
export { useTableTicketSelection } from '@/features/tables/actions/useTableTicketSelection';
export { useTableCustomization } from '@/features/tables/outside/layoutEditor/useTableCustomization';
export { useTableViewMode } from '@/features/tables/outside/layoutEditor/useTableViewMode';
export { useNativeTableSignalr } from '@/features/tables/planData/useNativeTableSignalr';
export { useTableCounts } from '@/features/tables/planData/useTableCounts';
export { useTableRegions } from '@/features/tables/planData/useTableRegions';
export { useTableScreenData } from '@/features/tables/planData/useTableScreenData';
export { useTableSettingsState } from '@/features/tables/tableStore';
export { useProductSelection } from '@/features/ticket/adding/useProductSelection';
export { usePropertySelectionState } from '@/features/ticket/adding/usePropertySelectionState';
export { usePropertyValidation } from '@/features/ticket/adding/usePropertyValidation';
export { useCustomerSelectModal } from '@/features/ticket/dialogs/useCustomerSelectModal';
export { useDiscountNoteOperations } from '@/features/ticket/discounts/useDiscountNoteOperations';
export { applyLocalGift } from '@/features/ticket/lines/lineStates';
export { useTicketItemOperations } from '@/features/ticket/lines/useTicketItemOperations';
export { useTicketItemSelection } from '@/features/ticket/lines/useTicketItemSelection';
export { useTicketItemValidation } from '@/features/ticket/lines/useTicketItemValidation';
export { useCategoryNavigation } from '@/features/ticket/menu/useCategoryNavigation';
export { useSaleSearchOperations } from '@/features/ticket/menu/useSaleSearchOperations';
export { useDepartmentOperations } from '@/features/ticket/moving/useDepartmentOperations';
export { useSaleNavigationActions } from '@/features/ticket/moving/useSaleNavigationActions';
export { useOpenTicketsSidebar } from '@/features/ticket/openTickets/useOpenTicketsSidebar';
export { useModalStates } from '@/features/ticket/outside/dialogs/useModalStates';
export { useCurrentTicket } from '@/features/ticket/outside/useCurrentTicket';
export { useTicketOperations } from '@/features/ticket/sending/useTicketOperations';
export { useTicketTagOperations } from '@/features/ticket/tags/useTicketTagOperations';
export { useDepartment } from '@/features/ticket/useDepartment';
export { useHelperFunctions } from '@/features/ticket/useHelperFunctions';
export { useScreenVisit } from '@/ui/layout/ScreenBoundary';
export { useModalDynamicWidth } from '@/ui/outside/dialogs/useModalDynamicWidth';
export { useUi } from '@/ui/outside/store/useUi';
export { useAfterTransition } from '@/ui/useAfterTransition';
export * from './mutations';
export * from './queries';
