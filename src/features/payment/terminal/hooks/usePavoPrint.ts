/*
 * Stores the ticket, confirms that the bill is still the same and then asks the terminal for an
 * information receipt. The hook only binds its inputs; `handlePavoPrint` takes the lock and sets
 * the shared printing flag, and `storeAndPrint` does the steps in order. The visit supplied by the
 * lock is checked after the slow steps, since the user may have left the ticket meanwhile.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { type SaleVisit, withTicketLock } from '@/features/ticket/saleVisit';
import { readSameBill, TO_PRINT } from '@/features/ticket/sending/sameBill';
import { storeTicket } from '@/features/ticket/sending/storeTicket';
import { useUiStore } from '@/ui/store/uiStore';
import { pavoService } from '../pavoService';

interface PavoPrintInputs {
  ticket: Ticket;
  isPavoActive: boolean;
  setTicket: (ticket: Ticket) => void;
}

/** Prints an information receipt of the ticket on the payment terminal. */
export function usePavoPrint(inputs: PavoPrintInputs) {
  const isPrinting = useUiStore((ui) => ui.mdlIsPrinting);
  return { isPrinting, handlePavoPrint: () => handlePavoPrint(inputs) };
}

/** Stores the ticket first. True if the request went out. Holds the ticket lock, so a second tap does nothing. */
export async function handlePavoPrint(inputs: PavoPrintInputs): Promise<boolean> {
  if (!inputs.isPavoActive || !inputs.ticket.products.length) {
    getAlertService().warning(
      inputs.isPavoActive ? 'Önce ürün eklemeniz gerekmektedir' : 'Pavo cihazı aktif değil',
    );
    return false;
  }
  // Stays false if the locked callback does not run or fails.
  let isSent = false;
  await withTicketLock(async (visit) => {
    useUiStore.getState().mdlSetIsPrinting(true);
    try {
      isSent = await storeAndPrint(inputs, visit);
    } catch (error) {
      fail('Yazdırma sırasında bir hata oluştu');
      log('Pavo', 'error', 'Pavo print error', { error: errorText(error) });
    } finally {
      // Runs after a failure too, or the shared flag would stay set.
      useUiStore.getState().mdlSetIsPrinting(false);
    }
  });
  return isSent;
}

async function storeAndPrint({ ticket, setTicket }: PavoPrintInputs, visit: SaleVisit): Promise<boolean> {
  // Only a ticket that has yet to be created needs these three values. `departmentType` is
  // compared with null, so 0 passes.
  if (!ticket.id) {
    if (!ticket.departmentId) return fail('Departman seçilmedi');
    if (!ticket.businessDate) return fail('İş tarihi bulunamadı');
    if (ticket.departmentType == null) return fail('Departman tipi bulunamadı');
  }
  const stored = await storeTicket(ticket);
  if (!stored?.id) return fail(ticket.id ? 'Ürünler kaydedilemedi' : 'Ticket oluşturulamadı');
  // The service prints the ticket being edited, which may be another one by now.
  if (visit.isOver) return false;
  // The edited ticket is replaced only if storing gave it an id or saved lines that were not yet
  // marked `isSendDb`.
  if (!ticket.id || ticket.products.some((line) => !line.isSendDb)) setTicket(stored);
  if (!(await readSameBill(stored, TO_PRINT)) || visit.isOver) return false;

  const ticketId = stored.id;
  if (!(await pavoService.printTicketToPavo(ticketId))) {
    log('Pavo', 'error', 'Pavo print failed', { ticketId });
    return fail('Bilgi fişi yazdırılamadı');
  }
  getAlertService().toast('Bilgi fişi yazdırma isteği gönderildi', 'success');
  log('Pavo', 'info', 'Pavo print sent successfully', { ticketId });
  return true;
}

/**
 * The literal return type lets a caller report and leave in one statement.
 */
function fail(message: string): false {
  getAlertService().error(message);
  return false;
}
