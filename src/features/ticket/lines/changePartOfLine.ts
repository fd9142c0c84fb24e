import type { SplitOffLine } from '@/data/tickets/ticketItemService';
import { recomputeTicket } from '@/data/tickets/ticketTotals';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { changeSentLines } from './changeSentLines';
import { type LineActionOptions, report } from './lineAction';
import { applyPartialStateLocally, handlePartialStateChange, type LineStateCode } from './lineStates';

/** Changes the state of the chosen units of the selected line. The server moves them to a new line. */
export async function changePartOfLine(
  options: LineActionOptions,
  action: string,
  word: string,
  code: LineStateCode,
): Promise<void> {
  const { ticket, selectedTicketItems, setTicket, setSelectedTicketItems } = options;
  const [line] = selectedTicketItems;
  if (!line) return;
  const { id: ticketId } = ticket;
  const { id: itemId, stateQuantity = 0, quantity } = line;
  if (!ticketId || !itemId) return;
  const about = { ticketId, itemId };
  let part: SplitOffLine | null | undefined;
  const send = async () => {
    const { success, data } = await handlePartialStateChange(ticketId, line, code);
    part = data;
    return success;
  };
  const isChanged = (rest: TicketItem) => rest.quantity === quantity - stateQuantity;
  const outcome = await changeSentLines(options, { ticketId, lineIds: [itemId], send, isChanged });
  if (outcome === 'sent') {
    setTicket((current) =>
      recomputeTicket(applyPartialStateLocally(current, itemId, stateQuantity, code, part)),
    );
  }
  if (outcome !== 'failed') {
    const toast = `Kısmi ${word} işlemi başarılı.`;
    report('info', `${action}: Kismi ${word} basarili`, toast, { ...about, stateQuantity });
  } else {
    report('error', `${action}: Kismi ${word} basarisiz`, `Kısmi ${word} işlemi başarısız.`, about);
  }
  setSelectedTicketItems([]);
}
