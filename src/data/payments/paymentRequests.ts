import { ceilToKurus } from '@/core/utils/amounts';
import { createProcessTime } from '@/core/utils/dates';
import type { TicketPayment } from '../tickets/ticketTypes';
import type { PaymentType, PaymentTypeMethod } from './paymentTypes';

/** A new payment. The local copy also receives its id and the terminal's response. */
export interface SavePaymentRequest extends TicketPayment {
  isOtherPayment: boolean;
  mediator: number;
  paymentTypeId: string;
  paymentTypeName: string;
  amount: number;
  currencyId: string;
  method: PaymentTypeMethod;
  processTime: number;
}

/** One payment that the terminal took. */
export interface PaymentListEntry {
  /** Empty if none of the branch's types matches. */
  paymentTypeId: string;
  amount: number;
  mediatorPaymentReference?: string;
}

/** Books the payments of one terminal sale. */
export interface PaymentListRequest {
  branchId: string;
  ticketIds: string[];
  currencyId: string;
  payments: PaymentListEntry[];
  /** A new UUID for every request. */
  closeAllTicketPaymentType: string;
  isAllCloseTicket: boolean;
  /** The order number of the terminal sale. */
  orderId: string;
}

export const toSavePaymentRequest = (
  type: PaymentType,
  {
    amount,
    currencyId,
    isOtherPayment,
  }: Pick<SavePaymentRequest, 'amount' | 'currencyId' | 'isOtherPayment'>,
): SavePaymentRequest => ({
  isOtherPayment,
  mediator: type.mediator ?? 0,
  paymentTypeId: type.id,
  paymentTypeName: type.name,
  amount: ceilToKurus(amount),
  currencyId,
  method: type.method ?? { id: 1, value: 'Cash' },
  processTime: createProcessTime(),
});
