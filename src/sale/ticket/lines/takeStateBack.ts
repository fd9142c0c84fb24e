/*
 * Clears the state of the selected lines, on the cloud first and then in the open ticket. If the
 * cloud refuses or the call throws, the ticket and the selection stay as they were.
 */
import type { TicketItem } from '../../../data/tickets/ticketTypes';
import { resetOnCloud } from './changeOnce';
import { type LineActionOptions, report, reportError, sentIds } from './lineActionTools';
import { changeLines, isOneOf, stateFlags, withGiftedTotals } from './lineStates';

/** What is said when a state is taken back, and which of its traces go with it. */
export interface Undo {
  action: string;
  title: string;
  entry: string;
  /**
   * Fields to overwrite, usually with undefined, such as the reason of a return.
   */
  traces: Partial<TicketItem>;
}

export async function takeStateBack(
  options: LineActionOptions,
  { action, title, entry, traces }: Undo,
): Promise<void> {
  const { ticket, selectedTicketItems: selection, setTicket, setSelectedTicketItems } = options;
  const itemIds = sentIds(selection);
  const about = { ticketId: ticket.id, itemIds };
  try {
    // With no sent lines or no ticket id the cloud is skipped, and the state is cleared locally
    // alone.
    if (ticket.id && itemIds.length && !(await resetOnCloud(options, itemIds))) {
      report('error', `${action}: ${entry} geri alma basarisiz`, `${title} geri alma başarısız.`, about);
      return;
    }
  } catch (error) {
    const text = `${title} geri alma sırasında hata oluştu.`;
    reportError(`${action}: ${entry} geri alma hatasi`, text, { ticketId: ticket.id }, error);
    return;
  }
  // `traces` is spread last, so it wins over `stateFlags()` where both set a field.
  setTicket((current) =>
    withGiftedTotals(changeLines(current, isOneOf(selection), () => ({ ...stateFlags(), ...traces }))),
  );
  setSelectedTicketItems([]);
  report('info', `${action}: ${entry} geri alindi`, `${title} geri alındı.`, {
    ticketId: ticket.id,
    count: selection.length,
  });
}
