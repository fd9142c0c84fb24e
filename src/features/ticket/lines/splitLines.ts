import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { clamp } from '@/core/utils/amounts';
import { ticketItemService } from '@/data/tickets/ticketItemService';
import { lineTotal } from '@/data/tickets/ticketTotals';
import { type TicketItem, TicketItemState } from '@/data/tickets/ticketTypes';
import { storeTicket } from '../sending/storeTicket';
import { changeSentLines } from './changeSentLines';
import { type LineActionOptions, report } from './lineAction';
import { withLineQuantity } from './lineQuantity';

const SPLIT_FAILED = 'Ürün bölme işlemi başarısız oldu.';

/** Removes the selected lines, or part of one, from the ticket. The table list places them on another. */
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

    const rests = selection.flatMap((line) =>
      line.id ? { ticketProductId: line.id, newQuantity: line.quantity - splitQuantity(line) } : [],
    );
    if (rests.length < selection.length) return fail('Urun bolme basarisiz', SPLIT_FAILED);
    const outcome = await changeSentLines(options, {
      ticketId,
      lineIds: rests.map((rest) => rest.ticketProductId),
      send: () => ticketItemService.changeTicketItemListQuantity(ticketId, rests),
      isChanged: ({ id, quantity }) =>
        quantity === rests.find((rest) => rest.ticketProductId === id)?.newQuantity,
    });
    if (outcome === 'failed') return fail('Urun bolme basarisiz', SPLIT_FAILED);
    // Undoes any reload: unprinted lines print on leaving the screen, with all the units that were ordered.
    options.setTicket((current) =>
      selection.reduce((now, line) => withLineQuantity(now, line, line.quantity), current),
    );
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
  // A line can be split more than once, and each copy is stored separately.
  transactionId: `temp-${Date.now()}-${Math.random()}`,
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
