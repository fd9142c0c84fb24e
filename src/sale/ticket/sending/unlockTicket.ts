/*
 * Unlocks on the cloud first and only then reads the ticket, so that the copy is fetched after the
 * lock is gone. If the reading yields nothing, the lock stays removed and the screen keeps what it
 * had.
 */
import { getAlertService } from '../../../core/ports/alertService';
import { ticketService } from '../../../data/tickets/ticketService';
import type { SaleVisit } from '../saleVisit';
import { withCloudCopy } from './reloadTicket';
import { reportTicket, type TicketOperationOptions } from './ticketOperationTools';

/** Opens a ticket that another till has locked, as that till has left it. */
export async function unlockTicket(options: TicketOperationOptions, visit: SaleVisit): Promise<void> {
  const { id: ticketId = '' } = options.ticket;
  const about = { ticketId };
  if (!(await getAlertService().confirm('Adisyon kilidi kaldırılacak. Devam etmek istiyor musunuz?'))) return;
  if (!(await ticketService.changeTicketLocked(ticketId, false))) {
    return reportTicket('error', 'unlockTicket: Kilit kaldirilamadi', 'Kilit kaldırılamadı.', about);
  }
  reportTicket('info', 'unlockTicket: Adisyon kilidi kaldirildi', 'Adisyon kilidi kaldırıldı.', about);
  const copy = await ticketService.getTicketById(ticketId);
  // Merges into the current ticket; withCloudCopy returns it unchanged when the ids differ.
  if (copy && !visit.isOver) options.setTicket((current) => withCloudCopy(current, copy));
}
