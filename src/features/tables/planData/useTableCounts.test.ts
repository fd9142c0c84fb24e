/*
 * Checks the colour and the legend counts of six tables under three time-out settings. The
 * settings go through the real config store, and the table stamps are made relative to the current
 * time, so no fake clock is needed.
 */
import { renderHook } from '@testing-library/react-native';
import { type BranchSettings, useConfigStore } from '@/core/session/configStore';
import type { SalesTable } from '@/data/tables/tableTypes';
import { useTableCounts } from './useTableCounts';

const COLORS = { generalTableColor: 'general', timeoutTableColor: 'timeout', lockedTableColor: 'locked' };

/** Server stamps are three hours behind the local wall clock. */
function minutesAgo(minutes: number): string {
  // The 180 minutes are the three-hour lag, so 25 minutes ago is stamped 205 minutes back.
  const stamp = new Date(Date.now() - (minutes + 180) * 60_000);
  // Shifting by the zone offset makes toISOString print local digits, and the slice drops the Z.
  // At 15:00 in UTC+3, minutesAgo(25) gives 11:35.
  return new Date(stamp.getTime() - stamp.getTimezoneOffset() * 60_000).toISOString().slice(0, 23);
}

const occupied = (fields: Partial<SalesTable>): SalesTable => ({
  id: 't',
  name: '1',
  currentTicketId: 'a',
  ...fields,
});

const TABLES = [
  occupied({ currentTicketId: null, lastUpdatedDate: minutesAgo(90) }),
  occupied({ lastUpdatedDate: minutesAgo(25) }),
  occupied({ lastUpdatedDate: 'unreadable' }),
  occupied({ lastUpdatedDate: minutesAgo(30) }),
  occupied({ isTicketLocked: true }),
  occupied({ isTicketLocked: true, lastUpdatedDate: minutesAgo(90) }),
];

// A setting of 0 uses the default, which the 30-minute table reaches and the 25-minute one does
// not; -1 turns time-outs off. In the first row 5 occupied tables less 2 locked and 2 timed out
// leave 1.
test.each([
  { minutes: 0, colors: 'transparent general general timeout locked timeout', general: 1, timedOut: 2 },
  { minutes: 20, colors: 'transparent timeout general timeout locked timeout', general: 0, timedOut: 3 },
  { minutes: -1, colors: 'transparent general general general locked locked', general: 3, timedOut: 0 },
])('colours and counts with a time-out setting of $minutes', ({ minutes, colors, general, timedOut }) => {
  const generalSettings = { ...COLORS, tableColorChangingTime: minutes };
  useConfigStore.getState().setConfigBranchSettings({ generalSettings } as BranchSettings);
  const { getBackgroundColor, tableCounts } = renderHook(() => useTableCounts(TABLES)).result.current;
  expect(TABLES.map(getBackgroundColor).join(' ')).toBe(colors);
  expect(tableCounts).toEqual({
    generalTableCount: general,
    emptyTableCount: 1,
    timeOutTableCount: timedOut,
    lockedTableCount: 2,
  });
});
