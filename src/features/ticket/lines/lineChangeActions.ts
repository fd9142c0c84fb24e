import { lineRequests } from '@/data/tickets/lineRequests';
import { lineTotal, recomputeTicket, sameLine } from '@/data/tickets/ticketTotals';
import type { TicketItem, TicketItemProperty } from '@/data/tickets/ticketTypes';
import { changeLines, isOneOf } from './changeLines';
import { areLinesChanged, changeSentLines } from './changeSentLines';
import { type Latest, type LineActionOptions, report, reportError } from './lineAction';
import { sendQuantity, withLineQuantity } from './lineQuantity';

/** The result of the edit dialog. */
export interface EditedLine
  extends Pick<TicketItem, 'quantity' | 'portionId' | 'portionName' | 'properties' | 'note'> {
  mainPrice: number;
}

const MAX_QUANTITY = 10_000;
const NO_ID = '00000000-0000-0000-0000-000000000000';

/** Save handlers of the line dialogs. They do nothing unless exactly one line is selected. */
export const lineChangeActions = (latest: Latest) => ({
  handleEditProductSave: (edited: EditedLine): void => {
    const options = latest();
    const line = singleLine(options);
    if (!line) return;
    saveEdit(options, line, edited);
    options.setSelectedTicketItems([]);
  },
  handleExtraFeatureSave: async (name: string, price: number): Promise<void> => {
    const options = latest();
    const line = singleLine(options);
    if (!line) return;
    await saveExtra(options, line, name, price);
    options.setSelectedTicketItems([]);
  },
  handleSaveChangedPrice: async (price: number, quantity?: number): Promise<void> => {
    const options = latest();
    const line = singleLine(options);
    if (!line) return;
    await savePrice(options, line, price, quantity || line.quantity || 1);
    options.setSelectedTicketItems([]);
  },
  handleSaveChangedQuantity: async (quantity: number): Promise<void> => {
    const options = latest();
    const line = singleLine(options);
    if (!line) return;
    await saveQuantity(options, line, Math.min(quantity || 1, MAX_QUANTITY));
    options.setSelectedTicketItems([]);
    options.triggerTicketChange?.();
  },
});

export const singleLine = ({ selectedTicketItems: selection }: LineActionOptions): TicketItem | null =>
  selection.length === 1 ? (selection[0] ?? null) : null;

/** Only unsent lines can be edited, so no unit is paid yet. */
function saveEdit(options: LineActionOptions, line: TicketItem, edited: EditedLine): void {
  const { quantity, mainPrice, portionId, portionName, properties, note } = edited;
  changeOnTicket(options, line, (current) =>
    withLineTotal({
      ...current,
      quantity,
      remainingQuantity: quantity,
      price: mainPrice,
      mainPrice,
      portionId: portionId || undefined,
      portionName: portionName || undefined,
      properties,
      note: note || undefined,
    }),
  );
  const about = { itemId: line.id || line.transactionId, quantity, price: mainPrice };
  report('info', 'editProductSave: Urun guncellendi', 'Ürün güncellendi.', about);
}

