/*
 * Declares the signed-in routes as one native stack. MainTabs comes first and is therefore the
 * initial route; the other screens are pushed over it. MainRoutes types the route names and their
 * parameters.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { MainRoutes } from '../data/mainRoutes';
import { withFocusGuard } from './FocusGuard';
import { MainTabs } from './MainTabs';
import { lazyScreen, screenOf } from './screens';

const Stack = createNativeStackNavigator<MainRoutes>();

/**
 * The wrapped components are made once, when the module loads. Wrapping them inside MainStack
 * would give a new type on each render, and React would remount the screen and lose its state.
 */
const SaleScreen = withFocusGuard(screenOf('SaleScreen'));
const TableListScreen = withFocusGuard(screenOf('TableListScreen'));
const PackageOrderScreen = withFocusGuard(screenOf('PackageOrderScreen'));
const CaseScreen = lazyScreen('CaseScreen');
const ReportsScreen = lazyScreen('ReportsScreen');
const EndOfDayScreen = lazyScreen('EndOfDayScreen');

export const MainStack = () => (
  <Stack.Navigator
    screenOptions={{ headerShown: false, animation: 'slide_from_right', animationDuration: 150 }}
  >
    <Stack.Screen name="MainTabs" component={MainTabs} />
    <Stack.Screen name="SaleScreen" component={SaleScreen} />
    <Stack.Screen name="TableListScreen" component={TableListScreen} />
    <Stack.Screen name="PackageOrderScreen" component={PackageOrderScreen} />
    <Stack.Screen name="CaseScreen" component={CaseScreen} />
    <Stack.Screen name="ReportsScreen" component={ReportsScreen} />
    <Stack.Screen name="EndOfDayScreen" component={EndOfDayScreen} />
  </Stack.Navigator>
);
