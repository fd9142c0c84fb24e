/*
 * Checks the pure functions between the product form and the server: which problem is reported
 * first, and what a create or update request contains. The add cases vary one valid form. The edit
 * cases start from a stored product, run it through toEditForm and back through toUpdateRequest,
 * and so cover both directions together. No store or component is involved.
 */
import type { CategoryProduct } from '@/data/catalogue/catalogueTypes';
import { firstProblem } from '@/features/settings/shared/formFields';
import { type FormPortion, PRODUCT_FORM, type ProductForm } from '@/features/settings/store/productForms';
import {
  findAddProblems,
  findEditProblems,
  toCreateRequest,
  toEditForm,
  toUpdateRequest,
} from './productRequests';

/**
 * The tempId 7 and order 9 are deliberately unlike any position in the lists, so a request that
 * kept them would fail the comparison.
 */
const portion = (fields: Partial<FormPortion> = {}): FormPortion => ({
  tempId: 7,
  name: 'Tam',
  portionCode: 'T',
  price: 12.5,
  order: 9,
  isActive: true,
  ...fields,
});

/**
 * The spaces around the name show that trimming is for the check alone; the request carries the
 * name as typed.
 */
const FORM: ProductForm = { ...PRODUCT_FORM, name: ' Çay ', code: 'CAY', vatTemplateId: 'vat' };

// Each refused row breaks two rules, so the expected text proves the order: name, code, price,
// VAT, portions. Among portions, the first faulty one is reported before later ones, and its name
// before its code. The last row shows that a price of 0 and an empty portion list pass.
test.each<[Partial<ProductForm>, string | undefined]>([
  [{ name: '  ', code: '' }, 'Ürün adı zorunludur'],
  [{ code: ' ', price: -1 }, 'Ürün kodu zorunludur'],
  [{ price: -1, vatTemplateId: null }, 'Fiyat 0 veya daha büyük olmalıdır'],
  [{ vatTemplateId: null, portions: [portion({ name: '' })] }, 'KDV şablonu seçilmelidir'],
  [{ portions: [portion(), portion({ name: ' ', portionCode: '' })] }, 'Porsiyon adı zorunludur'],
  [{ portions: [portion({ portionCode: ' ' }), portion({ name: '' })] }, 'Porsiyon kodu zorunludur'],
  [{ price: 0, portions: [] }, undefined],
])('a new product with %j is refused: %s', (fields, text) => {
  expect(firstProblem(findAddProblems({ ...FORM, ...fields }))).toBe(text);
});

test('a new product is sent with its portions renumbered and its groups in ticking order', () => {
  // Both portions have order 9 and tempId 7; the request must number them 1 and 2 and drop the
  // tempId.
  const portions = [portion(), portion({ name: 'Tepsi', price: 1250 })];
  const form = {
    ...FORM,
    price: 5,
    portions,
    selectedPropertyGroupIds: ['b', 'a'],
    isAutomaticSelection: true,
  };
  // toEqual treats a member that is undefined like an absent one, so those need no mention here.
  expect(toCreateRequest(form, 'tl')).toEqual({
    name: ' Çay ',
    code: 'CAY',
    price: 5,
    order: 1,
    vatTemplateId: 'vat',
    currencyId: 'tl',
    color: '#ffffff',
    isActive: true,
    isComboMenu: false,
    isAutomaticSelection: true,
    propertyGroups: [{ propertyGroupId: 'b' }, { propertyGroupId: 'a' }],
    portions: [
      { name: 'Tam', portionCode: 'T', price: 12.5, order: 1, isActive: true },
      { name: 'Tepsi', portionCode: 'T', price: 1250, order: 2, isActive: true },
    ],
  });
});

