/*
 * Has the cloud change the state of some units of one line, and repeats the change in the open
 * ticket only after the cloud has accepted it.
 */
import { recomputeTicket } from '../../data/tickets/ticketTotals';
import type { Ticket } from '../../data/tickets/ticketTypes';
import { type LineActionOptions, report } from './lineActionTools';
import { applyPartialStateLocally, handlePartialStateChange, type LineStateCode } from './lineStates';

/** Changes the chosen units of the one selected line, which the cloud splits off. */
export async function changePartOfLine(
  { ticket, selectedTicketItems, setTicket, setSelectedTicketItems }: LineActionOptions,
  action: string,
  word: string,
  code: LineStateCode,
  withTotals: (ticket: Ticket) => Ticket = recomputeTicket,
): Promise<void> {
  // Just the first selected line is read, so callers check `isPartialStateApplicable` first; an
  // empty selection would throw on the next line.
  const [line] = selectedTicketItems;
  const { id: itemId = '', stateQuantity = 0 } = line;
  const about = { ticketId: ticket.id, itemId };
  const { success, data } = await handlePartialStateChange(ticket.id ?? '', line, code);
  if (success) {
    // The updater receives the ticket as it is after the wait, so edits made in the meantime are
    // kept.
    setTicket((current) => withTotals(applyPartialStateLocally(current, itemId, stateQuantity, code, data)));
    const toast = `Kısmi ${word} işlemi başarılı.`;
    report('info', `${action}: Kismi ${word} basarili`, toast, { ...about, stateQuantity });
  } else {
    report('error', `${action}: Kismi ${word} basarisiz`, `Kısmi ${word} işlemi başarısız.`, about);
  }
  setSelectedTicketItems([]);
}
