import { useEffect, useLayoutEffect, useMemo, useRef } from 'react';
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
import { CLEAR_KEY, toAmount, toKeyedNumber } from './amountKeys';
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
  isOtherPaymentMode?: boolean;
  onOpenDiscount?: (amount: number) => void;
}

export type PaymentModalLogic = ReturnType<typeof usePaymentModalLogic>;

const cart = usePaymentCartStore.getState;

/** Everything the payment dialog shows and calls. The `handle…` functions are stable. */
export function usePaymentModalLogic({ isOtherPaymentMode = false, ...options }: PaymentModalOptions) {
  const { isOpen, ticket, paymentTypes, tableName } = options;
  const figures = toPaymentFigures(ticket);
  const { ticketRemainingAmount } = figures;
  const groups = useMemo(() => groupPaymentTypes(paymentTypes), [paymentTypes]);
  const { canSelectCustomer, canAddDiscount } = useRoleControl();
  const isDeletingDiscount = usePaymentCartStore((state) => state.ppIsDeletingDiscount);
  const isCustomerSelectOpen = usePaymentCartStore((state) => state.ppIsCustomerSelectOpen);
  const isCancellingCustomer = usePaymentCartStore((state) => state.ppIsCancellingCustomer);

  const inputs = { ...options, ...figures, isOtherPaymentMode };
  const entry = usePaymentAmountControl({ ...inputs, selectedItemsTotal: 0, selectedItemsCount: 0 });
  const selection = usePaymentItemSelection({ ...inputs, ...entry, amount: entry.currentAmount });
  // A payment may end after a reload has brought its result, and the remaining amount then changes no more.
  const { resetAmounts } = useOperations(figures, (latest) => ({
    resetAmounts: (): void => enterAmountDue(latest().ticketRemainingAmount),
  }));
  const restAfterPayment = useRef(0);
  const execution = usePaymentExecution({
    ...inputs,
    ...entry,
    ...selection,
    setAmount: (text) => {
      restAfterPayment.current = ticketRemainingAmount - toAmount(text);
      fillInAmount(text);
    },
    resetAmounts,
  });

  const { start, followBill, ...operations } = useOperations(
    { ...inputs, ...entry, ...selection, ...execution },
    (latest) => ({
      start: (): void => startDialog(latest()),
      followBill: (dueBefore: number): void => {
        // When the dialog opens, `start` has just emptied the selection, and `latest` has the old one.
        const selected = cart().ppSelectedPaymentItems.length ? latest().selectedItemsTotal : 0;
        followAmountDue(latest().ticketRemainingAmount, dueBefore, selected);
      },
      handleNumpadClick: (key: string): void => {
        latest().handleNumpadClick(key);
        if (key === CLEAR_KEY) latest().setSelectedItems([]);
      },
      handleSelectTotal: (): void =>
        enterAmountDue(latest().ticketRemainingAmount, latest().selectedItemsTotal),
      handleRatioCalculate: (): void => {
        const {
          selectedItems,
          selectedItemsTotal,
          ticketRemainingAmount: remaining,
          isProcessing,
        } = latest();
        // The next guest's share is one of what the running payment leaves.
        const rest = isProcessing ? Math.min(remaining, restAfterPayment.current) : remaining;
        enterShareOf(selectedItems.length ? selectedItemsTotal : rest);
      },
      handleOpenDiscount: (): void => {
        const { selectedItems, onOpenDiscount, amount } = latest();
        if (toAmount(amount) <= 0) return;
        // Until a number is keyed, `amount` is the rest of the bill: 45 lira must not be offered as a discount of 45 %.
        const isUntouched = !selectedItems.length && !toKeyedNumber(cart().ppCurrentAmount);
        if (isUntouched) getAlertService().warning(NO_DISCOUNT_NUMBER);
        else {
          onOpenDiscount?.(toAmount(amount));
          resetAmounts();
        }
      },
      handleDeleteDiscount: (discountId?: string): Promise<void> => deleteDiscount(discountId, latest()),
    }),
  );
  const customer = useCustomerPayment({ ...inputs, ...groups, handleAddPayment: execution.handleAddPayment });

  // Layout effects, so that the amount of an earlier payment is never drawn.
  useLayoutEffect(() => {
    if (isOpen) start();
  }, [isOpen, start]);
  const amountDue = toAmountDue(ticketRemainingAmount);
  const dueBefore = useRef(0);
  useLayoutEffect(() => {
    if (isOpen) followBill(dueBefore.current);
    dueBefore.current = isOpen ? amountDue : 0;
  }, [isOpen, amountDue, followBill]);

  useEffect(() => {
    if (!isOpen) return;
    pushSaleFloatingNumpadHandler(entry.handleNumpadClick);
    return popSaleFloatingNumpadHandler;
  }, [isOpen, entry.handleNumpadClick]);

  const { amount, currentAmount } = entry;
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
}
