import { useCallback, useLayoutEffect, useRef } from 'react';
import type { CategoryTreeNode, MenuCategory } from '@/data/catalogue/catalogueTypes';
import { buildCategoryHierarchy } from '../common/buildCategoryHierarchy';
import { useSettingsUI5Store } from '../store/ui5/settingsUI5Store';

/**
 * The category tree with the user's unsaved moves. A reload replaces it if the top categories differ, or
 * after `expandAfterReload`; otherwise it only takes over names and order values.
 */
export function useWorkingList(categories: MenuCategory[] | undefined) {
  const items = useSettingsUI5Store((state) => state.su5CategorySortList.items);
  const syncedCount = useRef(0);
  const idToExpand = useRef<string | null>(null);

  useLayoutEffect(() => {
    const { su5CategorySortList, setSu5CategorySortList } = useSettingsUI5Store.getState();
    const tree = buildCategoryHierarchy(categories);
    const expandedId = idToExpand.current;
    const working = su5CategorySortList.items;
    const isKept = tree.length === syncedCount.current && idsOf(tree) === idsOf(working) && !expandedId;
    syncedCount.current = tree.length;
    idToExpand.current = null;
    setSu5CategorySortList(
      isKept
        ? withValuesOf(tree, working)
        : tree.map((node) => ({ ...node, expanded: node.id === expandedId })),
    );
  }, [categories]);

  const expandAfterReload = useCallback((categoryId: string | null) => {
    idToExpand.current = categoryId;
  }, []);
  return { items, expandAfterReload };
}

export const findCategory = (tree: readonly CategoryTreeNode[], categoryId: string | null) =>
  [...tree, ...tree.flatMap((node) => node.subCategories)].find(({ id }) => id === categoryId);

const idsOf = (nodes: CategoryTreeNode[]) => nodes.map(({ id }) => id).join();

const withValuesOf = (stored: CategoryTreeNode[], nodes: CategoryTreeNode[]): CategoryTreeNode[] =>
  nodes.map((node) => {
    const match = stored.find(({ id }) => id === node.id);
    if (!match) return node;
    const subCategories = withValuesOf(match.subCategories, node.subCategories);
    return { ...node, category: match.category, order: match.order, subCategories };
  });
