/*
 * Turns the flat category list into the chips of the product page. Parents and children are
 * matched by parentCategoryId, and both follow one sort by order.
 */
import type { CategoryTreeNode, MenuCategory } from '@/data/catalogue/catalogueTypes';

/**
 * A missing order counts as 0, ahead of positive ones.
 */
export const byOrder = (a: { order?: number }, b: { order?: number }) => (a.order ?? 0) - (b.order ?? 0);

/** The categories that can hold products: one with sub-categories is replaced by them, named "Top - Sub". */
export function buildFlatCategories(entries: readonly MenuCategory[]): MenuCategory[] {
  // Copied first, because sort works in place and the input is readonly.
  const sorted = [...entries].sort(byOrder);
  return sorted
    .filter((entry) => !entry.parentCategoryId)
    .flatMap((top) => {
      // Just two levels are walked: an entry whose parent is not a top-level entry in the list is
      // left out.
      const subs = sorted.filter((entry) => entry.parentCategoryId === top.id);
      if (subs.length === 0) return top;
      return subs.map((sub) => ({
        ...sub,
        category: {
          id: sub.category?.id || sub.id,
          name: `${top.category?.name ?? ''} - ${sub.category?.name ?? ''}`,
        },
      }));
    });
}

export const toCategoryChips = (entries: readonly MenuCategory[]): CategoryTreeNode[] =>
  buildFlatCategories(entries).map(({ id, category, menuId, parentCategoryId, order, isActive }) => ({
    id,
    category: { id: category?.id || id, name: category?.name || 'Kategori' },
    menuId,
    parentCategoryId: parentCategoryId || null,
    order,
    isActive: isActive ?? true,
    subCategories: [],
    expanded: false,
  }));
