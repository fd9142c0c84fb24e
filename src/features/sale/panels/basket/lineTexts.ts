/*
 * Derives the texts of a basket line from its data, without rendering or state. It covers the
 * state tag, the quantity with its unit, the note that stands in for a platform placeholder
 * product, and the rows of a combo menu. New and sent lines differ in the placeholder names they
 * are matched against and in how a combo selection is written.
 */
import { formatLira, toDecimals } from '@/core/utils/amounts';
import type { ComboMenuSelection, TicketItem } from '@/data/tickets/ticketTypes';

// Delivery platforms book an unknown item on one of these products and put its real name into the note.
const DEFAULT_PRODUCT_NAMES_NEW = [
  'ONE Varsayilan Yemeksepeti Ürünü',
  'ONE Varsayılan Migros Ürünü',
  'Varsayılan Migros Ürünü',
];
const DEFAULT_PRODUCT_NAMES_SENT = [
  'Varsayılan Yemeksepeti Ürünü',
  'Varsayılan Trendyol Ürünü',
  'Varsayılan Getir Ürünü',
  'Varsayılan Migros Ürünü',
];

/**
 * The order is a priority, as the first flag that is set wins: a line both returned and cancelled
 * shows the return tag.
 */
const STATE_TAGS = [
  { flag: 'isReturned', text: '[İADE]', tone: 'danger' },
  { flag: 'isGifted', text: '[İKRAM]', tone: 'success' },
  { flag: 'isWasted', text: '[ZAYİ]', tone: 'danger' },
  { flag: 'isCanceled', text: '[İPTAL]', tone: 'danger' },
] as const;

export const findStateTag = (line: TicketItem) => STATE_TAGS.find(({ flag }) => line[flag]);

/**
 * Narrower than the tags: a line that is just wasted or cancelled has a tag but keeps its price
 * unstruck.
 */
export const isStruckThrough = (line: TicketItem): boolean => Boolean(line.isGifted || line.isReturned);

export function toQuantityText({ quantity, decimalPrecision, unitName }: TicketItem): string {
  // The type check lets a precision of 0 through, which a plain fallback with || would turn into
  // 2.
  const rounded = toDecimals(quantity, typeof decimalPrecision === 'number' ? decimalPrecision : 2);
  return unitName ? `${rounded} ${unitName}` : String(rounded);
}

export function findPlatformNote({ note, productName, isNew }: TicketItem): string | undefined {
  const placeholders = isNew ? DEFAULT_PRODUCT_NAMES_NEW : DEFAULT_PRODUCT_NAMES_SENT;
  return placeholders.includes(productName) ? note : undefined;
}

/** One text line for each selection of a combo menu and for each of its properties. */
export const toComboTexts = (line: TicketItem): string[] =>
  (line.comboMenuProducts ?? []).flatMap((selection) => [
    toSelectionText(selection, line),
    ...(selection.comboMenuProductDetailProperties ?? []).map(
      ({ propertyName, name, price }) => `• ${propertyName ?? name} (${formatLira(price)})`,
    ),
  ]);

function toSelectionText(selection: ComboMenuSelection, { isNew }: TicketItem): string {
  // For portion "L" and an extra price, a new line reads "Menu - (L - extra)" and a sent one "Menu
  // L - (extra)". Without both, each gives just "Menu", because empty parts vanish together with
  // their brackets and separators.
  const { productName, productPortionName: portion, extraPrice = 0 } = selection;
  const extra = extraPrice > 0 ? formatLira(extraPrice) : undefined;
  return isNew
    ? join(' - ', productName, inBrackets(join(' - ', portion, extra)))
    : join(' - ', join(' ', productName, portion), inBrackets(extra));
}

const join = (separator: string, ...texts: (string | undefined)[]) => texts.filter(Boolean).join(separator);
const inBrackets = (text?: string) => text && `(${text})`;
