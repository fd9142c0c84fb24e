/*
 * Checks the small pure helpers of the settings pages: product codes, the category tree, switching
 * definitions, the validation of general settings and tag group labels. Each test feeds in plain
 * values and compares the result, with no rendering or requests.
 */
import { buildCategoryHierarchy } from './buildCategoryHierarchy';
import { generateProductCode } from './generateProductCode';
import { processSelectItem } from './processSelectItem';
import { getTicketTagGroupTypeLabel } from './tagGroupOptions';
import { validateRestaurantGeneralSettings } from './validateRestaurantGeneralSettings';

// The last row has 80 characters, of which 40 letters are kept and 36 remain. Cutting before the
// blanks are dropped would leave just 18. In "café" the é has no plain form in the table and
// disappears.
test.each([
  [undefined, ''],
  [' Çiğ Köfte Dürüm ', 'CIGKOFTEDURUM'],
  ['İskender 200 gr.', 'ISKENDER200GR'],
  ['IŞIK ılık café', 'ISIKILIKCAF'],
  ['a '.repeat(40), 'A'.repeat(36)],
])('the product code of %j is %j', (name, code) => {
  expect(generateProductCode(name)).toBe(code);
});

test('the category tree is sorted on both levels and drops entries below them', () => {
  // "hot" is itself a sub-category, so "tea" below it is dropped. "unordered" counts as 0 and
  // lands between -1 and 1.
  const tree = buildCategoryHierarchy([
    { id: 'drinks', category: { id: 'other', name: 'İçecek' }, order: 1, isActive: false },
    { id: 'hot', parentCategoryId: 'drinks', order: 2 },
    { id: 'cold', parentCategoryId: 'drinks', order: 1 },
    { id: 'tea', parentCategoryId: 'hot' },
    { id: 'unordered', parentCategoryId: '' },
    { id: 'first', order: -1 },
  ]);
  // The id inside category comes from the entry, so "other" must give way to "drinks".
  expect(tree).toMatchObject([
    { id: 'first', category: { name: '' }, isActive: true },
    { id: 'unordered', parentCategoryId: null },
    {
      category: { id: 'drinks', name: 'İçecek' },
      isActive: false,
      subCategories: [{ id: 'cold' }, { id: 'hot', subCategories: [] }],
    },
  ]);
});

describe('switching a definition', () => {
  const card = { id: 'card', name: 'Kart', code: 5, order: 1, tag: 'kept' };
  // Each value here is unusable in its own way: 0 and null ask for a default, and NaN is a number
  // but not a finite one.
  const cash = { id: 'cash', name: 'Nakit', code: 0, mediator: null, type: 0, order: Number.NaN };
  // A rate of 0 is valid and must survive, which is why the rate is copied without a fallback.
  const vat = { id: 'vat', name: 'KDV', rate: 0 };
  const euro = { id: 'euro', name: 'Euro', code: 'EUR' };

  test.each([
    [
      'on fills in terminal codes and order',
      true,
      cash,
      [card, { ...cash, code: 99, mediator: 0, order: 2 }],
    ],
    ['on adds no codes to a VAT rate', true, vat, [card, vat]],
    ['on keeps the code of a currency', true, euro, [card, euro]],
    [
      'on again changes only the codes',
      true,
      { id: 'card', name: 'Multinet', code: 0, order: 7 },
      [{ ...card, code: 4 }],
    ],
    ['off removes it', false, card, []],
    ['off ignores an unused one', false, cash, [card]],
  ])('%s', (_, isOn, item, expected) => {
    // The strict comparison also fails on extra keys set to undefined, so it proves that no code
    // fields are added to a VAT rate.
    expect(processSelectItem(isOn, item, [card])).toStrictEqual(expected);
  });
});

// The second row breaks two fields and expects the name, which fixes the order of the checks: the
// first failing field is reported.
test.each([
  [{}, undefined],
  [{ restaurantName: ' ', openingTime: '' }, 'restaurantName'],
  [{ openingTime: '' }, 'dayStart'],
  [{ closingTime: '' }, 'dayFinish'],
  [{ socketAddress: ' ' }, 'socketAddress'],
  [{ initialTicketNumber: undefined }, 'initialTicketNumber'],
  [{ initialDailyTicketNumber: undefined }, 'initialDailyTicketNumber'],
])('general settings with %j fail on %s', (change, field) => {
  // Passes unchanged, as the empty first row shows. Ticket numbers of 0 are therefore valid, and
  // only missing ones fail.
  const valid = {
    restaurantName: 'Lokanta',
    openingTime: '08:00',
    closingTime: '23:00',
    socketAddress: 'false',
    initialTicketNumber: 0,
    initialDailyTicketNumber: 0,
  };
  expect(validateRestaurantGeneralSettings({ ...valid, ...change })?.field).toBe(field);
});

test('only known tag group types have a label', () => {
  // An unknown type gives an empty text, not undefined.
  expect(['ServiceFree', 'Courier', 'None', ''].map(getTicketTagGroupTypeLabel)).toEqual([
    'Hizmet Bedeli',
    'Kurye',
    '',
    '',
  ]);
});
