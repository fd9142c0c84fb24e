/*
 * Decides whether a line dialog may open. Editing, extras and price work on the current selection
 * and share openFor, while the quantity handler is given its line and selects it itself. A line
 * that fails a check gets a warning and a log entry, and the dialog stays closed.
 */
import { isLineInState } from '@/data/tickets/ticketTotals';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { type Latest, type LineActionOptions, report } from './lineAction';
import { singleLine } from './lineChangeActions';
import type { LineMessage } from './lineTexts';

const SENT = ['Gonderilmis urun duzenlenemez', 'Gönderilmiş ürünler düzenlenemez.'] as const;
const IN_STATE = {
  edit: ['Islem gormus urun duzenlenemez', 'İşlem görmüş ürünler düzenlenemez.'],
  extra: ['Islem gormus urune ekstra ozellik eklenemez', 'İşlem görmüş ürünlere ekstra özellik eklenemez.'],
  price: ['Islem gormus urunun fiyati degistirilemez', 'İşlem görmüş ürünlerin fiyatı değiştirilemez.'],
  quantity: [
    'Islem gormus urunlerin miktari degistirilemez',
    'İşlem görmüş ürünlerin miktarı değiştirilemez.',
  ],
} as const;
const COMBO_QUANTITY = [
  'Menu urunlerinin miktari degistirilemez',
  'Menü ürünlerinin miktarı değiştirilemez.',
] as const;

/** Each handler opens its dialog, or warns if the line does not allow the change. */
export const lineDialogs = (latest: Latest) => ({
  handleEditProduct: () => {
    const options = latest();
    // Only this dialog passes SENT, because saving a full edit changes the ticket on the device
    // and sends nothing to the server.
    openFor(options, 'editProduct', options.setShowEditProductModal, IN_STATE.edit, SENT);
  },
  handleExtraFeature: () => {
    const options = latest();
    openFor(options, 'extraFeature', options.setShowExtraFeatureModal, IN_STATE.extra);
  },
  handleChangePrice: () => {
    const options = latest();
    openFor(options, 'changePrice', options.setShowChangePriceModal, IN_STATE.price);
  },
  handleChangeQuantity: (line: TicketItem) => {
    const options = latest();
    if (line.isComboMenu) return refuse('changeQuantity', COMBO_QUANTITY, line);
    if (isLineInState(line)) return refuse('changeQuantity', IN_STATE.quantity, line);
    // The save handler acts on a selection of exactly one line, so this replaces whatever was
    // selected before.
    options.setSelectedTicketItems([line]);
    options.setShowChangeQuantityModal(true);
    options.triggerTicketChange?.();
  },
});

/**
 * `sent` is left out for dialogs whose changes can be sent to the server. It is checked before the
 * state, so a sent line that also has a state gets the message about sent lines.
 */
function openFor(
  options: LineActionOptions,
  action: string,
  open: (isShown: boolean) => void,
  inState: LineMessage,
  sent?: LineMessage,
) {
  const line = singleLine(options);
  if (!line) return report('warn', `${action}: Tek urun secilmeli`, 'Lütfen tek bir ürün seçin.');
  if (sent && line.isSendDb) return refuse(action, sent, line);
  if (isLineInState(line)) return refuse(action, inState, line);
  open(true);
}

const refuse = (action: string, [entry, toast]: LineMessage, line: TicketItem) =>
  report('warn', `${action}: ${entry}`, toast, { itemId: line.id || line.transactionId });
