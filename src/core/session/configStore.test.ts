/*
 * Checks how the configuration store reads work days and branch settings, and what it keeps when a
 * response is unusable or arrives after a change of branch. HTTP is replaced by a fixed answer.
 * The tests share one store, so some of them first clear what an earlier one left.
 */
import { httpService } from '../http/httpService';
import { type Branch, useBTMStore } from './btmStore';
import { useConfigStore } from './configStore';

const mockResponse = (data: unknown) =>
  jest.spyOn(httpService, 'get').mockResolvedValue({ success: true, status: 200, data });

// The first body loses its time part and its numeric openedAt, and isOpen defaults to true. In the
// second, businessDate is a number, so date is used. A body without a date and a missing body give
// different messages.
test.each([
  [
    { businessDate: '2025-03-01T00:00:00', openedAt: 5 },
    { date: '2025-03-01', isOpen: true },
  ],
  [
    { businessDate: 20250301, date: '2025-03-01', isOpen: false, openedAt: '08:00' },
    { date: '2025-03-01', isOpen: false, openedAt: '08:00' },
  ],
  [{ isOpen: true }, 'İş tarihi formatı geçersiz'],
  [null, 'İş tarihi alınamadı'],
])('the work day %j is read as %j', async (body, expected) => {
  mockResponse(body);
  const { fetchConfigBusinessDate, setConfigBusinessDate } = useConfigStore.getState();
  // Without this, the day stored by an earlier row would still be there when a rejected body is
  // expected to leave null.
  setConfigBusinessDate(null);
  const businessDate = await fetchConfigBusinessDate();
  const isKnown = typeof expected === 'object';
  expect(useConfigStore.getState()).toMatchObject({
    configBusinessDate: isKnown ? expected : null,
    configError: isKnown ? null : expected,
    configOnboardingStatus: { createStatus: !isKnown },
    configLoading: false,
  });
  expect(businessDate).toEqual(isKnown ? expected : null);
});

test.each([
  [{ generalSettings: { closingTime: '' } }, false],
  [{ generalSettings: {} }, true],
  [undefined, true],
])('a branch with settings %j is set up: %s', async (settings, isCompleted) => {
  mockResponse({ branchId: 'b1', settings });
  await useConfigStore.getState().fetchConfigBranchSettings();
  expect(useConfigStore.getState().configOnboardingStatus.isCompleted).toBe(isCompleted);
  expect(useConfigStore.getState().configBranchSettings).toMatchObject({ usedVats: [], tableSettings: {} });
});

test('branch settings that the cloud refuses with status 200 are an error', async () => {
  useConfigStore.getState().clearConfig();
  mockResponse({ data: null, message: 'Şube kapalı' });
  expect(await useConfigStore.getState().fetchConfigBranchSettings()).toBeNull();
  expect(useConfigStore.getState()).toMatchObject({
    configBranchSettings: null,
    configError: 'Şube kapalı',
  });
});

test('a late response for the previous branch is ignored', async () => {
  const { clearConfig, fetchConfigBranchSettings, fetchConfigBusinessDate } = useConfigStore.getState();
  useBTMStore.setState({ selectedBranch: { id: 'b1' } as Branch });
  clearConfig();
  // Has both a branchId and a date, so either action would accept it, and only the change of
  // branch can keep the results out.
  mockResponse({ branchId: 'b1', date: '2025-03-01' });
  // Both requests start while b1 is selected and aren't awaited yet, so b2 is selected before
  // either answer is stored.
  const late = [fetchConfigBranchSettings(), fetchConfigBusinessDate()];
  useBTMStore.setState({ selectedBranch: { id: 'b2' } as Branch });
  await Promise.all(late);
  expect(useConfigStore.getState()).toMatchObject({ configBranchSettings: null, configBusinessDate: null });
});

test('another branch starts with an empty configuration but in the same mode', () => {
  const { setConfigSandboxMode, setConfigOnboardingStatus, clearConfig } = useConfigStore.getState();
  setConfigSandboxMode(true);
  setConfigOnboardingStatus({ isCompleted: true });
  clearConfig();
  expect(useConfigStore.getState()).toMatchObject({
    configBranchSettings: null,
    configOnboardingStatus: { createStatus: false, isCompleted: false },
    configSandboxMode: true,
  });
});
