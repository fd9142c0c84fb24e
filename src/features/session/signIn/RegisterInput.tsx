/*
 * Renders the registration inputs and connects them to the form store. A keystroke stores the
 * value and, for the password, recomputes the rule flags; leaving a field marks it as touched and
 * validates it. A message appears only when the field is both touched and invalid. The
 * new-password block combines the input with the strength bar, its message and the list of
 * criteria, all fed from the same store page.
 */
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { AppText } from '@/ui/controls/AppText';
import { TextField } from '@/ui/controls/fields/TextField';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { type RegisterField, useAuthFormStore } from './authFormStore';
import { brokenPasswordRules, registerFieldError, toNationalPhone } from './formRules';
import { PasswordStrengthBar } from './PasswordStrengthBar';

/**
 * The `Record` type forces an entry for each register field, so adding a field to the store fails
 * to compile until it is described here.
 */
const FIELD_PROPS: Record<RegisterField, ComponentProps<typeof TextField>> = {
  companyName: {
    icon: 'Building2',
    placeholder: 'işletme adı',
    autoCapitalize: 'words',
    autoComplete: 'organization',
  },
  fullName: { icon: 'User', placeholder: 'isim soyisim', autoCapitalize: 'words', autoComplete: 'name' },
  phoneNumber: {
    icon: 'Phone',
    placeholder: 'telefon (0555XXXXXXX)',
    keyboardType: 'phone-pad',
    autoCapitalize: 'none',
    autoComplete: 'tel',
  },
  email: {
    icon: 'Mail',
    placeholder: 'email',
    keyboardType: 'email-address',
    autoCapitalize: 'none',
    autoComplete: 'email',
  },
  password: {
    icon: 'KeyRound',
    placeholder: 'şifre',
    isSecret: true,
    autoCapitalize: 'none',
    autoComplete: 'new-password',
    maxLength: 12,
  },
};

const forms = useAuthFormStore.getState();

interface RegisterInputProps {
  /**
   * Selects the stored value, the error and the input properties alike.
   */
  field: RegisterField;
  /** Shows only the error border; the caller renders the message. */
  hidesMessage?: boolean;
}

/**
 * The later properties win over those spread from `FIELD_PROPS`. Each input subscribes only to its
 * own value and message, so typing in one does not re-render the others.
 */
export function RegisterInput({ field, hidesMessage = false }: RegisterInputProps) {
  const value = useAuthFormStore(({ authRegisterPageForm }) => authRegisterPageForm.form[field]);
  const isBusy = useAuthCoreStore((auth) => auth.authLoading);
  const message = useMessage(field);
  return (
    <TextField
      {...FIELD_PROPS[field]}
      value={value}
      onChangeText={(text) => changeField(field, text)}
      onBlur={() => handleBlur(field)}
      error={hidesMessage ? !!message : message}
      editable={!isBusy}
      autoCorrect={false}
    />
  );
}

/**
 * Takes the message out of the input and places it below the strength bar. Four criteria are
 * always listed and change their icon; the upper length limit appears only while it is broken.
 */
export function NewPasswordField() {
  const password = useAuthFormStore(({ authRegisterPageForm }) => authRegisterPageForm.form.password);
  // Despite its name, `maxLength` in the store is a flag: true while the password is too long.
  const isTooLong = useAuthFormStore(({ authRegisterPageForm }) => authRegisterPageForm.maxLength);
  const message = useMessage('password');
  const theme = useThemeTokens();
  return (
    <View style={ns.gap2}>
      <RegisterInput field="password" hidesMessage />
      <PasswordStrengthBar passwordToCheck={password} />
      {message ? (
        <AppText variant="detail" tone="danger" role="alert">
          {message}
        </AppText>
      ) : null}
      <Criterion rule="minLength" text="Şifreniz en az 8 karakter uzunluğunda olmalıdır." />
      <Criterion rule="noLowerCase" text="Şifreniz en az bir küçük harf içermelidir." />
      <Criterion rule="noUpperCase" text="Şifreniz en az bir büyük harf içermelidir." />
      <Criterion rule="noDigit" text="Şifreniz en az bir rakam içermelidir." />
      {isTooLong ? (
        <View style={[ns.rowCenter, ns.gap2]}>
          <Icon name="CircleX" size={16} color={theme.textDanger.color} />
          <AppText variant="detail" tone="danger" style={ns.flex1}>
            Şifreniz en fazla 12 karakter uzunluğunda olmalıdır.
          </AppText>
        </View>
      ) : null}
    </View>
  );
}

interface CriterionProps {
  /**
   * Follows the keys returned by `brokenPasswordRules`, so renaming a rule there breaks the build
   * here. `maxLength` is left out because it has its own line above.
   */
  rule: Exclude<keyof ReturnType<typeof brokenPasswordRules>, 'maxLength'>;
  text: string;
}

/**
 * For "abc" the length, upper-case and digit rules are broken, so only the lower-case line gets
 * the green check.
 */
function Criterion({ rule, text }: CriterionProps) {
  // The flags are first set when the user types, but an empty password meets no rule.
  const isBroken = useAuthFormStore(
    ({ authRegisterPageForm }) => authRegisterPageForm[rule] || !authRegisterPageForm.form.password,
  );
  const theme = useThemeTokens();
  return (
    <View style={[ns.rowCenter, ns.gap2]}>
      {isBroken ? (
        <Icon name="CircleX" size={16} color={theme.textMuted.color} />
      ) : (
        <Icon name="CircleCheck" size={16} color={theme.textSuccess.color} />
      )}
      <AppText variant="detail" style={ns.flex1}>
        {text}
      </AppText>
    </View>
  );
}

/** A field's error is shown only after it has lost focus once. */
const useMessage = (field: RegisterField) =>
  useAuthFormStore(({ authRegisterPageForm: { touched, fieldErrors } }) =>
    touched[field] ? fieldErrors[field] : undefined,
  );

/**
 * The value is stored first, because `validateField` reads it back from the store. A phone number
 * is normalised on the way in, so "+90 555 123 45 67" is stored and displayed as "05551234567".
 */
function changeField(field: RegisterField, text: string): void {
  const value = field === 'phoneNumber' ? toNationalPhone(text) : text;
  forms.setAuthRegisterFormField({ [field]: value });
  if (field === 'password') forms.setAuthRegisterPasswordCriteria(brokenPasswordRules(value));
  // Clearing the error only on blur would shift the layout and move the button in the middle of a press.
  if (useAuthFormStore.getState().authRegisterPageForm.fieldErrors[field]) validateField(field);
}

/**
 * The first validation of a field happens here. Until then a half-typed value causes no error;
 * once there is one, `changeField` checks again at each keystroke.
 */
function handleBlur(field: RegisterField): void {
  forms.setAuthRegisterFormTouched({ [field]: true });
  validateField(field);
}

/**
 * A valid value yields `undefined`, and merging that in removes the old message of this field
 * without touching the others.
 */
function validateField(field: RegisterField): void {
  const value = useAuthFormStore.getState().authRegisterPageForm.form[field];
  forms.setAuthRegisterFormErrors({ [field]: registerFieldError(field, value) });
}
