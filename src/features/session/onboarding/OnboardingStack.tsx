import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { OnboardingScreen } from './OnboardingScreen';
import { screenBoundaryLayout } from '@/ui/layout/ScreenBoundary';

const Stack = createNativeStackNavigator<{ Onboarding: undefined }>();

export const OnboardingStack = () => (
  <Stack.Navigator screenLayout={screenBoundaryLayout} screenOptions={{ headerShown: false }}>
    <Stack.Screen name="Onboarding" component={OnboardingScreen} />
  </Stack.Navigator>
);
