/*
 * Keeps what is typed and selected in the administration forms and dialogs until a reset or the
 * end of the session. The slice starts from INITIAL_FORMS, and its actions are built by helpers
 * bound to one form each, or directly to top-level fields. All data fields are excluded from
 * persistence, and the session-end listener returns them to their defaults. Both are needed: the
 * one keeps passwords off the device's storage, the other out of memory for the next user.
 */
import { onSessionEnded } from '@/core/session/sessionEvents';
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { toggle } from '@/core/store/draftLists';
import { fieldReset, fieldSetters } from '@/core/store/fieldSetters';
import { sliceTools } from '@/core/store/sliceTools';
import type { DecryptedBatch } from '@/data/admin/outside/passwordDecryptionService';
import { type AdminFormFields, INITIAL_FORMS, newReleaseForm } from './adminFormFields';

/**
 * Also goes into the action names written out by hand, as in adminForm/resetAll.
 */
const PREFIX = 'adminForm';

/**
 * Builds the defaults and actions of the store. Ordinary forms pair merge, which takes the changed
 * fields, with reset, which restores the entry in INITIAL_FORMS. Release forms use replace with
 * newReleaseForm, since a plain reset would bring back the date from load time. Resetting the user
 * form also empties the role list, which is a separate field beside the form.
 */
export function createAdminFormSlice(set: StoreSet<AdminFormFields>) {
  const slice = sliceTools(set, PREFIX, INITIAL_FORMS);
  // The defaults come first and the actions after them. Decrypted emails are merged, not replaced,
  // so results can arrive in batches: a batch with a and b followed by one with a keeps b and
  // takes the newer a. A batch without emails changes nothing, because Object.assign skips
  // undefined.
  return {
    ...INITIAL_FORMS,

    setAdminAddCompanyField: slice('adminAddCompanyForm').merge('setAddCompanyField'),
    resetAdminAddCompanyForm: slice('adminAddCompanyForm').reset('resetAddCompanyForm'),
    setAdminEditCompanyField: slice('adminEditCompanyForm').merge('setEditCompanyField'),
    resetAdminEditCompanyForm: slice('adminEditCompanyForm').reset('resetEditCompanyForm'),
    setAdminAddBranchField: slice('adminAddBranchForm').merge('setAddBranchField'),
    resetAdminAddBranchForm: slice('adminAddBranchForm').reset('resetAddBranchForm'),
    setAdminEditBranchField: slice('adminEditBranchForm').merge('setEditBranchField'),
    resetAdminEditBranchForm: slice('adminEditBranchForm').reset('resetEditBranchForm'),
    setAdminTerminalAddField: slice('adminTerminalAddForm').merge('setTerminalAddField'),
    resetAdminTerminalAddForm: slice('adminTerminalAddForm').reset('resetTerminalAddForm'),
    setAdminTerminalEditField: slice('adminTerminalEditForm').merge('setTerminalEditField'),
    resetAdminTerminalEditForm: slice('adminTerminalEditForm').reset('resetTerminalEditForm'),
    ...slice('adminTerminalList').setters({
      setAdminTerminalListTerminals: ['terminals', 'setTerminalListTerminals'],
    }),
    resetAdminTerminalListState: slice('adminTerminalList').reset('resetTerminalListState'),

    setAdminAddVersionReleaseField: slice('adminAddVersionReleaseForm').merge('setAddVersionReleaseField'),
    resetAdminAddVersionReleaseForm: slice('adminAddVersionReleaseForm').replace(
      'resetAddVersionReleaseForm',
      newReleaseForm,
    ),
    setAdminEditVersionReleaseField: slice('adminEditVersionReleaseForm').merge('setEditVersionReleaseField'),
    resetAdminEditVersionReleaseForm: slice('adminEditVersionReleaseForm').replace(
      'resetEditVersionReleaseForm',
      newReleaseForm,
    ),

    setAdminUserListModalField: slice('adminUserListModal').merge('setUserListModalField'),
    resetAdminUserListModal: slice('adminUserListModal').reset('resetUserListModal'),
    mergeAdminUserListDecryptedData: slice('adminUserListModal').edit(
      'mergeUserListDecryptedData',
      (modal, batch: Partial<DecryptedBatch>) => Object.assign(modal.decryptedEmails, batch.emails),
    ),

    setAdminBetaStatusModalField: slice('adminBetaStatusModal').merge('setBetaStatusModalField'),
    resetAdminBetaStatusModal: slice('adminBetaStatusModal').reset('resetBetaStatusModal'),

    setAdminMasterPasswordModalField: slice('adminMasterPasswordModal').merge('setMasterPasswordModalField'),
    resetAdminMasterPasswordModal: slice('adminMasterPasswordModal').reset('resetMasterPasswordModal'),
    appendAdminMasterPassword: slice('adminMasterPasswordModal').edit(
      'appendMasterPassword',
      (modal, digit: string) => {
        // Appends to the password as text, so the digits 1, 2, 3 give '123' and a leading zero is
        // kept. No length limit is applied here.
        modal.password += digit;
      },
    ),
    backspaceAdminMasterPassword: slice('adminMasterPasswordModal').edit(
      'backspaceMasterPassword',
      (modal) => {
        // Drops the last character, so '123' becomes '12'; an empty password stays empty, as slice
        // then returns an empty string.
        modal.password = modal.password.slice(0, -1);
      },
    ),

    setAdminAssignUserModalField: slice('adminAssignUserModal').merge('setAssignUserModalField'),
    resetAdminAssignUserModal: slice('adminAssignUserModal').reset('resetAssignUserModal'),
    toggleAdminAssignUserSelection: slice('adminAssignUserModal').edit(
      'toggleAssignUserSelection',
      (modal, userId: string) => toggle(modal.selectedUserIds, userId),
    ),

    setAdminAddUserFormField: slice('adminAddUserForm').merge('setAdminAddUserFormField'),
    ...slice('adminAddUserForm').setters({
      setAdminAddUserErrors: ['errors', 'setAdminAddUserErrors'],
      setAdminAddUserPasswordErrors: ['passwordErrors', 'setAdminAddUserPasswordErrors'],
    }),
    ...fieldSetters(set, PREFIX, { setAdminAddUserRoles: ['adminAddUserRoles', 'setAdminAddUserRoles'] }),
    resetAdminAddUserForm: fieldReset(set, `${PREFIX}/resetAdminAddUserForm`, {
      adminAddUserForm: INITIAL_FORMS.adminAddUserForm,
      adminAddUserRoles: [],
    }),

    resetAllAdminForms: fieldReset(set, `${PREFIX}/resetAll`, INITIAL_FORMS),
  };
}

/** The forms of the administration pages. They hold passwords and PINs: never persist them. */
export const useAdminFormStore = createZopStore('AdminForm', createAdminFormSlice, {
  excludedFields: Object.keys(INITIAL_FORMS),
});

// Registered once when the module loads. The state is fetched when the event arrives, and the
// reset covers every form at once, including passwords, PINs and decrypted emails. A new form in
// INITIAL_FORMS is covered by this and by the persistence exclusion without further changes,
// because both work from that object.
onSessionEnded(() => useAdminFormStore.getState().resetAllAdminForms());
