import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { TabRoutes } from '@/data/mainRoutes';
import { HomeScreen } from '@/features/home/screen/HomeScreen';
import { screenBoundaryLayout } from '@/ui/layout/ScreenBoundary';
import { withFocusGuard } from './FocusGuard';
import { screenOf } from './screens';

const Tab = createBottomTabNavigator<TabRoutes>();

const OrdersScreen = screenOf('Orders');
// Unmounted when left, so that each visit reads its page's data again.
const SettingsScreen = withFocusGuard(screenOf('Settings'));

/** Home stays mounted while other screens are pushed over it. There is no tab bar. */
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
