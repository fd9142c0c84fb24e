/*
 * Takes whole lines, or some of their units, off a ticket and passes copies of them to the table
 * list. The ticket is first taken off hold and stored, then an earlier split is returned, and only
 * after that are the new quantities sent, since that request needs line ids and current
 * quantities. `visit.isOver` is read again after the waits, because the visit may end meanwhile. A
 * failure ends in a message and leaves the selection as it was.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { clamp } from '@/core/utils/amounts';
import { stateFlags } from '@/data/tickets/lineState';
import { takeSplit } from '@/data/tickets/splits/takeSplit';
import { type Ticket, type TicketItem, TicketItemState } from '@/data/tickets/ticketTypes';
import { isHeld } from '@/data/tickets/writes/storedLines';
import type { SaleVisit } from '../saleVisit';
import { stopIfChanged } from '../sending/sameBill';
import { storeTicket } from '../sending/storeTicket';
import { takeOffHold } from '../sending/takeOffHold';
import { releaseSplit, returnSplitsOf } from '../splitting/returnSplits';
import { type LineActionOptions, report } from './lineAction';
import { withQuantity } from './lineQuantity';
import { isUnpaidPart } from './useTicketItemValidation';

const SPLIT_FAILED = 'Ürün bölme işlemi başarısız oldu.';

/** Removes the selected lines, or part of one, from the ticket. The table list places them on another. */
export async function splitLines(options: LineActionOptions, visit: SaleVisit): Promise<void> {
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
    const taken = await takeOffHold(ticket);
    if (taken && isHeld(taken)) return fail('Adisyon askidan alinamadi', SPLIT_FAILED);
    const stored = taken && (await storeTicket(taken));
    if (!stored) return getAlertService().error('Ürünler gönderilemedi.');

    // `to` is the quantity that stays on the ticket: a line of 5 with 2 to split gives `from` 5
    // and `to` 3. A line without an id is left out, which makes this list shorter than the
    // selection, so the length check below ends the split before any earlier one is returned.
    const changes = selection.flatMap((line) =>
      line.id ? { lineId: line.id, from: line.quantity, to: line.quantity - splitQuantity(line) } : [],
    );
    // An earlier split's lines go back first, because returning them changes the quantities.
    const isReady = changes.length === selection.length && (await returnSplitsOf(ticketId));
    if (visit.isOver) return;
    if (!isReady) return fail('Urun bolme basarisiz', SPLIT_FAILED);

    const lineIds = changes.map(({ lineId }) => lineId);
    const splitItems = selection.map((line) => toSplitCopy(line, splitQuantity(line)));
    const split = { ticketId, head: toTicketHead(stored), lines: splitItems, changes };
    // The request sets absolute quantities, so it would undo what another till did to the lines. And taking what has been
    // paid for off the ticket would have it charged again.
    const isPossible = (bill: Ticket) => isUnpaidPart(bill, selection);
    const isOutdated = (copy: Ticket) => stopIfChanged(stored, copy, { lineIds, isPossible });
    const outcome = await takeSplit(split, isOutdated);
    if (outcome === 'failed') return fail('Urun bolme basarisiz', SPLIT_FAILED);
    if (outcome === 'outdated') {
      options.setSelectedTicketItems([]);
      return options.setShowProductActions(false);
    }
    // By now the units are off the ticket, so they have to be put back. The check before the
    // request can simply return, because this split has not taken anything at that point.
    if (visit.isOver) return await releaseSplit(splitItems);
    options.onNavigate?.('/table-order', {
      splitMode: true,
      splitTicketSelectTableStatus: true,
      splitTicketSelectTableChangeStatus: true,
      selectTableWithTicket: false,
      splitItems,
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

const toTicketHead = ({ tableId, tableName, departmentId, departmentType, businessDate }: Ticket) => ({
  tableId,
  tableName,
  departmentId,
  departmentType,
  businessDate,
});

/**
 * Without a `stateQuantity` the whole line is split. For a quantity of 5, a `stateQuantity` of 2
 * gives 2, 0 gives 5 and 7 is cut to 5. A line without units gives 0, which is refused before any
 * request.
 */
const splitQuantity = ({ stateQuantity, quantity }: TicketItem) =>
  clamp(stateQuantity || quantity, 0, quantity);

/**
 * The copy starts unsent and without a state, whatever the source line has been through, but it
 * keeps that line's `id`. `salesCount` is cleared before `withQuantity` runs, so that units
 * already paid for do not count against the copy.
 */
const toSplitCopy = (line: TicketItem, quantity: number): TicketItem => ({
  ...withQuantity({ ...line, salesCount: 0 }, quantity),
  ...stateFlags(),
  // A line can be split more than once, and each copy is stored separately.
  transactionId: `temp-${Date.now()}-${Math.random()}`,
  stateQuantity: 0,
  isSendDb: false,
  isNew: true,
  isSelected: false,
  state: TicketItemState.None,
  reasonId: undefined,
  additionalReason: undefined,
});
