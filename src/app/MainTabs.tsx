/*
 * Holds Home, Orders and Settings as tabs with Home, the first, open at the start. With the bar
 * drawn as null, a user changes tab only through navigation calls. HomeScreen is imported
 * directly, so its code loads with this module.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { TabRoutes } from '@/data/mainRoutes';
import { HomeScreen } from '@/features/home/screen/HomeScreen';
import { screenBoundaryLayout } from '@/ui/layout/ScreenBoundary';
import { screenOf } from './screens';

const Tab = createBottomTabNavigator<TabRoutes>();

const OrdersScreen = screenOf('Orders');
const SettingsScreen = screenOf('Settings');

/** These screens stay mounted while others are pushed over them. There is no tab bar. */
export const MainTabs = () => (
  <Tab.Navigator
    screenLayout={screenBoundaryLayout}
    screenOptions={{ headerShown: false }}
    tabBar={() => null}
  >
    <Tab.Screen name="Home" component={HomeScreen} />
    <Tab.Screen name="Orders" component={OrdersScreen} />
    <Tab.Screen name="Settings" component={SettingsScreen} />
  </Tab.Navigator>
);
