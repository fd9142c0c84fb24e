import { useEffect } from 'react';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { getPaymentAmount } from '@/data/tickets/ticketTotals';
import { isBeingWritten } from '@/data/tickets/writes/unconfirmedWrites';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useSaleModalStore } from '@/features/ticket/dialogs/saleModalStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { useScreenVisit } from '@/ui/layout/ScreenBoundary';
import { useUiStore } from '@/ui/store/uiStore';
import { useSaleActions } from '../saleActions';
import { useTicketValue } from '../saleSelectors';

/** Locking the till is a departure too. A render error is none: the ticket survives "Tekrar Dene". */
export function useArrivalAndDeparture(): void {
  const { printUnprintedLines } = useSaleActions();
  const paidPart = useTicketValue((ticket) => (ticket.isPaid ? 0 : getPaymentAmount(ticket)));
  // Once guests have begun to pay, another till may split off what they ordered before this screen is left.
  useEffect(() => {
    if (paidPart) void printUnprintedLines();
  }, [paidPart, printUnprintedLines]);
  useScreenVisit('sale', () => {
    usePavoStore.getState().setPavoShowLoading(false);
    useSaleStore.getState().setSaleLoading(true);
    return () => {
      const { tktCurrentTicket: ticket, tktResetTicketState } = useTicketProductSelectionStore.getState();
      // After a logout the lines stay marked and print on the next visit, and during a request `SlipRecovery` prints them.
      if (useAuthCoreStore.getState().authIsAuthenticated && !isBeingWritten(ticket?.id))
        void printUnprintedLines();
      useDepartmentStore.getState().deptSetIsPackSaleScreen(false);
      tktResetTicketState();
      useSaleStore.getState().resetSaleScreenState();
      usePavoStore.getState().setPavoShowLoading(false);
    };
  });
  // Also after a render error, so that a dialog that caused it does not fail again.
  useEffect(() => closeDialogs, []);
}

function closeDialogs(): void {
  useUiStore.getState().mdlCloseAllModals();
  useSaleModalStore.getState().smfHideUnitSelectPopover();
}
