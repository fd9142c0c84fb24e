/*
 * Builds a branch's printers, its receipt templates and the maps that tie templates to printers.
 * Small helpers make the cells of a layout, orderSlip() and bill() put them together into top,
 * middle and bottom sections, and TEMPLATES pairs each layout with a printer. seedPrinting() then
 * splits that list in two: the layouts as JSON text, and map rows that say which category prints
 * where.
 */
import { PRINTERS } from '../../printer/printers';

export type Printing = ReturnType<typeof seedPrinting>;

/**
 * Values of printTrigger. They are a separate set from the printContent values below, though the
 * numbers overlap.
 */
const MANUAL = 1;
const ON_NEW_LINES = 2;
const ON_PAYMENT = 3;
const ALL_LINES = 1;
const NEW_LINES = 2;

const text = (value: string, style = {}) => ({
  title: 'Metin',
  key: 'text',
  editableLine: true,
  value,
  ...style,
});
/**
 * includeTitle follows from the title, so a caller that wants a style but no title passes
 * undefined.
 */
const field = (key: string, title?: string, style = {}) => ({
  key,
  title,
  includeTitle: Boolean(title),
  ...style,
});
const heading = (value: string) => text(value, { location: 'center', textWidth: 2 });
/**
 * Two cells of half a row each, label left and amount right. It returns an array, so callers have
 * to spread it into their section.
 */
const amountRow = (label: string, key: string) => [
  text(label, { columnCount: 2 }),
  field(key, undefined, { columnCount: 2, location: 'end' }),
];

/**
 * `details` adds to the switches or overrides them: an order slip passes none and has no prices,
 * while a bill adds price and propertyPrice.
 */
const products = (details: object, style = {}) => ({
  title: 'Ürün Bilgileri',
  key: 'productInfos',
  location: 'spacebetween',
  details: {
    quantity: true,
    name: true,
    portion: true,
    propertyName: true,
    void: true,
    gift: true,
    waste: true,
    ...details,
  },
  ...style,
});

/** Names get a row of their own: a wrapped half row would shift every column after it. */
const HEADER = [
  field('ticketDate', 'Tarih', { columnCount: 2 }),
  field('ticketTime', 'Saat', { columnCount: 2, location: 'end' }),
  field('dailyTicketNumber', 'Adisyon No'),
  field('department', 'Departman'),
];

/**
 * Prints by itself when lines are added, and then just the new ones.
 */
const orderSlip = (title: string) => ({
  topSection: [
    heading(title),
    field('tableName', undefined, { location: 'center', textWidth: 2, textHeight: 2 }),
    ...HEADER,
    field('currentUser', 'Garson'),
  ],
  middleSection: products({}, { textHeight: 2 }),
  bottomSection: [field('ticketTags'), field('note')],
  templateSettings: {
    printTrigger: ON_NEW_LINES,
    printContent: NEW_LINES,
    printReturnedProduct: true,
    printOnlineTicket: true,
  },
});

/**
 * Sets no trigger of its own, so `settings` has to bring printTrigger. It is spread last and can
 * also replace the defaults given here.
 */
const bill = (title: string, settings: object) => ({
  topSection: [
    heading('Lokanta'),
    text(title, { location: 'center' }),
    ...HEADER,
    field('tableName', 'Masa'),
    field('customerName', 'Müşteri'),
  ],
  middleSection: products({ price: true, propertyPrice: true }),
  bottomSection: [
    ...amountRow('Toplam Tutar:', 'totalAmount'),
    ...amountRow('İndirim:', 'discountTotal'),
    ...amountRow('Ödenen Tutar:', 'paymentTotal'),
    ...amountRow('Kalan Tutar:', 'remainingAmount'),
    heading('AFİYET OLSUN'),
  ],
  templateSettings: { printContent: ALL_LINES, enableBeepSound: false, ...settings },
});

/** A template without categories prints every line on its printer. */
const TEMPLATES = [
  {
    id: 'mutfak-fisi',
    name: 'Mutfak Fişi',
    printerId: 'mutfak',
    categories: ['corba', 'izgara', 'tatli', 'tarti'],
    content: orderSlip('MUTFAK'),
  },
  {
    id: 'bar-fisi',
    name: 'Bar Fişi',
    printerId: 'bar',
    categories: ['sicak', 'soguk'],
    content: orderSlip('BAR'),
  },
  {
    id: 'odeme-fisi',
    name: 'Ödeme Fişi',
    printerId: 'kasa',
    content: bill('ÖDEME FİŞİ', { printTrigger: ON_PAYMENT }),
  },
  {
    id: 'adisyon',
    name: 'Adisyon',
    printerId: 'kasa',
    content: bill('ADİSYON', { printTrigger: MANUAL, printOnlineTicket: true }),
  },
  {
    id: 'hesap',
    name: 'Hesap',
    printerId: 'kasa',
    content: bill('HESAP', { printTrigger: MANUAL, lockTicket: true, closeTicket: true }),
  },
];

/**
 * A template gets one map for each of its categories, such as 'mutfak-fisi:corba'. Without
 * categories the default [null] still gives one, 'odeme-fisi:hepsi', with menuCategoryId null. The
 * five templates make 4 + 2 + 1 + 1 + 1 = 9 maps. JSON.stringify drops undefined values, so a
 * field without a title has no title key in the stored text.
 */
export const seedPrinting = () => ({
  printers: PRINTERS.map((printer) => ({
    ...printer,
    ipAddress: '127.0.0.1',
    type: 'Ticket',
    isActive: true,
    nyxPrinter: false,
  })),
  templates: TEMPLATES.map(({ id, name, content }) => ({ id, name, settings: JSON.stringify(content) })),
  maps: TEMPLATES.flatMap(({ id, printerId, categories = [null] }) =>
    categories.map((menuCategoryId) => ({
      id: `${id}:${menuCategoryId ?? 'hepsi'}`,
      printerId,
      printerTemplateId: id,
      departmentId: null as string | null,
      menuCategoryId,
      menuProductId: null as string | null,
    })),
  ),
});
