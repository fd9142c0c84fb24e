/*
 * Builds the stack of signed-in screens, with RequireSetup around all of it. The three recovery
 * components and the integration provider stand beside the navigator, not in a screen, so moving
 * between screens does not unmount them. Apart from MainTabs, each screen's code is loaded late
 * and its content is mounted only while it has the focus.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { MainRoutes } from '@/data/mainRoutes';
import '@/features/delivery/actions/registerPlatformSteps';
import { RefundRecovery } from '@/features/payment/terminal/RefundRecovery';
import { IntegrationProvider } from '@/features/realtime/IntegrationProvider';
import { SlipRecovery } from '@/features/sale/printing/SlipRecovery';
import { RequireSetup } from '@/features/session/lock/RequireSetup';
import { TicketRecovery } from '@/features/ticket/TicketRecovery';
import { LazyFallback } from '@/ui/layout/LazyFallback';
import { screenBoundaryLayout } from '@/ui/layout/ScreenBoundary';
import { withFocusGuard } from './FocusGuard';
import { MainTabs } from './MainTabs';
import { screenOf } from './screens';

const Stack = createNativeStackNavigator<MainRoutes>();

/**
 * The wrapped screens are made once, outside the render: a new component type on each render would
 * make React remount the screen and lose its state. State that must outlive a covered screen has
 * to be kept outside it.
 */
const SaleScreen = withFocusGuard(screenOf('SaleScreen'));
const TableListScreen = withFocusGuard(screenOf('TableListScreen'));
const PackageOrderScreen = withFocusGuard(screenOf('PackageOrderScreen'));
/**
 * While out of focus, this screen and the next two show the fallback; the three above show
 * nothing.
 */
const CaseScreen = withFocusGuard(screenOf('CaseScreen'), <LazyFallback />);
const ReportsScreen = withFocusGuard(screenOf('ReportsScreen'), <LazyFallback />);
const EndOfDayScreen = withFocusGuard(screenOf('EndOfDayScreen'), <LazyFallback />);

/** The screens of the till, behind the lock. */
export const MainStack = () => (
  <RequireSetup>
    <IntegrationProvider />
    <TicketRecovery />
    <RefundRecovery />
    <SlipRecovery />
    <Stack.Navigator
      screenLayout={screenBoundaryLayout}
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
  </RequireSetup>
);
