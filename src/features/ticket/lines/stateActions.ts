import { isLineInState, recomputeTicket } from '@/data/tickets/ticketTotals';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { isPossiblyStored } from '@/data/tickets/writes/storedLines';
import { resolveTicket } from '../sending/storeTicket';
import { changeLines, isOneOf } from './changeLines';
import { hasReasons, type Latest, type LineActionOptions, report, sentIds } from './lineAction';
import { isPartialStateApplicable, type LineState, stateFlags, withLineState } from './lineStates';
import { LINE_TEXTS, type Said } from './lineTexts';
import { applyState, reportState, sendLineState } from './sendLineState';
import { resetOnCloud, undoLineState } from './undoLineState';

/** Cancels, wastes or returns lines, whole or in part. */
export const stateActions = (latest: Latest) => ({
  handleCancelItem: () => cancelLines(latest()),
  handleWasteItem: () => applyLineState(latest(), WASTE),
  handleVoidItem: () => {
    const options = latest();
    const selection = options.selectedTicketItems;
    const isUndo = selection.length > 0 && selection.every((line) => line.isReturned);
    return isUndo
      ? undoLineState(options, LINE_TEXTS.return, { voidReason: undefined, reasonId: undefined })
      : applyLineState(options, VOID);
  },
});

interface SentLineAction {
  texts: Record<keyof typeof LINE_TEXTS.waste, Said>;
  state: LineState['state'];
  reasons: 'waste' | 'void';
}

const WASTE: SentLineAction = { texts: LINE_TEXTS.waste, state: 'Wasted', reasons: 'waste' };
const VOID: SentLineAction = { texts: LINE_TEXTS.return, state: 'Returned', reasons: 'void' };

async function applyLineState(options: LineActionOptions, change: SentLineAction): Promise<void> {
  const { selectedTicketItems: selection } = options;
  const { texts, state } = change;
  const refuse = (text: Said, lines: TicketItem[]) => report('warn', ...text, { count: lines.length });

  if (!selection.length) return refuse(texts.none, selection);
  const inState = selection.filter(isLineInState);
  if (inState.length) return refuse(texts.inState, inState);
  const unsent = selection.filter((line) => !line.isSendDb);
  if (unsent.length) return refuse(texts.unsent, unsent);

  if (await hasReasons(change.reasons)) {
    options.triggerTicketChange?.();
    return change.reasons === 'waste' ? options.setShowWasteModal(true) : options.setShowVoidModal(true);
  }
  await applyState(options, state, texts);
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
    return applyState(options, 'Canceled', LINE_TEXTS.cancel);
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
    const outcome = await sendLineState(ticket, itemIds, { state: 'Canceled' }, setTicket);
    reportState(outcome, LINE_TEXTS.cancel, { ticketId: ticket.id, itemIds });
  }
  setSelectedTicketItems([]);
}
