/*
 * Checks which problem of a combo form is reported first, and how a filled form becomes a request.
 * Problems are read through `firstProblem`, so their order is under test as well as their texts.
 * The small builders let each case name only its groups, products and extra prices.
 */
import { firstProblem } from '@/features/settings/shared/formFields';
import {
  COMBO_FORM,
  type ComboGroupDraft,
  type ComboGroupItem,
} from '@/features/settings/store/productForms';
import { findComboProblems, toComboRequest } from './comboRequest';
import { EMPTY_ROW } from './comboRows';

/**
 * Complete except for the groups, so a reported problem stems from what a test overrides.
 */
const FORM = { ...COMBO_FORM, name: 'Menü', code: 'MENU', price: 199.9, vatTemplateId: 'vat' };

/**
 * Without extra prices the row has a product but no selected portion. The price of 99 differs from
 * the extra prices used below, so mixing up the two fields would show.
 */
const row = (productId: string, extraPrices: Record<string, number> = {}): ComboGroupItem => ({
  ...EMPTY_ROW,
  productId,
  productName: productId,
  selectedPortions: Object.entries(extraPrices).map(([id, extraPrice]) => ({
    id,
    name: id,
    price: 99,
    extraPrice,
  })),
});

/**
 * The order of 7 must not reach the request, which numbers groups by position.
 */
const group = (groupName: string, ...items: ComboGroupItem[]): ComboGroupDraft => ({
  id: groupName,
  groupName,
  order: 7,
  isExpanded: true,
  items,
});

// In the second case "Köfte" has no portion either, yet the missing product is told first. In the
// third both groups are wrong and the earlier one wins.
test.each<[string, ComboGroupDraft[]]>([
  ['En az bir ürün grubu eklemelisiniz', []],
  ['Ana grubunda seçilmemiş ürün var', [group('Ana', row('Köfte'), EMPTY_ROW)]],
  [
    'Ana grubunda Köfte için en az bir porsiyon gerekli',
    [group('Ana', row('Köfte')), group('Su', EMPTY_ROW)],
  ],
])('the groups are refused with "%s"', (text, comboGroups) => {
  expect(firstProblem(findComboProblems({ ...FORM, comboGroups }))).toBe(text);
});

test('a missing VAT template is reported before the groups', () => {
  const problems = findComboProblems({ ...FORM, vatTemplateId: null, comboGroups: [] });
  expect(firstProblem(problems)).toBe('KDV şablonu seçilmelidir');
});

// Details count on from one group to the next (1, 2, then 3), while the groups themselves get 1
// and 2.
test('the details are numbered across the groups and carry the extra prices', () => {
  const comboGroups = [
    group('Ana', row('kofte', { tam: 0, duble: 80 })),
    group('İçecek', row('kola', { buyuk: 12.5 })),
  ];
  const request = toComboRequest({ ...FORM, comboGroups }, '');
  expect(request).toMatchObject({ price: 199.9, isComboMenu: true, currencyId: undefined });
  expect(request.comboMenuProducts).toEqual([
    {
      groupName: 'Ana',
      order: 1,
      details: [
        { productId: 'kofte', portionId: 'tam', extraPrice: 0, order: 1 },
        { productId: 'kofte', portionId: 'duble', extraPrice: 80, order: 2 },
      ],
    },
    {
      groupName: 'İçecek',
      order: 2,
      details: [{ productId: 'kola', portionId: 'buyuk', extraPrice: 12.5, order: 3 }],
    },
  ]);
});