async function saveExtra(
  options: LineActionOptions,
  line: TicketItem,
  propertyName: string,
  price: number,
): Promise<void> {
  const sent = idsOnCloud(options, line);
  const count = line.properties?.length ?? 0;
  const outcome =
    sent &&
    (await changeSentLines(options.ticket, {
      ticketId: sent.ticketId,
      lineIds: [sent.itemId],
      send: () => lineRequests.addProperty(sent.ticketId, sent.itemId, propertyName, price),
      isApplied: areLinesChanged(
        [sent.itemId],
        ({ properties = [] }) =>
          properties.length > count &&
          properties.some((each) => (each.propertyName || each.name) === propertyName),
      ),
    }));
  if (outcome === 'outdated') return;
  if (sent && outcome === 'failed') {
    return report('error', 'extraFeatureSave: Ekstra ozellik eklenemedi', 'Ekstra özellik eklenemedi.', sent);
  }
  const extra: TicketItemProperty = {
    id: NO_ID,
    name: propertyName,
    propertyName,
    propertyId: NO_ID,
    propertyGroupId: NO_ID,
    price,
    selected: true,
    isExtraProperty: true,
    includeProductPrice: false,
  };
  if (outcome !== 'found') {
    changeOnTicket(options, line, (current) =>
      withLineTotal({ ...current, properties: [...(current.properties ?? []), extra] }),
    );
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
  const sent = idsOnCloud(options, line);
  const about = { ...(sent ?? { itemId: line.id || line.transactionId }), newPrice };
  if (sent) {
    const { ticketId, itemId } = sent;
    const send = () => lineRequests.changePrice(ticketId, itemId, newPrice);
    const isApplied = areLinesChanged([itemId], (own) => own.price === newPrice);
    const lineIds = [itemId];
    const outcome = await changeSentLines(options.ticket, { ticketId, lineIds, send, isApplied });
    if (outcome === 'outdated') return;
    if (outcome === 'failed') {
      return report('error', 'changePrice: Fiyat guncellenemedi', 'Fiyat güncellenemedi.', sent);
    }
  }
  const keptQuantity = sent && (await sendLineQuantity(sent, newQuantity, line));
  const quantity = keptQuantity ?? newQuantity;
  const change = (current: TicketItem) =>
    withLineTotal({
      ...current,
      price: newPrice,
      mainPrice: newPrice,
      quantity,
      remainingQuantity: quantity,
    });
  if (sent) changeEverywhere(options, line, change);
  else changeOnTicket(options, line, change);
  report('info', `changePrice: Fiyat guncellendi (${sent ? 'API' : 'lokal'})`, 'Fiyat güncellendi.', about);
  if (sent && keptQuantity !== null)
    report('error', 'changePrice: Miktar guncellenemedi', 'Miktar güncellenemedi.', sent);
}

async function saveQuantity(
  options: LineActionOptions,
  line: TicketItem,
  newQuantity: number,
): Promise<void> {
  const sent = idsOnCloud(options, line);
  try {
    if (sent && (await sendLineQuantity(sent, newQuantity, line)) !== null) {
      return report('error', 'changeQuantity: Miktar guncellenemedi', 'Miktar güncellenemedi.', sent);
    }
  } catch (error) {
    return reportError('changeQuantity: Genel hata', 'Miktar güncellenemedi.', { ...sent }, error);
  }
  options.setTicket((current) => withLineQuantity(current, line, newQuantity));
  const way = (sent && 'API') || (line.isSendDb && 'lokal fallback') || 'lokal';
  const about = { ...(sent ?? { itemId: line.id || line.transactionId }), newQuantity };
  report('info', `changeQuantity: Miktar guncellendi (${way})`, 'Miktar güncellendi.', about);
}

interface SentLine {
  ticketId: string;
  itemId: string;
}

/** Returns null for an unsent line. */
const idsOnCloud = ({ ticket }: LineActionOptions, line: TicketItem): SentLine | null =>
  ticket.id && line.isSendDb && line.id ? { ticketId: ticket.id, itemId: line.id } : null;

/** Returns the server's quantity if the change failed, else null. */
const sendLineQuantity = ({ ticketId, itemId }: SentLine, newQuantity: number, { quantity }: TicketItem) =>
  sendQuantity(ticketId, itemId, newQuantity, quantity);

const withLineTotal = (line: TicketItem): TicketItem => ({ ...line, totalAmount: lineTotal(line) });

type LineChange = (line: TicketItem) => Partial<TicketItem>;

const changeEverywhere = ({ setTicket }: LineActionOptions, line: TicketItem, change: LineChange): void =>
  setTicket((current) => recomputeTicket(changeLines(current, isOneOf([line]), change)));

/** Updates `products` but not `ticketOrders`. */
const changeOnTicket = ({ setTicket }: LineActionOptions, line: TicketItem, change: LineChange): void =>
  setTicket((current) =>
    recomputeTicket({
      ...current,
      products: current.products.map((each) => (sameLine(line, each) ? { ...each, ...change(each) } : each)),
    }),
  );
