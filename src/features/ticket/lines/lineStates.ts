import { stateFlags, stateOf } from '@/data/tickets/lineState';
import { calculateGiftedTicketTotals, recomputeTicket } from '@/data/tickets/ticketTotals';
import { type Ticket, type TicketItem, TicketItemState } from '@/data/tickets/ticketTypes';
import { changeLines } from './changeLines';
import { withQuantity } from './lineQuantity';

/** What the user does to a line, and why. */
export interface LineState {
  state: Exclude<TicketItemState, 'None'>;
  reasonId?: string;
  reason?: string;
}

const REASON_FIELDS = {
  Gifted: 'giftReason',
  Returned: 'voidReason',
  Wasted: 'wasteReason',
  Canceled: 'voidReason',
} as const;

export const toStateFields = ({ state, reasonId, reason = '' }: LineState): Partial<TicketItem> => ({
  ...stateFlags(state),
  [REASON_FIELDS[state]]: reason,
  reasonId,
});

/** Gifts lines of an unsaved ticket. The caller recomputes the totals. */
export const applyLocalGift = (
  ticket: Ticket,
  isTarget: (line: TicketItem) => boolean,
  reason?: string,
  reasonId?: string,
): Ticket =>
  changeLines(ticket, isTarget, () => toStateFields({ state: TicketItemState.Gifted, reason, reasonId }));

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
  const isPart = (each: TicketItem) =>
    each.productId === productId && stateOf(each) === state && !known.some(({ id }) => id === each.id);
  const rest = products.find(({ id }) => id === lineId);
  return rest?.quantity === quantity - stateQuantity && products.some(isPart);
}

/** Mirrors the server's split: the remainder stays in place and the changed units are appended. */
export function applyPartialStateLocally(
  ticket: Ticket,
  { id: lineId, stateQuantity = 0 }: TicketItem,
  change: LineState,
  partId: string,
): Ticket {
  const line = ticket.products.find(({ id }) => id === lineId);
  if (!line) return ticket;
  const withUnits = (quantity: number) => withQuantity({ ...line, stateQuantity: 0 }, quantity);
  const remainder = withUnits(line.quantity - stateQuantity);
  const part: TicketItem = {
    ...withUnits(stateQuantity),
    ...toStateFields(change),
    id: partId,
    // Lines that share an id would be selected and changed together.
    transactionId: undefined,
    remainingQuantity: 0,
  };
  return {
    ...ticket,
    products: [...ticket.products.map((each) => (each === line ? remainder : each)), part],
  };
}
