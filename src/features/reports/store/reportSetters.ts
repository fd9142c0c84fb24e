/*
 * Builds the plain setters of the report store, those that put a given value into one field of one
 * page. Each memberSetters call is bound to one page record and maps action names to field names,
 * and the results are spread into one flat object that the store spreads in turn. Since all
 * actions share that flat object, a name used twice would silently replace the earlier action.
 * That is why fields found on several pages, such as pdfLoading and rangeDates, have the page in
 * their setter's name. Changes that touch several fields or depend on the present value are made
 * in pageActions instead.
 */
import type { StoreSet } from '@/core/store/createZopStore';
import { memberSetters } from '@/core/store/memberSetters';
import type { ReportFields } from './reportDefaults';

/**
 * Each key becomes an action and its value names the field it writes. In a pair the first text is
 * the field, while the second, such as 'showBorrowingModal', is no field of the page.
 * rptExpandAllBranches and rptSetExpandedBranchIds write the same field, so the caller of "expand
 * all" has to pass the full list of ids; rptExpandAllEmployees likewise needs all positions.
 * showCustomerAccountModal has no setter here because closing it must also clear the account list
 * and the inner modals, which customerActions does. branchPageMap has none either, as
 * ticketActions changes it one branch at a time.
 */
export const reportSetters = (set: StoreSet<ReportFields>) => ({
  ...memberSetters(set, 'rpt', 'rptTicketDetail', {
    rptSetSelectedTicket: 'selectedTicket',
    rptSetTicketSearchTerm: 'searchTerm',
    rptSetTicketSelectedButton: 'selectedButton',
    rptSetTicketCurrentPage: 'currentPage',
    rptSetTicketPdfLoading: 'pdfLoading',
    rptSetTicketShowPdfTemplate: 'showPdfTemplate',
    rptSetTicketAllTickets: 'allTickets',
    rptSetTicketTickets: 'tickets',
  }),
  ...memberSetters(set, 'rpt', 'rptCustomerReceivable', {
    rptSetSelectedCustomer: 'selectedCustomer',
    rptSetShowPhoneModal: 'showPhoneModal',
    rptSetSelectedCustomerPhones: 'selectedCustomerPhones',
    rptSetSelectedCustomerName: 'selectedCustomerName',
    rptSetCustomerReceivableInitialized: 'isInitialized',
    rptSetCustomerReceivablePdfLoading: 'pdfLoading',
    rptSetCustomerReceivableDateString: 'dateString',
    rptSetCustomerAccountsLoading: 'customerAccountsLoading',
    rptSetCustomerAccountsData: 'customerAccountsData',
    rptSetShowCustomerAccountBorrowingModal: ['showCustomerAccountBorrowingModal', 'showBorrowingModal'],
    rptSetShowCustomerAccountReceivablesModal: [
      'showCustomerAccountReceivablesModal',
      'showReceivablesModal',
    ],
    rptSetShowCustomerAccountGetPaymentModal: ['showCustomerAccountGetPaymentModal', 'showGetPaymentModal'],
    rptSetShowCustomerAccountMakePaymentModal: [
      'showCustomerAccountMakePaymentModal',
      'showMakePaymentModal',
    ],
  }),
  ...memberSetters(set, 'rpt', 'rptBranchReport', {
    rptSetSelectedBranchIds: 'selectedBranchIds',
    rptSetExpandedBranchIds: 'expandedBranchIds',
    rptExpandAllBranches: 'expandedBranchIds',
    rptSetSelectedGroupIds: 'selectedGroupIds',
  }),
  ...memberSetters(set, 'rpt', 'rptEmployeeReport', {
    rptExpandAllEmployees: 'expandedEmployeeIndices',
    rptSetEmployeeReportPdfLoading: 'pdfLoading',
  }),
  ...memberSetters(set, 'rpt', 'rptDepartmentReport', { rptSetDepartmentReportPdfLoading: 'pdfLoading' }),
  ...memberSetters(set, 'rpt', 'rptEndOfDay', { rptSetEndOfDayPdfLoading: 'pdfLoading' }),
  ...memberSetters(set, 'rpt', 'rptVoidGift', { rptSetVoidGiftPdfLoading: 'pdfLoading' }),
  ...memberSetters(set, 'rpt', 'rptProductSale', { rptSetProductSalePdfLoading: 'pdfLoading' }),
  ...memberSetters(set, 'rpt', 'rptCaseReport', {
    rptSetCaseReportPdfLoading: 'pdfLoading',
    rptSetCaseReportLocalData: 'localReportData',
  }),
  ...memberSetters(set, 'rpt', 'rptNativeReportScreen', {
    rptSetNativeSelectedReportIndex: 'selectedReportIndex',
    rptSetNativeDateRangePickerVisible: 'dateRangePickerVisible',
    rptSetNativeMobileSelectorVisible: 'mobileSelectorVisible',
    rptSetDatePickerTempStartDate: 'datePickerTempStartDate',
    rptSetDatePickerTempEndDate: 'datePickerTempEndDate',
    rptSetDatePickerMode: 'datePickerMode',
    rptSetNativeReportTransitionReady: 'isTransitionReady',
    rptSetBranchFilterModalOpen: 'branchFilterModalOpen',
    rptSetBranchFilterSearchTerm: 'branchFilterSearchTerm',
    rptSetBranchFilterGroupSearchTerm: 'branchFilterGroupSearchTerm',
  }),
  ...memberSetters(set, 'rpt', 'rptBranchReportPage', {
    rptSetBranchReportPagePeriodIndex: 'selectedPeriodIndex',
    rptSetBranchReportPageReady: 'pageReady',
    rptSetBranchReportPageRangeDates: 'rangeDates',
    rptSetBranchReportPageWorkDay: 'workDay',
  }),
  ...memberSetters(set, 'rpt', 'rptReportFilter', {
    rptSetReportSelectedPeriod: 'selectedPeriod',
    rptSetReportDateString: 'dateString',
    rptSetReportRangeDates: 'rangeDates',
    rptSetReportFilter: 'filter',
    rptSetReportFilterInitialized: 'isInitialized',
  }),
  ...memberSetters(set, 'rpt', 'rptReportsPage', {
    rptSetReportsPageUpChartsLoading: 'upChartsLoading',
    rptSetReportsPageShowDashboardReport: 'showDashboardReport',
    rptSetReportsPageIsDarkMode: 'isDarkMode',
  }),
  ...memberSetters(set, 'rpt', 'rptWebBranchReportsPage', {
    rptSetWebBranchReportsPageState: 'pageState',
    rptSetWebBranchReportsPdfLoading: 'pdfLoading',
    rptSetWebBranchReportsSelectedPeriod: 'selectedPeriod',
    rptSetWebBranchReportsRangeDates: 'rangeDates',
  }),
});
