import type { HttpResult } from '@/core/http/httpTypes';
import { log } from '@/core/log/logService';
import { DepartmentType } from '@/core/types/departmentType';
import { withList } from '../lists';
import type { SalesMenu } from '../menu/menuTypes';
import { readSalesMenu } from '../menu/readSalesMenu';
import { forBranch, QUIET, restCalls, uri, withCount } from '../restCalls';
import type { Department } from './departmentTypes';

const { call } = restCalls('transactions', 'Department');

/** The sale-side service. `departmentService.ts` exports the back-office one under the same name. */
export const departmentService = {
  getAllDepartments: async (branchId?: string): Promise<Department[]> =>
    (await readDepartments(branchId)).data ?? [],
  getSalesCategories: async (departmentId: string): Promise<SalesMenu> =>
    (await readMenu(departmentId)).data ?? { categories: [], products: [] },
  /** Despite the name: true for table and package departments, false for takeaway. */
  isTakeAwayDepartment: (department?: Department | null): boolean =>
    department?.type === DepartmentType.AlaCarte || department?.type === DepartmentType.Package,
  isPackageDepartment: (department?: Department | null): boolean =>
    department?.type === DepartmentType.Package,
};

/** Returns the full result, so callers can distinguish a failure from an empty list. */
export async function readDepartments(branchId?: string): Promise<HttpResult<Department[]>> {
  const texts = {
    ...QUIET,
    successText: 'Departman listesi alındı',
    logData: { branchId },
    successData: withCount({ branchId }),
  };
  const options = branchId ? { ...texts, ...forBranch(branchId) } : texts;
  return withList<Department>(await call('get', 'departments', undefined, options));
}

/** Returns the full result, so callers can distinguish a failure from an empty menu. */
export async function readMenu(departmentId: string): Promise<HttpResult<SalesMenu>> {
  const result = await call('get', uri`departments/${departmentId}/menus/PosMenu`, undefined, {
    failureText: 'Kategoriler ve ürünler alınamadı',
    logData: { departmentId },
    expects: Boolean,
  });
  if (!result.success) return result;
  const menu = readSalesMenu(result.data ?? {});
  if (result.data) {
    log('Department', 'info', 'Kategoriler ve ürünler alındı', {
      departmentId,
      categoryCount: menu.categories.length,
      productCount: menu.products.length,
    });
  }
  return { ...result, data: menu };
}
