/*
 * Loads the menu of a newly chosen department and hands it to the caller's setters. Categories,
 * price lists and tag groups are read together; the sellable part of the menu is then priced,
 * sorted and passed on. A module-wide id remembers the latest request, so that a slow answer for
 * an earlier department is dropped. A failed menu read ends in an empty menu with a message, while
 * the other two reads have their own fallback.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { currentBranchId } from '@/data/currentBranch';
import { departmentService } from '@/data/departments/saleDepartmentService';
import type { Product, SalesCategory } from '@/data/menu/menuTypes';
import { usePriceTagsQuery } from '@/data/priceTags/priceTagQueries';
import { useTicketTagGroupsQuery } from '@/data/tags/tagQueries';
import { showFailure } from '@/ui/feedback/showFailure';
import { holdMenu } from '../departmentMenu';
import { useDepartmentStore } from '../departmentStore';
import { extractProductsFromCategories } from '../menu/menuDisplay';
import { toShownMenu } from '../menu/showMenu';
import type { SaleVisit } from '../saleVisit';

export interface MenuSetters {
  /** The menu is loaded only when these first three are given. */
  setCategories?: (categories: SalesCategory[]) => void;
  setProducts?: (products: Product[]) => void;
  setFilteredProducts?: (products: Product[]) => void;
  /**
   * Together with `setSelectedCategory` this tells that the screen has a category bar; without
   * both, the grid shows the whole menu.
   */
  setParentCategories?: (categories: SalesCategory[]) => void;
  setSubCategories?: (categories: SalesCategory[]) => void;
  setSelectedCategory?: (category: SalesCategory | null) => void;
  setSelectedSubCategory?: (category: SalesCategory | null) => void;
  /**
   * Used instead of `setFilteredProducts` once a category is selected. It gets the products as an
   * argument because the screen may not hold the new ones yet.
   */
  filterProductsByCategory?: (categoryId: string, products: Product[]) => void;
}

/** The department of the latest load. An earlier load that ends later must not replace its menu. */
let wantedId: string | undefined;

/** A menu that cannot be read is shown as empty: the old department's products and prices must not stay on sale. */
export async function loadDepartmentMenu(
  departmentId: string,
  setters: MenuSetters,
  visit: SaleVisit,
): Promise<void> {
  // Returns before `wantedId` is set, so a call that loads nothing does not outdate a load in
  // progress.
  if (!setters.setCategories || !setters.setProducts || !setters.setFilteredProducts) return;
  wantedId = departmentId;
  // Compares ids, so a second load of the same department does not outdate the first.
  const isOutdated = () => visit.isOver || wantedId !== departmentId;
  try {
    // Both secondary reads catch their own failure. Without that, `Promise.all` would reject and
    // an unreadable price list would empty the menu.
    const [{ categories }, priceTags] = await Promise.all([
      departmentService.getSalesCategories(departmentId),
      getPriceLists(currentBranchId()),
      // The sale screen's query stores them; without them, no mandatory fee would be asked for.
      useTicketTagGroupsQuery.fetch(departmentId).catch(warnOfUnknownCharges),
    ]);
    // The user may have left or changed department during the reads; nothing may be held or shown
    // then.
    if (isOutdated()) return;
    // Holds the categories as they were read, before list prices are applied. An empty menu is not
    // held.
    if (categories.length) holdMenu(departmentId, categories);
    applyMenu(toShownMenu(toSellableMenu(categories), priceTags), setters);
    if (!categories.length) getAlertService().warning('Yeni departmanda menü veya ürün bulunmamaktadır.');
  } catch (error) {
    // An outdated failure must not blank the menu of the newer department, but it is still
    // reported and logged.
    if (!isOutdated()) applyMenu(toShownMenu({ categories: [], products: [] }, []), setters);
    showFailure(error, 'Kategoriler yüklenemedi.');
    log('Department', 'error', 'Categories load failed after department change', { error });
  }
}

/** Falls back to the last known lists, so that a failed read does not end a happy hour. */
const getPriceLists = (branchId?: string) =>
  usePriceTagsQuery.fetch('All', branchId).catch(() => useDepartmentStore.getState().deptPriceLists ?? []);

export function warnOfUnknownCharges(): void {
  const text = 'Fiyat listeleri veya etiketler alınamadı. Fiyatları ve servis ücretini kontrol ediniz.';
  getAlertService().toast(text, 'warning');
}

/**
 * Extracts each category by itself, so products stay in their category and carry its id and a
 * filled-in price. A product listed in two categories appears twice in the flat list, once for
 * each.
 */
function toSellableMenu(categories: SalesCategory[]) {
  const sellable = categories
    .map((category) => ({ ...category, products: extractProductsFromCategories([category]) }))
    .filter(({ products }) => products.length > 0);
  // If nothing can be sold, the categories are kept while the product list is empty.
  return {
    categories: sellable.length ? sellable : categories,
    products: sellable.flatMap(({ products }) => products),
  };
}

function applyMenu(menu: ReturnType<typeof toShownMenu>, setters: MenuSetters): void {
  setters.setCategories?.(menu.categories);
  setters.setProducts?.(menu.products);
  setters.setParentCategories?.(menu.parentCategories);
  const hasCategoryBar = setters.setParentCategories && setters.setSelectedCategory;
  // An empty menu does not return here: it goes on, so that a former selection and its
  // sub-categories are cleared.
  if (!hasCategoryBar && menu.categories.length) {
    setters.setFilteredProducts?.(menu.products);
    return;
  }

  setters.setSelectedCategory?.(menu.selectedCategory);
  setters.setSubCategories?.(menu.subCategories);
  setters.setSelectedSubCategory?.(menu.selectedSubCategory);
  // A screen that cannot show a sub-category gets the products chosen by its parent category
  // instead.
  const subCategory = setters.setSelectedSubCategory ? menu.selectedSubCategory : null;
  const shown = subCategory ?? menu.selectedCategory;
  // Without a filter function the products of the selected sub-category are shown, or the whole
  // menu if there is none.
  if (shown && setters.filterProductsByCategory) setters.filterProductsByCategory(shown.id, menu.products);
  else setters.setFilteredProducts?.(subCategory ? menu.filteredProducts : menu.products);
}
