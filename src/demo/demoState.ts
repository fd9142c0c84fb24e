/*
 * Keeps the demo session's tickets, table plan and case movements in memory and consistent with
 * each other. Line edits go through changeLines, which recomputes the total, then changeBill,
 * which adjusts the remaining amount, then updateTicket, which stores the new record and shows it
 * on its table. Creating, moving, deleting and paying a ticket also end in updateTableTicket, so
 * table occupancy follows the ticket list. The methods share one module variable, data, and call
 * each other through demoState instead of this, so they can be passed around as bare functions.
 */
import type { SalesRegion, SalesTable } from '@/data/tables/tableTypes';
import { calculateTicketRemainingAmount, lineTotal } from '@/data/tickets/ticketTotals';
import { type TicketItem, TicketItemState } from '@/data/tickets/ticketTypes';
import { randomText } from './demoResponses';
import { type DemoCaseMovement, demoCaseMovements } from './fixtures/caseMovements';
import { type DemoTicket, demoOpenTickets } from './fixtures/openTickets';
import { demoRegions } from './fixtures/tables';

const FIRST_DAILY_NUMBER = 100;

interface SessionData {
  tickets: DemoTicket[];
  regions: SalesRegion[];
  caseMovements: DemoCaseMovement[];
  nextTicketDailyNumber: number;
}

/**
 * freshData is hoisted, but it reads FIRST_DAILY_NUMBER when it runs here, so that constant has to
 * stay above this line.
 */
let data = freshData();

/** The demo session's mutable data. Records are replaced, never mutated, so earlier reads stay unchanged. */
export const demoState = {
  getAllTickets: () => data.tickets,
  getOpenTickets: () => data.tickets.filter((ticket) => !ticket.isPaid),
  getTicketById: (id: string) => data.tickets.find((ticket) => ticket.id === id),
  getTicketByTableId: (tableId: string) =>
    data.tickets.find((ticket) => ticket.tableId === tableId && !ticket.isPaid),

  createTicket(given: Partial<DemoTicket>): DemoTicket {
    const now = new Date().toISOString();
    // The counter advances for each created ticket, even when the given numbers are used instead.
    // The first ticket after a reset gets T-100 and daily number 100.
    const number = String(data.nextTicketDailyNumber++);
    const ticket = {
      ...given,
      id: given.id || newId('tkt'),
      ticketNumber: given.ticketNumber || `T-${number}`,
      dailyTicketNumber: given.dailyTicketNumber || number.padStart(3, '0'),
      createdAt: given.createdAt || now,
      lastOrderDate: now,
    } as DemoTicket;
    data.tickets = [...data.tickets, ticket];
    showOnTable(ticket);
    return ticket;
  },

  updateTicket(id: string, changes: Partial<DemoTicket>): DemoTicket | null {
    const old = demoState.getTicketById(id);
    if (!old) return null;
    const ticket = { ...old, ...changes, lastOrderDate: new Date().toISOString() };
    data.tickets = data.tickets.map((other) => (other === old ? ticket : other));
    // The list already holds the moved ticket by now, so leaveTable cannot find it on the table it
    // left. Calling it before the replacement could put the ticket straight back there.
    if (old.tableId !== ticket.tableId) leaveTable(old);
    showOnTable(ticket);
    return ticket;
  },

  /** Changes what the remaining amount depends on: the total, discounts or payments. */
  changeBill(id: string, changes: Partial<DemoTicket>): DemoTicket | null {
    const old = demoState.getTicketById(id);
    if (!old) return null;
    const growth =
      calculateTicketRemainingAmount({ ...old, ...changes }) - calculateTicketRemainingAmount(old);
    // Only the growth is added to the stored remainder, so payments already taken off it are kept:
    // a calculated rise from 310 to 365 turns a stored 280 into 335. A bill that shrinks below
    // what was paid stops at 0.
    const remainingAmount = Math.max(0, (old.remainingAmount ?? old.totalAmount) + growth);
    return demoState.updateTicket(id, { ...changes, remainingAmount });
  },

  addProductsToTicket: (id: string, lines: TicketItem[]) =>
    changeLines(id, (old) => [
      ...old,
      ...lines.map((line) => ({
        ...line,
        id: line.id || newId('ti'),
        totalAmount: amountOf(line),
        isSendDb: true,
        isNew: false,
      })),
    ]),

  removeTicketItem: (id: string, lineId: string) =>
    changeLines(id, (old) => old.filter((line) => line.id !== lineId)),

  updateTicketItem: (id: string, lineId: string, changes: Partial<TicketItem>) =>
    changeLines(id, (old) =>
      old.map((line) => {
        if (line.id !== lineId) return line;
        const changed = { ...line, ...changes };
        // Without an explicit total or remaining quantity, both follow from the changed line. With
        // 2 units of which 1 is unpaid, a new quantity of 3 leaves 1 + 3 - 2 = 2 unpaid.
        return {
          ...changed,
          totalAmount: changes.totalAmount ?? lineTotal(changed),
          remainingQuantity:
            changes.remainingQuantity ?? unpaidUnits(line) + changed.quantity - line.quantity,
        };
      }),
    ),

  deleteTicket(id: string): boolean {
    const ticket = demoState.getTicketById(id);
    if (!ticket) return false;
    data.tickets = data.tickets.filter((other) => other.id !== id);
    // Runs after the removal, so the search for another open ticket cannot return this one.
    leaveTable(ticket);
    return true;
  },

  payTicket(id: string): DemoTicket | null {
    const ticket = demoState.getTicketById(id);
    if (!ticket) return null;
    // The paid ticket leaves the list altogether; the copy returned below carries isPaid and is
    // not stored.
    demoState.deleteTicket(id);
    return { ...ticket, isPaid: true, remainingAmount: 0 };
  },

  getRegions: () => data.regions,

  updateTableTicket(tableId: string, ticketId: string | null, amount: number | null): void {
    const occupancy: Partial<SalesTable> = {
      currentTicketId: ticketId,
      totalAmount: amount ?? null,
      isOpen: Boolean(ticketId),
      lastUpdatedDate: ticketId ? new Date().toISOString() : null,
    };
    data.regions = data.regions.map((region) => ({
      ...region,
      tables: (region.tables ?? []).map((table) =>
        table.id === tableId ? { ...table, ...occupancy } : table,
      ),
    }));
  },

  getCaseMovements: () => data.caseMovements,

  addCaseMovement(given: DemoCaseMovement): DemoCaseMovement {
    const movement = {
      ...given,
      id: given.id || newId('cm'),
      createdAt: given.createdAt || new Date().toISOString(),
    };
    data.caseMovements = [...data.caseMovements, movement];
    return movement;
  },

  cancelCaseMovement(id: string): DemoCaseMovement | null {
    const old = data.caseMovements.find((movement) => movement.id === id);
    if (!old) return null;
    const canceled = { ...old, isCanceled: true };
    data.caseMovements = data.caseMovements.map((movement) => (movement === old ? canceled : movement));
    return canceled;
  },

  reset(): void {
    data = freshData();
  },
};

