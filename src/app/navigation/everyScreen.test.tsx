/*
 * Opens every route, settings page and report with the demo data, at a phone and a tablet size,
 * and fails on a logged error, a failure text or a loading label that stays. The visits share one
 * sign-in, made before the first test, and one query cache, cleared after the last. Each test
 * resets the settings and report stores, mounts the route, selects a page if the visit has one,
 * and then checks what is on screen.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { queryClient } from '@/core/query/queryClient';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { REPORT_MENU_ITEMS, ReportIndex } from '@/features/reports/frame/reportMenu';
import { useReportStore } from '@/features/reports/store/reportStore';
import { ALL_SETTINGS_ITEMS } from '@/features/settings/shell/settingsMenu';
import { useNativeSettingsStore } from '@/features/settings/store/nativeSettingsStore';
import { GestureRoot } from '../GestureRoot';
import { QueryProvider } from '../QueryProvider';
import { loadDeferredStores } from '../startup/startup';
import { MainStack } from './MainStack';
import type { RouteName } from './routes';

// Its native module exists only on a device.
jest.mock('@react-native-community/datetimepicker', () => 'DateTimePicker');

interface Visit {
  name: string;
  params?: object;
  /** Selects a page of the open screen. */
  select?: () => void;
  /** Appears once the screen has its data. */
  shows?: string | RegExp;
}

/**
 * The tabs are nested in MainTabs, so the tab to open goes in its screen parameter.
 */
const tab = (name: string) => ({ name: 'MainTabs', params: { screen: name } });
/**
 * Matches an amount that is not zero: ₺5 and 12,50 pass, but ₺0,00 and 0,00 do not, so a screen
 * that shows only empty totals fails.
 */
const AMOUNT = /₺ ?[1-9]|[1-9]\d*,\d\d/;

/**
 * The Record type makes a new route a type error until it has a visit here. Home is added by hand
 * because RouteName leaves it out.
 */
const SCREENS: Record<RouteName | 'Home', Visit> = {
  Home: { ...tab('Home'), shows: 'Kilitle' },
  Orders: { ...tab('Orders'), shows: /Sipariş/ },
  Settings: { ...tab('Settings'), shows: 'Kullanıcı Yönetimi' },
  SaleScreen: { name: 'SaleScreen', shows: AMOUNT },
  TableListScreen: { name: 'TableListScreen', shows: 'Salon-1' },
  PackageOrderScreen: { name: 'PackageOrderScreen', shows: AMOUNT },
  CaseScreen: { name: 'CaseScreen', shows: AMOUNT },
  ReportsScreen: { name: 'ReportsScreen', shows: AMOUNT },
  EndOfDayScreen: { name: 'EndOfDayScreen', shows: 'Gün Sonu Yap' },
};

const VISITS: [string, Visit][] = [
  ...Object.entries(SCREENS),
  ...ALL_SETTINGS_ITEMS.map(({ id }): [string, Visit] => [
    id,
    {
      ...tab('Settings'),
      select: () =>
        useNativeSettingsStore.setState({
          nativeSettSelectedSettingId: id,
          nativeSettMobileSelectorVisible: false,
        }),
    },
  ]),
  ...REPORT_MENU_ITEMS.map(({ index, label }): [string, Visit] => [
    label,
    {
      name: 'ReportsScreen',
      select: () => useReportStore.getState().rptSetNativeSelectedReportIndex(index),
      // The demo has no rows for this report.
      shows: index === ReportIndex.ProductState ? /verisi bulunamadı/ : AMOUNT,
    },
  ]),
];

const FAILURE = /Tekrar Dene|yakında|yüklenemedi|hata oluştu|yetkiniz bulunmuyor/i;

beforeAll(async () => {
  // Sign-in and store loading run before the timers are faked, since a faked timer fires only when
  // a test advances it.
  await useAuthCoreStore.getState().authLogin({ username: 'revuzuve', password: 'revuzuve' });
  await loadDeferredStores();
  jest.useFakeTimers();
  // The home screen loads the user's rights.
  await mount(tab('Home'));
  screen.unmount();
}, 60_000);

afterEach(() => jest.restoreAllMocks());
afterAll(() => queryClient.clear());

describe.each([
  ['phone', 360, 640],
  ['tablet', 1280, 800],
])('on an Android %s', (_device, width, height) => {
  test.each(VISITS)(
    '%s renders the demo data without an error',
    async (_title, visit) => {
      // What is left after taking out select and shows is a plain route that can go into the
      // navigation state.
      const { select, shows, ...route } = visit;
      // Silenced but still recorded, so the errors can be compared with an empty list below.
      const consoleError = jest.spyOn(console, 'error').mockImplementation(() => undefined);
      const size = { width, height, scale: 1, fontScale: 1 };
      Dimensions.set({ window: size, screen: size });
      // The stores outlive a test, so without the resets a page selected by one visit would still
      // be selected in the next.
      useNativeSettingsStore.getState().resetNativeSettingsState();
      useReportStore.getState().rptResetNativeReportScreenState();

      await mount(route);
      if (select) {
        act(select);
        await settle();
      }

      expect(consoleError.mock.calls.map((call) => call.join(' '))).toEqual([]);
      // Comparing the texts themselves, not their number, makes a failed test print the message
      // that was on screen.
      expect(screen.queryAllByText(FAILURE).map(({ props }) => props.children)).toEqual([]);
      expect(screen.queryAllByLabelText(/Yükleniyor/i).length).toBe(0);
      // The settings pages have no expected text, so for them it is enough that the page holds
      // something other than white space.
      if (shows) expect(screen.queryAllByText(shows).length).toBeGreaterThan(0);
      else expect(screen.getByTestId('settings-page')).toHaveTextContent(/\S/);
    },
    60_000,
  );
});

async function mount(route: Pick<Visit, 'name' | 'params'>) {
  // The route is the only one in the initial state, so the screen opens directly with nothing
  // beneath it.
  render(
    <GestureRoot>
      <NavigationContainer initialState={{ routes: [route] }}>
        <QueryProvider>
          <MainStack />
        </QueryProvider>
      </NavigationContainer>
    </GestureRoot>,
  );
  await settle();
}

/** Each step renders what the last one loaded: first code, then data. */
async function settle() {
  // Eight steps of 250 ms make 2 seconds of fake time. Each step has its own act, so React renders
  // and runs effects before the next one starts.
  for (let step = 0; step < 8; step++) await act(() => jest.advanceTimersByTimeAsync(250));
}
