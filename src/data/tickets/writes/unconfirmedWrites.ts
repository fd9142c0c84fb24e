import { currentBranchId } from '@/data/currentBranch';
import { getPaymentAmount, isOpenWithoutDebt } from '../ticketTotals';
import type { Ticket } from '../ticketTypes';
import { toDraftKey } from './storedLines';
import { flushWrites, getWritesState, loadWrites, setWritesState } from './unconfirmedWritesStore';
import type {
  BillReview,
  OwnPayment,
  PendingSplit,
  StoredLine,
  TicketWrite,
  UnconfirmedWrite,
} from './writeTypes';

type TrackedReview = UnconfirmedWrite & BillReview;

/**
 * Persists the write, then runs its request. `send` calls `settle` once the outcome is certain, success or refusal.
 * Otherwise the write stays unconfirmed until a read of the ticket resolves it (see `fetchTicket`).
 */
export async function trackWrite<Result>(
  write: TicketWrite,
  send: (settle: (stored?: StoredLine[]) => void) => Promise<Result>,
): Promise<Result> {
  await loadWrites();
  const { settle, end } = startWrite(write);
  try {
    await flushWrites();
    return await send(settle);
  } finally {
    end();
  }
}

/** Until `end` is called, no read decides the outcome. */
function startWrite(write: TicketWrite) {
  const entry = toEntry(write);
  const { writes, runningIds } = getWritesState();
  setWritesState('add', { writes: [...writes, entry], runningIds: [...runningIds, entry.id] });
  return {
    settle: (stored?: StoredLine[]) => settleWrite(entry, stored),
    end: () =>
      setWritesState('end', { runningIds: getWritesState().runningIds.filter((id) => id !== entry.id) }),
  };
}

function toEntry<Write extends TicketWrite>(write: Write) {
  const time = Date.now();
  return { ...write, id: `${time}-${Math.random()}`, time, branchId: currentBranchId() };
}

/** The writes of all tickets whose request has ended without a certain outcome. */
export async function getUnconfirmedWrites(): Promise<UnconfirmedWrite[]> {
  await loadWrites();
  const { writes, runningIds } = getWritesState();
  return writes.filter((write) => !isReview(write) && !runningIds.includes(write.id));
}

const isReview = (write: UnconfirmedWrite): write is TrackedReview =>
  write.kind === 'debt' || write.kind === 'table' || write.kind === 'hold';

export const addReview = (review: BillReview): void =>
  setWritesState('review', { writes: [...getWritesState().writes, toEntry(review)] });

/** Those of this branch, without any that could take a bill off the screen, or away before its slip has printed. */
export function findReviews(editedId?: string): TrackedReview[] {
  const { writes, runningIds, storedLines } = getWritesState();
  const isInUse = (id: string) =>
    id === editedId || storedLines.some(({ ticketId, kitchen }) => ticketId === id && kitchen === 'due');
  return writes
    .filter(isReview)
    .filter(({ id, branchId }) => !runningIds.includes(id) && branchId === currentBranchId())
    .filter(({ kind, ticketId }) => kind !== 'table' || !isInUse(ticketId));
}

/** Leaves the ticket beside another one on its table. */
export function keepSeparate(ticketId: string): void {
  const writes = getWritesState().writes.filter(
    (write) => write.kind !== 'table' || write.ticketId !== ticketId,
  );
  setWritesState('keepSeparate', { writes });
}

export async function hasUnconfirmedWrite(
  ticketId: string,
  ...kinds: TicketWrite['kind'][]
): Promise<boolean> {
  const writes = await getUnconfirmedWrites();
  return writes.some((write) => write.ticketId === ticketId && kinds.includes(write.kind));
}

/**
 * What this till has still to print, or may have once an unconfirmed write is known, of tickets that neither the screen nor
 * a running request has: orders, and the receipts that a restart has interrupted.
 */
export function findLeftPrints(editedId?: string): (UnconfirmedWrite | StoredLine | OwnPayment)[] {
  const { writes, runningIds, storedLines, ownPayments } = getWritesState();
  return [
    ...writes.filter((write) => decidesPrint(write) && !runningIds.includes(write.id)),
    ...storedLines.filter(({ kitchen }) => kitchen === 'due'),
    ...ownPayments.filter(({ receipt }) => receipt === 'due'),
  ].filter((each) => 'lines' in each || (each.ticketId !== editedId && !isBeingWritten(each.ticketId)));
}

/** True while a request runs that may change whether the ticket's lines print. */
export function isBeingWritten(ticketId?: string | null): boolean {
  const { writes, runningIds } = getWritesState();
  return writes.some((write) => write.ticketId === ticketId && runningIds.includes(write.id));
}

const decidesPrint = (write: TicketWrite): boolean =>
  'lines' in write || 'orderStatus' in write || write.kind === 'payment' || write.kind === 'reduction';

/**
 * Call it before a change, and the function that it returns after it. The next reads then show what it has led to.
 * `settles` is the ticket on which it can leave nothing to pay, `tableId` the table to which it takes this one.
 */
export function expectOutcome(
  before: Ticket,
  { settles, tableId }: { settles?: string | null; tableId?: string },
): () => void {
  const { id: ticketId = '', isPaid } = before;
  const paid = getPaymentAmount(before);
  const expected: TicketWrite[] = [];
  if (settles && paid && !isPaid) expected.push({ kind: 'reduction', ticketId: settles, paid });
  if (isOpenWithoutDebt(before)) expected.push({ kind: 'debt', ticketId });
  // With `settles` it is merged into the bill of that table.
  if (tableId && !settles) expected.push({ kind: 'table', ticketId, tableId, isMoved: true });
  const started = expected.map(startWrite);
  return () => {
    for (const { end } of started) end();
  };
}

/** Removes a write whose outcome is now known, and records the lines it has stored. */
export function settleWrite(settled: UnconfirmedWrite, stored: StoredLine[] = []): void {
  const { id, time } = settled;
  const { writes, storedLines, splits } = getWritesState();
  if (!writes.some((write) => write.id === id)) return;
  const lineIds = stored.flatMap(({ lineId }) => lineId ?? []);
  setWritesState('settle', {
    writes: writes
      .filter((write) => write.id !== id)
      .map((write) => ('lines' in write ? { ...write, knownIds: [...write.knownIds, ...lineIds] } : write))
      .concat(toReview(settled, stored[0]?.ticketId, lineIds).map(toEntry)),
    // The guests have waited since the request.
    storedLines: [...storedLines, ...stored.map((line) => ({ ...line, time }))],
    splits: splits.length ? splits.flatMap((split) => withoutStored(split, stored)) : splits,
  });
}

function toReview(write: TicketWrite, ticketId: string | undefined, lineIds: string[]): BillReview[] {
  if (!ticketId) return [];
  if (write.kind === 'lines') return [{ kind: 'debt', ticketId, lineIds }];
  const tableId = write.kind === 'create' && !write.isAdditional && write.place.tableId;
  return tableId ? [{ kind: 'table', ticketId, tableId }] : [];
}

function withoutStored(split: PendingSplit, stored: StoredLine[]): PendingSplit[] {
  const lines = split.lines.filter((line) => !stored.some(({ draftKey }) => draftKey === toDraftKey(line)));
  return lines.length ? [{ ...split, lines }] : [];
}
