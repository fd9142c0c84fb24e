import { type SplitOffLine, ticketItemService } from '@/data/tickets/ticketItemService';
import { calculateGiftedTicketTotals, lineTotal, recomputeTicket } from '@/data/tickets/ticketTotals';
import { type Ticket, type TicketItem, TicketItemState } from '@/data/tickets/ticketTypes';
import { changeLines } from './changeLines';

/** The line actions number the states in their own way; the cloud has another. */
export const LineStateCode = { Returned: 0, Gifted: 1, Wasted: 2, Canceled: 3 } as const;
export type LineStateCode = (typeof LineStateCode)[keyof typeof LineStateCode];

const STATE_NAMES = [
  TicketItemState.Returned,
  TicketItemState.Gifted,
  TicketItemState.Wasted,
  TicketItemState.Canceled,
];

export const getStateString = (code: number): TicketItemState => STATE_NAMES[code] ?? TicketItemState.None;

/** The flags of a line in one state, or in none. */
export const stateFlags = (state: TicketItemState = TicketItemState.None) => ({
  isGifted: state === TicketItemState.Gifted,
  isReturned: state === TicketItemState.Returned,
  isVoided: state === TicketItemState.Returned,
  isWasted: state === TicketItemState.Wasted,
  isCanceled: state === TicketItemState.Canceled,
});

/** Puts lines that the cloud has into a state, or into none. */
export const withLineState = (ticket: Ticket, ids: string[], state?: TicketItemState): Ticket =>
  recomputeTicket(
    changeLines(
      ticket,
      ({ id }) => id !== undefined && ids.includes(id),
      () => stateFlags(state),
    ),
  );

/** Gifts lines of a ticket that only the device has. The totals are the caller's. */
export const applyLocalGift = (
  ticket: Ticket,
  isMeant: (line: TicketItem) => boolean,
  giftReason?: string,
  reasonId?: string,
): Ticket =>
  changeLines(ticket, isMeant, () => ({ ...stateFlags(TicketItemState.Gifted), giftReason, reasonId }));

/** The totals after lines cost less or more than before; shrunk discounts are told to `notify`. */
export const withGiftedTotals = (ticket: Ticket, notify?: (text: string) => void): Ticket =>
  recomputeTicket(calculateGiftedTicketTotals(ticket, notify));

/** One sent line is selected, with a part of its units chosen. */
export function isPartialStateApplicable(selection: TicketItem[], ticketId?: string): boolean {
  const [line, ...others] = selection;
  if (!line || others.length || !ticketId || !line.isSendDb || !line.id) return false;
  const { stateQuantity = 0, quantity } = line;
  return stateQuantity > 0 && stateQuantity < quantity;
}

export async function handlePartialStateChange(
  ticketId: string,
  { id, stateQuantity }: TicketItem,
  code: number,
  reasonId?: string,
  reason?: string,
): Promise<{ success: boolean; data?: SplitOffLine | null }> {
  if (!id || !stateQuantity) return { success: false };
  const state = getStateString(code);
  return ticketItemService.changeProductStateByQuantity(ticketId, id, stateQuantity, state, reasonId, reason);
}

/** Leaves the rest of the line in its place and appends the changed part, as the cloud has split them. */
export function applyPartialStateLocally(
  ticket: Ticket,
  lineId: string,
  quantity: number,
  code: number,
  answer?: SplitOffLine | null,
  reasonId?: string,
  reason = '',
): Ticket {
  const line = ticket.products.find(({ id }) => id === lineId);
  if (!line) return ticket;
  const rest = line.quantity - quantity;
  const flags = stateFlags(getStateString(code));
  const part: TicketItem = {
    ...line,
    ...flags,
    id: answer?.id || answer?.productId || `partial-${Date.now()}`,
    // Two lines of one id would be selected and changed together.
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
