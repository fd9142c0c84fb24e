/*
 * Puts the category settings page together: it picks a menu, loads its categories, overlays the
 * user's unsaved moves and shows the result with search, save and add controls. The menu id feeds
 * the query and the working list, whose record in turn feeds the writes, so the hooks depend on
 * each other in that order. Selection, search text and dialog flags live in the UI2 store. Moves
 * stay local until the save button sends the whole order.
 */
import { memo, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useMenusQuery, useSettingsMenuCategoriesQuery } from '@/data/catalogue/catalogueQueries';
import type { Menu } from '@/data/catalogue/catalogueTypes';
import { Button } from '@/ui/controls/Button';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { SettingsCategoryListSkeleton } from '@/ui/skeletons/cardSkeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { ListHeader } from '../shared/ListHeader';
import { MenuPickerInner } from '../shared/MenuPicker';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { CategoryDialogs } from './CategoryDialogs';
import { CategoryList } from './CategoryList';
import { useCategoryWrites } from './useCategoryWrites';
import { useWorkingList } from './useWorkingList';

const store = useSettingsUI2Store.getState;

export function CategorySettingsPageInner() {
  const theme = useThemeTokens();
  const { data: menus = [], isLoading: areMenusLoading } = useMenusQuery('All');
  // Three narrow selectors instead of the whole slice, so opening a dialog does not by itself
  // render the page again.
  const selectedMenuId = useSettingsUI2Store((state) => state.su2Category.selectedMenuId);
  const searchText = useSettingsUI2Store((state) => state.su2Category.searchText);
  const dropdownOpen = useSettingsUI2Store((state) => state.su2Category.dropdownOpen);

  const firstMenuId = menus[0]?.id;
  // Selects the first menu only while nothing is selected, so a choice of the user is never
  // overridden. As a layout effect it runs before the screen is painted.
  useLayoutEffect(() => {
    if (firstMenuId && selectedMenuId === null) store().setCategorySettSelectedMenuId(firstMenuId);
  }, [firstMenuId, selectedMenuId]);

  // The stored id counts only if it is among the loaded menus. Otherwise menuId is undefined, and
  // the writes refuse to run.
  const menuId = menus.find(({ id }) => id === selectedMenuId)?.id;
  const categories = useSettingsMenuCategoriesQuery(menuId, 'All');
  const { items, record } = useWorkingList(menuId, categories.data);
  const writes = useCategoryWrites(menuId, record);
  // The skeleton is limited to an empty list, so a refresh or save with cards on screen leaves
  // them in place. A pending write counts because the first category of a menu is created while
  // the list is still empty.
  const isWaiting = items.length === 0 && (areMenusLoading || categories.isLoading || writes.isPending);

  // The dialogs stay mounted beside the skeleton, so that a failed first save keeps its names.
  return (
    <>
      {isWaiting ? (
        <SettingsCategoryListSkeleton />
      ) : (
        <View style={[ns.flex1, ns.gap3]}>
          <ListHeader icon="LayoutGrid" title="Kategoriler">
            <Button icon="Save" text="Kaydet" disabled={writes.isOrdering} onPress={writes.saveOrder} />
          </ListHeader>
          <View style={styles.filters}>
            {menus.length > 0 ? (
              <MenuPickerInner
                menus={menus}
                selectedMenuId={selectedMenuId}
                dropdownOpen={dropdownOpen}
                onToggle={toggleDropdown}
                onSelect={selectMenu}
                style={styles.picker}
              />
            ) : null}
            <SearchField
              placeholder="Kategori Ara"
              value={searchText}
              onChangeText={store().setCategorySettSearchText}
              style={styles.search}
            />
          </View>
          <Button
            kind="secondary"
            icon="Plus"
            text="Yeni Kategori Ekle"
            onPress={() => store().setCategorySettAddModalVisible(true)}
            style={[styles.add, theme.borderPrimary]}
          />
          <CategoryList tree={items} searchText={searchText} onDelete={writes.remove} />
        </View>
      )}
      <CategoryDialogs tree={items} writes={writes} />
    </>
  );
}

/**
 * The page takes no props, so with memo a render of its parent does not reach it; only its own
 * hooks do.
 */
export default memo(CategorySettingsPageInner);

/**
 * Reads the flag at the moment of the press, so the handler can live outside the component and
 * stay the same function.
 */
const toggleDropdown = () => store().setCategorySettDropdownOpen(!store().su2Category.dropdownOpen);

function selectMenu(menu: Menu) {
  store().setCategorySettSelectedMenuId(menu.id);
  store().setCategorySettDropdownOpen(false);
}

/**
 * The zIndex lifts the filter row above the button and list that follow it. Picker and search
 * share a row from 150 + 180 + 8 = 338 wide and wrap below that. Spare width is split 1 to 3: at
 * 438 the picker gets 175 and the search 255.
 */
const styles = StyleSheet.create({
  filters: { zIndex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  picker: { flexGrow: 1, flexBasis: 150 },
  search: { flexGrow: 3, flexBasis: 180 },
  add: { borderStyle: 'dashed' },
});
