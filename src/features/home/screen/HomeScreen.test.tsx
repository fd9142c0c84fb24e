/*
 * Renders the home screen in a real navigator with a stubbed HTTP client and fake time, then
 * checks its notices, its buttons and how often it renders. `showHome` puts the stores in the
 * state a start-up leaves, and `pass` moves the fake clock inside `act`. Two counters tell renders
 * apart: one for the layout and one for anything in the home tree. The render tests clear a
 * counter after the setup, so that they count just what follows.
 */
import { answer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native';
import { Profiler } from 'react';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useConfigStore } from '@/core/session/configStore';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { useHomeStore } from '@/data/home/homeStore';
import { usePaymentCartStore } from '@/features/payment/flow/paymentCartStore';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { useTicketProductSelectionStore } from '@/features/ticket/ticketProductSelectionStore';
import { useUiStore } from '@/ui/store/uiStore';
import * as banners from '../views/panels/DayBanners';
import { HomeScreen } from './HomeScreen';

// Wraps the real component in a mock function: it still draws its notices, and its calls show when
// the layout renders.
jest.mock('../views/panels/DayBanners', () => ({
  DayBanners: jest.fn(jest.requireActual('../views/panels/DayBanners').DayBanners),
}));

const NO_DAY = 'Gün başı yapılmamış. Satış ve kasa işlemleri yapılamaz.';
const OVERDUE = 'İş günü 24 saati aştı. Lütfen gün sonu yapınız.';
const NO_MENU = 'Departmanda menü veya ürün bulunmamaktadır.';

const Stack = createNativeStackNavigator();
const navigation = createNavigationContainerRef();
const Empty = () => null;
const layoutRenders = jest.mocked(banners.DayBanners);
/**
 * The Profiler calls this for a commit anywhere below it, so it also catches small parts that
 * render without the layout.
 */
const anyRenders = jest.fn();
const ProfiledHome = () => (
  <Profiler id="home" onRender={anyRenders}>
    <HomeScreen />
  </Profiler>
);

/** Shows the home screen as it is after a start-up on the business day of 10 March 2026. */
async function showHome({ now = '2026-03-10T12:00:00Z', hasDay = true, hasMenu = true }) {
  // The time is fixed before the render, because the date and the notices are worked out from the
  // clock while rendering.
  jest.useFakeTimers({ now: new Date(now) });
  const alerts = hearAlerts();
  // An admin has the rights for all the buttons, so a disabled one can be put down to the missing
  // day or menu.
  useRoleStore.getState().setRoleIsAdmin(true);
  // The flag is inverted: true means that a day has yet to be opened.
  useConfigStore.getState().setConfigCreateStatus(!hasDay);
  useDepartmentStore.getState().deptSetIsEmptyMenu(!hasMenu);
  useHomeStore.setState({ nativeHomeIsInitialized: true, nativeHomeBusinessDateStr: '2026-03-10' });
  render(
    <QueryClientProvider client={queryClient}>
      <NavigationContainer ref={navigation}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="MainTabs" component={ProfiledHome} />
          <Stack.Screen name="SaleScreen" component={Empty} />
        </Stack.Navigator>
      </NavigationContainer>
    </QueryClientProvider>,
  );
  await pass(100);
  return alerts;
}

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

beforeEach(() => jest.spyOn(httpService, 'get').mockResolvedValue(answer([])));
// Unmounts before the query cache is emptied, so no mounted screen is still using it.
afterEach(() => {
  cleanup();
  queryClient.clear();
  jest.useRealTimers();
});

