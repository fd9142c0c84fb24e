/*
 * Defines the kinds of lines a printer template can contain and builds the editor's choices and
 * the default template from them. The LINE_KINDS table is the shared source: getTemplateItems
 * turns its rows into editor items, and line() looks up a row by key to create a template line.
 * The getters build new arrays and objects on every call, so a caller can change a result without
 * affecting the next one.
 */
import {
  PrintContent,
  type PrinterTemplateLine,
  type PrinterTemplateObject,
  type PrintOption,
  PrintTrigger,
  type TemplateItem,
} from './templateTypes';

/**
 * The rows are destructured by position, so the order of the four values matters. Keys have to
 * stay unique because line() takes the first match, and 'text' is also compared literally to
 * decide which lines are editable.
 */
const LINE_KINDS: [key: string, name: string, sampleValue: string, color: string][] = [
  ['text', 'Metin', 'ZuvORI', '#FAEDCB'],
  ['separator', 'Satır Çizgisi', '-'.repeat(32), '#FF5722'],
  ['id', 'Adisyon Id', 'd2099d1f-...', '#B9E9FC'],
  ['ticketNumber', 'Adisyon Numarası', '#2024012900001', '#D2E9E9'],
  ['dailyTicketNumber', 'Günlük Adisyon Numarası', '#001', '#FFD9C0'],
  ['ticketDate', 'Adisyon Tarihi', '29.01.2024', '#ADCF9F'],
  ['ticketTime', 'Adisyon Saati', '12:23', '#E97777'],
  ['note', 'Adisyon Notu', 'Türk kahvesinin yanında su istendi.', '#FFF8C9'],
  ['ticketTags', 'Adisyon Etiketleri', 'Kişi Sayısı: 2, Kurye: Mehmet', '#D5E8D4'],
  ['date', 'Tarih', '29.01.2024', '#D2DAFF'],
  ['time', 'Saat', '12:23', '#FF9F9F'],
  ['currentUser', 'Mevcut Kullanıcı', 'Kasiyer', '#DAE2B6'],
  ['department', 'Departman', 'Restoran', '#FFCCCC'],
  ['tableName', 'Masa', 'Masa-5', '#BFB29E'],
  ['customerName', 'Müşteri Adı', 'Ayşe Yılmaz', '#BBAB8C'],
  ['customerAddress', 'Müşteri Adresi', 'Kadıköy, İstanbul', '#E8D5B7'],
  ['customerPhone', 'Müşteri Telefonu', '0555 000 00 00', '#FFEAA7'],
  ['platform', 'Platform', 'Yemeksepeti', '#DFE7FD'],
  ['totalAmount', 'Adisyon Toplamı', '100.00', '#BFD8AF'],
  ['paymentTotal', 'Ödeme Toplamı', '25.00', '#F6FDC3'],
  ['remainingAmount', 'Kalan Adisyon Toplamı', '35.00', '#FEECE2'],
  ['discountTotal', 'İndirim Toplamı', '10.00', '#00BCD4'],
];

/** The line kinds offered by the template editor. */
export const getTemplateItems = (): TemplateItem[] =>
  LINE_KINDS.map(([key, name, sampleValue, color]) => ({
    name,
    sampleValue,
    color,
    editable: key === 'text',
    key,
  }));

/**
 * The ids are the PrintContent numbers that templateSettings.printContent stores. Nothing is
 * preselected; marking the current choice is left to the caller.
 */
export const getPrintContentOptions = (): PrintOption[] => [
  { id: PrintContent.AllProducts, value: 'Tüm Ürünler', selected: false },
  { id: PrintContent.NewProducts, value: 'Yeni Ürünler', selected: false },
];

/**
 * As with the content options, the ids match the stored value: 1, 2 and 3 for printTrigger.
 */
export const getPrintTriggerOptions = (): PrintOption[] => [
  { id: PrintTrigger.Manual, value: 'Manuel', selected: false },
  { id: PrintTrigger.NewLineAdded, value: 'Adisyona Yeni Satır Eklendiğinde', selected: false },
  { id: PrintTrigger.TicketPaid, value: 'Adisyon Ödendiğinde', selected: false },
];

/** The content of a template without settings. Returns a new object that the caller may change. */
export const getDefaultTemplateObject = (): PrinterTemplateObject => ({
  topSection: [
    line('text', { value: 'ZopCLOUD', location: 'center', textWidth: 2 }),
    line('ticketDate', { includeTitle: true }),
    line('ticketTime', { includeTitle: true }),
    line('dailyTicketNumber', {
      title: 'Günlük Adisyon No',
      value: '001',
      color: '#C9E4DE',
      includeTitle: true,
    }),
  ],
  middleSection: {
    title: 'Ürün Bilgileri',
    value: null,
    key: 'productInfos',
    location: 'spacebetween',
    textWidth: 1,
    textHeight: 1,
    color: '#C5EBAA',
    includeTitle: false,
    editableLine: false,
    columnCount: 1,
    details: {
      quantity: true,
      name: true,
      portion: true,
      price: true,
      propertyQuantity: false,
      propertyName: true,
      propertyPrice: false,
      void: true,
      gift: true,
      waste: true,
    },
  },
  bottomSection: [
    line('text', { value: 'Toplam Tutar:', columnCount: 2 }),
    line('totalAmount', { value: '60.00', location: 'end', columnCount: 2 }),
    line('text', { value: 'Ödenen Tutar:', columnCount: 2 }),
    line('paymentTotal', { location: 'end', columnCount: 2 }),
    line('text', { value: 'Kalan Tutar:', columnCount: 2 }),
    line('remainingAmount', { location: 'end', columnCount: 2 }),
    line('text', { value: 'AFİYET OLSUN', location: 'center', textWidth: 2 }),
  ],
  templateSettings: {
    lockTicket: true,
    closeTicket: true,
    printContent: PrintContent.AllProducts,
    printTrigger: PrintTrigger.Manual,
    printReturnedProduct: true,
    enableBeepSound: true,
    printOnlineTicket: true,
  },
});

/**
 * Creates a full template line from the table row of its kind plus the given differences.
 * line('ticketTime', { includeTitle: true }) takes the title 'Adisyon Saati' and the value '12:23'
 * from the table, sets includeTitle and keeps the other defaults. In the default template
 * totalAmount overrides its sample with 60.00, which agrees with the table's samples of 25.00 paid
 * and 35.00 remaining.
 */
function line(kind: string, differences: Partial<PrinterTemplateLine>): PrinterTemplateLine {
  // An unknown kind does not throw: it keeps its name as the key and gets an empty title, value
  // and colour.
  const [key, title, value, color] = LINE_KINDS.find(([name]) => name === kind) ?? [kind, '', '', ''];
  // The differences are spread last so that they win over both the table and the defaults.
  // line('text', { value: 'Toplam Tutar:', columnCount: 2 }) therefore keeps location 'start' but
  // shares its row with the amount line that follows it.
  return {
    title,
    value,
    key,
    location: 'start',
    textWidth: 1,
    textHeight: 1,
    color,
    includeTitle: false,
    editableLine: key === 'text',
    columnCount: 1,
    details: null,
    ...differences,
  };
}
