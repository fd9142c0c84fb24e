/*
 * Shows the login form once the store says it is initialized, and a skeleton until then. Mounting
 * starts the loading of the saved login, and unmounting resets the form. The inputs write each
 * keystroke to the form store and drop the error of the edited field, while the button and the
 * keyboard's go key both hand over to `handleLogin`. The remember-me switch is kept in the auth
 * store instead, apart from the form.
 */
import { type Ref, useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { ToggleMark } from '@/ui/controls/choices/Toggle';
import { TextField } from '@/ui/controls/fields/TextField';
import { ns } from '@/ui/theme/themeIndex';
import { TextLink } from '../TextLink';
import { AuthPage, SubmitButton } from './AuthPage';
import { useAuthFormStore } from './authFormStore';
import { useAuthNavigation } from './authRoutes';
import { canSendLogin } from './formRules';
import { LoginFormSkeleton } from './LoginFormSkeleton';
import { handleLogin, loadSavedLoginData } from './login';

const forms = useAuthFormStore.getState();

export function LoginScreen() {
  // Selects just the flag, so typing does not re-render this outer component.
  const isInitialized = useAuthFormStore(({ authLoginPageForm }) => authLoginPageForm.isInitialized);
  // Runs once per mount. `void` marks the promise as deliberately not awaited, since an effect
  // cannot be async.
  useEffect(() => {
    void loadSavedLoginData();
    return forms.resetAuthLoginPageForm;
  }, []);
  return isInitialized ? <LoginForm /> : <LoginFormSkeleton />;
}

/**
 * Subscribes to the whole login form, because `canSendLogin` has to be evaluated again after each
 * change to it.
 */
function LoginForm() {
  const form = useAuthFormStore(({ authLoginPageForm }) => authLoginPageForm);
  const isSessionBusy = useAuthCoreStore((auth) => auth.authLoading);
  // Either flag locks the inputs: the form's own loading flag or a running request of the auth
  // store.
  const isBusy = form.isLoading || isSessionBusy;
  // Lets the e-mail field's next key move the focus on. `submitBehavior="submit"` keeps that field
  // from blurring first, so the keyboard does not close and reopen.
  const passwordField = useRef<TextInput>(null);
  const navigation = useAuthNavigation();

  return (
    <AuthPage title="Giriş Yap">
      <TextField
        icon="Mail"
        placeholder="email"
        value={form.email}
        onChangeText={changeEmail}
        error={form.errors.email}
        editable={!isBusy}
        keyboardType="email-address"
        autoComplete="email"
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => passwordField.current?.focus()}
      />
      <PasswordField ref={passwordField} isBusy={isBusy} />
      <View style={styles.options}>
        <RememberMe isBusy={isBusy} />
        <TextLink text="Şifremi Unuttum" onPress={() => navigation.navigate('ForgotPassword')} />
      </View>
      <SubmitButton text="Giriş Yap" isBusy={isBusy} disabled={!canSendLogin(form)} onPress={handleLogin} />
      <View style={[ns.rowCenterWrap, ns.justifyCenter]}>
        <AppText variant="label" weight="regular">
          Yeni bir başlangıç yapın.
        </AppText>
        <TextLink text=" Kayıt Ol" onPress={() => navigation.navigate('Register')} />
      </View>
    </AuthPage>
  );
}

/**
 * Has a fixed eight characters, so it does not show how long the remembered password is.
 */
const REMEMBERED_PASSWORD_MASK = '••••••••';

/** A remembered password never enters the input, so it cannot be revealed or edited; typing replaces it. */
function PasswordField({ ref, isBusy }: { ref: Ref<TextInput>; isBusy: boolean }) {
  const { password, isPasswordRemembered, errors } = useAuthFormStore(
    ({ authLoginPageForm }) => authLoginPageForm,
  );
  const [isFocused, setFocused] = useState(false);
  // The mask must be gone while the field has focus, or the first key typed would arrive as eight
  // bullets plus that character and be stored as the password. Leaving the field without typing
  // brings the mask back, because the password still counts as remembered. Typing "a" stores "a"
  // and ends the remembered state, and from then on the field shows the stored text.
  const mask = isFocused ? '' : REMEMBERED_PASSWORD_MASK;
  return (
    <TextField
      ref={ref}
      icon="KeyRound"
      placeholder="sifre"
      value={isPasswordRemembered ? mask : password}
      onChangeText={changePassword}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      error={errors.password}
      editable={!isBusy}
      isSecret
      canReveal={!isPasswordRemembered}
      autoComplete="current-password"
      autoCapitalize="none"
      autoCorrect={false}
      returnKeyType="go"
      onSubmitEditing={handleLogin}
    />
  );
}

/**
 * The choice belongs to the auth store, so resetting the login form does not touch it.
 */
function RememberMe({ isBusy }: { isBusy: boolean }) {
  const isOn = useAuthCoreStore((auth) => auth.authRememberMe);
  const { setAuthRememberMe } = useAuthCoreStore.getState();
  return (
    <AppPressable
      onPress={() => setAuthRememberMe(!isOn)}
      disabled={isBusy}
      role="switch"
      isSelected={isOn}
      label="Beni Hatırla"
      style={styles.remember}
    >
      <ToggleMark value={isOn} />
      <AppText variant="label" weight="regular">
        Beni Hatırla
      </AppText>
    </AppPressable>
  );
}

function changeEmail(email: string): void {
  forms.setAuthLoginPageEmail(email);
  // The update merges into the errors, so writing `undefined` here clears the e-mail message and
  // leaves the password's in place.
  if (errorsNow().email) forms.updateAuthLoginPageErrors({ email: undefined });
}

function changePassword(password: string): void {
  forms.setAuthLoginPagePassword(password);
  if (errorsNow().password) forms.updateAuthLoginPageErrors({ password: undefined });
}

/**
 * Reads the store at call time, as the change handlers live outside the components and have no
 * rendered state to look at.
 */
const errorsNow = () => useAuthFormStore.getState().authLoginPageForm.errors;

/**
 * The switch is at least 44 high to be easy to hit. The negative margin takes back part of the
 * column's gap of 16, leaving 16 - 8 = 8 above and below the row.
 */
const styles = StyleSheet.create({
  remember: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  options: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    flexWrap: 'wrap',
    columnGap: 8,
    marginVertical: -8,
  },
});
