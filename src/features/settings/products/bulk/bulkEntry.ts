import { getAlertService } from '@/core/ports/alertService';
import { randomId } from '@/core/utils/text';
import { generateProductCode } from '@/features/settings/common/generateProductCode';
import type { ListProductForm, ListProductRow } from '@/features/settings/store/productForms';
import { useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';
import { currentForms } from '../formSaving';

export const MAX_PRODUCTS = 50;
export const NO_VAT_TEMPLATES = 'KDV şablonu bulunamadı. Lütfen önce KDV şablonu ekleyin.';

interface Lookups {
  vatTemplates: readonly { id: string; name?: string | null }[];
  currencyId: string;
}

const store = useSettingsUI1Store.getState;

/** The VAT template stays for the next row. */
const EMPTY_BOX = { name: '', code: '', price: 0, editIndex: null, formValid: true };

export const setListFields = (fields: Partial<ListProductForm>) =>
  store().setProductSettListFormField(fields);

export const clearBox = () => setListFields(EMPTY_BOX);

/** Also false for an unreadable price, which is NaN. */
export const isBoxComplete = ({ name, price }: ListProductForm) => name.trim() !== '' && price > 0;

export function changeName(name: string) {
  const isAdding = currentForms().listForm.editIndex === null;
  setListFields(isAdding ? { name, code: generateProductCode(name) } : { name });
}

/** Whether the box holds a product that is not in the list yet, or not as it is typed. An unreadable price counts. */
export const hasTypedProduct = ({ name, price }: ListProductForm) => name.trim() !== '' || price !== 0;

/** For a save: takes the typed product into the list. Returns false, and says why, if it cannot. */
export function takeTypedProduct(lookups: Lookups): boolean {
  const form = currentForms().listForm;
  if (!hasTypedProduct(form) || submitBox(lookups)) return true;
  if (!isBoxComplete(form) && !findConflict(form)) {
    const subject = form.name.trim() ? `"${form.name.trim()}"` : 'Yazdığınız ürün';
    getAlertService().warning(`${subject} henüz listede değil: adını ve fiyatını tamamlayın veya silin.`);
  }
  return false;
}

/** Appends the box as a row, or writes it to the row being edited. Returns whether it did. */
export function submitBox({ vatTemplates, currencyId }: Lookups): boolean {
  const form = currentForms().listForm;
  const conflict = findConflict(form);
  if (conflict) {
    getAlertService().info(conflict);
    return false;
  }
  if (!isBoxComplete(form)) {
    setListFields({ formValid: false });
    return false;
  }
  if (vatTemplates.length === 0) {
    getAlertService().error(NO_VAT_TEMPLATES);
    return false;
  }

  const item = {
    name: form.name.trim(),
    code: form.code.trim(),
    price: form.price,
    vatTemplateId: form.vatTemplateId ?? '',
    vatTemplateName: vatTemplates.find(({ id }) => id === form.vatTemplateId)?.name ?? '',
    currencyId,
  };
  if (form.editIndex === null) {
    store().addProductSettListProduct({
      ...item,
      tempId: `temp-${Date.now()}-${randomId().slice(0, 7)}`,
      code: item.code || generateProductCode(form.name),
      color: '#ffffff',
      order: form.products.length + 1,
    });
  } else {
    store().updateProductSettListProduct({ index: form.editIndex, item });
  }
  setListFields({ ...EMPTY_BOX, searchText: '' });
  return true;
}

export function editRow(row: ListProductRow) {
  const { name, code, price, vatTemplateId } = row;
  const editIndex = indexOf(row);
  if (editIndex < 0) return;
  setListFields({
    name,
    code,
    price,
    editIndex,
    formValid: true,
    ...(vatTemplateId ? { vatTemplateId } : {}),
  });
}

export function removeRow(row: ListProductRow) {
  const index = indexOf(row);
  if (index < 0) return;
  const { editIndex } = currentForms().listForm;
  store().removeProductSettListProduct(index);
  setListFields({ searchText: '' });
  // The box refers to its row by position, and would otherwise overwrite another product.
  if (editIndex === index) clearBox();
  else if (editIndex !== null && editIndex > index) setListFields({ editIndex: editIndex - 1 });
}

const indexOf = ({ tempId }: ListProductRow) =>
  currentForms().listForm.products.findIndex((row) => row.tempId === tempId);

function findConflict(form: ListProductForm): string | null {
  if (form.editIndex === null && form.products.length >= MAX_PRODUCTS) {
    return `Maksimum ${MAX_PRODUCTS} ürün eklenebilir`;
  }
  const isTaken = (field: 'name' | 'code') =>
    form.products.some(
      (row, at) =>
        at !== form.editIndex && row[field].toLocaleLowerCase() === form[field].trim().toLocaleLowerCase(),
    );
  if (isTaken('name')) return 'Bu ürün adı zaten listede mevcut';
  return isTaken('code') ? 'Bu ürün kodu zaten listede mevcut' : null;
}
