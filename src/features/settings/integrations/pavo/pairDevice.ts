/*
 * Runs pairing or counter reset as one guarded sequence: a device must be chosen, the user must
 * confirm, and the terminal must answer a ping before pairing starts. Both kinds share the steps
 * and differ in their texts and in the last argument to `startPairing`.
 */
import { getAlertService } from '@/core/ports/alertService';
import { pavoService } from '@/features/payment/terminal/pavoService';
import { showMessage } from '@/ui/feedback/showMessage';
import { selectedDevice } from './deviceList';

const KINDS = {
  pair: {
    title: 'Eşleştirme',
    question: 'Eşleştirmeyi başlatmak istediğinize emin misiniz?',
    success: 'Eşleştirme işlemi başarılı.',
  },
  reset: {
    title: 'Cihaz Sıfırlama',
    question:
      "Cihazı sıfırlamak istediğinize emin misiniz? Bu işlem eşleştirme sayacını 1'e sıfırlayacaktır.",
    success: 'Cihaz sıfırlama işlemi başarılı.',
  },
};

const UNREACHABLE =
  'Pavo cihazına ulaşılamıyor. Lütfen cihazın açık olduğundan ve ağ bağlantısının olduğundan emin olun.';

/** Asks, pairs the active device and shows the outcome. A reset also restarts the transaction counter. */
export async function pairDevice(kind: keyof typeof KINDS): Promise<void> {
  if (!selectedDevice()) return showMessage('Uyarı', 'Lütfen önce bir cihaz seçin.');
  const { title, question, success } = KINDS[kind];
  if (!(await getAlertService().confirm(question, title, 'Devam Et', 'İptal'))) return;
  try {
    // Pinging first gives an unreachable terminal its own message and leaves pairing unstarted.
    const ping = await pavoService.networkPing();
    if (!ping.success || !ping.isReachable) return showMessage('Hata', UNREACHABLE);
    const result = await pavoService.startPairing(true, true, kind === 'reset');
    // A falsy result ends quietly, with neither a success nor an error message.
    if (!result) return;
    // `success` alone is not enough: the reply must carry data, and that data must not flag
    // `HasError`.
    if (result.success && result.data && !result.data.HasError) return showMessage('Başarılı', success);
    return showMessage(
      'Hata',
      String(result.error || result.data?.ErrorMessage || 'Eşleştirme başarısız oldu.'),
    );
  } catch (error) {
    return showMessage(
      'Hata',
      error instanceof Error ? error.message : 'Eşleştirme sırasında bilinmeyen bir hata oluştu.',
    );
  }
}
