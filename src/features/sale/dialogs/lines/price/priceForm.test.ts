/*
 * Pins down how typed text and numpad keys change a price form, and what toPriceChange then saves.
 * The rows start from two shared forms, one without and one with a conversion, which stay as they
 * are because each step returns a new form.
 */
import {
  keyPrice,
  openPriceForm,
  type PriceForm,
  toPriceChange,
  typeAltQuantity,
  typePrice,
} from './priceForm';

const PLAIN = openPriceForm(12.5, 2, 0);
/** 0.3 kg at 200 per kg, weighed in grams. */
const WEIGHED = openPriceForm(200, 0.3, 1000);

// A dot before three digits groups thousands, so "1.250" is 1250 and a further key 5 makes 12,505.
// After two decimals another digit is ignored: the keys 1 , 1 2 5 stop at 1.12.
test.each<[PriceForm, number | undefined]>([
  [PLAIN, 12.5],
  [typePrice(PLAIN, '1.234,50'), 1234.5],
  [typePrice(PLAIN, '0'), 0],
  [typePrice(PLAIN, '1.250'), 1250],
  [keyPrice(typePrice(PLAIN, '1.234,5'), '5'), 1234.55],
  [keyPrice(typePrice(PLAIN, '1.250'), '5'), 12_505],
  [['1', ',', '1', '2', '5'].reduce((form, key) => keyPrice(form, key), typePrice(PLAIN, '')), 1.12],
  [typePrice(PLAIN, `${PLAIN.price}0`), 12.5],
  [keyPrice(PLAIN, '5', { isFilledIn: true }), 5],
  [keyPrice(PLAIN, 'backspace', { isFilledIn: true }), 12.5],
  [typePrice(PLAIN, '-1'), undefined],
  [typePrice(PLAIN, ''), undefined],
  [typePrice(PLAIN, '1o0'), undefined],
])('without a conversion, %j saves %s', (form, unitPrice) => {
  expect(toPriceChange(form, 0)).toEqual(unitPrice === undefined ? null : { unitPrice });
});

// WEIGHED opens at 200 × 0.3 = 60.00 for 300 g, or 0.20 per gram. A typed 100 gives 500 g and
// keeps the 200 per kg. Numpad keys leave the 300 g alone, so 90 means 90 / 0.3 = 300 per kg.
test.each<[string, PriceForm, string, string, number, number | undefined]>([
  ['nothing typed', WEIGHED, '60,00', '300.00', 200, 0.3],
  ['an amount', typePrice(WEIGHED, '100'), '100', '500.00', 200, 0.5],
  ['a weight', typeAltQuantity(WEIGHED, '250'), '50,00', '250', 200, 0.25],
  ['an unlinked amount', typePrice({ ...WEIGHED, linked: false }, '70'), '70', '300.00', 70, undefined],
  ['an emptied weight', typeAltQuantity(WEIGHED, ''), '60,00', '', 60, undefined],
  [
    'numpad keys',
    ['9', '0'].reduce((form, key) => keyPrice(form, key), typePrice(WEIGHED, '')),
    '90',
    '300.00',
    300,
    0.3,
  ],
])('with a conversion: %s', (_, form, price, altQuantity, unitPrice, quantity) => {
  expect(form).toMatchObject({ price, altQuantity });
  expect(toPriceChange(form, 1000)).toEqual({ unitPrice, quantity });
});

test('a weighed line opens with the amount that the basket shows', () => {
  // 25.5 × 0.35 is 8.925, and the half is rounded up.
  expect(openPriceForm(25.5, 0.35, 1000).price).toBe('8,93');
});

test('an unreadable weight changes no amount and cannot be saved', () => {
  const form = typeAltQuantity(WEIGHED, '2-50');
  expect([form.price, toPriceChange(form, 1000)]).toEqual(['60,00', null]);
});
