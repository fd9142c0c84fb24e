/*
 * Connects the payment, discount, cancellation and food card dialogs to the stores and the sale
 * actions, so that the dialogs themselves receive plain props. The payment dialog leads to the
 * discount dialog through the UI store: `openDiscount` stores the amount and opens the dialog, and
 * `DiscountEntry` reads the amount back. Both entries close the payment through `useClosePayment`,
 * which also resets the payment mode and lock.
 */
import { useCallback, useMemo } from 'react';
import { useConfigStore } from '@/core/session/configStore';
import { useRoleStore } from '@/core/session/rights/roleStore';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { filterPaymentTypes } from '@/features/payment/flow/gate/offeredTypes';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { useSaleActions } from '@/features/sale/saleActions';
import { useTicketValue } from '@/features/sale/saleSelectors';
import { useRoleControl } from '@/features/session/useRoleControl';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { closeIfSettled } from '@/features/ticket/lines/closeSettledTicket';
import { useUiStore } from '@/ui/store/uiStore';
import { useIsMounted } from '@/ui/useIsMounted';
import { refreshCurrentTicket } from '../editedTicket';
import type { DialogEntryProps } from '../entryProps';
import { CancelTransactionsModal } from './cancel/CancelTransactionsModal';
import { DiscountModal } from './discount/DiscountModal';
import { FoodCardSelectionModal } from './FoodCardSelectionModal';
import { PaymentModal } from './PaymentModal';

/**
 * Reads the store at the moment of the call and without subscribing, so it can be used in plain
 * functions and callbacks.
 */
const ui = useUiStore.getState;

export function PaymentEntry() {
  const actions = useSaleActions();
  const ticket = useTicketValue((edited) => edited);
  const departmentName = useDepartmentStore((dept) => dept.deptSelectedDepartment?.name);
  const businessDate = useConfigStore((config) => config.configBusinessDate?.date);
  const allTypes = usePaymentCartStore((cart) => cart.paymentTypes);
  const currencies = usePaymentCartStore((cart) => cart.paymentCurrencies);
  const isOtherPayment = usePaymentCartStore((cart) => cart.ppIsOtherPayment);
  const userRole = useRoleStore((role) => role.roleUserRole);
  // Filtering again only when an input changes keeps the list's identity stable between renders,
  // for instance while the ticket is being updated.
  const paymentTypes = useMemo(
    () => filterPaymentTypes(allTypes, { isOtherPayment, userRole }),
    [userRole, allTypes, isOtherPayment],
  );

  const close = useClosePayment();
  const isMounted = useIsMounted();
  // Only the closing depends on the mount. `onPaymentComplete` runs for a late response as well,
  // because the ticket has been paid either way.
  const complete = (paid: Ticket) => {
    // A late response must not close the dialog of another ticket.
    if (isMounted()) close();
    return actions.onPaymentComplete(paid);
  };
  // A manual print may close the ticket, which must not happen under the dialog.
  const print = useCallback(() => {
    // Closing has to come before printing, for the reason given above.
    close();
    actions.onPrint();
  }, [actions, close]);

  // An empty table name also falls back to the department, because `||` is used and not `??`. An
  // empty business date is passed on as undefined.
  return (
    <PaymentModal
      isOpen
      ticket={ticket}
      paymentTypes={paymentTypes}
      currencies={currencies}
      tableName={ticket.tableName || departmentName}
      businessDate={businessDate || undefined}
      isOtherPaymentMode={isOtherPayment}
      onClose={close}
      onPrint={print}
      onOpenDiscount={openDiscount}
      onPaymentComplete={complete}
      onTicketCreated={actions.onPaymentTicketCreated}
      onTicketUpdated={actions.onPaymentTicketUpdated}
      onPaymentError={actions.onPaymentError}
    />
  );
}

export function DiscountEntry({ onClose }: DialogEntryProps) {
  const { onSaveTicket, onPaymentComplete } = useSaleActions();
  const ticket = useTicketValue((edited) => edited);
  // Set by `openDiscount` before this dialog is opened.
  const amount = useUiStore((state) => state.mdlDiscountAmount);
  const closePayment = useClosePayment();
  // Closes both dialogs before the ticket is checked, so neither is left open over a ticket that
  // `closeIfSettled` closes. The check uses the ticket of the current render, and its result is
  // returned to the caller.
  const finish = () => {
    closePayment();
    onClose();
    return closeIfSettled(ticket, onPaymentComplete);
  };
  return (
    <DiscountModal
      isOpen
      ticket={ticket}
      amount={amount}
      currencyId={ticket.currencyId}
      onSaveTicket={onSaveTicket}
      onSuccess={refreshCurrentTicket}
      onPaymentClose={finish}
      onClose={onClose}
    />
  );
}

export function CancelTransactionsEntry({ onClose }: DialogEntryProps) {
  const { cancelTicketControl, handleCancelTicket, setSelectedTicketItems } = useSaleActions();
  const ticket = useTicketValue((edited) => edited);
  const { canCancelPayment, canCancelTicket } = useRoleControl();
  // The selection is cleared only after the refresh has finished. If the refresh fails, the error
  // passes to the caller and the selected items stay as they are.
  const reload = async () => {
    await refreshCurrentTicket();
    setSelectedTicketItems([]);
  };
  // The dialog counts as open only for a ticket that has an id.
  return (
    <CancelTransactionsModal
      isOpen={Boolean(ticket.id)}
      ticket={ticket}
      canCancelPayment={canCancelPayment}
      canCancelTicket={canCancelTicket}
      cancelTicketControlFn={cancelTicketControl}
      onCancelTicket={handleCancelTicket}
      onSuccess={reload}
      onClose={onClose}
    />
  );
}

export function FoodCardEntry() {
  const { processQuickPayment } = useSaleActions();
  // The unfiltered list is passed on here, unlike in `PaymentEntry`, where the types go through
  // `filterPaymentTypes` first.
  const paymentTypes = usePaymentCartStore((cart) => cart.paymentTypes);
  const isProcessing = usePaymentCartStore((cart) => cart.ppIsQuickPayProcessing);
  return (
    <FoodCardSelectionModal
      paymentTypes={paymentTypes}
      processQuickPayment={processQuickPayment}
      isQuickPayProcessing={isProcessing}
    />
  );
}

/**
 * Closing the modal alone would leave the other-payment mode and the payment lock set for the next
 * payment, so the three steps belong together. The callback keeps its identity as long as the two
 * actions do, which `print` relies on for its own memoisation.
 */
function useClosePayment(): () => void {
  const { resetOtherPaymentMode, resetPaymentLock } = useSaleActions();
  return useCallback(() => {
    ui().mdlCloseModal('mdlShowPaymentModal');
    resetOtherPaymentMode();
    resetPaymentLock();
  }, [resetOtherPaymentMode, resetPaymentLock]);
}

/**
 * The amount goes in first, so that the discount dialog never opens with the amount of an earlier
 * use. Being defined outside the components, the function is the same on each render.
 */
function openDiscount(amount: number): void {
  ui().mdlSetDiscountAmount(amount);
  ui().mdlOpenModal('mdlShowDiscountModal');
}
