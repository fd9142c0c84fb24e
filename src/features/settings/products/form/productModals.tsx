import type { ComponentProps } from 'react';
import { useWindowDimensions } from 'react-native';
import type { CategoryProduct } from '@/data/catalogue/catalogueTypes';
import { useCreateProductMutation, useUpdateProductMutation } from '@/data/catalogue/productMutations';
import { queryKeys } from '@/data/queryKeys';
import { dialogForm } from '@/features/settings/shared/dialogForm';
import { type FormDialog, whileVisible } from '@/features/settings/shared/FormDialog';
import { runWithToast } from '@/features/settings/shared/runWithToast';
import { TabbedFormDialog } from '@/features/settings/shared/TabbedFormDialog';
import { useFreshForm, useRecordForm } from '@/features/settings/shared/useRecordForm';
import type { ProductForm } from '@/features/settings/store/productForms';
import { useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';
import { currentForms, currentTarget, fixedFailure, showValidation, whileSaving } from '../formSaving';
import { useDefaultVat, useProductLookups } from '../useProductLookups';
import { useProductSettingsState, useTargetIds } from '../useProductSettingsState';
import { DetailsTabInner, EditDetailsTabInner } from './detailsTabs';
import { addFormActions, editFormActions, type FormActions } from './formActions';
import { EditGeneralTabInner, GeneralTabInner } from './generalTabs';
import {
  findAddProblem,
  findEditProblem,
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

export const AddProductModalInner = whileVisible(function AddProductModal({
  onHide,
  onProductCreated,
}: AddProps) {
  const { setFields, reset } = addFormActions;
  const form = useSettingsUI1Store((store) => store.su1Product.addForm);
  const { currencyId } = useProductLookups();
  const creation = useCreateProductMutation(...useTargetIds());
  useFreshForm(reset);
  useDefaultVat(form.vatTemplateId, setFields);

  const save = async () => {
    const { addForm } = currentForms();
    if (!currentTarget() || !showValidation(findAddProblem(addForm, currencyId), setFields)) return false;
    const isSaved = await whileSaving(setFields, () =>
      runWithToast(() => creation.mutateAsync(toCreateRequest(addForm, currencyId)), {
        success: 'Ürün başarıyla oluşturuldu',
        ...fixedFailure('Ürün oluşturulurken bir hata oluştu'),
      }),
    );
    if (isSaved) onProductCreated?.();
    return isSaved;
  };
  return (
    <ProductDialog
      title="Ürün Ekle"
      subtitle="Firmanıza ait yeni ürünü buradan ekleyebilirsiniz."
      confirmIcon="Plus"
      productForm={form}
      actions={addFormActions}
      onSave={save}
      onHide={onHide}
    >
      {form.activeTab === GENERAL_TAB ? (
        <GeneralTabInner form={form} setFields={setFields} sellsByPortion={form.portions.length > 0} />
      ) : (
        <DetailsTabInner form={form} />
      )}
    </ProductDialog>
  );
});

export const EditProductModalInner = whileVisible(function EditProductModal({
  products,
  ...dialog
}: EditProps) {
  const { selectedProduct } = useProductSettingsState();
  // The selected copy may be older than the last save, and would restore the old price.
  const product = products.find(({ id }) => id === selectedProduct?.id) ?? selectedProduct;
  return product ? <EditDialog {...dialog} product={product} /> : null;
});

const editForm = dialogForm(useSettingsUI1Store, (state) => state.su1Product.editForm);

function EditDialog({
  product,
  onHide,
  onProductUpdated,
}: Omit<EditProps, 'products'> & { product: CategoryProduct }) {
  const { setFields } = editFormActions;
  const form = editForm.useForm();
  const { currencyId } = useProductLookups();
  const update = useUpdateProductMutation(...useTargetIds());
  useRecordForm(editForm, product, toEditForm, [queryKeys.products()]);

  const save = async () => {
    const entered = editForm.get();
    if (!currentTarget() || !showValidation(findEditProblem(entered, product), setFields)) return false;
    const isSaved = await whileSaving(setFields, () =>
      runWithToast(() => update.mutateAsync(toUpdateRequest(entered, product, currencyId)), {
        success: 'Ürün başarıyla güncellendi',
        ...fixedFailure('Ürün güncellenirken bir hata oluştu'),
      }),
    );
    if (isSaved) onProductUpdated?.();
    return isSaved;
  };
  return (
    <ProductDialog
      title={product.isComboMenu ? 'Kombo Düzenle: ' : 'Ürün Düzenle: '}
      titleAccent={productNameOf(product) || 'Ürün'}
      titleLines={1}
      subtitle={
        product.isComboMenu
          ? 'Firmanıza ait kombo menüyü buradan düzenleyebilirsiniz.'
          : 'Firmanıza ait ürünü buradan düzenleyebilirsiniz.'
      }
      confirmIcon="Save"
      productForm={form}
      actions={editFormActions}
      onSave={save}
      onHide={onHide}
    >
      {form.activeTab === GENERAL_TAB ? (
        <EditGeneralTabInner
          form={form}
          setFields={setFields}
          sellsByPortion={!product.isComboMenu && hasOwnPrices(form, product)}
        />
      ) : (
        <EditDetailsTabInner form={form} isComboMenu={product.isComboMenu} />
      )}
    </ProductDialog>
  );
}

const TABS = ['Genel', 'Detaylar'];
const FULL_HEIGHT = 720;

function ProductDialog({
  productForm,
  actions,
  ...dialog
}: ComponentProps<typeof FormDialog> & { productForm: ProductForm; actions: FormActions }) {
  const { height } = useWindowDimensions();
  return (
    <TabbedFormDialog
      {...dialog}
      maxWidth={520}
      heightRatio={Math.min(0.9, FULL_HEIGHT / height)}
      tabs={TABS}
      activeTab={productForm.activeTab}
      onTabPress={(activeTab) => actions.setFields({ activeTab })}
      isBusy={productForm.saving}
      cancelsWhileBusy
    />
  );
}
