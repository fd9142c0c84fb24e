import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { currentBranchId } from '@/data/currentBranch';
import { QUICK_READ } from '@/data/restCalls';
import { stateOf } from '@/data/tickets/lineState';
import { isClosed, readBill } from '@/data/tickets/readBill';
import { getPaymentAmount, takesAllThatIsLeft } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { isHeld } from '@/data/tickets/writes/storedLines';
import { reportTo } from '../report';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import { showCloudCopy, withCloudCopy } from './reloadTicket';
import { withServerIds } from './serverIds';

/** What another till may have done to a bill since it was read for the screen. */
export const BILL_CHANGES = {
  paid: 'Bu adisyon başka bir cihazda ödenmiş.',
  closed: 'Adisyon artık açık değil. Başka bir cihazda ödenmiş, iptal edilmiş veya birleştirilmiş olabilir.',
  locked: 'Bu adisyon kilitli. Değiştirmek için önce kilidi kaldırılmalıdır.',
  table: 'Masa başka bir cihazda değişmiş. Lütfen kontrol edip tekrar deneyin.',
  changed: 'Adisyon başka bir cihazda değişmiş. Lütfen kontrol edip tekrar deneyin.',
  customer: 'Adisyonun carisi başka bir cihazda değişmiş. Lütfen kontrol edip tekrar deneyin.',
  debt: 'Cariye yazılmış ödemesi olan adisyon, carisi farklı bir adisyonla birleştirilemez.',
  amount: 'Adisyon tutarı değişti. Lütfen tutarı kontrol edip tekrar deneyin.',
};
type BillChange = keyof typeof BILL_CHANGES;

interface Step {
  /** The lines that it changes. */
  lineIds?: string[] | 'all';
  /** Whether it may be taken on this bill. */
  isPossible?: (bill: Ticket) => boolean;
  /** True if it may be taken on a bill that is locked or has changed, like a payment, but not on a closed one. */
  ignoresContent?: boolean;
  /** True if it changes nothing, so that a bill that the user has seen as paid does not stop it. */
  isPrint?: boolean;
}

export const IF_OPEN: Step = { ignoresContent: true };
export const TO_PRINT: Step = { ...IF_OPEN, isPrint: true };

/** Returns what stops the step, given the cloud's copy of the bill from `readBill`. */
export function findChange(shown: Ticket, copy: Ticket, step: Step = {}): BillChange | undefined {
  const { lineIds, isPossible = () => true, ignoresContent, isPrint } = step;
  if (isClosed(copy, shown) && !(isPrint && shown.isPaid)) return copy.isPaid ? 'paid' : 'closed';
  if (ignoresContent) return isPossible(copy) ? undefined : 'changed';
  const bill = withCloudCopy(shown, copy);
  if (isLockedByOther(bill)) return 'locked';
  return isChanged(shown, copy, lineIds) || !isPossible(bill) ? 'changed' : undefined;
}

/** Shows why nothing was done, and the bill as it is now. */
export function reportChange(change: BillChange, copy: Ticket): void {
  const about = { ticketId: copy.id, change };
  reportTo('Ticket')('warn', 'Adisyon baska cihazda degismis', BILL_CHANGES[change], about);
  // The lines of a merged bill are on another one.
  if (change !== 'closed') showCloudCopy(copy);
}

/** For what has already happened, perhaps on a table that the screen no longer shows. */
export function warnOfOtherTill(tableName: string | undefined, text: string): void {
  log('Ticket', 'warn', 'Adisyon baska cihazda degismis', { tableName, text });
  getAlertService().warning(`${tableName ? `${tableName}: ` : ''}${text}`);
}

/** Returns true, after showing why, if the step must not be carried out. */
export function stopIfChanged(shown: Ticket, copy: Ticket, step?: Step): boolean {
  const change = findChange(shown, copy, step);
  if (change) reportChange(change, copy);
  return Boolean(change);
}

/**
 * Reads the bill again. Returns it, and shows it, with what other tills have ordered or taken off meanwhile, or null if
 * the step must not be carried out. If it cannot be read, it stays as it is, and the server decides.
 */
export async function readSameBill(given: Ticket, step?: Step): Promise<Ticket | null> {
  const editing = useTicketProductSelectionStore.getState;
  const before = editing().tktCurrentTicket;
  const copy = given.id ? await readBill(given.id, QUICK_READ, given) : null;
  if (!copy) return given;
  // The read may have found lines of this till whose response had been lost.
  const shown = withServerIds(given);
  if (stopIfChanged(shown, copy, step)) return null;
  // A payment taken during a slow read would be missing.
  if (editing().tktCurrentTicket === before) showCloudCopy(copy);
  return withCloudCopy(shown, copy);
}

/** This till writes its branch id into `lockedBy`, so its own lock does not block it. */
export const isLockedByOther = ({ isLocked, lockedBy }: Ticket): boolean =>
  Boolean(isLocked) && lockedBy !== currentBranchId();

/** True if the payments or the lines differ from what the user has seen, or if the order is no longer on hold. */
function isChanged(shown: Ticket, copy: Ticket, lineIds: Step['lineIds'] = []): boolean {
  const ids =
    lineIds === 'all' ? [...shown.products, ...copy.products].flatMap(({ id }) => id ?? []) : lineIds;
  return (
    toKurus(getPaymentAmount(shown)) !== toKurus(getPaymentAmount(copy)) ||
    (isHeld(shown) && !isHeld(copy)) ||
    ids.some((id) => toChoice(shown, id) !== toChoice(copy, id)) ||
    // Without these lines more would now be paid than is owed.
    (getPaymentAmount(copy) > 0 && takesAll(copy, ids) && !takesAll(shown, ids))
  );
}

const takesAll = (ticket: Ticket, lineIds: string[]): boolean =>
  takesAllThatIsLeft(
    ticket,
    ticket.products.filter(({ id }) => id && lineIds.includes(id)),
  );

const toKurus = (amount: number): number => Math.round(amount * 100);

/** What the user saw of the line when choosing it. */
function toChoice({ products }: Ticket, lineId: string): string | undefined {
  const line = products.find(({ id }) => id === lineId);
  return line && `${line.quantity} ${stateOf(line)}`;
}
