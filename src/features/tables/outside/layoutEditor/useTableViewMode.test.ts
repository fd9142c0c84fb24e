/*
 * Checks how the view mode hook reads, saves and toggles the configuration, using the real stores
 * and query client with HTTP calls mocked. renderViewMode separates the two copies that matter:
 * the settings text this device holds in the config store, and the settings the server returns
 * when a save reads them again. Assertions compare the body of the PUT, the local text and the
 * hook's state, since after a failure these may differ on purpose.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { act, renderHook } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { toBranchSettings, useConfigStore } from '@/core/session/configStore';
import { DEFAULT_TABLE_VIEW_CONFIG, TableScreenMode } from '@/data/tables/tableViewTypes';
import { useTableViewMode } from './useTableViewMode';

const CUSTOM = { ...DEFAULT_TABLE_VIEW_CONFIG, mode: TableScreenMode.Custom };
/**
 * Settings that are on the server but not in the local store; they must turn up unchanged in the
 * PUT body.
 */
const STORED = { generalSettings: { closingTime: '04:00' }, automaticReport: { isEnabled: true } };

afterEach(() => {
  jest.restoreAllMocks();
  // The query client is shared too, so a seeded or invalidated entry would otherwise reach the
  // next test.
  queryClient.clear();
});

/**
 * The argument fills the local text alone; the mocked server reply carries no table settings
 * unless a test replaces it.
 */
function renderViewMode(tableSettings?: string) {
  useAuthCoreStore.setState({ authBranchId: 'kadikoy' });
  useConfigStore.setState({
    configBranchSettings: toBranchSettings({
      branchId: 'kadikoy',
      settings: { generalSettings: { tableSettings } },
    }),
  });
  jest.spyOn(httpService, 'get').mockResolvedValue(answer({ settings: STORED }));
  const put = jest.spyOn(httpService, 'put').mockResolvedValue(answer());
  return { put, result: renderHook(useTableViewMode).result };
}

const storedText = () => useConfigStore.getState().configBranchSettings?.generalSettings.tableSettings;

// Text without a mode gives mode 0, but the configuration is kept as parsed and not filled up with
// defaults. The text 'null' is valid JSON, yet still ends in the default.
test.each([
  [undefined, 0, DEFAULT_TABLE_VIEW_CONFIG],
  ['{broken', 0, DEFAULT_TABLE_VIEW_CONFIG],
  ['null', 0, DEFAULT_TABLE_VIEW_CONFIG],
  ['{"gridSize":10}', 0, { gridSize: 10 }],
  ['{"mode":2}', 2, { mode: 2 }],
])('reads the stored text %s', (text, viewMode, config) => {
  const { current } = renderViewMode(text).result;
  expect([current.viewMode, current.config]).toEqual([viewMode, config]);
});

test('saves the configuration and keeps the other branch settings', async () => {
  const { result, put } = renderViewMode();
  // Seeds a cache entry, because without one there would be no query state whose invalidation
  // could be checked.
  queryClient.setQueryData(['branchConfig', 'kadikoy'], {});
  await act(async () => expect(await result.current.saveSettings(CUSTOM)).toBe(true));

  const tableSettings = JSON.stringify(CUSTOM);
  expect(put.mock.lastCall?.[1]).toEqual({
    ...STORED,
    generalSettings: { closingTime: '04:00', tableSettings },
  });
  expect(storedText()).toBe(tableSettings);
  expect(result.current).toMatchObject({ isCustomMode: true, isLoading: false });
  expect(queryClient.getQueryState(['branchConfig', 'kadikoy'])?.isInvalidated).toBe(true);
});

// The local text has table a at x 10, while the server by now has 90. The caller changed nothing
// but the mode, so the merged result must be mode 2 with x 90; writing the local configuration as
// it is would bring back 10.
test.each<[string, (view: ReturnType<typeof useTableViewMode>) => Promise<unknown>]>([
  ['toggle', (view) => view.toggleViewMode()],
  ['save', (view) => view.saveSettings({ ...view.config, mode: TableScreenMode.Custom })],
])('a %s keeps the layout that another till has saved since', async (_, change) => {
  const layout = (x: number) => ({
    positions: [
      { tableId: 'a', x },
      { tableId: 'b', x: 5 },
    ],
  });
  const config = (mode: number, x: number) => JSON.stringify({ mode, customizations: { salon: layout(x) } });
  const { result, put } = renderViewMode(config(0, 10));
  const settings = { generalSettings: { tableSettings: config(0, 90) } };
  // Replaced after rendering, so the hook has already adopted the older layout when the server's
  // copy differs.
  jest.spyOn(httpService, 'get').mockResolvedValue(answer({ settings }));
  await act(() => change(result.current));
  expect(put.mock.lastCall?.[1]).toMatchObject({ generalSettings: { tableSettings: config(2, 90) } });
  expect(storedText()).toBe(config(2, 90));
});

test('a toggle is announced and stays in effect although its save fails', async () => {
  // Mode 1 is neither of the two modes that toggling switches between, and it goes to 0 first.
  const { result, put } = renderViewMode('{"mode":1}');
  const listener = jest.fn();
  const subscription = DeviceEventEmitter.addListener('viewModeChanged', listener);
  put.mockResolvedValueOnce(noAnswer);
  await act(result.current.toggleViewMode);
  subscription.remove();
  expect(listener).toHaveBeenCalledWith({ detail: { mode: 0 } });
  // The screen has moved to 0 while the local text still says 1, because the text follows
  // successful saves.
  expect([result.current.viewMode, storedText()]).toEqual([0, '{"mode":1}']);

  // Starts from the unsaved mode 0, hence 2; this time the save works and the text catches up.
  await act(result.current.toggleViewMode);
  expect([result.current.viewMode, storedText()]).toEqual([2, '{"mode":2}']);
});

test.each([
  ['there is no branch', () => useAuthCoreStore.setState({ authBranchId: null })],
  ['the branch settings were never read', () => useConfigStore.setState({ configBranchSettings: null })],
  ['the read before the save fails', () => jest.spyOn(httpService, 'get').mockResolvedValue(noAnswer)],
])('writes nothing when %s', async (_, arrange) => {
  const { result, put } = renderViewMode();
  // The void operator discards the return value, so act gets a plain synchronous callback.
  act(() => void arrange());
  await act(async () => expect(await result.current.saveSettings(CUSTOM)).toBe(false));
  // The toggle takes its own path to the server, so it has to stop under the same conditions.
  await act(result.current.toggleViewMode);
  expect(put).not.toHaveBeenCalled();
});

test('does not apply a save to the branch that was chosen meanwhile', async () => {
  const { result } = renderViewMode();
  await act(async () => {
    // Not awaited yet: the branch must change while the request is under way.
    const saving = result.current.saveSettings(CUSTOM);
    useAuthCoreStore.setState({ authBranchId: 'besiktas' });
    await saving;
  });
  // Neither the mode nor the text of the first branch may show up under the second.
  expect([result.current.isSimpleMode, storedText()]).toEqual([true, undefined]);
});
