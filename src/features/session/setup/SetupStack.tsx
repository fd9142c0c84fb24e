import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { screenBoundaryLayout } from '@/ui/layout/ScreenBoundary';
import { LockScreen } from '../lock/LockScreen';
import { useLockScreenStore } from '../lock/lockScreenStore';
import { SelectBranchScreen } from './SelectBranchScreen';
import { SelectModuleScreen } from './SelectModuleScreen';
import { SelectTerminalScreen } from './SelectTerminalScreen';
import type { SetupRoutes } from './setupRoutes';

const Stack = createNativeStackNavigator<SetupRoutes>();

/** The root navigator replaces this stack once a branch and a terminal are selected. */
export function SetupStack() {
  // A till that restarts locked in the middle of a branch switch has no terminal yet.
  const isLocked = useLockScreenStore((lock) => lock.isLocked);
  if (isLocked) return <LockScreen />;
  return (
    <Stack.Navigator
      initialRouteName="SelectBranch"
      screenLayout={screenBoundaryLayout}
      screenOptions={{ headerShown: false }}
    >
      <Stack.Screen name="SelectBranch" component={SelectBranchScreen} />
      <Stack.Screen name="SelectModule" component={SelectModuleScreen} />
      <Stack.Screen name="SelectTerminal" component={SelectTerminalScreen} />
    </Stack.Navigator>
  );
}
