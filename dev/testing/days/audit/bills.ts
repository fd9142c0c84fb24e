import type { Book } from '../book';
import type { Request, Restaurant } from '../place/Restaurant';
import { isWrite, wasUnseen } from './accepted';

/** Changes that another till must not make to a locked bill. */
const FORBIDDEN = /add-product|change-(products|quantities|table|department)|gift-|waste-|cancel-products/;

/** A locked bill stays as it was printed until it is unlocked, but the lines of a split that began before may return. */
export function checkLocks(restaurant: Restaurant): string[] {
  const { requests, tickets } = restaurant;
  const locks = new Map<string, Request>();
  const writes = requests.filter(isWrite);
  return writes.flatMap((request, index) => {
    const { till, path, body } = request;
    const id = tickets.find((ticket) => path.includes(ticket.id))?.id ?? '';
    if (path.includes('ticket-locked')) {
      if (body.includes('true')) locks.set(id, request);
      else locks.delete(id);
    }
    const lock = locks.get(id);
    const isReturn =
      path.includes('change-quantities') &&
      writes.slice(0, index).some((earlier) => earlier.till === till && earlier.path === path);
    const isBroken = lock && lock.till !== till && FORBIDDEN.test(path) && !wasUnseen(request, lock);
    return isBroken && !isReturn ? [`changed while locked: ${till} ${path}`] : [];
  });
}

/** No note that a till has shown as saved is lost. A merged bill keeps none. */
export const checkNotes = (restaurant: Restaurant, { notes }: Book): string[] =>
  notes.flatMap((note) => {
    const { text, ticketId, till, isSaved } = note;
    const ticket = restaurant.tickets.find(({ id }) => id === ticketId);
    const isRaced = notes.some((other) => other.ticketId === ticketId && wasUnseen(other, note));
    const isLost = isSaved && !isRaced && !ticket?.isCanceled && !ticket?.note?.includes(text);
    return isLost ? [`note lost: ${text} by ${till} on ${ticket?.ticketNumber}`] : [];
  });
