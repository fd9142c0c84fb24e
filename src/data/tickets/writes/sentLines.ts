import type { TicketItem } from '../ticketTypes';
import { hasOwnId, toDraftKey, toOrder } from './storedLines';
import { getWritesState } from './unconfirmedWritesStore';
import type { SentLine, SentLines, StoredLine } from './writeTypes';

/** `transactionId` is the one in the request; a create request assigns new ones. */
export const toSentLine = (
  line: TicketItem,
  { transactionId = line.transactionId, isHeld = false } = {},
): SentLine => ({
  transactionId,
  productId: line.productId,
  portionId: line.portionId,
  orderIndex: line.orderIndex,
  quantity: line.quantity,
  draftKey: toDraftKey(line),
  order: toOrder(line),
  isMoved: Boolean(line.id),
  isHeld,
  slips: getWritesState()
    .splits.flatMap(({ lines }) => lines)
    .find((split) => toDraftKey(split) === toDraftKey(line))?.slips,
});

export const toStoredLine = (sent: SentLine, ticketId: string, lineId?: string): StoredLine => ({
  ticketId,
  lineId,
  draftKey: sent.draftKey,
  order: sent.order,
  ...(sent.isMoved ? { kitchen: 'printed' } : sent.isHeld ? {} : { kitchen: 'due', units: sent.quantity }),
  slips: sent.slips,
  time: Date.now(),
});

/** Returns the sent lines that are among the server's. */
export function findSentLines(
  { lines, knownIds }: SentLines,
  ticketId: string,
  serverLines: TicketItem[],
): StoredLine[] {
  const unclaimed = new Set(serverLines.filter(({ id }) => id && !knownIds.includes(id)));
  return lines.flatMap((sent) => {
    // A cancelled match may be an earlier version of an edited line.
    const match = [...unclaimed].find((line) => !line.isCanceled && isSameLine(line, sent));
    if (!match) return [];
    unclaimed.delete(match);
    return toStoredLine(sent, ticketId, match.id);
  });
}

/** True if one of the lines is certain to come from this request, wherever it is now. */
export const hasSentLine = ({ lines }: SentLines, serverLines: TicketItem[]): boolean =>
  serverLines.some((line) => hasOwnId(line) && lines.some((sent) => isSameLine(line, sent)));

/** Falls back to position and content when the server does not return our transaction ids. */
const isSameLine = (candidate: TicketItem, sent: SentLine): boolean =>
  hasOwnId(candidate)
    ? candidate.transactionId === sent.transactionId
    : candidate.productId === sent.productId &&
      (candidate.portionId || null) === (sent.portionId || null) &&
      candidate.orderIndex === sent.orderIndex &&
      candidate.quantity === sent.quantity;
