/*
 * Computes what the sale screen shows from plain menu data, without shared state and without
 * changing its arguments. Prices from an active list are put on the portions first; the priced
 * menu is then sorted and split into top categories, sub-categories and an initial selection. The
 * product filter serves later selections by category id. Price changes return the original objects
 * wherever nothing differs, while sorting makes a new array.
 */
import type { Product, SalesCategory } from '@/data/menu/menuTypes';
import type { PriceTag } from '@/data/priceTags/priceTagTypes';

/** Applies the menu's first active price list. Portions that it does not list keep their price. */
export function applyActivePriceTagToMenu(
  priceTags: readonly PriceTag[],
  categories: SalesCategory[],
  products: Product[],
): { updatedCategories: SalesCategory[]; updatedProducts: Product[] } {
  // Only the flat product list decides which price list belongs to this menu. With empty
  // `products` the categories keep their prices as well.
  const prices = pricesByPortion(priceTags, products);
  if (prices.size === 0) return { updatedCategories: categories, updatedProducts: products };

  const withListPrices = (product: Product): Product => {
    if (!product.portions) return product;
    const portions = mapPreservingIdentity(product.portions, (portion) => {
      // Compared with undefined rather than tested for truth, so a listed price of 0 is applied.
      const price = prices.get(portion.id);
      return price === undefined ? portion : { ...portion, price };
    });
    // A changed product takes its price from its first portion, even if another one changed. Soup
    // with portions at 80 and 45 and a listed 30 for the second ends with 80 and 30, and its own
    // price is 80.
    return portions === product.portions
      ? product
      : { ...product, portions, price: portions[0]?.price ?? product.price };
  };

  return {
    updatedCategories: mapPreservingIdentity(categories, (category) => {
      // A category without `products` yields undefined on both sides of the next comparison and is
      // returned as it is.
      const listed = category.products && mapPreservingIdentity(category.products, withListPrices);
      return listed === category.products ? category : { ...category, products: listed };
    }),
    updatedProducts: mapPreservingIdentity(products, withListPrices),
  };
}

/** Each list is of one menu, so another department's may also be switched on. */
function pricesByPortion(priceTags: readonly PriceTag[], products: Product[]): Map<string, number> {
  const onMenu = new Set(products.flatMap(({ portions }) => portions?.map(({ id }) => id) ?? []));
  // Array order decides between several active lists for this menu. A listed portion counts here
  // even if it is not salable; when that leaves no salable entry, no prices apply and the next
  // list is not tried.
  const active = priceTags.find(
    ({ isActive, priceTagProducts }) =>
      isActive === true && priceTagProducts?.some(({ portionId }) => onMenu.has(portionId)),
  );
  const salable = (active?.priceTagProducts ?? []).filter(({ isSalable }) => isSalable);
  // If a portion is listed twice, the later entry wins.
  return new Map(salable.map(({ portionId, price }) => [portionId, price]));
}

/** Returns the same array when no item changes. */
function mapPreservingIdentity<Item>(items: Item[], change: (item: Item) => Item): Item[] {
  const changed = items.map(change);
  return changed.some((item, at) => item !== items[at]) ? changed : items;
}

/** Returns the sellable products in menu order, with `categoryId` and `price` filled in. */
export const extractProductsFromCategories = (categories: readonly SalesCategory[]): Product[] =>
  categories.flatMap((category) =>
    sellableProducts(category).map((product) => ({
      ...product,
      price: product.price || product.portions?.[0]?.price || 0,
    })),
  );

/**
 * Works on copies, and the containing category's id replaces any `categoryId` the product already
 * had.
 */
const sellableProducts = ({ id, products }: SalesCategory): Product[] =>
  (products ?? []).filter(isSellable).map((product) => ({ ...product, categoryId: id }));

/**
 * Looks at the first portion alone: a product priced 0 whose first portion is also 0 is left out,
 * even if its second portion has a price.
 */
function isSellable({ price = 0, portions }: Product): boolean {
  const first = portions?.[0];
  return first !== undefined && (price > 0 || first.price > 0);
}

