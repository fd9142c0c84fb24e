/*
 * Prints a ticket whose new lines have already been taken, once the printer data is loaded. The
 * caller passes a function that turns the ticket into a print context; `printOffScreen` calls
 * `takeForPrint` itself and passes a context without a screen. The new lines and the receipt are
 * marked as printed only after the attempt.
 */
import { getAlertService } from '@/core/ports/alertService';
import { currentBranchId } from '@/data/currentBranch';
import { setReceipt, takeReceipt } from '@/data/payments/ownPayments';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { setKitchenState } from '@/data/tickets/writes/storedLines';
import { isPrinterDataMissing, loadMissingPrinterData } from '@/features/printing/loadPrinterData';
import { autoPrint } from '@/features/printing/operations/autoPrint';
import type { PrintContext } from '@/features/printing/operations/printContext';
import { keepForManualPrint } from '@/features/printing/routing/missedLines';
import { tellIfOverpaid } from '../cashierMessages';
import { useDepartmentStore } from '../departmentStore';
import { restoreNewLines, takeForPrint } from './newLines';

/** Prints the lines that `takeForPrint` has taken, and the receipt if this till has just been paid for the ticket. */
export async function printTaken(ticket: Ticket, toContext: (ticket: Ticket) => PrintContext): Promise<void> {
  if (isPrinterDataMissing() && !(await loadMissingPrinterData())) {
    // The lines were taken before this call, so they are handed back when nothing can be printed.
    // The receipt has not been taken yet at this point.
    restoreNewLines(ticket);
    return getAlertService().error('Yazıcı bilgileri yüklenemedi, fiş yazdırılmadı.');
  }
  keepForManualPrint(ticket);
  const isPaid = takeReceipt(ticket);
  if (isPaid) tellIfOverpaid(ticket);
  // `finally` also runs when `autoPrint` rejects, so the states become 'printed' then too, and the
  // rejection still reaches the caller.
  await autoPrint(toContext({ ...ticket, isPaid })).finally(() => {
    const { id: ticketId, products } = ticket;
    const newLines = products.filter((line) => line.isNew);
    if (ticketId) setKitchenState(ticketId, newLines, 'printed');
    if (isPaid) setReceipt(ticket, 'printed');
  });
}

/** The same for a ticket that no screen shows. */
export const printOffScreen = (ticket: Ticket): Promise<void> =>
  printTaken(takeForPrint(ticket), (taken) => ({
    ticket: taken,
    selectedDepartment: useDepartmentStore
      .getState()
      .deptDepartments.find(({ id }) => id === taken.departmentId),
    branchId: currentBranchId(),
    isStillOpen: () => false,
    setTicket: () => undefined,
  }));
