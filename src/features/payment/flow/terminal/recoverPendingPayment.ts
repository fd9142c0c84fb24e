import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { findOpenCharges } from '@/features/payment/terminal/sale/openCharges';
import { settleRefunds } from '@/features/payment/terminal/service/settleRefunds';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { hideOverlay, showOverlay } from './overlay';

/** Settles what a restart or a lost connection has left open. The terminal's listener books it. */
export async function recoverPendingPayment(): Promise<void> {
  void settleRefunds();
  // Any other ticket can be used meanwhile.
  const { tktCurrentTicket: ticket } = useTicketProductSelectionStore.getState();
  if (findOpenCharges().some((charge) => !charge.refusal && charge.ticketId === ticket?.id))
    showOverlay(['Bekleyen ödeme kontrol ediliyor...']);
  try {
    const { found } = await pavoService.checkPendingPayment();
    if (found) getAlertService().success('Bekleyen Pavo ödemesi başarıyla tamamlandı');
  } catch (error) {
    log('Pavo', 'error', 'Pending Pavo payment recovery failed', { error: errorText(error) });
    hideOverlay();
  }
}
