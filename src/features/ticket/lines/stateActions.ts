import { lineRequests } from '@/data/tickets/lineRequests';
import { isLineInState, recomputeTicket } from '@/data/tickets/ticketTotals';
import { type TicketItem, TicketItemState } from '@/data/tickets/ticketTypes';
import type { WriteOutcome } from '@/data/tickets/writes/changeOnce';
import { isPossiblyStored } from '@/data/tickets/writes/storedLines';
import { resolveTicket } from '../sending/storeTicket';
import { changeLines, isOneOf } from './changeLines';
import { changePartOfLine } from './changePartOfLine';
import { areLinesChanged, changeSentLines } from './changeSentLines';
import { hasReasons, type Latest, type LineActionOptions, report, sentIds } from './lineAction';
import {
  getStateString,
  isPartialStateApplicable,
  LineStateCode,
  stateFlags,
  withLineState,
} from './lineStates';
import { resetOnCloud, type Undo, undoLineState } from './undoLineState';

/** Cancels, wastes or returns lines, whole or in part. */
export const stateActions = (latest: Latest) => ({
  handleCancelItem: () => cancelLines(latest()),
  handleWasteItem: () => applyLineState(latest(), WASTE),
  handleVoidItem: () => {
    const options = latest();
    const selection = options.selectedTicketItems;
    const isUndo = selection.length > 0 && selection.every((line) => line.isReturned);
    return isUndo ? undoLineState(options, RETURN) : applyLineState(options, VOID);
  },
});

const RETURN: Undo = {
  action: 'voidItem',
  title: 'İade',
  entry: 'Iade',
  clearedFields: { voidReason: undefined, reasonId: undefined },
};

/** Describes an action on stored lines, with its log and toast texts. */
interface SentLineAction {
  action: string;
  word: string;
  code: LineStateCode;
  reasons: 'waste' | 'void';
  send: (ticketId: string, ids: string[]) => Promise<WriteOutcome>;
  inState: [entry: string, toast: string];
  unsent: [entry: string, toast: string];
  title: string;
  entry: string;
}

const WASTE: SentLineAction = {
  action: 'wasteItem',
  word: 'zayi',
  code: LineStateCode.Wasted,
  reasons: 'waste',
  send: lineRequests.waste,
  inState: ['Islem gormus urunler zayi yapilamaz', 'İşlem görmüş ürünler zayi yapılamaz.'],
  unsent: ['Gonderilmemis urunler zayi yapilamaz', 'Sadece gönderilmiş ürünler zayi yapılabilir.'],
  title: 'Zayi',
  entry: 'Zayi',
};

const VOID: SentLineAction = {
  action: 'voidItem',
  word: 'iade',
  code: LineStateCode.Returned,
  reasons: 'void',
  send: lineRequests.return,
  inState: ['Islem gormus urunler iade edilemez', 'İşlem görmüş ürünler iade edilemez.'],
  unsent: ['Gonderilmemis urunler iade edilemez', 'Sadece gönderilmiş ürünler iade edilebilir.'],
  title: 'İade',
  entry: 'Iade',
};

async function applyLineState(options: LineActionOptions, change: SentLineAction): Promise<void> {
  const { ticket, selectedTicketItems: selection } = options;
  const { action, word, code } = change;
  const refuse = ([entry, toast]: [string, string], lines: TicketItem[]) =>
    report('warn', `${action}: ${entry}`, toast, { count: lines.length });

  if (!selection.length)
    return refuse(['Urun secilmedi', `Lütfen ${word} edilecek ürünleri seçin.`], selection);
  const inState = selection.filter(isLineInState);
  if (inState.length) return refuse(change.inState, inState);
  const unsent = selection.filter((line) => !line.isSendDb);
  if (unsent.length) return refuse(change.unsent, unsent);

  if (await hasReasons(change.reasons)) {
    options.triggerTicketChange?.();
    return change.reasons === 'waste' ? options.setShowWasteModal(true) : options.setShowVoidModal(true);
  }
  if (isPartialStateApplicable(selection, ticket.id)) return changePartOfLine(options, action, word, code);

  const itemIds = sentIds(selection);
  const about = { ticketId: ticket.id, itemIds };
  if (ticket.id && itemIds.length) {
    const { id: ticketId } = ticket;
    const send = () => change.send(ticketId, itemIds);
    const isApplied = areLinesChanged(itemIds, (line) => line.state === getStateString(code));
    const outcome = await changeSentLines(ticket, { ticketId, lineIds: itemIds, send, isApplied });
    if (outcome === 'sent' || outcome === 'found') {
      options.setTicket((current) => withLineState(current, itemIds, getStateString(code)));
      report('info', `${action}: ${change.entry} islemi basarili`, `${change.title} işlemi başarılı.`, about);
    } else if (outcome === 'failed') {
      report(
        'error',
        `${action}: ${change.entry} islemi basarisiz`,
        `${change.title} işlemi başarısız.`,
        about,
      );
    }
  }
  options.setSelectedTicketItems([]);
}

