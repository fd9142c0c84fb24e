import { QUICK_READ } from '@/data/restCalls';
import { getPaymentAmount, takesAllThatIsLeft } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { reportTo } from '../report';
import { showCloudCopy } from './reloadTicket';
import { withServerIds } from './serverIds';

const report = reportTo('Ticket');

export const PAID_BY_OTHER_TILL = 'Bu adisyon başka bir cihazda ödenmiş.';
export const MERGED_ELSEWHERE =
  'Adisyon artık açık değil. Başka bir cihazda başka bir masayla birleştirilmiş olabilir.';
const MOVED = 'Adisyon başka bir cihazda başka bir departmana taşınmış.';
const CHANGED = 'Adisyon başka bir cihazda değişmiş. Lütfen kontrol edip tekrar deneyin.';

/**
 * True if another till has paid, closed or merged the ticket, or changed one of the lines, since it was read for the
 * screen. Lines that were only added do not count.
 */
export const isChangedElsewhere = (shown: Ticket, copy: Ticket, lineIds: string[] = []): boolean =>
  isPaidMeanwhile(shown, copy) ||
  isMergedMeanwhile(shown, copy) ||
  paidKurus(shown) !== paidKurus(copy) ||
  lineIds.some((id) => toChoice(shown, id) !== toChoice(copy, id)) ||
  // Without these lines more would now be paid than is owed.
  (paidKurus(copy) > 0 && takesAll(copy, lineIds) && !takesAll(shown, lineIds));

export const isInOtherDepartment = (shown: Ticket, copy: Ticket): boolean =>
  Boolean(copy.departmentId) && copy.departmentId !== shown.departmentId;

/** Shows the ticket as it is now, and why nothing was done. */
export function reportChangedElsewhere(shown: Ticket, copy: Ticket): void {
  const text = textFor(shown, copy);
  report('warn', 'Adisyon baska cihazda degismis', text, { ticketId: copy.id, isPaid: copy.isPaid });
  showCloudCopy(copy);
}

function textFor(shown: Ticket, copy: Ticket): string {
  if (isPaidMeanwhile(shown, copy)) return PAID_BY_OTHER_TILL;
  if (isMergedMeanwhile(shown, copy)) return MERGED_ELSEWHERE;
  return isInOtherDepartment(shown, copy) ? MOVED : CHANGED;
}

/**
 * For a step that concerns the whole ticket: reads it and returns true, after showing it, if it has changed elsewhere.
 * If it cannot be read, the server decides.
 */
export async function stopIfChangedElsewhere(
  shown: Ticket,
  { includesLines = false } = {},
): Promise<boolean> {
  const { ticket: copy } = shown.id ? await fetchTicket(shown.id, QUICK_READ) : { ticket: null };
  if (!copy) return false;
  // The read may have found lines of this till whose response had been lost.
  const known = withServerIds(shown);
  const lineIds = [...known.products, ...(copy.products ?? [])].flatMap(({ id }) => id ?? []);
  const isChanged = isChangedElsewhere(known, copy, includesLines ? lineIds : []);
  if (isChanged) reportChangedElsewhere(known, copy);
  // The step also concerns lines that another till has added.
  else showCloudCopy(copy);
  return isChanged;
}

const takesAll = (ticket: Ticket, lineIds: string[]): boolean =>
  takesAllThatIsLeft(
    ticket,
    (ticket.products ?? []).filter(({ id }) => id && lineIds.includes(id)),
  );

const isPaidMeanwhile = (shown: Ticket, copy: Ticket): boolean => Boolean(copy.isPaid && !shown.isPaid);

/** A merge moves all lines to the other ticket. */
export const isMergedMeanwhile = (shown: Ticket, copy: Ticket): boolean =>
  !copy.products?.length && shown.products.some((line) => line.isSendDb);

const paidKurus = (ticket: Ticket): number => Math.round(getPaymentAmount(ticket) * 100);

/** What the user saw of the line when choosing it. */
function toChoice({ products }: Ticket, lineId: string): string | undefined {
  const line = products?.find(({ id }) => id === lineId);
  return line && [line.quantity, ...stateOf(line)].join();
}

const stateOf = ({ isGifted, isReturned, isVoided, isWasted, isCanceled }: TicketItem): boolean[] =>
  [isGifted, isReturned || isVoided, isWasted, isCanceled].map(Boolean);
