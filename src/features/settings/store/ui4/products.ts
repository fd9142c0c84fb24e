import { patch, removeAt } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import type { VatTemplate } from '@/data/vats/vatTypes';
import type { ComboGroupDraft, ListProductRow } from '../productForms';

export const LIST_PRODUCT_FORM = {
  name: '',
  code: '',
  price: 0,
  selectedVatTemplate: null as VatTemplate | null,
  products: [] as ListProductRow[],
  searchText: '',
  editIndex: null as number | null,
  saving: false,
  formValid: true,
};

interface RowToEdit {
  name: string;
  code: string;
  price: number;
  editIndex: number;
  vatTemplate?: VatTemplate | null;
}

export const listProductActions = ({
  setters,
  setAll,
  reset,
  edit,
}: SliceTools<typeof LIST_PRODUCT_FORM>) => ({
  ...setters({
    setSu4ListProductName: ['name', 'setLPName'],
    setSu4ListProductCode: ['code', 'setLPCode'],
    setSu4ListProductPrice: ['price', 'setLPPrice'],
    setSu4ListProductVatTemplate: ['selectedVatTemplate', 'setLPVat'],
    setSu4ListProductSearchText: ['searchText', 'setLPSearch'],
    setSu4ListProductEditIndex: ['editIndex', 'setLPEditIdx'],
    setSu4ListProductSaving: ['saving', 'setLPSaving'],
    setSu4ListProductFormValid: ['formValid', 'setLPValid'],
  }),
  addSu4ListProduct: edit('addLP', (form, row: ListProductRow) => form.products.push(row)),
  addSu4ListProducts: edit('addLPs', (form, rows: ListProductRow[]) => form.products.push(...rows)),
  updateSu4ListProduct: edit(
    'updateLP',
    (form, { index, data }: { index: number; data: Partial<ListProductRow> }) =>
      patch(form.products[index], data),
  ),
  removeSu4ListProduct: edit('removeLP', (form, index: number) => removeAt(form.products, index)),
  resetSu4ListProductFormFields: reset('resetLPFields', 'name', 'code', 'price', 'editIndex', 'formValid'),
  setSu4ListProductNameAndCode: setAll('setLPNameCode', 'name', 'code'),
  initializeSu4ListProductEdit: edit(
    'initLPEdit',
    (form, { name, code, price, editIndex, vatTemplate }: RowToEdit) => {
      patch(form, { name, code, price, editIndex, formValid: true });
      if (vatTemplate) form.selectedVatTemplate = vatTemplate;
    },
  ),
  resetSu4AddListProductForm: reset('resetLP'),
});

export const COMBO_MENU_FORM = {
  activeTab: 0,
  saving: false,
  formValid: true,
  name: '',
  price: 0,
  code: '',
  selectedVatTemplate: null as VatTemplate | null,
  color: '#ffffff',
  isAutomaticSelection: false,
  comboGroups: [] as ComboGroupDraft[],
  imageName: '',
  imageBase64: '',
  imagePreview: null as string | null,
};

export const comboMenuActions = ({ setters, setAll, reset }: SliceTools<typeof COMBO_MENU_FORM>) => ({
  ...setters({
    setSu4ComboMenuActiveTab: ['activeTab', 'setCMTab'],
    setSu4ComboMenuSaving: ['saving', 'setCMSaving'],
    setSu4ComboMenuFormValid: ['formValid', 'setCMValid'],
    setSu4ComboMenuName: ['name', 'setCMName'],
    setSu4ComboMenuPrice: ['price', 'setCMPrice'],
    setSu4ComboMenuCode: ['code', 'setCMCode'],
    setSu4ComboMenuVatTemplate: ['selectedVatTemplate', 'setCMVat'],
    setSu4ComboMenuColor: ['color', 'setCMColor'],
    setSu4ComboMenuIsAutomaticSelection: ['isAutomaticSelection', 'setCMAuto'],
    setSu4ComboMenuComboGroups: ['comboGroups', 'setCMGroups'],
    setSu4ComboMenuImageName: ['imageName', 'setCMImgName'],
    setSu4ComboMenuImageBase64: ['imageBase64', 'setCMImgB64'],
    setSu4ComboMenuImagePreview: ['imagePreview', 'setCMPreview'],
  }),
  setSu4ComboMenuNameAndCode: setAll('setCMNameCode', 'name', 'code'),
  setSu4ComboMenuImage: setAll('setCMImage', 'imageName', 'imageBase64', 'imagePreview'),
  resetSu4AddComboMenuForm: reset('resetCM'),
});
