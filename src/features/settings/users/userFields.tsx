import { View } from 'react-native';
import type { Role } from '@/core/session/rights/roleAccessService';
import { AppText } from '@/ui/controls/AppText';
import { RadioList } from '@/ui/controls/choices/choiceLists';
import { useInvalidField } from '@/ui/controls/fields/invalidFields';
import { TextField } from '@/ui/controls/fields/TextField';
import type { UserEditForm, UserFormErrors } from '../store/ui2/users';
import { toPin } from './userRequests';

// The fields that the add and the edit dialog share. Autofill is off: it would enter the signed-in user's data.

export interface UserFieldProps {
  form: UserEditForm;
  errors: UserFormErrors;
  onChange: (fields: Partial<UserEditForm>) => void;
}

export const NameField = ({ form, errors, onChange }: UserFieldProps) => (
  <TextField
    label="Ad Soyad *"
    placeholder="Ad Soyad giriniz"
    maxLength={100}
    autoComplete="off"
    value={form.fullName}
    error={errors.fullName}
    onChangeText={(fullName) => onChange({ fullName })}
  />
);

export function RoleField({ form, errors, onChange, roles }: UserFieldProps & { roles: readonly Role[] }) {
  const outer = useInvalidField(Boolean(errors.role));
  return (
    <View ref={outer}>
      <RadioList
        label="Rol Seçiniz *"
        options={roles}
        selectedId={form.selectedRoleId}
        onSelect={(selectedRoleId) => onChange({ selectedRoleId })}
      />
      {errors.role ? <FieldError text="Lütfen bir rol seçiniz." /> : null}
    </View>
  );
}

export const EmailField = ({ form, errors, onChange }: UserFieldProps) => (
  <TextField
    label="E-Mail *"
    placeholder="E-Mail giriniz"
    keyboardType="email-address"
    autoCapitalize="none"
    autoComplete="off"
    maxLength={100}
    value={form.email}
    error={
      errors.emailFormat && form.email
        ? 'Geçerli bir email formatı giriniz.'
        : errors.email || errors.emailFormat
    }
    onChangeText={(email) => onChange({ email })}
  />
);

export const PinField = ({ form, errors, onChange }: UserFieldProps) => (
  <TextField
    label="Pin Kodu *"
    placeholder="****"
    keyboardType="number-pad"
    autoComplete="new-password"
    isSecret
    canReveal={false}
    textAlign="center"
    letterSpacing={8}
    value={form.pinCode}
    error={errors.pinCode}
    onChangeText={(text) => onChange({ pinCode: toPin(text) })}
  />
);

export const FormLabelInner = ({ text }: { text: string }) => <AppText variant="label">{text}</AppText>;

export const FieldError = ({ text }: { text: string }) => (
  <AppText variant="detail" tone="danger" role="alert">
    {text}
  </AppText>
);
