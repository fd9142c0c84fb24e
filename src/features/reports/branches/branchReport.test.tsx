/*
 * Renders the branch report page with the real stores and query client while HTTP answers are
 * faked, then checks the address requested and the text on screen. Each page test fills the stores
 * through open, acts, and waits with asksFor. The last tests call the chart and share functions
 * directly and render a chip selector on its own.
 */
import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useConfigStore } from '@/core/session/configStore';
import { allFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { toDayText } from '@/core/utils/dates';
import { queryKeys } from '@/data/queryKeys';
import type { BranchReport } from '@/data/reports/overviewRecords';
import { BranchSelectorSection } from '../outside/branches/BranchSelectorSection';
import { useReportStore } from '../store/reportStore';
import { BranchReportsPageInner } from './BranchReportsPage';
import { toBranchChart, toShare } from './branchFigures';
import { selectRange } from './useBranchPeriod';

// The chart draws nothing here; its figures are tested through toBranchChart.
jest.mock('@/ui/charts/DonutChart', () => ({ DonutChart: () => null }));
jest.mock('@react-native-community/datetimepicker', () => 'DateTimePicker');

const get = jest.spyOn(httpService, 'get');
const press = (text: string) => fireEvent.press(screen.getByText(text));
/**
 * Looks at the latest request only and decodes it, so dates compare with plain slashes. Both
 * branch ids are expected each time, which also proves that all branches are selected by default.
 * If the latest request already matches, it passes at once.
 */
const asksFor = (period: string) =>
  waitFor(() =>
    expect(decodeURIComponent(get.mock.lastCall?.[0] ?? '').split('branches/report?')[1]).toBe(
      `${period}&BranchIds=a&BranchIds=b`,
    ),
  );

/**
 * Stores and caches are filled before the render, since the first request depends on them. A null
 * date stands for a closed day. Requests other than the report are refused, so branches and groups
 * must come from the seeded cache.
 */
function open(date: string | null, { report = {} as BranchReport, selectDateByReport = true } = {}) {
  get.mockImplementation(async (url) => (url.includes('branches/report') ? answer(report) : refusal()));
  useRoleStore.setState({ roleUserRole: { ...allFlags(false), selectDateByReport } });
  useConfigStore.setState({ configBusinessDate: date ? { date, isOpen: true } : null });
  const branches = ['a', 'b'].map((id) => ({ id, name: id, isActive: true }));
  queryClient.setQueryData(queryKeys.branches(), branches);
  queryClient.setQueryData(queryKeys.branchGroups(), []);
  render(
    <QueryClientProvider client={queryClient}>
      <BranchReportsPageInner isTablet={false} />
    </QueryClientProvider>,
  );
}

// The client and the stores are shared by the whole file; without this, a cached report or a
// chosen period would leak into the next test.
afterEach(() => {
  queryClient.clear();
  useReportStore.getState().rptResetAllReportState();
  useBTMStore.setState({ selectedBranch: null });
});

// A business day equal to today is requested by name, an earlier one as a range that starts and
// ends on that day.
test.each([
  ['today', toDayText(new Date()), 'Period=today'],
  ['an earlier day', '2025-03-06', 'Period=range&FirstDate=03/06/2025&LastDate=03/06/2025'],
])('starts with all branches when the business day is %s', async (_, date, period) => {
  open(date);
  await asksFor(period);
});

// The configuration says 6 March and the cached day of the selected branch says 7 March; the
// request must use the latter.
test('starts with the current work day when the till still holds an earlier one', async () => {
  useBTMStore.setState({ selectedBranch: { id: 'a' } as Branch });
  queryClient.setQueryData(queryKeys.businessDate('a'), { date: '2025-03-07' });
  open('2025-03-06');
  await asksFor('Period=range&FirstDate=03/07/2025&LastDate=03/07/2025');

  // Another till ends the day.
  await act(async () => {
    // The timer lets the query client deliver its change, which it does asynchronously, before act
    // ends.
    queryClient.setQueryData(queryKeys.businessDate('a'), null);
    await new Promise((resolve) => setTimeout(resolve));
  });
  // Ending the day leaves the shown date in place. Only pressing the work day again moves on, and
  // with no open day that means today.
  expect(screen.getByText('07.03.2025')).toBeOnTheScreen();
  expect(screen.getByText('İş Günü')).toBeOnTheScreen();
  press('İş Günü');
  await asksFor('Period=today');
});

test('reports on any period while the day is closed', async () => {
  open(null);
  await asksFor('Period=today');
  press('Dün');
  await asksFor('Period=yesterday');
  // Months count from zero, so 11 is December. The end time of 23:59 must not show in the request,
  // which carries days only.
  act(() => selectRange(new Date(2024, 11, 1), new Date(2024, 11, 31, 23, 59)));
  await asksFor('Period=range&FirstDate=12/01/2024&LastDate=12/31/2024');
  expect(screen.getByText('01.12.2024 - 31.12.2024')).toBeTruthy();
  // Otherwise today's report comes from the cache, without a request.
  queryClient.removeQueries({ queryKey: queryKeys.allReports() });
  press('Bugün');
  await asksFor('Period=today');
});

// Pressing another period must leave the request as it was and raise exactly one alert.
test('the period stays without the right to select dates', async () => {
  const messages = hearAlerts();
  open(null, { selectDateByReport: false });
  await asksFor('Period=today');
  press('Dün');
  await asksFor('Period=today');
  expect(messages).toEqual(['Bu işlem için yetkiniz bulunmamaktadır.']);
});

test('adds up the branches itself and lists only payment methods with takings', async () => {
  // Covers three cases: a zero amount that is left out, a known method with a sub-payment lacking
  // an amount, and a method without a label of its own.
  const paymentBreakdown = [
    { paymentMethod: 'Cash', totalAmount: 0 },
    { paymentMethod: 'Current', totalAmount: 70, subPayments: [{ paymentTypeName: 'Veresiye' }] },
    { paymentMethod: 'Puan', totalAmount: 50 },
  ];
  // The revenue adds up to -20 + 0 + 120 = 100. The average over three branches is 33.33, and the
  // third branch reaches a share of 120 percent. Its empty name becomes 'Şube 3'.
  const branches = [
    { branchId: 'a', branchName: 'Moda', totalAmount: -20 },
    { branchId: 'b', branchName: 'Foça' },
    { branchId: 'c', branchName: '', totalAmount: 120, paymentBreakdown },
  ];
  open('2025-03-06', { report: { branches } });
  await screen.findByText('₺33,33');
  fireEvent.press(screen.getByRole('button', { name: /Şube 3/ }));
  // The pattern runs to the end of the card, so a cash row or any further method would fail it.
  // The sub-payment without an amount reads ₺0,00.
  expect(screen.getAllByTestId('branch-card')[2]).toHaveTextContent(
    /Toplam Performans%120.?Ödeme Yöntemleri.?Cari₺70,00Veresiye₺0,00.?Puan₺50,00$/,
  );
});

test('the chart has the five largest branches, ties in their order, and the rest as one slice', () => {
  // Zero and -5 drop out. The five largest are 70, 50, 50, 40 and 30; the remaining 20 and 10 form
  // the sixth slice, which takes the sixth colour.
  const branches = [10, 70, 0, 50, 50, -5, 30, 20, 40].map((totalAmount, at) => ({
    branchId: String(at),
    branchName: `B${at}`,
    totalAmount,
  }));
  const { chartData, legendData } = toBranchChart(branches);
  expect(chartData.labels).toEqual(['B1', 'B3', 'B4', 'B8', 'B6', 'Diğer']);
  expect(legendData.at(-1)).toEqual({ name: 'Diğer', amount: 30, color: '#5a5c69' });
});

// 49.5 of 100 gives 50, and a total of zero gives 0 instead of a division by zero.
test('a share rounds halves up and is zero without revenue', () => {
  expect([toShare(49.5, 100), toShare(20, 0)]).toEqual([50, 0]);
});

// The branch has the number 7 and the selection the text '7'. The chip must still be checked, and
// the callback must receive text.
test('the chip selector treats numeric ids as text', () => {
  const onBranchToggle = jest.fn();
  render(
    <BranchSelectorSection
      availableBranches={[{ id: 7, name: 'Moda' }]}
      selectedBranchIds={['7']}
      isAllSelected
      onSelectAll={() => {}}
      onBranchToggle={onBranchToggle}
    />,
  );
  fireEvent.press(screen.getByRole('checkbox', { checked: true }));
  expect(onBranchToggle).toHaveBeenCalledWith('7');
});
