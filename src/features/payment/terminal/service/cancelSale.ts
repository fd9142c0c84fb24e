import { log } from '@/core/log/logService';
import { currentBranchId } from '@/data/currentBranch';
import type { TicketPayment } from '@/data/tickets/ticketTypes';
import { joinRunning } from '@/data/tickets/writes/runningRequests';
import { ErrorCode, type PavoErrorCode } from '../errors/pavoErrorCodes';
import { PavoMethodType } from '../model/pavoEnums';
import { createCancelSaleRequest, createPavoPostRequest } from '../model/pavoRequests';
import type { PavoSettings } from '../pavoTypes';
import { advanceCounter, createHandle, getActiveDevice, logAndSend } from './deviceRequests';
import type { PavoReporter } from './PavoReporter';
import { isRefunded, type Refund, rememberRefund } from './refundStore';
import { confirmRefund, deleteRefunded, refundedReferences } from './settleRefunds';

interface PaidTicket {
  ticketId?: string | null;
  payments: TicketPayment[];
}

/**
 * Refunds a sale on the terminal, then deletes its payments. Returns false if nothing is refunded, and null, after telling
 * the cashier, if the cloud refuses the deletion.
 */
export const cancelSale = (
  reporter: PavoReporter,
  orderNo: string,
  { ticketId, payments }: PaidTicket,
): Promise<boolean | null> =>
  joinRunning(`cancelSale ${orderNo}`, async () => {
    const device = getActiveDevice();
    if (!device) return false;
    if (!isRefunded(orderNo)) {
      const refund = { ticketId, branchId: currentBranchId(), payments: payments.flatMap(toRefundedPayment) };
      await rememberRefund(orderNo, refund);
      const failure = await sendCancel(device, orderNo, refund);
      // The response may have been lost, and a sale that was refunded earlier is not refunded again.
      if (failure) await confirmRefund(orderNo, refund);
      if (failure && !isRefunded(orderNo)) {
        reporter.error(failure);
        return false;
      }
    }
    return (await deleteRefunded(orderNo)) || isRefunded(orderNo) || null;
  });

const toRefundedPayment = ({ id, mediatorPaymentReference: reference }: TicketPayment) =>
  id && reference ? { id, reference } : [];

/** Returns the error code if the terminal does not confirm the refund. */
async function sendCancel(
  device: PavoSettings,
  orderNo: string,
  refund: Refund,
): Promise<PavoErrorCode | null> {
  const sale = { OrderNo: orderNo, Id: null, InvoiceNo: null, SkipPaymentSummary: true };
  const body = createCancelSaleRequest(createHandle(device), sale);
  try {
    const result = await logAndSend(
      createPavoPostRequest(device.IpAddress, PavoMethodType.CancelSale, body, null),
    );
    advanceCounter();
    const response = result?.data;
    const references = result?.success && response && !response.HasError ? refundedReferences(response) : [];
    if (!references.length) return Number(response?.ErrorCode) || ErrorCode.NoConnection;
    await rememberRefund(orderNo, { ...refund, references });
    return null;
  } catch (error) {
    log('Pavo', 'error', 'cancelSaleByTicketId iptal hatasi', error);
    return ErrorCode.NoConnection;
  }
}
