import type { SplitOffLine } from '@/data/tickets/lineRequests';
import { calculateGiftedTicketTotals, lineTotal, recomputeTicket } from '@/data/tickets/ticketTotals';
import { type Ticket, type TicketItem, TicketItemState } from '@/data/tickets/ticketTypes';
import { changeLines } from './changeLines';

/** What the user does to a line, and why. */
export interface LineState {
  state: Exclude<TicketItemState, 'None'>;
  reasonId?: string;
  reason?: string;
}

export const stateFlags = (state: TicketItemState = TicketItemState.None) => ({
  isGifted: state === TicketItemState.Gifted,
  isReturned: state === TicketItemState.Returned,
  isVoided: state === TicketItemState.Returned,
  isWasted: state === TicketItemState.Wasted,
  isCanceled: state === TicketItemState.Canceled,
});

export const hasState = (line: TicketItem, state: TicketItemState): boolean =>
  Object.entries(stateFlags(state)).every(
    ([flag, value]) => Boolean(line[flag as keyof TicketItem]) === value,
  );

/** Sets or, without `state`, resets the state of stored lines. */
export const withLineState = (ticket: Ticket, ids: string[], state?: TicketItemState): Ticket =>
  recomputeTicket(
    changeLines(
      ticket,
      ({ id }) => id !== undefined && ids.includes(id),
      () => stateFlags(state),
    ),
  );

/** Gifts lines of an unsaved ticket. The caller recomputes the totals. */
export const applyLocalGift = (
  ticket: Ticket,
  isTarget: (line: TicketItem) => boolean,
  giftReason?: string,
  reasonId?: string,
): Ticket =>
  changeLines(ticket, isTarget, () => ({ ...stateFlags(TicketItemState.Gifted), giftReason, reasonId }));

/** Recomputes the totals after a state change. Calls `notify` if discounts were scaled down. */
export const withGiftedTotals = (ticket: Ticket, notify?: (text: string) => void): Ticket =>
  recomputeTicket(calculateGiftedTicketTotals(ticket, notify));

/** True if exactly one sent line is selected and only some of its units are chosen. */
export function isPartialStateApplicable(selection: TicketItem[], ticketId?: string): boolean {
  const [line, ...others] = selection;
  if (!line || others.length || !ticketId || !line.isSendDb || !line.id) return false;
  const { stateQuantity = 0, quantity } = line;
  return stateQuantity > 0 && stateQuantity < quantity;
}

/**
 * True if the chosen units of `line` have become a line of their own in that state. Fewer units alone are no proof:
 * another till may have split them off. `known` are the lines from before the change.
 */
export function isPartChanged(
  { products }: Ticket,
  { id: lineId, productId, quantity, stateQuantity = 0 }: TicketItem,
  state: TicketItemState,
  known: TicketItem[],
): boolean {
  const rest = products?.find(({ id }) => id === lineId);
  const part = products?.find(
    (each) =>
      each.productId === productId &&
      each.quantity === stateQuantity &&
      hasState(each, state) &&
      !known.some(({ id }) => id === each.id),
  );
  return part !== undefined && rest?.quantity === quantity - stateQuantity;
}

/** Mirrors the server's split: the remainder stays in place and the changed units are appended. */
export function withPartState(
  ticket: Ticket,
  { id: lineId, stateQuantity: quantity = 0 }: TicketItem,
  { state, reasonId, reason = '' }: LineState,
  stored?: SplitOffLine | null,
): Ticket {
  const line = ticket.products.find(({ id }) => id === lineId);
  if (!line) return ticket;
  const rest = line.quantity - quantity;
  const flags = stateFlags(state);
  const part: TicketItem = {
    ...line,
    ...flags,
    id: stored?.id || stored?.productId || `partial-${Date.now()}`,
    // Lines that share an id would be selected and changed together.
    transactionId: undefined,
    quantity,
    stateQuantity: 0,
    remainingQuantity: 0,
    totalAmount: lineTotal(line, quantity),
    isSendDb: true,
    reasonId,
    giftReason: flags.isGifted ? reason : line.giftReason,
    voidReason: flags.isReturned ? reason : undefined,
    wasteReason: flags.isWasted ? reason : undefined,
  };
  const remainder: TicketItem = {
    ...line,
    quantity: rest,
    stateQuantity: 0,
    remainingQuantity: rest,
    totalAmount: lineTotal(line, rest),
  };
  return {
    ...ticket,
    products: [...ticket.products.map((each) => (each === line ? remainder : each)), part],
  };
}
