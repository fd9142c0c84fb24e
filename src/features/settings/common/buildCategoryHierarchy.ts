interface CategoryEntry {
  id: string;
  category?: { name?: string } | null;
  menuId?: string;
  parentCategoryId?: string | null;
  order?: number;
  isActive?: boolean;
}

export interface CategoryTreeNode {
  id: string;
  /** Its `id` is the menu entry's id again, not the id of the category definition. */
  category: { id: string; name: string };
  menuId?: string;
  parentCategoryId: string | null;
  order?: number;
  isActive: boolean;
  subCategories: CategoryTreeNode[];
  expanded: boolean;
}

/** Builds the two-level tree of a menu. Entries whose parent is not a top category are left out. */
export function buildCategoryHierarchy(entries: readonly CategoryEntry[] | null | undefined): CategoryTreeNode[] {
  if (!Array.isArray(entries)) return [];
  const sorted: CategoryEntry[] = [...entries].sort((a, b) => (a.order ?? 0) - (b.order ?? 0));
  const subNodesOf = (top: CategoryEntry) =>
    sorted.filter((entry) => entry.parentCategoryId === top.id).map((entry) => toNode(entry, []));
  return sorted.filter((entry) => !entry.parentCategoryId).map((top) => toNode(top, subNodesOf(top)));
}

const toNode = (entry: CategoryEntry, subCategories: CategoryTreeNode[]): CategoryTreeNode => ({
  id: entry.id,
  category: { id: entry.id, name: entry.category?.name ?? '' },
  menuId: entry.menuId,
  parentCategoryId: entry.parentCategoryId || null,
  order: entry.order,
  isActive: entry.isActive ?? true,
  subCategories,
  expanded: false,
});
