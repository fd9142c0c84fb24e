/*
 * Loads the open tickets into the UI store and keeps the filtered list there in step with the
 * search text. The drawer calls initSidebar on mounting; loadTickets then reads the tickets and
 * records either them or the failure. The effect in the hook reacts to new tickets or new text and
 * writes the filtered list. As this state is in one store, all users of the hook see the same
 * tickets and search.
 */
import { useEffect } from 'react';
import { toList } from '@/core/http/toList';
import { log } from '@/core/log/logService';
import { facade } from '@/core/store/facade';
import type { OpenTicketSummary } from '@/core/types/openTicketSummary';
import { foldForSearch } from '@/core/utils/text';
import { readAllOpenTickets } from '@/data/tickets/openTicketService';
import { useUiStore } from '@/ui/store/uiStore';

/**
 * In milliseconds. The test file counts on this value.
 */
const SEARCH_DEBOUNCE = 300;

const useDrawer = facade(useUiStore, (ui) => ({
  openTickets: ui.otsOpenTickets,
  filteredOpenTickets: ui.otsFilteredOpenTickets,
  filterText: ui.otsFilterText,
  loading: ui.otsLoading,
  loadFailed: ui.otsLoadFailed,
  loadingTicketId: ui.otsLoadingTicketId,
  showNoteModal: ui.otsShowNoteModal,
  selectedTicketForNote: ui.otsSelectedTicketForNote,
  availableColumns: ui.otsAvailableColumns,
  selectedColumns: ui.otsSelectedColumns,
  showColumnSelector: ui.otsShowColumnSelector,
  initSidebar,
  loadOpenTickets,
  resetSidebar: ui.otsReset,
  setFilterText: ui.otsSetFilterText,
  setLoadingTicketId: ui.otsSetLoadingTicketId,
  openNoteModal: ui.otsOpenNoteModal,
  closeNoteModal: ui.otsCloseNoteModal,
  toggleColumnSelector: ui.otsToggleColumnSelector,
  handleColumnToggle: ui.otsToggleColumn,
  handleSelectAll: ui.otsSelectAllColumns,
}));

/** State of the open-tickets drawer, shared by the sale, table and end-of-day screens. */
export function useOpenTicketsSidebar() {
  const drawer = useDrawer();
  const { openTickets, filterText } = drawer;
  // Without a search text the full list is set at once. Otherwise filtering waits for a pause in
  // typing: each change of text or tickets cancels the pending timer through the cleanup, as does
  // unmounting.
  useEffect(() => {
    const { otsSetFiltered } = useUiStore.getState();
    if (!filterText.trim()) return otsSetFiltered(openTickets);
    const search = setTimeout(() => otsSetFiltered(findTickets(openTickets, filterText)), SEARCH_DEBOUNCE);
    return () => clearTimeout(search);
  }, [openTickets, filterText]);
  return drawer;
}

/** Called when the drawer opens: shows all columns and reloads the tickets. */
const initSidebar = () =>
  loadTickets('Sidebar başlatılırken hata', (tickets) => {
    // Only columns marked visible are passed on, together with the tickets in a single store call.
    const { otsAvailableColumns, otsInitBatch } = useUiStore.getState();
    const columns = otsAvailableColumns.filter(({ visible }) => visible);
    otsInitBatch({ tickets, columns });
    const counts = { ticketCount: tickets.length, columnCount: columns.length };
    log('Ticket', 'info', 'Sidebar başlatıldı', counts);
  });

const loadOpenTickets = () =>
  loadTickets('Açık adisyonlar yüklenirken hata', (tickets) => {
    // Replaces the tickets but, unlike initSidebar, does not touch the columns.
    useUiStore.getState().otsSetOpenTickets(tickets);
    log('Ticket', 'info', 'Açık adisyonlar yüklendi', { count: tickets.length });
  });

async function loadTickets(
  failureText: string,
  store: (tickets: OpenTicketSummary[]) => void,
): Promise<void> {
  const { otsSetLoading, otsSetLoadFailed } = useUiStore.getState();
  otsSetLoading(true);
  try {
    const result = await readAllOpenTickets();
    // Turns an unsuccessful result into an exception, so that it ends in the same catch as a read
    // that throws. Callers therefore learn of a failure from the store, not from a rejected
    // promise.
    if (!result.success) throw new Error(result.error);
    otsSetLoadFailed(false);
    store(toList<OpenTicketSummary>(result.data));
  } catch (error) {
    otsSetLoadFailed(true);
    log('Ticket', 'error', failureText, { error: error instanceof Error ? error.message : error });
  }
  // Comes last on both paths, so the drawer's placeholder stays until the tickets or the failure
  // are stored.
  otsSetLoading(false);
}

function findTickets(tickets: OpenTicketSummary[], searchText: string): OpenTicketSummary[] {
  const searched = foldForSearch(searchText.trim());
  return tickets.filter((ticket) => {
    const { ticketNumber, tableName, departmentName, note, businessDate, remainingAmount, totalAmount } =
      ticket;
    // Missing names are passed to foldForSearch as undefined. Since map also passes the index, a
    // second parameter added to that function would receive it.
    const names = [ticketNumber, tableName, departmentName, note].map(foldForSearch);
    // Not case-folded, so searching for "t" does not match the "T" in a date.
    const figures = [businessDate, remainingAmount, totalAmount].map((figure) => String(figure || ''));
    // A match anywhere in one field is enough; the search text is not split into words.
    return [...names, ...figures].some((text) => text.includes(searched));
  });
}
