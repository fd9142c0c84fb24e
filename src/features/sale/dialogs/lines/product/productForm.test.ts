/*
 * Checks the total and the warnings of the product form. Each case overrides a few fields of a
 * valid default form, so a row shows just what matters to it. The fixtures make a plain product
 * and a combo menu whose main choice has a compulsory sauce.
 */
import type { Product } from '@/data/menu/menuTypes';
import { toComboSelection } from './comboSelections';
import { type ProductForm, productTotal, productWarnings } from './productForm';

const PORTION = { id: 'tam', name: 'Tam', price: 80 };
const SAUCE = { id: 'sos', name: 'Sos', minQuantity: 1, maxQuantity: 1, properties: [] };
const BURGER = { productId: 'burger', productName: 'Burger', propertyGroups: [SAUCE] };
const PLAIN: Product = { id: 'p', name: 'Ürün', portions: [PORTION] };
/**
 * "Ana" has no order and counts as 0, so it is sorted before "İçecek" although it is listed
 * second. That is why its key ends in 0.
 */
const COMBO: Product = {
  ...PLAIN,
  isComboMenu: true,
  comboMenuProducts: [
    { groupName: 'İçecek', order: 2, details: [] },
    { groupName: 'Ana', details: [BURGER] },
  ],
};
const mainChoice = (detail: typeof BURGER) => ({
  comboSelections: new Map([['group-Ana-0', toComboSelection('group-Ana-0', detail)]]),
});
const form = (fields: Partial<ProductForm>): ProductForm => ({
  quantity: 1,
  unitPrice: 10,
  portion: PORTION,
  properties: [],
  comboSelections: new Map(),
  ...fields,
});

// In the first row one piece costs 10 + 2.5 × 3 = 17.5, and two cost 35. The last two rows fall
// back to the portion's 80.
test.each<[Partial<ProductForm>, number]>([
  [{ quantity: 2, properties: [{ price: 2.5, quantity: 3 }] }, 35],
  [{ quantity: 2, properties: [{ price: 2.5, quantity: 3, includeProductPrice: true }] }, 35],
  [{ unitPrice: 0 }, 80],
  [{ unitPrice: -5 }, 80],
])('the total of %j is %d', (fields, total) => {
  expect(productTotal(PLAIN, form(fields))).toBe(total);
});

// Several rows break more than one rule, so the expected text also fixes the order: portion,
// price, own properties, then the combo groups as sorted.
test.each<[Product, Partial<ProductForm>, string]>([
  [PLAIN, { portion: undefined }, 'Porsiyon bulunamadı'],
  [PLAIN, { unitPrice: 0, portion: { ...PORTION, price: 0 } }, 'Ürün fiyatı 0 olamaz'],
  [{ ...COMBO, propertyGroups: [SAUCE] }, {}, '"Sos" grubundan en az 1 adet seçmelisiniz.'],
  [COMBO, {}, '"Ana" için bir seçim yapmalısınız.'],
  [COMBO, mainChoice(BURGER), 'Burger: "Sos" grubundan en az 1 adet seçmelisiniz.'],
  [COMBO, mainChoice({ ...BURGER, propertyGroups: [] }), '"İçecek" için bir seçim yapmalısınız.'],
])('only the first failing check warns (%#)', (product, fields, warning) => {
  expect(productWarnings(product, form(fields))).toEqual([warning]);
});
