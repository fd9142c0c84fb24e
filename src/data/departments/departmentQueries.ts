import { THIRTY_SECONDS } from '@/core/query/queryClient';
import { createQuery } from '../createQuery';
import { currentBranchId } from '../currentBranch';
import { queryKeys } from '../queryKeys';
import { readDepartments } from './saleDepartmentService';

export const useDepartmentsQuery = createQuery({
  key: queryKeys.departments,
  ofBranch: true,
  read: () => readDepartments(currentBranchId()),
  staleTime: THIRTY_SECONDS,
  fallback: [],
});
