/*
 * Turns the items of a ticket into the product rows of a print job. Items without units and
 * cancelled ones are dropped, equal ones are merged, and each item left becomes a dish row,
 * followed by its properties, combo choices and note. Those rows are then wrapped and padded to
 * the paper width, with the amount at the right edge of the first line. The template's `details`
 * decide which parts appear, and also which items count as equal.
 */
import { roundMoney, toDecimals } from '@/core/utils/amounts';
import type { PrinterProductDetails, PrinterTemplateLine } from '@/data/printers/templateTypes';
import { calculateProductGrossTotal } from '@/data/tickets/ticketTotals';
import type { ComboMenuSelection, TicketItem } from '@/data/tickets/ticketTypes';
import { COLUMN_WIDTH, getFontSizeCommand, toSizeFactor } from './escPos';
import { toAmountText, toSingleLine, wrap } from './printText';

export interface ProductPrintLine {
  text: string;
  isProperty?: boolean;
  isComboProduct?: boolean;
  isNote?: boolean;
}

/**
 * A row before layout. `formatProductLines` uses up `prefix` and `amount`, and passes the marks on
 * to each printed line that the row wraps into.
 */
interface Row extends ProductPrintLine {
  /** Long text continues below its own start, where it cannot look like another product. */
  prefix: string;
  /** What the row adds to the bill. */
  amount?: number;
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
  // Without the name there is nothing to print, whatever the other flags say.
  if (!details?.name) return [];
  const columns = Math.floor(width / toSizeFactor(textWidth));
  // A line moved whole to another table stays on its ticket without units.
  const served = items.filter((item) => item.quantity !== 0 && !item.isCanceled);
  // Running total of the unrounded amounts. Each row prints the growth of the rounded total: three
  // amounts of 0.333 print as 0.33, 0.34 and 0.33, which add up to 1.00.
  let sum = 0;
  return mergeSame(served, details)
    .flatMap((item) => toRows(item, details))
    .flatMap(({ prefix, text, amount, ...marks }) => {
      // Rows that are rounded one by one may differ from the total.
      const before = roundMoney(sum);
      sum += amount ?? 0;
      const price = amount === undefined ? '' : toAmountText(roundMoney(sum) - before);
      // With 48 columns, '2x ' and '30.00' leave 39 for the name, one blank before the price
      // included. At least 1 is needed, because `wrap` would not end with a room of 0.
      const room = Math.max(columns - prefix.length - (price ? price.length + 1 : 0), 1);
      const [first = '', ...others] = wrap(text, room);
      const start = (prefix + first).padEnd(columns - price.length) + price;
      const rows = [start, ...others.map((other) => ' '.repeat(prefix.length) + other)];
      return rows.map((row) => ({ ...marks, text: row }));
    });
}

/**
 * A dish that was tapped three times is three lines of the ticket, but one row on paper, if that shows the quantity.
 * Weighed ones are portions.
 */
function mergeSame(items: TicketItem[], details: PrinterProductDetails): TicketItem[] {
  const merged = new Map<string, TicketItem>();
  items.forEach((item, at) => {
    const isOwnRow = item.unitName || !details.quantity;
    // The key is what the item would print at quantity 1, so items that differ only in something
    // the template hides are merged. Items with a row of their own use their index, which cannot
    // equal a JSON list.
    const key = isOwnRow ? String(at) : JSON.stringify(toRows({ ...item, quantity: 1 }, details));
    // The sum takes the place of the first equal item, since a Map keeps the position of a key
    // that is set again.
    merged.set(key, { ...item, quantity: item.quantity + (merged.get(key)?.quantity ?? 0) });
  });
  return [...merged.values()];
}

function toRows(item: TicketItem, details: PrinterProductDetails): Row[] {
  const hasPropertyPrices = details.propertyName && details.propertyPrice;
  // Properties with priced rows of their own are taken out of the dish, or their price would be
  // printed twice.
  const priced = hasPropertyPrices ? { ...item, properties: [] } : item;
  const dish: Row = {
    prefix: details.quantity ? quantityText(item) : '',
    text: nameText(item, details),
    amount: details.price && item.price != null ? calculateProductGrossTotal([priced]) : undefined,
  };
  // This flag also governs the note and the combo choices, not just the properties.
  if (!details.propertyName) return [dish];
  const note = toSingleLine(item.note);
  return [
    dish,
    ...(item.properties ?? []).map((property) => ({
      prefix: ' * ',
      text: toSingleLine(property.propertyName ?? property.name) + countText(property.quantity),
      amount:
        (hasPropertyPrices && calculateProductGrossTotal([{ ...item, price: 0, properties: [property] }])) ||
        undefined,
      isProperty: true,
    })),
    ...(item.isComboMenu ? (item.comboMenuProducts ?? []).flatMap(comboRows) : []),
    ...(note ? [{ prefix: ' * ', text: note, isNote: true }] : []),
  ];
}

/**
 * A missing quantity counts as 1, and neither 0 nor 1 is printed.
 */
const countText = (quantity = 1): string => (quantity > 1 ? ` x${quantity}` : '');

function nameText(item: TicketItem, details: PrinterProductDetails): string {
  const marks = [
    details.void && item.isReturned && '**IADE**',
    details.gift && item.isGifted && '**IKRAM**',
    details.waste && item.isWasted && '**ZAYI**',
  ];
  const portion = details.portion && !item.isComboMenu && toSingleLine(item.portionName);
  return marks.filter(Boolean).join('') + toSingleLine(item.productName) + (portion ? ` (${portion})` : '');
}

/**
 * The blank at the end belongs to the prefix, so a wrapped name lines up below its first letter.
 * With a unit, 0.5 becomes '0.500 kg ' unless the item sets its own precision.
 */
function quantityText({ quantity, unitName, decimalPrecision }: TicketItem): string {
  const unit = toSingleLine(unitName);
  return unit
    ? `${quantity.toFixed(decimalPrecision ?? DEFAULT_UNIT_DECIMALS)} ${unit} `
    : `${toDecimals(quantity, DEFAULT_UNIT_DECIMALS)}x `;
}

/**
 * Surcharges are part of the text and not an `amount`, so they do not enter the running total.
 */
function comboRows(choice: ComboMenuSelection): Row[] {
  const name = `${toSingleLine(choice.productName)} - (${toSingleLine(choice.productPortionName)})`;
  return [
    { prefix: ' * ', text: name + surcharge('+ ', choice.extraPrice), isComboProduct: true },
    ...(choice.comboMenuProductDetailProperties ?? []).map(({ propertyName, price }) => ({
      prefix: ' - ',
      text: toSingleLine(propertyName) + surcharge('+', price),
      isProperty: true,
      isComboProduct: true,
    })),
  ];
}

/** The price of the menu contains it. */
const surcharge = (sign: string, price?: number): string =>
  price && price > 0 ? ` (${sign}${toAmountText(price)} TL)` : '';
