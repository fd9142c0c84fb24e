/*
 * Tests the log viewer through its hook and the real store, with the log service's `getAll` and
 * the copy function replaced. `openViewer` mounts the hook, waits for the first load and returns
 * helpers to type a password and to watch copies and alerts. The cases cover filtering, refused
 * passwords, copying, empty logs, the reset on unmount and the time format.
 */
import { hearAlerts } from '@dev/testing/hearAlerts';
import { act, renderHook } from '@testing-library/react-native';
import { buildSettings } from '@/core/config/buildSettings';
import { type LogEntry, logService } from '@/core/log/logService';
import { filterLogs } from './filterLogs';
import { formatTimestamp } from './logFormats';
import { useLogViewerStore } from './logViewerStore';
import { useLogViewer } from './useLogViewer';

const PASSWORD = '0123456789';
const timestamp = '2025-03-04T09:15:27.120Z';
/**
 * The three entries differ in the kind of data they carry: none, a plain string and an object.
 */
const ENTRIES: LogEntry[] = [
  { id: 'a', timestamp, level: 'warn', category: 'Printer', message: 'Paper out', data: null },
  { id: 'b', timestamp, level: 'info', category: 'Printer', message: 'Sent', data: 'Bar' },
  { id: 'c', timestamp, level: 'info', category: 'User', message: 'Login', data: { name: 'İsmail' } },
];

beforeEach(() => {
  // The timer that ends the shake then does not run on its own during a test.
  jest.useFakeTimers();
  buildSettings.logViewerPassword = PASSWORD;
});
afterEach(() => jest.restoreAllMocks());

async function openViewer(entries = ENTRIES) {
  jest.spyOn(logService, 'getAll').mockResolvedValue(entries);
  const copy = jest.fn(async (_text: string) => {});
  const { result, unmount } = renderHook(() => useLogViewer(copy));
  // Lets the pending load settle, so the entries are in the store before a test acts.
  await act(async () => {});
  // Reading this once is enough for the handlers, which keep their identity, but `filteredEntries`
  // would be out of date after a change.
  const viewer = result.current;
  const enter = (password: string) =>
    act(() => {
      viewer.handlePasswordInput(password);
      return viewer.handlePasswordConfirm();
    });
  return { viewer, copy, enter, unmount, alerts: hearAlerts() };
}

// "ismail" finds "İsmail" inside the object's data, which shows that both sides are folded. "null"
// finds nothing, because absent data is searched as an empty text, not as the word.
test.each([
  [{ searchText: '  ' }, 'abc'],
  [{ searchText: 'ismail' }, 'c'],
  [{ searchText: 'PRINTER' }, 'ab'],
  [{ searchText: 'out ' }, ''],
  [{ searchText: 'null' }, ''],
  [{ category: 'Printer', level: 'info' }, 'b'],
])('the filter %j keeps "%s"', (filter, ids) => {
  const kept = filterLogs(ENTRIES, { category: null, searchText: '', ...filter });
  expect(kept.map(({ id }) => id).join('')).toBe(ids);
});

// The rows are a wrong last digit, a build without a password, and that same build with nothing
// typed, where equal empty strings must still not pass.
test.each([
  [PASSWORD, '0123456780', 'Hatalı şifre girdiniz'],
  ['', PASSWORD, 'Hatalı şifre girdiniz'],
  ['', '', 'Lütfen şifre giriniz'],
])('with the password "%s", typing "%s" clears nothing', async (password, typed, toast) => {
  buildSettings.logViewerPassword = password;
  const clear = jest.spyOn(logService, 'clear');
  const { viewer, enter, alerts } = await openViewer();
  viewer.handleClearLogsClick();
  await enter(typed);
  expect(alerts).toEqual([toast]);
  expect(clear).not.toHaveBeenCalled();
  // A refusal keeps the prompt open for another try, with the field emptied.
  expect(useLogViewerStore.getState()).toMatchObject({ logPasswordModalOpen: true, logPasswordValue: '' });
});

test('copying all applies the category but not the level', async () => {
  const { viewer, copy, enter } = await openViewer();
  act(() => {
    viewer.handleCategorySelect('Printer');
    viewer.handleLevelSelect('warn');
    viewer.handleCopyAllClick();
  });
  // The dash and the space are dropped on input, which leaves the ten digits of `PASSWORD`.
  await enter('01234-56789 ');
  // The INFO entry is copied although only `warn` is selected, and the `User` entry is left out by
  // the category.
  expect(copy.mock.calls).toEqual([
    [`[${timestamp}] [WARN] [Printer] Paper out\n\n[${timestamp}] [INFO] [Printer] Sent "Bar"`],
  ]);
});

test('an empty log and a failed share are reported', async () => {
  const { viewer, copy, enter, alerts } = await openViewer([]);
  // The right password is entered each time, so both messages come from the actions themselves and
  // not from the prompt.
  for (const open of [viewer.handleCopyAllClick, viewer.handleClearLogsClick]) {
    open();
    await enter(PASSWORD);
  }
  copy.mockRejectedValue(new Error('No activity found'));
  await viewer.handleCopyEntry(ENTRIES[0]!);
  expect(alerts).toEqual(['Kopyalanacak log bulunamadı', 'Silinecek log bulunamadı', 'Kopyalama başarısız']);
});

test('leaving the viewer forgets the typed password and the filters', async () => {
  const { viewer, unmount } = await openViewer();
  act(() => viewer.handleSearchChange('x'));
  viewer.handlePasswordInput(PASSWORD);
  unmount();
  expect(useLogViewerStore.getState()).toMatchObject({ logPasswordValue: '', logSearchText: '' });
});

// The date is built from local parts and passed on in UTC, so the expected text holds in any time
// zone.
test('a time stamp is shown in local time, or unchanged if it is not a date', () => {
  expect(formatTimestamp(new Date(2025, 2, 4, 9, 5, 7).toISOString())).toBe('04.03.2025 09:05:07');
  expect(formatTimestamp('x')).toBe('x');
});
