/*
 * Holds the status names and filter options of the ticket list, and the pure functions that narrow
 * it, cut it into pages and add it up. The functions leave the given array unchanged.
 */
import { foldForSearch } from '@/core/utils/text';
import type { ReportTicket } from '@/data/reports/reportRecords';

const PAGE_SIZE = 20;

export const TicketStatus = { Open: 'Açık', Paid: 'Ödenmiş', Canceled: 'İptal' } as const;

/**
 * `findTickets` uses the selected value as an index, so each `value` must equal its position here.
 */
export const STATUS_FILTERS = [
  { value: 0, text: 'Tümü', status: undefined },
  { value: 1, text: 'Açık', status: TicketStatus.Open },
  { value: 2, text: 'Kapalı', status: TicketStatus.Paid },
  { value: 3, text: 'İptal', status: TicketStatus.Canceled },
];

/**
 * A status unknown to `TicketStatus`, or a missing one, also counts as recallable.
 */
export const isRecallable = (ticket: ReportTicket): boolean => ticket.status !== TicketStatus.Open;

export function findTickets(tickets: ReportTicket[], selectedButton: number, searchTerm: string) {
  const status = STATUS_FILTERS[selectedButton]?.status;
  const withStatus = status ? tickets.filter((ticket) => ticket.status === status) : tickets;
  const needle = foldForSearch(searchTerm).trim();
  if (!needle) return withStatus;
  return withStatus.filter(({ number, tableName, ticketWaiter, department }) =>
    [String(number ?? ''), tableName, ticketWaiter, department?.name].some((text) =>
      foldForSearch(text).includes(needle),
    ),
  );
}

/** Returns the last page if the list has become too short for the wanted one. */
export function toPage(tickets: ReportTicket[], wantedPage: number) {
  // 41 tickets make 3 pages. An empty list still has page 1, which keeps the slice from starting
  // below zero.
  const totalPages = Math.max(1, Math.ceil(tickets.length / PAGE_SIZE));
  const page = Math.min(wantedPage, totalPages);
  return { page, totalPages, tickets: tickets.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE) };
}

export const sumTickets = (tickets: ReportTicket[]): number =>
  tickets.reduce((sum, ticket) => sum + (ticket.totalAmount ?? 0), 0);
