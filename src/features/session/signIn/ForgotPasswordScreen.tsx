/*
 * Asks for an address and requests a password reset link, then blocks another request while a
 * countdown runs. The form lives in the form store, while the busy flag and request error come
 * from the auth store. Typing and sending are plain functions outside the component that read both
 * stores at the moment they run. A successful request sets the notice and the countdown, and the
 * component's timer then counts it down to zero.
 */
import { useEffect } from 'react';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { TextField } from '@/ui/controls/fields/TextField';
import { ns } from '@/ui/theme/themeIndex';
import { BackLink } from '../TextLink';
import { AuthPage, Notice, SubmitButton } from './AuthPage';
import { useAuthFormStore } from './authFormStore';
import { useAuthNavigation } from './authRoutes';
import { resetAddressError } from './formRules';

const RESEND_AFTER_SECONDS = 59;

const { clearAuthError, authForgotPassword } = useAuthCoreStore.getState();
/**
 * Used for its setters only. Field values are read with a fresh `getState()`, because this object
 * was taken when the module loaded.
 */
const forms = useAuthFormStore.getState();

export function ForgotPasswordScreen() {
  const { email, emailError, successMessage, countdown } = useAuthFormStore(
    ({ authForgotPasswordPageForm }) => authForgotPasswordPageForm,
  );
  const isBusy = useAuthCoreStore(({ authLoading }) => authLoading);
  const requestError = useAuthCoreStore(({ authError }) => authError);
  const { goBack } = useAuthNavigation();

  // The request error is shared with the other auth pages, so one left by another page is cleared
  // on entry. The returned reset empties this form on unmount.
  useEffect(() => {
    clearAuthError();
    return forms.resetAuthForgotPasswordPageForm;
  }, []);
  // Each tick changes `countdown`, which runs this effect again and starts the next one-second
  // timer. From 59 it goes to 58 and so on, and at 0 no timer is started. The cleanup stops a
  // pending tick when the page closes.
  useEffect(() => {
    if (countdown <= 0) return;
    const timer = setTimeout(forms.decrementAuthForgotPasswordCountdown, 1000);
    return () => clearTimeout(timer);
  }, [countdown]);

  return (
    <AuthPage
      title="Sifre Hatirlatma"
      subtitle="Lutfen sifre hatirlatma icin bilgilerinizi giriniz."
      error={requestError}
    >
      {successMessage ? <Notice kind="success" text={successMessage} /> : null}
      <TextField
        icon="Mail"
        placeholder="E-posta adresiniz"
        value={email}
        onChangeText={changeEmail}
        error={emailError ?? undefined}
        editable={!isBusy}
        keyboardType="email-address"
        autoComplete="email"
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="send"
        onSubmitEditing={requestResetLink}
      />
      <SubmitButton
        text={countdown > 0 ? `Tekrar gonder (${countdown}s)` : 'Sifre Sifirlama Linki Gonder'}
        isBusy={isBusy}
        disabled={!email.trim() || countdown > 0}
        onPress={requestResetLink}
      />
      <BackLink icon="ArrowLeft" text="Giris sayfasina don" onPress={goBack} style={ns.selfCenter} />
    </AuthPage>
  );
}

/**
 * Drops the field error and the request error at the first edit, since both refer to the previous
 * address. The checks avoid a store write on each keystroke when there is nothing to clear.
 */
function changeEmail(email: string): void {
  forms.setAuthForgotPasswordEmail(email);
  if (useAuthFormStore.getState().authForgotPasswordPageForm.emailError) {
    forms.setAuthForgotPasswordEmailError(null);
  }
  if (useAuthCoreStore.getState().authError) clearAuthError();
}

async function requestResetLink(): Promise<void> {
  const form = useAuthFormStore.getState().authForgotPasswordPageForm;
  // The keyboard's send key calls this function too and is not stopped by the disabled button, so
  // the same conditions are checked here.
  if (useAuthCoreStore.getState().authLoading || form.countdown > 0) return;

  // The field keeps the text as typed; only the checked and sent address is trimmed.
  const email = form.email.trim();
  const error = resetAddressError(email);
  // Stored before the check below, so that a valid address also removes an earlier error.
  forms.setAuthForgotPasswordEmailError(error);
  if (error) return;

  // The old notice goes before the request starts, otherwise it could stand next to a new error.
  forms.setAuthForgotPasswordSuccessMessage(null);
  clearAuthError();
  // A falsy result ends here: no notice, and no countdown, so the user can try again at once.
  if (!(await authForgotPassword({ email }))) return;
  forms.setAuthForgotPasswordSuccessMessage(
    'Mail adresinize gelen mail ile yeni sifrenizi olusturabilirsiniz.',
  );
  forms.setAuthForgotPasswordCountdown(RESEND_AFTER_SECONDS);
}
