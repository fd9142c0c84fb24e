/*
 * Converts between stored products, the product form and the requests for creating and updating,
 * and finds the problems that block a save. An edit starts in toEditForm and ends in
 * toUpdateRequest, which needs the stored product again for the members that the form lacks. Both
 * requests number the portions by position and take the property groups in ticking order. The
 * functions are pure and leave their arguments unchanged.
 */
import type { CategoryProduct, WrittenProduct } from '@/data/catalogue/catalogueTypes';
import type { Problems } from '@/features/settings/shared/formFields';
import { findPriceProblem } from '@/features/settings/shared/PriceField';
import {
  type ComboForm,
  type FormPortion,
  PRODUCT_FORM,
  type ProductForm,
} from '@/features/settings/store/productForms';

export const GENERAL_TAB = 0;

/**
 * Each member is false when it is fine and a text when it is not. The order of members matters, as
 * the first problem found is the one reported.
 */
export const findGeneralProblems = ({ name, code, price }: ComboForm): Problems<ComboForm> => ({
  name: !name.trim() && 'Ürün adı zorunludur',
  code: !code.trim() && 'Ürün kodu zorunludur',
  price: findPriceProblem(price),
});

export const findVatProblem = ({ vatTemplateId }: ComboForm) => !vatTemplateId && 'KDV şablonu seçilmelidir';

/**
 * VAT comes after the general members and before the portions, which sets the order in which
 * problems are reported. The edit check leaves VAT out.
 */
export const findAddProblems = (form: ProductForm): Problems<ProductForm> => ({
  ...findGeneralProblems(form),
  vatTemplateId: findVatProblem(form),
  portions: findPortionProblems(form),
});

/** The portions of a combo menu are neither shown nor sent, so they are not checked. */
export const findEditProblems = (form: ProductForm, product: CategoryProduct): Problems<ProductForm> => ({
  ...findGeneralProblems(form),
  portions: !product.isComboMenu && findPortionProblems(form),
});

/**
 * The result has one entry per portion at the same index, fine ones included, so that a problem
 * can be matched to its row.
 */
const findPortionProblems = ({ portions }: ProductForm) =>
  portions.map(({ name, portionCode, price }) => ({
    name: !name.trim() && 'Porsiyon adı zorunludur',
    portionCode: !portionCode.trim() && 'Porsiyon kodu zorunludur',
    price: findPriceProblem(price),
  }));

/** What a new product and a new combo menu have in common. */
export const toNewProduct = (
  form: ComboForm,
  { currencyId, isComboMenu }: { currencyId: string; isComboMenu: boolean },
): WrittenProduct => ({
  name: form.name,
  code: form.code,
  price: form.price,
  order: 1,
  vatTemplateId: form.vatTemplateId || undefined,
  currencyId: currencyId || undefined,
  image: form.imageBase64 || undefined,
  color: form.color,
  isActive: true,
  isComboMenu,
  isAutomaticSelection: form.isAutomaticSelection,
});

export const toCreateRequest = (form: ProductForm, currencyId: string): WrittenProduct => ({
  ...toNewProduct(form, { currencyId, isComboMenu: false }),
  propertyGroups: toPropertyGroups(form),
  portions: form.portions.map(toPortion),
});

/**
 * The currency passed in is a fallback: a product stored in euros stays in euros.
 */
export function toUpdateRequest(
  form: ProductForm,
  product: CategoryProduct,
  defaultCurrencyId: string,
): WrittenProduct {
  // Members that the form does not know go back unchanged; those that only describe the list entry do not.
  const { product: _, category, categoryId, comboMenuProducts, ...stored } = product;
  // The stored members come first so that the form's values replace them. isActive and isComboMenu
  // are not listed below and thus go back as stored. A stored order of 0 becomes 1.
  return {
    ...stored,
    productId: product.id,
    name: form.name,
    code: form.code,
    price: form.price,
    order: product.order || 1,
    currencyId: product.currencyId || defaultCurrencyId,
    vatTemplateId: form.vatTemplateId || undefined,
    color: form.color,
    image: form.imageBase64,
    isAutomaticSelection: form.isAutomaticSelection,
    portions: product.isComboMenu ? [] : withFollowedPrice(form, product).map(toPortion),
    propertyGroups: toPropertyGroups(form),
  };
}

/** The sale charges the portions' prices. An only portion follows the product's price, unless the form changes both. */
export function hasOwnPrices({ portions }: ProductForm, product: CategoryProduct): boolean {
  // No portions means no own prices; two or more are always priced on their own.
  if (portions.length !== 1) return portions.length > 0;
  // The id must be present: a newly added portion has none, and without this test it would match a
  // stored portion that also lacks one.
  const stored = product.portions?.find(({ id }) => id && id === portions[0]?.id);
  // A missing stored price counts as 0, just as toEditForm fills it in, so an untouched portion
  // does not look edited.
  return !stored || portions[0]?.price !== (stored.price ?? 0);
}

/**
 * Both conditions are needed. Stored at 250 with an only portion at 280, a new product price of
 * 320 makes the portion 320; if the product price stays 250, the portion stays 280.
 */
function withFollowedPrice(form: ProductForm, product: CategoryProduct): FormPortion[] {
  const isFollowed = form.price !== (product.price ?? 0) && !hasOwnPrices(form, product);
  return isFollowed ? form.portions.map((portion) => ({ ...portion, price: form.price })) : form.portions;
}

export const productNameOf = (product: CategoryProduct) => product.name || product.product?.name || '';

/**
 * Fills each gap with a default so that the inputs have a value to show. The price defaults matter
 * beyond display, because the comparisons above use the same 0.
 */
export function toEditForm(product: CategoryProduct): ProductForm {
  // Each portion keeps its other members, such as its unit conversion.
  const portions = (product.portions ?? []).map((portion, at) => ({
    ...portion,
    tempId: at + 1,
    name: portion.name ?? '',
    portionCode: portion.portionCode ?? '',
    price: portion.price ?? 0,
    order: portion.order || at,
    isActive: portion.isActive ?? true,
  }));
  // The base supplies members that a product does not have, such as the open tab. Group links
  // without an id are dropped by flatMap. The counter starts one past the last tempId, so three
  // portions use 1 to 3 and the next gets 4.
  return {
    ...PRODUCT_FORM,
    name: productNameOf(product),
    price: product.price ?? 0,
    code: product.code || product.product?.code || '',
    vatTemplateId: product.vatTemplateId || null,
    color: product.color || PRODUCT_FORM.color,
    isAutomaticSelection: product.isAutomaticSelection ?? false,
    selectedPropertyGroupIds: (product.propertyGroups ?? []).flatMap((link) => link.propertyGroupId ?? []),
    portions,
    imageBase64: product.image ?? '',
    portionIdCounter: portions.length + 1,
  };
}

/**
 * tempId exists for the form alone and is removed. The order is the position from 1, whatever
 * number the portion had, so removed rows leave no holes.
 */
const toPortion = ({ tempId, ...portion }: FormPortion, at: number) => ({ ...portion, order: at + 1 });

/**
 * With nothing ticked the member is undefined, not an empty array.
 */
const toPropertyGroups = ({ selectedPropertyGroupIds: ids }: ProductForm) =>
  ids.length > 0 ? ids.map((propertyGroupId) => ({ propertyGroupId })) : undefined;
