/*
 * Switches between the sign-in pages with one piece of state instead of a navigation library. The
 * current route decides which page lies over the login form, and the pages change it through the
 * context provided here. Going back leads to the login form from either page, as no history is
 * kept.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNoQuestions } from '@/ui/feedback/askChoice';
import { ScreenBoundary } from '@/ui/layout/ScreenBoundary';
import { useHardwareBack } from '@/ui/useHardwareBack';
import { AuthNavigationContext, type AuthRoute } from './authRoutes';
import { ForgotPasswordScreen } from './ForgotPasswordScreen';
import { LoginScreen } from './LoginScreen';
import { RegisterScreen } from './RegisterScreen';

/** No navigator, whose code would load before the sign-in form. The form stays mounted under the other pages. */
export function AuthStack() {
  useNoQuestions();
  const [route, setRoute] = useState<AuthRoute>('Login');
  // `setRoute` keeps its identity, so this object is built once and a route change does not
  // re-render the context's readers by itself.
  const navigation = useMemo(() => ({ navigate: setRoute, goBack: () => setRoute('Login') }), []);
  // The `key` gives each route its own boundary, so no state passes from one page to the next.
  // Leaving a page unmounts it, which runs its form reset.
  return (
    <AuthNavigationContext value={navigation}>
      <View style={route === 'Login' ? styles.shown : styles.hidden}>
        <LoginScreen />
      </View>
      {route === 'Login' ? null : (
        <ScreenBoundary key={route} name={route} onLeave={navigation.goBack}>
          <BackKey onBack={navigation.goBack} />
          {route === 'Register' ? <RegisterScreen /> : <ForgotPasswordScreen />}
        </ScreenBoundary>
      )}
    </AuthNavigationContext>
  );
}

/**
 * A hook cannot be called conditionally, so it sits in a component that is mounted only while a
 * page covers the login form.
 */
function BackKey({ onBack }: { onBack: () => void }) {
  useHardwareBack(onBack);
  return null;
}

const styles = StyleSheet.create({ shown: { flex: 1 }, hidden: { display: 'none' } });
