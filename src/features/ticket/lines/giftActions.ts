/*
 * Gifts the selected lines, or takes the gift back, and shrinks fixed discounts that no longer fit
 * the bill. A gift passes the checks first and then takes one of four ways: part of a line, whole
 * lines on a stored ticket, the reason dialog, or a change on the device only. When reasons are
 * asked for, the gift itself is left to the dialog, and the discounts are adjusted in a separate
 * call afterwards. Both steps use the same sums of what stays on the bill.
 */
import { getAlertService } from '@/core/ports/alertService';
import { formatLira } from '@/core/utils/amounts';
import { discountService } from '@/data/tickets/discountService';
import { ticketService } from '@/data/tickets/ticketService';
import {
  calculateProductGrossTotal,
  getAmountDiscounts,
  isLineInState,
  recomputeTicket,
  scaleDiscounts,
  scaledDiscountsText,
} from '@/data/tickets/ticketTotals';
import { getDefaultCurrencyId } from '../discounts/defaultCurrency';
import { placeNewLines } from '../sending/placeNewLines';
import { withCloudCopy } from '../sending/reloadTicket';
import { storeTicket } from '../sending/storeTicket';
import { applyState, reportState, undoState } from './applyState';
import { isOneOf } from './changeLines';
import {
  deselect,
  hasReasons,
  type Latest,
  type LineActionOptions,
  openReasons,
  report,
  reportError,
  sentIds,
} from './lineAction';
import { applyLocalGift, isPartialStateApplicable, withGiftedTotals } from './lineStates';
import { LINE_TEXTS } from './lineTexts';
import { sendLineState } from './sendLineState';

/**
 * `latest()` is called on each action, so a handler works with the current ticket and selection
 * even if it was created earlier.
 */
export const giftActions = (latest: Latest) => ({
  handleGiftItem: () => giftLines(latest()),
  updateDiscountAfterGift: () => shrinkDiscounts(latest()),
});

async function giftLines(options: LineActionOptions): Promise<void> {
  const { ticket, selectedTicketItems: selection } = options;
  if (!selection.length) {
    return report('warn', 'giftItem: Urun secilmedi', 'Lütfen ikram edilecek ürünleri seçin.');
  }
  // The action is a toggle: if all selected lines are gifts, it undoes them. This must come before
  // the state check below, which could otherwise refuse gifted lines.
  if (selection.every((line) => line.isGifted)) {
    return undoState(options, LINE_TEXTS.gift, { giftReason: undefined });
  }
  const inState = selection.filter(isLineInState);
  if (inState.length) {
    const entry = 'giftItem: Islem gormus urunler ikram edilemez';
    return report('warn', entry, 'İşlem görmüş ürünler ikram edilemez.', { count: inState.length });
  }
  // Asked before anything is stored or changed, so a refusal leaves the ticket and the selection
  // as they were.
  if (!(await isShortfallAccepted(options))) return;

  const asksReason = await hasReasons('gift');
  // Chosen units go this short way only if no reason is needed. With reasons, a stored ticket
  // still goes through giftOnCloud, which opens the dialog.
  if (!asksReason && isPartialStateApplicable(selection, ticket.id)) {
    return applyState(options, 'Gifted', LINE_TEXTS.gift);
  }
  if (ticket.id) return giftOnCloud(options, ticket.id, asksReason);
  return asksReason ? openReasons(options, 'setShowGiftModal') : giftLocally(options);
}

/** Asks for confirmation if the fixed discounts would exceed the remaining lines. */
async function isShortfallAccepted(options: LineActionOptions): Promise<boolean> {
  const { active, discounts } = sumsAfterGift(options);
  // With 60 left on the bill and 80 in fixed discounts the user is asked. With nothing left, or
  // discounts of exactly 60, the gift goes on without a question.
  if (active <= 0 || discounts <= active) return true;
  const lines = [
    'Bu ürünü ikram ederseniz adisyon tutarı negatife düşecek!',
    '',
    `Aktif tutar: ${formatLira(active)}`,
    `İndirim tutarı: ${formatLira(discounts)}`,
    '',
    'Yine de devam etmek istiyor musunuz?',
  ];
  return getAlertService().confirm(lines.join('\n'), 'İkram Uyarısı');
}

/**
 * Stores unsent lines first, because the request needs their server ids.
 * Discounts are not scaled here: doing so only on the device would make its total differ from the server's.
 */
