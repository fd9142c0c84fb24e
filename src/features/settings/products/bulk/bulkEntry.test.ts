/*
 * Checks the rules of the bulk list directly on the store, without rendering, and the way its rows
 * are sent and the outcome reported. Each test starts with the rows "Çay" and "Su", and compares
 * the rows, shortened to text, together with the alerts heard.
 */
import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import type { ListProductForm } from '@/features/settings/store/productForms';
import { useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';
import { currentForms } from '../formSaving';
import { changeName, editRow, removeRow, setListFields, submitBox, takeTypedProduct } from './bulkEntry';
import { sendProductList } from './sendProductList';

const LOOKUPS = { vatTemplates: [{ id: 'vat', name: '%10' }], currencyId: 'tl' };

const rows = () => currentForms().listForm.products;
const summary = () => rows().map(({ name, code, price }) => `${name}/${code}/${price}`);

/**
 * The name goes first because changeName also generates the code, which a code given in fields
 * then replaces.
 */
function enter(name: string, fields: Partial<ListProductForm> = {}) {
  changeName(name);
  setListFields({ price: 10, vatTemplateId: 'vat', ...fields });
  submitBox(LOOKUPS);
}

let alerts: string[];
beforeEach(() => {
  alerts = hearAlerts();
  useSettingsUI1Store.getState().resetProductSettListForm();
  enter('Çay');
  // Covers trimming and the fallback for a blank code: the row becomes "Su/SU/12.5".
  enter(' Su ', { code: ' ', price: 12.5 });
});

// Duplicates are found regardless of case and surrounding spaces. A price of zero, below zero or
// NaN fails the "greater than 0" test and gives no message, since submitBox only marks the box.
test.each<[string, Partial<ListProductForm>, string[]]>([
  [' çay ', { code: 'X' }, ['Bu ürün adı zaten listede mevcut']],
  ['Soda', { code: ' Cay ' }, ['Bu ürün kodu zaten listede mevcut']],
  ['Soda', { price: 0 }, []],
  ['Soda', { price: -5 }, []],
  ['Soda', { price: Number.NaN }, []],
])('"%s" with %o is not added and stays in the box', (name, fields, messages) => {
  enter(name, fields);
  expect([summary(), currentForms().listForm.name, alerts]).toEqual([
    ['Çay/CAY/10', 'Su/SU/12.5'],
    name,
    messages,
  ]);
});

// An empty box has nothing to take, so the save goes on. NaN differs from 0 and so counts as
// typed, even without a name. A duplicate gives its own message and not the one about an
// incomplete product as well.
test.each<[string, Partial<ListProductForm>, boolean, string[]]>([
  ['Soda', { price: 8 }, true, []],
  ['', {}, true, []],
  ['Soda', {}, false, [expect.stringContaining('"Soda" henüz listede değil')]],
  ['', { price: Number.NaN }, false, [expect.stringContaining('henüz listede değil')]],
  ['Çay', { price: 8 }, false, ['Bu ürün adı zaten listede mevcut']],
])('a save with "%s" and %o in the box goes on: %s', (name, fields, goesOn, messages) => {
  changeName(name);
  setListFields({ vatTemplateId: 'vat', ...fields });
  expect(takeTypedProduct(LOOKUPS)).toBe(goesOn);
  // The first two rows come from beforeEach and are left out of the comparison.
  expect([summary().slice(2), alerts]).toEqual([goesOn && name ? ['Soda/SODA/8'] : [], messages]);
});

test('a full list takes no further row, but its rows can be edited', () => {
  // Two rows exist already, so counts 3 to 50 fill the list and 51 causes the single alert.
  for (let count = 3; count <= 51; count++) enter(`Ürün ${count}`);
  editRow(rows()[0]!);
  // The edited row is not compared with itself, so its own name in capitals is accepted. Its code
  // stays "CAY", as editing does not generate a new one.
  enter('ÇAY', { price: 11 });
  expect([rows().length, summary()[0], alerts]).toEqual([50, 'ÇAY/CAY/11', ['Maksimum 50 ürün eklenebilir']]);
});

// "Su" at position 1 is being edited. Removing "Çay" moves it to position 0, where "Soda" replaces
// it and keeps the code "SU". Removing "Su" itself empties the box, so "Soda" is appended after
// "Kola".
test.each([
  ['above the edited one', 0, ['Soda/SU/10', 'Kola/KOLA/10']],
  ['being edited', 1, ['Çay/CAY/10', 'Kola/KOLA/10', 'Soda/SODA/10']],
])('removing the row %s overwrites no other product', (_, removed, expected) => {
  enter('Kola');
  editRow(rows()[1]!);
  removeRow(rows()[removed]!);
  enter('Soda');
  expect(summary()).toEqual(expected);
});

// A name refused twice is reported once. A response that refuses all products still closes the
// dialog, whereas an absent result or a refused request keeps it open.
test.each([
  [
    answer({ successProducts: [{}], errorProducts: [{ name: 'Çay' }, { name: 'Su' }, { name: 'Çay' }] }),
    true,
    ['Çay, Su ürünleri eklenemedi', '1 ürün başarıyla eklendi'],
  ],
  [answer({ successProducts: [], errorProducts: [{ name: 'Su' }] }), true, ['Su ürünleri eklenemedi']],
  [answer(null), false, ['Ürünler eklenirken bir hata oluştu']],
  [refusal(), false, ['Ürünler eklenirken bir hata oluştu']],
])('the list is sent renumbered and the response is reported (%#)', async (response, closes, messages) => {
  // "Su" was stored with order 2; once "Çay" is gone it must be sent with order 1.
  removeRow(rows()[0]!);
  const create = jest.fn().mockResolvedValue(response);
  expect([await sendProductList(rows(), create), alerts]).toEqual([closes, messages]);
  expect(create).toHaveBeenCalledWith({
    products: [
      {
        name: 'Su',
        code: 'SU',
        price: 12.5,
        color: '#ffffff',
        order: 1,
        vatTemplateId: 'vat',
        currencyId: 'tl',
      },
    ],
  });
});
