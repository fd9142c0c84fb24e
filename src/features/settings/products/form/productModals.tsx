/*
 * Holds the dialogs for adding and editing a product. Both take their frame from useFrame and bind
 * to their own form in the settings store. The open tab is part of that form, and the child
 * function picks the tab component from it. On save, the form is turned into a request, sent by a
 * mutation inside runWithToast, and the page's callback runs only if that succeeded.
 */
import { useWindowDimensions } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import type { CategoryProduct } from '@/data/catalogue/catalogueTypes';
import { useCreateProductMutation, useUpdateProductMutation } from '@/data/catalogue/productMutations';
import { queryKeys } from '@/data/queryKeys';
import { type DialogForm, dialogForm } from '@/features/settings/shared/dialogForm';
import { RecordDialog } from '@/features/settings/shared/RecordDialog';
import { runWithToast } from '@/features/settings/shared/runWithToast';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import type { ProductForm } from '@/features/settings/store/productForms';
import { useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';
import { currentTarget, fixedFailure } from '../formSaving';
import { useDefaultVat, useProductLookups } from '../useProductLookups';
import { useProductSettingsState, useTargetIds } from '../useProductSettingsState';
import { DetailsTabInner } from './detailsTabs';
import { EditGeneralTabInner, GeneralTabInner } from './generalTabs';
import {
  findAddProblems,
  findEditProblems,
  GENERAL_TAB,
  hasOwnPrices,
  productNameOf,
  toCreateRequest,
  toEditForm,
  toUpdateRequest,
} from './productRequests';

interface AddProps {
  onHide: () => void;
  onProductCreated?: () => void;
}

interface EditProps {
  /** The category's products. */
  products: readonly CategoryProduct[];
  onHide: () => void;
  onProductUpdated?: () => void;
}

/**
 * Each dialog has its own slice of the store, so typing in one leaves the other's values alone.
 */
const addForm = dialogForm(useSettingsUI1Store, (state) => state.su1Product.addForm);
const editForm = dialogForm(useSettingsUI1Store, (state) => state.su1Product.editForm);

export const AddProductModalInner = whileVisible(function AddProductModal({
  onHide,
  onProductCreated,
}: AddProps) {
  const { currencyId } = useProductLookups();
  const creation = useCreateProductMutation(...useTargetIds());
  // Gets the form's current template id and its setter, to fill in a default VAT template.
  useDefaultVat(addForm.useForm().vatTemplateId, addForm.set);

  const save = async (form: ProductForm) => {
    // Asks the store at the moment of saving, as the menu or category may have been deselected
    // since the last render. False reports that nothing was saved.
    if (!currentTarget()) return false;
    // The request needs a currency, and a new product has none of its own to fall back on, so
    // saving stops here.
    if (!currencyId) return getAlertService().error('Para birimi yüklenemedi');
    const isSaved = await runWithToast(() => creation.mutateAsync(toCreateRequest(form, currencyId)), {
      success: 'Ürün başarıyla oluşturuldu',
      ...fixedFailure('Ürün oluşturulurken bir hata oluştu'),
    });
    // The callback must wait for the result: after a failure there is no new product to show.
    if (isSaved) onProductCreated?.();
    return isSaved;
  };
  return (
    <RecordDialog
      {...useFrame(addForm)}
      title="Ürün Ekle"
      subtitle="Firmanıza ait yeni ürünü buradan ekleyebilirsiniz."
      confirmIcon="Plus"
      findProblems={findAddProblems}
      onSave={save}
      onHide={onHide}
    >
      {(fields) =>
        fields.form.activeTab === GENERAL_TAB ? (
          <GeneralTabInner {...fields} sellsByPortion={fields.form.portions.length > 0} />
        ) : (
          <DetailsTabInner {...fields} />
        )
      }
    </RecordDialog>
  );
});

export const EditProductModalInner = whileVisible(function EditProductModal({
  products,
  onHide,
  onProductUpdated,
}: EditProps) {
  const { selectedProduct } = useProductSettingsState();
  // The selected copy may be older than the last save, and would restore the old price.
  const listed = products.find(({ id }) => id === selectedProduct?.id);
  // The list entry wins; the selected copy serves while the list lacks the product.
  const product = listed ?? selectedProduct;
  const { currencyId } = useProductLookups();
  const update = useUpdateProductMutation(...useTargetIds());
  // Called before the early return below because it uses hooks, whose order must not change
  // between renders.
  const frame = useFrame(editForm);
  if (!product) return null;

  const { isComboMenu } = product;
  // Unlike adding, this goes on without a loaded currency, since the product's own currency comes
  // first in the request.
  const save = async (form: ProductForm) => {
    if (!currentTarget()) return false;
    const isSaved = await runWithToast(() => update.mutateAsync(toUpdateRequest(form, product, currencyId)), {
      success: 'Ürün başarıyla güncellendi',
      ...fixedFailure('Ürün güncellenirken bir hata oluştu'),
    });
    if (isSaved) onProductUpdated?.();
    return isSaved;
  };
  // record gets the listed product, not the fallback copy, so the form is not filled from values
  // that may be outdated. The checks and the price note do use the fallback, as they need some
  // product to compare with.
  return (
    <RecordDialog
      {...frame}
      title={isComboMenu ? 'Kombo Düzenle: ' : 'Ürün Düzenle: '}
      titleAccent={productNameOf(product) || 'Ürün'}
      titleLines={1}
      subtitle={
        isComboMenu
          ? 'Firmanıza ait kombo menüyü buradan düzenleyebilirsiniz.'
          : 'Firmanıza ait ürünü buradan düzenleyebilirsiniz.'
      }
      confirmIcon="Save"
      record={listed}
      toForm={toEditForm}
      queryKeys={[queryKeys.products()]}
      findProblems={(form) => findEditProblems(form, product)}
      onSave={save}
      onHide={onHide}
    >
      {(fields) =>
        fields.form.activeTab === GENERAL_TAB ? (
          <EditGeneralTabInner
            {...fields}
            sellsByPortion={!isComboMenu && hasOwnPrices(fields.form, product)}
          />
        ) : (
          <DetailsTabInner {...fields} isComboMenu={isComboMenu} />
        )
      }
    </RecordDialog>
  );
});

/**
 * The height the dialog aims for, in the same units as the window height.
 */
const FULL_HEIGHT = 720;

/**
 * A hook despite its plain object result, so it has to run on each render. heightRatio turns the
 * wanted height into a share of the window, capped at 0.9: a window 900 high gives 720 / 900 =
 * 0.8, while one 600 high would give 1.2 and gets 0.9.
 */
const useFrame = (dialogForm: DialogForm<ProductForm>) => ({
  dialogForm,
  maxWidth: 520,
  heightRatio: Math.min(0.9, FULL_HEIGHT / useWindowDimensions().height),
  problemLevel: 'error' as const,
  tabs: {
    titles: ['Genel', 'Detaylar'],
    activeTab: dialogForm.useForm().activeTab,
    onOpen: (activeTab: number) => dialogForm.set({ activeTab }),
    // Tells which tab shows a member that has a problem. Portions are on the second tab; the other
    // checked members, name, code, price and VAT template, are on the first.
    tabOf: (member: keyof ProductForm) => (member === 'portions' ? 1 : GENERAL_TAB),
  },
});
