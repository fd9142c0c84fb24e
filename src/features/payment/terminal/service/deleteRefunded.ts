import { isSandboxMode } from '@/core/http/demoMode';
import { isRefusal } from '@/core/http/isOutcomeUnknown';
import { log } from '@/core/log/logService';
import { retryDelay } from '@/core/utils/retryDelay';
import { sleep } from '@/core/utils/timing';
import { sendPaymentDeletion } from '@/data/payments/salePaymentService';
import { forGivenBranch, QUICK_READ } from '@/data/restCalls';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { joinRunning } from '@/data/tickets/writes/runningRequests';
import { reloadTicket } from '@/features/ticket/sending/reloadTicket';
import { findRefund, forgetRefund, type Refund, rememberRefund, useRefundStore } from './refundStore';

const RETRY_LIMIT = 5000;

/** Deletes refunded payments, which would otherwise count as paid. Goes on in the background until the cloud responds. */
export async function deleteRefundedPayments(): Promise<void> {
  if (!(await deleteAll())) void joinRunning('delete refunds later', repeat);
}

async function repeat(): Promise<void> {
  let retries = 0;
  do await sleep(retryDelay(retries++, RETRY_LIMIT));
  while (!(await deleteAll()));
  await reloadTicket();
}

/** Returns false if a deletion must be repeated. */
const deleteAll = (): Promise<boolean> =>
  joinRunning('delete refunds', async () => {
    let isDone = true;
    for (const orderNo of isSandboxMode() ? [] : Object.keys(useRefundStore.getState().refunds)) {
      const refund = findRefund(orderNo);
      if (!refund) continue;
      const result = await deletePayments(refund);
      if (result.success) forgetRefund(orderNo);
      // The user's next attempt looks the refund up on the terminal.
      else if (isRefusal(result)) rememberRefund(orderNo, null);
      else isDone = false;
      if (!result.success)
        log('Pavo', 'warn', 'cancelSaleByTicketId deletePayments hatasi', { orderNo, ...refund });
    }
    return isDone;
  });

/** Reads the ticket first, because an earlier deletion may have had no response. */
async function deletePayments({ ticketId, branchId, paymentIds }: Refund) {
  const options = { ...QUICK_READ, ...forGivenBranch(branchId) };
  const { ticket, ...read } = await fetchTicket(ticketId, options);
  const left = ticket?.payments?.flatMap(({ id }) => (id && paymentIds.includes(id) ? id : [])) ?? [];
  return left.length ? sendPaymentDeletion(ticketId, left, options) : read;
}
