/*
 * Converts menus to form values and back, and checks the form. A new menu takes two steps:
 * `toEnteredMenu` cleans what was typed, then `toNewMenuRequest` adds the branch, the creation
 * time and the active state.
 */
import type { Menu, NewMenu } from '@/data/catalogue/catalogueTypes';
import type { Problems } from '../shared/formFields';
import type { MenuForm } from '../store/ui1/menus';

export const toMenuForm = ({ name, isActive = false, useOnline = false }: Menu) => ({
  name,
  isActive,
  useOnline,
});

/**
 * A name of spaces trims to an empty text and counts as missing. The value `false` means that the
 * field has no problem.
 */
export const findMenuProblems = ({ name }: MenuForm): Problems<MenuForm> => ({
  name: !name.trim() && 'Menü adı zorunludur',
});

/** The page completes this with `toNewMenuRequest`. */
export const toEnteredMenu = ({ name, useOnline }: MenuForm): NewMenu => ({
  name: name.trim(),
  useOnline,
  branchId: '',
});

/**
 * The spread comes first, so the real branch id replaces the blank one from `toEnteredMenu`.
 */
export const toNewMenuRequest = (entered: NewMenu, branchId = ''): NewMenu => ({
  ...entered,
  branchId,
  createdDate: new Date().toISOString(),
  isActive: true,
});

/**
 * Built field by field, so other members of the menu, such as `createdDate`, are left out of the
 * request.
 */
export const toChangedMenuRequest = ({ name, isActive, useOnline }: MenuForm, menu: Menu): Menu => ({
  id: menu.id,
  name: name.trim(),
  branchId: menu.branchId,
  isActive,
  useOnline,
});
