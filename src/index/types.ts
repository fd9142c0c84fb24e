export { ButtonRole, Pages, type RoleFlags } from '../core/session/permissions';
export { CompanyType } from '../core/types/companyType';
export { DepartmentType } from '../core/types/departmentType';
export { IntegrationType } from '../core/types/integrationType';
export { ModuleType } from '../core/types/moduleType';
export {
  PaymentMethod,
  PeriodIndex,
  ReportDepartmentType,
  ReportOrderStatus,
  ReportPeriod,
  ReportTicketTagGroupType,
  ReportType,
  TicketProductState,
} from '../core/types/reportTypes';
export { SupportPriority, SupportStatus } from '../core/types/supportTypes';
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
} from '../core/types/tableViewTypes';
export {
  DEFAULT_DATA,
  REVENUE_TIERS,
  type RevenueTier,
  type YearlySummary,
} from '../core/types/yearlySummary';
export {
  type Currency,
  type PaymentType,
  SalePaymentMethod,
} from '../data/payments/paymentTypes';
export {
  NumeratorType,
  ServiceFreeType,
  type TicketTag,
  type TicketTagGroup,
  TicketTagGroupActionType,
  TicketTagGroupType,
} from '../data/tags/tagTypes';
export { defaultPavoSyncInfo, defaultPingStatus } from '../payment/terminal/pavoTypes';