function freshData(): SessionData {
  // The lists are copied, but ticket lines and tables are still the fixtures' own objects.
  // Changing one in place would survive a reset.
  return {
    tickets: demoOpenTickets.map((ticket) => ({ ...ticket, products: [...ticket.products] })),
    regions: demoRegions.map((region) => ({ ...region, tables: [...region.tables] })),
    caseMovements: [...demoCaseMovements],
    nextTicketDailyNumber: FIRST_DAILY_NUMBER,
  };
}

const newId = (prefix: string): string => `${prefix}-${Date.now()}-${randomText(4)}`;

/**
 * A line without a remaining quantity counts as wholly unpaid.
 */
export const unpaidUnits = (line: TicketItem): number => line.remainingQuantity ?? line.quantity;

const amountOf = (line: TicketItem): number => line.totalAmount ?? lineTotal(line);

/** Recomputes the total, which gifted, returned, wasted and cancelled lines do not increase. */
function changeLines(id: string, change: (lines: TicketItem[]) => TicketItem[]): DemoTicket | null {
  // An unknown ticket gives an empty list here, and changeBill then returns null without storing
  // anything.
  const products = change(demoState.getTicketById(id)?.products ?? []);
  const charged = products.filter(({ state = TicketItemState.None }) => state === TicketItemState.None);
  const totalAmount = charged.reduce((sum, line) => sum + amountOf(line), 0);
  return demoState.changeBill(id, { products, totalAmount });
}

function showOnTable({ tableId, id, totalAmount }: DemoTicket): void {
  if (tableId) demoState.updateTableTicket(tableId, id ?? null, totalAmount);
}

/** Shows the table's other ticket, if any; it would otherwise disappear from the plan. */
function leaveTable({ tableId }: DemoTicket): void {
  if (!tableId) return;
  const other = demoState.getTicketByTableId(tableId);
  demoState.updateTableTicket(tableId, other?.id ?? null, other?.totalAmount ?? null);
}
