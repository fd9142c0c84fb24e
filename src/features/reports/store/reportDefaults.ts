import type {
  CaseReportTotals,
  CustomerTransactionReport,
  ReportFilter,
  ReportTicket,
} from '@/data/reports/reportRecords';
import { PeriodIndex } from '@/data/reports/reportTypes';

/** Start and end as ISO 8601 texts. */
type RangeDates = [start: string, end: string] | null;

const createdAt = new Date().toISOString();

/** One record per page, so that a change on one page renders no other. */
export const REPORT_PAGES = {
  rptTicketDetail: {
    selectedTicket: null as ReportTicket | null,
    searchTerm: '',
    /** The status filter: 0 all, 1 open, 2 paid, 3 cancelled. */
    selectedButton: 0,
    currentPage: 1,
    pdfLoading: false,
    showPdfTemplate: false,
    allTickets: [] as ReportTicket[],
    tickets: [] as ReportTicket[],
    branchPageMap: {} as Record<string, number>,
  },
  rptCustomerReceivable: {
    selectedCustomer: null as CustomerTransactionReport | null,
    showPhoneModal: false,
    selectedCustomerPhones: [] as string[],
    selectedCustomerName: '',
    isInitialized: false,
    pdfLoading: false,
    dateString: '',
    showCustomerAccountModal: false,
    customerAccountsLoading: false,
    customerAccountsData: [] as unknown[],
    showCustomerAccountBorrowingModal: false,
    showCustomerAccountReceivablesModal: false,
    showCustomerAccountGetPaymentModal: false,
    showCustomerAccountMakePaymentModal: false,
    caseBranchPaymentTypes: [] as unknown[],
    caseBranchCurrencies: [] as unknown[],
  },
  rptBranchReport: {
    selectedBranchIds: [] as string[],
    expandedBranchIds: [] as string[],
    selectedGroupIds: [] as string[],
  },
  rptEmployeeReport: { expandedEmployeeIndices: [] as number[], pdfLoading: false },
  rptDepartmentReport: { expandedDepartmentIndices: [] as number[], pdfLoading: false },
  rptCaseReport: {
    expandedSalesIndices: [] as number[],
    expandedIncomeIndices: [] as number[],
    expandedExpenseIndices: [] as number[],
    pdfLoading: false,
    localReportData: null as CaseReportTotals | null,
    branchSubPaymentExpandedKeys: [] as string[],
  },
  rptEndOfDay: { pdfLoading: false },
  rptVoidGift: { pdfLoading: false },
  rptProductSale: { pdfLoading: false },
  rptNativeReportScreen: {
    selectedReportIndex: 0,
    dateRangePickerVisible: false,
    mobileSelectorVisible: false,
    datePickerTempStartDate: createdAt,
    datePickerTempEndDate: createdAt,
    datePickerMode: 'none' as 'none' | 'start' | 'end',
    isTransitionReady: false,
    branchFilterModalOpen: false,
    branchFilterSearchTerm: '',
    branchFilterGroupSearchTerm: '',
  },
  rptBranchReportPage: {
    /** -1 until the page has chosen a period. */
    selectedPeriodIndex: -1 as PeriodIndex | -1,
    pageReady: false,
    rangeDates: null as RangeDates,
    /** The business day when the period was chosen. The report keeps it when another till ends the day. */
    workDay: '',
  },
  rptReportFilter: {
    selectedPeriod: PeriodIndex.WorkPeriod as PeriodIndex,
    dateString: '',
    rangeDates: null as RangeDates,
    filter: null as ReportFilter | null,
    isInitialized: false,
  },
  rptReportsPage: {
    upChartsLoading: true,
    showDashboardReport: false,
    isDarkMode:
      typeof document !== 'undefined' && document.documentElement.getAttribute('data-theme') === 'dark',
  },
  rptWebBranchReportsPage: {
    pageState: 'init',
    pdfLoading: false,
    selectedPeriod: -1,
    rangeDates: null as RangeDates,
  },
};

export const REPORT_DEFAULTS = {
  ...REPORT_PAGES,
  /** Ends the key of every report query, so raising it makes all reports load again. */
  rptReportRefreshToken: 0,
};

export type ReportFields = typeof REPORT_DEFAULTS;
