/*
 * Builds the cancel, waste and return handlers of a ticket's lines. Waste and return share one
 * path, `changeSentLines`, and differ only in the texts, state code and service call that `WASTE`
 * and `VOID` supply. That path checks the selection, then opens a reason dialog, changes part of a
 * line or sends whole lines. Return also works as a toggle, since lines that are all returned
 * already go to `takeStateBack`.
 */
import { ticketItemService } from '../../../data/tickets/ticketItemService';
import { isLineInState } from '../../../data/tickets/ticketTotals';
import type { TicketItem } from '../../../data/tickets/ticketTypes';
import { cancelLines } from './cancelLines';
import { changeOnce } from './changeOnce';
import { changePartOfLine } from './changePartOfLine';
import { hasReasons, type Latest, type LineActionOptions, report, sentIds } from './lineActionTools';
import { getStateString, isPartialStateApplicable, LineStateCode, withLineState } from './lineStates';
import { takeStateBack, type Undo } from './takeStateBack';

/** Cancel, waste and return of lines, whole or in part. */
export const stateActions = (latest: Latest) => ({
  // `latest()` is called when a handler runs, not when the handlers are built, so each click works
  // on the current ticket and selection.
  handleCancelItem: () => cancelLines(latest()),
  handleWasteItem: () => changeSentLines(latest(), WASTE),
  handleVoidItem: () => {
    const options = latest();
    const selection = options.selectedTicketItems;
    // `every` is true for an empty list, so without the length check an empty selection would
    // count as an undo instead of reaching the "nothing selected" warning.
    const isUndo = selection.length > 0 && selection.every((line) => line.isReturned);
    return isUndo ? takeStateBack(options, RETURN) : changeSentLines(options, VOID);
  },
});

const RETURN: Undo = {
  action: 'voidItem',
  title: 'İade',
  entry: 'Iade',
  traces: { voidReason: undefined, reasonId: undefined },
};

/** An action on lines that the cloud has; the texts are its own. */
interface SentLineAction {
  action: string;
  word: string;
  code: LineStateCode;
  reasons: 'waste' | 'void';
  send: (ticketId: string, ids: string[]) => Promise<boolean>;
  /**
   * Each pair holds the log text first and the message for the user second; `refuse` unpacks them
   * in that order.
   */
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
  send: (ticketId, ids) => ticketItemService.wasteTicketItem(ticketId, ids),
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
  send: (ticketId, ids) => ticketItemService.voidTicketItem(ticketId, ids),
  inState: ['Islem gormus urunler iade edilemez', 'İşlem görmüş ürünler iade edilemez.'],
  unsent: ['Gonderilmemis urunler iade edilemez', 'Sadece gönderilmiş ürünler iade edilebilir.'],
  title: 'İade',
  entry: 'Iade',
};

async function changeSentLines(options: LineActionOptions, texts: SentLineAction): Promise<void> {
  const { ticket, selectedTicketItems: selection } = options;
  const { action, word, code } = texts;
  const refuse = ([entry, toast]: [string, string], lines: TicketItem[]) =>
    report('warn', `${action}: ${entry}`, toast, { count: lines.length });

  if (!selection.length)
    return refuse(['Urun secilmedi', `Lütfen ${word} edilecek ürünleri seçin.`], selection);
  // One unsuitable line refuses the whole selection. With three lines of which one is unsent,
  // nothing is sent and the warning reports a count of 1.
  const inState = selection.filter(isLineInState);
  if (inState.length) return refuse(texts.inState, inState);
  const unsent = selection.filter((line) => !line.isSendDb);
  if (unsent.length) return refuse(texts.unsent, unsent);

  // When reasons exist, the dialog takes over and this call ends without sending anything. The
  // selection is left in place, unlike at the end of the function. This comes before the partial
  // check, so a partial change goes through the dialog too.
  if (await hasReasons(texts.reasons)) {
    options.triggerTicketChange?.();
    return texts.reasons === 'waste' ? options.setShowWasteModal(true) : options.setShowVoidModal(true);
  }
  if (isPartialStateApplicable(selection, ticket.id)) return changePartOfLine(options, action, word, code);

  const itemIds = sentIds(selection);
  const about = { ticketId: ticket.id, itemIds };
  if (ticket.id && itemIds.length) {
    const { id: ticketId } = ticket;
    const send = () => texts.send(ticketId, itemIds);
    const isChanged = (line: TicketItem) => line.state === getStateString(code);
    // `changeOnce` gets both the call and a test for lines already in the target state. The ticket
    // is updated unless the result is 'failed'.
    if ((await changeOnce(options, itemIds, send, isChanged)) !== 'failed') {
      options.setTicket((current) => withLineState(current, itemIds, getStateString(code)));
      report('info', `${action}: ${texts.entry} islemi basarili`, `${texts.title} işlemi başarılı.`, about);
    } else {
      report(
        'error',
        `${action}: ${texts.entry} islemi basarisiz`,
        `${texts.title} işlemi başarısız.`,
        about,
      );
    }
  }
  // Reached after success and failure alike, while the refusals above return early and keep the
  // selection.
  options.setSelectedTicketItems([]);
}
