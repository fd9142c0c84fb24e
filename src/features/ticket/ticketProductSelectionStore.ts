/*
 * Keeps the ticket on the sale screen, its selected lines and the property choices in one store.
 * Changes to the ticket's lines go through `changeLines`, which recomputes the amounts in the same
 * update, and changes to the selection go through `changeSelection`. The selection is separate
 * from the ticket's lines, so editing or removing a line there does not touch it. The slice
 * creator is exported apart from the store built on it.
 */
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { lineTotal, sameLine } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { NO_PROPERTIES, type PropertyFields, propertyActions } from './propertyChoice';

interface TicketFields {
  /** The ticket open on the sale screen. It has no id until it is saved. */
  tktCurrentTicket: Ticket | null;
  /** Copies of the selected lines, in the order of selection. */
  tktSelectedTicketItems: TicketItem[];
  /** The highest `orderIndex` used on this ticket so far. */
  tktLastOrderIndex: number;
  /**
   * `tktSetIsLocked` copies this to the ticket's own `isLocked`, if there is a ticket.
   */
  tktIsLocked: boolean;
}

/**
 * Serves as the initial state, as the target of both resets and as part of the list of fields that
 * are not persisted. A field added here is covered by all of them.
 */
const NO_TICKET: TicketFields = {
  tktCurrentTicket: null,
  tktSelectedTicketItems: [],
  tktLastOrderIndex: 0,
  tktIsLocked: false,
};

export const createTicketProductSelectionSlice = (set: StoreSet<TicketFields & PropertyFields>) => ({
  ...NO_TICKET,
  ...NO_PROPERTIES,
  ...ticketActions(set),
  ...selectionActions(set),
  ...propertyActions(set as StoreSet<PropertyFields>),
});

/** Holds the ticket being edited. Not persisted: the cloud is the source of truth. */
export const useTicketProductSelectionStore = createZopStore(
  'TicketProductSelection',
  createTicketProductSelectionSlice,
  { excludedFields: Object.keys({ ...NO_TICKET, ...NO_PROPERTIES }) },
);

function ticketActions(set: StoreSet<TicketFields>) {
  // Applies a change to the lines and updates the amounts with it. A `change` that returns the
  // array it was given signals that nothing happened, and then the ticket is left untouched.
  const changeLines = (label: string, change: (lines: TicketItem[]) => TicketItem[]) =>
    set(
      ({ tktCurrentTicket: ticket }) => {
        // Without a ticket this is null, so every line operation does nothing.
        const lines = ticket && change(ticket.products);
        if (!lines || lines === ticket.products) return;
        ticket.products = lines;
        ticket.totalAmount = sumOfLines(ticket.products);
        ticket.remainingAmount = ticket.totalAmount;
      },
      false,
      `tkt/${label}`,
    );

  return {
    // Setting a ticket keeps the selection; only null or undefined clears it.
    // `tktResetTicketAndClearSelection` clears it in both cases.
    tktSetCurrentTicket: (ticket?: Ticket | null) =>
      set(
        ticket ? { tktCurrentTicket: ticket } : { tktCurrentTicket: null, tktSelectedTicketItems: [] },
        false,
        'tkt/setCurrentTicket',
      ),
    // Without a ticket the changes land in a temporary object and are lost. The amounts are not
    // recomputed here.
    tktUpdateCurrentTicket: (changes: Partial<Ticket>) =>
      set(
        (draft) => void Object.assign(draft.tktCurrentTicket ?? {}, changes),
        false,
        'tkt/updateCurrentTicket',
      ),
    tktClearCurrentTicket: fieldReset(set, 'tkt/clearCurrentTicket', NO_TICKET),
    tktResetTicketState: fieldReset(set, 'tkt/resetTicketState', NO_TICKET),
    tktResetTicketAndClearSelection: (ticket: Ticket | null) =>
      set(
        { tktCurrentTicket: ticket, tktSelectedTicketItems: [] },
        false,
        'tkt/resetTicketAndClearSelection',
      ),
    ...fieldSetters(set, 'tkt', { tktSetLastOrderIndex: ['tktLastOrderIndex', 'setLastOrderIndex'] }),
    tktSetIsLocked: (isLocked: boolean) =>
      set(
        (draft) => {
          draft.tktIsLocked = isLocked;
          if (draft.tktCurrentTicket) draft.tktCurrentTicket.isLocked = isLocked;
        },
        false,
        'tkt/setIsLocked',
      ),
    tktAddProductToTicket: (line: TicketItem) =>
      changeLines('addProductToTicket', (lines) => [...lines, line]),
    // An index without a line returns the same array, which `changeLines` treats as no change.
    tktUpdateProductInTicket: (index: number, line: TicketItem) =>
      changeLines('updateProductInTicket', (lines) =>
        lines[index] ? lines.map((old, at) => (at === index ? line : old)) : lines,
      ),
    // `filter` builds a new array even if no line has this index, so the amounts are recomputed in
    // any case.
    tktRemoveProductFromTicket: (index: number) =>
      changeLines('removeProductFromTicket', (lines) => lines.filter((_, at) => at !== index)),
    tktSetTicketProducts: (lines: TicketItem[]) => changeLines('setTicketProducts', () => lines),
  };
}

function selectionActions(set: StoreSet<TicketFields>) {
  const changeSelection = (label: string, change: (selection: TicketItem[]) => TicketItem[]) =>
    set(
      (draft) => {
        draft.tktSelectedTicketItems = change(draft.tktSelectedTicketItems);
      },
      false,
      `tkt/${label}`,
    );

  return {
    ...fieldSetters(set, 'tkt', {
      tktSetSelectedTicketItems: ['tktSelectedTicketItems', 'setSelectedTicketItems'],
    }),
    // Removes only the first matching entry, or appends the line if none matches, which keeps the
    // order of selection.
    tktToggleSelectedTicketItem: (line: TicketItem) =>
      changeSelection('toggleSelectedTicketItem', (selection) => {
        const at = selection.findIndex((entry) => isEntryOf(entry, line));
        return at < 0 ? [...selection, line] : selection.filter((_, index) => index !== at);
      }),
    // An entry that is already selected stays as it is, even if `line` carries newer values.
    tktAddSelectedTicketItem: (line: TicketItem) =>
      changeSelection('addSelectedTicketItem', (selection) =>
        selection.some((entry) => isEntryOf(entry, line)) ? selection : [...selection, line],
      ),
    /** `key` is the line's id or transaction id. */
    tktRemoveSelectedTicketItem: (key: string) =>
      changeSelection('removeSelectedTicketItem', (selection) =>
        selection.filter((entry) => entry.id !== key && entry.transactionId !== key),
      ),
    tktClearSelectedTicketItems: fieldReset(set, 'tkt/clearSelectedTicketItems', {
      tktSelectedTicketItems: [],
    }),
  };
}

/**
 * Falls back on the number when the ids do not match. The null check matters: two lines without a
 * number would otherwise count as equal, since undefined equals undefined.
 */
const isEntryOf = (entry: TicketItem, line: TicketItem): boolean =>
  sameLine(entry, line) || (entry.orderIndex != null && entry.orderIndex === line.orderIndex);

/** Sums all lines regardless of state. Use `recomputeTicket` for the amount due. */
const sumOfLines = (lines: TicketItem[]): number =>
  lines.reduce((sum, line) => sum + (line.totalAmount || lineTotal(line)), 0);
