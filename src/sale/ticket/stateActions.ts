/*
 * Turns a selection of lines into a state change, on the cloud first where the lines are known
 * there, then on the ticket in hand. Waste and return share changeSentLines, steered by a constant
 * with their code and texts. Cancelling has its own path, because it also accepts unsent lines and
 * lines already in a state. Local changes are functions of the current ticket, since it may have
 * changed while the cloud was answering.
 */
import { ticketItemService } from '../../data/tickets/ticketItemService';
import { isLineInState, recomputeTicket } from '../../data/tickets/ticketTotals';
import { type Ticket, type TicketItem, TicketItemState } from '../../data/tickets/ticketTypes';
import {
  hasReasons,
  type Latest,
  type LineActionOptions,
  report,
  reportError,
  resetOnCloud,
  sentIds,
} from './lineActionTools';
import {
  applyPartialStateLocally,
  changeLines,
  getStateString,
  handlePartialStateChange,
  isOneOf,
  isPartialStateApplicable,
  LineStateCode,
  stateFlags,
  withGiftedTotals,
} from './lineStates';

/** Cancel, waste and return of lines, whole or in part. */
export const stateActions = (latest: Latest) => ({
  handleCancelItem: () => cancelLines(latest()),
  handleWasteItem: () => changeSentLines(latest(), WASTE),
  handleVoidItem: () => {
    const options = latest();
    const selection = options.selectedTicketItems;
    // The length check matters because every() is true for an empty list, which would start an
    // undo instead of the warning. One selected line that is not returned makes it a new return.
    const isUndo = selection.length > 0 && selection.every((line) => line.isReturned);
    return isUndo ? takeStateBack(options, RETURN) : changeSentLines(options, VOID);
  },
});

/** Changes the chosen units of the one selected line, which the cloud splits off. */
export async function changePartOfLine(
  { ticket, selectedTicketItems, setTicket, setSelectedTicketItems }: LineActionOptions,
  action: string,
  word: string,
  code: LineStateCode,
  withTotals: (ticket: Ticket) => Ticket = recomputeTicket,
): Promise<void> {
  // Needs a selected line; the callers here make sure with isPartialStateApplicable.
  const [line] = selectedTicketItems;
  const { id: itemId = '', stateQuantity = 0 } = line;
  const about = { ticketId: ticket.id, itemId };
  const { success, data } = await handlePartialStateChange(ticket.id ?? '', line, code);
  if (success) {
    // The cloud's answer is passed along, so the local split can use what it returned.
    setTicket((current) => withTotals(applyPartialStateLocally(current, itemId, stateQuantity, code, data)));
    const toast = `Kısmi ${word} işlemi başarılı.`;
    report('info', `${action}: Kismi ${word} basarili`, toast, { ...about, stateQuantity });
  } else {
    report('error', `${action}: Kismi ${word} basarisiz`, `Kısmi ${word} işlemi başarısız.`, about);
  }
  // The selection is cleared after a failure too, unlike in takeStateBack.
  setSelectedTicketItems([]);
}

/** What is said when a state is taken back, and which of its traces go with it. */
interface Undo {
  /**
   * Here action and entry go into the log and title into the toast: a return taken back logs
   * "voidItem: Iade geri alindi" and shows "İade geri alındı."
   */
  action: string;
  title: string;
  entry: string;
  traces: Partial<TicketItem>;
}

/**
 * The ticket changes only after the cloud has agreed. A refusal or an error returns early, with
 * states and selection kept, so the user can try again. Without a ticket id or sent lines the
 * cloud is not asked at all.
 */
export async function takeStateBack(
  options: LineActionOptions,
  { action, title, entry, traces }: Undo,
): Promise<void> {
  const { ticket, selectedTicketItems: selection, setTicket, setSelectedTicketItems } = options;
  const itemIds = sentIds(selection);
  const about = { ticketId: ticket.id, itemIds };
  try {
    if (ticket.id && itemIds.length && !(await resetOnCloud(ticket.id, itemIds))) {
      report('error', `${action}: ${entry} geri alma basarisiz`, `${title} geri alma başarısız.`, about);
      return;
    }
  } catch (error) {
    const text = `${title} geri alma sırasında hata oluştu.`;
    reportError(`${action}: ${entry} geri alma hatasi`, text, { ticketId: ticket.id }, error);
    return;
  }
  // The traces are spread after the flags, so they win where both name a field.
  setTicket((current) =>
    withGiftedTotals(changeLines(current, isOneOf(selection), () => ({ ...stateFlags(), ...traces }))),
  );
  setSelectedTicketItems([]);
  report('info', `${action}: ${entry} geri alindi`, `${title} geri alındı.`, {
    ticketId: ticket.id,
    count: selection.length,
  });
}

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
  /**
   * Chooses both the list of reasons to look up and the dialog that opens when there are some.
   */
  reasons: 'waste' | 'void';
  send: (ticketId: string, ids: string[]) => Promise<boolean>;
  /**
   * The first text is for the log, the second for the user.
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

/**
 * One unsuitable line refuses the whole selection: with three lines of which one is already in a
 * state, nothing changes and the logged count is 1.
 */
