/*
 * A sheet for entering several products and sending them in one request. The box at the top and
 * the list below it share the listForm state in the store, and the functions of bulkEntry change
 * it. Saving first moves a product still in the box into the list, then sends all rows and tells
 * the caller when the server has reported on them.
 */
import { useCallback, useRef } from 'react';
import { type ScrollView, StyleSheet } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { useCreateProductListMutation } from '@/data/catalogue/productMutations';
import { dialogForm } from '@/features/settings/shared/dialogForm';
import { RecordDialog } from '@/features/settings/shared/RecordDialog';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import type { ListProductRow } from '@/features/settings/store/productForms';
import { useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';
import { FormScroll } from '@/ui/layout/FormScroll';
import { currentForms, currentTarget } from '../formSaving';
import { useProductLookups } from '../useProductLookups';
import { useProductSettingsState, useTargetIds } from '../useProductSettingsState';
import { editRow, hasTypedProduct, MAX_PRODUCTS, NO_VAT_TEMPLATES, takeTypedProduct } from './bulkEntry';
import { EnteredProducts } from './EnteredProducts';
import { EntryBox } from './EntryBox';
import { sendProductList } from './sendProductList';

interface DialogProps {
  onHide: () => void;
  /**
   * Also called when the server refused some or all of the products, because sendProductList
   * counts any reported outcome as sent.
   */
  onProductsCreated?: () => void;
}

const listForm = dialogForm(useSettingsUI1Store, (state) => state.su1Product.listForm);

export const AddListProductModalInner = whileVisible(function AddListProductModal({
  onHide,
  onProductsCreated,
}: DialogProps) {
  const categoryName = useProductSettingsState().selectedCategory?.category.name;
  // A product that is only typed is enough to enable saving, since save takes it into the list
  // first.
  const hasProducts = useSettingsUI1Store(
    ({ su1Product: { listForm } }) => listForm.products.length > 0 || hasTypedProduct(listForm),
  );
  const lookups = useProductLookups();
  const creation = useCreateProductListMutation(...useTargetIds());

  const body = useRef<ScrollView>(null);
  // The empty dependency list keeps this function the same between renders, which the memoised
  // rows rely on.
  const editInBox = useCallback((row: ListProductRow) => {
    editRow(row);
    // The box is out of view from the rows further down.
    body.current?.scrollTo({ y: 0 });
  }, []);

  // The order matters: the typed product has to be in the list before the rows are read. They are
  // read from the store at that moment, because values captured by this render would lack the new
  // row.
  const save = async () => {
    // Checked here as well as in submitBox, which does not run when the box is empty and the list
    // already has rows.
    if (lookups.vatTemplates.length === 0) return getAlertService().error(NO_VAT_TEMPLATES);
    if (!takeTypedProduct(lookups)) return false;
    const { products } = currentForms().listForm;
    // Nothing is sent without a row or without a selected menu and category.
    if (products.length === 0 || !currentTarget()) return false;
    const isSent = await sendProductList(products, creation.mutateAsync);
    if (isSent) onProductsCreated?.();
    return isSent;
  };
  // The dialog's own scrolling is off because FormScroll does it, and editInBox needs that ref to
  // return to the top.
  return (
    <RecordDialog
      form="sheet"
      heightRatio={0.95}
      scrolls={false}
      title={categoryName ? `${categoryName} - Toplu Ürün Ekle` : 'Toplu Ürün Ekle'}
      subtitle={`Tek seferde en fazla ${MAX_PRODUCTS} ürün eklenebilir`}
      canConfirm={hasProducts}
      cancelsWhileBusy={false}
      dialogForm={listForm}
      onSave={save}
      onHide={onHide}
    >
      {() => (
        <FormScroll ref={body} contentContainerStyle={styles.content}>
          <EntryBox />
          <EnteredProducts onEdit={editInBox} />
        </FormScroll>
      )}
    </RecordDialog>
  );
});

const styles = StyleSheet.create({ content: { padding: 20, gap: 16 } });