// The business date counts from midnight UTC, so 23:59Z is one minute short of 24 hours and 00:00Z
// the next day is exactly due. The number on the lock button goes with the overdue day and the
// yearly summary; a missing menu or day adds nothing. The last case lies before both the summary's
// end on 7 February and the stored business date, so the summary is offered and nothing is
// overdue.
test.each([
  { state: { now: '2026-03-10T23:59:00Z' }, shown: [], disabled: [], lock: 'Kilitle' },
  { state: { now: '2026-03-11T00:00:00Z' }, shown: [OVERDUE], disabled: [], lock: 'Kilitle (1)' },
  { state: { hasMenu: false }, shown: [NO_MENU], disabled: ['Satış'], lock: 'Kilitle' },
  {
    state: { now: '2026-02-06T12:00:00Z', hasDay: false, hasMenu: false },
    shown: [NO_DAY, '2025 Yılı Özeti'],
    disabled: ['Satış', 'Kasa', 'Raporlar'],
    lock: 'Kilitle (1)',
  },
])('notices and disabled buttons with $state', async ({ state, shown, disabled, lock }) => {
  await showHome(state);
  const notices = [NO_DAY, OVERDUE, NO_MENU, '2025 Yılı Özeti'];
  // The filter keeps the order of `notices`, so `shown` has to list its texts in that order.
  expect(notices.filter((text) => screen.queryByText(text))).toEqual(shown);
  const buttons = ['Satış', 'Kasa', 'Raporlar', 'Gün Başı / Sonu'];
  expect(buttons.filter((name) => screen.queryByRole('button', { name, disabled: true }))).toEqual(disabled);
  expect(screen.getByText(lock)).toBeTruthy();
});

test('the clock advances without rendering the layout, and the date follows past midnight', async () => {
  // Without a "Z" the time is local, like the clock on the screen. After 31 seconds it is
  // 23:59:01, and 120 seconds later 00:01:01 on 11 March, by when the minute check of the date has
  // run.
  await showHome({ now: '2026-03-10T23:58:30' });
  layoutRenders.mockClear();
  await pass(31_000);
  expect(screen.getByText('23:59')).toBeTruthy();
  expect(layoutRenders).not.toHaveBeenCalled();

  await pass(120_000);
  expect(screen.getByText('11 Mart Çarşamba')).toBeTruthy();
});

test('the layout does not render under another screen and is current on return', async () => {
  await showHome({});
  act(() => navigation.navigate('SaleScreen'));
  // Cleared after the navigation, since the render that loses the focus is allowed.
  layoutRenders.mockClear();
  act(() => useDepartmentStore.getState().deptSetIsEmptyMenu(true));
  expect(layoutRenders).not.toHaveBeenCalled();

  act(() => navigation.goBack());
  expect(screen.getByText(NO_MENU)).toBeTruthy();
});

test('work on the sale screen renders nothing of the home screen', async () => {
  await showHome({});
  act(() => navigation.navigate('SaleScreen'));
  // The layout counter would miss a component that reads one of these stores by itself, so this
  // test uses the Profiler's.
  anyRenders.mockClear();
  act(() => {
    useSaleStore.setState({ saleSearchText: 'çay' });
    useTicketProductSelectionStore.getState().tktSetLastOrderIndex(3);
    usePaymentCartStore.getState().setPpAmount(40);
    useDepartmentStore.getState().deptSetIsPackSaleScreen(true);
    useConfigStore.setState({ configLoading: true });
    useUiStore.getState().uiStartLoading();
  });
  // Gives delayed updates a second to show up before the count is checked.
  await pass(1000);
  expect(anyRenders).not.toHaveBeenCalled();
});

test('a refresh without an open day reports its success and does not repeat the start-up', async () => {
  // Start-up and refresh both return early without a user and a branch, so this test has to set
  // them.
  useAuthCoreStore.setState({ authUser: { id: 'u1' } });
  useBTMStore.setState({ selectedBranch: { id: 'b1' } as Branch });
  const alerts = await showHome({ hasDay: false });
  await pass(1000);
  fireEvent.press(screen.getByRole('button', { name: 'Yenile' }));
  await pass(1000);
  // The first text comes from the start-up and the second from the refresh; a repeated start-up
  // would add the first one again.
  expect(alerts).toEqual(['Lütfen Gün Başı Yapınız', 'Veriler güncellendi.']);
});

test('a dialog that was open at the lock is closed for the next user', async () => {
  await showHome({});
  fireEvent.press(screen.getByRole('button', { name: 'Bildirimler' }));
  // Unmounting stands for the lock: the effect cleanup in `HomeScreen` is what resets the dialog
  // flags.
  screen.unmount();
  expect(useHomeStore.getState().homeNotificationModalVisible).toBe(false);
});
