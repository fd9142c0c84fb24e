/*
 * Sends a state change for some units of one line, then shows it on the ticket being edited and
 * reports it. Sending goes through changeSentLines, whose outcome decides whether the change still
 * has to be applied here.
 */
import type { SplitOffLine } from '@/data/tickets/lineRequests';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { changeSentLines } from './changeSentLines';
import { type LineActionOptions, report } from './lineAction';
import {
  applyPartialStateLocally,
  handlePartialStateChange,
  isPartChanged,
  type LineStateCode,
} from './lineStates';
import type { Said } from './lineTexts';

/** Changes the state of the chosen units of the selected line. The server moves them to a new line. */
export async function changePartOfLine(
  options: LineActionOptions,
  texts: Record<'partDone' | 'partFailed', Said>,
  code: LineStateCode,
): Promise<void> {
  const { ticket, selectedTicketItems, setTicket, setSelectedTicketItems } = options;
  const [line] = selectedTicketItems;
  if (!line) return;
  const { id: ticketId } = ticket;
  const { id: itemId, stateQuantity = 0 } = line;
  if (!ticketId || !itemId) return;
  const about = { ticketId, itemId };
  // changeSentLines returns only a status, so `send` keeps the split-off line here for the local
  // update.
  let part: SplitOffLine | null | undefined;
  const send = async () => {
    const result = await handlePartialStateChange(ticketId, line, code);
    part = result.data;
    return result;
  };
  // The products from before the change are passed along, to compare the cloud's copy with.
  const isApplied = (copy: Ticket) => isPartChanged(copy, line, code, ticket.products);
  const outcome = await changeSentLines(ticket, { ticketId, lineIds: [itemId], send, isApplied });
  if (outcome === 'sent') {
    // Only "sent" needs this. After "found" the ticket already shows the change, and applying it
    // again would count the units twice.
    setTicket((current) =>
      recomputeTicket(applyPartialStateLocally(current, itemId, stateQuantity, code, part)),
    );
  }
  if (outcome === 'sent' || outcome === 'found') {
    report('info', ...texts.partDone, { ...about, stateQuantity });
  } else if (outcome === 'failed') {
    report('error', ...texts.partFailed, about);
  }
  // Cleared after every outcome, "failed" and "outdated" included.
  setSelectedTicketItems([]);
}
