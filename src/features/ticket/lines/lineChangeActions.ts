/*
 * Applies what the line dialogs return to the one selected line. A handler takes the latest
 * options once, finds the line and passes it to a save function. For extras, price and quantity, a
 * line that is already on the server is changed there first, and the ticket on screen follows only
 * if that worked; other lines change on the device alone. A full edit sends nothing. Screen
 * updates go through showChange, which also renews the totals, and the line is deselected at the
 * end.
 */
import { EMPTY_GUID } from '@/core/utils/text';
import { lineRequests } from '@/data/tickets/lineRequests';
import { cutRefusal, recomputeTicket } from '@/data/tickets/ticketTotals';
import type { TicketItem, TicketItemProperty } from '@/data/tickets/ticketTypes';
import type { WriteOutcome } from '@/data/tickets/writes/changeOnce';
import { changeLines, isOneOf } from './changeLines';
import { areLinesChanged, changeSentLines } from './changeSentLines';
import { deselect, type Latest, type LineActionOptions, report, reportError } from './lineAction';
import { type SentLine, sendQuantity, toSentLine, withQuantity } from './lineQuantity';
import type { LineMessage } from './lineTexts';

/** The result of the edit dialog. */
export interface EditedLine
  extends Pick<TicketItem, 'quantity' | 'portionId' | 'portionName' | 'properties' | 'note'> {
  /**
   * saveEdit stores this as both the line's price and its mainPrice.
   */
  mainPrice: number;
}

const MAX_QUANTITY = 10_000;

/** Save handlers of the line dialogs. They do nothing unless exactly one line is selected. */
export const lineChangeActions = (latest: Latest) => ({
  handleEditProductSave: (edited: EditedLine): void => {
    const options = latest();
    const line = singleLine(options);
    if (!line) return;
    saveEdit(options, line, edited);
    deselect(options);
  },
  handleExtraFeatureSave: (name: string, price: number) =>
    changeSelected(latest(), (options, line) => saveExtra(options, line, name, price)),
  // A missing or zero quantity keeps the line's own, and 1 is used if that is zero as well.
  handleSaveChangedPrice: (price: number, quantity?: number) =>
    changeSelected(latest(), (options, line) =>
      savePrice(options, line, price, quantity || line.quantity || 1),
    ),
  handleSaveChangedQuantity: (quantity: number) =>
    changeSelected(latest(), async (options, line) => {
      // An entry of 0 becomes 1, and 25,000 becomes 10,000.
      await saveQuantity(options, line, Math.min(quantity || 1, MAX_QUANTITY));
      options.triggerTicketChange?.();
    }),
});

export const singleLine = ({ selectedTicketItems: selection }: LineActionOptions): TicketItem | null =>
  selection.length === 1 ? (selection[0] ?? null) : null;

/**
 * Uses one set of options throughout, so the line deselected at the end is the one that was
 * changed, even if the selection moved on during the request. A refused or reported failure also
 * returns normally from `change`, so the line is deselected then too.
 */
async function changeSelected(
  options: LineActionOptions,
  change: (options: LineActionOptions, line: TicketItem) => Promise<void>,
): Promise<void> {
  const line = singleLine(options);
  if (!line) return;
  await change(options, line);
  deselect(options);
}

function saveEdit(options: LineActionOptions, line: TicketItem, edited: EditedLine): void {
  const { quantity, mainPrice, portionId, portionName, properties, note } = edited;
  // Empty texts become undefined, and these keys still overwrite the line's old values. That is
  // how an emptied note or a removed portion disappears.
  showChange(options, line, () => ({
    quantity,
    price: mainPrice,
    mainPrice,
    portionId: portionId || undefined,
    portionName: portionName || undefined,
    properties,
    note: note || undefined,
  }));
  const about = { itemId: line.id || line.transactionId, quantity, price: mainPrice };
  report('info', 'editProductSave: Urun guncellendi', 'Ürün güncellendi.', about);
}

async function saveExtra(
  options: LineActionOptions,
  line: TicketItem,
  propertyName: string,
  price: number,
): Promise<void> {
  const sent = toSentLine(options.ticket, line);
  // Counted before the request, because the line may already carry an extra of the same name. With
  // 2 properties before, a copy with 2 is no proof even if the name matches; one with 3, including
  // the name, is.
  const count = line.properties?.length ?? 0;
  const outcome = await sendChange(options, sent, {
    send: ({ ticketId, itemId }) => lineRequests.addProperty(ticketId, itemId, propertyName, price),
    isApplied: ({ properties = [] }) =>
      properties.length > count &&
      properties.some((each) => (each.propertyName || each.name) === propertyName),
    failed: ['extraFeatureSave: Ekstra ozellik eklenemedi', 'Ekstra özellik eklenemedi.'],
  });
  if (!outcome) return;
  const extra: TicketItemProperty = {
    id: EMPTY_GUID,
    name: propertyName,
    propertyName,
    propertyId: EMPTY_GUID,
    propertyGroupId: EMPTY_GUID,
    price,
    selected: true,
    isExtraProperty: true,
    includeProductPrice: false,
  };
  // After "found" the ticket already has the extra, and appending it would list it twice. The
  // extra is added to the properties of the current line, not of `line`, so those added during the
  // request are kept.
  if (outcome !== 'found') {
    showChange(options, line, ({ properties = [] }) => ({ properties: [...properties, extra] }));
  }
  const entry = `extraFeatureSave: Ekstra ozellik eklendi (${sent ? 'API' : 'lokal'})`;
  report('info', entry, 'Ekstra özellik eklendi.', { ...sent, propertyName, price });
}

