/*
 * Computes how a combo row changes when a product, portions or an extra price is chosen, and which
 * products it may offer. The functions return new rows and leave their input untouched, so they
 * can be applied to state directly.
 */
import type { CategoryProduct } from '@/data/catalogue/catalogueTypes';
import type { ComboGroupDraft, ComboGroupItem } from '@/features/settings/store/productForms';

/**
 * One object shared by all new rows, so it must be copied, never changed in place.
 */
export const EMPTY_ROW: ComboGroupItem = {
  categoryId: '',
  categoryName: '',
  productId: '',
  productName: '',
  portions: [],
  selectedPortions: [],
  availableProducts: [],
};

/** A product's only portion is selected at once. */
export function withProduct(row: ComboGroupItem, productId: string): ComboGroupItem {
  // An id that is not among the available products gives an empty name and no portions.
  const product = row.availableProducts.find(({ id }) => id === productId);
  const portions = product?.portions ?? [];
  return {
    ...row,
    productId,
    productName: product?.product?.name ?? '',
    portions,
    selectedPortions: portions.length === 1 ? portions.map((portion) => ({ ...portion, extraPrice: 0 })) : [],
  };
}

/** Portions that stay selected keep their extra price. */
export const withPortions = (row: ComboGroupItem, portionIds: readonly string[]): ComboGroupItem => ({
  ...row,
  selectedPortions: portionIds.flatMap((portionId) => {
    // The result follows the order of `portionIds`. With "p1" selected at 5, the ids "p2", "p1"
    // give "p2" at 0 and "p1" still at 5; an id unknown to the row is dropped.
    const selected = row.selectedPortions.find(({ id }) => id === portionId);
    const portion = row.portions.find(({ id }) => id === portionId);
    return selected ?? (portion ? { ...portion, extraPrice: 0 } : []);
  }),
});

export const withExtraPrice = (
  row: ComboGroupItem,
  portionId: string,
  extraPrice: number,
): ComboGroupItem => ({
  ...row,
  selectedPortions: row.selectedPortions.map((portion) =>
    portion.id === portionId ? { ...portion, extraPrice } : portion,
  ),
});

/** The products that a row offers: each may appear once per group. */
export function getFilteredProducts({ items }: ComboGroupDraft, rowIndex: number): CategoryProduct[] {
  // The row's own product is not counted as taken, or it would vanish from its own list.
  const takenIds = items.filter((_, at) => at !== rowIndex).map(({ productId }) => productId);
  const products = items[rowIndex]?.availableProducts ?? [];
  return products.filter(({ id, isComboMenu }) => !isComboMenu && !takenIds.includes(id));
}
