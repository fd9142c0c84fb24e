import { getAlertService } from '@/core/ports/alertService';
import { currentBranchId } from '@/data/currentBranch';
import { claimReceipt, isSettledHere } from '@/data/payments/ownPayments';
import { isOrderTemplate, type PrinterTemplate } from '@/data/printers/templateTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { isHeld } from '@/data/tickets/writes/storedLines';
import { addReview } from '@/data/tickets/writes/unconfirmedWrites';
import { openDrawerOnDemand } from '@/features/printing/operations/drawerOnDemand';
import { printTemplate } from '@/features/printing/operations/manualPrint';
import { pressPrintButton } from '@/features/printing/operations/printButton';
import type { PrintContext } from '@/features/printing/operations/printContext';
import { findDepartment } from '@/features/ticket/departmentMenu';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import {
  restoreNewLines,
  takeForPrint,
  takeNewLines,
  withNewLines,
} from '@/features/ticket/sending/newLines';
import { printTaken } from '@/features/ticket/sending/printTaken';
import { readSameBill, stopIfChanged, TO_PRINT } from '@/features/ticket/sending/sameBill';
import { takeOffHold } from '@/features/ticket/sending/takeOffHold';
import { emptyTicketOf } from '@/features/ticket/sending/ticketOperation';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { useOperations } from '@/features/ticket/useOperations';
import { useIsMounted } from '@/ui/useIsMounted';

interface PrintOperationOptions
  extends Pick<PrintContext, 'onCloseTicket' | 'onNavigate' | 'onBrowserPrint'> {
  /** Returns null after showing the error. */
  onSaveTicket?: () => Promise<string | null>;
}

/** Printing on the sale screen. Subscribes to nothing: the functions are stable and read the stores when called. */
export function usePrintOperations(options: PrintOperationOptions = {}) {
  const isMounted = useIsMounted();

  return useOperations(options, (latest) => {
    const branchId = currentBranchId();
    const contextOf = (ticket = editedTicket()): PrintContext => {
      const { deptDepartments, deptSelectedDepartment: selectedDepartment } = useDepartmentStore.getState();
      const isStillOpen = () => isMounted() && isSameTicket(ticket, editedTicket());
      const { onCloseTicket, onSaveTicket, onNavigate, onBrowserPrint } = latest();
      return {
        ticket,
        printNewLines: async (template) => {
          // Printed without being stored, they would come again with the order.
          if (onSaveTicket && ticket.products.some((line) => !line.isSendDb)) {
            const isSaved = (await onSaveTicket()) !== null && isMounted();
            return (isSaved && contextOf().printNewLines?.(template)) || null;
          }
          const isNew = withNewLines(ticket).products.some((line) => line.isSendDb && line.isNew);
          const order = await takeOffHold(ticket);
          if (!order) throw new Error('The order on hold could not be read');
          if (stopIfChanged(ticket, order, TO_PRINT)) return null;
          // It prints also if the cloud keeps it on hold.
          if (order.id && isHeld(order)) addReview({ kind: 'hold', ticketId: order.id });
          // A failure replaces it.
          if (isNew && isOrderTemplate(template)) getAlertService().toast('Fiş yazdırılıyor.', 'info');
          const isPrinted = await printNewLines({ ...order, orderStatus: 'None' });
          // They have printed already if the screen was left meanwhile.
          return (isPrinted || isNew) && isOrderTemplate(template) ? null : contextOf(order);
        },
        readForBill: (shown) => readSameBill(shown, TO_PRINT),
        selectedDepartment,
        ownDepartmentId: findDepartment(deptDepartments, selectedDepartment?.type)?.id,
        branchId,
        isStillOpen,
        setTicket: (update) => {
          if (isStillOpen())
            useTicketProductSelectionStore.getState().tktSetCurrentTicket(update(editedTicket()));
        },
        onCloseTicket: onCloseTicket && closeAndPrint,
        onNavigate,
        onBrowserPrint,
      };
    };

    // A slow send can end after a logout or a change of branch, whose printers must not get the slip.
    const printAutomatically = async (ticket: Ticket): Promise<void> =>
      branchId === currentBranchId() ? printTaken(ticket, contextOf) : restoreNewLines(ticket);

    async function printNewLines(ticket: Ticket): Promise<boolean> {
      const taken = takeNewLines(ticket);
      if (taken) await printAutomatically(taken);
      return taken !== null;
    }

    /** The close after a manual print stores unsent lines but does not print them. */
    async function closeAndPrint(): Promise<void> {
      await latest().onCloseTicket?.(true);
      void printNewLines(editedTicket());
    }

    return {
      handlePrintClick: (): void => pressPrintButton(contextOf()),
      handlePrintTemplate: (template: PrinterTemplate): Promise<void> => printTemplate(contextOf(), template),
      handleOpenCashDrawer: (): Promise<void> =>
        openDrawerOnDemand(editedTicket().id, contextOf().ownDepartmentId),
      /** For `onAutoPrint` of the ticket operations, which pass a ticket from `takeNewLines`. */
      handleAutoPrint: (ticket?: Ticket): Promise<void> =>
        printAutomatically(ticket ?? takeForPrint(editedTicket())),
      /** After a payment: prints the receipt and the lines that the kitchen has not seen yet. */
      printPaidTicket: (ticket: Ticket): Promise<void> => {
        if (isSettledHere(ticket)) claimReceipt(ticket);
        return printAutomatically(takeForPrint(ticket));
      },
      /** When the screen is left, before the ticket is reset: prints stored lines that are still new. */
      printUnprintedLines: (): Promise<unknown> => printNewLines(editedTicket()),
    };
  });
}

const editedTicket = (): Ticket =>
  useTicketProductSelectionStore.getState().tktCurrentTicket ?? emptyTicketOf();

/** A ticket without an id is recognised by its lines. */
const isSameTicket = (printed: Ticket, edited: Ticket): boolean =>
  printed.id
    ? printed.id === edited.id
    : printed.products.some(({ transactionId }) =>
        edited.products.some((line) => line.transactionId === transactionId),
      );
