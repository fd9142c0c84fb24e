import { getAlertService } from '@/core/ports/alertService';
import { currentBranchId } from '@/data/currentBranch';
import { setReceipt, takeReceipt } from '@/data/payments/ownPayments';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { setKitchenState } from '@/data/tickets/writes/storedLines';
import { isPrinterDataMissing, loadMissingPrinterData } from '@/features/printing/loadPrinterData';
import { autoPrint } from '@/features/printing/operations/autoPrint';
import type { PrintContext } from '@/features/printing/operations/printContext';
import { repeatMissedSlips } from '@/features/printing/operations/repeatMissedSlips';
import { tellIfOverpaid } from '../cashierMessages';
import { useDepartmentStore } from '../departmentStore';
import { restoreNewLines, takeForPrint } from './newLines';

/** Prints the lines that `takeForPrint` has taken, and the receipt if this till has just been paid for the ticket. */
export async function printTaken(ticket: Ticket, toContext: (ticket: Ticket) => PrintContext): Promise<void> {
  if (isPrinterDataMissing() && !(await loadMissingPrinterData())) {
    restoreNewLines(ticket);
    return getAlertService().error('Yazıcı bilgileri yüklenemedi, fiş yazdırılmadı.');
  }
  const isPaid = takeReceipt(ticket);
  if (isPaid) tellIfOverpaid(ticket);
  const context = toContext({ ...ticket, isPaid });
  const finish = () => {
    const { id: ticketId, products } = ticket;
    const newLines = products.filter((line) => line.isNew);
    if (ticketId) setKitchenState(ticketId, newLines, 'printed');
    if (isPaid) setReceipt(ticket, 'printed');
  };
  await autoPrint(context).finally(() => {
    // A restart during the question prints what is missing, and so does the unlock after a lock.
    void repeatMissedSlips(context).then((isAnswered) => {
      if (isAnswered) return finish();
      restoreNewLines(ticket);
      if (isPaid) setReceipt(ticket, 'due');
    }, finish);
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
