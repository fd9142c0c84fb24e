import type { PavoResponse } from '@/core/ports/pavoPlatform';
import { roundMoney } from '@/core/utils/amounts';
import { isRecord } from '@/core/utils/json';

/** One payment of a sale as the terminal reports it. */
export interface PavoAddedPayment {
  StatusId?: number;
  /** 1 cash, 2 credit card, 3 meal card. */
  PaymentTypeId?: number;
  PaymentMediatorId?: number;
  ConvertedTotal?: number;
  /** Applies when `ConvertedTotal` is absent. */
  Amount?: number;
  MediatorPaymentReference?: string;
  ExternalPayment?: { PaymentProviderBrandId?: number } | null;
}

/** The result of a sale, a cancel or a result query. */
export interface PavoPaymentData {
  AddedPayments?: PavoAddedPayment[];
  OrderNo?: string;
  ErrorCode?: number | string;
  Message?: string;
}

export const PaymentStatus = { Completed: 2, AlsoCompleted: 4, Cancelled: 5 } as const;

/** Some responses carry the result at the top level. */
export const toPaymentData = (response: PavoResponse): PavoPaymentData =>
  isRecord(response.Data) ? response.Data : response;

export const paymentsWithStatus = ({ AddedPayments }: PavoPaymentData, ...statuses: number[]) =>
  Array.isArray(AddedPayments)
    ? AddedPayments.filter((payment) => statuses.includes(payment?.StatusId ?? 0))
    : [];

export const amountOf = ({ ConvertedTotal, Amount }: PavoAddedPayment): number =>
  ConvertedTotal || Amount || 0;

/** The terminal registers cash, too. */
export const isAllCash = (data: PavoPaymentData): boolean =>
  completedPayments(data).every(({ PaymentTypeId }) => PaymentTypeId === 1);

/** The sum of the completed payments. */
export const amountTaken = (data: PavoPaymentData): number =>
  roundMoney(completedPayments(data).reduce((sum, payment) => sum + amountOf(payment), 0));

export const completedPayments = (data: PavoPaymentData): PavoAddedPayment[] =>
  paymentsWithStatus(data, PaymentStatus.Completed, PaymentStatus.AlsoCompleted);
