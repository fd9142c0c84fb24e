/*
 * Gives components named views of the report store, so that they need not know its page records or
 * the rptX names of its actions. Each hook picks state and actions from the store through a
 * selector, and actions called through a hook change the same shared store. A hook should pick no
 * more than its users need, because what it picks decides which changes reach them.
 */
import { derived, facade } from '@/core/store/facade';
import { useReportStore } from './reportStore';

/**
 * Members are picked one by one, so a change to a field left out here, such as pdfLoading, alters
 * nothing in this view.
 */
export const useTicketDetailState = facade(useReportStore, (reports) => ({
  selectedTicket: reports.rptTicketDetail.selectedTicket,
  searchTerm: reports.rptTicketDetail.searchTerm,
  selectedButton: reports.rptTicketDetail.selectedButton,
  currentPage: reports.rptTicketDetail.currentPage,
  branchPageMap: reports.rptTicketDetail.branchPageMap,
  setSelectedTicket: reports.rptSetSelectedTicket,
  setSearchTerm: reports.rptSetTicketSearchTerm,
  setSelectedButton: reports.rptSetTicketSelectedButton,
  setCurrentPage: reports.rptSetTicketCurrentPage,
  setBranchPage: reports.rptSetTicketBranchPage,
  resetBranchPages: reports.rptResetTicketBranchPages,
  resetState: reports.rptResetTicketDetailState,
}));

export const useCustomerReceivableState = facade(useReportStore, (reports) => ({
  selectedCustomer: reports.rptCustomerReceivable.selectedCustomer,
  showPhoneModal: reports.rptCustomerReceivable.showPhoneModal,
  selectedCustomerPhones: reports.rptCustomerReceivable.selectedCustomerPhones,
  selectedCustomerName: reports.rptCustomerReceivable.selectedCustomerName,
  setSelectedCustomer: reports.rptSetSelectedCustomer,
  setShowPhoneModal: reports.rptSetShowPhoneModal,
  setSelectedCustomerPhones: reports.rptSetSelectedCustomerPhones,
  setSelectedCustomerName: reports.rptSetSelectedCustomerName,
  openPhoneModal: reports.rptOpenPhoneModalWithData,
  closePhoneModal: reports.rptClosePhoneModal,
  resetState: reports.rptResetCustomerReceivableState,
}));

const isAmong = (ids: string[]) => (id: string) => ids.includes(id);
/**
 * Each list has its own derived check, so changing one list does not replace the check of the
 * other. The store test expects isBranchSelected to stay the same function after a branch is
 * expanded.
 */
const isAmongSelected = derived(isAmong);
const isAmongExpanded = derived(isAmong);

/**
 * The spread passes on the whole record, so a field added to rptBranchReport appears here too.
 */
export const useBranchReportState = facade(useReportStore, (reports) => ({
  ...reports.rptBranchReport,
  isBranchSelected: isAmongSelected(reports.rptBranchReport.selectedBranchIds),
  isBranchExpanded: isAmongExpanded(reports.rptBranchReport.expandedBranchIds),
  setSelectedBranchIds: reports.rptSetSelectedBranchIds,
  addSelectedBranchId: reports.rptAddSelectedBranchId,
  removeSelectedBranchId: reports.rptRemoveSelectedBranchId,
  toggleExpandedBranch: reports.rptToggleExpandedBranch,
  setExpandedBranchIds: reports.rptSetExpandedBranchIds,
  expandAllBranches: reports.rptExpandAllBranches,
  collapseAllBranches: reports.rptCollapseAllBranches,
  setSelectedGroupIds: reports.rptSetSelectedGroupIds,
  resetState: reports.rptResetBranchReportState,
}));

/**
 * Hands out whole page records, so a change to any field of these three pages alters this view.
 */
export const useReportState = facade(useReportStore, (reports) => ({
  ticketDetail: reports.rptTicketDetail,
  customerReceivable: reports.rptCustomerReceivable,
  branchReport: reports.rptBranchReport,
  resetAll: reports.rptResetAllReportState,
}));
