import { ceilToKurus } from '@/core/utils/amounts';
import { currentBranchId } from '@/data/currentBranch';
import { QUICK_READ } from '@/data/restCalls';
import { readBill } from '@/data/tickets/readBill';
import { getPaymentAmount, takesAllThatIsLeft } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { reportTo } from '../report';
import { useTicketProductSelectionStore } from '../ticketProductSelectionStore';
import { isHeld } from './newLines';
import { showCloudCopy, withCloudCopy } from './reloadTicket';
import { withServerIds } from './serverIds';

type BillChange = 'paid' | 'gone' | 'locked' | 'changed' | 'moved' | 'recalled' | 'due';

interface Step {
  /** What keeps the step from being carried out. By default all that makes the bill another one than the user saw. */
  stops?: BillChange[];
  /** The lines that it changes. */
  lineIds?: string[] | 'all';
  /** What it takes of the bill, if that is only a part. */
  amount?: number;
}

interface Change {
  text: string;
  hasHappened: (shown: Ticket, copy: Ticket, step: Step) => boolean;
}

/** What another till may have done to a bill since it was read for the screen, and how the user learns of it. */
export const BILL_CHANGES: Record<BillChange, Change> = {
  paid: {
    text: 'Bu adisyon başka bir cihazda ödenmiş.',
    hasHappened: (shown, copy) => Boolean(copy.isPaid && !shown.isPaid),
  },
  gone: {
    text: 'Adisyon artık açık değil. Başka bir cihazda ödenmiş, iptal edilmiş veya birleştirilmiş olabilir.',
    hasHappened: (_, copy) => copy.isOpen === false && !copy.isPaid,
  },
  locked: {
    text: 'Bu adisyon başka bir kullanıcı tarafından kilitlenmiştir.',
    hasHappened: (shown, copy) => Boolean(copy.isLocked) && !isLockKnown(shown),
  },
  changed: {
    text: 'Adisyon başka bir cihazda değişmiş. Lütfen kontrol edip tekrar deneyin.',
    hasHappened: (shown, copy, { lineIds = [] }) => {
      const ids =
        lineIds === 'all' ? [...shown.products, ...copy.products].flatMap(({ id }) => id ?? []) : lineIds;
      return (
        toKurus(getPaymentAmount(shown)) !== toKurus(getPaymentAmount(copy)) ||
        ids.some((id) => toChoice(shown, id) !== toChoice(copy, id)) ||
        // Without these lines more would now be paid than is owed.
        (getPaymentAmount(copy) > 0 && takesAll(copy, ids) && !takesAll(shown, ids))
      );
    },
  },
  moved: {
    text: 'Adisyon başka bir cihazda başka bir departmana taşınmış.',
    hasHappened: (shown, copy) => Boolean(copy.departmentId) && copy.departmentId !== shown.departmentId,
  },
  recalled: {
    text: 'Adisyon başka bir cihazda askıdan alınmış.',
    hasHappened: (shown, copy) => isHeld(shown) && !isHeld(copy),
  },
  due: {
    text: 'Adisyon tutarı değişti. Lütfen tutarı kontrol edip tekrar deneyin.',
    hasHappened: (shown, copy, { amount = Number.POSITIVE_INFINITY }) => {
      // Until the till computes the amount itself, the screen shows the cloud's, which is rounded.
      const due = [copy, withCloudCopy(shown, copy)].map((each) => ceilToKurus(each.remainingAmount));
      const seen = ceilToKurus(shown.remainingAmount);
      if (due.includes(seen)) return false;
      // A guest's part of the bill stays the same when more is ordered, unless another till has taken it.
      const isPaidElsewhere = (copy.payments?.length ?? 0) > (shown.payments?.length ?? 0);
      return amount >= seen || isPaidElsewhere || Math.min(...due) <= seen;
    },
  },
};

/** For a step that only a closed bill stops. */
export const CLOSED: BillChange[] = ['paid', 'gone'];
const ANOTHER_BILL: BillChange[] = [...CLOSED, 'locked', 'changed'];

/** Returns what stops the step, given the cloud's copy of the bill from `readBill`. */
export const findChange = (shown: Ticket, copy: Ticket, step: Step = {}): BillChange | undefined =>
  (step.stops ?? ANOTHER_BILL).find((change) => BILL_CHANGES[change].hasHappened(shown, copy, step));

/** Shows why nothing was done, and the bill as it is now. */
export function reportChange(change: BillChange, copy: Ticket): void {
  const about = { ticketId: copy.id, change };
  reportTo('Ticket')('warn', 'Adisyon baska cihazda degismis', BILL_CHANGES[change].text, about);
  // The lines of a merged bill are on another one.
  if (change !== 'gone') showCloudCopy(copy);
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
  const copy = given.id ? await readBill(given.id, QUICK_READ) : null;
  if (!copy) return given;
  // The read may have found lines of this till whose response had been lost.
  const shown = withServerIds(given);
  if (stopIfChanged(shown, copy, step)) return null;
  // A payment taken during a slow read would be missing.
  if (editing().tktCurrentTicket === before) showCloudCopy(copy);
  return withCloudCopy(shown, copy);
}

/** New lines cannot have been added to a bill that was shown as locked, except on the till that has locked it. */
const isLockKnown = ({ isLocked, lockedBy, products }: Ticket): boolean =>
  Boolean(isLocked) && (lockedBy === currentBranchId() || products.every((line) => line.isSendDb));

const takesAll = (ticket: Ticket, lineIds: string[]): boolean =>
  takesAllThatIsLeft(
    ticket,
    ticket.products.filter(({ id }) => id && lineIds.includes(id)),
  );

const toKurus = (amount: number): number => Math.round(amount * 100);

/** What the user saw of the line when choosing it. */
function toChoice({ products }: Ticket, lineId: string): string | undefined {
  const line = products.find(({ id }) => id === lineId);
  return line && [line.quantity, ...stateOf(line)].join();
}

const stateOf = ({ isGifted, isReturned, isVoided, isWasted, isCanceled }: TicketItem): boolean[] =>
  [isGifted, isReturned || isVoided, isWasted, isCanceled].map(Boolean);