/**
 * The initial fields belong together: `initialSubs` are the children of `initialSelectedCategory`,
 * and the selected sub-category is the first of them. For an empty menu the lists of categories
 * are empty and the selections null.
 */
export interface CategoryDisplay {
  sortedCategories: SalesCategory[];
  sortedProducts: Product[];
  /**
   * May hold parents that are missing from `sortedCategories`, since these can come from the
   * `parentCategory` of a child.
   */
  sortedParents: SalesCategory[];
  initialSubs: SalesCategory[];
  initialSelectedCategory: SalesCategory | null;
  initialSelectedSubCategory: SalesCategory | null;
  /** The category whose products are shown first. */
  initialFilterCategoryId: string | null;
}

/** Turns a menu into the category bar, the row of sub-categories and the product grid of the sale screen. */
export function processCategoriesForDisplay(
  categories: readonly SalesCategory[],
  products: readonly Product[],
): CategoryDisplay {
  // Empty categories are hidden only while at least one has products; otherwise the whole list
  // stays, so that the bar does not vanish.
  const filled = categories.filter((category) => category.products?.length);
  const sortedCategories = inDisplayOrder(filled.length > 0 ? filled : categories);
  const sortedParents = findTopCategories(sortedCategories);
  const selected = sortedParents[0] ?? null;
  // Searches the reduced list, so a sub-category hidden for lack of products cannot become the
  // initial selection.
  const initialSubs = selected ? findSubCategories(selected.id, sortedCategories) : [];
  const selectedSub = initialSubs[0] ?? null;
  return {
    sortedCategories,
    sortedProducts: inDisplayOrder(products),
    sortedParents,
    initialSubs,
    initialSelectedCategory: selected,
    initialSelectedSubCategory: selectedSub,
    initialFilterCategoryId: (selectedSub ?? selected)?.id ?? null,
  };
}

/** A parent without products appears only as the `parentCategory` of its sub-categories. */
function findTopCategories(sortedCategories: SalesCategory[]): SalesCategory[] {
  // Keyed by id because several sub-categories can name the same parent, which must appear once.
  // The first object found for an id is kept.
  const tops = new Map<string, SalesCategory>();
  for (const category of sortedCategories) {
    const isSub = category.parentId || category.parentCategoryId;
    // A sub-category that has only a parent id contributes nothing, as there is no parent object
    // to show.
    const top = category.parentCategory ?? (isSub ? null : category);
    if (top && !tops.has(top.id)) tops.set(top.id, top);
  }
  // Parents were collected in the order of their children, so they need a sort of their own. If no
  // top category was found, the full list stands in for it.
  return tops.size > 0 ? inDisplayOrder([...tops.values()]) : sortedCategories;
}

/**
 * A match in any one of the three parent fields is enough, since a category may carry only some of
 * them.
 */
export const findSubCategories = (parentId: string, categories: readonly SalesCategory[]): SalesCategory[] =>
  inDisplayOrder(
    categories.filter(
      (category) =>
        category.parentCategory?.id === parentId ||
        category.parentCategoryId === parentId ||
        category.parentId === parentId,
    ),
  );

/** Falls back to the category's own list when no product has its id. */
export function filterProductsByCategoryPure(
  categoryId: string,
  products: readonly Product[],
  categories: readonly SalesCategory[],
): Product[] {
  if (!Array.isArray(products)) return [];
  const named = products.filter((product) => product.categoryId === categoryId);
  if (named.length > 0) return inDisplayOrder(named);
  const category = categories.find(({ id }) => id === categoryId);
  // The fallback drops unsellable products and fills in `categoryId`, but leaves prices as the
  // category has them. An unknown id gives an empty list.
  return category ? inDisplayOrder(sellableProducts(category)) : [];
}

/**
 * Copies first, because `sort` works in place. A missing order counts as 0, and equal orders keep
 * their incoming sequence.
 */
const inDisplayOrder = <Item extends { order?: number }>(items: readonly Item[]): Item[] =>
  [...items].sort((one, other) => (one.order ?? 0) - (other.order ?? 0));
