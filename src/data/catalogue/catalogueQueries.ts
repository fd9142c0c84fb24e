import { toList } from '@/core/http/toList';
import { FIVE_MINUTES } from '@/core/query/queryClient';
import { createQuery } from '../createQuery';
import { currentBranchId } from '../currentBranch';
import type { BranchMenuProduct } from '../integrations/integrationTypes';
import { queryKeys } from '../queryKeys';
import type { CategoryProduct, Menu, MenuCategory } from './catalogueTypes';
import { menuBranchService } from './menuBranchService';
import { menuService } from './menuService';
import { productService } from './productService';

const BRANCH_LIST = { ofBranch: true, fallback: [] };
const SETTINGS_LIST = { ...BRANCH_LIST, staleTime: FIVE_MINUTES };

export const useMenusQuery = createQuery({
  ...SETTINGS_LIST,
  key: (status?: string) => queryKeys.menus(status ?? 'All'),
  read: menuService.getAllMenus,
  pick: toList<Menu>,
});

export const useMenuBranchesQuery = createQuery({
  ...BRANCH_LIST,
  key: queryKeys.menuBranches,
  read: (menuId = '') => menuBranchService.getMenuBranches(menuId),
  when: Boolean,
});

export const useAccessibleMenusQuery = createQuery({
  ...BRANCH_LIST,
  key: queryKeys.accessibleMenus,
  read: menuBranchService.getAccessibleMenus,
  when: () => Boolean(currentBranchId()),
});

export const useAllMenuBranchesQuery = createQuery({
  ...BRANCH_LIST,
  key: (_enabled?: boolean) => queryKeys.allMenuBranches(),
  read: (_enabled?: boolean) => menuBranchService.getAllMenuBranches(),
  when: (enabled = true) => enabled,
});

export const useSettingsMenuCategoriesQuery = createQuery({
  ...SETTINGS_LIST,
  key: (menuId?: string, status?: string) => [...queryKeys.menuCategories(menuId), status ?? 'All'],
  read: (menuId = '', status?: string) => menuService.getMenuCategories(menuId, status),
  pick: toList<MenuCategory>,
  when: Boolean,
});

/** Returns the response data unchanged, which may be a paged list. */
export const useMenuCategoriesQuery = createQuery({
  ...BRANCH_LIST,
  key: queryKeys.menuCategories,
  read: (menuId = '') => menuService.getMenuCategories(menuId),
  pick: (categories) => categories || [],
  when: Boolean,
});

export const useBranchCategoriesSettingsQuery = createQuery({
  ...SETTINGS_LIST,
  key: (status?: string) => queryKeys.branchCategories(status ?? 'All'),
  read: (status?: string) => menuService.getAllBranchCategories(status),
  pick: toList<MenuCategory>,
});

export const useCategoryProductsQuery = createQuery({
  ...BRANCH_LIST,
  key: queryKeys.categoryProducts,
  read: (menuId = '', categoryId = '') => productService.getCategoryProducts(menuId, categoryId),
  pick: toList<CategoryProduct>,
  when: (menuId, categoryId) => Boolean(menuId && categoryId),
});

export const useBranchMenuProductsSettingsQuery = createQuery({
  ...SETTINGS_LIST,
  key: () => queryKeys.branchMenuProductsFor('settings'),
  read: () => menuService.getAllBranchMenuProducts(true, false),
  pick: toList<BranchMenuProduct>,
});

export const useMarketplaceBranchMenuProductsQuery = createQuery({
  key: (_enabled?: boolean) => queryKeys.branchMenuProductsFor('marketplace'),
  ofBranch: true,
  read: (_enabled?: boolean) => menuService.getAllBranchMenuProducts(true, true),
  pick: toList<BranchMenuProduct>,
  when: (enabled = true) => enabled && Boolean(currentBranchId()),
  failureText: 'Şube ürünleri yüklenemedi',
});
