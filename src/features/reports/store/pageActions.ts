/*
 * Builds the report store's actions that do more than set one field to a given value. Each group
 * receives the store's set function and changes one part of the state, either by editing the
 * record in place within set or through merge, which writes several fields in one update. Lists of
 * selected or expanded items change through toggle, which removes a value that is present and
 * appends one that is not.
 */
import type { StoreSet } from '@/core/store/createZopStore';
import { toggle } from '@/core/store/draftLists';
import type { CaseSection } from '@/data/reports/reportRecords';
import type { REPORT_PAGES, ReportFields } from './reportDefaults';

type SetReports = StoreSet<ReportFields>;

export const ticketActions = (set: SetReports) => ({
  rptSetTicketBranchPage: (branchId: string, page: number) =>
    set(({ rptTicketDetail }) => {
      rptTicketDetail.branchPageMap[branchId] = page;
    }),
  rptResetTicketBranchPages: () => merge(set, 'rptTicketDetail', { branchPageMap: {} }),
});

export const customerActions = (set: SetReports) => ({
  // Numbers and name arrive in the same update that shows the modal, so it does not open with an
  // earlier customer's data.
  rptOpenPhoneModalWithData: (selectedCustomerPhones: string[], selectedCustomerName: string) =>
    merge(set, 'rptCustomerReceivable', {
      selectedCustomerPhones,
      selectedCustomerName,
      showPhoneModal: true,
    }),
  rptClosePhoneModal: () =>
    merge(set, 'rptCustomerReceivable', {
      selectedCustomerPhones: [],
      selectedCustomerName: '',
      showPhoneModal: false,
    }),
  rptOpenCustomerAccountModal: () => merge(set, 'rptCustomerReceivable', { showCustomerAccountModal: true }),
  // Opening sets only its own flag, so closing has to clear the account list and the four inner
  // modals. Otherwise they would still be there at the next opening.
  rptCloseCustomerAccountModal: () =>
    merge(set, 'rptCustomerReceivable', {
      showCustomerAccountModal: false,
      customerAccountsData: [],
      showCustomerAccountBorrowingModal: false,
      showCustomerAccountReceivablesModal: false,
      showCustomerAccountGetPaymentModal: false,
      showCustomerAccountMakePaymentModal: false,
    }),
  rptSetCaseBranchPaymentSettings: (caseBranchPaymentTypes: unknown[], caseBranchCurrencies: unknown[]) =>
    merge(
      set,
      'rptCustomerReceivable',
      { caseBranchPaymentTypes, caseBranchCurrencies },
      'rpt/caseBranchPaymentSettings',
    ),
});

export const branchActions = (set: SetReports) => ({
  rptAddSelectedBranchId: (id: string) =>
    set(({ rptBranchReport: { selectedBranchIds } }) => {
      // Keeps the ids unique: adding a, b, a leaves a, b.
      if (!selectedBranchIds.includes(id)) selectedBranchIds.push(id);
    }),
  rptRemoveSelectedBranchId: (id: string) =>
    set(({ rptBranchReport: { selectedBranchIds } }) => {
      // toggle would append an id that is not in the list, so an absent id must be stopped here.
      if (selectedBranchIds.includes(id)) toggle(selectedBranchIds, id);
    }),
  rptToggleExpandedBranch: (id: string) =>
    set(({ rptBranchReport }) => toggle(rptBranchReport.expandedBranchIds, id)),
  rptCollapseAllBranches: () => merge(set, 'rptBranchReport', { expandedBranchIds: [] }),
});

export const EXPANDED_CASE_ROWS = {
  sales: 'expandedSalesIndices',
  income: 'expandedIncomeIndices',
  expense: 'expandedExpenseIndices',
} as const;

export const expandedRowActions = (set: SetReports) => ({
  rptToggleExpandedEmployee: (position: number) =>
    set(({ rptEmployeeReport }) => toggle(rptEmployeeReport.expandedEmployeeIndices, position)),
  rptCollapseAllEmployees: () => merge(set, 'rptEmployeeReport', { expandedEmployeeIndices: [] }),
  rptToggleExpandedDepartment: (position: number) =>
    set(({ rptDepartmentReport }) => toggle(rptDepartmentReport.expandedDepartmentIndices, position)),
  rptCollapseAllDepartments: () => merge(set, 'rptDepartmentReport', { expandedDepartmentIndices: [] }),
  // The section picks the list, so the same position can be open in one section and closed in
  // another.
  rptToggleCaseExpanded: (section: CaseSection, position: number) =>
    set(({ rptCaseReport }) => toggle(rptCaseReport[EXPANDED_CASE_ROWS[section]], position)),
  rptCollapseAllCaseExpanded: () =>
    merge(set, 'rptCaseReport', {
      expandedSalesIndices: [],
      expandedIncomeIndices: [],
      expandedExpenseIndices: [],
    }),
  rptToggleCaseReportSubPayments: (section: CaseSection, position: number) =>
    set(({ rptCaseReport }) => {
      // For 'expense' the key is expenseTotalsWithSubPayments. Without a report, section or row at
      // that position, row is undefined and nothing changes. A row without the flag becomes true
      // on its first toggle.
      const row = rptCaseReport.localReportData?.[`${section}TotalsWithSubPayments`]?.[position];
      if (row) row.showSubPayments = !row.showSubPayments;
    }),
  rptToggleCaseBranchSubPayment: (key: string) =>
    set(({ rptCaseReport }) => toggle(rptCaseReport.branchSubPaymentExpandedKeys, key)),
});

/**
 * Writes the given members onto one page's record and leaves its other fields as they are.
 */
function merge<Page extends keyof typeof REPORT_PAGES>(
  set: SetReports,
  page: Page,
  members: Partial<ReportFields[Page]>,
  label?: string,
): void {
  set((reports) => Object.assign(reports[page], members), false, label);
}
