/*
 * Builds one set of actions for the add form and one for the edit form, so that callers can work
 * with either through the same names. Most members are store actions passed on unchanged; changing
 * a portion and ticking a property group are adapted here. Ticking reads the form from the store
 * at call time, then writes the new list through setFields.
 */
import { toggle } from '@/core/store/draftLists';
import type { FormName } from '@/features/settings/store/sharedFields';
import { useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';
import type { PortionRowProps } from '../controls/PortionRow';
import { currentForms } from '../formSaving';

/**
 * Read once at load, so take actions from it and not form values, which would stay as they were
 * then. Current values come from currentForms.
 */
const store = useSettingsUI1Store.getState();
export const addFormActions = formActions('addForm', {
  setFields: store.setProductSettAddFormField,
  reset: store.resetProductSettAddForm,
  addPortion: store.addProductSettAddFormPortion,
  removePortion: store.removeProductSettAddFormPortion,
  updatePortion: store.updateProductSettAddFormPortion,
});
export const editFormActions = formActions('editForm', {
  setFields: store.setProductSettEditFormField,
  reset: store.resetProductSettEditForm,
  addPortion: store.addProductSettEditFormPortion,
  removePortion: store.removeProductSettEditFormPortion,
  updatePortion: store.updateProductSettEditFormPortion,
});

export type FormActions = ReturnType<typeof formActions>;

/**
 * Typed after the add form's actions; those of the edit form must accept the same arguments to
 * fit.
 */
interface StoreActions {
  setFields: typeof store.setProductSettAddFormField;
  reset: typeof store.resetProductSettAddForm;
  addPortion: typeof store.addProductSettAddFormPortion;
  removePortion: typeof store.removeProductSettAddFormPortion;
  updatePortion: typeof store.updateProductSettAddFormPortion;
}

/** The store's actions for the add or the edit form under common names. */
function formActions(formName: FormName, { updatePortion, ...actions }: StoreActions) {
  // The store takes one object where the row passes three arguments. The cast is needed because
  // TypeScript loses the link between field and the type of its value.
  const changePortion: PortionRowProps['onChangeField'] = (index, field, value) =>
    updatePortion({ index, field, value } as Parameters<typeof updatePortion>[0]);
  return {
    ...actions,
    changePortion,
    togglePropertyGroup: (id: string) => {
      // toggle changes the array it is given, so it gets a copy and the stored array stays
      // untouched.
      const selectedPropertyGroupIds = [...currentForms()[formName].selectedPropertyGroupIds];
      toggle(selectedPropertyGroupIds, id);
      actions.setFields({ selectedPropertyGroupIds });
    },
  };
}
