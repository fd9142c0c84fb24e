/*
 * Provides the hooks that create, update, delete and reorder departments. Creating and updating
 * take up to two requests: the department first, then its tag groups through `saveTicketTags`,
 * whose failure is reported with the department's id. The writes check the service results
 * themselves, so `createMutation` gets either a successful value or a thrown error. It invalidates
 * the listed key prefixes after a success.
 */
import type { HttpResult } from '@/core/http/httpTypes';
import { queryClient } from '@/core/query/queryClient';
import { createMutation, throwIfFailed } from '../createMutation';
import { notifySaleMenuChanged } from '../menu/saleMenuChanges';
import { departmentService } from './departmentService';
import type { Department, DepartmentTicketTag } from './departmentTypes';

export interface DepartmentForm {
  department: Partial<Department>;
  /** Omit to leave the department's tag groups unchanged. */
  ticketTags?: { branchId: string; departmentTicketTags: DepartmentTicketTag[] };
}

/** The department is stored but its tag groups are not. Retry with an update of `departmentId`. */
export interface DepartmentTagsError extends Error {
  /**
   * The new id after a create, or the id passed to the hook for an update.
   */
  departmentId: string;
}

const DEPARTMENTS = [['departments'], ['departmentSettingsDepartments'], ['ticketTagGroups']];
/**
 * Used when departments are created, updated or deleted. Reordering refreshes the shorter list
 * only.
 */
const DEPARTMENTS_AND_DEPENDENTS = [...DEPARTMENTS, ['regions'], ['menus']];

export const useCreateDepartmentMutation = createMutation({
  write: async ({ department, ticketTags }: DepartmentForm) => {
    // Must come first, because the tag groups need the new id. If it throws, no tag request is
    // sent.
    const created = requireDepartment(
      await departmentService.createDepartment(department),
      'Departman oluşturulamadı',
    );
    if (ticketTags) {
      // `departmentId` is set after the spread so that it replaces the form's value: a tag with a
      // blank id is sent with d7 if that is the new department.
      const departmentTicketTags = ticketTags.departmentTicketTags.map((tag) => ({
        ...tag,
        departmentId: created.id,
      }));
      // A failure here rejects the whole mutation although the department exists. Running the same
      // mutation again would send the create request again.
      await saveTicketTags(created.id, { ...ticketTags, departmentTicketTags });
    }
    return created;
  },
  refreshes: DEPARTMENTS_AND_DEPENDENTS,
  log: ['Department', 'Department created', 'Department create failed'],
});

export const useUpdateDepartmentMutation = createMutation({
  write: async ({ department, ticketTags }: DepartmentForm, departmentId: string) => {
    const result = await departmentService.updateDepartment(departmentId, department);
    const updated = requireDepartment(result, 'Departman güncellenemedi');
    // It may have been given another menu.
    notifySaleMenuChanged();
    // Comes last because it can throw. The menu change has been announced by then, as the
    // department itself is already updated.
    if (ticketTags) await saveTicketTags(departmentId, ticketTags);
    return updated;
  },
  refreshes: DEPARTMENTS_AND_DEPENDENTS,
  log: ['Department', 'Department updated', 'Department update failed'],
  ids: (_form, departmentId) => ({ departmentId }),
});

export const useDeleteDepartmentMutation = createMutation({
  // With `passThrough` alone a refusal would count as a success, so `throwIfFailed` turns it into
  // an error first. The caller still receives the full result of a successful delete.
  write: async (departmentId: string) =>
    throwIfFailed(await departmentService.deleteDepartment(departmentId)),
  passThrough: true,
  refreshes: [...DEPARTMENTS_AND_DEPENDENTS, ['tables']],
  log: ['Department', 'Department deleted', 'Department delete failed'],
});

export const useSortDepartmentsMutation = createMutation({
  write: async (orders: { departmentId: string; order: number }[]) =>
    throwIfFailed(await departmentService.sortDepartments(orders)),
  passThrough: true,
  refreshes: DEPARTMENTS,
  log: ['Department', 'Departments reordered', 'Departments reorder failed'],
});

/**
 * Treats a success without data as a failure too, since the create needs the id and both hooks
 * return the department.
 */
function requireDepartment(result: HttpResult<Department>, failureText: string): Department {
  const { data } = throwIfFailed(result, failureText);
  if (!data) throw new Error(failureText);
  return data;
}

async function saveTicketTags(departmentId: string, ticketTags: Required<DepartmentForm>['ticketTags']) {
  // The branch id ends up in the body as well as in the first argument of the service call.
  const mapping = { departmentId, ...ticketTags };
  const result = await departmentService.saveDepartmentTicketTags(ticketTags.branchId, mapping);
  if (result.success) return;
  // The error thrown below has no `isOutcomeUnknown`, so `createMutation` will not refresh for it.
  // The stored department would then be missing from cached lists. The refetch is not awaited, so
  // it does not delay the error.
  for (const queryKey of DEPARTMENTS) void queryClient.invalidateQueries({ queryKey });
  throw Object.assign(new Error(result.error || "Departman ticket tag'leri kaydedilemedi"), {
    departmentId,
  }) satisfies DepartmentTagsError;
}
