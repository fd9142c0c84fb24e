/*
 * Converts a line's state to flags and back. A return also sets the void flag, and either of the
 * two reads back as returned.
 */
import { type TicketItem, TicketItemState } from './ticketTypes';

const { None, Gifted, Returned, Wasted, Canceled } = TicketItemState;

export const stateFlags = (state: TicketItemState = None) => ({
  isGifted: state === Gifted,
  isReturned: state === Returned,
  isVoided: state === Returned,
  isWasted: state === Wasted,
  isCanceled: state === Canceled,
});

/**
 * The order decides when several flags are set: a line both gifted and cancelled counts as gifted.
 */
export function stateOf(line: TicketItem): TicketItemState {
  if (line.isGifted) return Gifted;
  if (line.isReturned || line.isVoided) return Returned;
  if (line.isWasted) return Wasted;
  return line.isCanceled ? Canceled : None;
}
