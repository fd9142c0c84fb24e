import { lineRequests } from '@/data/tickets/lineRequests';
import { isLineInState, recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { changeLines, isOneOf } from './changeLines';
import { areLinesChanged, changeSentLines } from './changeSentLines';
import { type LineActionOptions, report, reportError, sentIds } from './lineAction';
import { stateFlags } from './lineStates';

/** The texts for undoing a state, and the fields that are cleared with it. */
export interface Undo {
  action: string;
  title: string;
  entry: string;
  clearedFields: Partial<TicketItem>;
}

export async function undoLineState(
  options: LineActionOptions,
  { action, title, entry, clearedFields }: Undo,
): Promise<void> {
  const { ticket, selectedTicketItems: selection, setTicket, setSelectedTicketItems } = options;
  const itemIds = sentIds(selection);
  const about = { ticketId: ticket.id, itemIds };
  try {
    const outcome = ticket.id && itemIds.length ? await resetOnCloud(ticket, ticket.id, itemIds) : 'sent';
    if (outcome === 'outdated') return setSelectedTicketItems([]);
    if (outcome === 'failed') {
      report('error', `${action}: ${entry} geri alma basarisiz`, `${title} geri alma başarısız.`, about);
      return;
    }
  } catch (error) {
    const text = `${title} geri alma sırasında hata oluştu.`;
    reportError(`${action}: ${entry} geri alma hatasi`, text, { ticketId: ticket.id }, error);
    return;
  }
  setTicket((current) =>
    recomputeTicket(changeLines(current, isOneOf(selection), () => ({ ...stateFlags(), ...clearedFields }))),
  );
  setSelectedTicketItems([]);
  report('info', `${action}: ${entry} geri alindi`, `${title} geri alındı.`, {
    ticketId: ticket.id,
    count: selection.length,
  });
}

/** Resets the state of stored lines. */
export function resetOnCloud(shown: Ticket, ticketId: string, lineIds: string[]) {
  const send = () => lineRequests.changeState(ticketId, lineIds, 0, false);
  const isApplied = areLinesChanged(lineIds, (line) => !isLineInState(line));
  return changeSentLines(shown, { ticketId, lineIds, send, isApplied });
}
