// departmentService, tableService and printerService each exist twice. These are the back-office ones;
// the sale screen's are members of saleScreenService.
export { apiConfigService, ServerMode } from '@/core/config/apiConfigService';
export { httpService, setHttpServiceStore } from '@/core/http/httpService';
export { setAuthProvider, setOnAuthFailure } from '@/core/http/sessionSource';
export { log, logService } from '@/core/log/logService';
export {
  authService,
  categoriesService,
  ordersService,
  productsService,
  setApiBaseUrl,
  tablesService,
} from '@/core/outside/http/fetchApi';
export {
  betaRedirectionService,
  checkBetaUrlRedirection,
  PROD_URL,
} from '@/core/outside/utils/betaRedirection';
export { getAlertService, hasAlertService, setAlertService } from '@/core/ports/alertService';
export {
  normalizeSoundPath,
  playNotificationSound,
  setNotificationSoundAdapter,
} from '@/core/ports/notificationSound';
export { getPavoPlatformAdapter, setPavoPlatformAdapter } from '@/core/ports/pavoPlatform';
export { getPrinterPlatformAdapter, setPrinterPlatformAdapter } from '@/core/ports/printerPlatform';
export { getStorageAdapter, hasStorageAdapter, initializeStorage } from '@/core/ports/storageAdapter';
export { verificationService } from '@/core/session/auth/accountVerificationService';
export { storageService } from '@/core/session/storageService';
export { adminService } from '@/data/admin/outside/adminService';
export * from '@/data/admin/outside/passwordDecryptionService';
export { caseService } from '@/data/cashDesk/caseService';
export * from '@/data/catalogue/menuBranchService';
export { menuExportImportService } from '@/data/catalogue/menuExportImportService';
export { menuService } from '@/data/catalogue/menuService';
export { resolveBranchMenuProductMarketplaceFlags } from '@/data/catalogue/outside/marketplaceFlags';
export { productService, productServiceExtended } from '@/data/catalogue/productService';
export { departmentService } from '@/data/departments/departmentService';
export {
  fetchBranchAndRole,
  fetchBranchSettings as fetchBranchSettingsApi,
  fetchDepartmentAndCategories,
  fetchHomePageParallelData,
  fetchTerminalById,
  fetchYearlySummary,
} from '@/data/home/outside/homeReads';
export { shopAuthService } from '@/data/home/shopAuthService';
export { initialIntegrationMatchesState } from '@/data/integrations/integrationMatches';
export {
  changeOrderStatusPaymentAfter,
  updateOrderStatus,
  updateOrderStatus as updateYemeksepetiOrderStatus,
  yemeksepetiService,
} from '@/data/integrations/providers/yemeksepetiService';
export { type ZopCOSTSettings, zopcostService } from '@/data/integrations/providers/zopcostService';
export { onboardingService } from '@/data/onboarding/onboardingService';
export { paymentService } from '@/data/payments/paymentService';
export { SalePaymentMethod } from '@/data/payments/paymentTypes';
export { salePaymentService } from '@/data/payments/salePaymentService';
export * from '@/data/priceTags/branchPriceServices';
export * from '@/data/priceTags/bulkPriceListService';
export { priceTagService } from '@/data/priceTags/priceTagService';
export { printerMapService } from '@/data/printers/printerMapService';
export { printerService } from '@/data/printers/printerService';
export { printerTemplateService } from '@/data/printers/printerTemplateService';
export {
  getDefaultTemplateObject,
  getPrintContentOptions,
  getPrintTriggerOptions,
  getTemplateItems,
} from '@/data/printers/templateContent';
export { propertyGroupService } from '@/data/propertyGroups/propertyGroupService';
export { reportsService } from '@/data/reports/reportsService';
export { ReportPeriod, ReportType } from '@/data/reports/reportTypes';
export * from '@/data/roles/permissionService';
export {
  getLockScreenUsers,
  getRoleActions,
  lockScreenService,
  loginWithPinCode,
  validatePinLocally,
} from '@/data/session/lockScreenService';
export * from '@/data/support/supportTicketService';
export * from '@/data/tables/regionService';
export * from '@/data/tables/tableService';
export { type TerminalCreateRequest, terminalService } from '@/data/terminals/terminalService';
export { discountService } from '@/data/tickets/discountService';
export { registerYemeksepetiMatcher } from '@/data/tickets/platformLines';
export { ticketService } from '@/data/tickets/ticketService';
export { unitService } from '@/data/units/unitService';
export { vatTemplateService } from '@/data/vats/vatTemplateService';
export { CyclesService, cyclesService } from '@/data/workPeriods/cyclesService';
export { shouldShowYearlySummaryButton } from '@/features/home/notices';
export {
  checkBusinessDateStatus,
  default as homePageDataService,
} from '@/features/home/outside/startup/homePageDataService';
export { getBekoPlatformAdapter, setBekoPlatformAdapter } from '@/features/payment/beko/bekoPort';
export { bekoService } from '@/features/payment/beko/bekoService';
export { pavoPartialPaymentControl } from '@/features/payment/flow/terminal/pavoPartialPaymentControl';
export { addPayment } from '@/features/payment/outside/flow/rules/addPayment';
export {
  changeAmount,
  closePayment,
  getPaymentTicketItemAmount,
  ratioCalculate,
  resetData,
  resetPaymentInfo,
} from '@/features/payment/outside/flow/rules/pageRules';
export * from '@/features/payment/outside/terminal/errors/pavoErrorsService';
export * from '@/features/payment/terminal/conversion/ticketToSale';
export { PavoService, pavoService } from '@/features/payment/terminal/pavoService';
export { hasActiveIntegration as checkHasActiveIntegration } from '@/features/platforms/integrationFlags';
export { registerNewOrderNotice } from '@/features/platforms/newOrderNotices';
export { BaseSignalrService } from '@/features/realtime/hubs/BaseSignalrService';
export {
  CredentialsSignalrService,
  credentialsSignalrService,
} from '@/features/realtime/hubs/credentialsSignalrService';
export {
  CurrentTableSignalrService,
  currentTableSignalrService,
} from '@/features/realtime/hubs/currentTableSignalrService';
export {
  ExternalSignalrService,
  externalSignalrService,
} from '@/features/realtime/hubs/externalSignalrService';
export {
  IntegrationSignalrService,
  integrationSignalrService,
} from '@/features/realtime/hubs/integrationSignalrService';
export {
  KitchenScreenSignalrService,
  kitchenScreenSignalrService,
} from '@/features/realtime/hubs/kitchenScreenSignalrService';
export { TableSignalrService, tableSignalrService } from '@/features/realtime/hubs/tableSignalrService';
export {
  TerminalSignalrService,
  terminalSignalrService,
} from '@/features/realtime/hubs/terminalSignalrService';
export { UserSignalrService, userSignalrService } from '@/features/realtime/hubs/userSignalrService';
export { exportEndOfDayToExcel } from '@/features/reports/outside/export/exportEndOfDayToExcel';
export { exportEndOfDayToPDF } from '@/features/reports/outside/export/exportEndOfDayToPDF';
export { saleScreenService } from '@/features/ticket/outside/saleScreenService';
export { registerSaleTerminal } from '@/features/ticket/saleTerminal';
export { openTicket } from '@/features/ticket/sending/openTicket';
export * from './integrations';
export * from './printing';
