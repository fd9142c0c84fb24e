// Defaults that recur in the slices of several stores.

export const NO_ID = null as string | null;

/** Screen position of a row's context menu. */
export const MENU_POSITION = { top: 0, left: 0 };

/** The two forms of a page whose add and edit dialogs have the same fields. */
export type FormName = 'addForm' | 'editForm';
