/*
 * Supplies the handlers that edit a combo menu's groups, and loads the categories and products
 * they choose from. The groups belong to the caller and are replaced through
 * `onComboGroupsChange`, whereas the new group's name, the dialog flag and the categories live in
 * the settings store. Edits start from a ref with the newest groups, not from those of the last
 * render, so quick successive edits and late responses do not overwrite each other.
 */
import { useEffect, useLayoutEffect, useRef } from 'react';
import { toList } from '@/core/http/toList';
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import type { CategoryProduct, MenuCategory } from '@/data/catalogue/catalogueTypes';
import { menuService } from '@/data/catalogue/menuService';
import { productService } from '@/data/catalogue/productService';
import type { ComboGroupDraft, ComboGroupItem } from '@/features/settings/store/productForms';
import { useSettingsUI3Store } from '@/features/settings/store/ui3/settingsUI3Store';
import { useIsMounted } from '@/ui/useIsMounted';
import { buildFlatCategories } from '../flatCategories';
import { EMPTY_ROW, getFilteredProducts, withExtraPrice, withPortions, withProduct } from './comboRows';

interface ComboGroupOptions {
  /** Empty while no menu is selected. */
  menuId: string;
  comboGroups: ComboGroupDraft[];
  onComboGroupsChange: (groups: ComboGroupDraft[]) => void;
}

export type ComboGroupOperations = ReturnType<typeof useComboGroupOperations>;

/**
 * Reads the store at the moment of the call, so a handler never works with values of an older
 * render.
 */
const editor = useSettingsUI3Store.getState;

/** Edits the groups of a combo menu, which the caller owns. */
export function useComboGroupOperations(options: ComboGroupOptions) {
  const editorState = useSettingsUI3Store((store) => store.su3ComboGroupForm);
  const isMounted = useIsMounted();
  useMenuCategories(options.menuId);

  // A response or a confirmation must change the groups as they are when it arrives.
  const latest = useRef(options);
  // Has no dependency list on purpose: after every commit the caller's current groups, menu and
  // callback replace what the ref held.
  useLayoutEffect(() => {
    latest.current = options;
  });
  const groups = () => latest.current.comboGroups;
  const findGroup = (groupId: string) => groups().find(({ id }) => id === groupId);
  // The ref is updated before the caller is told, so a second edit in the same tick builds on the
  // first. Without that, removing two rows in a row would start twice from the same list.
  const setGroups = (comboGroups: ComboGroupDraft[]) => {
    // A response or confirmation may arrive after the screen is gone; it is then dropped.
    if (!isMounted()) return;
    latest.current = { ...latest.current, comboGroups };
    latest.current.onComboGroupsChange(comboGroups);
  };
  // `change` returns only the fields to replace. An unknown id leaves every group as it is.
  const changeGroup = (groupId: string, change: (group: ComboGroupDraft) => Partial<ComboGroupDraft>) =>
    setGroups(groups().map((group) => (group.id === groupId ? { ...group, ...change(group) } : group)));
  const changeRow = (groupId: string, rowIndex: number, change: (row: ComboGroupItem) => ComboGroupItem) =>
    changeGroup(groupId, ({ items }) => ({
      items: items.map((row, at) => (at === rowIndex ? change(row) : row)),
    }));

  function handleAddGroup() {
    const groupName = editor().su3ComboGroupForm.newGroupName.trim();
    if (!groupName) return getAlertService().error('Grup adi zorunludur');
    // Trimmed and case-insensitive, so " KOLA " counts as a duplicate of "Kola".
    if (groups().some((group) => group.groupName.trim().toLowerCase() === groupName.toLowerCase())) {
      return getAlertService().error('Bu isimde bir grup zaten mevcut');
    }
    const order = groups().length;
    setGroups([
      ...groups(),
      { id: `group-${Date.now()}`, groupName, order, isExpanded: true, items: [EMPTY_ROW] },
    ]);
    // Reached only with an accepted name; after an error the dialog and the typed text stay.
    editor().setSu3ComboGroupNameModalVisible(false);
    editor().setSu3ComboGroupNewGroupName('');
    log('ComboGroup', 'info', 'Combo group added', { groupName });
  }

  // The list is filtered after the answer, so edits made while the question was open are kept.
  async function handleRemoveGroup(groupId: string) {
    const question = 'Bu grubu silmek istediginize emin misiniz?';
    if (!(await getAlertService().confirm(question, undefined, undefined, undefined, { isDanger: true })))
      return;
    setGroups(groups().filter(({ id }) => id !== groupId));
    log('ComboGroup', 'info', 'Combo group removed', { groupId });
  }

  function handleRemoveItemFromGroup(groupId: string, rowIndex: number) {
    // Keeps at least one row in a group. An unknown group counts as having none and is refused as
    // well.
    if ((findGroup(groupId)?.items.length ?? 0) <= 1) {
      return getAlertService().error('Grupta en az bir urun satiri olmalidir');
    }
    changeGroup(groupId, ({ items }) => ({ items: items.filter((_, at) => at !== rowIndex) }));
  }

  // Works in two steps: the row is first reset to the new category, which discards the product and
  // portions of the old one, and the products are filled in when they arrive.
  async function handleCategoryChange(groupId: string, rowIndex: number, categoryId: string) {
    // Remembered before the wait, so that an answer for a menu no longer selected can be
    // recognised.
    const { menuId } = latest.current;
    const entry = editor().su3ComboGroupForm.categories.find(({ id }) => id === categoryId);
    changeRow(groupId, rowIndex, () => ({
      ...EMPTY_ROW,
      categoryId,
      categoryName: entry?.category?.name ?? '',
    }));
    if (!categoryId) return;
    const availableProducts = await readProducts(menuId, categoryId);
    // A failed request leaves the product list empty and the chosen category in place.
    if (!availableProducts || menuId !== latest.current.menuId) return;
    // Matched by category: meanwhile the row may have moved up or been given another one.
    changeGroup(groupId, ({ items }) => ({
      items: items.map((row) => (row.categoryId === categoryId ? { ...row, availableProducts } : row)),
    }));
  }

  return {
    ...editorState,
    setNewGroupName: editor().setSu3ComboGroupNewGroupName,
    setGroupNameModalVisible: editor().setSu3ComboGroupNameModalVisible,
    // Clears the name first, so text from a cancelled attempt does not reappear.
    handleOpenGroupNameModal: () => {
      editor().setSu3ComboGroupNewGroupName('');
      editor().setSu3ComboGroupNameModalVisible(true);
    },
    handleGroupNameKeyDown: (event: { key: string; preventDefault: () => void }) => {
      if (event.key !== 'Enter') return;
      event.preventDefault();
      handleAddGroup();
    },
    handleAddGroup,
    handleRemoveGroup,
    handleToggleGroup: (groupId: string) =>
      changeGroup(groupId, (group) => ({ isExpanded: !group.isExpanded })),
    handleAddItemToGroup: (groupId: string) =>
      changeGroup(groupId, ({ items }) => ({ items: [...items, EMPTY_ROW] })),
    handleRemoveItemFromGroup,
    handleCategoryChange,
    handleProductChange: (groupId: string, rowIndex: number, productId: string) =>
      changeRow(groupId, rowIndex, (row) => withProduct(row, productId)),
    handlePortionChange: (groupId: string, rowIndex: number, portionIds: readonly string[]) =>
      changeRow(groupId, rowIndex, (row) => withPortions(row, portionIds)),
    handlePortionExtraPriceChange: (
      groupId: string,
      rowIndex: number,
      portionId: string,
      extraPrice: number,
    ) => changeRow(groupId, rowIndex, (row) => withExtraPrice(row, portionId, extraPrice)),
    getFilteredProducts,
  };
}

