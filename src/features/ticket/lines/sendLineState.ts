import { lineRequests, type SplitOffLine } from '@/data/tickets/lineRequests';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import type { ChangeResult } from '@/data/tickets/writes/changeOnce';
import { areLinesChanged, changeSentLines } from './changeSentLines';
import { type LineActionOptions, report, sentIds } from './lineAction';
import {
  hasState,
  isPartChanged,
  isPartialStateApplicable,
  type LineState,
  withLineState,
  withPartState,
} from './lineStates';
import type { Said } from './lineTexts';

type StateTexts = Record<'done' | 'failed' | 'partDone' | 'partFailed', Said>;
type SetTicket = (change: (current: Ticket) => Ticket) => void;

const REQUESTS = {
  Gifted: lineRequests.gift,
  Returned: lineRequests.return,
  Wasted: lineRequests.waste,
  Canceled: lineRequests.cancel,
};

/** Gives the selected lines, or the chosen units of one, a state that needs no reason. */
export async function applyState(
  { ticket, selectedTicketItems: lines, setTicket, setSelectedTicketItems }: LineActionOptions,
  state: LineState['state'],
  texts: StateTexts,
): Promise<void> {
  const itemIds = sentIds(lines);
  const [line] = lines;
  const about = { ticketId: ticket.id, itemIds };
  if (line && isPartialStateApplicable(lines, ticket.id)) {
    const outcome = await sendPartState(ticket, line, { state }, setTicket);
    reportState(outcome, { done: texts.partDone, failed: texts.partFailed }, about);
  } else if (ticket.id && itemIds.length) {
    reportState(await sendLineState(ticket, itemIds, { state }, setTicket), texts, about);
  }
  setSelectedTicketItems([]);
}

/** Says nothing after "outdated", which has shown a warning. */
export function reportState(
  outcome: ChangeResult['status'],
  { done, failed }: Pick<StateTexts, 'done' | 'failed'>,
  about: object,
): void {
  if (outcome === 'failed') report('error', ...failed, about);
  else if (outcome !== 'outdated') report('info', ...done, about);
}

/** Gives stored lines a state, on the server and then on the ticket being edited. */
export async function sendLineState(
  shown: Ticket,
  lineIds: string[],
  { state, reasonId, reason }: LineState,
  setTicket: SetTicket,
): Promise<ChangeResult['status']> {
  const { id: ticketId = '' } = shown;
  const isApplied = areLinesChanged(lineIds, (line) => hasState(line, state));
  // A reload may have found an earlier attempt whose response was lost.
  if (isApplied(shown)) return 'found';
  const send = () => REQUESTS[state](ticketId, lineIds, reasonId, reason);
  const outcome = await changeSentLines(shown, { ticketId, lineIds, send, isApplied });
  if (outcome === 'sent') setTicket((current) => withLineState(current, lineIds, state));
  return outcome;
}

/** The same for the chosen units of a line, which the server moves to a line of their own. */
export async function sendPartState(
  shown: Ticket,
  line: TicketItem,
  change: LineState,
  setTicket: SetTicket,
): Promise<ChangeResult['status']> {
  const { id: ticketId = '' } = shown;
  const { id: lineId = '', stateQuantity = 0 } = line;
  const { state, reasonId, reason } = change;
  // If the line has fewer units than the user saw, an earlier attempt may have made one of the others.
  const known = shown.products.some((own) => own.id === lineId && own.quantity === line.quantity)
    ? shown.products
    : [line];
  const isApplied = (ticket: Ticket) => isPartChanged(ticket, line, state, known);
  if (isApplied(shown)) return 'found';
  let part: SplitOffLine | null | undefined;
  const send = async () => {
    const result = await lineRequests.changeStateOfPart(
      ticketId,
      lineId,
      stateQuantity,
      state,
      reasonId,
      reason,
    );
    part = result.data;
    return result;
  };
  const outcome = await changeSentLines(shown, { ticketId, lineIds: [lineId], send, isApplied });
  if (outcome === 'sent') setTicket((current) => recomputeTicket(withPartState(current, line, change, part)));
  return outcome;
}
