/*
 * Mounts the dialogs for adding a category, adding a sub-category and editing either, and steers
 * them through the su2Category part of a store. The two show functions write an id and visibility
 * flags there; the component reads them back, looks the ids up in the current tree and hands the
 * nodes to the dialogs. Saving goes to the writes passed in, and hiding resets the flags.
 */
import { useMemo } from 'react';
import type { CategoryTreeNode } from '@/data/catalogue/catalogueTypes';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { AddCategoryModalInner } from './AddCategoryModal';
import { EditCategoryModalInner } from './EditCategoryModal';
import type { CategoryWrites } from './useCategoryWrites';
import { findCategory } from './useWorkingList';

const store = useSettingsUI2Store.getState;

/** Null closes the dialog. */
export function showAddSubDialog(parentId: string | null) {
  store().setCategorySettParentForSubId(parentId);
  store().setCategorySettAddSubModalVisible(parentId !== null);
}

/** Null closes the dialog. */
export function showEditDialog(node: CategoryTreeNode | null) {
  store().setCategorySettSelectedId(node?.id ?? null);
  // A node without a parent opens the dialog with the top-level texts, one with a parent opens it
  // with the sub-category texts. At most one of the two flags is true after a call.
  store().setCategorySettEditModalVisible(node !== null && !node.parentCategoryId);
  store().setCategorySettEditSubModalVisible(Boolean(node?.parentCategoryId));
}

export function CategoryDialogs({ tree, writes }: { tree: CategoryTreeNode[]; writes: CategoryWrites }) {
  const page = useSettingsUI2Store((state) => state.su2Category);
  const { selectedCategoryId, parentCategoryForSubId } = page;
  // The store keeps only the id, so after a reload the dialog gets the fresh node. An id that is
  // no longer in the tree gives undefined, and a rename of undefined writes nothing.
  const edited = useMemo(() => findCategory(tree, selectedCategoryId), [tree, selectedCategoryId]);
  // Only the top level is searched, as only top categories can be parents. Without a match the sub
  // dialog's onSave does nothing, where a call without a parent would create a top category.
  const parent = useMemo(
    () => tree.find(({ id }) => id === parentCategoryForSubId),
    [tree, parentCategoryForSubId],
  );
  return (
    <>
      <AddCategoryModalInner
        visible={page.addCategoryModalVisible}
        isSaving={writes.isCreating}
        onSave={(names) => writes.add(names)}
        onHide={() => store().setCategorySettAddModalVisible(false)}
      />
      <AddCategoryModalInner
        visible={page.addSubCategoryModalVisible}
        parentCategory={parent}
        isSaving={writes.isCreating}
        onSave={(names) => parent && writes.add(names, parent)}
        onHide={() => showAddSubDialog(null)}
      />
      <EditCategoryModalInner
        visible={page.editCategoryModalVisible || page.editSubCategoryModalVisible}
        category={edited}
        isSubCategory={page.editSubCategoryModalVisible}
        isSaving={writes.isUpdating}
        onSave={(name) => writes.rename(edited, name)}
        onHide={() => showEditDialog(null)}
      />
    </>
  );
}
