import { useLayoutEffect } from 'react';
import { queryKeys } from '@/data/queryKeys';
import type { UserAccount } from '@/data/users/userTypes';
import { TextField } from '@/ui/controls/fields/TextField';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { useRecordForm } from '../shared/useRecordForm';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { BranchChipsField } from './branchFields';
import { type UserDialogProps, useHasAdminRole } from './userAccounts';
import { EmailField, NameField, PinField, RoleField } from './userFields';
import { checkEditForm, hasError, toChangedUserRequest, toUserForm } from './userRequests';

interface EditUserProps extends UserDialogProps {
  user: UserAccount | undefined;
  /** The dialog closes if this resolves to true. */
  onSave: (user: UserAccount) => unknown;
  isSaving?: boolean;
}

const store = useSettingsUI2Store.getState;
const getForm = () => store().su2User.editForm;

export const EditUserModalInner = whileVisible(function EditUser({
  user,
  roles,
  branches,
  isSaving,
  onSave,
  onHide,
}: EditUserProps) {
  const { editForm: form, formErrors: errors } = useSettingsUI2Store((state) => state.su2User);
  const isAdmin = useHasAdminRole(roles);
  const onChange = store().setUserSettEditFormField;

  // The cleanup removes the PIN, however the dialog goes away.
  useLayoutEffect(() => {
    store().resetUserSettEditForm();
    return store().resetUserSettEditForm;
  }, []);
  useRecordForm(queryKeys.users(), user, toUserForm, getForm, onChange);
  if (!user) return null;

  const save = () => {
    const editForm = getForm();
    const found = checkEditForm(editForm, { needsBranch: isAdmin });
    store().setUserSettFormErrors(found);
    return !hasError(found) && onSave(toChangedUserRequest(user.id, editForm));
  };
  const field = { form, errors, onChange };
  return (
    <FormDialog
      title="Kullanıcı Düzenle"
      subtitle="Firmanıza ait kullanıcıyı buradan düzenleyebilirsiniz."
      confirmIcon="Save"
      isBusy={isSaving}
      cancelsWhileBusy
      onSave={save}
      onHide={onHide}
    >
      <NameField {...field} />
      <RoleField {...field} roles={roles} />
      <EmailField {...field} />
      <TextField
        label="Telefon *"
        placeholder="0555XXXXXXX"
        keyboardType="phone-pad"
        autoComplete="off"
        maxLength={15}
        value={form.phoneNumber}
        error={errors.phone}
        onChangeText={(phoneNumber) => onChange({ phoneNumber })}
      />
      <PinField {...field} />
      {isAdmin ? <BranchChipsField {...field} branches={branches} /> : null}
    </FormDialog>
  );
});
