import { patch, removeAt } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import type { CategoryProduct, MenuCategory } from '@/data/catalogue/catalogueTypes';
import type { Department } from '@/data/departments/departmentTypes';
import type { Printer } from '@/data/printers/printerTypes';
import type { PrinterTemplate } from '@/data/printers/templateTypes';

interface RedirectionDraft {
  department: Pick<Department, 'id'> | null;
  category: Pick<MenuCategory, 'id'> | null;
  product: CategoryProduct | null;
  level: 'department' | 'category' | 'product';
}

const NO_SELECTION = {
  selectedDepartment: null as Department | null,
  selectedCategory: null as MenuCategory | null,
  selectedProducts: [] as CategoryProduct[],
  availableProducts: [] as CategoryProduct[],
};

export const ADD_MAP_FORM = {
  selectedPrinter: null as Printer | null,
  selectedTemplate: null as PrinterTemplate | null,
  ...NO_SELECTION,
  redirectionList: [] as RedirectionDraft[],
  loading: false,
  productsLoading: false,
};
type MapForm = typeof ADD_MAP_FORM;

export const EDIT_MAP_FORM = { ...ADD_MAP_FORM, otherTemplateRedirections: [] as RedirectionDraft[] };

export const addMapActions = ({ setters, merge, reset, edit }: SliceTools<MapForm>) => ({
  ...setters({ setSu4PMapRedirectionList: ['redirectionList', 'setPMapRedirList'] }),
  setSu4AddPMapFormField: merge('setAddPMapField'),
  addSu4PMapRedirection: edit('addPMapRedir', addRedirection),
  addSu4PMapRedirections: edit('addPMapRedirs', (form, entries: RedirectionDraft[]) =>
    form.redirectionList.push(...entries),
  ),
  removeSu4PMapRedirection: edit('removePMapRedir', removeRedirection),
  clearSu4PMapSelectionFields: edit('clearPMapSel', clearSelection),
  resetSu4AddPrinterMapForm: reset('resetAddPMap'),
});

export const editMapActions = ({
  setters,
  merge,
  initialize,
  reset,
  edit,
}: SliceTools<typeof EDIT_MAP_FORM>) => ({
  ...setters({ setSu4EditPMapRedirectionList: ['redirectionList', 'setEditPMapRedirList'] }),
  setSu4EditPMapFormField: merge('setEditPMapField'),
  addSu4EditPMapRedirection: edit('addEditPMapRedir', addRedirection),
  removeSu4EditPMapRedirection: edit('removeEditPMapRedir', removeRedirection),
  filterAndAddSu4EditPMapRedirection: edit('filterAddEditPMapRedir', replaceProductRedirections),
  clearSu4EditPMapSelectionFields: edit('clearEditPMapSel', clearSelection),
  initializeSu4EditPrinterMapForm: initialize(
    'initEditPMap',
    'selectedPrinter',
    'selectedTemplate',
    'otherTemplateRedirections',
    'redirectionList',
  ),
  resetSu4EditPrinterMapForm: reset('resetEditPMap'),
});

const addRedirection = (form: MapForm, entry: RedirectionDraft) => form.redirectionList.push(entry);
const removeRedirection = (form: MapForm, index: number) => removeAt(form.redirectionList, index);
const clearSelection = (form: MapForm) => patch(form, NO_SELECTION);

function replaceProductRedirections(
  form: MapForm,
  change: { filterDeptId: string; filterCatId: string; newRedirection: RedirectionDraft },
): void {
  const isReplaced = ({ department, category, product, level }: RedirectionDraft) =>
    level === 'product' &&
    product &&
    department?.id === change.filterDeptId &&
    category?.id === change.filterCatId;
  form.redirectionList = [
    ...form.redirectionList.filter((entry) => !isReplaced(entry)),
    change.newRedirection,
  ];
}
