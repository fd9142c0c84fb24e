/*
 * Converts between a stored department, the form that edits it and the request that saves it,
 * without touching a store or the network. The to...Fields functions each fill one part of the
 * form from the lists and an optional department, so a part can be filled again by itself. On
 * saving, findDepartmentProblems checks the form and toDepartmentRequest builds the body, with
 * label links made separately by toTagLinks.
 */
import { DepartmentType, normalizeDepartmentType } from '@/core/types/departmentType';
import type { Department } from '@/data/departments/departmentTypes';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import type { Problems } from '../shared/formFields';
import type { DepartmentDialogForm } from '../store/ui2/departments';

export interface DepartmentSaveRequest {
  /**
   * Present only when an existing department is edited.
   */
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
  regions: Options;
  /** The department being edited. */
  department?: Department;
  selectedBranchId?: string;
  userBranchId?: string | null;
}

export function findDepartmentProblems(
  { name, posMenuId, terminalMenuId }: DepartmentDialogForm,
  menus: Options,
): Problems<DepartmentDialogForm> {
  // False means no problem. The id must be found among the current menus, so an empty menu list
  // makes every choice a problem. The name yields a bare true, which marks the field without a
  // message.
  const required = (id: string | null) =>
    !findId(menus, id) && 'Menü bulunamadı. Departman için menü gerekir.';
  return { name: !name.trim(), posMenuId: required(posMenuId), terminalMenuId: required(terminalMenuId) };
}

export function toDepartmentRequest(
  form: DepartmentDialogForm,
  { regions, department, selectedBranchId, userBranchId }: SaveContext,
): DepartmentSaveRequest {
  // An empty list may be a failed read, which must not detach the department from its areas.
  const regionId = (field: 'posRegionId' | 'terminalRegionId') =>
    (regions.length > 0 ? findId(regions, form[field]) : department?.[field]) ?? '';
  // With areas hall and garden, a form value of garden is kept and an unknown one becomes ''. With
  // no areas at all, the edited department keeps its own and a new one gets ''. The branch is
  // chosen with ||, so an empty id also falls through to the next source. The form has no active
  // switch, so isActive is carried over.
  return {
    ...(department && { id: department.id }),
    name: form.name.trim(),
    branchId: selectedBranchId || department?.branchId || userBranchId || '',
    posMenuId: form.posMenuId ?? '',
    terminalMenuId: form.terminalMenuId ?? '',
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

/**
 * The || on the type replaces any falsy result, not just a missing one.
 */
export const toOwnFields = (department: Department) => ({
  name: department.name ?? '',
  type: normalizeDepartmentType(department.type) || DepartmentType.AlaCarte,
  isSplitTicketItems: department.isSplitTicketItems ?? false,
});

export const toMenuFields = (menus: Options, department?: Department) => ({
  posMenuId: idOrFirst(menus, department?.posMenuId),
  terminalMenuId: idOrFirst(menus, department?.terminalMenuId),
});

export const toRegionFields = (regions: Options, department?: Department) => ({
  posRegionId: idOrFirst(regions, department?.posRegionId),
  terminalRegionId: idOrFirst(regions, department?.terminalRegionId),
});

/**
 * Follows the order of the groups and drops links to groups that are not in the list. Without a
 * department or its links, nothing is selected.
 */
export const toTagFields = (groups: Options, department?: Department) => ({
  selectedTicketTagIds: groups
    .map(({ id }) => id)
    .filter((id) => department?.departmentTicketTags?.some((link) => link.ticketTagGroupId === id)),
});

const findId = (options: Options, wanted?: string | null) => options.find(({ id }) => id === wanted)?.id;
/**
 * For menus day and night, a wanted 'night' stays, while 'deleted' or no id at all gives 'day'. An
 * empty list gives null.
 */
const idOrFirst = (options: Options, wanted?: string) => findId(options, wanted) || options[0]?.id || null;