describe('editing', () => {
  // Carries unitConversionId, which toEditForm does not name, to show that it survives the round
  // trip.
  const weighed = { id: 'p1', name: 'Kilo', portionCode: 'K', price: 600, unitConversionId: 'kg-g' };
  // The name and code exist only in the nested product, so the form must look there. The nested id
  // differs from the entry's own, which makes a mix-up in productId visible.
  const PRODUCT = {
    id: 'entry',
    product: { id: 'other', name: 'Lokum', code: 'LOKUM' },
    price: 600,
    order: 0,
    isActive: false,
    isAutomaticSelection: true,
    vatTemplateId: 'retired',
    barcode: '869',
    portions: [{ ...weighed, order: 5, isActive: false }],
    propertyGroups: [{ propertyGroupId: 'passive', name: 'Eski' }],
  } as CategoryProduct;

  // Fields are laid over the filled form, as if the user had changed just those.
  const save = (product: CategoryProduct, fields: Partial<ProductForm> = {}) =>
    toUpdateRequest({ ...toEditForm(product), ...fields }, product, 'tl');

  test('an untouched form sends the product back with the members it does not show', () => {
    // The order 0 goes out as 1 and the portion's 5 as 1, its position. The inactive state, the
    // barcode and the retired VAT template stay, while the nested product and the group's name are
    // gone.
    expect(save(PRODUCT)).toEqual({
      id: 'entry',
      productId: 'entry',
      name: 'Lokum',
      code: 'LOKUM',
      price: 600,
      order: 1,
      currencyId: 'tl',
      vatTemplateId: 'retired',
      color: '#ffffff',
      image: '',
      isActive: false,
      isAutomaticSelection: true,
      barcode: '869',
      portions: [{ ...weighed, order: 1, isActive: false }],
      propertyGroups: [{ propertyGroupId: 'passive' }],
    });
  });

  // Each row names one member of the request and its expected value. Two rows share a title, so %#
  // adds the row's index to tell them apart.
  test.each<[string, Partial<CategoryProduct>, Partial<ProductForm>, string, unknown]>([
    ['no ticked group', {}, { selectedPropertyGroupIds: [] }, 'propertyGroups', undefined],
    ['a new price', {}, { price: 12.5 }, 'price', 12.5],
    ['its own currency', { currencyId: 'eur' }, {}, 'currencyId', 'eur'],
    ['a combo menu', { isComboMenu: true }, {}, 'portions', []],
    ['a combo menu', { isComboMenu: true, comboMenuProducts: [{}] }, {}, 'comboMenuProducts', undefined],
  ])('with %s (%#)', (_, product, fields, member, value) => {
    // The cast allows reading a member by a name that is known only at run time.
    expect((save({ ...PRODUCT, ...product }, fields) as object as Record<string, unknown>)[member]).toEqual(
      value,
    );
  });

  // The stored product costs 250 and its portion p1 280. Changing the product to 320 moves the
  // portion to 320; leaving it at 250 keeps 280. A portion that was edited, is new or has company
  // keeps its own price.
  test.each<[string, Partial<ProductForm>, number[]]>([
    ['changed', { price: 320 }, [320]],
    ['unchanged', { name: 'Lokum' }, [280]],
    ['changed like the portion', { price: 320, portions: [portion({ id: 'p1', price: 300 })] }, [300]],
    ['changed, with a new portion', { price: 320, portions: [portion({ price: 300 })] }, [300]],
    [
      'changed, with two portions',
      { price: 320, portions: [portion({ id: 'p1', price: 280 }), portion({ price: 500 })] },
      [280, 500],
    ],
  ])('the price of an only portion follows the product price (%s)', (_, fields, prices) => {
    const product = { ...PRODUCT, price: 250, portions: [{ ...weighed, price: 280 }] } as CategoryProduct;
    expect(save(product, { price: 250, ...fields }).portions?.map(({ price }) => price)).toEqual(prices);
  });

  test('portions are checked, except those of a combo menu', () => {
    // The missing VAT template is there on purpose: editing does not check it, so the portion's
    // name is the first problem.
    const form = { ...FORM, vatTemplateId: null, portions: [portion({ name: '' })] };
    expect(firstProblem(findEditProblems(form, PRODUCT))).toBe('Porsiyon adı zorunludur');
    const negative = { ...FORM, portions: [portion({ price: -5 })] };
    expect(firstProblem(findEditProblems(negative, PRODUCT))).toBe('Fiyat 0 veya daha büyük olmalıdır');
    expect(firstProblem(findEditProblems(form, { ...PRODUCT, isComboMenu: true }))).toBeUndefined();
  });
});
