/*
 * Two cached reads of a department's sale menu, both made by `readMenu`: one gives the whole menu,
 * the other only its categories.
 */
import { FIVE_MINUTES } from '@/core/query/queryClient';
import { createQuery } from '../createQuery';
import { readMenu } from '../departments/saleDepartmentService';
import { queryKeys } from '../queryKeys';

export const useCategoriesQuery = createQuery({
  key: queryKeys.categories,
  read: (departmentId = '') => readMenu(departmentId),
  when: Boolean,
  staleTime: FIVE_MINUTES,
  fallback: { categories: [], products: [], isUnread: true },
});

export const useCategoriesOnlyQuery = createQuery({
  // The added part keeps this entry apart from that of `useCategoriesQuery` for the same
  // department.
  key: (departmentId?: string) => [...queryKeys.categories(departmentId), 'categories'],
  read: (departmentId = '') => readMenu(departmentId),
  pick: (menu) => menu.categories,
  when: Boolean,
  staleTime: FIVE_MINUTES,
  fallback: [],
});
