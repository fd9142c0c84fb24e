import type { Ticket } from '@/data/tickets/ticketTypes';
import type { BekoContext } from '../BekoContext';

const MAX_LINES = 60;

/** Shows the reason when the ticket cannot go to the device. */
export function canBasketSent(beko: BekoContext, ticket: Ticket): boolean {
  try {
    if (!beko.isOn('isEnable')) {
      beko.log('INFO', 'Beko entegrasyonu etkin degil, adisyon gonderilmiyor.');
      beko.port?.showToast('Beko cihazi bagli degil. Lutfen baglantinizi kontrol edin.', 'error');
      return false;
    }
    const lineCount = ticket.products?.length ?? 0;
    if (lineCount <= MAX_LINES) return true;
    beko.port?.showToast('Beko entegrasyonu ile en fazla 60 urunlu fisler gonderilebilir.', 'error');
    beko.log('WARN', "Beko fisi gonderilemedi: Urun sayisi 60'dan fazla.", lineCount);
  } catch (error) {
    beko.log('ERROR', '[BekoService] canBasketSent beklenmeyen hata:', error);
  }
  return false;
}
