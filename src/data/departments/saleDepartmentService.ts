import { DepartmentType } from '../../core/types/departmentType';
import type { SalesMenu } from '../menu/menuTypes';
import { readSalesMenu } from '../menu/readSalesMenu';
import { forBranch, logged, QUIET, restCalls, uri } from '../restCalls';
import type { Department } from './departmentTypes';

const { call, list } = restCalls('transactions', 'Department');

/** The departments and their menus as the sale side sees them. The back office has a `departmentService` of its own. */
export const departmentService = {
  getAllDepartments: (branchId?: string) =>
    list<Department>('get', 'departments', undefined, {
      ...QUIET,
      successText: 'Departman listesi alındı',
      ...(branchId ? forBranch(branchId) : {}),
    }),
  getSalesCategories: async (departmentId: string): Promise<SalesMenu> =>
    (await getMenu(departmentId)) ?? { categories: [], products: [] },
  /** Whether tickets of the department are sold at tables or delivered; a takeaway counter says no. */
  isTakeAwayDepartment: (department?: Department | null): boolean =>
    department?.type === DepartmentType.AlaCarte || department?.type === DepartmentType.Package,
  isPackageDepartment: (department?: Department | null): boolean =>
    department?.type === DepartmentType.Package,
};

/** Null when the menu could not be read, for callers that must tell that from a department without one. */
export async function getMenu(departmentId: string): Promise<SalesMenu | null> {
  const texts = logged('Kategoriler ve ürünler alındı', 'Kategoriler ve ürünler alınamadı');
  const path = uri`departments/${departmentId}/menus/PosMenu`;
  const { success, data } = await call('get', path, undefined, texts);
  if (!success) return null;
  return data ? readSalesMenu(data) : { categories: [], products: [] };
}
