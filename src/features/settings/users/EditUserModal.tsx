/*
 * Renders the dialog that edits an existing user. toUserForm fills the form from the account, and
 * on save toChangedUserRequest combines the form with the user's id. The users query key goes
 * along because the account may change while the dialog is open: the page test expects a role
 * changed meanwhile to be sent together with the typed text.
 */
import { queryKeys } from '@/data/queryKeys';
import type { UserAccount } from '@/data/users/userTypes';
import { TextField } from '@/ui/controls/fields/TextField';
import { RecordDialog, type SaveDialogProps } from '../shared/RecordDialog';
import { whileVisible } from '../shared/whileVisible';
import { BranchChipsField } from './branchFields';
import { type UserDialogProps, useHasAdminRole } from './userAccounts';
import { EmailField, NameField, PinField, RoleField } from './userFields';
import { editUserForm } from './userForms';
import { findUserProblems, toChangedUserRequest, toUserForm } from './userRequests';

/**
 * The user is undefined when the selected id is not in the list; the save then ends without
 * calling onSave.
 */
export const EditUserModalInner = whileVisible(function EditUser({
  user,
  roles,
  branches,
  onSave,
  ...dialog
}: UserDialogProps & SaveDialogProps<UserAccount> & { user: UserAccount | undefined }) {
  // Hiding the chips does not empty the form: the page test expects the branches ['b1', 'gone'] to
  // be sent back unchanged.
  const needsBranch = useHasAdminRole(roles);
  return (
    <RecordDialog
      {...dialog}
      title="Kullanıcı Düzenle"
      subtitle="Firmanıza ait kullanıcıyı buradan düzenleyebilirsiniz."
      confirmIcon="Save"
      dialogForm={editUserForm}
      record={user}
      toForm={toUserForm}
      queryKeys={[queryKeys.users()]}
      findProblems={(form) => findUserProblems(form, { needsBranch })}
      onSave={(form) => user && onSave(toChangedUserRequest(user.id, form))}
    >
      {(fields) => (
        <>
          <NameField {...fields} />
          <RoleField {...fields} roles={roles} />
          <EmailField {...fields} />
          <TextField
            label="Telefon *"
            placeholder="0555XXXXXXX"
            keyboardType="phone-pad"
            autoComplete="off"
            maxLength={20}
            {...fields.text('phoneNumber')}
          />
          <PinField {...fields} />
          {needsBranch ? <BranchChipsField {...fields} branches={branches} /> : null}
        </>
      )}
    </RecordDialog>
  );
});
