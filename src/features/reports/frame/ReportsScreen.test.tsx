/*
 * Tests the reports screen as a whole: rights, the choice of report, period and branches, the
 * switch between tablet and phone, and the reset on leaving. showScreen fills the stores and the
 * query cache and then renders the real screen. Some pages are replaced by a mock whose last props
 * tell what the frame passed down. The query client and the report store outlive a test, so they
 * are emptied after each one.
 */
import { answer } from '@dev/testing/answers';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { allFlags, type RoleFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { queryKeys } from '@/data/queryKeys';
import { useVoidGiftReportQuery } from '../queries/reportQueries';
import type { FramedPageProps } from '../reportPageProps';
import { useReportStore } from '../store/reportStore';
import { ReportsScreen } from './ReportsScreen';

/**
 * Jest moves jest.mock calls above these constants and lets a factory use outer variables only if
 * their names begin with "mock".
 */
const mockNavigation = { addListener: () => () => {}, isFocused: () => true, popTo: jest.fn() };
const mockPage = jest.fn((_props: FramedPageProps) => null);
jest.mock('@react-navigation/native', () => ({ useNavigation: () => mockNavigation }));
jest.mock('@react-native-community/datetimepicker', () => 'DateTimePicker');
// Indexes 0, 1 and 8 get the mock page, while 7 and 10 keep the real ticket and branch pages,
// whose own filters are under test. The arrow function reads mockPage at render time; passing
// mockPage directly would read it when the factory runs, possibly before it is set.
jest.mock('./reportPages', () => {
  const page = { Page: (props: FramedPageProps) => mockPage(props), scrollsItself: true };
  const tickets = jest.requireActual('../tickets/TicketDetailReportPage').TicketDetailReportPageInner;
  const branches = jest.requireActual('../branches/BranchReportsPage').BranchReportsPageInner;
  return {
    PAGES_BY_INDEX: {
      ...{ 0: page, 1: page, 8: page, 10: { Page: branches, scrollsItself: true } },
      7: { Page: tickets, scrollsItself: true },
    },
  };
});

/**
 * Undefined until a mocked page has rendered, and again after mockClear.
 */
const pageProps = () => mockPage.mock.lastCall?.[0];
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * The tests use 1280 for the tablet frame and 400 for the phone frame.
 */
const resize = (width: number) =>
  act(() => Dimensions.set({ window: { width, height: 800, scale: 1, fontScale: 1 } }));

/**
 * By default each right is granted, a day is open and its date has just been read.
 */
function showScreen({
  rights = allFlags(true),
  day = '2025-03-06' as string | null,
  readAt = Date.now(),
} = {}) {
  const branches = ['a', 'b'].map((id) => ({ id, name: id, isActive: true }) as Branch);
  // Branch a is the current one, which is why the filters carry branchIds ['a'] until a test
  // selects another.
  useBTMStore.setState({ selectedBranch: branches[0] });
  useRoleStore.setState({ roleUserRole: rights });
  queryClient.setQueryData(queryKeys.branches(), branches);
  queryClient.setQueryData(queryKeys.branchGroups(), []);
  queryClient.setQueryData(queryKeys.businessDate('a'), { date: day }, { updatedAt: readAt });
  // Set before the first render, because an earlier test may have left the width at 400.
  resize(1280);
  render(
    <QueryClientProvider client={queryClient}>
      <ReportsScreen />
    </QueryClientProvider>,
  );
}

afterEach(() => {
  queryClient.clear();
  mockPage.mockClear();
  useReportStore.getState().rptResetAllReportState();
});

test('a report without its right has no menu entry and is not shown, even when selected', () => {
  // The general report is selected at the start, so without its right it is both selected and
  // forbidden.
  const rights: RoleFlags = { ...allFlags(false), endOfDayReport: true };
  showScreen({ rights });
  expect(screen.queryByRole('button', { name: 'Genel Raporlar' })).toBeNull();
  expect(screen.getByText('Gösterilecek veri bulunamadı')).toBeTruthy();
  expect(mockPage).not.toHaveBeenCalled();

  press('Gün Sonu Raporu');
  expect(pageProps()).toMatchObject({
    isInitialized: true,
    filter: { FirstDate: '2025-03-06', branchIds: ['a'] },
  });
});

test('without an open day, receivables load at once and period pages once a period is chosen', () => {
  // With no open day there is no default period. Receivables do not depend on one, whereas the
  // end-of-day page stays uninitialized until "Dün" supplies a period.
  showScreen({ day: null });
  press('Alacak/Borçlu Bakiye Raporu');
  expect(pageProps()?.isInitialized).toBe(true);
  press('Gün Sonu Raporu');
  expect(pageProps()).toMatchObject({ isInitialized: false, filter: null });
  press('Dün');
  expect(pageProps()).toMatchObject({ isInitialized: true, filter: { Period: 'yesterday' } });
});

test('a period page waits for the current business date', async () => {
  // This promise never settles, so the date read stays in flight during the whole test. An
  // updatedAt of 1 makes the cached date old enough to be read again.
  const readDate = jest.spyOn(httpService, 'get').mockReturnValue(new Promise(() => {}));
  showScreen({ readAt: 1 });
  // The general report needs no period and has already rendered, so its calls must be forgotten
  // before the press.
  mockPage.mockClear();
  press('Gün Sonu Raporu');
  expect(mockPage).not.toHaveBeenCalled();
  readDate.mockRestore();
});

test('a gift of the last minute is in the report when the screen is opened again', async () => {
  const get = jest.spyOn(httpService, 'get').mockResolvedValue(answer({ voidAndGifts: [] }));
  // The mock page runs a real report query here, so that opening the screen sends a request.
  mockPage.mockImplementation(function Page({ filter }) {
    useVoidGiftReportQuery(filter);
    return null;
  });
  // Both rounds share one query cache. The count must go from 1 to 2; if the cached answer were
  // reused without a new read, it would stay at 1.
  for (const reads of [1, 2]) {
    showScreen();
    await waitFor(() => expect(get).toHaveBeenCalledTimes(reads));
    screen.unmount();
  }
  get.mockRestore();
  // mockClear in afterEach forgets the calls but keeps the implementation, so it is put back by
  // hand.
  mockPage.mockImplementation(() => null);
});

test('a work day that another till ends stays on the screen under its name', async () => {
  showScreen();
  press('Gün Sonu Raporu');
  // Null takes the place of the open day. The displayed day turns into "-", while the filter keeps
  // 2025-03-06 and the report stays on the screen.
  queryClient.setQueryData(queryKeys.businessDate('a'), null);
  await waitFor(() => expect(screen.getByText('-')).toBeOnTheScreen());
  expect(pageProps()?.filter).toMatchObject({ FirstDate: '2025-03-06' });
  expect(screen.getByRole('button', { name: 'İş Günü' })).toBeSelected();
});

test('the report, period and branches survive a switch to the phone frame, which takes over the refresh', () => {
  showScreen();
  press('Gün Sonu Raporu');
  press('Bu Ay');
  act(() => useReportStore.getState().rptSetSelectedBranchIds(['b']));
  // On the tablet the page refreshes itself. After the switch to the phone the prop must be gone,
  // since the scroll area then does it.
  expect(pageProps()?.onRefresh).toBeDefined();

  resize(400);
  expect(pageProps()).toMatchObject({ isTablet: false, filter: { Period: 'this-month', branchIds: ['b'] } });
  expect(pageProps()?.onRefresh).toBeUndefined();
  // Calls the handler of the RefreshControl directly in place of a pull gesture; a token of 1
  // shows that one refresh was asked for.
  act(() => screen.getByTestId('report-page').props.refreshControl.props.onRefresh());
  expect(useReportStore.getState().rptReportRefreshToken).toBe(1);

  // On the phone this button is the dropdown, which carries the name of the selected report. The
  // first press opens the menu and the second picks another report, after which the old name is
  // gone from both.
  press('Gün Sonu Raporu');
  press('Alacak/Borçlu Bakiye');
  expect(screen.queryByText('Gün Sonu Raporu')).toBeNull();
});

test('a search and the period of the branches last until another report is selected', async () => {
  const report = { tickets: [{ id: 't', ticketNumber: 'T-1' }] };
  const get = jest.spyOn(httpService, 'get').mockResolvedValue(answer(report));
  const searchField = () => screen.findByPlaceholderText(/^Adisyon No/);
  showScreen();
  press('Adisyon Raporu');
  fireEvent.changeText(await searchField(), 'Salon');
  // The phone frame puts the page into a different container and so mounts it anew; the text
  // survives only if it is kept outside the page.
  resize(400);
  expect((await searchField()).props.value).toBe('Salon');

  resize(1280);
  press('Şube Raporları');
  press('Bu Ay');
  act(() => useReportStore.getState().rptSetSelectedBranchIds(['b']));
  resize(400);
  expect(screen.getByRole('button', { name: 'Bu Ay' })).toBeSelected();
  expect(screen.getByText('Şube Seçimi: b')).toBeOnTheScreen();

  // The branch reports were selected in between, which ended the search, so the field comes back
  // empty.
  resize(1280);
  press('Adisyon Raporu');
  expect((await searchField()).props.value).toBe('');
  get.mockRestore();
});

test('the branch comparison has only its own filters, and the current branch returns after it', () => {
  showScreen();
  press('Şube Raporları');
  // getByText fails on more than one match, so the checks below also prove that there is only one
  // period selector, one branch bar and one date sheet.
  act(() => useReportStore.getState().rptSetNativeDateRangePickerVisible(true));
  for (const text of ['Dün', 'Şube Seçimi: Tüm Şubeler', 'Tarih Aralığı Seçin'])
    expect(screen.getByText(text)).toBeOnTheScreen();

  act(() => useReportStore.getState().rptSetNativeDateRangePickerVisible(false));
  press('Genel Raporlar');
  // The comparison started with all branches; leaving it must bring back the current branch, not
  // an empty selection.
  expect(pageProps()?.selectedBranchIds).toEqual(['a']);
});

test('a range is applied only in order, compared by day, and its days are kept after cancelling', async () => {
  // Called without a date, it dismisses the calendar, which must leave the chosen day as it was.
  const answerCalendar = (field: RegExp, date?: Date) => {
    press(field);
    fireEvent(screen.getByTestId('date-picker'), date ? 'valueChange' : 'dismiss', {}, date);
    expect(screen.queryByTestId('date-picker')).toBeNull();
  };
  showScreen();
  press('Tarih aralığı seç');
  // Months count from 0, so 2 is March. The start becomes 5 March and the end 1 March, and
  // "Uygula" must refuse that order.
  answerCalendar(/^Başlangıç/, new Date(2025, 2, 5, 23));
  answerCalendar(/^Bitiş/, new Date(2025, 2, 1));
  answerCalendar(/^Bitiş/);
  press('Uygula');
  expect(screen.getByText('Bitiş tarihi başlangıç tarihinden önce olamaz')).toBeTruthy();
  press('İptal');

  press('Tarih aralığı seç');
  // The name of the field proves that 1 March outlived the cancelling. The new end is 5 March at
  // 01:00 and the start 5 March at 23:00: compared by time the range would be refused, compared by
  // day it is a valid range of one day.
  answerCalendar(/^Bitiş Tarihi: 01 Mart 2025/, new Date(2025, 2, 5, 1));
  press('Uygula');
  await waitFor(() =>
    expect(pageProps()?.filter).toMatchObject({
      Period: 'range',
      FirstDate: '2025-03-05',
      LastDate: '2025-03-05',
    }),
  );
});

test('the back button resets the screen for its next opening', () => {
  showScreen();
  press('Gün Sonu Raporu');
  press('Geri');
  expect(mockNavigation.popTo).toHaveBeenCalledWith('MainTabs');
  // The store outlives the screen, so without the reset the next opening would start on the
  // end-of-day report instead of index 0.
  expect(useReportStore.getState().rptNativeReportScreen.selectedReportIndex).toBe(0);
});
