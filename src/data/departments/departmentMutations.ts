import type { HttpResult } from '@/core/http/httpTypes';
import { accepted, createMutation } from '../createMutation';
import { departmentService } from './departmentService';
import type { Department, DepartmentTicketTag } from './departmentTypes';

interface DepartmentForm {
  department: Partial<Department>;
  /** Without it the department keeps the tag groups it has. */
  ticketTags?: { branchId: string; departmentTicketTags: DepartmentTicketTag[] };
}

const DEPARTMENTS = [['departments'], ['departmentSettingsDepartments']];
const WITH_USERS_OF_DEPARTMENTS = [...DEPARTMENTS, ['regions'], ['menus']];

export const useCreateDepartmentMutation = createMutation({
  write: async ({ department, ticketTags }: DepartmentForm) => {
    const created = stored(await departmentService.createDepartment(department), 'Departman oluşturulamadı');
    if (ticketTags) {
      const departmentTicketTags = ticketTags.departmentTicketTags.map((tag) => ({
        ...tag,
        departmentId: created.id,
      }));
      await saveTicketTags(created.id, { ...ticketTags, departmentTicketTags });
    }
    return created;
  },
  refreshes: WITH_USERS_OF_DEPARTMENTS,
  log: ['Department', 'Department created', 'Department create failed'],
});

export const useUpdateDepartmentMutation = createMutation({
  write: async ({ department, ticketTags }: DepartmentForm, departmentId: string) => {
    const result = await departmentService.updateDepartment(departmentId, department);
    const updated = stored(result, 'Departman güncellenemedi');
    if (ticketTags) await saveTicketTags(departmentId, ticketTags);
    return updated;
  },
  refreshes: WITH_USERS_OF_DEPARTMENTS,
  log: ['Department', 'Department updated', 'Department update failed'],
  ids: (_form, departmentId) => ({ departmentId }),
});

export const useDeleteDepartmentMutation = createMutation({
  write: async (departmentId: string) => accepted(await departmentService.deleteDepartment(departmentId)),
  passThrough: true,
  refreshes: [...WITH_USERS_OF_DEPARTMENTS, ['tables']],
  log: ['Department', 'Department deleted', 'Department delete failed'],
});

export const useSortDepartmentsMutation = createMutation({
  write: async (orders: { departmentId: string; order: number }[]) =>
    accepted(await departmentService.sortDepartments(orders)),
  passThrough: true,
  refreshes: DEPARTMENTS,
  log: ['Department', 'Departments reordered', 'Departments reorder failed'],
});

/** The department as the cloud keeps it now. */
function stored(result: HttpResult<Department>, failureText: string): Department {
  const { data } = accepted(result, failureText);
  if (!data) throw new Error(failureText);
  return data;
}

async function saveTicketTags(departmentId: string, ticketTags: Required<DepartmentForm>['ticketTags']) {
  const mapping = { departmentId, ...ticketTags };
  const result = await departmentService.saveDepartmentTicketTags(ticketTags.branchId, mapping);
  accepted(result, "Departman ticket tag'leri kaydedilemedi");
}
