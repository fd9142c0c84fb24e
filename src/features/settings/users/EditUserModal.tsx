import { queryKeys } from '@/data/queryKeys';
import type { UserAccount } from '@/data/users/userTypes';
import { TextField } from '@/ui/controls/fields/TextField';
import { dialogForm } from '../shared/dialogForm';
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
const editForm = {
  ...dialogForm(useSettingsUI2Store, (state) => state.su2User.editForm),
  reset: store().resetUserSettEditForm,
};

export const EditUserModalInner = whileVisible(function EditUser({
  user,
  roles,
  branches,
  isSaving,
  onSave,
  onHide,
}: EditUserProps) {
  const form = editForm.useForm();
  const errors = useSettingsUI2Store((state) => state.su2User.formErrors);
  const isAdmin = useHasAdminRole(roles);
  useRecordForm(editForm, user, toUserForm, [queryKeys.users()]);
  if (!user) return null;

  const save = () => {
    const entered = editForm.get();
    const found = checkEditForm(entered, { needsBranch: isAdmin });
    store().setUserSettFormErrors(found);
    return !hasError(found) && onSave(toChangedUserRequest(user.id, entered));
  };
  const field = { form, errors, onChange: editForm.set };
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
        onChangeText={(phoneNumber) => editForm.set({ phoneNumber })}
      />
      <PinField {...field} />
      {isAdmin ? <BranchChipsField {...field} branches={branches} /> : null}
    </FormDialog>
  );
});
