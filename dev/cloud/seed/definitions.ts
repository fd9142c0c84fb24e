/**
 * Holds the reference data that seeded restaurants share: payment types, currencies, customers,
 * couriers, cancellation reasons, ticket tags, VAT rates and settings. Most of it is plain
 * records, completed by small maps that add default flags or derive ids. SETTINGS is built from
 * the payment types, currencies and VAT rates when the module loads, so it has to stand below
 * them. The constants are shared objects, which restaurant.ts clones before giving them to a
 * branch.
 */
export interface Customer {
  id: string;
  fullName?: string;
  firstName?: string;
  lastName?: string;
  phoneNumber: string;
  address?: string;
  balance: number;
  isActive?: boolean;
}

/**
 * `note` holds the value as text, with a decimal comma where needed: the cover charge has note
 * '37,5' and price 37.5.
 */
export interface TagOption {
  id: string;
  name: string;
  note?: string;
  serviceFreeType?: string;
  /** The settings form reads these two; the sale reads `note`. */
  price?: number;
  count?: number;
}

/**
 * In REASONS the id is the type plus a position counted from 1, so reordering the texts changes
 * what an id such as `WastedReason-1` means. `name` and `value` carry the same text.
 */
export interface Reason {
  id: string;
  type: string;
  name: string;
  value: string;
}

export interface TagGroup {
  id: string;
  name: string;
  ticketTagGroupType: string;
  forceValue?: boolean;
  ticketTags: TagOption[];
}

/**
 * Follows the value of SETTINGS, so adding or removing a setting there changes this type too.
 */
export type Settings = typeof SETTINGS;

/**
 * The record is spread last, so one that sets its own isActive keeps it.
 */
const active = <Item>(records: Item[]) => records.map((record) => ({ isActive: true, ...record }));

export const PAYMENT_TYPES = active([
  { id: 'nakit', name: 'Nakit', code: 1, method: { id: 0, value: 'Cash' } },
  { id: 'kart', name: 'Kredi Kartı', code: 2, method: { id: 1, value: 'CreditCard' } },
  { id: 'yemek', name: 'Yemek Kartı', code: 3, method: { id: 2, value: 'FoodCard' } },
  { id: 'cari', name: 'Cari', code: 4, method: { id: 3, value: 'Credit' } },
]);

/**
 * Seeded branches, products and payments refer to the lira by the id 'tl'.
 */
export const CURRENCIES = active([
  {
    id: 'tl',
    name: 'Türk Lirası',
    code: 'TRY',
    symbol: '₺',
    exchangeRate: 1,
    culture: 'tr-TR',
    isDefault: true,
  },
  { id: 'eur', name: 'Euro', code: 'EUR', symbol: '€', exchangeRate: 50, culture: 'de-DE', isDefault: false },
]);

/**
 * Covers both ways a name can be stored: one record has fullName, the other firstName and
 * lastName, without an address but with a balance.
 */
export const CUSTOMERS = active<Customer>([
  {
    id: 'ayse',
    fullName: 'Ayşe Demir',
    phoneNumber: '05321112233',
    address: 'Moda Cad. No: 8, Kadıköy',
    balance: 0,
  },
  { id: 'can', firstName: 'Can', lastName: 'Öztürk', phoneNumber: '05443334455', balance: 450 },
]);

export const COURIERS = [
  { id: 'murat', name: 'Murat' },
  { id: 'sevgi', name: 'Sevgi' },
];

/** Gifts have no reasons, which covers the case where the till skips that question. */
export const REASONS: Reason[] = Object.entries({
  GiftReason: [],
  ReturnReason: ['Yanlış Sipariş', 'Müşteri Vazgeçti'],
  WastedReason: ['Döküldü', 'Son Kullanma Tarihi'],
}).flatMap(([type, texts]) =>
  texts.map((value, at) => ({ id: `${type}-${at + 1}`, type, value, name: value })),
);

/**
 * Defaults for the tag groups. A group's own fields win, so couriers end up with freeTagging
 * false.
 */
const GROUP_RULES = {
  numeratorType: 'Number',
  action: 'None',
  posActive: true,
  terminalActive: true,
  forceValue: false,
  freeTagging: true,
  saveFreeTags: false,
  isActive: true,
};

/**
 * closedDays.ts refers to the ids 'kisi-2', 'kisi-4' and 'servis-10'. The first comes from the
 * text '2', which yields that id, note '2' and count 2.
 */
export const TAG_GROUPS: TagGroup[] = [
  {
    id: 'kisi',
    name: 'Kişi Sayısı',
    ticketTagGroupType: 'Person',
    ticketTags: ['2', '4'].map((name) => ({ id: `kisi-${name}`, name, note: name, count: Number(name) })),
  },
  {
    id: 'servis',
    name: 'Servis Ücreti',
    ticketTagGroupType: 'ServiceFree',
    ticketTags: [
      { id: 'servis-10', name: '%10', note: '10', price: 10, serviceFreeType: 'Round' },
      { id: 'servis-kuver', name: 'Kuver', note: '37,5', price: 37.5, serviceFreeType: 'Amount' },
    ],
  },
  {
    id: 'kampanya',
    name: 'Kampanya',
    ticketTagGroupType: 'Discount',
    ticketTags: [{ id: 'kampanya-ogrenci', name: 'Öğrenci', note: '5', price: 5, serviceFreeType: 'Round' }],
  },
  { id: 'kurye', name: 'Kurye', ticketTagGroupType: 'Courier', freeTagging: false, ticketTags: COURIERS },
].map((group) => ({ ...GROUP_RULES, ...group }));

/**
 * Rate 10 becomes 'kdv-10', the id that the seeded products name as their vatTemplateId.
 */
export const VATS = [1, 10, 20].map((rate) => ({ id: `kdv-${rate}`, name: `KDV %${rate}`, rate }));

/**
 * Payment tags are the method in lower case, so 'CreditCard' gives 'creditcard', and their order
 * is the position in PAYMENT_TYPES.
 */
export const SETTINGS = {
  generalSettings: {
    restaurantName: 'Lokanta',
    openingTime: '09:00',
    closingTime: '23:00',
    socketAddress: '127.0.0.1',
    initialTicketNumber: 1,
    initialDailyTicketNumber: 1,
    generalTableColor: '#ee403c',
    lockedTableColor: '#6b7280',
    timeoutTableColor: '#f59e0b',
    tableColorChangingTime: 45,
    discountRateEnabled: true,
    discountAmountEnabled: true,
    discountAutoRoundEnabled: true,
    quickPayment: true,
  },
  usedPaymentTypes: PAYMENT_TYPES.map(({ id, name, code, method }, at) => ({
    id,
    name,
    code,
    tag: method.value.toLowerCase(),
    order: at + 1,
    isActive: true,
  })),
  usedCurrencies: CURRENCIES.map(({ id, name, code }) => ({ id, name, code })),
  usedVats: VATS,
  usedParameters: [],
};
