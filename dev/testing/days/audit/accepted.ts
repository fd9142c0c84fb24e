import type { Line, Ticket } from '../../../cloud/ticketTypes';
import type { Book, Order } from '../book';
import type { Moment, Request, Restaurant, Slip } from '../place/Restaurant';

// Outcomes that are no faults. Each function is one sentence of docs/limits.md.

/** How long apart two tills may tap "at the same moment". */
const MOMENT = 1500;

/** The longest time from a check to the write that follows, on a till whose storage is slow. */
const LONGEST_STEP = 5000;

/** The longest time until a till has noted what it printed, if its storage is slow. */
const LONGEST_WRITE = 5000;

export const isWrite = ({ method, status }: Request): boolean => method !== 'GET' && status === 200;

const isAbout = ({ path, body }: Request, ids: string[]): boolean =>
  ids.some((id) => path.includes(id) || body.includes(id));

/** When a till wrote, it could not know of what the other had done: both tapped at the same moment, or its check got no response. */
export function wasUnseen({ requests }: Restaurant, ids: string[], own: Moment, other: Moment): boolean {
  if (other.till === own.till || other.at > own.at + MOMENT) return false;
  if (other.at > own.at - MOMENT) return true;
  const checks = requests.filter(
    ({ till, method, path, at }) =>
      till === own.till &&
      method === 'GET' &&
      at <= own.at &&
      (path.includes('get-all-open-tickets') || ids.some((id) => path.includes(id))),
  );
  const last = checks.at(-1);
  if (!last || checks.some((check) => !check.fault && check.at >= other.at)) return false;
  return last.fault !== undefined || own.at - last.at < LONGEST_STEP;
}

const LINE_CHANGE = /change-(products|quantities|table|department)|gift-|waste-|cancel-products/;

/** What can make a second till print a held order, if both do it at the same moment. */
export const HELD_ORDER_CHANGE = /recall|change-(department|table)|add-product/;

/** Two tills changed the lines or their tickets, and neither could know of the other's change. */
export function areContested(restaurant: Restaurant, lines: Line[], writes = LINE_CHANGE): boolean {
  const ids = lines.flatMap(({ id }) => [id, ...(restaurant.ticketsOf.get(id) ?? [])]);
  const changes = restaurant.requests.filter(
    (request) => isWrite(request) && writes.test(request.path) && isAbout(request, ids),
  );
  return changes.some((own) => changes.some((other) => wasUnseen(restaurant, ids, own, other)));
}

/** A split had no response, and another till wrote to one of the tickets before it could be checked. */
export const wasSplitDisturbed = ({ requests }: Restaurant, { splits }: Order, lines: Line[]): boolean =>
  splits.some(({ ticketId, till, at }) => {
    const ids = [ticketId, ...lines.map((line) => line.ticketId)];
    const later = requests.filter((request) => request.at > at && isAbout(request, ids));
    const lostAt = later.find((request) => request.till === till && request.fault)?.at;
    return later.some((request) => isWrite(request) && request.till !== till && request.at > Number(lostAt));
  });

/** The till that held the order could not know that it was on hold when another one took it, perhaps into a table's bill. */
export const wasHoldLost = ({ requests, ticketsOf }: Restaurant, { till }: Order, lines: Line[]): boolean =>
  lines
    .flatMap(({ id }) => [...(ticketsOf.get(id) ?? [])])
    .some((ticketId) => {
      const own = requests.filter((request) => isAbout(request, [ticketId]));
      const isLostHold = (request: Request) =>
        request.till === till && request.fault !== undefined && request.path.includes('update-ticket-status');
      const heldAt = Number(own.find(isLostHold)?.at);
      return own.some((request) => isWrite(request) && request.till !== till && request.at > heldAt);
    });

/** What can lower the amount that a ticket owes. */
const REDUCTION = new RegExp(`${LINE_CHANGE.source}|discounts|ticket-tag|cancel$`);

/** Another till changed what the ticket owes, or who owes it, and could not know of a payment. */
export function wasPaymentUnseen(
  restaurant: Restaurant,
  { id: ticketId, payments }: Ticket,
  writes = REDUCTION,
): boolean {
  const bookings = restaurant.bookings.filter((booking) =>
    payments.some(({ id }) => id === booking.paymentId),
  );
  // Before a merge the payment was on another ticket.
  const ids = [ticketId, ...bookings.map((booking) => booking.ticketId)];
  return restaurant.requests
    .filter((request) => isWrite(request) && isAbout(request, ids))
    .filter(({ path }) => writes.test(path))
    .some((change) => bookings.some((booking) => wasUnseen(restaurant, ids, change, booking)));
}

/** One bill has a payment on account, and the others do not have its customer. */
export const isDebtSeparate = (bills: Ticket[]): boolean =>
  new Set(bills.map(({ customerId }) => customerId)).size > 1 &&
  bills.some(({ payments }) => payments.some(({ paymentTypeName }) => paymentTypeName === 'Cari'));

/** The till named the printer that did not print this slip. */
export const wasTold = ({ errors }: Restaurant, { till, printer, at }: Slip): boolean =>
  errors.some(
    (error) =>
      error.till === till && error.text.includes(`${printer}: `) && error.at > at && error.at < at + 60_000,
  );

/** The till that returned a dish lost power, or a printer was off, before the kitchen had heard of it. */
export const isReturnUntold = (
  { powerCuts, failedSlips }: Restaurant,
  { changes }: Book,
  order: Order,
): boolean =>
  changes
    .filter((change) => change.order === order && change.state === 'Returned')
    .some(
      ({ till }) =>
        powerCuts.some((cut) => cut.till === till) ||
        failedSlips.some(({ lines }) => order.marks.some((mark) => lines.includes(` * ${mark}`))),
    );

/** The till died before it had noted what it printed. It prints again after a restart. */
export const wasInterrupted = ({ powerCuts }: Restaurant, { till, at }: Moment): boolean =>
  powerCuts.some((cut) => cut.till === till && cut.at >= at && cut.at < at + LONGEST_WRITE);

/** What a till of this name, or any till, has said. */
export const hasSaid = ({ story }: Restaurant, text: string, till = ''): boolean =>
  story.some((line) => line.includes(`${till}:   "${text}`));
