/*
 * Shows the registration form and sends it. The button opens when no password rule is broken and
 * the form is complete; pressing it applies a stricter check before the request. Success leads to
 * a message and then back to the login form, while a failed request leaves the user on the page,
 * where the auth store's error is shown.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { AppText } from '@/ui/controls/AppText';
import { showMessage } from '@/ui/feedback/showMessage';
import { ns } from '@/ui/theme/themeIndex';
import { TextLink } from '../TextLink';
import { AuthPage, SubmitButton } from './AuthPage';
import { useAuthFormStore } from './authFormStore';
import { useAuthNavigation } from './authRoutes';
import { isRegistrationComplete, registrationSubmitErrors } from './formRules';
import { NewPasswordField, RegisterInput } from './RegisterInput';

const { clearAuthError, authRegister } = useAuthCoreStore.getState();
const forms = useAuthFormStore.getState();

export function RegisterScreen() {
  // Returns a boolean, so the screen re-renders when the answer flips and not on each keystroke.
  // Both parts are needed: the flags start as false on an empty form, and `isRegistrationComplete`
  // accepts a short password such as "Abc1".
  const isSendable = useAuthFormStore(({ authRegisterPageForm: page }) => {
    const isPasswordRefused =
      page.minLength || page.maxLength || page.noUpperCase || page.noLowerCase || page.noDigit;
    return !isPasswordRefused && isRegistrationComplete(page.form);
  });
  const isBusy = useAuthCoreStore(({ authLoading }) => authLoading);
  const requestError = useAuthCoreStore(({ authError }) => authError);
  const { goBack } = useAuthNavigation();

  // Clears an error left by another auth page, and empties this form when the page unmounts.
  useEffect(() => {
    clearAuthError();
    return forms.resetAuthRegisterPageForm;
  }, []);

  // The message is awaited before `goBack`, which unmounts this page and thereby resets the form.
  const register = async () => {
    if (!(await sendRegistration())) return;
    await showMessage(
      'Basarili',
      'Uyeliginiz basariyla olusturulmustur. Lutfen e-posta adresinize gonderilen mail ile kaydinizi dogrulayiniz.',
    );
    goBack();
  };

  return (
    <AuthPage title="Kayıt Ol" startsAtTop error={requestError}>
      <RegisterInput field="companyName" />
      <RegisterInput field="fullName" />
      <RegisterInput field="phoneNumber" />
      <RegisterInput field="email" />
      <NewPasswordField />
      <SubmitButton text="Kayıt Ol" isBusy={isBusy} disabled={!isSendable} onPress={register} />
      <View style={[ns.rowCenterWrap, ns.justifyCenter]}>
        <AppText variant="label" weight="regular">
          Hesabınız var mı?{' '}
        </AppText>
        <TextLink text="Giriş Yap" onPress={goBack} />
      </View>
    </AuthPage>
  );
}

async function sendRegistration(): Promise<boolean> {
  // Read from the store rather than from the render, so a second press is stopped even before the
  // button has been drawn as busy.
  if (useAuthCoreStore.getState().authLoading) return false;
  const { form } = useAuthFormStore.getState().authRegisterPageForm;
  // `undefined` means that the form can be sent. "5551234567", without its leading zero, is enough
  // to open the button but is refused here.
  const errors = registrationSubmitErrors(form);
  if (errors) {
    forms.setAuthRegisterFormErrors(errors);
    // Errors show only on touched fields, and pressing the button does not always blur the field.
    forms.setAuthRegisterFormTouched({ phoneNumber: true, password: true });
    return false;
  }
  // The stored number keeps its national leading zero, which completes the country code: "+9" and
  // "05551234567" give "+905551234567". A number without that zero would come out wrong, so the
  // check above has to run first.
  return authRegister({ ...form, phoneNumber: `+9${form.phoneNumber}` });
}
