/*
 * Covers the helpers that read stored packages or plain values: payment and customer texts,
 * addresses, the numeric state in the package form, and the 30-minute window. The tables place the
 * fallbacks for missing parts next to the ordinary results.
 */
import { trendyolOrder } from '@dev/testing/platforms/trendyol';
import { convertTrendyolOrderToPackageFormat } from '@/features/platforms/outside/trendyol/orders/packageForm';
import { formatTrendyolAddress, getTrendyolCustomerName, getTrendyolPaymentTypeText } from './orderTexts';
import { isOrderInLast30Minutes } from './orderTimes';

// The CASH detail in the third case is ignored because the type is not on delivery. An undefined
// payment disappears in `JSON.stringify`, so that order has no payment at all and gives an empty
// text, unlike the empty payment object above it.
test.each([
  [
    { paymentType: 'PAY_WITH_ON_DELIVERY', onDelivery: { paymentType: 'SODEXO_CARD' } },
    'Kapıda Ödeme - Pluxee Kart',
  ],
  [{ paymentType: 'PAY_WITH_ON_DELIVERY' }, 'PAY_WITH_ON_DELIVERY'],
  [{ paymentType: 'PAY_WITH_CARD', onDelivery: { paymentType: 'CASH' } }, 'Kredi Kartı'],
  [{}, 'Bilinmiyor'],
  [undefined, ''],
])('the payment %j is shown as "%s"', (payment, text) => {
  expect(getTrendyolPaymentTypeText(JSON.stringify({ payment }))).toBe(text);
});

// The third text is cut off and cannot be parsed, so the ticket's own name is used. In the last
// case the stored name is readable but belongs to another platform.
test.each([
  [{ integrationCompanyType: 'TrendyolYemek' }, '{"customer":{"firstName":"","lastName":"Kaya"}}', 'Kaya'],
  [{ platformName: 'TrendyolYemek' }, '{}', 'Fişteki Ad'],
  [{ platformName: 'TrendyolYemek' }, '{"customer', 'Fişteki Ad'],
  [{ platformName: 'Yemeksepeti' }, '{"customer":{"firstName":"Ali"}}', 'Fişteki Ad'],
])('the customer of %j with %s is "%s"', (platform, integrationOrderId, name) => {
  expect(getTrendyolCustomerName({ ...platform, integrationOrderId, customerName: 'Fişteki Ad' })).toBe(name);
});

test('an address leaves out its empty parts', () => {
  expect(formatTrendyolAddress({ floor: 3, city: 'Istanbul' })).toBe('Kat: 3\nIstanbul');
  expect(
    formatTrendyolAddress({
      address1: 'Moda',
      floor: '1',
      apartmentNumber: '4',
      district: 'Kadıköy',
      city: 'İst',
    }),
  ).toBe('Moda\nKat: 1, Daire: 4\nKadıköy İst');
});

test.each([
  ['Invoiced', 7],
  ['HandedOverToCarrier', 3],
  ['Canceled', 2],
  ['Cancelled', 99],
])('the package form of a "%s" package has the state %i', (packageStatus, status) => {
  expect(convertTrendyolOrderToPackageFormat(trendyolOrder({ packageStatus }))).toMatchObject({
    status,
    paymentType: 'CreditCard',
    products: [{ quantity: 2 }, { quantity: 3, modifiers: [] }, { quantity: 1 }],
  });
});

// The clock is fixed so that both edges can be tested to the millisecond: an age of 1,800,000 ms
// is inside and one more is outside. The ISO text shows that dates need not be numbers, and
// undefined becomes an invalid date, which fails both comparisons.
test('the 30-minute window includes both ends', () => {
  const now = 1_800_000_000_000;
  jest.spyOn(Date, 'now').mockReturnValue(now);
  const times = [now - 1_800_001, now - 1_800_000, new Date(now).toISOString(), now + 1, undefined];
  expect(times.map(isOrderInLast30Minutes)).toEqual([false, true, true, false, false]);
});
