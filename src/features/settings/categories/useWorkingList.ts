import { useCallback, useLayoutEffect, useRef } from 'react';
import { mergeEdits } from '@/core/utils/mergeEdits';
import type { CategoryTreeNode, MenuCategory } from '@/data/catalogue/catalogueTypes';
import { buildCategoryHierarchy } from '../common/buildCategoryHierarchy';
import { useSettingsUI5Store } from '../store/ui5/settingsUI5Store';

/** The category tree with the user's unsaved moves, which a reload keeps. */
export function useWorkingList(categories: MenuCategory[] | undefined) {
  const items = useSettingsUI5Store((state) => state.su5CategorySortList.items);
  const loaded = useRef<CategoryTreeNode[]>(undefined);
  const idToExpand = useRef<string | null>(null);

  useLayoutEffect(() => {
    const { su5CategorySortList, setSu5CategorySortList } = useSettingsUI5Store.getState();
    const tree = buildCategoryHierarchy(categories);
    const shown = loaded.current ? mergeEdits(loaded.current, su5CategorySortList.items, tree) : tree;
    const expandedId = idToExpand.current;
    setSu5CategorySortList(
      expandedId ? shown.map((node) => ({ ...node, expanded: node.id === expandedId })) : shown,
    );
    loaded.current = tree;
    idToExpand.current = null;
  }, [categories]);

  const expandAfterReload = useCallback((categoryId: string | null) => {
    idToExpand.current = categoryId;
  }, []);
  return { items, expandAfterReload };
}

export const findCategory = (tree: readonly CategoryTreeNode[], categoryId: string | null) =>
  [...tree, ...tree.flatMap((node) => node.subCategories)].find(({ id }) => id === categoryId);
