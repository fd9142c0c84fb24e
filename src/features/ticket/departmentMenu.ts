import { DepartmentType, isPackageOrTakeaway } from '@/core/types/departmentType';
import type { Department } from '@/data/departments/departmentTypes';
import type { SalesCategory } from '@/data/menu/menuTypes';
import { type SaleDepartment, useDepartmentStore } from './departmentStore';

/** Selects the department that is sold in. */
export const selectDepartment = (department: Department | null): void =>
  useDepartmentStore.getState().deptSetSelectedDepartment(department);

/** Replaces a selected counter by a hall, preferably the given one: a table's order must not become a delivery order. */
export function selectTableDepartment(departments: SaleDepartment[], preferredId?: string): void {
  const selected = useDepartmentStore.getState().deptSelectedDepartment;
  if (selected && !isPackageOrTakeaway(selected.type)) return;
  const halls = departments.filter(({ type }) => type === DepartmentType.AlaCarte);
  const next = halls.find(({ id }) => id === preferredId) ?? halls[0] ?? selected ?? departments[0];
  if (next && next !== selected) selectDepartment(next);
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
