import { isClosed, isMerged } from '@/data/tickets/readBill';
import { ticketService } from '@/data/tickets/ticketService';
import { recomputeTicket, sameLine } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem, TicketItemProperty } from '@/data/tickets/ticketTypes';
import { getWritesState } from '@/data/tickets/writes/unconfirmedWritesStore';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import { withNewLines } from './newLines';
import { applyServerIds, findOutdatedLineIds, withServerIds } from './serverIds';

const editing = useTicketProductSelectionStore.getState;

/** Reads the ticket being edited again. Returns false if the read failed or another ticket is open by then. */
export async function reloadTicket(): Promise<boolean> {
  const ticketId = editing().tktCurrentTicket?.id;
  const copy = ticketId ? await getCurrentCopy(ticketId) : null;
  return copy !== null && showCloudCopy(copy);
}

export const getCurrentCopy = (ticketId: string): Promise<Ticket | null> =>
  readCurrent(() => ticketService.getTicketById(ticketId));

/** Repeats the read if this till has written meanwhile: the response may be older, and ask for the old amount. */
export async function readCurrent<Result>(read: () => Promise<Result>): Promise<Result> {
  const { writes } = getWritesState();
  const result = await read();
  return getWritesState().writes === writes ? result : readCurrent(read);
}

/** Merges the server's copy into the ticket being edited. Returns false if that is another ticket, or has lost its lines to one. */
export function showCloudCopy(copy: Ticket): boolean {
  applyServerIds();
  const { tktCurrentTicket: ticket, tktSetCurrentTicket } = editing();
  if (!ticket || ticket.id !== copy.id || isMerged(copy)) return false;
  // Once closed, it stays closed for the steps on this screen.
  const isListed = isClosed(copy, ticket) || ticket.isListed || copy.isListed;
  tktSetCurrentTicket({ ...withCloudCopy(ticket, copy), isListed });
  return true;
}

/** Returns the server's copy plus the device's own state: unsent lines and print flags. Ignores another ticket's copy. */
export function withCloudCopy(given: Ticket, copy: Ticket): Ticket {
  if (given.id !== copy.id) return given;
  const ticket = withServerIds(given);
  // The edited draft takes the place of these until the next send replaces them on the server.
  const outdatedIds = findOutdatedLineIds(ticket);
  const stored = withNewLines(copy)
    .products.filter(({ id }) => !id || !outdatedIds.includes(id))
    // A cancelled line may share its transaction id with the edited draft that replaces it.
    .map((line) => (line.isCanceled ? { ...line, transactionId: undefined } : line))
    .map((line) => {
      const own = ticket.products.find((each) => sameLine(each, line));
      if (!own) return line;
      const { transactionId = line.transactionId } = own;
      // Only the till that changed the return prints it in the kitchen.
      const isChangedElsewhere = Boolean(own.isReturned) !== Boolean(line.isReturned);
      const { isStateStatus } = isChangedElsewhere ? line : own;
      return { ...line, transactionId, isStateStatus, properties: withPriceFlags(line, own) };
    });
  const unsent = ticket.products.filter((line) => !line.isSendDb);
  return recomputeTicket({
    departmentName: ticket.departmentName,
    ...copy,
    isListed: copy.isListed ?? ticket.isListed,
    // "IsPaid" replaces the delivery status, which decides what is sent to the delivery platform next.
    orderStatus: copy.orderStatus === 'IsPaid' ? ticket.orderStatus : copy.orderStatus,
    // Only this till knows that a lock is its own.
    lockedBy: (copy.isLocked && ticket.lockedBy) || copy.lockedBy,
    // After a merge elsewhere the copy is empty.
    products: stored.length ? [...unsent, ...stored] : withNewLines(ticket).products,
    cancelPayments: (copy.payments ?? []).filter((payment) => payment.id),
  });
}

/** The server may omit `includeProductPrice`. Without it, an included property would be charged again. */
const withPriceFlags = (line: TicketItem, own: TicketItem): TicketItemProperty[] | undefined =>
  line.properties?.map((property) => ({
    ...property,
    includeProductPrice:
      property.includeProductPrice ??
      own.properties?.find((each) => isSameProperty(each, property))?.includeProductPrice,
  }));

const isSameProperty = (one: TicketItemProperty, other: TicketItemProperty): boolean =>
  one.propertyId && other.propertyId
    ? one.propertyId === other.propertyId
    : (one.propertyName || one.name) === (other.propertyName || other.name);
