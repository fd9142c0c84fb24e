import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { screenBoundaryLayout } from '@/ui/layout/ScreenBoundary';
import type { AuthRoutes } from './authRoutes';
import { ForgotPasswordScreen } from './ForgotPasswordScreen';
import { LoginScreen } from './LoginScreen';
import { RegisterScreen } from './RegisterScreen';

const Stack = createNativeStackNavigator<AuthRoutes>();

export const AuthStack = () => (
  <Stack.Navigator
    initialRouteName="Login"
    screenLayout={screenBoundaryLayout}
    screenOptions={{ headerShown: false }}
  >
    <Stack.Screen name="Login" component={LoginScreen} />
    <Stack.Screen name="ForgotPassword" component={ForgotPasswordScreen} />
    <Stack.Screen name="Register" component={RegisterScreen} />
  </Stack.Navigator>
);
