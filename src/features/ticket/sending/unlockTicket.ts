/*
 * Asks the user, has the server remove the ticket's lock, and then reloads the ticket. A refusal
 * by the user ends it silently, and a failed request ends it with an error and no reload.
 * Everything after the id check runs inside `runOperation`, which also reports what is thrown.
 */
import { getAlertService } from '@/core/ports/alertService';
import { ticketService } from '@/data/tickets/ticketService';
import { reloadTicket } from './reloadTicket';
import { reportTicket, runOperation, type TicketOperation } from './ticketOperation';

/** Unlocks the ticket and reloads it, since another till may have changed it. */
export async function unlockTicket(operation: TicketOperation): Promise<void> {
  const { id: ticketId } = operation.ticket;
  if (!ticketId) {
    const entry = 'unlockTicket: Kilit kaldirilacak adisyon bulunamadi';
    return reportTicket('warn', entry, 'Kilit kaldırılacak adisyon bulunamadı.');
  }
  await runOperation('unlockTicket', operation, async () => {
    const question = 'Adisyon kilidi kaldırılacak. Devam etmek istiyor musunuz?';
    if (!(await getAlertService().confirm(question))) return;
    if (!(await ticketService.changeTicketLocked(ticketId, false))) {
      return reportTicket('error', 'unlockTicket: Kilit kaldirilamadi', 'Kilit kaldırılamadı.', { ticketId });
    }
    const entry = 'unlockTicket: Adisyon kilidi kaldirildi';
    reportTicket('info', entry, 'Adisyon kilidi kaldırıldı.', { ticketId });
    // Comes last, so that the copy it reads is one from after the unlocking.
    await reloadTicket();
  });
}
