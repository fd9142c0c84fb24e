/*
 * Lists the payments of a ticket that can still be taken back and runs the removals. Both go
 * through confirmAndRun, which asks, takes the shared ticket lock and only then calls the
 * operation; onSuccess is started while the lock is still held.
 */
import { useRef, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { formatLira } from '@/core/utils/amounts';
import type { Ticket } from '@/data/tickets/ticketTypes';
import {
  cancelAllDiscounts,
  cancelPayments,
  findCancelledWith,
  type StoredPayment,
} from '@/features/payment/dialog/cancelTransactions';
import { withSharedTicketLock } from '@/features/ticket/saleVisit';

export interface CancelTransactionsOptions {
  ticket: Ticket;
  /** Reloads the ticket being edited. */
  onSuccess: () => unknown;
}

export function useCancelTransactions({ ticket, onSuccess }: CancelTransactionsOptions) {
  // A reload that was already under way may still list a cancelled payment.
  const [removedIds, setRemovedIds] = useState<string[]>([]);
  const [isBusy, setBusy] = useState(false);
  // A ref changes at once, whereas isBusy turns true only after the answer, so a second tap during
  // the question is stopped here alone.
  const isStarted = useRef(false);

  async function confirmAndRun(question: string, operation: () => Promise<void>): Promise<void> {
    if (isStarted.current) return;
    isStarted.current = true;
    try {
      if (!(await getAlertService().confirm(question, 'Uyarı', undefined, 'Vazgeç', { isDanger: true })))
        return;
      setBusy(true);
      await withSharedTicketLock(operation);
    } finally {
      isStarted.current = false;
      setBusy(false);
    }
  }

  async function removePayment(payment: StoredPayment): Promise<void> {
    const { id } = ticket;
    if (!id) return getAlertService().error('Adisyon bulunamadı.');
    // May hold more than the tapped payment: parts of one terminal sale are cancelled together.
    const parts = findCancelledWith(payment, payments);
    const names = parts.map(({ amount, paymentTypeName }) => {
      const name = paymentTypeName || 'Ödeme';
      return parts.length > 1 ? `${formatLira(amount)} ${name}` : name;
    });
    const question = `${names.join(' ve ')} ödemesini iptal etmek istiyor musunuz?`;
    await confirmAndRun(question, async () => {
      // Without success the rows stay listed and no reload is started.
      if (!(await cancelPayments({ ...ticket, id }, parts))) return;
      setRemovedIds((ids) => [...ids, ...parts.map((part) => part.id)]);
      onSuccess();
    });
  }

  async function removeDiscounts(): Promise<void> {
    if (!ticket.id) return;
    await confirmAndRun('Tüm indirimleri kaldırmak istiyor musunuz?', async () => {
      await cancelAllDiscounts(ticket);
      onSuccess();
    });
  }

  // Payments without an id cannot be cancelled and are left out.
  const payments = (ticket.cancelPayments ?? []).filter(
    (payment): payment is StoredPayment => !!payment.id && !removedIds.includes(payment.id),
  );
  return { payments, isBusy, removePayment, removeDiscounts };
}
