import type { SliceTools } from '@/core/store/sliceTools';
import type { MenuCategory } from '@/data/catalogue/catalogueTypes';

export const COMBO_GROUP_FORM = {
  /** Flat: a category with sub-categories is replaced by them. */
  categories: [] as MenuCategory[],
  categoriesLoading: false,
  groupNameModalVisible: false,
  newGroupName: '',
};

export const comboGroupActions = ({ setters, reset }: SliceTools<typeof COMBO_GROUP_FORM>) => ({
  ...setters({
    setSu3ComboGroupCategories: ['categories', 'setComboCategories'],
    setSu3ComboGroupCategoriesLoading: ['categoriesLoading', 'setComboCatLoading'],
    setSu3ComboGroupNameModalVisible: ['groupNameModalVisible', 'setComboNameModal'],
    setSu3ComboGroupNewGroupName: ['newGroupName', 'setComboNewName'],
  }),
  resetSu3ComboGroupForm: reset('resetCombo'),
});