/** Resets lines that have a state, removes unsent ones and cancels the rest on the server. */
async function cancelLines(options: LineActionOptions): Promise<void> {
  const { selectedTicketItems, setTicket, setSelectedTicketItems } = options;
  let { ticket } = options;
  let selection = selectedTicketItems;
  // Dropping such a line only on the device would leave it on the bill.
  if (selection.some(isPossiblyStored)) {
    const resolved = await resolveTicket(ticket);
    if (!resolved) {
      return report('error', 'cancelItem: Urun iptal edilemedi', 'Ürün iptal edilemedi.', {
        ticketId: ticket.id,
      });
    }
    ticket = resolved;
    selection = resolved.products.filter(isOneOf(selection));
  }
  if (!selection.length) {
    return report('warn', 'cancelItem: Urun secilmedi', 'Lütfen iptal edilecek ürünleri seçin.');
  }
  if (isPartialStateApplicable(selection, ticket.id)) {
    return changePartOfLine(options, 'cancelItem', 'iptal', LineStateCode.Canceled);
  }

  const inState = selection.filter(isLineInState);
  const resetIds = sentIds(inState);
  if (ticket.id && resetIds.length) {
    const outcome = await resetOnCloud(ticket, ticket.id, resetIds);
    if (outcome === 'outdated') return setSelectedTicketItems([]);
    if (outcome !== 'failed') setTicket((current) => withLineState(current, resetIds));
  }
  const localInState = inState.filter((line) => !line.isSendDb);
  if (localInState.length) {
    const isTarget = isOneOf(localInState);
    setTicket((current) =>
      recomputeTicket(changeLines(current, isTarget, () => ({ ...stateFlags(), giftReason: undefined }))),
    );
  }

  const open = selection.filter((line) => !isLineInState(line));
  const unsent = open.filter((line) => !line.isSendDb);
  if (unsent.length) {
    const isTarget = isOneOf(unsent);
    setTicket((current) =>
      recomputeTicket({ ...current, products: current.products.filter((line) => !isTarget(line)) }),
    );
    const about = { count: unsent.length };
    report('info', 'cancelItem: Yeni urunler lokal silindi', 'Seçili ürünler iptal edildi.', about);
  }

  const itemIds = sentIds(open);
  if (ticket.id && itemIds.length) {
    const { id: ticketId } = ticket;
    const about = { ticketId, itemIds };
    const send = () => lineRequests.cancel(ticketId, itemIds);
    const isApplied = areLinesChanged(itemIds, (line) => line.isCanceled === true);
    const outcome = await changeSentLines(ticket, { ticketId, lineIds: itemIds, send, isApplied });
    if (outcome === 'sent' || outcome === 'found') {
      setTicket((current) => withLineState(current, itemIds, TicketItemState.Canceled));
      report('info', 'cancelItem: Gonderilmis urunler iptal edildi', 'Seçili ürünler iptal edildi.', about);
    } else if (outcome === 'failed') {
      report('error', 'cancelItem: Urun iptal edilemedi', 'Ürün iptal edilemedi.', about);
    }
  }
  setSelectedTicketItems([]);
}
