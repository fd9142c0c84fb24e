/*
 * Joins amount entry, line selection, payment execution and customer payment into the one object
 * that the dialog draws and calls. The ticket, less a payment that is running, gives the figures;
 * these feed the entry, the entry feeds the selection, and both feed the execution. What is keyed
 * and selected lives in the cart store, which outlives the dialog, so opening has to clear it. One
 * layout effect does that, and the next fills in the amount due and follows later changes of the
 * bill.
 */
import { useEffect, useLayoutEffect, useMemo, useState } from 'react';
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { formatAmount } from '@/core/utils/amounts';
import type { Currency, PaymentType } from '@/data/payments/paymentTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';
import { useRoleControl } from '@/features/session/useRoleControl';
import {
  popSaleFloatingNumpadHandler,
  pushSaleFloatingNumpadHandler,
} from '@/features/ticket/dialogs/floatingNumpad';
import { NO_DISCOUNT_NUMBER } from '@/features/ticket/discounts/discountOptions';
import { useOperations } from '@/features/ticket/useOperations';
import type { PaymentExecutionOptions } from '../flow/execution/executionTypes';
import { usePaymentExecution } from '../flow/execution/usePaymentExecution';
import { usePaymentCartStore } from '../flow/paymentCartStore';
import { withRunningPayment } from '../flow/rules/ticketAfterPayment';
import type { PaymentOrder } from '../flow/takePayment';
import { CLEAR_KEY, NOTHING_KEYED, toAmount, toKeyedNumber } from './amountKeys';
import { calculateItemAmount, formatQuantity, toAmountDue, toPaymentFigures } from './paymentFigures';
import { groupPaymentTypes } from './paymentTypeGroups';
import { deleteDiscount } from './ticketActions';
import { useCustomerPayment } from './useCustomerPayment';
import {
  addQuickAmount,
  enterAmountDue,
  enterShareOf,
  fillInAmount,
  followAmountDue,
  usePaymentAmountControl,
} from './usePaymentAmountControl';
import { usePaymentItemSelection } from './usePaymentItemSelection';

type Callbacks = Pick<
  PaymentExecutionOptions,
  'onClose' | 'onPaymentComplete' | 'onTicketCreated' | 'onTicketUpdated' | 'onPaymentError'
>;

export interface PaymentModalOptions extends Callbacks {
  isOpen: boolean;
  ticket: Ticket;
  /** Already filtered by role and mode. */
  paymentTypes: PaymentType[];
  currencies: Currency[];
  tableName?: string;
  businessDate?: string;
  /**
   * Turns off the terminal's rules for entry: C then clears to zero, and the selection is not
   * locked.
   */
  isOtherPaymentMode?: boolean;
  onOpenDiscount?: (amount: number) => void;
}

export type PaymentModalLogic = ReturnType<typeof usePaymentModalLogic>;

const cart = usePaymentCartStore.getState;

