import type { OrderedLine, Ticket, TicketItem } from '../ticketTypes';
import { getWritesState, setWritesState } from './unconfirmedWritesStore';
import type { KitchenState, SlipState, Slips, StoredLine } from './writeTypes';

/** A table that was paid sooner after the order may still be waiting for its food. */
const SHORTEST_MEAL = 10 * 60_000;

const ORDER_FIELDS = Object.keys({
  quantity: true,
  price: true,
  portionId: true,
  note: true,
  properties: true,
  comboMenuProducts: true,
  isGifted: true,
} satisfies Record<keyof OrderedLine, true>) as (keyof OrderedLine)[];

/** Identifies an unsent line across edits. A split-off copy still has its old id, so its key differs from the original's. */
export const toDraftKey = ({ id, transactionId }: TicketItem): string | undefined =>
  id || transactionId ? [id, transactionId].join('|') : undefined;

export const toOrder = (line: TicketItem): string =>
  JSON.stringify(ORDER_FIELDS.map((field) => line[field] || 0));

/** The server line of a draft that still looks unsent: its response was lost, or the caller's ticket is outdated. */
export function findStoredDraft(line: TicketItem): StoredLine | undefined {
  const key = !line.isSendDb && toDraftKey(line);
  return key ? getWritesState().storedLines.find(({ draftKey }) => draftKey === key) : undefined;
}

/** True for a line that looks unsent, but was part of a request that may have reached the server. */
export function isPossiblyStored(line: TicketItem): boolean {
  const key = !line.isSendDb && toDraftKey(line);
  if (!key) return false;
  const { writes, storedLines } = getWritesState();
  const sentLines = writes.flatMap((write) => ('lines' in write ? write.lines : []));
  return [...sentLines, ...storedLines].some(({ draftKey }) => draftKey === key);
}

/** An order on hold is not printed until a till takes it off hold (`recallOnce`). */
export const isHeld = ({ orderStatus, tableId }: Ticket): boolean => orderStatus === 'Pending' && !tableId;

/** Undefined for a line that another till has to print, and for one on hold. */
export const kitchenStateOf = ({ id }: Ticket, line: TicketItem): KitchenState | undefined =>
  findStoredLine(id, line)?.kitchen;

/** False if the server has replaced our temporary id. */
export const hasOwnId = ({ transactionId }: TicketItem): boolean =>
  Boolean(transactionId?.startsWith('temp-'));

/**
 * Takes the order as it is when this till puts it on hold or takes it off. All its lines are then due here, but not what
 * another till adds later.
 */
export function applyHold(order: Ticket): void {
  const { id: ticketId = '', products } = order;
  const due = products.filter((line) => kitchenStateOf(order, line) === 'due');
  if (isHeld(order)) setKitchenState(ticketId, due);
  else if (!due.length)
    setKitchenState(
      ticketId,
      products.filter((line) => !kitchenStateOf(order, line)),
      'due',
    );
}

/** Without a state, this till no longer has to print the lines. */
export function setKitchenState(ticketId: string, lines: TicketItem[], kitchen?: KitchenState): void {
  const isToCook = kitchen === 'due' || kitchen === 'printing';
  changeLines('kitchen', ticketId, lines, ({ slips = {}, ...stored }, { quantity }) => ({
    ...stored,
    kitchen,
    units: isToCook ? (stored.units ?? quantity) : undefined,
    // A dish that is ordered again lacks all its slips again.
    slips: kitchen === 'due' && stored.kitchen !== 'printing' ? withoutPrinted(slips) : slips,
    time: Date.now(),
  }));
}

const withoutPrinted = (slips: Slips): Slips =>
  Object.fromEntries(Object.entries(slips).filter(([, { state }]) => state !== 'printed'));

function changeLines(
  label: string,
  ticketId: string,
  lines: TicketItem[],
  change: (stored: StoredLine, line: TicketItem) => StoredLine,
): void {
  if (!lines.length) return;
  const known = lines.map((line) => findStoredLine(ticketId, line));
  const changed = lines.map((line, index) => {
    const added = { ticketId, lineId: line.id, draftKey: toDraftKey(line), time: Date.now() };
    return change(known[index] ?? added, line);
  });
  const others = getWritesState().storedLines.filter((stored) => !known.includes(stored));
  setWritesState(label, { storedLines: [...others, ...changed] });
}

