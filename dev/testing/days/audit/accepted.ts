import type { Line, Ticket } from '../../../cloud/ticketTypes';
import { type Book, type Order, shows } from '../book';
import type { Moment, Request, Restaurant, Slip } from '../place/Restaurant';

// Outcomes that are no faults. Each function is one sentence of docs/limits.md.

/** How long apart two tills may tap "at the same moment". */
const MOMENT = 1500;

/** The longest time until a till has noted what it printed, if its storage is slow. */
const LONGEST_WRITE = 5000;

export const isWrite = ({ method, status }: Request): boolean => method !== 'GET' && status === 200;

/** In which a till says what did not print. */
const LONGEST_PRINT = 60_000;

/** In which a waiter places what was split off, or another one takes an order over. */
const SOON = 120_000;

const isAbout = ({ path, body }: Request, ids: string[]): boolean =>
  ids.some((id) => path.includes(id) || body.includes(id));

export const ticketIdsOf = ({ ticketsOf }: Restaurant, lines: Line[]): string[] =>
  lines.flatMap(({ id }) => [...(ticketsOf.get(id) ?? [])]);

/** Both tills tapped at the same moment. */
export const wasUnseen = (own: Moment, other: Moment): boolean =>
  other.till !== own.till && Math.abs(other.at - own.at) < MOMENT;

/** What can make a second till print a held order, if both do it at the same moment. */
const HELD_ORDER_CHANGE = /recall|change-(department|table)|add-product/;

const HOLD_CHANGE = /update-ticket-status|recall$/;

/** Two tills changed the held order, and neither could know of the other's change. */
export function isContested(restaurant: Restaurant, lines: Line[]): boolean {
  // Not the table's bill to which it was taken.
  const ids = ticketIdsOf(restaurant, lines).filter((id) =>
    restaurant.requests.some((request) => HOLD_CHANGE.test(request.path) && isAbout(request, [id])),
  );
  const changes = restaurant.requests.filter(
    (request) => isWrite(request) && HELD_ORDER_CHANGE.test(request.path) && isAbout(request, ids),
  );
  return changes.some((own) => changes.some((other) => wasUnseen(own, other)));
}

/** Where slips print on payment, an order reached the bill just as another till was paid for it or closed it. */
export function wasAddedTooLate(restaurant: Restaurant, lines: Line[]): boolean {
  const ids = ticketIdsOf(restaurant, lines);
  const writes = restaurant.requests.filter((request) => isWrite(request) && isAbout(request, ids));
  const endings = writes.filter(({ path }) => /payment|close$/.test(path));
  return writes
    .filter(({ path }) => path.includes('add-product'))
    .some((addition) => endings.some((ending) => wasUnseen(addition, ending)));
}

/** Faults after which the cloud may have carried out the request. */
const isUnanswered = ({ fault }: Request): boolean =>
  fault !== undefined && !/before|arrives|400|503/.test(fault);

/** Chooses requests of this till about these tickets or dishes that got no response. */
const isLost =
  (till: string, path: RegExp, ids: string[]) =>
  (request: Request): boolean =>
    request.till === till && path.test(request.path) && isUnanswered(request) && isAbout(request, ids);

/** Another till wrote to one of the tickets before the one that got no response had read any of them again. */
const wasDisturbed = ({ requests }: Restaurant, lost: Request, ids: string[]): boolean => {
  const later = requests.filter((request) => request.at > lost.at && isAbout(request, ids));
  const read = later.find(({ till, method, fault }) => till === lost.till && method === 'GET' && !fault);
  return later.some(
    (request) => isWrite(request) && request.till !== lost.till && request.at < (read?.at ?? Infinity),
  );
};

/** A split had no response, and another till wrote to one of the tickets before it could be checked. */
export const wasSplitDisturbed = (restaurant: Restaurant, { splits, marks }: Order, lines: Line[]): boolean =>
  splits.some(({ ticketId, till, at }) =>
    restaurant.requests
      .filter(isLost(till, /change-quantities|ticketsv3|add-product/, [ticketId, ...marks]))
      .filter((lost) => lost.at > at && lost.at < at + SOON)
      .some((lost) => wasDisturbed(restaurant, lost, [ticketId, ...lines.map((line) => line.ticketId)])),
  );

/** The till that held the order could not know that it was on hold when another one took it, perhaps into a table's bill. */
export const wasHoldLost = (restaurant: Restaurant, { till }: Order, lines: Line[]): boolean =>
  ticketIdsOf(restaurant, lines).some((ticketId) =>
    restaurant.requests
      .filter(isLost(till, /update-ticket-status/, [ticketId]))
      .some((lost) => wasDisturbed(restaurant, lost, [ticketId])),
  );

