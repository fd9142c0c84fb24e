import type { SplitOffLine } from '@/data/tickets/lineRequests';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import type { WriteOutcome } from '@/data/tickets/writes/changeOnce';
import { setterOf } from '@/features/sale/dialogs/editedTicket';
import { getSaleScreenState } from '@/features/sale/useSaleScreenState';
import { areLinesChanged, changeSentLines } from '@/features/ticket/lines/changeSentLines';
import {
  applyPartialStateLocally,
  getStateString,
  handlePartialStateChange,
  isPartChanged,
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
  send: () => Promise<WriteOutcome>;
  isApplied: (ticket: Ticket) => boolean;
  applyTo: (ticket: Ticket) => Ticket;
}

/**
 * Changes the state of stored lines, or of the chosen units of one line. Safe to repeat after a failure.
 * Returns "outdated" after a warning that another till has changed the ticket.
 * The ticket being edited shows the change at once, so its total is right even if the next reload fails.
 */
export async function sendLineState(request: LineStateRequest): Promise<'done' | 'outdated' | 'failed'> {
  const { ticketId, lines, lineIds } = request;
  const [line] = lines;
  const isPartial = line && isPartialStateApplicable(lines, ticketId);
  const { send, isApplied, applyTo } = isPartial ? partOfLine(request, line) : wholeLines(request);

  const shown = () => getSaleScreenState().ticket;
  // A reload may have found an earlier attempt whose response was lost.
  if (isApplied(shown())) return 'done';

  const outcome = await changeSentLines(shown(), { ticketId, lineIds, send, isApplied });
  if (outcome === 'sent' && !isApplied(shown())) setterOf(ticketId)(applyTo);
  return outcome === 'sent' || outcome === 'found' ? 'done' : outcome;
}

function wholeLines({ kind, ticketId, lineIds, reasonId, reason }: LineStateRequest): StateChange {
  const { send, code, flag } = REASON_KINDS[kind];
  const state = getStateString(code);
  return {
    send: () => send(ticketId, lineIds, reasonId, reason),
    isApplied: areLinesChanged(lineIds, (line) => line[flag] === true),
    applyTo: (ticket) => withLineState(ticket, lineIds, state),
  };
}

function partOfLine({ kind, ticketId, reasonId, reason }: LineStateRequest, line: TicketItem): StateChange {
  const { code } = REASON_KINDS[kind];
  const { id, stateQuantity = 0 } = line;
  let part: SplitOffLine | null | undefined;
  return {
    send: async () => {
      const result = await handlePartialStateChange(ticketId, line, code, reasonId, reason);
      part = result.data;
      return result;
    },
    isApplied: (ticket) => isPartChanged(ticket, line, code),
    applyTo: (ticket) =>
      id
        ? recomputeTicket(applyPartialStateLocally(ticket, id, stateQuantity, code, part, reasonId, reason))
        : ticket,
  };
}
