/*
 * Gives the payment dialog its add and close operations along with the processing flag from the
 * cart store. Adding is delegated with the options as they are at the time of the call. Closing
 * first saves the prices that the user changed on the lines and then closes the dialog.
 */
import type { PaymentType } from '@/data/payments/paymentTypes';
import { ticketItemService } from '@/data/tickets/ticketItemService';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { type OptionsSource, useOperations } from '@/features/ticket/useOperations';
import { usePaymentCartStore } from '../paymentCartStore';
import { lineValue, unitValue, unpaidValue } from '../rules/lineAmounts';
import { addDialogPayment } from './addDialogPayment';
import type { PaymentCustomer, PaymentExecutionOptions } from './executionTypes';

/** The payment dialog's two operations. Both are stable and read the options when called. */
export function usePaymentExecution(options: OptionsSource<PaymentExecutionOptions>) {
  const isProcessing = usePaymentCartStore((cart) => cart.ppIsProcessing);
  const operations = useOperations(options, (latest) => ({
    handleAddPayment: (paymentType: PaymentType, customer?: PaymentCustomer): Promise<void> =>
      addDialogPayment(latest(), paymentType, customer),
    handleClose: (): Promise<void> => close(latest()),
  }));
  return { isProcessing, ...operations };
}

async function close({ ticket, onClose }: PaymentExecutionOptions): Promise<void> {
  const changes = ticket.products.flatMap(toPriceChange);
  // A ticket without an id has nothing stored to update. The dialog closes only after the update
  // has finished.
  if (ticket.id && changes.length) await ticketItemService.updateTicketItemDiscountPrices(ticket.id, changes);
  onClose();
}

/** `paymentPagePrice` also holds the value of one unit or of the unpaid units; neither is a new price. */
function toPriceChange(line: TicketItem): { id: string; priceWithDiscount: number }[] {
  const { id, paymentPagePrice: price } = line;
  if (!id || price === undefined) return [];
  const unchanged = [lineValue(line), line.price, unitValue(line), unpaidValue(line)];
  // Within 0.01 counts as equal, so a rounding difference is not stored as a discount.
  return unchanged.some((value) => Math.abs(value - price) <= 0.01) ? [] : [{ id, priceWithDiscount: price }];
}
