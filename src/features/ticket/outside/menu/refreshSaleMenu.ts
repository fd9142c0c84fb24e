/*
 * Brings the sale menu up to date after a change to products, categories or prices. It marks the
 * cached queries as outdated, reads the menu of one department, stores it and redraws the sale
 * screen's menu if one is loaded. Every step that finds nothing to work with ends the run early
 * and leaves the later state as it was.
 */
import type { QueryClient } from '@tanstack/react-query';
import { currentBranchId } from '@/data/currentBranch';
import { readMenu } from '@/data/departments/saleDepartmentService';
import { priceTagService } from '@/data/priceTags/priceTagService';
import type { PriceTag } from '@/data/priceTags/priceTagTypes';
import { queryKeys } from '@/data/queryKeys';
import { holdMenu } from '@/features/ticket/departmentMenu';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { extractProductsFromCategories } from '@/features/ticket/menu/menuDisplay';
import { showMenu } from '@/features/ticket/menu/showMenu';
import { useSaleStore } from '@/features/ticket/saleStore';

/** Reloads the sale menu after products, categories or prices have changed. */
export async function refreshSaleMenuAfterProductChange(queryClient: QueryClient): Promise<void> {
  const outdated = [queryKeys.products(), queryKeys.menuCategories(), queryKeys.categories()];
  // Done before the new menu is cached below, as invalidating afterwards could mark that fresh
  // entry as outdated again.
  await Promise.all(outdated.map((queryKey) => queryClient.invalidateQueries({ queryKey })));

  const { deptSelectedDepartment, deptDepartments } = useDepartmentStore.getState();
  // Falls back to the first department if none is selected.
  const departmentId = (deptSelectedDepartment ?? deptDepartments[0])?.id;
  if (!departmentId) return;

  const menu = await readMenu(departmentId);
  // Keep selling from the current menu.
  if (!menu.success) return;
  const { categories } = menu.data;
  // A menu without a product list of its own gets its products from the categories.
  const products =
    menu.data.products.length > 0 ? menu.data.products : extractProductsFromCategories(categories);

  holdMenu(departmentId, categories);
  queryClient.setQueryData(queryKeys.categories(departmentId), { categories, products });

  const priceTags = await resolvePriceTags(queryClient, currentBranchId());
  // Read after the awaits, so that it holds the category chosen by now rather than the one at the
  // start.
  const sale = useSaleStore.getState();
  if (!sale.saleCategories.length && !sale.saleProducts.length) return;
  showMenu({ categories, products }, priceTags, {
    categoryId: sale.saleSelectedCategory?.id,
    subCategoryId: sale.saleSelectedSubCategory?.id,
  });
}

/**
 * An empty cached list counts as missing and is read again. A failed read gives an empty list that
 * is not cached, so the next call tries once more.
 */
async function resolvePriceTags(queryClient: QueryClient, branchId?: string): Promise<PriceTag[]> {
  const key = queryKeys.priceTags('All', branchId);
  const cached = queryClient.getQueryData<PriceTag[]>(key);
  if (cached?.length) return cached;
  const result = await priceTagService.getAllPriceTags();
  if (!result.success) return [];
  queryClient.setQueryData(key, result.data);
  return result.data;
}
