export { BranchCardInner } from '@/features/reports/branches/BranchCard';
export { BranchReportsPageInner } from '@/features/reports/branches/BranchReportsPage';
export { CHART_COLORS } from '@/features/reports/branches/branchFigures';
export { formatDateForApiUS } from '@/features/reports/branches/branchPeriod';
export { CaseReportPageInner } from '@/features/reports/cash/CaseReportPage';
export { DepartmentReportPageInner } from '@/features/reports/departments/DepartmentReportPage';
export { EmployeeReportPageInner } from '@/features/reports/employees/EmployeeReportPage';
export { EndOfDayReportPageInner } from '@/features/reports/endOfDay/EndOfDayReportPage';
export { BranchChip, BranchSelectorSection } from '@/features/reports/outside/branches/BranchSelectorSection';
export {
  formatCurrencyValue,
  // The ticket views write the sign themselves.
  formatCurrencyValue as formatCurrency,
  formatDateTurkishBranch,
  getDepartmentTypeColor,
} from '@/features/reports/outside/reportFormats';
export type { ReportCardColumn } from '@/features/reports/page/columns';
export { DetailCardInner } from '@/features/reports/page/DetailCardInner';
export { EmptyStateInner } from '@/features/reports/page/EmptyStateInner';
export { ReportCardInner } from '@/features/reports/page/ReportCardInner';
export { ProductSaleReportPageInner } from '@/features/reports/products/ProductSaleReportPage';
export { VoidGiftReportPageInner } from '@/features/reports/products/VoidGiftReportPage';
export { CustomerReceivableReportPageInner } from '@/features/reports/receivables/CustomerReceivableReportPage';
export { TicketDetailReportPageInner } from '@/features/reports/tickets/TicketDetailReportPage';
