import { patch } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import { NO_ID } from '../sharedFields';

// These forms hold passwords and PINs: never log or persist them.
const EDIT_FORM = {
  fullName: '',
  selectedRoleId: '',
  phoneNumber: '',
  email: '',
  pinCode: '',
  selectedBranchIds: [] as string[],
};
const ADD_FORM = { ...EDIT_FORM, password: '', showBranchPicker: false };
export type UserEditForm = typeof EDIT_FORM;
export type UserAddForm = typeof ADD_FORM;

export interface BranchRoleMatch {
  branchId: string;
  branchName: string;
  /** Null: the user's main role applies. */
  roleId: string | null;
  /** Null until the match is saved. */
  existingMatchId: string | null;
}

export const USER_PAGE = {
  searchTerm: '',
  selectedUserId: NO_ID,
  showAddModal: false,
  showEditModal: false,
  showMatchRoleModal: false,
  menuUserId: NO_ID,
  addForm: ADD_FORM,
  editForm: EDIT_FORM,
  formErrors: {
    fullName: false,
    role: false,
    phone: false,
    email: false,
    emailFormat: false,
    pinCode: false,
    password: false,
    branches: false,
  },
  /** Starts as the rules that an empty password breaks. */
  passwordErrors: { minLength: true, maxLength: false, noUpperCase: true, noLowerCase: true, noDigit: true },
  matchRoleBranchMatches: [] as BranchRoleMatch[],
  matchRoleLoading: false,
};
export type UserFormErrors = typeof USER_PAGE.formErrors;
export type PasswordErrors = typeof USER_PAGE.passwordErrors;

export const userActions = ({ setters, mergeInto, reset, edit }: SliceTools<typeof USER_PAGE>) => ({
  ...setters({
    setUserSettSearchTerm: ['searchTerm', 'setUserSearch'],
    setUserSettSelectedId: ['selectedUserId', 'setUserSelectedId'],
    setUserSettShowAddModal: ['showAddModal', 'setUserAddModal'],
    setUserSettShowEditModal: ['showEditModal', 'setUserEditModal'],
    setUserSettShowMatchRoleModal: ['showMatchRoleModal', 'setUserMatchModal'],
    setUserSettMenuUserId: ['menuUserId', 'setUserMenuId'],
    setUserSettFormErrors: ['formErrors', 'setUserFormErrors'],
    setUserSettPasswordErrors: ['passwordErrors', 'setUserPwdErrors'],
    setUserSettMatchRoleBranchMatches: ['matchRoleBranchMatches', 'setUserMatches'],
    setUserSettMatchRoleLoading: ['matchRoleLoading', 'setUserMatchLoading'],
  }),
  setUserSettAddFormField: mergeInto('setUserAddForm', 'addForm'),
  resetUserSettAddForm: reset('resetUserAddForm', 'addForm', 'formErrors', 'passwordErrors'),
  setUserSettEditFormField: mergeInto('setUserEditForm', 'editForm'),
  resetUserSettEditForm: reset('resetUserEditForm', 'editForm', 'formErrors'),
  updateUserSettMatchRoleById: edit(
    'updateUserMatch',
    (page, change: { branchId: string; updates: Partial<BranchRoleMatch> }) => {
      const match = page.matchRoleBranchMatches.find(({ branchId }) => branchId === change.branchId);
      patch(match, change.updates);
    },
  ),
  resetUserSettState: reset('resetUser'),
});