/**
 * Loads the categories whenever the menu changes and puts them in the store; without a menu
 * nothing is requested.
 */
function useMenuCategories(menuId: string) {
  useEffect(() => {
    if (!menuId) return;
    const { setSu3ComboGroupCategories, setSu3ComboGroupCategoriesLoading } = editor();
    // Belongs to one run of the effect. An answer for an earlier menu finds it false and touches
    // neither the categories nor the loading flag.
    let isCurrent = true;
    setSu3ComboGroupCategoriesLoading(true);
    menuService
      .getMenuCategories(menuId, 'All')
      .then((result) => {
        if (!isCurrent || !result.success || !result.data) return;
        setSu3ComboGroupCategories(buildFlatCategories(toList<MenuCategory>(result.data)));
      })
      .catch((error) => console.error('[useComboGroupOperations] Kategoriler yuklenemedi', error))
      .finally(() => isCurrent && setSu3ComboGroupCategoriesLoading(false));
    // The flag is lowered here because the abandoned request no longer does so. On a menu change
    // this runs before the next effect raises it again.
    return () => {
      isCurrent = false;
      setSu3ComboGroupCategoriesLoading(false);
    };
  }, [menuId]);
}

/**
 * Null means the request failed or brought no data, which differs from an empty list for a
 * category without suitable products. Errors are caught here, so the caller needs no handling of
 * its own.
 */
async function readProducts(menuId: string, categoryId: string): Promise<CategoryProduct[] | null> {
  try {
    const result = await productService.getCategoryProducts(menuId, categoryId, 'All');
    if (!result.success || !result.data) return null;
    return toList<CategoryProduct>(result.data).filter(({ isComboMenu }) => !isComboMenu);
  } catch (error) {
    console.error('[useComboGroupOperations] Urunler yuklenemedi', error);
    return null;
  }
}
