import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import { findRefusedCharges } from '@/features/payment/terminal/sale/refusedCharges';
import { textOf } from '@/features/ticket/report';
import { failPayment } from '../paymentMessages';
import { withBooking } from './bookingEvents';
import { hideOverlay, showOverlay } from './overlay';

/**
 * Asks the terminal about a sale whose outcome is unknown, and tries again to book refused ones. Returns true if a
 * charge was booked, which the listener does.
 */
export async function recoverPendingPayment(): Promise<boolean> {
  const pending = usePavoStore.getState().pavoPendingPayment;
  if (!pending && !findRefusedCharges().length) return false;
  if (!pavoService.canUsePavo()) {
    pavoService.discardPendingPayment();
    return false;
  }
  if (pending) showOverlay(['Bekleyen ödeme kontrol ediliyor...']);
  try {
    const { found } = await pavoService.checkPendingPayment();
    if (!found) return false;
    getAlertService().success('Bekleyen Pavo ödemesi başarıyla tamamlandı');
    log('Pavo', 'info', 'Pending Pavo payment recovered successfully', { ticketId: pending?.ticketId });
    return true;
  } catch (error) {
    // The outcome is still unknown, so the pending payment stays.
    log('Pavo', 'error', 'Pending Pavo payment recovery failed', { error: textOf(error) });
    hideOverlay();
    return false;
  }
}

/**
 * Call before lowering what a ticket owes, because the guest's card may have been charged for it already.
 * Returns true if it was not. Otherwise the user has seen the booking or an error.
 */
export async function ruleOutPendingCharge(ticketId: string): Promise<boolean> {
  const isPending = () => usePavoStore.getState().pavoPendingPayment?.ticketId === ticketId;
  const wasRefused = findRefusedCharges(ticketId).length > 0;
  if (!isPending() && !wasRefused) return true;
  const { booking } = await withBooking(ticketId, recoverPendingPayment);
  // A charge that is refused once more has been reported, so the user knows what the guest has paid.
  if (booking && !(wasRefused && booking.outcome === 'refused')) return false;
  if (!isPending()) return true;
  const message = 'Bekleyen Pavo ödemesinin sonucu alınamadı. Lütfen cihazı kontrol edip tekrar deneyin.';
  failPayment('Pending Pavo payment is still unknown', message, { ticketId });
  return false;
}
