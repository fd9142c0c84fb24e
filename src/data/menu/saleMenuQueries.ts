import { FIVE_MINUTES } from '../../core/query/queryClient';
import { createQuery } from '../createQuery';
import { departmentService } from '../departments/saleDepartmentService';
import { queryKeys } from '../queryKeys';

/** The sale menu of a department. */
export const useCategoriesQuery = createQuery({
  key: (departmentId?: string) => queryKeys.categories(departmentId),
  read: (departmentId = '') => departmentService.getSalesCategories(departmentId),
  when: Boolean,
  staleTime: FIVE_MINUTES,
  emptyIsStale: true,
});

export const useCategoriesOnlyQuery = createQuery({
  key: (departmentId?: string) => [...queryKeys.categories(departmentId), 'categories'],
  read: (departmentId = '') => departmentService.getSalesCategories(departmentId),
  pick: (menu) => menu.categories,
  when: Boolean,
  staleTime: FIVE_MINUTES,
  emptyIsStale: true,
});
