import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { isTicketOpen } from '@/data/tickets/findOpenTickets';
import type { Ticket } from '@/data/tickets/ticketTypes';

/** Lines sent to a ticket that another till has just cancelled or merged are cooked, but on no open bill. */
export async function warnIfClosed({ id = '', tableName }: Pick<Ticket, 'id' | 'tableName'>): Promise<void> {
  if (!tableName || (await isTicketOpen(id)) !== false) return;
  log('Ticket', 'warn', 'Adisyon baska cihazda kapatilmis', { ticketId: id });
  getAlertService().warning(
    `${tableName}: Adisyon başka bir cihazda kapatılmış. Son gönderilen ürünler hesapta olmayabilir, lütfen kontrol edin.`,
  );
}
