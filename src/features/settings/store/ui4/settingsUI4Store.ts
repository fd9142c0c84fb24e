import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { sliceTools } from '@/core/store/sliceTools';
import { resetWithSession } from '../resetWithSession';
import { BRANCH_FORM, editBranchActions } from './branch';
import { DEPARTMENT_TAGS, departmentTagActions } from './departmentTags';
import { ADD_MAP_FORM, addMapActions, EDIT_MAP_FORM, editMapActions } from './printerMaps';
import { addPrinterActions, editPrinterActions, PRINTER_FORM } from './printers';
import { COMBO_MENU_FORM, comboMenuActions, LIST_PRODUCT_FORM, listProductActions } from './products';
import { REASON_FORM, reasonActions } from './reasons';
import { newTemplateForm, TEMPLATE_FORM, templateFormActions } from './templates';

const INITIAL = {
  su4AddListProductForm: LIST_PRODUCT_FORM,
  su4AddComboMenuForm: COMBO_MENU_FORM,
  su4DeptTicketTags: DEPARTMENT_TAGS,
  su4AddPrinterForm: PRINTER_FORM,
  su4EditPrinterForm: PRINTER_FORM,
  su4AddTemplateForm: TEMPLATE_FORM,
  su4EditTemplateForm: TEMPLATE_FORM,
  su4AddPrinterMapForm: ADD_MAP_FORM,
  su4EditPrinterMapForm: EDIT_MAP_FORM,
  su4EditBranchForm: BRANCH_FORM,
  su4AddGiftReasonForm: REASON_FORM,
  su4EditGiftReasonForm: REASON_FORM,
  su4AddVoidReasonForm: REASON_FORM,
  su4EditVoidReasonForm: REASON_FORM,
};

export function createSettingsUI4Slice(set: StoreSet<typeof INITIAL>) {
  const slice = sliceTools(set, 'su4', INITIAL);
  return {
    ...INITIAL,
    ...listProductActions(slice('su4AddListProductForm')),
    ...comboMenuActions(slice('su4AddComboMenuForm')),
    ...departmentTagActions(slice('su4DeptTicketTags')),
    ...addPrinterActions(slice('su4AddPrinterForm')),
    ...editPrinterActions(slice('su4EditPrinterForm')),
    ...addMapActions(slice('su4AddPrinterMapForm')),
    ...editMapActions(slice('su4EditPrinterMapForm')),
    ...editBranchActions(slice('su4EditBranchForm')),
    ...templateFormActions(slice),
    ...reasonActions(slice),
    resetSettingsUI4State: () =>
      set(
        { ...INITIAL, su4AddTemplateForm: newTemplateForm(), su4EditTemplateForm: newTemplateForm() },
        false,
        'su4/resetAll',
      ),
  };
}

/** One form per dialog. The pages use the printer, branch and reason forms. */
export const useSettingsUI4Store = createZopStore('SettingsUI4', createSettingsUI4Slice, {
  excludedFields: Object.keys(INITIAL),
});

resetWithSession(useSettingsUI4Store.getState().resetSettingsUI4State);
