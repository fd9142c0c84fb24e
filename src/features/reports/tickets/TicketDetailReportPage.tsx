/*
 * Shows the tickets of the chosen period as a list, with the selected ticket's detail in a side
 * column on a tablet or in a bottom sheet on a phone. The query supplies the tickets, the shared
 * store supplies the status filter, search term and selection, and findTickets narrows the list
 * before it is shown.
 */
import { memo, useCallback, useMemo } from 'react';
import { type PageSkeleton, type PeriodPageProps, ReportPage } from '../page/ReportPage';
import { useTicketReportQuery } from '../queries/reportQueries';
import { useTicketDetailState } from '../store/facadeHooks';
import { TicketListBlock } from './TicketListBlock';
import { TicketSideColumn } from './TicketSideColumn';
import { findTickets } from './ticketList';
import { useTicketRecall } from './useTicketRecall';
import { TicketDetailBottomSheetInner } from './views/TicketDetailBottomSheet';

/**
 * A phone gets no summary placeholder, as its detail is a sheet.
 */
const SKELETON: PageSkeleton = {
  main: [[4, 140]],
  summary: [[3, 60]],
  phone: { main: [[4, 140]], summary: [] },
};

export const TicketDetailReportPageInner = memo(function TicketDetailReportPage({
  filter,
  isInitialized,
  isTablet = false,
  isRefreshing,
  onRefresh,
}: PeriodPageProps) {
  const query = useTicketReportQuery(filter, isInitialized);
  const { selectedTicket, selectedButton, searchTerm, setSelectedTicket } = useTicketDetailState();
  const recall = useTicketRecall();

  // isEmpty looks at this full list and not at the filtered one, so a search without hits does not
  // claim that the period has no tickets.
  const tickets = query.data?.tickets;
  const found = useMemo(
    () => findTickets(tickets ?? [], selectedButton, searchTerm),
    [tickets, selectedButton, searchTerm],
  );
  const clearSelection = useCallback(() => setSelectedTicket(null), [setSelectedTicket]);
  const detail = { ticket: selectedTicket, onRecallTicket: recall.run, isRecalling: recall.isBusy };

  return (
    <ReportPage
      query={query}
      skeleton={SKELETON}
      isEmpty={!tickets?.length}
      emptyMessage="Bu tarihe ait adisyon verisi bulunamadı."
      isTablet={isTablet}
      isRefreshing={isRefreshing}
      onRefresh={onRefresh}
      phoneFirst="main"
      main={<TicketListBlock tickets={found} />}
      summary={
        isTablet ? (
          <TicketSideColumn tickets={found} {...detail} />
        ) : (
          <TicketDetailBottomSheetInner onDismiss={clearSelection} {...detail} />
        )
      }
    />
  );
});
