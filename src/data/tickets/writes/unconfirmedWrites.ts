import { getPaymentAmount } from '../ticketTotals';
import type { Ticket } from '../ticketTypes';
import { toDraftKey } from './storedLines';
import { flushWrites, getWritesState, loadWrites, setWritesState } from './unconfirmedWritesStore';
import type { OwnPayment, PendingSplit, StoredLine, TicketWrite, UnconfirmedWrite } from './writeTypes';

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
  const time = Date.now();
  const entry = { ...write, id: `${time}-${Math.random()}`, time };
  const { writes, runningIds } = getWritesState();
  setWritesState('add', { writes: [...writes, entry], runningIds: [...runningIds, entry.id] });
  return {
    settle: (stored?: StoredLine[]) => settleWrite(entry, stored),
    end: () =>
      setWritesState('end', { runningIds: getWritesState().runningIds.filter((id) => id !== entry.id) }),
  };
}

/** The writes of all tickets whose request has ended without a certain outcome. */
export async function getUnconfirmedWrites(): Promise<UnconfirmedWrite[]> {
  await loadWrites();
  const { writes, runningIds } = getWritesState();
  return writes.filter(({ id }) => !runningIds.includes(id));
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
  const isRunning = ({ id }: UnconfirmedWrite) => runningIds.includes(id);
  const busyIds = [editedId, ...writes.filter(isRunning).map(({ ticketId }) => ticketId)];
  return [
    ...writes.filter((write) => decidesPrint(write) && !isRunning(write)),
    ...storedLines.filter(({ kitchen }) => kitchen === 'due'),
    ...ownPayments.filter(({ receipt }) => receipt === 'due'),
  ].filter((each) => 'lines' in each || !busyIds.includes(each.ticketId));
}

const decidesPrint = (write: TicketWrite): boolean =>
  'lines' in write || 'orderStatus' in write || write.kind === 'payment' || write.kind === 'reduction';

/** Call it before a change that can leave nothing to pay on that ticket, and the function that it returns after it. */
export function expectSettlement(before: Ticket, ticketId?: string | null): (isChanged: boolean) => void {
  const paid = getPaymentAmount(before);
  if (!ticketId || !paid || before.isPaid) return () => undefined;
  const { settle, end } = startWrite({ kind: 'reduction', ticketId, paid });
  return (isChanged) => {
    if (!isChanged) settle();
    end();
  };
}

/** Removes a write whose outcome is now known, and records the lines it has stored. */
export function settleWrite({ id, time }: UnconfirmedWrite, stored: StoredLine[] = []): void {
  const { writes, storedLines, splits } = getWritesState();
  if (!writes.some((write) => write.id === id)) return;
  const lineIds = stored.flatMap(({ lineId }) => lineId ?? []);
  setWritesState('settle', {
    writes: writes
      .filter((write) => write.id !== id)
      .map((write) => ('lines' in write ? { ...write, knownIds: [...write.knownIds, ...lineIds] } : write)),
    // The guests have waited since the request.
    storedLines: [...storedLines, ...stored.map((line) => ({ ...line, time }))],
    splits: splits.length ? splits.flatMap((split) => withoutStored(split, stored)) : splits,
  });
}

function withoutStored(split: PendingSplit, stored: StoredLine[]): PendingSplit[] {
  const lines = split.lines.filter((line) => !stored.some(({ draftKey }) => draftKey === toDraftKey(line)));
  return lines.length ? [{ ...split, lines }] : [];
}
