import type { PrinterProductDetails, PrinterTemplateLine } from '@/data/printers/templateTypes';
import { stateOf } from '@/data/tickets/lineState';
import { isLineInState, lineTotal } from '@/data/tickets/ticketTotals';
import {
  type ComboMenuSelection,
  type TicketItem,
  type TicketItemProperty,
  TicketItemState,
} from '@/data/tickets/ticketTypes';
import { COLUMN_WIDTH, getFontSizeCommand, toSizeFactor } from './escPos';
import { replaceTurkishChars, toAmountText, toSingleLine, wrap } from './printText';

export interface ProductPrintLine {
  text: string;
  isProperty?: boolean;
  isComboProduct?: boolean;
  isNote?: boolean;
}

const DEFAULT_UNIT_DECIMALS = 3;

/** The strings of a job for the products. Only the first entry of `section` counts. */
export function getProductLinesForPrint(
  section: PrinterTemplateLine[] | null | undefined,
  items: TicketItem[] | null | undefined,
  width = COLUMN_WIDTH,
): string[] {
  return items?.length ? getProductSection(section, items, width) : [];
}

/** Like `getProductLinesForPrint`, but sets the character size even when there are no products. */
export function getProductSection(
  section: PrinterTemplateLine[] | null | undefined,
  items: TicketItem[],
  width: number,
): string[] {
  const layout = section?.[0];
  if (!layout) return [];
  const strings = [getFontSizeCommand(layout.textHeight, layout.textWidth)];
  for (const { text } of formatProductLines(items, layout.details, width, layout.textWidth)) {
    strings.push(text, '\n');
  }
  return strings;
}

export function formatProductLines(
  items: TicketItem[],
  details: PrinterProductDetails | null | undefined,
  width = COLUMN_WIDTH,
  textWidth = 1,
): ProductPrintLine[] {
  if (!details?.name) return [];
  const columns = Math.floor(width / toSizeFactor(textWidth));
  // A line moved whole to another table stays on its ticket without units.
  const dishes = mergeSame(
    items.filter((item) => item.quantity !== 0 && stateOf(item) !== TicketItemState.Canceled),
    (item) =>
      JSON.stringify([item.productId, item.portionId, dishLines({ ...item, quantity: 1 }, details, columns)]),
  );
  return dishes
    .flatMap((item) => dishLines(item, details, columns))
    .flatMap((line) => wrapDetail(line, columns));
}

/** A dish that was tapped three times is three lines of the ticket, but one row on paper. */
function mergeSame(items: TicketItem[], toKey: (item: TicketItem) => string): TicketItem[] {
  const merged = new Map<string, TicketItem>();
  items.forEach((item, at) => {
    const key = item.unitName ? String(at) : toKey(item);
    merged.set(key, { ...item, quantity: item.quantity + (merged.get(key)?.quantity ?? 0) });
  });
  return [...merged.values()];
}

function dishLines(item: TicketItem, details: PrinterProductDetails, columns: number): ProductPrintLine[] {
  const lines: ProductPrintLine[] = productRows(item, details, columns).map((text) => ({ text }));
  if (!details.propertyName) return lines;
  for (const property of item.properties ?? []) {
    lines.push({ text: propertyRow(property, item, details), isProperty: true });
  }
  if (item.isComboMenu) for (const choice of item.comboMenuProducts ?? []) lines.push(...comboRows(choice));
  const note = toPlainText(item.note);
  if (note) lines.push({ text: ` * ${note}`, isNote: true });
  return lines;
}

/** A detail that goes on at the left edge would look like another product. */
const wrapDetail = (line: ProductPrintLine, columns: number): ProductPrintLine[] =>
  line.text.length > columns
    ? wrap(line.text.trim(), columns - 3).map((text, at) => ({ ...line, text: (at ? '   ' : ' ') + text }))
    : [line];

const toPlainText = (text?: string): string => (text ? replaceTurkishChars(toSingleLine(text)) : '');

function productRows(item: TicketItem, details: PrinterProductDetails, columns: number): string[] {
  let head = details.quantity ? quantityText(item) : '';
  if (details.void && item.isReturned) head += '**IADE**';
  if (details.gift && item.isGifted) head += '**IKRAM**';
  if (details.waste && item.isWasted) head += '**ZAYI**';
  head += `${toPlainText(item.productName)} `;
  const portion = details.portion && !item.isComboMenu && toPlainText(item.portionName);
  if (portion) head += `(${portion})`;

  const price = details.price && item.price != null ? toAmountText(amountOf(item, details)) : '';
  // The kitchen must see which portion to make.
  if (!price) return wrap(head, columns).map((row) => row.padEnd(columns));
  const room = Math.max(columns - price.length, 1);
  return [head.slice(0, room - 1).padEnd(room) + price];
}

/** What this row adds to the bill: its rows add up to the total. */
function amountOf(item: TicketItem, details: PrinterProductDetails): number {
  if (isLineInState(item)) return 0;
  const hasPropertyPrices = details.propertyName && details.propertyPrice;
  return lineTotal(hasPropertyPrices ? { ...item, properties: [] } : item);
}

function quantityText({ quantity, unitName, decimalPrecision }: TicketItem): string {
  const unit = toPlainText(unitName);
  return unit ? `${quantity.toFixed(decimalPrecision ?? DEFAULT_UNIT_DECIMALS)} ${unit} ` : `${quantity}x `;
}

function propertyRow(property: TicketItemProperty, item: TicketItem, details: PrinterProductDetails): string {
  const quantity = property.quantity || 1;
  const count = quantity > 1 ? ` x${quantity}` : '';
  const amount = isLineInState(item) ? 0 : lineTotal({ ...item, price: 0, properties: [property] });
  const price = details.propertyPrice && amount ? toAmountText(amount) : '';
  return ` * ${toPlainText(property.propertyName ?? property.name)}${count} ${price}`;
}

function comboRows(choice: ComboMenuSelection): ProductPrintLine[] {
  const name = `${toPlainText(choice.productName)} - (${toPlainText(choice.productPortionName)})`;
  return [
    { text: ` * ${name}${surcharge('+ ', choice.extraPrice)}`, isComboProduct: true },
    ...(choice.comboMenuProductDetailProperties ?? []).map(({ propertyName, price }) => ({
      text: ` - ${toPlainText(propertyName)}${surcharge('+', price)}`,
      isProperty: true,
      isComboProduct: true,
    })),
  ];
}

const surcharge = (sign: string, price?: number): string =>
  price && price > 0 ? ` (${sign}${toAmountText(price)} TL)` : '';
