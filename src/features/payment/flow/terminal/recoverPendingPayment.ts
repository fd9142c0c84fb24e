import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { textOf } from '@/features/ticket/report';
import { pavoService } from '../../terminal/pavoService';
import { usePavoStore } from '../../terminal/pavoStore';
import { hideOverlay, showOverlay } from './overlay';

/** Asks the terminal about a sale whose outcome is unknown. A paid one is booked by the listener; returns true then. */
export async function recoverPendingPayment(): Promise<boolean> {
  const pending = usePavoStore.getState().pavoPendingPayment;
  if (!pending) return false;
  if (!pavoService.canUsePavo()) {
    pavoService.discardPendingPayment();
    return false;
  }
  showOverlay(['Bekleyen ödeme kontrol ediliyor...']);
  try {
    const { found } = await pavoService.checkPendingPayment();
    if (!found) return false;
    getAlertService().success('Bekleyen Pavo ödemesi başarıyla tamamlandı');
    log('Pavo', 'info', 'Pending Pavo payment recovered successfully', { ticketId: pending.ticketId });
    return true;
  } catch (error) {
    // The outcome is still unknown, so the pending payment stays.
    log('Pavo', 'error', 'Pending Pavo payment recovery failed', { error: textOf(error) });
    hideOverlay();
    return false;
  }
}
