/*
 * Checks the way from a period to its days, the hook that keeps the chosen period, and the buttons
 * that change it. The hook runs against the real query cache and report store, with HTTP answers
 * mocked where a fetch is expected. The clock is faked throughout, because both the periods and
 * the delayed range depend on it.
 */
import { answer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { renderQuery } from '@dev/testing/renderQuery';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { allFlags } from '@/core/session/rights/permissions';
import { useRoleStore } from '@/core/session/rights/roleStore';
import { queryKeys } from '@/data/queryKeys';
import { useReportStore } from '../store/reportStore';
import { formatDateTurkish, formatPeriod, PERIOD, toPeriodFilter } from './periods';
import { ReportPeriodSelectorInner } from './ReportPeriodSelector';
import { useReportFilter } from './useReportFilter';

// Months count from 0, so this is 7 March 2025, a Friday. At half past midnight a day taken from
// UTC would be the previous one in zones east of it.
beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 2, 7, 0, 30) }));
// The query cache and the report store are shared by the tests. Unmounting resets the store
// through the hook's cleanup, and `clear` empties the cache.
afterEach(() => {
  cleanup();
  queryClient.clear();
  jest.useRealTimers();
});

// Sunday the 9th has `getDay()` 0, and (0 + 6) % 7 goes back 6 days to Monday the 3rd. On a Monday
// the result is 0, so the first and last day are equal and a single date is shown.
it.each([
  ['2025-03-09', PERIOD.THIS_WEEK, '03.03.2025 - 09.03.2025'],
  ['2025-03-03', PERIOD.THIS_WEEK, '03.03.2025'],
  ['2025-03-07', PERIOD.THIS_MONTH, '01.03.2025 - 07.03.2025'],
  ['2025-01-01', PERIOD.YESTERDAY, '31.12.2024'],
  ['2025-03-07', PERIOD.WORK_DAY, '07.03.2025'],
])('on %s, period %i without a business date covers %s', (today, period, text) => {
  // Without a zone suffix the text is read as local time, like the clock set in `beforeEach`.
  jest.setSystemTime(new Date(`${today}T00:30:00`));
  expect(formatPeriod(toPeriodFilter(period, ''))).toBe(text);
});

it('shows a dash or the text itself for an invalid date', () => {
  expect([null, new Date(Number.NaN), 'yok'].map(formatDateTurkish)).toEqual(['-', '-', 'yok']);
});

