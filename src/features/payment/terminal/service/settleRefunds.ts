import { isSandboxMode } from '@/core/http/demoMode';
import { isRefusedForGood } from '@/core/http/isOutcomeUnknown';
import { log } from '@/core/log/logService';
import type { PavoResponse } from '@/core/ports/pavoPlatform';
import { sendPaymentDeletion } from '@/data/payments/salePaymentService';
import { forGivenBranch, QUICK_READ } from '@/data/restCalls';
import { fetchBill, isClosed } from '@/data/tickets/readBill';
import { getPaymentAmount } from '@/data/tickets/ticketTotals';
import { joinRunning } from '@/data/tickets/writes/runningRequests';
import { tellCashier } from '@/features/ticket/cashierMessages';
import { reloadTicket } from '@/features/ticket/sending/reloadTicket';
import { PaymentStatus, paymentsWithStatus, toPaymentData } from '../model/paymentData';
import { queryWithValidSequence } from '../sale/querySaleResult';
import { onTerminal } from '../sale/settleCharge';
import {
  findRefund,
  findRefunds,
  forgetRefund,
  isRefunded,
  type Refund,
  rememberRefund,
  useRefundStore,
} from './refundStore';

/**
 * Settles the refunds of one ticket, or without an id those of all tickets. The terminal may take a minute to respond.
 * Returns false if a refunded payment still has to be deleted from its ticket.
 */
export async function settleRefunds(ticketId?: string): Promise<boolean> {
  if (isSandboxMode()) return true;
  for (const [orderNo, refund] of findRefunds(ticketId))
    if (!refund.references) await confirmRefund(orderNo, refund);
  return deleteAllRefunded(ticketId);
}

/** The terminal's response to the cancel may have been lost. */
export async function confirmRefund(orderNo: string, refund: Refund): Promise<void> {
  const result = await onTerminal(() => queryWithValidSequence(orderNo));
  if (result.error && result.isUnknown) return;
  const references = result.error ? [] : refundedReferences(result.response);
  if (references.length) await rememberRefund(orderNo, { ...refund, references });
  else forgetRefund(orderNo);
}

export const refundedReferences = (response: PavoResponse): string[] =>
  paymentsWithStatus(toPaymentData(response), PaymentStatus.Cancelled).flatMap(
    ({ MediatorPaymentReference: reference }) => reference || [],
  );

/** Like `settleRefunds`, but does not need the terminal, so it leaves out what that has not confirmed. */
export async function deleteAllRefunded(ticketId?: string): Promise<boolean> {
  if (isSandboxMode()) return false;
  const findLeft = () => findRefunds(ticketId).filter(([orderNo]) => isRefunded(orderNo));
  for (const [orderNo] of findLeft()) await deleteRefunded(orderNo);
  return !findLeft().length;
}

/**
 * Deletes refunded payments from their ticket, where they would count as paid. Returns false if that has failed;
 * `RefundRecovery` then repeats it, unless the cloud has refused it.
 */
export const deleteRefunded = (orderNo: string): Promise<boolean> =>
  joinRunning(`delete refunded ${orderNo}`, async () => {
    const refund = findRefund(orderNo);
    const isDone = !refund || (await deletePayments(orderNo, refund));
    if (isDone) forgetRefund(orderNo);
    else log('Pavo', 'warn', 'cancelSaleByTicketId deletePayments hatasi', { orderNo, ...refund });
    if (!isRefunded(orderNo)) void reloadTicket();
    return isDone;
  });

/** Reads the ticket first, because an earlier deletion may have had no response. Forgets the refund after a refusal. */
async function deletePayments(
  orderNo: string,
  { ticketId, branchId, payments, references }: Refund,
): Promise<boolean> {
  const ids = payments.flatMap(({ id, reference }) => (references?.includes(reference) ? id : []));
  if (!ticketId || !ids.length) return true;
  const options = { ...QUICK_READ, ...forGivenBranch(branchId) };
  const { ticket, isRead } = await fetchBill(ticketId, options);
  if (!ticket) return isRead;
  const left = (ticket.payments ?? []).filter(({ id = '' }) => ids.includes(id));
  if (!left.length) return true;
  // `RefundRecovery` may be faster than the storage.
  await useRefundStore.persist.flush();
  const result = await sendPaymentDeletion(
    ticketId,
    left.flatMap(({ id }) => id ?? []),
    options,
  );
  const { tableName, ticketNumber } = ticket;
  const money = { tableName, ticketNumber, orderNo, amount: getPaymentAmount({ payments: left }) };
  if (isRefusedForGood(result)) {
    forgetRefund(orderNo);
    tellCashier('refundKept', money);
  } else if (result.success && isClosed(ticket, ticket)) tellCashier('refundedClosed', money);
  return result.success;
}
