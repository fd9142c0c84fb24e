/*
 * Sorts the selected lines by whether they carry a state and whether the cloud has them, and
 * treats each group differently. Lines in a state only lose that state, unsent open lines leave
 * the ticket, and sent open lines are cancelled on the cloud. A selection that qualifies for a
 * partial change goes to `changePartOfLine` instead, and none of these steps run.
 */
import { ticketItemService } from '../../../data/tickets/ticketItemService';
import { isLineInState, recomputeTicket } from '../../../data/tickets/ticketTotals';
import { TicketItemState } from '../../../data/tickets/ticketTypes';
import { changeOnce, resetOnCloud } from './changeOnce';
import { changePartOfLine } from './changePartOfLine';
import { type LineActionOptions, report, sentIds } from './lineActionTools';
import {
  changeLines,
  isOneOf,
  isPartialStateApplicable,
  LineStateCode,
  stateFlags,
  withLineState,
} from './lineStates';

/** Takes back the states of the selected lines, drops what was not sent, and cancels the rest on the cloud. */
export async function cancelLines(options: LineActionOptions): Promise<void> {
  const { ticket, selectedTicketItems: selection, setTicket, setSelectedTicketItems } = options;
  if (!selection.length) {
    return report('warn', 'cancelItem: Urun secilmedi', 'Lütfen iptal edilecek ürünleri seçin.');
  }
  if (isPartialStateApplicable(selection, ticket.id)) {
    return changePartOfLine(options, 'cancelItem', 'iptal', LineStateCode.Canceled);
  }

  // All groups are filtered from the selection as it was at the start. A line whose state is taken
  // back here is therefore not cancelled in the same call; that takes a second one.
  const inState = selection.filter(isLineInState);
  const resetIds = sentIds(inState);
  if (ticket.id && resetIds.length && (await resetOnCloud(options, resetIds))) {
    setTicket((current) => withLineState(current, resetIds));
  }
  // The cloud does not know these lines, so clearing their flags and gift reason locally is
  // enough.
  const localInState = inState.filter((line) => !line.isSendDb);
  if (localInState.length) {
    const isMeant = isOneOf(localInState);
    setTicket((current) =>
      recomputeTicket(changeLines(current, isMeant, () => ({ ...stateFlags(), giftReason: undefined }))),
    );
  }

  const open = selection.filter((line) => !isLineInState(line));
  const unsent = open.filter((line) => !line.isSendDb);
  if (unsent.length) {
    const isMeant = isOneOf(unsent);
    setTicket((current) =>
      recomputeTicket({ ...current, products: current.products.filter((line) => !isMeant(line)) }),
    );
    const about = { count: unsent.length };
    report('info', 'cancelItem: Yeni urunler lokal silindi', 'Seçili ürünler iptal edildi.', about);
  }

  const itemIds = sentIds(open);
  if (ticket.id && itemIds.length) {
    const { id: ticketId } = ticket;
    const about = { ticketId, itemIds };
    const cancel = () => ticketItemService.cancelTicketItem(ticketId, itemIds);
    // Any outcome other than 'failed' counts as cancelled, and only then is the ticket marked. The
    // last argument recognises a line that already carries the cancellation.
    if ((await changeOnce(options, itemIds, cancel, (line) => line.isCanceled === true)) !== 'failed') {
      setTicket((current) => withLineState(current, itemIds, TicketItemState.Canceled));
      report('info', 'cancelItem: Gonderilmis urunler iptal edildi', 'Seçili ürünler iptal edildi.', about);
    } else {
      report('error', 'cancelItem: Urun iptal edilemedi', 'Ürün iptal edilemedi.', about);
    }
  }
  setSelectedTicketItems([]);
}
