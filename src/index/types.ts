export { CompanyType } from '@/core/outside/types/companyType';
export { ButtonRole, Pages, type RoleFlags } from '@/core/session/rights/permissions';
export { DepartmentType } from '@/core/types/departmentType';
export { ModuleType } from '@/core/types/moduleType';
export type * from '@/data/admin/outside/adminTypes';
export type {
  AutomaticOperation,
  AutomaticReport,
  RestaurantSettingsRecord,
  SoundEntry,
} from '@/data/branches/branchSettingsTypes';
export {
  type CaseAccountTransaction,
  type CaseCustomer,
  type CasePaymentLine,
  type CaseStatus,
  type CaseTransaction,
  type CaseTransactionsResult,
  CaseTransactionType,
  type CustomerAccountEntryRequest,
  type CustomerAccountTransaction,
  type CustomerPaymentRequest,
} from '@/data/cashDesk/caseTypes';
export { DEFAULT_CURRENCY_ID } from '@/data/cashDesk/defaultCurrency';
export type * from '@/data/catalogue/catalogueTypes';
export type { IntegrationMatch, IntegrationMatchesState } from '@/data/integrations/integrationMatches';
export { IntegrationType } from '@/data/integrations/integrationType';
export type { BranchMenuProduct, IntegrationRecord } from '@/data/integrations/integrationTypes';
export type {
  BekoBasket,
  BekoBasketItem,
  BekoCustomerInfo,
  BekoPaymentItem,
} from '@/data/integrations/providers/bekoTypes';
export { Header, MethodType, type YemeksepetiPostIntegrationRequest } from '@/data/integrations/relay';
export type { KitchenScreenResponse } from '@/data/kitchen/kitchenTypes';
export type {
  PaymentListEntry,
  PaymentListRequest,
  SavePaymentRequest,
} from '@/data/payments/paymentRequests';
export {
  type Currency,
  type PaymentType,
  SalePaymentMethod,
} from '@/data/payments/paymentTypes';
export type { VersionRelease } from '@/data/releases/releaseService';
export type * from '@/data/reports/overviewRecords';
export type * from '@/data/reports/reportRecords';
export {
  PaymentMethod,
  PeriodIndex,
  ReportDepartmentType,
  ReportOrderStatus,
  ReportPeriod,
  ReportTicketTagGroupType,
  ReportType,
  TicketProductState,
} from '@/data/reports/reportTypes';
export type * from '@/data/reports/salesReportRecords';
export {
  DEFAULT_DATA,
  REVENUE_TIERS,
  type RevenueTier,
  type YearlySummary,
} from '@/data/reports/yearlySummary';
export type * from '@/data/roles/permissionTypes';
export { SupportPriority, SupportStatus } from '@/data/support/supportTypes';
export {
  DEFAULT_GRID_SIZE,
  DEFAULT_TABLE_COLORS,
  DEFAULT_TABLE_SIZE,
  DEFAULT_TABLE_VIEW_CONFIG,
  type RegionCustomization,
  TableCustomizationMode,
  type TablePosition,
  TableScreenMode,
  TableShape,
  type TableViewConfig,
} from '@/data/tables/tableViewTypes';
export {
  NumeratorType,
  ServiceFreeType,
  type TicketTag,
  type TicketTagGroup,
  TicketTagGroupActionType,
  TicketTagGroupType,
} from '@/data/tags/tagTypes';
export type { TicketItemPayload } from '@/data/tickets/ticketWire';
export type * from '@/data/users/userTypes';
export type { VatTemplate } from '@/data/vats/vatTypes';
export {
  type Cycle,
  type EndDayRequest,
  type StartDayRequest,
  WorkPeriodType,
} from '@/data/workPeriods/workPeriodTypes';
export type { MergedCaseRow } from '@/features/cashdesk/caseRows';
export {
  OrderStatus,
  type PackageOrder,
  PackagePaymentType,
  Platform,
} from '@/features/delivery/model/packageOrder';
export { createBekoItem, createBekoPaymentItem } from '@/features/payment/beko/basket/basketItems';
export {
  BekoDocumentType,
  type BekoFiscalInfo,
  type BekoInvoiceInfo,
  type BekoInvoiceInfo as BekoInvoiceCustomer,
  BekoMessageType,
  type BekoPaymentEvent,
  BekoPaymentType,
  type BekoSettings,
  type BekoSyncInfo,
  DEFAULT_BEKO_SETTINGS,
  DeviceModel,
} from '@/features/payment/beko/bekoModel';
export type { BekoPlatformAdapter } from '@/features/payment/beko/bekoPort';
export { PavoErrorCodes } from '@/features/payment/terminal/errors/pavoErrorCodes';
export * from '@/features/payment/terminal/model/connectionQuality';
export * from '@/features/payment/terminal/model/pavoDefaults';
export * from '@/features/payment/terminal/model/pavoEnums';
export * from '@/features/payment/terminal/model/pavoRequests';
export type { PavoPaymentData } from '@/features/payment/terminal/model/paymentData';
export type * from '@/features/payment/terminal/model/saleTypes';
export * from '@/features/payment/terminal/pavoTypes';
export type { PavoCallbacks } from '@/features/payment/terminal/service/PavoReporter';
export type { PavoState } from '@/features/payment/terminal/service/stateViews';
export type { GetirAuthResponse, GetirRestaurantInfo } from '@/features/platforms/getir/getirTypes';
export type { IletmenIntegrationEntry } from '@/features/platforms/integrationFlags';
export type { ProductPrintLine } from '@/features/printing/job/productLines';
export type { PrintTemplateValues } from '@/features/printing/job/templateValues';
export type { PrintResult, PrintTicketRequest } from '@/features/printing/printTicket';
export type { PrinterJobTarget } from '@/features/printing/routing/printerRouting';
export type { PrintItemSets } from '@/features/printing/routing/printItems';
export type { PrintPlatformType } from '@/features/printing/transport/hostChannels';
export type { HubCallbacks, HubConfig } from '@/features/realtime/hubs/BaseSignalrService';
export type { ExternalOrderInfo } from '@/features/realtime/hubs/externalSignalrService';
export type { BackendIntegrationEvent } from '@/features/realtime/hubs/integrationSignalrService';
export type { ComboForm, ListProductForm, ProductForm } from '@/features/settings/store/productForms';
export type { FeatureGroupForm } from '@/features/settings/store/ui1/featureGroups';
export type { MenuForm } from '@/features/settings/store/ui1/menus';
export type { BranchGroupForm } from '@/features/settings/store/ui2/branches';
export type { CategoryAddForm } from '@/features/settings/store/ui2/categories';
export type { AddressForm, CustomerAddForm, CustomerEditForm } from '@/features/settings/store/ui2/customers';
export type { DepartmentDialogForm } from '@/features/settings/store/ui2/departments';
export type { AddTableForm } from '@/features/settings/store/ui2/tables';
export type { TicketLabelForm } from '@/features/settings/store/ui2/ticketLabels';
export type {
  PasswordErrors,
  UserAddForm,
  UserEditForm,
  UserFormErrors,
} from '@/features/settings/store/ui2/users';
export type { CustomTable, TableRegion, TicketChoiceRow } from '@/features/tables/tablePlanTypes';
export {
  defaultTrendyolSettings,
  FoodDeliveryCompanyType,
  initialTrendyolInitState,
  initialTrendyolState,
  TrendyolPackageStatus,
  TrendyolStatus,
  ZuvORIOrderStates,
} from './platforms';
