import type { SplitOffLine } from '@/data/tickets/ticketItemService';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { setterOf } from '@/features/sale/dialogs/editedTicket';
import { getSaleScreenState } from '@/features/sale/useSaleScreenState';
import { changeSentLines } from '@/features/ticket/lines/changeSentLines';
import {
  applyPartialStateLocally,
  getStateString,
  handlePartialStateChange,
  isPartialStateApplicable,
  withLineState,
} from '@/features/ticket/lines/lineStates';
import { REASON_KINDS, type ReasonKind } from './reasonKinds';

interface LineStateRequest {
  kind: ReasonKind;
  ticketId: string;
  lines: TicketItem[];
  lineIds: string[];
  reasonId?: string;
  reason?: string;
}

interface StateChange {
  send: () => Promise<boolean>;
  isChanged: (line: TicketItem) => boolean;
  applyTo: (ticket: Ticket) => Ticket;
}

/**
 * Changes the state of stored lines, or of the chosen units of one line. Safe to repeat after a failure.
 * The ticket being edited shows the change at once, so its total is right even if the next reload fails.
 */
export async function sendLineState(request: LineStateRequest): Promise<boolean> {
  const { ticketId, lines, lineIds } = request;
  const [line] = lines;
  const isPartial = line && isPartialStateApplicable(lines, ticketId);
  const { send, isChanged, applyTo } = isPartial ? partOfLine(request, line) : wholeLines(request);

  const isShown = (): boolean => {
    const { products } = getSaleScreenState().ticket;
    return lineIds.every((id) => products.some((own) => own.id === id && isChanged(own)));
  };
  // A reload may have found an earlier attempt whose response was lost.
  if (isShown()) return true;

  const setTicket = setterOf(ticketId);
  const outcome = await changeSentLines({ setTicket }, { ticketId, lineIds, send, isChanged });
  if (outcome === 'sent' && !isShown()) setTicket(applyTo);
  return outcome !== 'failed';
}

function wholeLines({ kind, ticketId, lineIds, reasonId, reason }: LineStateRequest): StateChange {
  const { send, code, flag } = REASON_KINDS[kind];
  const state = getStateString(code);
  return {
    send: () => send(ticketId, lineIds, reasonId, reason),
    isChanged: (line) => line[flag] === true,
    applyTo: (ticket) => withLineState(ticket, lineIds, state),
  };
}

function partOfLine({ kind, ticketId, reasonId, reason }: LineStateRequest, line: TicketItem): StateChange {
  const { code } = REASON_KINDS[kind];
  const { id, quantity, stateQuantity = 0 } = line;
  let part: SplitOffLine | null | undefined;
  return {
    send: async () => {
      const { success, data } = await handlePartialStateChange(ticketId, line, code, reasonId, reason);
      part = data;
      return success;
    },
    isChanged: (rest) => rest.quantity === quantity - stateQuantity,
    applyTo: (ticket) =>
      id
        ? recomputeTicket(applyPartialStateLocally(ticket, id, stateQuantity, code, part, reasonId, reason))
        : ticket,
  };
}
