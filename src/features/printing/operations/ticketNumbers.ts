import type { PrinterTemplate } from '@/data/printers/templateTypes';
import { ticketService } from '@/data/tickets/ticketService';
import type { Ticket } from '@/data/tickets/ticketTypes';

const NUMBER_KEYS = ['ticketNumber', 'dailyTicketNumber'];
const LONGEST_WAIT = 1500;

/**
 * The response to a new ticket has no numbers, so they are read for a template that prints one.
 * If the read fails or is slow, the slip prints without them.
 */
export async function withTicketNumbers(ticket: Ticket, templates: PrinterTemplate[]): Promise<Ticket> {
  if (!ticket.id || ticket.ticketNumber || ticket.dailyTicketNumber || !templates.some(printsNumber))
    return ticket;
  const stored = await readInTime(ticket.id);
  if (!stored) return ticket;
  return { ...ticket, ticketNumber: stored.ticketNumber, dailyTicketNumber: stored.dailyTicketNumber };
}

const readInTime = (ticketId: string): Promise<Ticket | null> =>
  new Promise((resolve) => {
    const timer = setTimeout(() => resolve(null), LONGEST_WAIT);
    void ticketService
      .getTicketWithId(ticketId)
      .then(resolve, () => resolve(null))
      .finally(() => clearTimeout(timer));
  });

const printsNumber = ({ object }: PrinterTemplate): boolean =>
  [...(object?.topSection ?? []), ...(object?.bottomSection ?? [])].some(({ key }) =>
    NUMBER_KEYS.includes(key),
  );
