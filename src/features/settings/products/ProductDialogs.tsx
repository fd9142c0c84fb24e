/*
 * Mounts the dialogs of the product page and connects them to the settings store, which holds a
 * visibility flag for each. Closing a dialog clears its own flag. After products are created, the
 * user may be warned through `warnIfUnprinted`; a new combo menu also refreshes the cached lists
 * from here. The order of products is saved here as well, with the sort sheet only delivering it.
 */
import { memo } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { queryClient } from '@/core/query/queryClient';
import type { CategoryProduct, ProductOrder } from '@/data/catalogue/catalogueTypes';
import { useOrderProductsMutation } from '@/data/catalogue/productMutations';
import { notifySaleMenuChanged } from '@/data/menu/saleMenuChanges';
import { usePropertyGroupsQuery } from '@/data/propertyGroups/propertyGroupQueries';
import { queryKeys } from '@/data/queryKeys';
import { runWithToast } from '../shared/runWithToast';
import { SortProductModalInner } from '../shared/sort/sortDialogs';
import { warnIfUnprinted } from '../shared/warnIfUnprinted';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { AddListProductModalInner } from './bulk/AddListProductModal';
import { AddComboMenuModalInner } from './combo/AddComboMenuModal';
import { AddProductModalInner, EditProductModalInner } from './form/productModals';
import { currentTarget, fixedFailure } from './formSaving';
import { useProductLookups } from './useProductLookups';
import { useTargetIds } from './useProductSettingsState';

/**
 * Gives the handlers the current store without subscribing to it.
 */
const store = useSettingsUI1Store.getState;

/** `products` is the category's whole list, whatever the search shows. */
export const ProductDialogs = memo(({ products }: { products: CategoryProduct[] }) => {
  // The selector builds a new object on each call. `useShallow` compares its fields, so changes
  // elsewhere in the store, such as a typed search, do not render the dialogs again.
  const visible = useSettingsUI1Store(
    useShallow(({ su1Product: page }) => ({
      add: page.addProductModalVisible,
      combo: page.addComboMenuModalVisible,
      list: page.addListProductModalVisible,
      edit: page.editProductModalVisible,
      sort: page.sortProductModalVisible,
    })),
  );
  // Read with the page, so that a form opens with its choices.
  useProductLookups();
  usePropertyGroupsQuery();

  // The mutation is bound to the ids of this render, whereas `saveOrder` asks for the target again
  // at the moment of saving.
  const ordering = useOrderProductsMutation(...useTargetIds());
  // Gives true when there is nothing to save and false when no target is selected, both without a
  // request. Otherwise the result is that of `runWithToast`.
  const saveOrder = (orders: ProductOrder[]) => {
    // An empty list may be a failed read: the sheet closes without a request.
    if (orders.length === 0) return true;
    if (!currentTarget()) return false;
    return runWithToast(() => ordering.mutateAsync(orders), {
      success: 'Ürünler başarıyla sıralandı',
      ...fixedFailure('Ürünler sıralanırken bir hata oluştu'),
    });
  };
  // The sort sheet shows a running save through `ordering.isPending`, since the mutation belongs
  // to this component and not to the sheet.
  return (
    <>
      <AddProductModalInner
        visible={visible.add}
        onHide={() => store().setProductSettAddModalVisible(false)}
        onProductCreated={warnOfNewProduct}
      />
      <AddComboMenuModalInner
        visible={visible.combo}
        onHide={() => store().setProductSettComboMenuModalVisible(false)}
        onProductCreated={() => {
          // Only the combo dialog needs this call here. The refresh is started but not awaited, so
          // the warning does not wait for the new lists.
          invalidateProductLists();
          warnOfNewProduct();
        }}
      />
      <AddListProductModalInner
        visible={visible.list}
        onHide={() => store().setProductSettListProductModalVisible(false)}
        onProductsCreated={warnOfNewProduct}
      />
      <EditProductModalInner
        visible={visible.edit}
        products={products}
        onHide={() => store().setProductSettEditModalVisible(false)}
      />
      <SortProductModalInner
        visible={visible.sort}
        products={products}
        isSaving={ordering.isPending}
        onSave={saveOrder}
        onHide={() => store().setProductSettSortModalVisible(false)}
      />
    </>
  );
});

/**
 * The category is read when the function is called, so it is the one selected at that moment, or
 * undefined without a target. The promise is dropped, so a dialog can close without waiting for
 * the check.
 */
const warnOfNewProduct = () => void warnIfUnprinted('product', currentTarget()?.categoryId);

function invalidateProductLists() {
  // A key also matches the longer keys that begin with it, so the lists of all categories become
  // stale, not just the one on screen. By default, queries in use are read again at once and the
  // others when they are next needed.
  for (const queryKey of [queryKeys.products(), queryKeys.categories(), queryKeys.menuCategories()]) {
    void queryClient.invalidateQueries({ queryKey });
  }
  // The sale menu is told separately, in addition to the query keys above.
  notifySaleMenuChanged();
}
