/*
 * Assembles the report store from its defaults, setters and page actions, and ties it to two
 * events. A booked payment raises the refresh token, and the end of a session puts the page
 * records back to their defaults. Both listeners are registered when this module loads, so they
 * work without a report page being open.
 */
import { onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { onPaymentBooked } from '@/data/payments/paymentEvents';
import { branchActions, customerActions, expandedRowActions, ticketActions } from './pageActions';
import { REPORT_DEFAULTS, REPORT_PAGES, type ReportFields } from './reportDefaults';
import { reportSetters } from './reportSetters';

/** What the report pages show and choose. Nothing is persisted. */
export const useReportStore = createZopStore(
  'Report',
  (set: StoreSet<ReportFields>) => ({
    ...REPORT_DEFAULTS,
    ...reportSetters(set),
    ...ticketActions(set),
    ...customerActions(set),
    ...branchActions(set),
    ...expandedRowActions(set),
    ...resetActions(set),
    rptBumpReportRefreshToken: () =>
      set((reports) => {
        reports.rptReportRefreshToken += 1;
      }),
  }),
  { excludedFields: Object.keys(REPORT_DEFAULTS) },
);

// The token stays: an earlier value could match a cached report.
onPaymentBooked(() => useReportStore.getState().rptBumpReportRefreshToken());
// REPORT_PAGES holds neither the token nor the actions, so this update leaves both in place.
onSessionEnded(() => useReportStore.setState(REPORT_PAGES));

/**
 * Must stay a function declaration: it is hoisted, so the store above can use it before this line
 * is reached.
 */
function resetActions(set: StoreSet<ReportFields>) {
  // Replaces the page's whole record in one update, while the other pages keep theirs.
  const reset = (page: keyof typeof REPORT_PAGES) => () => set({ [page]: REPORT_PAGES[page] });
  return {
    rptResetTicketDetailState: reset('rptTicketDetail'),
    rptResetCustomerReceivableState: reset('rptCustomerReceivable'),
    rptResetBranchReportState: reset('rptBranchReport'),
    rptResetEmployeeReportState: reset('rptEmployeeReport'),
    rptResetDepartmentReportState: reset('rptDepartmentReport'),
    rptResetCaseReportState: reset('rptCaseReport'),
    rptResetNativeReportScreenState: reset('rptNativeReportScreen'),
    rptResetBranchReportPageState: reset('rptBranchReportPage'),
    rptResetReportFilterState: reset('rptReportFilter'),
    rptResetReportsPageState: reset('rptReportsPage'),
    rptResetWebBranchReportsPageState: reset('rptWebBranchReportsPage'),
    rptResetAllReportState: () => set(REPORT_DEFAULTS),
    rptResetDatePickerState: () =>
      set(({ rptNativeReportScreen: screen }) => {
        // Reads the clock at the call, because the defaults hold the time at which their module
        // was loaded. Both ends get the same instant.
        const now = new Date().toISOString();
        screen.datePickerTempStartDate = now;
        screen.datePickerTempEndDate = now;
        screen.datePickerMode = 'none';
      }),
  };
}
