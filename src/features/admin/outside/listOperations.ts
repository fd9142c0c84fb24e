/*
 * Searches, filters and sorts the company and approval lists of the administration pages.
 * filterList is the path that combines the steps: with a search text it makes sure a full list
 * exists and searches it; without one it restores the full list and then arranges it. The results
 * go to the shown lists in the store. A page passed in is a snapshot, so the store must be read
 * again after a step that writes to it.
 */
import type { CompaniesPage } from './adminFields';
import { useAdminStore } from './adminStore';
import { type Arrangement, arrangeRows, COMPANY, PRE_REGISTRATION, searchRows } from './companyRows';

interface ListControls {
  currentTab: number;
  currentCompaniesPage: CompaniesPage;
  currentSearchText?: string | null;
  currentSegmentation?: string | null;
  currentAlphaSort?: string | null;
  currentDateSort?: string | null;
}

/**
 * Searching and sorting need exactly 0 or 1, while the restore and refresh steps treat every tab
 * other than 0 as approvals.
 */
const COMPANIES_TAB = 0;
const APPROVALS_TAB = 1;
/**
 * This is the getter, not a state: each store() call returns the state as it is at that moment.
 */
const store = useAdminStore.getState;

/** Each operation reads the lists of the page it is given and writes its result to the store. */
export const listOperations = {
  filterList,
  applySorting,
  sortAllCompanies,
  sortApprovalCompanies,
  searchInAllCompanies,
  searchInApprovalCompanies,
  ensureTempDataExists,
  restoreOriginalData,
  refreshTempData,
};

/** A search text takes the place of the segment and the sorts. */
function filterList(controls: ListControls): void {
  const { currentTab: tab, currentCompaniesPage: page, currentSearchText: text } = controls;
  if (text?.trim()) {
    ensureTempDataExists(tab, page);
    // Reads the store again because the step above may just have filled the full list; in the old
    // page it would still be empty and the search would be skipped.
    if (tab === COMPANIES_TAB) searchInAllCompanies(store().adminCompaniesPage, text);
    if (tab === APPROVALS_TAB) searchInApprovalCompanies(store().adminCompaniesPage, text);
  } else {
    const { currentSegmentation, currentAlphaSort, currentDateSort } = controls;
    restoreOriginalData(tab, page);
    // Needs the restored page. If "Demo" had left 5 of 40 companies, arranging the old page by
    // "Real" would leave none.
    applySorting(tab, store().adminCompaniesPage, currentSegmentation, currentAlphaSort, currentDateSort);
  }
  // The accordion remembers a position, which would point at another row once the list has
  // changed.
  store().setAdminAccordionActiveIndex(null);
}

/**
 * The rest arguments are the segment, the name sort and the date sort, in this order. With all
 * three unset, the rows keep their order.
 */
function applySorting(tab: number, page: CompaniesPage, ...arrangement: Arrangement): void {
  if (tab === COMPANIES_TAB && page.getAllCompanies.length > 0) sortAllCompanies(page, ...arrangement);
  if (tab === APPROVALS_TAB && page.getAll.length > 0) sortApprovalCompanies(page, ...arrangement);
}

/** Starts from the shown list, so each segment narrows it further. */
function sortAllCompanies(page: CompaniesPage, ...arrangement: Arrangement): void {
  // arrangeRows filters into a new array before it sorts, so the stored list is not reordered in
  // place.
  store().setAdminTempCompanies(arrangeRows(page.getAllCompanies, COMPANY, arrangement));
}

/**
 * Unlike the companies, this starts from the full list when there is one, so a new segment
 * replaces the last one.
 */
function sortApprovalCompanies(page: CompaniesPage, ...arrangement: Arrangement): void {
  const rows = page.tempGetAll.length > 0 ? page.tempGetAll : page.getAll;
  store().setAdminTempGetAll(arrangeRows(rows, PRE_REGISTRATION, arrangement));
}

/**
 * Searching the full list lets rows come back when the text gets shorter. If it is empty, the
 * shown list stays.
 */
function searchInAllCompanies({ tempGetAllCompanies: rows }: CompaniesPage, text: string): void {
  if (rows.length > 0) store().setAdminTempCompanies(searchRows(rows, COMPANY, text));
}

function searchInApprovalCompanies({ tempGetAll: rows }: CompaniesPage, text: string): void {
  if (rows.length > 0) store().setAdminTempGetAll(searchRows(rows, PRE_REGISTRATION, text));
}

/**
 * An existing full list must not be refreshed here: the shown list may be filtered, and the rows
 * it lacks would be lost.
 */
function ensureTempDataExists(tab: number, page: CompaniesPage): void {
  if (!hasFullList(tab, page)) refreshTempData(tab, page);
}

/** Shows the full list again. */
function restoreOriginalData(tab: number, page: CompaniesPage): void {
  // Without a full list, restoring would empty the shown one.
  if (!hasFullList(tab, page)) return;
  if (tab === COMPANIES_TAB) store().setAdminTempCompanies([...page.tempGetAllCompanies]);
  else store().setAdminTempGetAll([...page.tempGetAll]);
}

/** Makes the shown list the full list too. */
function refreshTempData(tab: number, page: CompaniesPage): void {
  if (tab === COMPANIES_TAB) store().setAdminCompanies(page.getAllCompanies);
  else store().setAdminGetAll(page.getAll);
}

const hasFullList = (tab: number, page: CompaniesPage) =>
  (tab === COMPANIES_TAB ? page.tempGetAllCompanies : page.tempGetAll).length > 0;
