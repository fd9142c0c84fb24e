export { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
export { useBTMStore } from '@/core/session/btmStore';
export { useConfigStore } from '@/core/session/configStore';
export { buttonRoleControl } from '@/core/session/rights/permissions';
export { useRoleStore } from '@/core/session/rights/roleStore';
export { useSettingsStore } from '@/core/session/settingsStore';
export { useSetupStore } from '@/core/session/setupStore';
export { createZopStore } from '@/core/store/createZopStore';
export { HydrationGate, registerCriticalStore } from '@/core/store/hydration';
export { storePersistStorage } from '@/core/store/persistState';
export { createHomeSlice, useHomeStore } from '@/data/home/homeStore';
export { useDoubleBookingStore } from '@/data/tickets/doubleBookings';
export { useUnconfirmedWritesStore } from '@/data/tickets/writes/unconfirmedWritesStore';
export { createAdminFormSlice, useAdminFormStore } from '@/features/admin/outside/adminFormStore';
export { createAdminSlice, useAdminStore } from '@/features/admin/outside/adminStore';
export { createCaseEndOfDaySlice, useCaseEndOfDayStore } from '@/features/cashdesk/store/caseEndOfDayStore';
export { createOrderPackageSlice, useOrderPackageStore } from '@/features/delivery/store/orderPackageStore';
export { createReleaseNotesSlice, useReleaseNotesStore } from '@/features/home/store/releaseNotesStore';
export {
  createKitchenOrderDisplaySlice,
  useKitchenOrderDisplayStore,
} from '@/features/kitchen/outside/kitchenOrderDisplayStore';
export { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
export { usePavoStore } from '@/features/payment/terminal/pavoStore';
export { useRefundStore } from '@/features/payment/terminal/service/refundStore';
export {
  createIntegrationCoreSlice,
  useIntegrationCoreStore,
} from '@/features/platforms/integrationCoreStore';
export {
  createIntegrationMenuMatchSlice,
  useIntegrationMenuMatchStore,
} from '@/features/platforms/matching/menuMatchStore';
export { createCallerIdSlice, useCallerIdStore } from '@/features/platforms/outside/callerId/callerIdStore';
export { usePrinterStore } from '@/features/printing/printerStore';
export { createRavIvozAuthSlice, useRavIvozAuthStore } from '@/features/reports/owner/ravIvozAuthStore';
export { createRavIvozReportSlice, useRavIvozReportStore } from '@/features/reports/owner/ravIvozReportStore';
export { createRavIvozUISlice, useRavIvozUIStore } from '@/features/reports/owner/ravIvozUIStore';
export { useReportStore } from '@/features/reports/store/reportStore';
export { useLockScreenStore } from '@/features/session/lock/lockScreenStore';
export { useOnboardingStore } from '@/features/session/onboarding/onboardingStore';
export { useAuthFormStore } from '@/features/session/signIn/authFormStore';
export {
  createIntegrationSettingsSlice,
  useIntegrationSettingsStore,
} from '@/features/settings/integrations/store/integrationSettingsStore';
export { useLogViewerStore } from '@/features/settings/logs/logViewerStore';
export {
  createCustomerScreenSlice,
  useCustomerScreenStore,
} from '@/features/settings/outside/customerDisplay/customerScreenStore';
export {
  createMenuMatrixSlice,
  createMenuShareSlice,
  useMenuMatrixStore,
  useMenuShareStore,
} from '@/features/settings/outside/store/branchSharing/menuStores';
export {
  createPriceTagActivationSlice,
  createPriceTagMatrixSlice,
  usePriceTagActivationStore,
  usePriceTagMatrixStore,
} from '@/features/settings/outside/store/branchSharing/priceTagStores';
export {
  createNativeSettingsSlice,
  useNativeSettingsStore,
} from '@/features/settings/store/nativeSettingsStore';
export {
  createProductsSettingsSlice,
  useProductsSettingsStore,
} from '@/features/settings/store/productsSettingsStore';
export {
  createRestaurantSettingsSlice,
  useRestaurantSettingsStore,
} from '@/features/settings/store/restaurant/restaurantSettingsStore';
export { createSettingsUI1Slice, useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';
export { createSettingsUI2Slice, useSettingsUI2Store } from '@/features/settings/store/ui2/settingsUI2Store';
export { createSettingsUI3Slice, useSettingsUI3Store } from '@/features/settings/store/ui3/settingsUI3Store';
export { createSettingsUI4Slice, useSettingsUI4Store } from '@/features/settings/store/ui4/settingsUI4Store';
export { createSettingsUI5Slice, useSettingsUI5Store } from '@/features/settings/store/ui5/settingsUI5Store';
export { createSettingsUI6Slice, useSettingsUI6Store } from '@/features/settings/store/ui6/settingsUI6Store';
export {
  createSupportDrawerSlice,
  useSupportDrawerStore,
} from '@/features/support/drawer/supportDrawerStore';
export { createTableSlice, useTableStore } from '@/features/tables/tableStore';
export { useDepartmentStore } from '@/features/ticket/departmentStore';
export { defaultInvoiceModeFormErrors } from '@/features/ticket/dialogs/saleModalForms';
export { useSaleModalStore } from '@/features/ticket/dialogs/saleModalStore';
export { useSaleStore } from '@/features/ticket/saleStore';
export { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
export { useUiStore } from '@/ui/store/uiStore';
