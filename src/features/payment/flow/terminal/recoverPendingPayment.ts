import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { findOpenCharges } from '@/features/payment/terminal/sale/openCharges';
import { settleRefunds } from '@/features/payment/terminal/service/settleRefunds';
import { hideOverlay, showOverlay } from './overlay';

/** Settles what a restart or a lost connection has left open. The terminal's listener books it. */
export async function recoverPendingPayment(): Promise<void> {
  void settleRefunds();
  if (findOpenCharges().some(({ refusal }) => !refusal)) showOverlay(['Bekleyen ödeme kontrol ediliyor...']);
  try {
    const { found } = await pavoService.checkPendingPayment();
    if (found) getAlertService().success('Bekleyen Pavo ödemesi başarıyla tamamlandı');
  } catch (error) {
    log('Pavo', 'error', 'Pending Pavo payment recovery failed', { error: errorText(error) });
    hideOverlay();
  }
}
