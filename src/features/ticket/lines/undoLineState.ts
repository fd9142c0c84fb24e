/*
 * Puts lines back to having no state. Stored lines are reset on the server first, and the shown
 * ticket follows only when that has worked. A failure keeps the selection, so the user can try
 * again, while an outdated ticket clears it.
 */
import { lineRequests } from '@/data/tickets/lineRequests';
import { isLineInState, recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { changeLines, isOneOf } from './changeLines';
import { areLinesChanged, changeSentLines } from './changeSentLines';
import { type LineActionOptions, report, reportError, sentIds } from './lineAction';
import { stateFlags } from './lineStates';
import type { Said } from './lineTexts';

export async function undoLineState(
  options: LineActionOptions,
  texts: Record<'undone' | 'undoFailed' | 'undoBroken', Said>,
  clearedFields: Partial<TicketItem>,
): Promise<void> {
  const { ticket, selectedTicketItems: selection, setTicket, setSelectedTicketItems } = options;
  const itemIds = sentIds(selection);
  const about = { ticketId: ticket.id, itemIds };
  try {
    // An unsaved ticket, or a selection without sent lines, has nothing to reset on the server. It
    // counts as sent and goes straight to the local change.
    const outcome = ticket.id && itemIds.length ? await resetOnCloud(ticket, ticket.id, itemIds) : 'sent';
    if (outcome === 'outdated') return setSelectedTicketItems([]);
    if (outcome === 'failed') {
      report('error', ...texts.undoFailed, about);
      return;
    }
  } catch (error) {
    reportError(...texts.undoBroken, { ticketId: ticket.id }, error);
    return;
  }
  setTicket((current) =>
    recomputeTicket(changeLines(current, isOneOf(selection), () => ({ ...stateFlags(), ...clearedFields }))),
  );
  setSelectedTicketItems([]);
  report('info', ...texts.undone, { ticketId: ticket.id, count: selection.length });
}

/** Resets the state of stored lines. */
export function resetOnCloud(shown: Ticket, ticketId: string, lineIds: string[]) {
  const send = () => lineRequests.changeState(ticketId, lineIds, 0, false);
  // Lets the outcome be judged from the lines themselves: one counts as reset once it is no longer
  // in a state.
  const isApplied = areLinesChanged(lineIds, (line) => !isLineInState(line));
  return changeSentLines(shown, { ticketId, lineIds, send, isApplied });
}
