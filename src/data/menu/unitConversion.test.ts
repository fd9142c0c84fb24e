/*
 * Checks unit conversion in both directions, the choice of convertible units, and the arithmetic
 * between amounts, prices and quantities, including rounding.
 */
import {
  convertUnit,
  formatItemQuantity,
  getConvertibleUnits,
  priceToQuantity,
  quantityToPrice,
} from './unitConversion';

const portionToKilo = { fromUnitId: 'portion', toUnitId: 'kilo', factor: 4, isActive: true };
/**
 * Listed first in the tests, so that they fail if inactive conversions count: 10 kilos would
 * become 1000 portions, not 2.5.
 */
const off = { fromUnitId: 'kilo', toUnitId: 'portion', factor: 100, isActive: false };

// The same unit returns its value unrounded; other results have three decimals: 1/3 ÷ 4 gives
// 0.083.
test.each([
  { from: 'kilo', to: 'kilo', value: 5.00049, result: 5.00049 },
  { from: 'portion', to: 'kilo', value: 2, result: 8 },
  { from: 'kilo', to: 'portion', value: 10, result: 2.5 },
  { from: 'kilo', to: 'portion', value: 1 / 3, result: 0.083 },
  { from: 'kilo', to: 'glass', value: 10, result: 0 },
])('$value $from is $result $to', ({ from, to, value, result }) => {
  expect(convertUnit(value, from, to, [off, portionToKilo])).toBe(result);
});

test('offers active units linked in either direction', () => {
  const units = [
    { id: 'glass', isActive: true },
    { id: 'kilo', isActive: true },
    { id: 'portion', isActive: false },
  ];
  expect(getConvertibleUnits('portion', units, [off, portionToKilo])).toEqual([units[1]]);
  // The portion is linked but inactive, and the glass is active but not linked.
  expect(getConvertibleUnits('kilo', units, [portionToKilo])).toEqual([]);
});

test('converts between amount and quantity', () => {
  expect(priceToQuantity(10, 3)).toBe(3);
  expect(priceToQuantity(100, 0, 2)).toBe(0);
  // 9.999 rounds to 10, and 8.925 to 8.93.
  expect([quantityToPrice(3, 3.333), quantityToPrice(0.35, 25.5)]).toEqual([10, 8.93]);
  expect([formatItemQuantity(2.5, 'kg'), formatItemQuantity(1.239, '', 1)]).toEqual(['2.5 kg', '1.2']);
});
