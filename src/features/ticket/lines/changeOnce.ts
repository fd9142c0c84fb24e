import { ticketService } from '@/data/tickets/ticketService';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { withCloudCopy } from '../sending/reloadTicket';
import type { LineActionOptions } from './lineAction';

/** The ticket of which nobody knows whether the cloud has made the last change. */
let unsureTicketId: string | undefined;

/**
 * Sends a change of lines that the cloud has. Without a yes the lines there tell whether it was made: the answer may
 * have got lost, and a second try would make the change again. While they cannot be read, the next attempt looks first.
 * After "shown" the ticket being edited has the change already, after "done" the caller puts it there.
 */
export async function changeOnce(
  { ticket, setTicket }: LineActionOptions,
  lineIds: string[],
  send: () => Promise<boolean>,
  isChanged: (line: TicketItem) => boolean,
): Promise<'done' | 'shown' | 'failed'> {
  const { id: ticketId = '' } = ticket;
  const isMade = async (): Promise<boolean> => {
    const copy = await ticketService.getTicketById(ticketId);
    unsureTicketId = copy ? undefined : ticketId;
    if (!copy) return false;
    setTicket((current) => withCloudCopy(current, copy));
    const lines = (copy.products ?? []).filter(({ id }) => lineIds.includes(id ?? ''));
    return lines.length > 0 && lines.every(isChanged);
  };

  if (unsureTicketId === ticketId) {
    if (await isMade()) return 'shown';
    if (unsureTicketId) return 'failed';
  }
  if (await send()) return 'done';
  return (await isMade()) ? 'shown' : 'failed';
}
