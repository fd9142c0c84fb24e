/*
 * Wires the payment gate, quick payment, the terminal listener and the payment callbacks into one
 * set of operations for the sale screen. Each part gets a function instead of values, so it can
 * read the current options and stores at the time of a call. The gate comes first, because the
 * callbacks need its lock reset and quick payment needs its check. Quick and terminal payments
 * share one way to close a paid ticket.
 */
import { useEffect } from 'react';
import { useBTMStore } from '@/core/session/btmStore';
import { useRoleStore } from '@/core/session/rights/roleStore';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { usePaymentGate } from '@/features/payment/flow/gate/usePaymentOperations';
import { useQuickPayOperations } from '@/features/payment/flow/quick/useQuickPayment';
import { useTerminalListener } from '@/features/payment/flow/terminal/usePavoEventListener';
import { handlePavoPrint } from '@/features/payment/terminal/hooks/usePavoPrint';
import { canUsePavo } from '@/features/payment/terminal/usability';
import { useSaleStore } from '@/features/ticket/saleStore';
import { useUiStore } from '@/ui/store/uiStore';
import { type PaymentCallbackOptions, paymentCallbacks } from './paymentCallbacks';

interface SalePaymentOptions extends Omit<PaymentCallbackOptions, 'resetPaymentLock'> {
  filterProductsByCategory: (categoryId: string) => void;
}

const ui = useUiStore.getState;

/** The payment operations of the sale screen. Subscribes to no store. */
export function useSalePayments(latest: () => SalePaymentOptions) {
  const read = () => ({
    ...latest(),
    userRole: useRoleStore.getState().roleUserRole,
    branchId: useBTMStore.getState().selectedBranch?.id,
    setShowPaymentModal: ui().mdlSetShowPaymentModal,
  });

  const { checkQuickPayment, ...gate } = usePaymentGate(read);
  // Otherwise saving a tag would open the payment dialog for the next user, who may lack the right.
  useEffect(() => gate.clearPendingPaymentAfterTags, [gate.clearPendingPaymentAfterTags]);
  const { closePaidTicket, startPrint, ...callbacks } = paymentCallbacks(() => ({ ...latest(), ...gate }));
  // Ends in the caller's own `handleCloseTicket`, but first starts the print and the acceptance of
  // a platform order.
  const close = (_isStatus: boolean, ticket: Ticket) => closePaidTicket(ticket);
  const quick = useQuickPayOperations(() => ({
    ...latest(),
    checkQuickPayment,
    onOpenFoodCardSelection: () => ui().mdlSetShowFoodCardSelectionModal(true),
    onRefreshCategories: () => refreshProducts(latest()),
    onCloseTicket: close,
    onPaymentError: callbacks.onPaymentError,
  }));
  // The entries below `read()` must stay below it, as they replace the caller's
  // `handleCloseTicket` with `close`.
  const terminalDialogs = useTerminalListener(() => ({
    ...read(),
    resetPaymentLock: gate.resetPaymentLock,
    handleCloseTicket: close,
    onPaidOffScreen: startPrint,
    whenReady: whenStartedUp,
  }));

  return {
    ...gate,
    ...callbacks,
    ...terminalDialogs,
    onQuickPayCash: quick.quickPayCash,
    onQuickPayCard: quick.quickPayCard,
    onQuickPayFoodCard: quick.quickPayFoodCard,
    processQuickPayment: quick.processQuickPayment,
    handlePrintTicketToPavo: () => printOnTerminal(latest()),
  };
}

/** A ticket has no business date of its own until it is stored. */
const printOnTerminal = ({ ticket, businessDate, setTicket }: SalePaymentOptions) =>
  handlePavoPrint({
    ticket: { ...ticket, businessDate: ticket.businessDate ?? businessDate ?? undefined },
    isPavoActive: canUsePavo(),
    setTicket,
  });

function refreshProducts(sale: SalePaymentOptions): void {
  // The subcategory wins as the narrower choice; with neither selected, no filter runs.
  const category = sale.selectedSubCategory ?? sale.selectedCategory;
  if (category) sale.filterProductsByCategory(category.id);
}

/**
 * Runs `start` when loading has ended, at once if it already has. The returned function cancels a
 * start that is still waiting.
 */
function whenStartedUp(start: () => void): () => void {
  const check = () => {
    if (useSaleStore.getState().saleLoading) return;
    // Unsubscribes first, so a store change made by `start` cannot run it a second time.
    stop();
    start();
  };
  const stop = useSaleStore.subscribe(check);
  // Must follow the subscription: if loading is already over, `check` calls `stop` right away,
  // which would throw before `stop` is assigned.
  check();
  return stop;
}