/** A till lost power as it took the order off hold, and another one did so soon after. */
export const wasRecallCut = ({ requests, powerCuts }: Restaurant, lines: Line[]): boolean => {
  const ids = lines.map(({ ticketId }) => ticketId);
  const own = requests.filter((request) => isAbout(request, ids));
  const recalls = own.filter(({ path }) => /recall$/.test(path));
  return powerCuts.some(
    (cut) =>
      own.some(({ till, at }) => till === cut.till && at <= cut.at && at > cut.at - LONGEST_WRITE) &&
      recalls.some(({ till, at }) => till !== cut.till && at > cut.at && at < cut.at + SOON),
  );
};

/** What can lower the amount that a ticket owes. */
const REDUCTION =
  /change-(products|quantities|table|department)|gift-|waste-|cancel-products|discounts|ticket-tag|cancel$/;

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
    .some((change) => bookings.some((booking) => wasUnseen(change, booking)));
}

/** One bill has a payment on account, and the others do not have its customer. */
export const isDebtSeparate = (bills: Ticket[]): boolean =>
  new Set(bills.map(({ customerId }) => customerId)).size > 1 &&
  bills.some(({ payments }) => payments.some(({ paymentTypeName }) => paymentTypeName === 'Cari'));

/**
 * The till named the printer that did not print this slip. If that printer has ever printed on this till, the slip comes
 * later, unless the user has declined. `isLeft`: it never does.
 */
export const wasTold = (
  { errors, slips, story }: Restaurant,
  { till, printer, at }: Slip,
  isLeft = false,
): boolean =>
  (isLeft ||
    !slips.some((slip) => slip.till === till && slip.printer === printer && slip.lines.length) ||
    story.some((line) => line.includes(`${till}:   "Fiş yazdırılamadı`) && line.endsWith(' no'))) &&
  errors.some(
    (error) =>
      error.till === till &&
      error.text.includes(`${printer}: `) &&
      error.at > at &&
      error.at < at + LONGEST_PRINT,
  );

/** A browser without a print service has said that this order did not print, just after it sent something for its bill. */
export const wasNamed = (
  restaurant: Restaurant,
  { marks }: Order,
  lines: Line[],
  printers: string[],
): boolean => {
  const ids = [...marks, ...ticketIdsOf(restaurant, lines)];
  // On payment, a slip with the whole bill is named like a receipt.
  const names = [String(lines[0]?.productName), 'Mutfak Fişi', 'Bar Fişi'];
  const isOwn = (slip: string) =>
    printers.some((printer) => slip.includes(`${printer}: `)) && names.some((name) => slip.includes(name));
  const own = restaurant.requests.filter((request) => isAbout(request, ids));
  return restaurant.errors
    .filter(({ text }) => text.split('; ').some(isOwn))
    .some((error) =>
      own.some(({ till, at }) => till === error.till && at < error.at && at > error.at - LONGEST_PRINT),
    );
};

/** The till that returned a dish or cancelled its bill lost power, or a printer was off, before the kitchen had heard of it. */
export function isReturnUntold(
  restaurant: Restaurant,
  { changes }: Book,
  order: Order,
  lines: Line[],
): boolean {
  const { requests, powerCuts, slips, failedSlips } = restaurant;
  const ids = ticketIdsOf(restaurant, lines);
  const returns = changes.filter((change) => change.order === order && change.state === 'Returned');
  const cancels = requests.filter((request) => /\/cancel$/.test(request.path) && isAbout(request, ids));
  const isOwn = (slip: Slip) => order.marks.some((mark) => slip.lines.some((row) => shows(row, mark)));
  const faults = [...powerCuts, ...failedSlips.filter(isOwn)];
  return [...returns, ...cancels].some(({ till, at }) => {
    const isNext = (moment: Moment) => moment.till === till && moment.at >= at;
    const told = slips.find((slip) => isNext(slip) && isOwn(slip))?.at ?? Infinity;
    return faults.some((fault) => isNext(fault) && fault.at < told);
  });
}

/** The till died before it had noted what it printed. It prints again after a restart. */
export const wasInterrupted = ({ powerCuts }: Restaurant, { till, at }: Moment): boolean =>
  powerCuts.some((cut) => cut.till === till && cut.at >= at && cut.at < at + LONGEST_WRITE);

/** What a till of this name, or any till, has said. */
export const hasSaid = ({ story }: Restaurant, text: string, till = ''): boolean =>
  story.some((line) => line.includes(`${till}:   "${text}`));
