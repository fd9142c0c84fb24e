/*
 * Renders the inputs that the add and edit dialogs have in common, each bound to the form through
 * the helpers in its props. The text helper supplies a field's usual props, isWrong tells whether
 * the last check marked it, and set writes a change back. Props placed after the spread override
 * what the helper supplies, so their order matters.
 */
import { View } from 'react-native';
import type { Role } from '@/core/session/rights/roleAccessService';
import { AppText } from '@/ui/controls/AppText';
import { RadioList } from '@/ui/controls/choices/choiceLists';
import { useInvalidField } from '@/ui/controls/fields/invalidFields';
import { TextField } from '@/ui/controls/fields/TextField';
import type { FormFields } from '../shared/formFields';
import type { UserEditForm } from '../store/ui2/users';
import { toPin } from './userRequests';

// The fields that the add and the edit dialog share. Autofill is off: it would enter the signed-in user's data.

export type UserFields = FormFields<UserEditForm>;

export const NameField = ({ text }: UserFields) => (
  <TextField
    label="Ad Soyad *"
    placeholder="Ad Soyad giriniz"
    maxLength={100}
    autoComplete="off"
    {...text('fullName')}
  />
);

export function RoleField({ form, set, isWrong, roles }: UserFields & { roles: readonly Role[] }) {
  // One flag drives both the message and the invalid-field hook, whose ref sits on the wrapping
  // view because the radio list is not a text input.
  const hasError = isWrong('selectedRoleId');
  const outer = useInvalidField(hasError);
  return (
    <View ref={outer}>
      <RadioList
        label="Rol Seçiniz *"
        options={roles}
        selectedId={form.selectedRoleId}
        onSelect={(selectedRoleId) => set({ selectedRoleId })}
      />
      {hasError ? <FieldError text="Lütfen bir rol seçiniz." /> : null}
    </View>
  );
}

/**
 * An empty address gives true, which marks the field without a message. A filled but malformed
 * one, such as "ali@lokanta", gives the format text.
 */
export const EmailField = ({ form, text, isWrong }: UserFields) => (
  <TextField
    label="E-Mail *"
    placeholder="E-Mail giriniz"
    keyboardType="email-address"
    autoCapitalize="none"
    autoComplete="off"
    maxLength={100}
    {...text('email')}
    error={isWrong('email') && (form.email === '' || 'Geçerli bir email formatı giriniz.')}
  />
);

/**
 * The handler stands after the spread so that it replaces the general one and filters the typing:
 * "1a2 345" is stored as "1234".
 */
export const PinField = ({ set, text }: UserFields) => (
  <TextField
    label="Pin Kodu *"
    placeholder="****"
    keyboardType="number-pad"
    autoComplete="new-password"
    isSecret
    canReveal={false}
    textAlign="center"
    letterSpacing={8}
    {...text('pinCode')}
    onChangeText={(typed) => set({ pinCode: toPin(typed) })}
  />
);

export const FormLabelInner = ({ text }: { text: string }) => <AppText variant="label">{text}</AppText>;

export const FieldError = ({ text }: { text: string }) => (
  <AppText variant="detail" tone="danger" role="alert">
    {text}
  </AppText>
);
