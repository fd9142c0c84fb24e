/**
 * Supplies the made-up content of sample platform orders: fixed customers, products and one
 * address, from which each draw picks at random. The order builders for the platforms then shape
 * one draw into their own format. The randomness comes from `Math.random` alone, so a test that
 * fixes it knows the customer, product and count in advance.
 */
const CUSTOMERS = [
  { firstName: 'Ahmet', lastName: 'Yılmaz', email: 'ahmet@example.com', phone: '+905550000001' },
  { firstName: 'Ayşe', lastName: 'Demir', email: 'ayse@example.com', phone: '+905550000002' },
  { firstName: 'Mehmet', lastName: 'Kaya', email: 'mehmet@example.com', phone: '+905550000003' },
  { firstName: 'Zeynep', lastName: 'Çelik', email: 'zeynep@example.com', phone: '+905550000004' },
  { firstName: 'Emre', lastName: 'Şahin', email: 'emre@example.com', phone: '+905550000005' },
];

const PRODUCTS = [
  { id: 10001, name: 'Margherita Pizza', price: 45 },
  { id: 10002, name: 'Tavuk Doner', price: 35 },
  { id: 10003, name: 'Adana Kebap', price: 55 },
  { id: 10004, name: 'Hamburger Menu', price: 42 },
  { id: 10005, name: 'Lahmacun', price: 18 },
];

export const SAMPLE_NOTE = 'Test siparisi - Manuel olusturuldu';
export const SAMPLE_STORE_ID = 200100;

export const SAMPLE_ADDRESS = {
  street: 'Moda Caddesi',
  number: '12',
  floor: '2',
  flat: '5',
  neighborhood: 'Caferağa',
  district: 'Kadıköy',
  city: 'İstanbul',
  postcode: '34710',
  latitude: 40.9862,
  longitude: 29.0257,
};

/** The random content of one sample order. */
export function drawSample(codePrefix: string) {
  // Read once, so that `id`, `code` and `time` stem from the same millisecond.
  const time = Date.now();
  const customer = pickOne(CUSTOMERS);
  // The code keeps the last six digits of the time: 1700000123456 with 'TY' gives TY123456. Codes
  // therefore repeat after 1,000,000 ms, about 17 minutes, while `id` holds the full time.
  return {
    time,
    id: `TEST_${time}`,
    code: codePrefix + String(time).slice(-6),
    customer,
    customerId: randomBelow(999_999),
    customerName: `${customer.firstName} ${customer.lastName}`,
    product: pickOne(PRODUCTS),
    count: 1 + randomBelow(3),
  };
}

/**
 * The cast hides the undefined that an empty list would give, so pass at least one item.
 */
export const pickOne = <Item>(items: readonly Item[]) => items[randomBelow(items.length)] as Item;

/**
 * Whole number from 0 to `limit` - 1: a random 0.99 with limit 5 gives 4.
 */
const randomBelow = (limit: number) => Math.floor(Math.random() * limit);
