import { createZopStore } from '@/core/store/createZopStore';

/** A sale that the terminal was asked to refund, until its payments are deleted from the ticket. */
export interface Refund {
  ticketId?: string | null;
  branchId?: string;
  /** All payments of the ticket that a terminal has taken. */
  payments: { id: string; reference: string }[];
  /** Of the payments that were refunded. Absent until the terminal has confirmed it. */
  references?: string[];
}

interface RefundState {
  /** By order number. */
  refunds: Record<string, Refund>;
}

export const useRefundStore = createZopStore<RefundState>('PavoRefundedSales', () => ({ refunds: {} }));

/** Without an id, those of all tickets. */
export const findRefunds = (ticketId?: string): [orderNo: string, refund: Refund][] =>
  Object.entries(useRefundStore.getState().refunds).filter(
    ([, refund]) => !ticketId || refund.ticketId === ticketId,
  );

export const findRefund = (orderNo: string): Refund | undefined => useRefundStore.getState().refunds[orderNo];

/** True if the guest has the money back, but the payment is still on the ticket. */
export const isRefunded = (orderNo: string): boolean => Boolean(findRefund(orderNo)?.references);

/** Resolves once the record is in storage, so a restart finds it. */
export async function rememberRefund(orderNo: string, refund: Refund): Promise<void> {
  useRefundStore.setState(
    ({ refunds }) => {
      refunds[orderNo] = refund;
    },
    false,
    'pavoRefunds/remember',
  );
  await useRefundStore.persist.flush();
}

export const forgetRefund = (orderNo: string): void =>
  useRefundStore.setState(({ refunds }) => void delete refunds[orderNo], false, 'pavoRefunds/forget');
