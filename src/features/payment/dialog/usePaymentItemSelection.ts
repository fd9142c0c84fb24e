/*
 * Lets a tap on a line of the bill choose how many of its units the next payment covers. The
 * selection is stored in the payment cart and passed through `withUnitsLeft` against the current
 * lines whenever it is read here, so units paid elsewhere drop out without a write to the store. A
 * tap stores the new selection first, then sets the amount to its total and clears the keyed text.
 */
import { useMemo } from 'react';
import { log } from '@/core/log/logService';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import { useOperations } from '@/features/ticket/useOperations';
import { usePaymentCartStore } from '../flow/paymentCartStore';
import { isPayable } from '../flow/rules/lineAmounts';
import { pavoService } from '../terminal/pavoService';
import { NOTHING_KEYED, toKeyedNumber } from './amountKeys';
import {
  findSelectedQuantity,
  isPaidByAmount,
  selectionTotal,
  withTappedLine,
  withUnitsLeft,
} from './lineSelection';
import { toAmountDue } from './paymentFigures';

interface ItemSelectionOptions {
  ticket: Ticket;
  ticketRemainingAmount: number;
  /** The keyed number, which a tap takes as the number of units. */
  amount: string;
  setAmount: (text: string) => void;
  setCurrentAmount: (text: string) => void;
  isOtherPaymentMode: boolean;
}

const cart = usePaymentCartStore.getState;

/** The units of the ticket's lines that the next payment is for. */
export function usePaymentItemSelection(options: ItemSelectionOptions) {
  const { products } = options.ticket;
  const stored = usePaymentCartStore((state) => state.ppSelectedPaymentItems);
  // The stored list may hold more units than are left: with three soups stored and one unpaid, the
  // dialog shows one.
  const selectedItems = useMemo(() => withUnitsLeft(stored, products), [stored, products]);
  const payableItems = useMemo(() => products.filter(isPayable), [products]);
  // Not capped by the rest of the bill, unlike `selectedItemsTotal`: three soups at 30 give 90
  // here, but 70 there when only 70 is left.
  const rawSelectedItemsTotal = selectionTotal(selectedItems);

  const operations = useOperations(options, (latest) => ({
    // Replaces the selection and leaves the amount alone, so the caller has to bring the amount in
    // line.
    setSelectedItems: (items: TicketItem[]): void => cart().setPpSelectedPaymentItems(items),
    handleSelectItem: (line: TicketItem): void => selectLine(line, latest()),
  }));

  return {
    selectedItems,
    payableItems,
    rawSelectedItemsTotal,
    selectedItemsTotal: Math.min(rawSelectedItemsTotal, options.ticketRemainingAmount),
    isSelectionLocked: isSelectionLocked(options),
    isItemSelected: (line: TicketItem): boolean => findSelectedQuantity(selectedItems, line) > 0,
    getSelectedQuantity: (line: TicketItem): number => findSelectedQuantity(selectedItems, line),
    ...operations,
  };
}

function selectLine(line: TicketItem, options: ItemSelectionOptions): void {
  // Tested at the tap too, with the latest options, so the rule does not depend on how the dialog
  // draws a locked line.
  if (isSelectionLocked(options) || !isPayable(line)) return;
  const keyed = toKeyedNumber(options.amount);
  // Read from the store and not from the last render, so that two quick taps both count.
  const selected = withUnitsLeft(cart().ppSelectedPaymentItems, options.ticket.products);
  // With three soups left, a keyed 2 selects two. A keyed 5 is more than there are, so the tap
  // counts as one unit. Tapping on after the third unit removes the line.
  const selection = withTappedLine(selected, line, keyed);
  cart().setPpSelectedPaymentItems(selection);
  log('Payment', 'debug', 'Payment item selection changed', {
    productName: line.productName,
    quantity: findSelectedQuantity(selection, line),
    selectedCount: selection.length,
  });
  // Taking the last line out leaves the amount: four taps on three soups end with no selection and
  // still 90.
  if (!selection.length) return;

  const total = selectionTotal(selection);
  // Lines that cost nothing must not ask for the whole rest.
  const amount = total > 0 ? toAmountDue(options.ticketRemainingAmount, total) : 0;
  options.setAmount(amount.toFixed(2));
  // Must follow the tap, or the keyed number would count as units again at the next one. It also
  // lets the next key start a new amount: soup, 2, 0 gives 20.
  options.setCurrentAmount(NOTHING_KEYED);
}

/** Once the terminal has taken a plain amount, it is unknown which lines are still unpaid. */
const isSelectionLocked = (options: ItemSelectionOptions): boolean =>
  !options.isOtherPaymentMode &&
  isPaidByAmount(options.ticket, options.ticketRemainingAmount) &&
  pavoService.canUsePavo() &&
  !pavoService.pavoPartialControl();
