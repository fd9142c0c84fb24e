/** A role with its rights. Other members of the cloud's record are carried along and sent back. */
export interface EditableRole {
  id: string;
  name: string;
  /** An admin role holds every right. */
  isAdmin: boolean;
  actionIds: string[];
  branches?: string[];
}

export type NewRole = Pick<EditableRole, 'name' | 'isAdmin'>;

/** A right, or a section of rights. */
export interface PermissionAction {
  id: string;
  /** Null for a section. */
  parentId?: string | null;
  name: string;
  /** Set only on the sections in `parentActions`. */
  actions?: PermissionAction[];
}

/** Grants one right to one role. */
export interface RoleMenuAction {
  roleId: string;
  menuActionId: string;
}

export interface PermissionActions {
  allActions: PermissionAction[];
  parentActions: PermissionAction[];
}

export interface PermissionPageData extends PermissionActions {
  roles: EditableRole[];
}

/** The role of one user in one branch. */
export interface RoleUserMatch {
  branchId: string;
  userId: string;
  roleId: string;
}
