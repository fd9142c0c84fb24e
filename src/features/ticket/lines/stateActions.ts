/*
 * Turns cancelling, wasting and returning into changes of the selected lines. Waste and return
 * share one path, which refuses unsuitable selections, opens a reason dialog if there are reasons
 * and otherwise applies the state. Cancelling accepts a mixed selection and sorts its lines by
 * their state and by whether they were sent. The handlers call `latest()` when they run, so they
 * work on the ticket and selection of that moment.
 */
import { isLineInState, recomputeTicket } from '@/data/tickets/ticketTotals';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { isPossiblyStored } from '@/data/tickets/writes/storedLines';
import { resolveTicket } from '../sending/storeTicket';
import { applyState, undoState } from './applyState';
import { isOneOf } from './changeLines';
import { deselect, hasReasons, type Latest, type LineActionOptions, openReasons, report } from './lineAction';
import { LINE_TEXTS, type LineMessage } from './lineTexts';
import { resetLineState } from './sendLineState';

/** Cancels, wastes or returns lines, whole or in part. */
export const stateActions = (latest: Latest) => ({
  handleCancelItem: () => cancelLines(latest()),
  handleWasteItem: () => applyToSent(latest(), WASTE),
  handleVoidItem: () => {
    const options = latest();
    const selection = options.selectedTicketItems;
    // The length check is needed because `every` is true for an empty selection. If only some of
    // the lines are returned, nothing is undone and the selection goes to `applyToSent`.
    const isUndo = selection.length > 0 && selection.every((line) => line.isReturned);
    return isUndo
      ? undoState(options, LINE_TEXTS.return, { voidReason: undefined, reasonId: undefined })
      : applyToSent(options, VOID);
  },
});

const WASTE = {
  texts: LINE_TEXTS.waste,
  state: 'Wasted',
  reasons: 'waste',
  dialog: 'setShowWasteModal',
} as const;
const VOID = {
  texts: LINE_TEXTS.return,
  state: 'Returned',
  reasons: 'void',
  dialog: 'setShowVoidModal',
} as const;

async function applyToSent(options: LineActionOptions, action: typeof WASTE | typeof VOID): Promise<void> {
  const { selectedTicketItems: selection } = options;
  const { texts, state, reasons, dialog } = action;
  const refuse = (text: LineMessage, lines: TicketItem[]) => report('warn', ...text, { count: lines.length });

  if (!selection.length) return refuse(texts.none, selection);
  const inState = selection.filter(isLineInState);
  if (inState.length) return refuse(texts.inState, inState);
  const unsent = selection.filter((line) => !line.isSendDb);
  if (unsent.length) return refuse(texts.unsent, unsent);

  // When there are reasons to choose from, no state is applied here. The selection is kept,
  // because the dialog still needs it.
  if (await hasReasons(reasons)) return openReasons(options, dialog);
  await applyState(options, state, texts);
}

/** Resets lines that have a state, removes unsent ones and cancels the rest on the server. */
async function cancelLines(options: LineActionOptions): Promise<void> {
  const { selectedTicketItems, setTicket } = options;
  let { ticket } = options;
  let selection = selectedTicketItems;
  // Dropping such a line only on the device would leave it on the bill.
  if (selection.some(isPossiblyStored)) {
    const resolved = await resolveTicket(ticket);
    if (!resolved) return report('error', ...LINE_TEXTS.cancel.failed, { ticketId: ticket.id });
    ticket = resolved;
    // Storing can give a line a new id, so the selection is looked up again in the resolved
    // ticket. The old objects would lack the id that the cancel request has to name.
    selection = resolved.products.filter(isOneOf(selection));
  }
  if (!selection.length) {
    return report('warn', 'cancelItem: Urun secilmedi', 'Lütfen iptal edilecek ürünleri seçin.');
  }

  const inState = selection.filter(isLineInState);
  await resetLineState(ticket, inState, { giftReason: undefined }, setTicket);

  const open = selection.filter((line) => !isLineInState(line));
  const unsent = open.filter((line) => !line.isSendDb);
  if (unsent.length) {
    const isTarget = isOneOf(unsent);
    // The updater filters the ticket as it is now and not the local `ticket`, because the reset
    // above was waited for and may have changed what is shown.
    setTicket((current) =>
      recomputeTicket({ ...current, products: current.products.filter((line) => !isTarget(line)) }),
    );
    const about = { count: unsent.length };
    report('info', 'cancelItem: Yeni urunler lokal silindi', 'Seçili ürünler iptal edildi.', about);
  }
  await applyState({ ...options, ticket, selectedTicketItems: open }, 'Canceled', LINE_TEXTS.cancel);
  deselect(options);
}
