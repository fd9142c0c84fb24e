/*
 * Turns a terminal response into a save request and, once that is stored, updates the payment
 * screen and closes a settled ticket. Storage and screen are reached only through the callbacks of
 * the input, called in a fixed order: save, fetch the ticket, update the amounts, then close. The
 * promise resolves in the same way after a save, a failed save or an early end, so a caller that
 * needs the result must note it in its own callbacks.
 */
import { log } from '@/core/log/logService';
import { newGuid } from '@/core/utils/text';
import type { PaymentListRequest } from '@/data/payments/paymentRequests';
import type {
  Currency,
  PaymentType,
  ProductPaymentLine,
  ProductPaymentRequest,
} from '@/data/payments/paymentTypes';
import type { Ticket, TicketItem } from '@/data/tickets/ticketTypes';
import {
  amountOf,
  completedPayments,
  type PavoAddedPayment,
  type PavoPaymentData,
} from '@/features/payment/terminal/model/paymentData';
import { findPaymentType } from './addedPayments';

/** A missing save callback counts as a failed save. */
export interface PartialPaymentControlInput {
  ticketId: string;
  response: PavoPaymentData;
  paymentTypes: PaymentType[];
  selectedCurrency?: Currency | null;
  ticketProducts: TicketItem[];
  /**
   * This and `ticketIsPaid` are used only when no ticket comes back after the save.
   */
  ticketRemainingAmount: number;
  ticketIsPaid: boolean;
  pavoOrderNo: string;
  paySelectedTicketItems: TicketItem[];
  paymentWithProducts?: ProductPaymentRequest | null;
  selectedPaymentTypeId?: string | null;
  onSavePaymentWithProducts?: (
    orderNo: string,
    reference: string,
    lines: ProductPaymentLine[],
  ) => Promise<boolean>;
  onSavePaymentList?: (request: PaymentListRequest) => Promise<boolean>;
  onGetTicketWithId?: (ticketId: string) => Promise<Ticket | null>;
  onSetPaymentTotalAmount?: (amount: number) => void;
  onResetPaymentInfo?: () => void;
  onSetInformationLoading?: (isVisible: boolean) => void;
  onCloseTicket?: () => Promise<void>;
  onCloseModal?: () => void;
  onNewTicket?: () => void;
}

/** Saves the completed payments of a terminal sale, and closes the ticket if they settle it. */
export async function pavoPartialPaymentControl(input: PartialPaymentControlInput): Promise<void> {
  const { ticketId, selectedCurrency, paymentWithProducts, paySelectedTicketItems } = input;
  const completed = completedPayments(input.response);
  if (!completed.length) {
    return log('Payment', 'warn', 'pavoPartialPaymentControl: Başarılı ödeme bulunamadı', { ticketId });
  }
  const about = { ticketId, count: completed.length };
  log('Payment', 'info', 'pavoPartialPaymentControl: Başarılı ödemeler işleniyor', about);

  let isSaved: boolean | undefined;
  // Products are paid by line only if there are as many chosen lines as completed payments. Two
  // chosen lines with one payment go to the payment list instead, which also needs a currency.
  if (paymentWithProducts && paySelectedTicketItems.length === completed.length) {
    const lines = paymentWithProducts.products.map((line) => withLineId(line, input.ticketProducts));
    // A product request carries a single reference, so that of the first completed payment stands
    // for them all.
    const reference = completed[0]?.MediatorPaymentReference ?? '';
    isSaved = await input.onSavePaymentWithProducts?.(input.pavoOrderNo, reference, lines);
  } else if (selectedCurrency?.id) {
    isSaved = await input.onSavePaymentList?.(toPaymentList(input, completed, selectedCurrency.id));
  } else {
    return log('Payment', 'error', 'pavoPartialPaymentControl: CurrencyId bulunamadı, ödeme kaydedilemez');
  }
  if (!isSaved) return input.onSetInformationLoading?.(false);

  const ticket = await input.onGetTicketWithId?.(ticketId);
  const isPaid = ticket ? ticket.isPaid : input.ticketIsPaid;
  // A fetched ticket without a remaining amount counts as owing nothing, and is therefore closed
  // below.
  const remaining = ticket ? (ticket.remainingAmount ?? 0) : input.ticketRemainingAmount;
  input.onSetPaymentTotalAmount?.(remaining);
  input.onResetPaymentInfo?.();
  input.onSetInformationLoading?.(false);
  // Either sign is enough to close: a paid ticket with 20 remaining is closed, and so is an unpaid
  // one with 0 remaining.
  if (!isPaid && remaining > 0) return;

  log('Payment', 'info', 'pavoPartialPaymentControl: Ticket tamamen ödendi, kapatılıyor', { ticketId });
  // Awaited so that the modal and the new ticket come after the close. If the callback rejects,
  // neither of them runs.
  await input.onCloseTicket?.();
  input.onCloseModal?.();
  input.onNewTicket?.();
}

/**
 * A payment without a matching type stays in the list instead of being dropped.
 * `closeAllTicketPaymentType` is new at each call, so two requests for one charge differ there,
 * while `orderId` stays the same.
 */
const toPaymentList = (
  { ticketId, pavoOrderNo, paymentTypes, selectedPaymentTypeId }: PartialPaymentControlInput,
  completed: PavoAddedPayment[],
  currencyId: string,
): PaymentListRequest => ({
  branchId: '',
  ticketIds: [ticketId],
  currencyId,
  payments: completed.map((payment) => ({
    paymentTypeId: findPaymentType(payment, paymentTypes, selectedPaymentTypeId)?.id ?? '',
    amount: amountOf(payment),
    mediatorPaymentReference: payment.MediatorPaymentReference,
  })),
  closeAllTicketPaymentType: newGuid(),
  isAllCloseTicket: false,
  orderId: pavoOrderNo,
});

/** A line that was chosen before it was stored is named by its product. */
function withLineId(paid: ProductPaymentLine, lines: TicketItem[]): ProductPaymentLine {
  // The order index is compared too, because one product can stand on several lines. A line that
  // already carries its stored id matches no product and is returned unchanged.
  const line = lines.find(
    ({ productId, orderIndex }) => productId === paid.ticketProductId && orderIndex === paid.orderIndex,
  );
  return line?.id ? { ...paid, ticketProductId: line.id } : paid;
}
