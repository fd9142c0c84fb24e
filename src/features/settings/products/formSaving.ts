import { getAlertService } from '@/core/ports/alertService';
import { useProductsSettingsStore } from '../store/productsSettingsStore';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';

export interface FormProblem {
  text: string;
  /** The tab that holds the field. Without it the tab stays. */
  tab?: number;
}

/** The page's forms as they are now, not as they were last rendered. */
export const currentForms = () => useSettingsUI1Store.getState().su1Product;

/** The menu and category that a write goes to; null unless both are selected. */
export function currentTarget() {
  const { prodSSelectedMenu: menu, prodSSelectedCategory: category } = useProductsSettingsStore.getState();
  return menu?.id && category?.id ? { menuId: menu.id, categoryId: category.id } : null;
}

/** Shows the problem, if there is one, and marks the form. Returns true for a valid form. */
export function showValidation(
  problem: FormProblem | null,
  setFields: (fields: { formValid: boolean; activeTab?: number }) => void,
): boolean {
  setFields({ formValid: !problem, ...(problem?.tab === undefined ? {} : { activeTab: problem.tab }) });
  if (problem) getAlertService().error(problem.text);
  return !problem;
}

export async function whileSaving<Result>(
  setFields: (fields: { saving: boolean }) => void,
  save: () => Promise<Result>,
): Promise<Result> {
  setFields({ saving: true });
  try {
    return await save();
  } finally {
    setFields({ saving: false });
  }
}

/** For writes whose refusal shows the fixed text, not the server's. */
export const fixedFailure = (failure: string) => ({ failure, refusal: failure });
