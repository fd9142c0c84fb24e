/*
 * Checks the integration store: how records turn into derived flags, what a failed or late load
 * leaves behind, and what the end of a session clears. Records hold their settings as JSON text,
 * so several cases feed in text that is malformed or has an unexpected shape.
 */
import { answer, refusal } from '@dev/testing/answers';
import { httpService } from '@/core/http/httpService';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { watchSession } from '@/core/session/sessionEvents';
import { invalidateIntegrations } from '@/data/invalidations';
import { useIntegrationCoreStore } from './integrationCoreStore';

const store = useIntegrationCoreStore.getState;
const records = [{ isActive: true, value: '{"isEnable":true}' }];

beforeEach(() => useIntegrationCoreStore.setState(useIntegrationCoreStore.getInitialState()));

// The record itself must be active and at least one entry of its value enabled. Both spellings of
// the flag count, but the text "true" does not.
test.each([
  [true, '{"isEnable":true}', true],
  [true, '[{"IsEnabled":false},{"IsEnabled":true}]', true],
  [false, '{"isEnable":true}', false],
  [true, '{"isEnable":"true"}', false],
  [true, 'null', false],
  [true, 'not json', false],
])('a record with isActive %s and the value %s counts as active: %s', (isActive, value, expected) => {
  store().setIntIntegrations([{ isActive, value }]);
  expect(store().intHasActiveIntegration).toBe(expected);
});

// One null entry makes the whole record unreadable, so store 8 is missing from the result. An
// empty entry is kept with default values, and a record can be recognised by
// integrationCompanyType as well as by code.
test('Iletmen entries come from every readable Iletmen record, active or not', () => {
  store().setIntIntegrations([
    { code: 'Iletmen', isActive: false, value: '[{"isEnable":true,"storeId":"7"},{}]' },
    { code: 'Iletmen', value: 'not json' },
    { code: 'Iletmen', value: '[{"storeId":"8"},null]' },
    { code: 'Pavo', value: '{"storeId":"9"}' },
    { integrationCompanyType: 'Iletmen', value: '{"storeId":"10","defaultPreparationTime":20}' },
  ]);
  expect(store().intIletmenIntegrations).toEqual([
    { isEnable: true, storeId: '7' },
    { isEnable: false, storeId: '' },
    { isEnable: false, storeId: '10', defaultPreparationTime: 20 },
  ]);
});

test.each([
  [refusal('Yetki yok'), 'Yetki yok'],
  [answer(null), 'Entegrasyonlar alınamadı'],
])('a failed load keeps the records', async (response, intError) => {
  // The one-time value is used first: the first load gets the records and the second gets the
  // failing response. Invalidating before each load keeps a cached result from answering instead.
  jest.spyOn(httpService, 'get').mockResolvedValue(response).mockResolvedValueOnce(answer(records));
  invalidateIntegrations();
  await store().fetchIntIntegrations();
  invalidateIntegrations();
  await store().fetchIntIntegrations();
  expect(store()).toMatchObject({
    intIntegrations: records,
    intHasActiveIntegration: true,
    intLoading: false,
    intError,
  });
});

test('records that arrive after a branch switch are dropped', async () => {
  jest.spyOn(httpService, 'get').mockResolvedValueOnce(answer(records));
  // The load notes its branch before its first await, so the switch on the next line happens while
  // the request is pending. Loading must still end.
  const loading = store().fetchIntIntegrations();
  useAuthCoreStore.setState({ authBranchId: 'other' });
  await loading;
  expect(store()).toMatchObject({ intIntegrations: [], intLoading: false });
});

test('no platform credentials outlive the session', () => {
  // Signed in first, so that the logout below ends a live session.
  useAuthCoreStore.setState({ authIsAuthenticated: true });
  const stopWatching = watchSession();
  store().setIntIntegrations(records);
  store().setGetirAuth('key', { token: 'token', restaurantId: 'r1' });
  useAuthCoreStore.getState().authLogout();
  stopWatching();
  expect(store().intIntegrations).toEqual([]);
  expect(store().getirAuthByKey).toEqual({});
});
