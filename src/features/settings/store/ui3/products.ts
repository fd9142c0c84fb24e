import { type ItemChange, removeAt, setFieldAt } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import type { VatTemplate } from '@/data/vats/vatTypes';
import { type ComboGroupDraft, newPortion, type PortionDraft } from '../productForms';

const PRODUCT_FIELDS = {
  activeTab: 0,
  saving: false,
  formValid: true,
  name: '',
  price: 0,
  code: '',
  selectedVatTemplate: null as VatTemplate | null,
  portions: [] as PortionDraft[],
  isAutomaticSelection: false,
  selectedPropertyGroupIds: [] as string[],
  openColorPicker: false,
};
type ProductFields = typeof PRODUCT_FIELDS;

export const ADD_PRODUCT_FORM = { ...PRODUCT_FIELDS, color: '#ffffff', imageName: '', imageBase64: '' };

export const EDIT_PRODUCT_FORM = {
  ...PRODUCT_FIELDS,
  vatTemplateId: '',
  color: '',
  image: '',
  imageFileName: '',
  imagePreview: null as string | null,
  comboGroups: [] as ComboGroupDraft[],
};

export const addProductActions = ({
  setters,
  setAll,
  flip,
  reset,
  edit,
}: SliceTools<typeof ADD_PRODUCT_FORM>) => ({
  ...setters({
    setSu3AddProductActiveTab: ['activeTab', 'setAddProdTab'],
    setSu3AddProductSaving: ['saving', 'setAddProdSaving'],
    setSu3AddProductFormValid: ['formValid', 'setAddProdValid'],
    setSu3AddProductName: ['name', 'setAddProdName'],
    setSu3AddProductPrice: ['price', 'setAddProdPrice'],
    setSu3AddProductCode: ['code', 'setAddProdCode'],
    setSu3AddProductVatTemplate: ['selectedVatTemplate', 'setAddProdVat'],
    setSu3AddProductColor: ['color', 'setAddProdColor'],
    setSu3AddProductIsAutomaticSelection: ['isAutomaticSelection', 'setAddProdAuto'],
    setSu3AddProductSelectedPropertyGroupIds: ['selectedPropertyGroupIds', 'setAddProdPropIds'],
    setSu3AddProductImageName: ['imageName', 'setAddProdImgName'],
    setSu3AddProductImageBase64: ['imageBase64', 'setAddProdImgB64'],
    setSu3AddProductOpenColorPicker: ['openColorPicker', 'setAddProdColorPicker'],
  }),
  toggleSu3AddProductColorPicker: flip('toggleAddProdColorPicker', 'openColorPicker'),
  addSu3ProductFormPortion: edit('addProdPortion', (form, portion: PortionDraft) =>
    form.portions.push(portion),
  ),
  removeSu3ProductFormPortion: edit('removeProdPortion', removePortion),
  updateSu3ProductFormPortion: edit('updateProdPortion', updatePortion),
  setSu3AddProductNameAndCode: setAll('setAddProdNameCode', 'name', 'code'),
  setSu3AddProductImage: setAll('setAddProdImage', 'imageName', 'imageBase64'),
  resetSu3AddProductForm: reset('resetAddProd'),
});

export const editProductActions = ({
  setters,
  setAll,
  merge,
  flip,
  reset,
  edit,
}: SliceTools<typeof EDIT_PRODUCT_FORM>) => ({
  ...setters({
    setSu3EditProductActiveTab: ['activeTab', 'setEditProdTab'],
    setSu3EditProductSaving: ['saving', 'setEditProdSaving'],
    setSu3EditProductFormValid: ['formValid', 'setEditProdValid'],
    setSu3EditProductName: ['name', 'setEditProdName'],
    setSu3EditProductPrice: ['price', 'setEditProdPrice'],
    setSu3EditProductCode: ['code', 'setEditProdCode'],
    setSu3EditProductVatTemplateId: ['vatTemplateId', 'setEditProdVatId'],
    setSu3EditProductVatTemplate: ['selectedVatTemplate', 'setEditProdVat'],
    setSu3EditProductPortions: ['portions', 'setEditProdPortions'],
    setSu3EditProductColor: ['color', 'setEditProdColor'],
    setSu3EditProductIsAutomaticSelection: ['isAutomaticSelection', 'setEditProdAuto'],
    setSu3EditProductOpenColorPicker: ['openColorPicker', 'setEditProdColorPicker'],
    setSu3EditProductSelectedPropertyGroupIds: ['selectedPropertyGroupIds', 'setEditProdPropIds'],
    setSu3EditProductComboGroups: ['comboGroups', 'setEditProdComboGroups'],
  }),
  toggleSu3EditProductColorPicker: flip('toggleEditProdColorPicker', 'openColorPicker'),
  addSu3EditProductPortion: edit('addEditProdPortion', ({ portions }) =>
    portions.push(newPortion(portions.length)),
  ),
  removeSu3EditProductPortion: edit('removeEditProdPortion', removePortion),
  updateSu3EditProductPortion: edit('updateEditProdPortion', updatePortion),
  setSu3EditProductImage: setAll('setEditProdImage', 'image', 'imageFileName', 'imagePreview'),
  initializeSu3EditProductForm: merge('initEditProd'),
  resetSu3EditProductForm: reset('resetEditProd'),
});

const removePortion = (form: ProductFields, index: number) => removeAt(form.portions, index);
const updatePortion = (form: ProductFields, change: ItemChange<PortionDraft>) =>
  setFieldAt(form.portions, change);
