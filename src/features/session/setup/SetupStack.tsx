import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { SelectBranchScreen } from './SelectBranchScreen';
import { SelectModuleScreen } from './SelectModuleScreen';
import { SelectTerminalScreen } from './SelectTerminalScreen';
import type { SetupRoutes } from './setupRoutes';

const Stack = createNativeStackNavigator<SetupRoutes>();

/** Gives the device its place. It ends by itself once a branch and a terminal are chosen. */
export const SetupStack = () => (
  <Stack.Navigator initialRouteName="SelectBranch" screenOptions={{ headerShown: false }}>
    <Stack.Screen name="SelectBranch" component={SelectBranchScreen} />
    <Stack.Screen name="SelectModule" component={SelectModuleScreen} />
    <Stack.Screen name="SelectTerminal" component={SelectTerminalScreen} />
  </Stack.Navigator>
);
