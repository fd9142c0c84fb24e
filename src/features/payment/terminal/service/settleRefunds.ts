import { isSandboxMode } from '@/core/http/demoMode';
import { log } from '@/core/log/logService';
import type { PavoResponse } from '@/core/ports/pavoPlatform';
import { retryDelay } from '@/core/utils/retryDelay';
import { sleep } from '@/core/utils/timing';
import { sendPaymentDeletion } from '@/data/payments/salePaymentService';
import { forGivenBranch, QUICK_READ } from '@/data/restCalls';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { joinRunning, runInTurn } from '@/data/tickets/writes/runningRequests';
import { reloadTicket } from '@/features/ticket/sending/reloadTicket';
import { PaymentStatus, paymentsWithStatus, toPaymentData } from '../model/paymentData';
import { queryWithValidSequence } from '../sale/querySaleResult';
import { onTerminal } from '../sale/settleCharge';
import { findRefunds, forgetRefund, type Refund, rememberRefund } from './refundStore';

const RETRY_LIMIT = 5000;
const NO_SUCH_TICKET = 404;

/** Deletes refunded payments from their tickets, where they would count as paid. */
export const settleRefunds = (): Promise<void> =>
  runInTurn('settle refunds', async () => {
    if (isSandboxMode()) return;
    for (const [orderNo, refund] of findRefunds()) {
      if (!refund.references) await confirmRefund(orderNo, refund);
    }
    if (!(await deleteRefunded())) void joinRunning('delete refunded', repeatDeletion);
  });

/** The terminal's response to the cancel may have been lost. */
export async function confirmRefund(orderNo: string, refund: Refund): Promise<void> {
  const result = await onTerminal(() => queryWithValidSequence(orderNo));
  if (result.error && result.isUnknown) return;
  const references = result.error ? [] : refundedReferences(result.response);
  if (references.length) rememberRefund(orderNo, { ...refund, references });
  else forgetRefund(orderNo);
}

export const refundedReferences = (response: PavoResponse): string[] =>
  paymentsWithStatus(toPaymentData(response), PaymentStatus.Cancelled).flatMap(
    ({ MediatorPaymentReference: reference }) => reference || [],
  );

async function repeatDeletion(): Promise<void> {
  let retries = 0;
  do await sleep(retryDelay(retries++, RETRY_LIMIT));
  while (!(await deleteRefunded()));
  await reloadTicket();
}

/** Returns false if it must be repeated. */
async function deleteRefunded(): Promise<boolean> {
  let isDone = true;
  for (const [orderNo, { references, ...refund }] of findRefunds()) {
    if (!references) continue;
    const ids = refund.payments.flatMap(({ id, reference }) => (references.includes(reference) ? id : []));
    if (await deletePayments(refund, ids)) forgetRefund(orderNo);
    else {
      isDone = false;
      log('Pavo', 'warn', 'cancelSaleByTicketId deletePayments hatasi', { orderNo, ...refund });
    }
  }
  return isDone;
}

/** Reads the ticket first, because an earlier deletion may have had no response. */
async function deletePayments({ ticketId, branchId }: Refund, ids: string[]): Promise<boolean> {
  if (!ticketId || !ids.length) return true;
  const options = { ...QUICK_READ, ...forGivenBranch(branchId) };
  const { ticket, status } = await fetchTicket(ticketId, options);
  if (!ticket) return status === NO_SUCH_TICKET;
  const left = ids.filter((id) => ticket.payments?.some((payment) => payment.id === id));
  return !left.length || (await sendPaymentDeletion(ticketId, left, options)).success;
}
