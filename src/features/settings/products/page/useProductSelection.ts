/*
 * Derives the menu and category from the loaded lists and the stored selection. Callers get the
 * derived pair at once, and a layout effect then writes it back to the store.
 */
import { useLayoutEffect, useMemo } from 'react';
import { useMenusQuery, useSettingsMenuCategoriesQuery } from '@/data/catalogue/catalogueQueries';
import type { Menu } from '@/data/catalogue/catalogueTypes';
import { useProductsSettingsStore } from '@/features/settings/store/productsSettingsStore';
import { toCategoryChips } from '../flatCategories';
import { useProductSettingsState } from '../useProductSettingsState';

/**
 * One shared array keeps the identity of `menus` stable while nothing is loaded.
 */
const NO_MENUS: Menu[] = [];

/** Reads the menus and categories, and keeps the selection on ones that exist. */
export function useProductSelection() {
  const { selectedMenu, selectedCategory, setSelectedMenu, setSelectedCategory } = useProductSettingsState();
  const { data: menus, isLoading: areMenusLoading } = useMenusQuery('All');
  // The stored menu stands until the list arrives. After that the match by id yields the freshly
  // loaded object.
  const menu = menus ? (menus.find(({ id }) => id === selectedMenu?.id) ?? defaultOf(menus)) : selectedMenu;

  const { data: entries, isLoading: areCategoriesLoading } = useSettingsMenuCategoriesQuery(menu?.id, 'All');
  const chips = useMemo(() => toCategoryChips(entries ?? []), [entries]);
  const category = chips.find(({ id }) => id === selectedCategory?.id) ?? chips[0] ?? null;

  useLayoutEffect(() => {
    // A new object with the same id clears nothing. The clearing precedes the setters, so what
    // they write stays.
    if (selectedMenu && selectedMenu.id !== menu?.id) {
      useProductsSettingsStore.getState().prodSClearProductSettings();
    }
    if (menu !== selectedMenu) setSelectedMenu(menu);
    if (category !== selectedCategory) setSelectedCategory(category);
  }, [menu, category, selectedMenu, selectedCategory, setSelectedMenu, setSelectedCategory]);

  return {
    menus: menus ?? NO_MENUS,
    menu,
    chips,
    category,
    isLoading: areMenusLoading || areCategoriesLoading,
  };
}

const defaultOf = (menus: Menu[]) => menus.find(({ useOnline }) => useOnline) ?? menus[0] ?? null;
