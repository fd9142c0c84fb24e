/*
 * Renders the dialog that collects a new user and hands the finished request to onSave.
 * RecordDialog passes its children a fields object, through which each field reads and patches the
 * shared form. On save the form goes through findNewUserProblems and toNewUserRequest. The results
 * of the password rules travel apart from the form, through su2User.passwordErrors in the settings
 * store.
 */
import { StyleSheet, View } from 'react-native';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import type { NewUserAccount } from '@/data/users/userTypes';
import { AppText } from '@/ui/controls/AppText';
import { TextField } from '@/ui/controls/fields/TextField';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { InfoBanner } from '../shared/InfoBanner';
import { RecordDialog, type SaveDialogProps } from '../shared/RecordDialog';
import { whileVisible } from '../shared/whileVisible';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { BranchPickerField } from './branchFields';
import { PasswordValidationIndicatorInner } from './PasswordValidationIndicator';
import { type UserDialogProps, useHasAdminRole } from './userAccounts';
import { EmailField, FormLabelInner, NameField, PinField, RoleField, type UserFields } from './userFields';
import { addUserForm } from './userForms';
import { checkPassword, findNewUserProblems, maskPhone, toNewUserRequest } from './userRequests';

/** An only branch needs no choice. */
const toForm = (branches: readonly Branch[]) =>
  branches.length === 1 ? { selectedBranchIds: branches.map(({ id }) => id) } : {};

/**
 * There is no stored user to start from, so the branch list serves as the record: a list with just
 * b1 gives { selectedBranchIds: ['b1'] }, while an empty list or two branches give {} and leave
 * the choice open.
 */
export const AddUserModalInner = whileVisible(function AddUser({
  roles,
  branches,
  onSave,
  ...dialog
}: UserDialogProps & SaveDialogProps<NewUserAccount>) {
  const passwordErrors = useSettingsUI2Store((state) => state.su2User.passwordErrors);
  // `||` also replaces an empty name, which `??` would let through into the banner.
  const branchName = useBTMStore((btm) => btm.selectedBranch?.name) || 'mevcut şube';
  // Drives both the branch picker and the branch check. If the two disagreed, the form could ask
  // for a branch that the user has no field to choose.
  const needsBranch = useHasAdminRole(roles);
  return (
    <RecordDialog
      {...dialog}
      title="Kullanıcı Ekle"
      subtitle="Firmanıza ait yeni kullanıcıyı buradan ekleyebilirsiniz."
      confirmIcon="Plus"
      dialogForm={addUserForm}
      record={branches}
      toForm={toForm}
      queryKeys={[]}
      findProblems={(form) => findNewUserProblems(form, { needsBranch })}
      onSave={(form) => onSave(toNewUserRequest(form))}
    >
      {(fields) => (
        <>
          <InfoBanner text={`Ekleyeceğiniz kullanıcı ${branchName} şubesine eklenecektir.`} />
          <NameField {...fields} />
          <RoleField {...fields} roles={roles} />
          <MaskedPhoneField {...fields} />
          <EmailField {...fields} />
          <PinField {...fields} />
          <TextField
            label="Şifre *"
            placeholder="Şifre giriniz"
            isSecret
            autoCapitalize="none"
            autoComplete="new-password"
            maxLength={12}
            {...fields.text('password')}
            onChangeText={(password) => {
              // This handler comes after the spread of fields.text, so it wins over an
              // onChangeText given there and has to store the text itself.
              fields.set({ password });
              // Checks the text just typed, because fields.form still holds the value of the last
              // render.
              useSettingsUI2Store.getState().setUserSettPasswordErrors(checkPassword(password));
            }}
          />
          <PasswordValidationIndicatorInner errors={passwordErrors} />
          {needsBranch ? (
            <BranchPickerField
              {...fields}
              branches={branches}
              isOpen={fields.form.showBranchPicker}
              onToggleOpen={() => fields.set({ showBranchPicker: !fields.form.showBranchPicker })}
            />
          ) : null}
        </>
      )}
    </RecordDialog>
  );
});

/**
 * The form holds the masked text, so each edit passes an already masked number plus the change
 * through maskPhone again. The +90 is drawn beside the input and is not part of the form value.
 */
function MaskedPhoneField({ set, text }: UserFields) {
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
          {...text('phoneNumber')}
          onChangeText={(typed) => set({ phoneNumber: maskPhone(typed) })}
          style={ns.flex1}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  prefix: { justifyContent: 'center', paddingHorizontal: 12, borderRadius: radius.control },
});
