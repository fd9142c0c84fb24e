/*
 * Holds the open tickets, their filtered view, the note dialog and the column choice of the
 * drawer. Loaded tickets are stored in full next to the filtered list. Filtering itself happens
 * outside the slice: callers store the text and the resulting list through separate setters.
 * Column actions compare the selected columns with the available ones, and their order in the
 * selected list matters.
 */
import type { StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import type { OpenTicketSummary } from '@/core/types/openTicketSummary';

export interface OpenTicketsColumn {
  field: keyof OpenTicketSummary;
  header: string;
  width: string;
  /**
   * Starts equal to width and keeps the initial value if width is changed.
   */
  originalWidth: string;
  visible: boolean;
  sortable: boolean;
}

const column = (
  field: OpenTicketsColumn['field'],
  header: string,
  width: string,
  sortable = true,
): OpenTicketsColumn => ({ field, header, width, originalWidth: width, visible: true, sortable });

/**
 * The widths add up to 100%. The ticket number must stay first, because otsSelectAllColumns falls
 * back to the first entry.
 */
const COLUMNS = [
  column('ticketNumber', 'Adisyon', '15%'),
  column('tableName', 'Masa', '12%'),
  column('departmentName', 'Departman', '15%'),
  column('businessDate', 'Tarih', '14%'),
  column('note', 'Not', '15%', false),
  column('remainingAmount', 'Kalan Tutar', '14%'),
  column('totalAmount', 'Toplam', '15%'),
];

/**
 * The part that otsReset restores. Loaded tickets, the loading flags and the column choice are
 * left out and so survive a reset.
 */
const UNTOUCHED = {
  otsFilterText: '',
  otsFilteredOpenTickets: [] as OpenTicketSummary[],
  otsLoadingTicketId: null as string | null,
  otsShowNoteModal: false,
  otsSelectedTicketForNote: null as OpenTicketSummary | null,
  otsShowColumnSelector: false,
};

export const OPEN_TICKETS = {
  ...UNTOUCHED,
  otsOpenTickets: [] as OpenTicketSummary[],
  otsLoading: false,
  /** The last load failed, so the list is outdated or missing. */
  otsLoadFailed: false,
  otsAvailableColumns: COLUMNS,
  /** Shown in the order in which they were selected. */
  otsSelectedColumns: COLUMNS,
};

/** The open-tickets drawer, which the sale, table and end-of-day screens share. */
export function createOpenTicketsSlice(set: StoreSet<typeof OPEN_TICKETS>) {
  return {
    ...OPEN_TICKETS,

    otsSetOpenTickets: (tickets: OpenTicketSummary[]) =>
      set(
        (drawer) => {
          drawer.otsOpenTickets = tickets;
          // Without a filter text, or with one of spaces only, the filtered list follows the new
          // tickets. With a text it keeps its old content until the caller filters again and calls
          // otsSetFiltered.
          if (!drawer.otsFilterText.trim()) drawer.otsFilteredOpenTickets = tickets;
        },
        false,
        'ots/setOpenTickets',
      ),
    ...fieldSetters(set, 'ots', {
      otsSetFiltered: 'otsFilteredOpenTickets',
      otsSetFilterText: 'otsFilterText',
      otsSetLoading: 'otsLoading',
      otsSetLoadFailed: 'otsLoadFailed',
      otsSetLoadingTicketId: 'otsLoadingTicketId',
      otsSetSelectedColumns: 'otsSelectedColumns',
      otsSetShowColumnSelector: 'otsShowColumnSelector',
    }),

    // Ticket and flag change in one update, so the dialog never shows without its ticket.
    otsOpenNoteModal: (ticket: OpenTicketSummary) =>
      set({ otsSelectedTicketForNote: ticket, otsShowNoteModal: true }, false, 'ots/openNoteModal'),
    otsCloseNoteModal: fieldReset(set, 'ots/closeNoteModal', {
      otsShowNoteModal: false,
      otsSelectedTicketForNote: null,
    }),

    otsToggleColumnSelector: () =>
      set(
        (drawer) => {
          drawer.otsShowColumnSelector = !drawer.otsShowColumnSelector;
        },
        false,
        'ots/toggleColumnSelector',
      ),
    /** The last visible column cannot be hidden. */
    otsToggleColumn: (field: string) =>
      set(
        (drawer) => {
          // An unknown field changes nothing.
          const chosen = drawer.otsAvailableColumns.find((entry) => entry.field === field);
          if (!chosen) return;
          const others = drawer.otsSelectedColumns.filter((entry) => entry.field !== field);
          // Equal lengths mean that the filter removed nothing, so the column was hidden and is
          // appended at the end. Hiding the note column of seven leaves six; toggling it again
          // puts it last, not back in its old place. When the column is the sole one selected,
          // others is empty and neither branch runs.
          if (others.length === drawer.otsSelectedColumns.length) drawer.otsSelectedColumns.push(chosen);
          else if (others.length > 0) drawer.otsSelectedColumns = others;
        },
        false,
        'ots/toggleColumn',
      ),
    /** Toggles between all columns and only the ticket number. */
    otsSelectAllColumns: () =>
      set(
        (drawer) => {
          const all = drawer.otsAvailableColumns;
          // Comparing lengths is enough, because otsToggleColumn never adds a column twice. With 3
          // of 7 selected, all seven come back in their default order; with 7 of 7, one remains.
          const hasAll = drawer.otsSelectedColumns.length === all.length;
          drawer.otsSelectedColumns = hasAll ? all.slice(0, 1) : [...all];
        },
        false,
        'ots/selectAllColumns',
      ),

    // Fills the drawer in a single update, so subscribers see no state between tickets and
    // columns. The filtered list takes every ticket while the filter text stays as it is.
    otsInitBatch: ({ tickets, columns }: { tickets: OpenTicketSummary[]; columns: OpenTicketsColumn[] }) =>
      set(
        {
          otsOpenTickets: tickets,
          otsFilteredOpenTickets: tickets,
          otsSelectedColumns: columns,
          otsLoading: false,
        },
        false,
        'ui/otsInitBatch',
      ),
    otsReset: fieldReset(set, 'ots/reset', UNTOUCHED),
  };
}