async function changeSentLines(options: LineActionOptions, texts: SentLineAction): Promise<void> {
  const { ticket, selectedTicketItems: selection } = options;
  const { action, word, code } = texts;
  const refuse = ([entry, toast]: [string, string], lines: TicketItem[]) =>
    report('warn', `${action}: ${entry}`, toast, { count: lines.length });

  if (!selection.length)
    return refuse(['Urun secilmedi', `Lütfen ${word} edilecek ürünleri seçin.`], selection);
  const inState = selection.filter(isLineInState);
  if (inState.length) return refuse(texts.inState, inState);
  const unsent = selection.filter((line) => !line.isSendDb);
  if (unsent.length) return refuse(texts.unsent, unsent);

  // When reasons exist, the dialog takes over: nothing is sent from here and the selection stays
  // for it.
  if (await hasReasons(texts.reasons)) {
    options.triggerTicketChange?.();
    return texts.reasons === 'waste' ? options.setShowWasteModal(true) : options.setShowVoidModal(true);
  }
  // Comes after the question of reasons, so a partial change is made directly only when there is
  // none to choose.
  if (isPartialStateApplicable(selection, ticket.id)) return changePartOfLine(options, action, word, code);

  const itemIds = sentIds(selection);
  const about = { ticketId: ticket.id, itemIds };
  if (ticket.id && itemIds.length) {
    if (await texts.send(ticket.id, itemIds)) {
      // Runs only after the cloud has accepted, so a refusal leaves the lines as they were.
      options.setTicket((current) => withState(current, itemIds, getStateString(code)));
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
  options.setSelectedTicketItems([]);
}

/** Takes back the states of the selected lines, drops what was not sent, and cancels the rest on the cloud. */
async function cancelLines(options: LineActionOptions): Promise<void> {
  // Sorts the selection into lines in a state, unsent ones and sent ones. With a sent gift, a new
  // tea and a sent coffee selected, the gift loses its state, the tea disappears and the coffee is
  // cancelled on the cloud.
  const { ticket, selectedTicketItems: selection, setTicket, setSelectedTicketItems } = options;
  if (!selection.length) {
    return report('warn', 'cancelItem: Urun secilmedi', 'Lütfen iptal edilecek ürünleri seçin.');
  }
  if (isPartialStateApplicable(selection, ticket.id)) {
    return changePartOfLine(options, 'cancelItem', 'iptal', LineStateCode.Canceled);
  }

  const inState = selection.filter(isLineInState);
  const resetIds = sentIds(inState);
  if (ticket.id && resetIds.length && (await resetOnCloud(ticket.id, resetIds))) {
    setTicket((current) => withState(current, resetIds));
  }
  // The cloud has no record of these lines, so their state is cleared on the ticket alone.
  const localInState = inState.filter((line) => !line.isSendDb);
  if (localInState.length) {
    const isMeant = isOneOf(localInState);
    setTicket((current) =>
      recomputeTicket(changeLines(current, isMeant, () => ({ ...stateFlags(), giftReason: undefined }))),
    );
  }

  // Judged by the selection as it was at the start, so a line whose state was just taken back is
  // not cancelled in the same run.
  const open = selection.filter((line) => !isLineInState(line));
  const unsent = open.filter((line) => !line.isSendDb);
  if (unsent.length) {
    const isMeant = isOneOf(unsent);
    // Unsent lines are removed outright, while sent ones stay on the ticket marked as cancelled.
    setTicket((current) =>
      recomputeTicket({ ...current, products: current.products.filter((line) => !isMeant(line)) }),
    );
    const about = { count: unsent.length };
    report('info', 'cancelItem: Yeni urunler lokal silindi', 'Seçili ürünler iptal edildi.', about);
  }

  const itemIds = sentIds(open);
  if (ticket.id && itemIds.length) {
    const about = { ticketId: ticket.id, itemIds };
    if (await ticketItemService.cancelTicketItem(ticket.id, itemIds)) {
      setTicket((current) => withState(current, itemIds, TicketItemState.Canceled));
      report('info', 'cancelItem: Gonderilmis urunler iptal edildi', 'Seçili ürünler iptal edildi.', about);
    } else {
      report('error', 'cancelItem: Urun iptal edilemedi', 'Ürün iptal edilemedi.', about);
    }
  }
  setSelectedTicketItems([]);
}

/**
 * Called without a state it clears the flags, as after a reset. Totals are recomputed in the same
 * step, so lines and amounts change together.
 */
const withState = (ticket: Ticket, ids: string[], state?: TicketItemState): Ticket =>
  recomputeTicket(
    changeLines(
      ticket,
      ({ id }) => ids.includes(id ?? ''),
      () => stateFlags(state),
    ),
  );
