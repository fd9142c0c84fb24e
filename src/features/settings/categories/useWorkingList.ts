import { useCallback, useLayoutEffect, useRef } from 'react';
import type { CategoryTreeNode, MenuCategory } from '@/data/catalogue/catalogueTypes';
import { queryKeys } from '@/data/queryKeys';
import { buildCategoryHierarchy } from '../common/buildCategoryHierarchy';
import { dialogForm } from '../shared/dialogForm';
import { useRecordForm } from '../shared/useRecordForm';
import { useSettingsUI5Store } from '../store/ui5/settingsUI5Store';

const NONE: MenuCategory[] = [];
const RECORD = [queryKeys.menuCategories()];
export const treeForm = dialogForm(useSettingsUI5Store, (state) => state.su5CategorySortList);
const toForm = (categories: MenuCategory[]) => ({ items: buildCategoryHierarchy(categories) });

/** The category tree with the user's unsaved moves, which a reload keeps. */
export function useWorkingList(categories = NONE) {
  const { items } = treeForm.useForm();
  const idToExpand = useRef<string | null>(null);
  const record = useRecordForm(treeForm, categories, toForm, RECORD);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once after the reload
  useLayoutEffect(() => {
    const expandedId = idToExpand.current;
    if (!expandedId) return;
    treeForm.set({
      items: treeForm.get().items.map((node) => ({ ...node, expanded: node.id === expandedId })),
    });
    idToExpand.current = null;
  }, [categories]);

  const expandAfterReload = useCallback((categoryId: string | null) => {
    idToExpand.current = categoryId;
  }, []);
  return { items, expandAfterReload, record };
}

export type WorkingList = ReturnType<typeof useWorkingList>;

export const findCategory = (tree: readonly CategoryTreeNode[], categoryId: string | null) =>
  [...tree, ...tree.flatMap((node) => node.subCategories)].find(({ id }) => id === categoryId);
