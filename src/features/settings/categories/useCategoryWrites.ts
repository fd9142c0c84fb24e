/*
 * Offers the category page its four writes: add, rename, remove and save the order. Each checks
 * for a menu first, then runs its mutation through a helper that reports success or failure with
 * texts chosen by category level. The current tree is read from treeForm at call time, so the
 * functions need not be rebuilt on each move.
 */
import { useMemo } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import type { CategoryTreeNode } from '@/data/catalogue/catalogueTypes';
import {
  useCreateCategoryMutation,
  useDeleteCategoryMutation,
  useOrderCategoriesMutation,
  useUpdateCategoryMutation,
} from '@/data/catalogue/menuMutations';
import { confirmAndDelete } from '../shared/cardActions';
import { runWithToast } from '../shared/runWithToast';
import { warnIfUnprinted } from '../shared/warnIfUnprinted';
import { CATEGORY_LEVELS } from './categoryLevels';
import { toCategoryOrders, toNewCategories, toRenamedCategory } from './categoryRequests';
import { expandOnly, treeForm, type WorkingList } from './useWorkingList';

export type CategoryWrites = ReturnType<typeof useCategoryWrites>;

/** The page's writes, which do nothing without a menu. Each resolves to true on success. */
export function useCategoryWrites(menuId: string | undefined, record: WorkingList['record']) {
  // The functions are taken out separately from the pending flags, so that the memo below depends
  // on them alone and a changing flag does not by itself rebuild the operations.
  const { mutateAsync: create, isPending: isCreating } = useCreateCategoryMutation();
  const { mutateAsync: update, isPending: isUpdating } = useUpdateCategoryMutation();
  const { mutateAsync: remove, isPending: isDeleting } = useDeleteCategoryMutation();
  const { mutateAsync: order, isPending: isOrdering } = useOrderCategoriesMutation();

  const operations = useMemo(() => {
    // Wraps a write so that its parent is expanded afterwards and the other parents are collapsed.
    // A failed write throws before that and leaves the list as it is; a top category has no parent
    // to expand.
    const showingParent =
      (parentId: string | null | undefined, write: () => Promise<unknown>) => async () => {
        await write();
        if (parentId) expandOnly(parentId);
      };
    return {
      add: async (names: string[], parent?: CategoryTreeNode) => {
        if (!menuId) {
          getAlertService().warning('Kategori eklemek için önce bir menü oluşturun veya seçin.');
          return false;
        }
        const texts = CATEGORY_LEVELS[parent ? 'sub' : 'top'];
        const categories = toNewCategories(names, treeForm.get().items, parent);
        const isSaved = await runWithToast(
          showingParent(parent?.id, () => create({ menuId, categories })),
          {
            success: names.length === 1 ? texts.added : `${names.length} ${texts.addedSeveral}`,
            failure: texts.addFailed,
          },
        );
        // Not awaited, so the caller gets its result without waiting for the printer data.
        if (isSaved) void warnIfUnprinted('category');
        return isSaved;
      },
      rename: async (node: CategoryTreeNode | undefined, name: string) => {
        // The edited node can vanish from the tree while its dialog is open, in which case nothing
        // is sent.
        if (!menuId || !node) return false;
        return runWithToast(() => update({ menuId, category: toRenamedCategory(node, name) }), {
          success: textsOf(node).renamed,
          failure: textsOf(node).renameFailed,
        });
      },
      remove: async (node: CategoryTreeNode) => {
        if (!menuId) return false;
        const texts = textsOf(node);
        // The level is taken from the node, and for a sub-category the parent is shown expanded
        // after the delete.
        return confirmAndDelete(
          showingParent(node.parentCategoryId, () => remove({ menuId, categoryId: node.id })),
          {
            title: texts.deleteTitle,
            question: `"${node.category.name}" ${texts.deleteQuestion}`,
            success: texts.deleted,
            failure: texts.deleteFailed,
          },
        );
      },
      saveOrder: async () => {
        // An empty list may be a failed read.
        if (!menuId || treeForm.get().items.length === 0) return false;
        const write = async () => {
          // The read must come first, as it brings in an order saved by another till. With D, A,
          // B, C on the server and the own move of C above B, the order sent is D, A, C, B. If the
          // read fails, nothing is sent and the failure text appears.
          await record.read();
          // Taken after the read and kept in a variable, so that exactly the list that was sent is
          // marked as saved, even if the user moves something meanwhile.
          const sent = treeForm.get();
          await order({ menuId, orders: toCategoryOrders(sent.items) });
          // Reached only when the request succeeded; after a failure the moves still count as
          // unsaved.
          record.markSaved(sent);
        };
        return runWithToast(write, {
          success: 'Degisiklikler basariyla kaydedildi',
          failure: 'Degisiklikler kaydedilirken bir hata olustu',
        });
      },
    };
  }, [menuId, record, create, update, remove, order]);

  // Covers all four writes, while the single flags let a dialog or button react to its own write
  // alone.
  const isPending = isCreating || isUpdating || isDeleting || isOrdering;
  return { ...operations, isCreating, isUpdating, isOrdering, isPending };
}

const textsOf = (node: CategoryTreeNode) => CATEGORY_LEVELS[node.parentCategoryId ? 'sub' : 'top'];
