import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBTMStore } from '@/core/session/btmStore';
import type { NewUserAccount } from '@/data/users/userTypes';
import { AppText } from '@/ui/controls/AppText';
import { TextField } from '@/ui/controls/fields/TextField';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { InfoBanner } from '../shared/InfoBanner';
import { useFreshForm } from '../shared/useRecordForm';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { BranchPickerField } from './branchFields';
import { PasswordValidationIndicatorInner } from './PasswordValidationIndicator';
import { type UserDialogProps, useHasAdminRole } from './userAccounts';
import {
  EmailField,
  FormLabelInner,
  NameField,
  PinField,
  RoleField,
  type UserFieldProps,
} from './userFields';
import { checkAddForm, checkPassword, hasError, maskPhone, toNewUserRequest } from './userRequests';

interface AddUserProps extends UserDialogProps {
  /** The dialog closes if this resolves to true. */
  onSave: (user: NewUserAccount) => unknown;
  isSaving?: boolean;
}

const store = useSettingsUI2Store.getState;

export const AddUserModalInner = whileVisible(function AddUser({
  roles,
  branches,
  isSaving,
  onSave,
  onHide,
}: AddUserProps) {
  const { addForm: form, formErrors: errors, passwordErrors } = useSettingsUI2Store((state) => state.su2User);
  const branchName = useBTMStore((btm) => btm.selectedBranch?.name) || 'mevcut şube';
  const isAdmin = useHasAdminRole(roles);
  const onChange = store().setUserSettAddFormField;

  // The cleanup removes the password and the PIN, however the dialog goes away.
  useFreshForm(store().resetUserSettAddForm);
  const onlyBranchId = branches.length === 1 ? branches[0]?.id : undefined;
  useLayoutEffect(() => {
    if (onlyBranchId) onChange({ selectedBranchIds: [onlyBranchId] });
  }, [onlyBranchId, onChange]);

  const save = () => {
    const { addForm } = store().su2User;
    const found = checkAddForm(addForm, { needsBranch: isAdmin });
    store().setUserSettFormErrors(found);
    return !hasError(found) && onSave(toNewUserRequest(addForm));
  };
  const field = { form, errors, onChange };
  return (
    <FormDialog
      title="Kullanıcı Ekle"
      subtitle="Firmanıza ait yeni kullanıcıyı buradan ekleyebilirsiniz."
      confirmIcon="Plus"
      isBusy={isSaving}
      cancelsWhileBusy
      onSave={save}
      onHide={onHide}
    >
      <InfoBanner text={`Ekleyeceğiniz kullanıcı ${branchName} şubesine eklenecektir.`} />
      <NameField {...field} />
      <RoleField {...field} roles={roles} />
      <MaskedPhoneField {...field} />
      <EmailField {...field} />
      <PinField {...field} />
      <TextField
        label="Şifre *"
        placeholder="Şifre giriniz"
        isSecret
        autoCapitalize="none"
        autoComplete="new-password"
        maxLength={12}
        value={form.password}
        error={errors.password}
        onChangeText={(password) => {
          onChange({ password });
          store().setUserSettPasswordErrors(checkPassword(password));
        }}
      />
      <PasswordValidationIndicatorInner errors={passwordErrors} />
      {isAdmin ? (
        <BranchPickerField
          {...field}
          branches={branches}
          isOpen={form.showBranchPicker}
          onToggleOpen={() => onChange({ showBranchPicker: !form.showBranchPicker })}
        />
      ) : null}
    </FormDialog>
  );
});

function MaskedPhoneField({ form, errors, onChange }: UserFieldProps) {
  const theme = useThemeTokens();
  return (
    <View style={ns.gap1h}>
      <FormLabelInner text="Telefon *" />
      <View style={[ns.row, ns.gap2]}>
        <View style={[styles.prefix, theme.bgSurfaceSecondary]}>
          <AppText size={16}>+90</AppText>
        </View>
        <TextField
          accessibilityLabel="Telefon *"
          placeholder="(999) 999-9999"
          keyboardType="phone-pad"
          autoComplete="off"
          value={form.phoneNumber}
          error={errors.phone}
          onChangeText={(text) => onChange({ phoneNumber: maskPhone(text) })}
          style={ns.flex1}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  prefix: { justifyContent: 'center', paddingHorizontal: 12, borderRadius: radius.control },
});