/** What the kitchen has to cook of a new line. Nothing of one that was taken back before its slip, until that is undone. */
export const unitsToCook = (ticketId = '', line: TicketItem): number =>
  line.isCanceled || line.isReturned || line.isWasted
    ? 0
    : (findStoredLine(ticketId, line)?.units ?? line.quantity);

/** For a quantity that this till has changed. What another till has split off is still ordered. */
export function changeUnits(changedId: string, by: number): void {
  const storedLines = getWritesState().storedLines.map((stored) =>
    stored.lineId === changedId && stored.units ? { ...stored, units: stored.units + by } : stored,
  );
  setWritesState('units', { storedLines });
}

/** For units that have got a line of their own, because they were gifted or taken back. It lacks the same slips. */
export function recordPart(lineId: string, { id, quantity }: Pick<TicketItem, 'id' | 'quantity'>): void {
  const origin = getWritesState().storedLines.find((stored) => stored.lineId === lineId);
  if (!origin) return;
  changeUnits(lineId, -quantity);
  const part = { ...origin, lineId: id, draftKey: undefined, units: origin.units && quantity };
  setWritesState('part', { storedLines: [...getWritesState().storedLines, part] });
}

/** Finds what another till has gifted or taken back. Such lines have the transaction id of the one that was sent. */
export function recordParts({ products }: Ticket): void {
  for (const part of products) {
    if (!hasOwnId(part) || findStoredLine('', part)) continue;
    // A cancelled line may also be an earlier version of the one that is due.
    const origin = products.find((line) => {
      const stored = line.transactionId === part.transactionId && findStoredLine('', line);
      // A line whose slip has printed has no units left to compare.
      return stored && (stored.units ?? Infinity) >= line.quantity + part.quantity;
    });
    if (origin?.id) recordPart(origin.id, part);
  }
}

/** When this till has printed the line, or tried to. Zero for a line of another till. */
export const printedAt = (ticketId = '', line: TicketItem): number =>
  findStoredLine(ticketId, line)?.time ?? 0;

/** True if this till has sent, printed or changed all lines of the ticket since then. */
export const wasSentSince = ({ id, products }: Ticket, time: number): boolean =>
  products.length > 0 && products.every((line) => printedAt(id, line) > time);

/** True if the guests may still be waiting for it. */
export const isJustOrdered = (ticketId: string, line: TicketItem): boolean =>
  Date.now() - printedAt(ticketId, line) < SHORTEST_MEAL;

/** Undefined for a slip that this till has neither printed with the line as it is now, nor has to. */
export function slipStateOf(ticketId = '', line: TicketItem, slip: string): SlipState | undefined {
  const { state, isReturn } = findStoredLine(ticketId, line)?.slips?.[slip] ?? {};
  return isReturn === Boolean(line.isReturned) ? state : undefined;
}

/** Notes what became of a slip, so that its printer gets the lines later, but no printer gets them twice. */
export const recordSlip = (
  ticketId: string,
  lines: TicketItem[],
  slip: string,
  state: SlipState,
  isEarly = false,
): void =>
  changeLines('slip', ticketId, lines, (stored, line) => ({
    ...stored,
    slips: { ...stored.slips, [slip]: { state, isReturn: Boolean(line.isReturned), isEarly } },
  }));

/** For lines that were cancelled on the server: their drafts count as unsent again. */
export function forgetStoredLines(lineIds: string[]): void {
  const storedLines = getWritesState().storedLines.filter(
    ({ lineId }) => !lineId || !lineIds.includes(lineId),
  );
  setWritesState('forgetLines', { storedLines });
}

/** By line id alone where there is one, because a merge of tables moves lines to another ticket. */
export const findStoredLine = (ticketId = '', line: TicketItem): StoredLine | undefined =>
  getWritesState().storedLines.find((stored) =>
    stored.lineId
      ? stored.lineId === line.id
      : stored.ticketId === ticketId && stored.draftKey !== undefined && stored.draftKey === toDraftKey(line),
  );
