import type { HttpResult } from '@/core/http/httpTypes';
import { queryClient, THIRTY_SECONDS } from '@/core/query/queryClient';
import { createQuery, succeeded } from '../createQuery';
import { currentBranchId } from '../currentBranch';
import { queryKeys } from '../queryKeys';
import { departmentService } from './departmentService';
import type { Department } from './departmentTypes';
import { readDepartments } from './saleDepartmentService';

export const useDepartmentsQuery = createQuery({
  key: queryKeys.departments,
  ofBranch: true,
  read: () => readDepartments(currentBranchId()),
  staleTime: THIRTY_SECONDS,
  fallback: [],
  // Without departments the home screen sells nothing, and it stays mounted.
  refetchInterval: ({ state }) => !state.data?.length && THIRTY_SECONDS,
});

/** The back-office list, including inactive departments. */
export const useDepartmentSettingsDepartmentsQuery = createQuery({
  key: queryKeys.settingsDepartments,
  read: (branchId?: string) => departmentService.getAllDepartments('All', false, branchId),
  staleTime: THIRTY_SECONDS,
  failureText: 'Departmanlar yüklenemedi',
});

/** The full record; null if it has never been read, so that the list's copy is used. */
export const useDepartmentQuery = createQuery({
  key: queryKeys.settingsDepartment,
  read: async (departmentId: string): Promise<HttpResult<Department | null>> => {
    const result = await departmentService.getDepartmentById(departmentId);
    const isKnown = Boolean(queryClient.getQueryData(queryKeys.settingsDepartment(departmentId)));
    return result.success || isKnown ? result : succeeded(null);
  },
  // The dialog would show a copy that is older than the list's.
  gcTime: 0,
  failureText: 'Departman yüklenemedi',
});
