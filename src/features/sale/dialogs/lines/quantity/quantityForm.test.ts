/*
 * Tests the quantity dialog's logic without rendering it: first how keys build up the amount, then
 * how a form is read on each tab. Together the cases fix the limits, the decimals, the texts and
 * the quantity that results.
 */
import { type LineUnitFields, toLineUnits } from './lineUnits';
import { applyKeypadKey, applyNumpadKey } from './quantityKeys';
import { QuantityTab } from './quantityTab';
import { readQuantityForm } from './readQuantityForm';

const { MainUnit, Conversion, FromPrice } = QuantityTab;
/**
 * A newly opened form: the line's quantity is 2, but nothing has been typed yet, so the first
 * digit replaces it.
 */
const OPENED = { amount: 2, currentAmount: '0' };

// The largest amount is 10,000. For 20000 the keypad refuses the last zero and stays at 2000,
// while the numpad goes to 10,000. A second point is ignored.
test.each([
  ['keypad', '5', 5, '5'],
  ['keypad', '.', 2, '0.'],
  ['keypad', '. 5 . 1', 0.51, '0.51'],
  ['keypad', '2 0 0 0 0', 2000, '2000'],
  ['keypad', '1 0 0 0 0', 10_000, '10000'],
  ['keypad', '7 C', 0, '0'],
  ['numpad', '2 0 0 0 0', 10_000, '10000'],
  ['numpad', '1 , 5 backspace', 1, '1.'],
  ['numpad', 'backspace', 0, '0'],
])('%s keys %s give %d', (pad, keys, amount, currentAmount) => {
  const apply = pad === 'keypad' ? applyKeypadKey : applyNumpadKey;
  expect(keys.split(' ').reduce(apply, OPENED)).toEqual({ amount, currentAmount });
});

// A price takes two decimals, so the 4 is ignored there.
test.each([
  [MainUnit, 1.234],
  [FromPrice, 1.23],
])('on tab %d, the keys 1.234 give %d', (activeTab, amount) => {
  const press = (keyed: typeof OPENED, key: string) => applyKeypadKey({ ...keyed, activeTab }, key);
  expect([...'1.234'].reduce(press, OPENED).amount).toBe(amount);
});

const UNITS = [
  { id: 'kg', name: 'Kilogram', shortName: 'kg', isActive: true },
  { id: 'g', name: 'Gram', shortName: 'g', isActive: true },
];
/**
 * The only listed conversion runs from grams to kilograms, so a line in kilograms has to use it
 * backwards: 250 g × 0.001 = 0.25 kg.
 */
const REVERSED = {
  id: 'g-kg',
  fromUnitId: 'g',
  fromUnitShortName: 'g',
  toUnitId: 'kg',
  factor: 0.001,
  isActive: true,
};
const KILOS = { unitId: 'kg', unitShortName: 'kg' };
/**
 * Carries its own conversion to a unit missing from `UNITS`: 5000 mg / 1,000,000 = 0.005 kg.
 */
const EMBEDDED = {
  unitConversion: {
    fromUnitId: 'kg',
    fromUnitShortName: 'kg',
    toUnitId: 'mg',
    toUnitShortName: 'mg',
    factor: 1e6,
  },
};

// A line without a unit ignores the tab, and its 0 becomes 1. With only a conversion id, grams
// become the main unit: 2 kg / 0.001 = 2000 g. A price of 0 cannot be divided by, so the keyed 50
// is kept as the quantity.
test.each<[LineUnitFields, number, number, number, string, string | undefined, number]>([
  [{}, FromPrice, 2, 200, '2,00', undefined, 2],
  [{}, MainUnit, 0, 200, '0,00', undefined, 1],
  [KILOS, MainUnit, 1.5, 200, '1,500 kg', 'Toplam: 300,00 TL', 1.5],
  [KILOS, MainUnit, 1.23456, 0, '1,235 kg', undefined, 1.23456],
  [KILOS, Conversion, 250, 200, '250,000 g', '= 0,250 kg → 50,00 TL', 0.25],
  [EMBEDDED, Conversion, 5000, 200, '5.000,000 mg', '= 0,005 kg → 1,00 TL', 0.005],
  [{ unitConversionId: 'g-kg' }, Conversion, 2, 1, '2,000 kg', '= 2.000,000 g → 2.000,00 TL', 2000],
  [{ unitId: 'unknown' }, Conversion, 3, 200, '3,000', undefined, 3],
  [KILOS, FromPrice, 50, 200, '50,000 TL', '= 0,250 kg', 0.25],
  [KILOS, FromPrice, 50, 0, '50,000 TL', undefined, 50],
])('%j on tab %d: %d at price %d shows %s', (line, activeTab, amount, unitPrice, value, hint, quantity) => {
  const form = { amount, currentAmount: '0', activeTab, selectedConversionUnitId: null };
  const units = toLineUnits(line, UNITS, [REVERSED]);
  expect(readQuantityForm(form, { units, unitPrice, decimals: 3 })).toMatchObject({ value, hint, quantity });
});
