import { screenBoundaryLayout } from '@/ui/layout/ScreenBoundary';
import type { AuthRoutes } from './authRoutes';
import { createAuthNavigator } from './createAuthNavigator';
import { ForgotPasswordScreen } from './ForgotPasswordScreen';
import { LoginScreen } from './LoginScreen';
import { RegisterScreen } from './RegisterScreen';

const Stack = createAuthNavigator<AuthRoutes>();

export const AuthStack = () => (
  <Stack.Navigator
    initialRouteName="Login"
    screenLayout={screenBoundaryLayout}
    screenOptions={{ headerShown: false }}
  >
    <Stack.Screen name="Login" component={LoginScreen} />
    <Stack.Screen name="ForgotPassword" getComponent={() => ForgotPasswordScreen} />
    <Stack.Screen name="Register" getComponent={() => RegisterScreen} />
  </Stack.Navigator>
);
