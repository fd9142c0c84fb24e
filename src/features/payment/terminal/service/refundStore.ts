import { createZopStore } from '@/core/store/createZopStore';

/** A sale that the terminal has refunded, with its payments on the ticket. */
export interface Refund {
  ticketId: string;
  branchId?: string;
  paymentIds: string[];
}

interface RefundState {
  /** By order number, until the payments are deleted. Null while the outcome of the cancel is unknown. */
  refunds: Record<string, Refund | null>;
}

/** Persisted, because the terminal does not cancel a sale a second time. */
export const useRefundStore = createZopStore<RefundState>('PavoRefunds', () => ({ refunds: {} }));

export const rememberRefund = (orderNo: string, refund: Refund | null): void =>
  useRefundStore.setState(
    ({ refunds }) => {
      refunds[orderNo] = refund;
    },
    false,
    'pavoRefunds/remember',
  );

export const forgetRefund = (orderNo: string): void =>
  useRefundStore.setState(({ refunds }) => void delete refunds[orderNo], false, 'pavoRefunds/forget');

/** The refund of a sale whose payments are still on the ticket. */
export function findRefund(orderNo: string): Refund | undefined {
  const refund = useRefundStore.getState().refunds[orderNo];
  // An earlier version stored only the references.
  return refund?.paymentIds && refund;
}
