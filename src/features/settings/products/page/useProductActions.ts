/*
 * Builds the handlers behind a product card: the active switch and the action menu with edit,
 * toggle and delete. Edit only writes to the stores, while toggle and delete call mutations bound
 * to the selected menu and category.
 */
import { useMemo } from 'react';
import type { CategoryProduct } from '@/data/catalogue/catalogueTypes';
import { useDeleteProductMutation, useUpdateProductStatusMutation } from '@/data/catalogue/productMutations';
import {
  confirmAndDelete,
  deleteAction,
  editAction,
  showCardActions,
} from '@/features/settings/shared/cardActions';
import { runWithToast } from '@/features/settings/shared/runWithToast';
import { useProductsSettingsStore } from '@/features/settings/store/productsSettingsStore';
import { useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';
import { currentTarget, fixedFailure } from '../formSaving';
import { useTargetIds } from '../useProductSettingsState';

/** The handlers of a product card. They keep their identity and write to the current menu and category. */
export function useProductActions() {
  const targetIds = useTargetIds();
  const { mutateAsync: updateStatus } = useUpdateProductStatusMutation(...targetIds);
  const { mutateAsync: deleteProduct } = useDeleteProductMutation(...targetIds);

  // New handler identities would make the memoized cards render again, so they are rebuilt only
  // when a mutation function changes.
  return useMemo(() => {
    // `useTargetIds` falls back to empty ids, so the target is checked at the time of the press
    // and a falsy one sends nothing.
    const onToggleActive = ({ id, isActive }: CategoryProduct) =>
      currentTarget() &&
      runWithToast(
        () => updateStatus({ productId: id, isActive: !isActive }),
        fixedFailure('Ürün güncellenirken bir hata oluştu'),
      );
    // The target check comes first, so without a target the confirmation is not even started.
    const remove = ({ id, product }: CategoryProduct) =>
      currentTarget() &&
      confirmAndDelete(() => deleteProduct(id), {
        title: 'Ürün Sil',
        question: `"${product?.name ?? ''}" ürününü silmek istediğinizden emin misiniz?`,
        success: 'Ürün başarıyla silindi',
        ...fixedFailure('Ürün silinirken bir hata oluştu'),
      });
    const onMenuPress = (entry: CategoryProduct) =>
      showCardActions(entry.product?.name || 'Ürün', [
        editAction(() => edit(entry)),
        { text: entry.isActive ? 'Pasif Yap' : 'Aktif Yap', run: () => onToggleActive(entry) },
        deleteAction(() => remove(entry)),
      ]);
    return { onToggleActive, onMenuPress };
  }, [updateStatus, deleteProduct]);
}

function edit(entry: CategoryProduct) {
  // The product is stored before the dialog is made visible, so the selection is in place when the
  // flag changes.
  useProductsSettingsStore.getState().prodSSetSelectedProduct(entry);
  useSettingsUI1Store.getState().setProductSettEditModalVisible(true);
}
