import type { DepartmentType } from '@/core/types/departmentType';

export interface Department {
  id: string;
  branchId?: string;
  name: string;
  /** The server may send the type's name instead of its number. */
  type: DepartmentType | string;
  order?: number;
  isActive?: boolean;
  isSplitTicketItems?: boolean;
  posMenuId?: string;
  terminalMenuId?: string;
  posRegionId?: string;
  terminalRegionId?: string;
  departmentTicketTags?: DepartmentTicketTag[];
}

/** Links a group of ticket tags to a department. */
export interface DepartmentTicketTag {
  ticketTagGroupId: string;
  departmentId: string;
}
