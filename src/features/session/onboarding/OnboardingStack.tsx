/*
 * Wraps the whole wizard in a navigator with a single headerless screen; moving between steps
 * happens inside that screen, not through navigation.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { screenBoundaryLayout } from '@/ui/layout/ScreenBoundary';
import { OnboardingScreen } from './OnboardingScreen';

const Stack = createNativeStackNavigator<{ Onboarding: undefined }>();

export const OnboardingStack = () => (
  <Stack.Navigator screenLayout={screenBoundaryLayout} screenOptions={{ headerShown: false }}>
    <Stack.Screen name="Onboarding" component={OnboardingScreen} />
  </Stack.Navigator>
);