async function giftOnCloud(options: LineActionOptions, ticketId: string, asksReason: boolean): Promise<void> {
  const { selectedTicketItems, setTicket } = options;
  try {
    // Nothing placed means stop without a message here, with the selection kept.
    const placed = await placeNewLines(options);
    if (!placed) return;
    const stored = await storeTicket(placed);
    if (!stored) return getAlertService().error('Ürünler gönderilemedi.');
    // The dialog opens only after storing, and the selection stays because the dialog gifts those
    // lines.
    if (asksReason) return openReasons(options, 'setShowGiftModal');

    // Taken from the stored ticket, since the selected objects date from before storing and may
    // lack an id.
    const lines = stored.products.filter(isOneOf(selectedTicketItems));
    const productIds = sentIds(lines);
    if (productIds.length) {
      const outcome = await sendLineState(stored, lines, { state: 'Gifted' }, setTicket);
      // Read again only after "sent", to show the server's totals. If no copy comes back, the
      // ticket stays as sendLineState left it.
      const copy = outcome === 'sent' ? await ticketService.getTicketById(stored.id ?? ticketId) : null;
      if (copy) setTicket((current) => withCloudCopy(current, copy));
      reportState(outcome, LINE_TEXTS.gift, { ticketId, productIds });
      // Returning here keeps the lines selected for another try.
      if (outcome === 'failed') return;
    }
  } catch (error) {
    const text = 'İkram işlemi sırasında hata oluştu.';
    reportError('giftItem: Ikram islemi hatasi', text, { ticketId }, error);
  }
  deselect(options);
}

function giftLocally(options: LineActionOptions): void {
  const { selectedTicketItems, setTicket } = options;
  const isSelected = isOneOf(selectedTicketItems);
  // Used only for a ticket without an id, so no request is made and the totals are computed on the
  // device. The empty text stands in the place of the reason.
  setTicket((current) => withGiftedTotals(applyLocalGift(current, isSelected, ''), showSuccess));
  const about = { count: selectedTicketItems.length };
  report('info', 'giftItem: Ikram islemi basarili (lokal)', 'İkram işlemi başarılı.', about);
  deselect(options);
}

/** Runs after the reason dialog has gifted the selected lines. */
async function shrinkDiscounts(options: LineActionOptions): Promise<void> {
  const { ticket, setTicket } = options;
  // The sums leave out the selected lines, so this has to run while they are still selected.
  const sums = sumsAfterGift(options);
  if (sums.discounts <= sums.active) return;
  // With 60 left and 80 in discounts the ratio is 0.75. The return above ensures that `discounts`
  // is larger than `active` here, so the ratio stays below 1.
  const ratio = sums.active / sums.discounts;
  const discounts = scaleDiscounts(ticket.discounts ?? [], ratio);
  setTicket((current) => recomputeTicket({ ...current, discounts }));
  if (ticket.id) {
    const currencyId = options.defaultCurrencyId || getDefaultCurrencyId();
    // A rejected request becomes `false` instead of an exception, so that the ticket is read again
    // in either case.
    const isSynced = await discountService
      .syncDiscountsAfterAdjustment(ticket.id, discounts, currencyId)
      .then(
        () => true,
        () => false,
      );
    // The discounts now have new ids, and some may be missing.
    const copy = await ticketService.getTicketById(ticket.id);
    // Replaces the locally scaled discounts with what the cloud holds, also after a failed sync.
    if (copy) setTicket((current) => withCloudCopy(current, copy));
    if (!isSynced) return getAlertService().toast('İndirim backend senkronizasyonu başarısız', 'error');
  }
  showSuccess(scaledDiscountsText(ratio));
}

/** The total that stays on the bill and the total of the fixed discounts. */
const sumsAfterGift = ({ ticket, selectedTicketItems }: LineActionOptions) => {
  const isSelected = isOneOf(selectedTicketItems);
  const kept = ticket.products.filter((line) => !isSelected(line));
  const [line] = selectedTicketItems;
  if (line && isPartialStateApplicable(selectedTicketItems, ticket.id)) {
    // Of a line with 5 units and 2 chosen, 3 stay on the bill. The filter above removed the whole
    // line, so the rest is put back as a copy.
    kept.push({ ...line, quantity: line.quantity - (line.stateQuantity ?? 0) });
  }
  return {
    active: calculateProductGrossTotal(kept),
    discounts: getAmountDiscounts(ticket.discounts),
  };
};

const showSuccess = (text: string) => getAlertService().toast(text, 'success');
