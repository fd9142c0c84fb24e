import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { OnboardingScreen } from './OnboardingScreen';

const Stack = createNativeStackNavigator<{ Onboarding: undefined }>();

export const OnboardingStack = () => (
  <Stack.Navigator screenOptions={{ headerShown: false }}>
    <Stack.Screen name="Onboarding" component={OnboardingScreen} />
  </Stack.Navigator>
);
