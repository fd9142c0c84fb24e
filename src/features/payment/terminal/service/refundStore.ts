import { createZopStore } from '@/core/store/createZopStore';

interface RefundState {
  /**
   * By order number: the references of payments that the terminal refunded but that are still on their ticket,
   * or null while the outcome of the cancel is unknown.
   */
  refunds: Record<string, string[] | null>;
}

/** Persisted, because the terminal does not cancel a sale a second time. */
export const useRefundStore = createZopStore<RefundState>('PavoRefunds', () => ({ refunds: {} }));

export const rememberRefund = (orderNo: string, references: string[] | null): void =>
  useRefundStore.setState(
    ({ refunds }) => {
      refunds[orderNo] = references;
    },
    false,
    'pavoRefunds/remember',
  );

export const forgetRefund = (orderNo: string): void =>
  useRefundStore.setState(({ refunds }) => void delete refunds[orderNo], false, 'pavoRefunds/forget');

/** True if the terminal has refunded the sale, but its payments are still on the ticket. */
export const isRefunded = (orderNo: string): boolean => Boolean(useRefundStore.getState().refunds[orderNo]);
