import { useEffect } from 'react';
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
export function useWorkingList(menuId: string | undefined, categories = NONE) {
  const { items } = treeForm.useForm();
  const record = useRecordForm(treeForm, categories, toForm, RECORD);
  // The cached list may lack the order that another till has saved. A failure is reported by the save.
  useEffect(() => void (menuId && record.read().catch(() => undefined)), [menuId, record]);
  return { items, record };
}

export type WorkingList = ReturnType<typeof useWorkingList>;

export const expandOnly = (categoryId: string) =>
  treeForm.set({
    items: treeForm.get().items.map((node) => ({ ...node, expanded: node.id === categoryId })),
  });

export const findCategory = (tree: readonly CategoryTreeNode[], categoryId: string | null) =>
  [...tree, ...tree.flatMap((node) => node.subCategories)].find(({ id }) => id === categoryId);
