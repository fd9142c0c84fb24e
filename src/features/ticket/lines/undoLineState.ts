import { ticketItemService } from '@/data/tickets/ticketItemService';
import { isLineInState, recomputeTicket } from '@/data/tickets/ticketTotals';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { changeLines, isOneOf } from './changeLines';
import { changeSentLines } from './changeSentLines';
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
    if (ticket.id && itemIds.length && !(await resetOnCloud(options, ticket.id, itemIds))) {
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
export async function resetOnCloud(
  options: LineActionOptions,
  ticketId: string,
  lineIds: string[],
): Promise<boolean> {
  const send = () => ticketItemService.changeProductState(ticketId, lineIds, 0, false);
  const isChanged = (line: TicketItem) => !isLineInState(line);
  return (await changeSentLines(options, { ticketId, lineIds, send, isChanged })) !== 'failed';
}
