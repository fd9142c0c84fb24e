/*
 * Defines the mutations that cancel an order and change its status. Both pass their write to a
 * service, refresh the package orders and supply the texts for failure and log.
 */
import { createMutation } from '@/data/createMutation';
import { salePaymentService } from '@/data/payments/salePaymentService';
import { ticketService } from '../ticketService';

const refreshes = [['packageOrders']];

interface CancelOptions {
  /** Notifies the delivery platform that its order was rejected. */
  onPlatformReject?: (ticketId: string) => unknown;
}

export const useCancelOrderMutation = createMutation({
  write: async ({ ticketId }: { ticketId: string }, options?: CancelOptions) => {
    // Only the notice is inside the `try`. Its failure is logged as a warning and the cancellation
    // goes on, so an unreachable platform cannot keep the order open. The `await` is needed for a
    // rejected promise to be caught here.
    try {
      await options?.onPlatformReject?.(ticketId);
    } catch (error) {
      console.warn('Platform reject bildirimi sirasinda hata:', error);
    }
    // A refusal yields false instead of the result object, and the mutation then throws
    // `failureText`.
    return (await ticketService.cancelTicket(ticketId)) && { ticketId, success: true };
  },
  refreshes,
  failureText: 'Siparis iptal edilemedi',
  log: ['Order', 'Siparis iptal edildi', 'Siparis iptal basarisiz'],
  ids: ({ ticketId }, _options?: CancelOptions) => ({ ticketId }),
});

export const useUpdateOrderStatusMutation = createMutation({
  write: ({ ticketId, status }: { ticketId: string; status: string }, departmentId: string) =>
    salePaymentService.updateTicketOrderStatus(ticketId, status, departmentId),
  refreshes,
  failureText: 'Sipariş durumu güncellenemedi',
  log: ['Order', 'Siparis durumu guncellendi', 'Siparis durumu guncelleme basarisiz'],
  ids: ({ ticketId, status }) => ({ ticketId, status }),
});
