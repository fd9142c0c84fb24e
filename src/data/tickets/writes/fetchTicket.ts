import { getAlertService } from '@/core/ports/alertService';
import { claimReceipt, notePartPayments, rememberOwnPayment } from '@/data/payments/ownPayments';
import { notifyPaymentBooked } from '@/data/payments/paymentEvents';
import { type CallOptions, restCalls, uri } from '@/data/restCalls';
import { reportDoubleBookings } from '../doubleBookings';
import { linkPlatformLines } from '../platformLines';
import { readTicket, toTicketOrders } from '../readTicket';
import { getPaymentAmount } from '../ticketTotals';
import type { Ticket } from '../ticketTypes';
import { findSentLines, hasSentLine, toStoredLine } from './sentLines';
import { applyHold, isHeld, recordParts } from './storedLines';
import { getUnconfirmedWrites, settleWrite } from './unconfirmedWrites';
import { mayStillArrive } from './unconfirmedWritesStore';
import type { LinesWrite, PaymentWrite, StoredLine, UnconfirmedWrite } from './writeTypes';

const { call } = restCalls('transactions', 'Ticket');

const EARLIER_PAYMENT_SAVED = 'Önceki ödeme kaydedilmiş. Adisyon güncellendi.';

/** An unconfirmed payment that turned out to be stored. */
type FoundPayment = PaymentWrite & { serverId: string };

export interface FetchedTicket {
  ticket: Ticket | null;
  /** True without a ticket if the server has no such ticket; false if it could not be read. */
  isRead: boolean;
  found: FoundPayment[];
}

interface FetchOptions extends CallOptions {
  /** The payment that the user is making right now; finding it needs no warning. */
  currentRequest?: string;
}

const listeners = new Set<(ticket: Ticket) => void>();

/** Any read can resolve a write, and only once, so the screen that shows the ticket must apply this copy. */
export function onWritesResolved(listener: (ticket: Ticket) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Reads a ticket with its payments, discounts and tags, and resolves its unconfirmed writes. */
export async function fetchTicket(ticketId: string, options: FetchOptions = {}): Promise<FetchedTicket> {
  const { currentRequest, ...callOptions } = options;
  // Taken before the read: its response may be older than a write that ends in the meantime.
  const writes = await getUnconfirmedWrites();
  const details = '?include=payments,discounts,ticketTags';
  const { ticket, isRead } = await requestTicket(ticketId, callOptions, details);
  if (!ticket) return { isRead, ticket, found: [] };

  reportDoubleBookings(ticket);
  notePartPayments(ticket);
  ticket.ticketOrders = toTicketOrders(ticket.products);
  const resolved = writes.filter((write) => resolveWrite(write, ticketId, ticket));
  recordParts(ticket);
  const found = resolved.flatMap((write) => findPayment(write, ticket) ?? []);
  if (resolved.length) for (const listener of listeners) listener(ticket);
  if (found.some(({ request }) => request !== currentRequest)) {
    getAlertService().warning(EARLIER_PAYMENT_SAVED);
    notifyPaymentBooked();
  }
  return { isRead, ticket, found };
}

/** Reads a ticket, but resolves nothing. */
export async function requestTicket(
  ticketId: string,
  options: CallOptions,
  query = '',
): Promise<Pick<FetchedTicket, 'ticket' | 'isRead'>> {
  const path = uri`tickets/${ticketId}` + query;
  const response = await call<(Ticket & { data?: Ticket }) | null>('get', path, undefined, options);
  const { data, success, status } = response;
  const received = data?.data || data;
  const ticket = received ? readTicket(received) : null;
  if (ticket) await linkPlatformLines(ticket);
  return { ticket, isRead: success || status === 404 };
}

/** Returns false if the ticket does not show the outcome of the write. */
function resolveWrite(write: UnconfirmedWrite, ticketId: string, ticket: Ticket): boolean {
  const stored = 'lines' in write ? findStoredLines(write, ticketId, ticket) : [];
  if (!stored || (write.ticketId !== ticketId && !stored.length)) return false;
  const payment = findPayment(write, ticket);
  const isShown = stored.length > 0 || payment !== undefined || hasStatus(ticket, write);
  if (!isShown && mayStillArrive(write)) return false;
  // First, because a restart may follow either.
  if (write.kind === 'payment') rememberOwnPayment(ticketId, payment?.serverId, write.change);
  // Otherwise another till has taken the rest, and prints the receipt.
  if (write.kind === 'reduction' && ticket.isPaid && getPaymentAmount(ticket) === write.paid)
    claimReceipt(ticket);
  // If another till has taken the order off hold, that one prints it.
  if ('orderStatus' in write && (write.orderStatus === 'None' || isHeld(ticket))) applyHold(ticket);
  settleWrite(write, stored);
  return true;
}

const hasStatus = (ticket: Ticket, write: UnconfirmedWrite): boolean =>
  'orderStatus' in write && isHeld(ticket) === (write.orderStatus === 'Pending');

/** Returns null if the lines may be on another ticket. */
function findStoredLines(write: LinesWrite, ticketId: string, ticket: Ticket): StoredLine[] | null {
  const { products: lines } = ticket;
  const stored = findSentLines(write, ticketId, lines);
  const candidates =
    write.kind === 'create' ? lines : lines.filter(({ id }) => stored.some(({ lineId }) => lineId === id));
  if (hasSentLine(write, candidates)) return withGoneLines(write, stored, ticketId);
  // Content alone identifies the lines only where they were sent. A merge leaves no lines there.
  if (write.kind === 'lines') return write.ticketId === ticketId && lines.length ? stored : null;
  const isInPlace = (ticket.tableId || null) === write.place.tableId;
  return isInPlace && stored.length === write.lines.length ? stored : null;
}

/** All lines of a request are stored together, but another till may have cancelled or split off some of them since. */
function withGoneLines({ lines }: LinesWrite, stored: StoredLine[], ticketId: string): StoredLine[] {
  const gone = lines.filter((sent) => !stored.some(({ draftKey }) => draftKey === sent.draftKey));
  return [
    ...stored,
    ...gone.map((sent) => ({ ...toStoredLine(sent, ticketId), kitchen: 'printed' as const })),
  ];
}

function findPayment(write: UnconfirmedWrite, { payments }: Ticket): FoundPayment | undefined {
  if (write.kind !== 'payment') return undefined;
  const match = payments?.find(({ processTime }) => processTime && processTime === write.processTime);
  return match?.id ? { ...write, serverId: match.id } : undefined;
}