describe('useReportFilter', () => {
  // The seeded date counts as fresh, so the hook has its filter right after the first render.
  function openOn(date: string) {
    queryClient.setQueryData(queryKeys.businessDate('b'), { date });
    return renderQuery(() => useReportFilter({ branchId: 'b' }));
  }

  // Leaves the range pending: the filter follows only when the test moves the clock by 100 ms.
  function applyRange({ result }: ReturnType<typeof openOn>) {
    act(() => {
      result.current.setRangeDates([new Date(2025, 2, 1), new Date(2025, 2, 5)]);
      result.current.onDateRangeSelect();
    });
  }

  // The clock stands on the 7th, so that business date selects today, while the 6th selects the
  // work day, which is sent as a range of one day.
  it.each([
    ['2025-03-07', PERIOD.TODAY, 'today', true],
    ['2025-03-06', PERIOD.WORK_DAY, 'range', false],
  ])('starts with the business date %s', (date, selectedPeriod, Period, businessDateControl) => {
    expect(openOn(date).result.current).toMatchObject({
      selectedPeriod,
      businessDateControl,
      isInitialized: true,
      filter: { Period, FirstDate: date, LastDate: date },
    });
  });

  it('waits for the current business date instead of starting with a cached one', async () => {
    jest.spyOn(httpService, 'get').mockResolvedValue(answer({ businessDate: '2025-03-06T00:00:00' }));
    // The old `updatedAt` makes the entry stale, so the hook fetches on mount and must not start
    // with the 5th.
    queryClient.setQueryData(queryKeys.businessDate('b'), { date: '2025-03-05' }, { updatedAt: 1 });
    const { result } = renderQuery(() => useReportFilter({ branchId: 'b' }));
    expect(result.current.filter).toBeNull();
    await act(() => jest.advanceTimersByTimeAsync(1));
    expect(result.current).toMatchObject({
      selectedPeriod: PERIOD.WORK_DAY,
      filter: { Period: 'range', FirstDate: '2025-03-06', LastDate: '2025-03-06' },
    });
  });

  const changeDate = (businessDate: string | null) =>
    act(async () => {
      // A null date stores null as the data, which the hook reads as an empty business date.
      queryClient.setQueryData(queryKeys.businessDate('b'), businessDate && { date: businessDate });
      // Query observers are notified through a timer, so the clock has to move before the hook
      // sees the change.
      await jest.advanceTimersByTimeAsync(1);
    });

  it.each([null, '2025-03-07'])(
    'keeps the shown work day when the business date becomes %s',
    async (date) => {
      const { result } = openOn('2025-03-06');
      await changeDate(date);
      expect(result.current).toMatchObject({ businessDate: date ?? '', dateString: '06.03.2025' });
    },
  );

  it('offers the next work day where the reports stay open', async () => {
    const { result } = openOn('2025-03-06');
    jest.spyOn(httpService, 'get').mockResolvedValue(answer({ businessDate: '2025-03-07T00:00:00' }));
    // Long enough for the query to fetch again by itself. The shown day stays until the work day
    // is chosen again, which then uses the 7th.
    await act(() => jest.advanceTimersByTimeAsync(181_000));
    act(() => result.current.selectReportPeriod(PERIOD.WORK_DAY));
    expect(result.current.dateString).toBe('07.03.2025');
  });

  it('keeps a period that was chosen before the business date was known', async () => {
    // With no business date the hook chooses nothing, so the user's choice is the first filter and
    // the later date must not replace it.
    queryClient.setQueryData(queryKeys.businessDate('b'), null);
    const { result } = renderQuery(() => useReportFilter({ branchId: 'b' }));
    act(() => result.current.selectReportPeriod(PERIOD.YESTERDAY));
    await changeDate('2025-03-07');
    expect(result.current.dateString).toBe('06.03.2025');
  });

  it('applies a picked range', () => {
    const shown = openOn('2025-03-07');
    applyRange(shown);
    act(() => jest.advanceTimersByTime(100));
    expect(shown.result.current).toMatchObject({
      selectedPeriod: PERIOD.RANGE,
      dateString: '01.03.2025 - 05.03.2025',
      filter: { Period: 'range', FirstDate: '2025-03-01', LastDate: '2025-03-05' },
    });
  });

  // The timer is not cancelled; it checks the selected period when it fires. Choosing yesterday or
  // resetting the store on unmount changes that period, so the range is never stored.
  it('drops a pending range when another period is chosen or the screen closes', () => {
    const shown = openOn('2025-03-07');
    applyRange(shown);
    act(() => shown.result.current.selectReportPeriod(PERIOD.YESTERDAY));
    act(() => jest.advanceTimersByTime(100));
    expect(shown.result.current).toMatchObject({ dateString: '06.03.2025', rangeDates: null });

    applyRange(shown);
    shown.unmount();
    jest.advanceTimersByTime(100);
    expect(useReportStore.getState().rptReportFilter).toMatchObject({ filter: null, isInitialized: false });
  });
});

// Five buttons are pressed. Without the right only the work day calls back and the other four each
// raise an alert; with it all five call back, the last through the calendar callback.
it.each([
  { layout: 'default', hasRight: false, calls: [PERIOD.WORK_DAY], warnings: 4 },
  { layout: 'tabletMinimal', hasRight: false, calls: [PERIOD.WORK_DAY], warnings: 4 },
  {
    layout: 'default',
    hasRight: true,
    calls: [PERIOD.WORK_DAY, PERIOD.YESTERDAY, PERIOD.THIS_WEEK, PERIOD.THIS_MONTH, 'calendar'],
    warnings: 0,
  },
] as const)(
  'the $layout buttons follow the date right: $hasRight',
  ({ layout, hasRight, calls, warnings }) => {
    const alerts = hearAlerts();
    useRoleStore.setState({ roleUserRole: { ...allFlags(false), selectDateByReport: hasRight } });
    const called: unknown[] = [];
    render(
      <ReportPeriodSelectorInner
        layout={layout}
        selectedPeriod={PERIOD.TODAY}
        businessDateControl={false}
        dateString=""
        onSelectPeriod={(period) => called.push(period)}
        onCalendarPress={() => called.push('calendar')}
      />,
    );
    // `businessDateControl` is false, so the first button reads 'İş Günü'. Both layouts must offer
    // these same accessible names.
    for (const name of ['İş Günü', 'Dün', 'Bu Hafta', 'Bu Ay', 'Tarih aralığı seç']) {
      fireEvent.press(screen.getByRole('button', { name }));
    }
    expect(called).toEqual(calls);
    expect(alerts).toHaveLength(warnings);
  },
);