async function savePrice(
  options: LineActionOptions,
  line: TicketItem,
  newPrice: number,
  newQuantity: number,
): Promise<void> {
  // Price and quantity are checked together and before any request, so a refusal leaves server and
  // screen untouched.
  if (isRefused(options, line, { price: newPrice, quantity: newQuantity })) return;
  const sent = toSentLine(options.ticket, line);
  const outcome = await sendChange(options, sent, {
    send: ({ ticketId, itemId }) => lineRequests.changePrice(ticketId, itemId, newPrice),
    isApplied: ({ price }) => price === newPrice,
    failed: ['changePrice: Fiyat guncellenemedi', 'Fiyat güncellenemedi.'],
  });
  if (!outcome) return;
  // The quantity is sent only once the price is accepted. An unsent line gives null here, as does
  // success; a number is the quantity the server kept. If 5 was asked for and the server still has
  // 2, the line is shown with the new price and quantity 2. An unchanged quantity causes no
  // request.
  const keptQuantity = sent && (await sendQuantity(sent, newQuantity, line.quantity));
  const quantity = keptQuantity ?? newQuantity;
  showChange(options, line, () => ({ price: newPrice, mainPrice: newPrice, quantity }));
  const about = { ...(sent ?? { itemId: line.id || line.transactionId }), newPrice };
  report('info', `changePrice: Fiyat guncellendi (${sent ? 'API' : 'lokal'})`, 'Fiyat güncellendi.', about);
  // The price did change, so this message comes in addition to the one for success.
  if (keptQuantity !== null) {
    report('error', 'changePrice: Miktar guncellenemedi', 'Miktar güncellenemedi.', { ...sent });
  }
}

async function saveQuantity(
  options: LineActionOptions,
  line: TicketItem,
  newQuantity: number,
): Promise<void> {
  if (isRefused(options, line, { quantity: newQuantity })) return;
  const sent = toSentLine(options.ticket, line);
  try {
    // Null means success, or that a request already running for this line was handed the new
    // quantity. With a number the ticket stays as it is.
    if (sent && (await sendQuantity(sent, newQuantity, line.quantity)) !== null) {
      return report('error', 'changeQuantity: Miktar guncellenemedi', 'Miktar güncellenemedi.', sent);
    }
  } catch (error) {
    return reportError('changeQuantity: Genel hata', 'Miktar güncellenemedi.', { ...sent }, error);
  }
  showChange(options, line, () => ({ quantity: newQuantity }));
  // "lokal fallback" marks a line flagged as sent for which the ticket's or the line's id is
  // missing, so no request was possible.
  const way = (sent && 'API') || (line.isSendDb && 'lokal fallback') || 'lokal';
  const about = { ...(sent ?? { itemId: line.id || line.transactionId }), newQuantity };
  report('info', `changeQuantity: Miktar guncellendi (${way})`, 'Miktar güncellendi.', about);
}

interface LineChange {
  send: (sent: SentLine) => Promise<WriteOutcome>;
  isApplied: (line: TicketItem) => boolean;
  failed: LineMessage;
}

/** Returns null, after a message, if the change must not be shown. After "found" the ticket shows it already. */
async function sendChange(
  { ticket }: LineActionOptions,
  sent: SentLine | null,
  { send, isApplied, failed }: LineChange,
): Promise<'unsent' | 'sent' | 'found' | null> {
  if (!sent) return 'unsent';
  const { ticketId, itemId } = sent;
  const outcome = await changeSentLines(ticket, {
    ticketId,
    lineIds: [itemId],
    send: () => send(sent),
    isApplied: areLinesChanged([itemId], isApplied),
    settles: ticketId,
  });
  // Outcomes other than "sent", "found" and "failed" also end as null, but without a message from
  // here.
  if (outcome === 'failed') report('error', ...failed, sent);
  return outcome === 'sent' || outcome === 'found' ? outcome : null;
}

/**
 * Tries the fields on a changed ticket that is never passed to setTicket. A text from cutRefusal
 * is shown to the user and stops the save.
 */
function isRefused({ ticket }: LineActionOptions, line: TicketItem, fields: Partial<TicketItem>): boolean {
  const changed = changeLines(ticket, isOneOf([line]), (own) => withQuantity({ ...own, ...fields }));
  const refusal = cutRefusal(ticket, changed);
  if (refusal) report('warn', 'lineChange: Odenen tutar fazla', refusal, { itemId: line.id, ...fields });
  return Boolean(refusal);
}

/**
 * Works on the ticket as it is when the update runs, so changes made during a request survive.
 * withQuantity renews the derived fields: quantity 3 with a salesCount of 1 leaves 2 remaining.
 */
function showChange(
  { setTicket }: LineActionOptions,
  line: TicketItem,
  change: (line: TicketItem) => Partial<TicketItem>,
): void {
  const changed = (own: TicketItem) => withQuantity({ ...own, ...change(own) });
  setTicket((current) => recomputeTicket(changeLines(current, isOneOf([line]), changed)));
}