/** Everything the payment dialog shows and calls. The `handle…` functions are stable. */
export function usePaymentModalLogic({ isOtherPaymentMode = false, ...options }: PaymentModalOptions) {
  const { isOpen, paymentTypes, tableName } = options;
  // The order of a payment that is on its way. While it is set, the figures are those after that
  // payment, so the next guest can already enter a part.
  const [running, setRunning] = useState<PaymentOrder | null>(null);
  const ticket = useMemo(() => withRunningPayment(options.ticket, running), [options.ticket, running]);
  const figures = toPaymentFigures(ticket);
  const { ticketRemainingAmount } = figures;
  const groups = useMemo(() => groupPaymentTypes(paymentTypes), [paymentTypes]);
  const { canSelectCustomer, canAddDiscount } = useRoleControl();
  const isDeletingDiscount = usePaymentCartStore((state) => state.ppIsDeletingDiscount);
  const isCustomerSelectOpen = usePaymentCartStore((state) => state.ppIsCustomerSelectOpen);
  const isCancellingCustomer = usePaymentCartStore((state) => state.ppIsCancellingCustomer);

  // `ticket` comes after the options so that it replaces the ticket passed in, which does not yet
  // know of the running payment.
  const inputs = { ...options, ...figures, ticket, isOtherPaymentMode };
  // The selection needs the entry and so does not exist yet. The zeros do no harm, because the
  // handlers for total and ratio are replaced below by ones that know the selection.
  const entry = usePaymentAmountControl({ ...inputs, selectedItemsTotal: 0, selectedItemsCount: 0 });
  // `amount` becomes the keyed text here. With the amount itself, a tap on a bill of 140 would ask
  // for 140 units.
  const selection = usePaymentItemSelection({ ...inputs, ...entry, amount: entry.currentAmount });
  // Returns to the rest of the bill, where the entry's own version, which this replaces, goes to
  // zero.
  const { resetAmounts } = useOperations(figures, (latest) => ({
    resetAmounts: (): void => enterAmountDue(latest().ticketRemainingAmount),
  }));
  // `fillInAmount` replaces the plain setter because it also resets the keyed text, so a key
  // pressed during a payment starts the next guest's amount.
  const execution = usePaymentExecution({
    ...inputs,
    ...entry,
    ...selection,
    setAmount: fillInAmount,
    resetAmounts,
    setRunning,
  });

  const { start, followBill, ...operations } = useOperations(
    { ...inputs, ...entry, ...selection, ...execution },
    (latest) => ({
      start: (): void => startDialog(latest()),
      followBill: (due: number): void => followAmountDue(due, latest().rawSelectedItemsTotal),
      handleNumpadClick: (key: string): void => {
        // `latest()` holds the handlers of the entry, not the ones defined here, so this call does
        // not reach itself.
        latest().handleNumpadClick(key);
        // With the text cleared too, the dialog counts as untouched again, and the next change of
        // the bill fills in the whole rest.
        if (key === CLEAR_KEY) latest().setSelectedItems([]);
      },
      handleSelectTotal: (): void =>
        enterAmountDue(latest().ticketRemainingAmount, latest().selectedItemsTotal),
      handleRatioCalculate: (): void => {
        const { selectedItems, selectedItemsTotal, ticketRemainingAmount: remaining } = latest();
        // Three soups of 90 and a keyed 2 give 45. With nothing selected, the rest of the bill is
        // divided.
        enterShareOf(selectedItems.length ? selectedItemsTotal : remaining);
      },
      handleOpenDiscount: (): void => {
        const { selectedItems, onOpenDiscount, amount } = latest();
        if (toAmount(amount) <= 0) return;
        // Until a number is keyed, `amount` is the rest of the bill: 45 lira must not be offered as a discount of 45 %.
        const isUntouched = !selectedItems.length && !toKeyedNumber(cart().ppCurrentAmount);
        if (isUntouched) getAlertService().warning(NO_DISCOUNT_NUMBER);
        else {
          onOpenDiscount?.(toAmount(amount));
          // The number has served as the discount. Without the reset it would stay as the amount
          // of the next payment.
          resetAmounts();
        }
      },
      handleDeleteDiscount: (discountId?: string): Promise<void> => deleteDiscount(discountId, latest()),
    }),
  );
  const customer = useCustomerPayment({ ...inputs, ...groups, handleAddPayment: execution.handleAddPayment });

  // Layout effects, so that the amount of an earlier payment is never drawn.
  useLayoutEffect(() => {
    // Must stay above the effect that follows the bill, since React runs effects in this order.
    // `start` clears text and selection, which makes the entry untouched, and only then does
    // `followBill` enter the full amount. The other way round, a leftover part would remain.
    if (isOpen) start();
  }, [isOpen, start]);
  // In whole kuruş, or the end of a payment would reset what is being keyed.
  const amountDue = toAmountDue(ticketRemainingAmount);
  useLayoutEffect(() => {
    if (isOpen) followBill(amountDue);
  }, [isOpen, amountDue, followBill]);

  useEffect(() => {
    if (!isOpen) return;
    pushSaleFloatingNumpadHandler(entry.handleNumpadClick);
    // Push and pop have to pair up. The cleanup runs on closing and on unmounting, and as the
    // handler is stable, it is pushed once per opening.
    return popSaleFloatingNumpadHandler;
  }, [isOpen, entry.handleNumpadClick]);

  const { amount, currentAmount } = entry;
  // These two are for use in here only, so they are left out of what is passed on. `entry` is not
  // spread below for the same reason: its raw setters write half of the pair.
  const { setSelectedItems, rawSelectedItemsTotal, ...selected } = selection;
  // A payment must not use an amount or a customer that is about to change.
  const isBusy = execution.isProcessing || isDeletingDiscount || isCancellingCustomer;
  return {
    ticket,
    tableName,
    paymentTypes,
    amount,
    currentAmount,
    // Also where the terminal splits the bill: the dialog then opens for what the terminal does not take.
    handleQuickAmount: addQuickAmount,
    isPaymentDisabled: toAmount(amount) <= 0 || isBusy || Boolean(ticket.isPaid),
    canSelectCustomer,
    canAddDiscount,
    isDeletingDiscount,
    isCustomerSelectOpen,
    isCancellingCustomer,
    formatPrice: formatAmount,
    formatQuantity,
    calculateItemAmount,
    ...figures,
    ...groups,
    ...selected,
    ...execution,
    ...operations,
    ...customer,
  };
}

/**
 * Does not set the amount; `followBill` does that right afterwards. The processing flag is cleared
 * because the store may still hold it from an earlier dialog.
 */
function startDialog({ ticket, paymentTypes }: PaymentModalOptions): void {
  const { totalAmount, paidAmount, ticketRemainingAmount } = toPaymentFigures(ticket);
  log('Payment', 'info', 'Payment modal opened', {
    ticketId: ticket.id ?? 'new',
    totalAmount,
    paidAmount,
    remainingAmount: ticketRemainingAmount,
    productCount: ticket.products.length,
  });
  cart().setPpIsProcessing(false);
  cart().setPpPaymentTypes(paymentTypes);
  cart().setPpSelectedPaymentItems([]);
  cart().setPpCurrentAmount(NOTHING_KEYED);
}
