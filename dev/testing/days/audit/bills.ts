import type { Book } from '../book';
import type { Request, Restaurant } from '../place/Restaurant';
import { isWrite } from './accepted';

/** What nobody may do to a locked bill on another till. */
const FORBIDDEN =
  /add-product|change-table|change-department|cancel|gift-|waste-|change-products|change-quantities/;

/** How long a till may take to learn of a lock that came after its check. */
const RACE = 1500;

/** A locked bill stays as it was printed until it is unlocked. */
export function checkLocks({ requests, tickets }: Restaurant): string[] {
  const locks = new Map<string, Request>();
  return requests.filter(isWrite).flatMap((request) => {
    const id = tickets.find((ticket) => request.path.includes(ticket.id))?.id ?? '';
    if (request.path.includes('ticket-locked')) {
      if (request.body.includes('true')) locks.set(id, request);
      else locks.delete(id);
    }
    const lock = locks.get(id);
    const isBroken =
      lock && lock.till !== request.till && request.at > lock.at + RACE && FORBIDDEN.test(request.path);
    return isBroken ? [`changed while locked: ${request.till} ${request.path}`] : [];
  });
}

/** No note that a till has shown as saved is lost. A merged bill keeps none. */
export const checkNotes = ({ tickets }: Restaurant, { notes }: Book): string[] =>
  notes.flatMap(({ text, ticketId, till, at, isSaved }) => {
    const ticket = tickets.find(({ id }) => id === ticketId);
    const isRaced = notes.some(
      (other) => other.till !== till && other.ticketId === ticketId && Math.abs(other.at - at) < RACE,
    );
    const isLost = isSaved && !isRaced && !ticket?.isCanceled && !ticket?.note?.includes(text);
    return isLost ? [`note lost: ${text} by ${till} on ${ticket?.ticketNumber}`] : [];
  });
