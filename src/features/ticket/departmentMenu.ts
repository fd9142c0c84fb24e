import { DepartmentType } from '@/core/types/departmentType';
import type { Department } from '@/data/departments/departmentTypes';
import type { SalesCategory } from '@/data/menu/menuTypes';
import { type SaleDepartment, useDepartmentStore } from './departmentStore';

/** Selects the department that is sold in. */
export const selectDepartment = (department: Department | null): void =>
  useDepartmentStore.getState().deptSetSelectedDepartment(department);

/** Selects the department that the user has tapped. Sales of its type start there from now on. */
export function chooseDepartment(department: Department): void {
  selectDepartment(department);
  const { deptSelectedDepartment: chosen, deptChosenIds } = useDepartmentStore.getState();
  if (chosen) useDepartmentStore.setState({ deptChosenIds: { ...deptChosenIds, [chosen.type]: chosen.id } });
}

/** A house can have several departments of a type, each with its own prices and printers: the one chosen last counts. */
export function findOwnDepartment(departments: SaleDepartment[], wanted?: DepartmentType) {
  const found = departments.filter(({ type }) => type === wanted);
  const { deptChosenIds } = useDepartmentStore.getState();
  return found.find(({ id, type }) => id === deptChosenIds[type]) ?? found[0];
}

/**
 * Selects the hall of the table plan: a bill, a counter or the home screen may have selected another department. A bill
 * that is moved or split stays in its own hall.
 */
export function selectTableDepartment(departments: SaleDepartment[], billDepartmentId?: string): void {
  const { deptSelectedDepartment: selected } = useDepartmentStore.getState();
  const hall =
    departments.find(({ id, type }) => id === billDepartmentId && type === DepartmentType.AlaCarte) ??
    findOwnDepartment(departments, DepartmentType.AlaCarte);
  const next = hall ?? selected ?? departments[0];
  if (next && next.id !== selected?.id) selectDepartment(next);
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
