import { THIRTY_SECONDS } from '@/core/query/queryClient';
import { createQuery } from '../createQuery';
import { currentBranchId } from '../currentBranch';
import { queryKeys } from '../queryKeys';
import { departmentService } from './departmentService';
import { readDepartments } from './saleDepartmentService';

export const useDepartmentsQuery = createQuery({
  key: queryKeys.departments,
  ofBranch: true,
  read: () => readDepartments(currentBranchId()),
  staleTime: THIRTY_SECONDS,
  fallback: [],
});

/** The back-office list, including inactive departments. */
export const useDepartmentSettingsDepartmentsQuery = createQuery({
  key: queryKeys.settingsDepartments,
  read: (branchId?: string) => departmentService.getAllDepartments('All', false, branchId),
  staleTime: THIRTY_SECONDS,
  failureText: 'Departmanlar yüklenemedi',
});
