import { currentBranchId } from '@/data/currentBranch';
import { takeReceipt } from '@/data/payments/ownPayments';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { isPrinterDataMissing, loadMissingPrinterData } from '@/features/printing/loadPrinterData';
import { autoPrint } from '@/features/printing/operations/autoPrint';
import { useDepartmentStore } from '../departmentStore';
import { takeNewLines } from './newLines';

/** Prints the new lines and the receipt of a ticket that no screen shows. */
export async function printOffScreen(ticket: Ticket): Promise<void> {
  // Without the printers, `SlipRecovery` or the next print gets the lines.
  if (isPrinterDataMissing() && !(await loadMissingPrinterData())) return;
  const newLines = takeNewLines(ticket);
  const isPaid = takeReceipt(ticket);
  if (!newLines && !isPaid) return;
  const { deptDepartments } = useDepartmentStore.getState();
  await autoPrint({
    ticket: { ...(newLines ?? ticket), isPaid },
    selectedDepartment: deptDepartments.find(({ id }) => id === ticket.departmentId),
    branchId: currentBranchId(),
    isStillOpen: () => false,
    setTicket: () => undefined,
  });
}
