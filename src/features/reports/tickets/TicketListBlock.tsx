/*
 * Draws the status filter, the search field and one page of ticket cards from a list the caller
 * passes in; the list itself is not filtered here. Filter, search text, page and selection live in
 * the report store. The block reads them through a hook, while the handlers below write them
 * straight to the store, and the change comes back as a new render.
 */
import { memo } from 'react';
import { View } from 'react-native';
import type { ReportTicket } from '@/data/reports/reportRecords';
import { SegmentedControl } from '@/ui/controls/choices/SegmentedControl';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { ns } from '@/ui/theme/atomicStyles';
import { EmptyStateInner } from '../page/EmptyStateInner';
import { useTicketDetailState } from '../store/facadeHooks';
import { useReportStore } from '../store/reportStore';
import { PaginationBar } from './PaginationBar';
import { STATUS_FILTERS, toPage } from './ticketList';
import { TicketCardInner } from './views/TicketCard';

/** The status filter, the search and one page of the tickets that match both. */
export function TicketListBlock({ tickets }: { tickets: ReportTicket[] }) {
  const { selectedTicket, selectedButton, searchTerm, currentPage, setCurrentPage } = useTicketDetailState();
  // The stored page may lie past the end of a shortened list, so the bar below gets `shown.page`
  // and not `currentPage`.
  const shown = toPage(tickets, currentPage);
  return (
    <View style={ns.gap2}>
      <FilterBar selectedButton={selectedButton} onFilter={filterByStatus} />
      <SearchBar searchTerm={searchTerm} onSearch={search} />
      {tickets.length ? null : (
        <EmptyStateInner message="Arama veya filtreleme sonucunda adisyon bulunamadı." />
      )}
      {shown.tickets.map((ticket) => (
        <TicketCardInner
          key={ticket.id}
          ticket={ticket}
          isSelected={ticket.id === selectedTicket?.id}
          onPress={toggleSelection}
        />
      ))}
      {shown.totalPages > 1 ? (
        <PaginationBar
          currentPage={shown.page}
          totalPages={shown.totalPages}
          totalResults={tickets.length}
          onGoToPage={setCurrentPage}
        />
      ) : null}
    </View>
  );
}

/**
 * The handlers are module functions and keep their identity, so `memo` can skip this control while
 * the user types a search.
 */
const FilterBar = memo(function FilterBar(bar: {
  selectedButton: number;
  onFilter: (value: number) => void;
}) {
  return (
    <SegmentedControl
      label="Adisyon durumu"
      options={STATUS_FILTERS}
      value={bar.selectedButton}
      onChange={bar.onFilter}
    />
  );
});

const SearchBar = memo(function SearchBar(bar: { searchTerm: string; onSearch: (text: string) => void }) {
  return (
    <SearchField
      placeholder="Adisyon No, Masa, Garson veya Departman"
      value={bar.searchTerm}
      onChangeText={bar.onSearch}
    />
  );
});

/**
 * Going through `search('')` also returns to page 1. The selection is dropped because the selected
 * ticket may not have the new status.
 */
function filterByStatus(value: number): void {
  const reports = useReportStore.getState();
  search('');
  reports.rptSetSelectedTicket(null);
  reports.rptSetTicketSelectedButton(value);
}

function search(text: string): void {
  const reports = useReportStore.getState();
  reports.rptSetTicketSearchTerm(text);
  reports.rptSetTicketCurrentPage(1);
}

/**
 * Reads the selection at the moment of the press. Pressing the selected ticket stores null, and
 * pressing another one replaces it.
 */
function toggleSelection(ticket: ReportTicket): void {
  const { rptTicketDetail, rptSetSelectedTicket } = useReportStore.getState();
  rptSetSelectedTicket(ticket.id === rptTicketDetail.selectedTicket?.id ? null : ticket);
}
