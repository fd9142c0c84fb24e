import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { clamp } from '@/core/utils/amounts';
import { ticketItemService } from '@/data/tickets/ticketItemService';
import { lineTotal } from '@/data/tickets/ticketTotals';
import { type TicketItem, TicketItemState } from '@/data/tickets/ticketTypes';
import { storeTicket } from '../sending/storeTicket';
import { changeOnce } from './changeOnce';
import { type LineActionOptions, report } from './lineAction';
import { withLineQuantity } from './lineQuantity';

/** Takes the selected lines, or a part of one, off the ticket; the table list puts them on another. */
export async function splitLines(options: LineActionOptions): Promise<void> {
  const { ticket, selectedTicketItems: selection } = options;
  const { id: ticketId } = ticket;
  const fail = (entry: string, text: string) => {
    log('TicketItem', 'error', `splitItem: ${entry}`, { ticketId });
    getAlertService().error(text);
  };
  if (!options.canSplitItems()) {
    return report('warn', 'splitItem: Bol islemi yapilamaz', 'Böl işlemi yapılamaz.');
  }
  if (!ticketId) return fail('Adisyon bulunamadi', 'Adisyon bulunamadı.');
  try {
    if (selection.some((line) => splitQuantity(line) <= 0)) {
      return fail('Bolunecek miktar gecersiz', 'Bölünecek miktar geçersiz.');
    }
    if (!(await storeTicket(ticket))) return getAlertService().error('Ürünler gönderilemedi.');

    const rests = selection.map((line) => ({
      ticketProductId: line.id ?? '',
      newQuantity: line.quantity - splitQuantity(line),
    }));
    const ids = rests.map((rest) => rest.ticketProductId);
    const split = () => ticketItemService.changeTicketItemListQuantity(ticketId, rests);
    const isSplit = ({ id, quantity }: TicketItem) =>
      quantity === rests.find((rest) => rest.ticketProductId === id)?.newQuantity;
    const outcome = await changeOnce(options, ids, split, isSplit);
    if (outcome === 'failed') return fail('Urun bolme basarisiz', 'Ürün bölme işlemi başarısız oldu.');
    if (outcome === 'shown') {
      // What is still new is printed when the screen is left, and with every unit that was ordered.
      options.setTicket((current) =>
        selection.reduce((now, line) => withLineQuantity(now, line, line.quantity), current),
      );
    }
    options.onNavigate?.('/table-order', {
      splitMode: true,
      splitTicketSelectTableStatus: true,
      splitTicketSelectTableChangeStatus: true,
      selectTableWithTicket: false,
      splitItems: selection.map((line) => toSplitCopy(line, splitQuantity(line))),
      originalTicketId: ticketId,
      departmentId: options.selectedDepartment?.id,
    });
    log('TicketItem', 'info', 'splitItem: Urun bolme basarili', { ticketId, itemCount: selection.length });
    options.setSelectedTicketItems([]);
    options.setShowProductActions(false);
  } catch {
    fail('Genel hata', 'Böl işlemi sırasında hata oluştu.');
  }
}

const splitQuantity = ({ stateQuantity, quantity }: TicketItem) =>
  clamp(stateQuantity || quantity, 0, quantity);

const toSplitCopy = (line: TicketItem, quantity: number): TicketItem => ({
  ...line,
  quantity,
  totalAmount: lineTotal(line, quantity),
  remainingQuantity: quantity,
  stateQuantity: 0,
  isSendDb: false,
  isNew: true,
  isGifted: false,
  isReturned: false,
  isWasted: false,
  isCanceled: false,
  isSelected: false,
  state: TicketItemState.None,
  reasonId: undefined,
  additionalReason: undefined,
});
