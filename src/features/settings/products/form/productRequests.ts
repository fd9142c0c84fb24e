import type { CategoryProduct, WrittenProduct } from '@/data/catalogue/catalogueTypes';
import {
  type ComboForm,
  type FormPortion,
  PRODUCT_FORM,
  type ProductForm,
} from '@/features/settings/store/productForms';
import { UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';
import type { FormProblem } from '../formSaving';

export const GENERAL_TAB = 0;
const DETAILS_TAB = 1;

export const NO_VAT: FormProblem = { tab: GENERAL_TAB, text: 'KDV şablonu seçilmelidir' };

export function findGeneralProblem({ name, code, price }: ComboForm): FormProblem | null {
  if (!name.trim()) return { tab: GENERAL_TAB, text: 'Ürün adı zorunludur' };
  if (!code.trim()) return { tab: GENERAL_TAB, text: 'Ürün kodu zorunludur' };
  if (Number.isNaN(price)) return { tab: GENERAL_TAB, text: UNREADABLE_AMOUNT };
  return null;
}

export function findAddProblem(form: ProductForm, currencyId: string): FormProblem | null {
  const general = findGeneralProblem(form);
  if (general) return general;
  if (form.price < 0) return { tab: GENERAL_TAB, text: 'Fiyat 0 veya daha büyük olmalıdır' };
  if (!form.vatTemplateId) return NO_VAT;
  return findPortionProblem(form.portions) ?? (currencyId ? null : { text: 'Para birimi yüklenemedi' });
}

/** The portions of a combo menu are neither shown nor sent, so they are not checked. */
export const findEditProblem = (form: ProductForm, product: CategoryProduct): FormProblem | null =>
  findGeneralProblem(form) ?? (product.isComboMenu ? null : findPortionProblem(form.portions));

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

export function toUpdateRequest(
  form: ProductForm,
  product: CategoryProduct,
  defaultCurrencyId: string,
): WrittenProduct {
  // Members that the form does not know go back unchanged; those that only describe the list entry do not.
  const { product: _, category, categoryId, comboMenuProducts, ...stored } = product;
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
  if (portions.length !== 1) return portions.length > 0;
  const stored = product.portions?.find(({ id }) => id && id === portions[0]?.id);
  return !stored || portions[0]?.price !== (stored.price ?? 0);
}

function withFollowedPrice(form: ProductForm, product: CategoryProduct): FormPortion[] {
  const isFollowed = form.price !== (product.price ?? 0) && !hasOwnPrices(form, product);
  return isFollowed ? form.portions.map((portion) => ({ ...portion, price: form.price })) : form.portions;
}

export const productNameOf = (product: CategoryProduct) => product.name || product.product?.name || '';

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

function findPortionProblem(portions: FormPortion[]): FormProblem | null {
  for (const { name, portionCode, price } of portions) {
    if (!name.trim()) return { tab: DETAILS_TAB, text: 'Porsiyon adı zorunludur' };
    if (!portionCode.trim()) return { tab: DETAILS_TAB, text: 'Porsiyon kodu zorunludur' };
    if (Number.isNaN(price)) return { tab: DETAILS_TAB, text: UNREADABLE_AMOUNT };
  }
  return null;
}

const toPortion = ({ tempId, ...portion }: FormPortion, at: number) => ({ ...portion, order: at + 1 });

const toPropertyGroups = ({ selectedPropertyGroupIds: ids }: ProductForm) =>
  ids.length > 0 ? ids.map((propertyGroupId) => ({ propertyGroupId })) : undefined;
