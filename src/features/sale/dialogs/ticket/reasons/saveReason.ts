import { getAlertService } from '@/core/ports/alertService';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { setterOf } from '@/features/sale/dialogs/editedTicket';
import { getSaleScreenState } from '@/features/sale/useSaleScreenState';
import { sendLineState } from '@/features/ticket/lines/sendLineState';
import { withTicketLock } from '@/features/ticket/saleVisit';
import { showFailure } from '@/ui/feedback/showFailure';
import { REASON_KINDS, type ReasonKind } from './reasonKinds';

export interface ReasonTarget {
  type: ReasonKind;
  selectedItems: TicketItem[];
  /** Absent for a ticket that is not saved yet. */
  ticketId?: string;
  /** Applies the state to a ticket that is not saved yet. */
  localAction?: (lineIds: string[], reasonId?: string, reason?: string) => void;
  onSuccess: () => unknown;
}

/** Applies the kind's state to the selected lines. Returns false if the dialog should stay open. */
export async function saveReason(target: ReasonTarget, reasonId?: string, reason?: string): Promise<boolean> {
  const { type: kind, selectedItems: lines, ticketId, localAction, onSuccess } = target;
  const alerts = getAlertService();
  const lineIds = lines.flatMap(({ id, transactionId }) => id || transactionId || []);
  if (!lineIds.length) {
    alerts.warning('Seçili ürün bulunamadı.');
    return false;
  }
  if (!ticketId) {
    localAction?.(lineIds, reasonId, reason);
    await onSuccess();
    return true;
  }

  let isDone = false;
  // The dialog can be closed during the request; the lock keeps the same lines from being sent again.
  await withTicketLock(async () => {
    try {
      const { ticket: shown } = getSaleScreenState();
      const change = { state: REASON_KINDS[kind].state, reasonId, reason };
      const outcome = await sendLineState(shown, lines, change, setterOf(ticketId));
      isDone = outcome !== 'failed';
      if (outcome === 'failed') return alerts.error('İşlem başarısız oldu.');
      if (outcome === 'outdated') return getSaleScreenState().setSelectedTicketItems([]);
      alerts.success(REASON_KINDS[kind].successText);
      await onSuccess();
    } catch (error) {
      showFailure(error, 'Bir hata oluştu.');
    }
  });
  return isDone;
}
