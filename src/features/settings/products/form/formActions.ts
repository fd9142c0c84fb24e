import { toggle } from '@/core/store/draftLists';
import { useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';
import type { PortionRowProps } from '../controls/PortionRow';
import { currentForms } from '../formSaving';

export const addFormActions = formActions('Add', 'addForm');
export const editFormActions = formActions('Edit', 'editForm');

export type FormActions = ReturnType<typeof formActions>;

/** The store's actions for the add or the edit form under common names. */
function formActions(kind: 'Add' | 'Edit', formName: 'addForm' | 'editForm') {
  const store = useSettingsUI1Store.getState();
  const setFields = store[`setProductSett${kind}FormField`];
  const updatePortion = store[`updateProductSett${kind}FormPortion`];
  const changePortion: PortionRowProps['onChangeField'] = (index, field, value) =>
    updatePortion({ index, field, value } as Parameters<typeof updatePortion>[0]);
  return {
    setFields,
    reset: store[`resetProductSett${kind}Form`],
    addPortion: store[`addProductSett${kind}FormPortion`],
    removePortion: store[`removeProductSett${kind}FormPortion`],
    changePortion,
    togglePropertyGroup: (id: string) => {
      const selectedPropertyGroupIds = [...currentForms()[formName].selectedPropertyGroupIds];
      toggle(selectedPropertyGroupIds, id);
      setFields({ selectedPropertyGroupIds });
    },
  };
}
