import { createZopStore } from '@/core/store/createZopStore';
import type { DepartmentType } from '@/core/types/departmentType';
import type { Department } from '@/data/departments/departmentTypes';
import type { SalesCategory } from '@/data/menu/menuTypes';
import { type SaleDepartment, useDepartmentStore } from './departmentStore';

/** Selects the department that is sold in. */
export const selectDepartment = (department: Department | null): void =>
  useDepartmentStore.getState().deptSetSelectedDepartment(department);

/** The departments that were chosen by hand on this till, the last one first. */
const useChosenDepartments = createZopStore('ChosenDepartments', () => ({ ids: [] as string[] }));

/** Selects the department that the user has tapped. */
export function chooseDepartment(department: Department): void {
  selectDepartment(department);
  const { ids } = useChosenDepartments.getState();
  useChosenDepartments.setState({ ids: [...new Set([department.id, ...ids])] });
}

/**
 * A house can have several departments of a type, each with its own prices and printers. A bill is edited in its own
 * (`ownId`); a new one belongs to the one that was last chosen by hand on this till.
 */
export function findDepartment(departments: SaleDepartment[], wanted?: DepartmentType, ownId?: string) {
  const found = departments.filter(({ type }) => type === wanted);
  const ids = [ownId, ...useChosenDepartments.getState().ids];
  return ids.flatMap((id) => found.filter((department) => department.id === id))[0] ?? found[0];
}

/** Holds one department's menu for its next sale, without list prices: a price list can be switched off at any time. */
export const holdMenu = (departmentId: string, categories: SalesCategory[]): void =>
  useDepartmentStore.getState().deptSetSalesCategories({
    categories: categories.map((category) => toHeldCategory(category, departmentId)),
    departmentId,
  });

/** Null if the held menu is another department's, which may have other prices. */
export function heldMenuOf(departmentId: string | undefined): SalesCategory[] | null {
  const { deptSalesCategories: held, deptSalesCategoriesDepartmentId: ownerId } =
    useDepartmentStore.getState();
  return held.length > 0 && (!ownerId || ownerId === departmentId) ? held : null;
}

function toHeldCategory(category: SalesCategory, departmentId: string): SalesCategory {
  const { id, name, parentId, parentCategoryId, parentCategory, order, color, image, products } = category;
  return {
    id,
    name,
    departmentId,
    ...(parentId ? { parentId } : {}),
    ...(parentCategoryId ? { parentCategoryId } : {}),
    ...(parentCategory
      ? { parentCategory: { id: parentCategory.id, name: parentCategory.name, order: parentCategory.order } }
      : {}),
    isActive: true,
    sortOrder: order ?? 0,
    order,
    color,
    image,
    products,
  };
}
