import { DepartmentType, normalizeDepartmentType } from '@/core/types/departmentType';
import type { Department } from '@/data/departments/departmentTypes';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import type { DepartmentDialogForm } from '../store/ui2/departments';

export interface DepartmentSaveRequest {
  id?: string;
  name: string;
  branchId: string;
  posMenuId: string;
  terminalMenuId: string;
  posRegionId: string;
  terminalRegionId: string;
  type: DepartmentType;
  isActive?: boolean;
  isSplitTicketItems: boolean;
}

type Options = readonly { id: string }[];

interface SaveContext {
  menus: Options;
  regions: Options;
  /** The department being edited. */
  department?: Department;
  selectedBranchId?: string;
  userBranchId?: string | null;
}

/** Null while the name is blank or one of the two menus is not in the list. */
export function toDepartmentRequest(
  form: DepartmentDialogForm,
  { menus, regions, department, selectedBranchId, userBranchId }: SaveContext,
): DepartmentSaveRequest | null {
  const name = form.name.trim();
  const posMenuId = findId(menus, form.posMenuId);
  const terminalMenuId = findId(menus, form.terminalMenuId);
  if (!name || !posMenuId || !terminalMenuId) return null;

  // An empty list may be a failed read, which must not detach the department from its areas.
  const regionId = (field: 'posRegionId' | 'terminalRegionId') =>
    (regions.length > 0 ? findId(regions, form[field]) : department?.[field]) ?? '';
  return {
    ...(department && { id: department.id }),
    name,
    branchId: selectedBranchId || department?.branchId || userBranchId || '',
    posMenuId,
    terminalMenuId,
    posRegionId: regionId('posRegionId'),
    terminalRegionId: regionId('terminalRegionId'),
    type: form.type,
    isActive: department ? department.isActive : true,
    isSplitTicketItems: form.isSplitTicketItems,
  };
}

export const toTagLinks = (branchId: string, departmentId: string, groups: readonly TicketTagGroup[]) => ({
  branchId,
  departmentTicketTags: groups.map(({ id }) => ({ ticketTagGroupId: id, departmentId })),
});

export const toOwnFields = (department: Department) => ({
  name: department.name ?? '',
  type: normalizeDepartmentType(department.type) || DepartmentType.AlaCarte,
  isSplitTicketItems: department.isSplitTicketItems ?? false,
  formValid: true,
  showTicketTagsModal: false,
});

export const toMenuFields = (menus: Options, department?: Department) => ({
  posMenuId: idOrFirst(menus, department?.posMenuId),
  terminalMenuId: idOrFirst(menus, department?.terminalMenuId),
});

export const toRegionFields = (regions: Options, department?: Department) => ({
  posRegionId: idOrFirst(regions, department?.posRegionId),
  terminalRegionId: idOrFirst(regions, department?.terminalRegionId),
});

export const toTagFields = (groups: Options, department?: Department) => ({
  selectedTicketTagIds: groups
    .map(({ id }) => id)
    .filter((id) => department?.departmentTicketTags?.some((link) => link.ticketTagGroupId === id)),
});

const findId = (options: Options, wanted?: string | null) => options.find(({ id }) => id === wanted)?.id;
const idOrFirst = (options: Options, wanted?: string) => findId(options, wanted) || options[0]?.id || null;
