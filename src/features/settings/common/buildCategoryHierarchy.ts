/*
 * Sorts a flat category list and nests it into top categories with their sub-categories. A missing
 * order counts as 0, and anything but an array gives an empty tree.
 */
import type { CategoryTreeNode, MenuCategory } from '@/data/catalogue/catalogueTypes';

/** Builds the two-level tree of a menu. Entries whose parent is not a top category are left out. */
export function buildCategoryHierarchy(
  entries: readonly MenuCategory[] | null | undefined,
): CategoryTreeNode[] {
  if (!Array.isArray(entries)) return [];
  // Sorts a copy, because sort changes its array and the entries belong to the caller. Both levels
  // are filtered from it and so inherit the order.
  const sorted: MenuCategory[] = [...entries].sort((a, b) => (a.order ?? 0) - (b.order ?? 0));
  const subNodesOf = (top: MenuCategory) =>
    sorted.filter((entry) => entry.parentCategoryId === top.id).map((entry) => toNode(entry, []));
  return sorted.filter((entry) => !entry.parentCategoryId).map((top) => toNode(top, subNodesOf(top)));
}

/**
 * An empty parent id becomes null, and a missing active flag counts as active.
 */
const toNode = (entry: MenuCategory, subCategories: CategoryTreeNode[]): CategoryTreeNode => ({
  id: entry.id,
  category: { id: entry.id, name: entry.category?.name ?? '' },
  menuId: entry.menuId,
  parentCategoryId: entry.parentCategoryId || null,
  order: entry.order,
  isActive: entry.isActive ?? true,
  subCategories,
  expanded: false,
});
