import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, Text, type TextInput, View } from 'react-native';
import { useAuthCoreStore } from '@/core/session/authCoreStore';
import { TextField } from '@/ui/controls/TextField';
import { ToggleMark } from '@/ui/controls/Toggle';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { AuthPage, SendButton, TextLink } from './AuthPage';
import { useAuthFormStore } from './authFormStore';
import { useAuthNavigation } from './authRoutes';
import { canSendLogin } from './formRules';
import { LoginFormSkeleton } from './LoginFormSkeleton';
import { handleLogin, loadSavedLoginData } from './login';

const forms = useAuthFormStore.getState();

export function LoginScreen() {
  const isInitialized = useAuthFormStore(({ authLoginPageForm }) => authLoginPageForm.isInitialized);
  useEffect(() => {
    void loadSavedLoginData();
    return forms.resetAuthLoginPageForm;
  }, []);
  return isInitialized ? <LoginForm /> : <LoginFormSkeleton />;
}

function LoginForm() {
  const form = useAuthFormStore(({ authLoginPageForm }) => authLoginPageForm);
  const isSessionBusy = useAuthCoreStore((auth) => auth.authLoading);
  const isBusy = form.isLoading || isSessionBusy;
  const passwordField = useRef<TextInput>(null);
  const navigation = useAuthNavigation();
  const theme = useThemeTokens();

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
      <TextField
        ref={passwordField}
        icon="KeyRound"
        placeholder="sifre"
        value={form.password}
        onChangeText={changePassword}
        error={form.errors.password}
        editable={!isBusy}
        isSecret
        autoComplete="current-password"
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="go"
        onSubmitEditing={handleLogin}
      />
      <View style={styles.options}>
        <RememberMe isBusy={isBusy} />
        <TextLink text="Şifremi Unuttum" onPress={() => navigation.navigate('ForgotPassword')} />
      </View>
      <SendButton text="Giriş Yap" isBusy={isBusy} disabled={!canSendLogin(form)} onPress={handleLogin} />
      <View style={[ns.rowCenterWrap, ns.justifyCenter]}>
        <Text style={[ns.textSm, theme.textSecondary]}>Yeni bir başlangıç yapın.</Text>
        <TextLink text=" Kayıt Ol" onPress={() => navigation.navigate('Register')} />
      </View>
    </AuthPage>
  );
}

function RememberMe({ isBusy }: { isBusy: boolean }) {
  const isOn = useAuthCoreStore((auth) => auth.authRememberMe);
  const { setAuthRememberMe } = useAuthCoreStore.getState();
  const theme = useThemeTokens();
  return (
    <Pressable
      onPress={() => setAuthRememberMe(!isOn)}
      disabled={isBusy}
      role="switch"
      aria-checked={isOn}
      accessibilityLabel="Beni Hatırla"
      style={[ns.rowCenter, ns.gap2, styles.remember, isBusy && ns.opacity50]}
    >
      <ToggleMark value={isOn} />
      <Text style={[ns.textSm, theme.textSecondary]}>Beni Hatırla</Text>
    </Pressable>
  );
}

function changeEmail(email: string): void {
  forms.setAuthLoginPageEmail(email);
  if (errorsNow().email) forms.updateAuthLoginPageErrors({ email: undefined });
}

function changePassword(password: string): void {
  forms.setAuthLoginPagePassword(password);
  if (errorsNow().password) forms.updateAuthLoginPageErrors({ password: undefined });
}

const errorsNow = () => useAuthFormStore.getState().authLoginPageForm.errors;

const styles = StyleSheet.create({
  remember: { minHeight: 44, marginVertical: -9 },
  options: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    flexWrap: 'wrap',
    gap: 8,
  },
});
