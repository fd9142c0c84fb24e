import { createMutation } from '../createMutation';
import { notifySaleMenuChanged } from '../menu/saleMenuChanges';
import { queryKeys } from '../queryKeys';
import type { CategoryOrder, CategoryUpdate, NewCategory } from './catalogueTypes';
import { menuBranchService } from './menuBranchService';
import { menuExportImportService } from './menuExportImportService';
import { menuService } from './menuService';

type InMenu<Variables> = Variables & { menuId: string };

const CATEGORIES = [queryKeys.menuCategories(), ['branchCategories']];
const MENUS = [queryKeys.menus(), ...CATEGORIES];

export const useCreateMenuMutation = createMutation({
  write: menuService.createMenu,
  refreshes: MENUS,
  failureText: 'Menu olusturulamadi',
  log: ['Menu', 'Menu created', 'Menu create failed'],
});

export const useUpdateMenuMutation = createMutation({
  write: menuService.updateMenu,
  refreshes: MENUS,
  afterwards: notifySaleMenuChanged,
  failureText: 'Menu guncellenemedi',
  log: ['Menu', 'Menu updated', 'Menu update failed'],
});

export const useDeleteMenuMutation = createMutation({
  write: menuService.deleteMenu,
  refreshes: [...MENUS, queryKeys.products()],
  afterwards: notifySaleMenuChanged,
  failureText: 'Menu silinemedi',
  log: ['Menu', 'Menu deleted', 'Menu delete failed'],
});

export const useMenuImportMutation = createMutation({
  write: ({ menuId, data }: InMenu<{ data: unknown }>) => menuExportImportService.importMenu(menuId, data),
  refreshes: [queryKeys.products(), queryKeys.categories(), queryKeys.menuCategories()],
  afterwards: notifySaleMenuChanged,
  log: ['Menu', 'Menu ice aktarildi', 'Menu ice aktarma basarisiz'],
});

export const useAssignMenuToBranchesMutation = createMutation({
  write: menuBranchService.assignMenuToBranches,
  refreshes: ({ menuId }) => [queryKeys.menuBranches(menuId), queryKeys.accessibleMenus()],
  failureText: 'Menü şubelere atanamadı',
  log: ['MenuBranch', 'Menu assigned to branches', 'Menu assign failed'],
  ids: ({ menuId }) => ({ menuId }),
});

export const useUnassignMenuFromBranchMutation = createMutation({
  write: ({ menuId, branchId }: InMenu<{ branchId: string }>) =>
    menuBranchService.unassignMenuFromBranch(menuId, branchId),
  refreshes: ({ menuId }) => [queryKeys.menuBranches(menuId), queryKeys.accessibleMenus()],
  failureText: 'Menü şubeden kaldırılamadı',
  log: ['MenuBranch', 'Menu unassigned', 'Menu unassign failed'],
  ids: ({ menuId, branchId }) => ({ menuId, branchId }),
});

export const useCreateCategoryMutation = createMutation({
  write: ({ menuId, categories }: InMenu<{ categories: NewCategory[] }>) =>
    menuService.createCategory(menuId, categories),
  refreshes: CATEGORIES,
  failureText: 'Kategori olusturulamadi',
  log: ['Category', 'Category created', 'Category create failed'],
  ids: ({ menuId }) => ({ menuId }),
});

export const useUpdateCategoryMutation = createMutation({
  write: ({ menuId, category }: InMenu<{ category: CategoryUpdate }>) =>
    menuService.updateCategory(menuId, category),
  refreshes: CATEGORIES,
  afterwards: notifySaleMenuChanged,
  failureText: 'Kategori guncellenemedi',
  log: ['Category', 'Category updated', 'Category update failed'],
  ids: ({ menuId }) => ({ menuId }),
});

export const useDeleteCategoryMutation = createMutation({
  write: ({ menuId, categoryId }: InMenu<{ categoryId: string }>) =>
    menuService.deleteCategory(menuId, categoryId),
  refreshes: [...CATEGORIES, queryKeys.products()],
  afterwards: notifySaleMenuChanged,
  failureText: 'Kategori silinemedi',
  log: ['Category', 'Category deleted', 'Category delete failed'],
  ids: ({ menuId, categoryId }) => ({ menuId, categoryId }),
});

export const useOrderCategoriesMutation = createMutation({
  write: ({ menuId, orders }: InMenu<{ orders: CategoryOrder[] }>) =>
    menuService.orderCategories(menuId, orders),
  refreshes: [queryKeys.menuCategories()],
  afterwards: notifySaleMenuChanged,
  failureText: 'Siralama kaydedilemedi',
  log: ['Category', 'Categories reordered', 'Categories reorder failed'],
  ids: ({ menuId }) => ({ menuId }),
});
