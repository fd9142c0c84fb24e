import { log } from '@/core/log/logService';
import type { PavoResponse } from '@/core/ports/pavoPlatform';
import { currentBranchId } from '@/data/currentBranch';
import type { TicketPayment } from '@/data/tickets/ticketTypes';
import { joinRunning } from '@/data/tickets/writes/runningRequests';
import { ErrorCode } from '../errors/pavoErrorCodes';
import { PavoMethodType } from '../model/pavoEnums';
import { createCancelSaleRequest, createPavoPostRequest } from '../model/pavoRequests';
import { PaymentStatus, paymentsWithStatus, toPaymentData } from '../model/paymentData';
import type { PavoSettings } from '../pavoTypes';
import { queryWithValidSequence } from '../sale/querySaleResult';
import { deleteRefundedPayments } from './deleteRefunded';
import { advanceCounter, createHandle, getActiveDevice, logAndSend } from './deviceRequests';
import type { PavoReporter } from './PavoReporter';
import { findRefund, forgetRefund, rememberRefund, useRefundStore } from './refundStore';

interface PaidTicket {
  ticketId?: string | null;
  payments: TicketPayment[];
}

/** Refunds a sale on the terminal, then deletes its payments. Returns false if nothing is refunded. */
export const cancelSale = (
  reporter: PavoReporter,
  orderNo: string,
  { ticketId, payments }: PaidTicket,
): Promise<boolean> =>
  joinRunning(`cancelSale ${orderNo}`, async () => {
    const device = getActiveDevice();
    if (!device) return false;
    if (!findRefund(orderNo)) {
      const references = (await findEarlierRefund(orderNo)) ?? (await refund(reporter, device, orderNo));
      if (!references) return false;
      const paymentIds = payments.flatMap(({ id, mediatorPaymentReference: reference }) =>
        id && reference && references.includes(reference) ? id : [],
      );
      if (ticketId && paymentIds.length) {
        rememberRefund(orderNo, { ticketId, branchId: currentBranchId(), paymentIds });
      } else forgetRefund(orderNo);
    }
    await deleteRefundedPayments();
    return true;
  });

/** Queries the terminal if an earlier cancel failed, because only its response may have been lost. */
async function findEarlierRefund(orderNo: string): Promise<string[] | null> {
  if (!(orderNo in useRefundStore.getState().refunds)) return null;
  const result = await queryWithValidSequence(orderNo);
  return result.error ? null : refundedReferences(result.response);
}

/** Returns the references of the refunded payments, or null after reporting a failure. */
async function refund(
  reporter: PavoReporter,
  device: PavoSettings,
  orderNo: string,
): Promise<string[] | null> {
  const sale = { OrderNo: orderNo, Id: null, InvoiceNo: null, SkipPaymentSummary: true };
  const body = createCancelSaleRequest(createHandle(device), sale);
  rememberRefund(orderNo, null);
  try {
    const result = await logAndSend(
      createPavoPostRequest(device.IpAddress, PavoMethodType.CancelSale, body, null),
    );
    advanceCounter();
    const response = result?.data;
    const isAccepted = result?.success && response && !response.HasError;
    const references = isAccepted && refundedReferences(response);
    if (references) return references;
    reporter.error(Number(response?.ErrorCode) || ErrorCode.NoConnection);
  } catch (error) {
    log('Pavo', 'error', 'cancelSaleByTicketId iptal hatasi', error);
    reporter.error(ErrorCode.NoConnection);
  }
  return null;
}

function refundedReferences(response: PavoResponse): string[] | null {
  const refunded = paymentsWithStatus(toPaymentData(response), PaymentStatus.Cancelled);
  return refunded.length ? refunded.flatMap((payment) => payment.MediatorPaymentReference || []) : null;
}
