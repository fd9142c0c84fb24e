import type { Line, Ticket } from '../../../cloud/ticketTypes';
import type { Book, Order } from '../book';
import type { Request, Restaurant, Slip } from '../place/Restaurant';

// Outcomes that are no faults: docs/limits.md lists them, or the till has shown a message about them.

const LINE_CHANGE = /change-|gift-|waste-|cancel-|split|ticket-tag|discounts/;

/** Between the check and the write of a till whose storage is slow. */
const SAME_MOMENT = 2500;

/** Of a slow response. */
const LONGEST_DELAY = 25_000;

export const isWrite = ({ method, status }: Request): boolean => method !== 'GET' && status === 200;

/** What can make a second till print a held order, if both do it at the same moment. */
export const HELD_ORDER_CHANGE = /recall|change-department|payment|add-product/;

/** Two tills changed the lines' tickets at the same moment, so neither could know of the other's change. */
export function areContested({ requests }: Restaurant, lines: Line[], writes = LINE_CHANGE): boolean {
  const changes = requests.filter(
    (request) =>
      isWrite(request) &&
      writes.test(request.path) &&
      // After a merge the lines are on another ticket.
      lines.some(({ id, ticketId }) =>
        [id, ticketId].some((own) => request.path.includes(own) || request.body.includes(own)),
      ),
  );
  return changes.some((one) =>
    changes.some(
      (other) =>
        one.till !== other.till &&
        (Math.abs(one.at - other.at) < SAME_MOMENT || wasMissed(requests, lines, one, other)),
    ),
  );
}

/** True if the other write came after the till's last good read, because its check before its own write failed or was slow. */
function wasMissed(requests: Request[], lines: Line[], own: Request, other: Request): boolean {
  const checks = requests.filter(
    ({ till, method, path, at }) =>
      till === own.till &&
      method === 'GET' &&
      at <= own.at &&
      (path.includes('get-all-open-tickets') || lines.some(({ ticketId }) => path.includes(ticketId))),
  );
  const isKnown = checks.some(({ fault, at }) => !fault && at >= other.at);
  return other.at < own.at && !isKnown && checks.at(-1)?.fault !== undefined;
}

/** While a split's outcome was unknown to its till, another till wrote to one of the tickets. */
export const wasSplitDisturbed = (
  { requests }: Restaurant,
  { troubledSplits }: Order,
  lines: Line[],
): boolean =>
  troubledSplits.some(({ ticketId, till, at }) =>
    requests.some(
      (request) =>
        isWrite(request) &&
        request.till !== till &&
        request.at > at &&
        [ticketId, ...lines.map((line) => line.ticketId)].some((id) => request.path.includes(id)),
    ),
  );

/** The till that held the order could not know that it was on hold. */
export const wasHoldLost = ({ requests }: Restaurant, { till }: Order, lines: Line[]): boolean =>
  requests.some(
    ({ path, body, fault, ...request }) =>
      request.till === till &&
      fault !== undefined &&
      path.includes('update-ticket-status') &&
      lines.some(({ ticketId }) => body.includes(ticketId)),
  );

/**
 * Another till changed the ticket or took money for it between a tap and its booking, or the till could not check
 * whether that had happened.
 */
export function wasRaced({ requests, bookings, chargedAt }: Restaurant, book: Book, ticket: Ticket): boolean {
  const own = requests.filter(({ path, body }) =>
    [ticket.id, ...ticket.payments.map(({ id }) => id)].some((id) => path.includes(id) || body.includes(id)),
  );
  const isFailedCheck = ({ method, fault }: Request) => method === 'GET' && fault !== undefined;
  const isUnchecked = ({ till, at }: Request) =>
    own.some(
      (check) =>
        check.till === till &&
        isFailedCheck(check) &&
        check.at <= at &&
        // A slow response is as old as it was slow.
        at - check.at < (check.fault === 'slow' ? LONGEST_DELAY : 5000),
    );
  return bookings
    .filter(({ paymentId }) => ticket.payments.some(({ id }) => id === paymentId))
    .some(({ till, at, reference = '' }) => {
      if (!own.some((request) => request.till !== till && isWrite(request))) return false;
      const takenAt = chargedAt.get(reference) ?? at;
      const taps = book.charges.filter((charge) => charge.till === till).flatMap(({ tappedAt }) => tappedAt);
      const tappedAt = Math.max(0, ...taps.filter((tap) => tap <= takenAt)) || takenAt;
      return own.some((request) =>
        request.till === till
          ? isFailedCheck(request) && request.at >= tappedAt && request.at <= at
          : isWrite(request) &&
            request.at >= tappedAt - 300 &&
            (request.at <= at + 1500 || isUnchecked(request)),
      );
    });
}

/** The till named the printer that did not print this slip. */
export const wasTold = ({ errors }: Restaurant, { till, printer, at }: Slip): boolean =>
  errors.some(
    (error) =>
      error.till === till && error.text.includes(`${printer}: `) && error.at > at && error.at < at + 60_000,
  );

/** The till died while it was printing, or just before. It prints again after a restart. */
export const wasInterrupted = (
  { powerCuts }: Restaurant,
  { till, at }: { till: string; at: number },
): boolean => powerCuts.some((cut) => cut.till === till && Math.abs(cut.at - at) < 10_000);

/** What a till of this name, or any till, has said. */
export const hasSaid = ({ story }: Restaurant, text: string, till = ''): boolean =>
  story.some((line) => line.includes(`${till}:   "${text}`));
