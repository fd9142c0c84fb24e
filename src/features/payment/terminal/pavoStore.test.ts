/*
 * Exercises the terminal store against mocked storage and a mocked fetch, so real store actions,
 * request handling and response parsing run together. The first test seeds storage, lets the store
 * load it and checks what is written back. The later group resets the state before each case to
 * one active terminal called "old", queues a response and checks both the returned value and the
 * fields that the action leaves behind.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { waitFor } from '@testing-library/react-native';
import { apiConfigService } from '@/core/config/apiConfigService';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { usePavoStore } from './pavoStore';
import type { IntegrationLog, PavoSettings } from './pavoTypes';

/**
 * Called afresh for each check, because getState returns a snapshot that later updates do not
 * change.
 */
const pavo = usePavoStore.getState;
/**
 * DeviceId defaults to the serial number. Passing it separately models a terminal whose serial
 * number changed while its identity did not.
 */
const terminal = (SerialNumber: string, IsEnabled = true, DeviceId = SerialNumber) =>
  ({ SerialNumber, IsEnabled, DeviceId }) as PavoSettings;
const token = { accessToken: 'secret-token', refreshToken: '', expirationDate: '' };
const cloud = jest.spyOn(globalThis, 'fetch');
/**
 * Queues a response for one request. A string body goes out unquoted, which is how the '<html>'
 * case yields a body that is not JSON.
 */
const mockResponse = (body: unknown, status = 200) =>
  cloud.mockResolvedValueOnce(
    new Response(typeof body === 'string' ? body : JSON.stringify(body), { status }),
  );

test('persists the terminal, its counter and the pending payment, but no other sale data', async () => {
  const pavoPendingPayment = { orderNo: 'o1', ticketId: 't1', timestamp: '2027-03-01T09:00:00.000Z' };
  const kept = { pavoInfo: terminal('A'), pavoPairingStatus: true, pavoAllDevices: [], pavoPendingPayment };
  const record = { state: { ...kept, pavoDevicePairingCount: 41 }, version: 0 };
  // The record is encoded twice, matching the format read back below with two JSON.parse calls. It
  // has to be in storage before initializeStorage runs, or there is nothing to load.
  await AsyncStorage.setItem('zuvori-pavo', JSON.stringify(JSON.stringify(record)));
  initializeStorage(nativeStorageAdapter);
  await waitFor(() => expect(pavo()).toMatchObject(record.state));

  pavo().setPavoIntegrationLog({ jwtToken: 'Bearer secret-token' } as IntegrationLog);
  pavo().pavoIncrementPairingCount();
  await waitFor(async () => {
    const stored = JSON.parse(JSON.parse((await AsyncStorage.getItem('zuvori-pavo')) ?? '""'));
    // toEqual rejects extra keys, so a log or any other sale field reaching storage fails here.
    // The counter went from 41 to 42.
    expect(stored.state).toEqual({ ...kept, pavoDevicePairingCount: 42 });
  });
});

describe('loading the terminals of the branch', () => {
  beforeEach(() => {
    apiConfigService.getConfig().SERVER_INTEGRATIONS = 'https://cloud.test/integrations/v1/';
    // Drops leftover queued responses and the call count, on which the test without a session
    // relies.
    cloud.mockReset();
    useAuthCoreStore.setState({ authToken: token });
    pavo().pavoClearState();
    pavo().setPavoInfo(terminal('old'));
  });

  test.each([
    [
      'the first enabled one is paid with',
      { data: [terminal('A', false), terminal('B'), terminal('C')] },
      'B',
      true,
    ],
    [
      'the active one stays active, with its new address',
      { data: [terminal('A'), { ...terminal('old'), IpAddress: '10.0.0.9' }] },
      'old',
      true,
    ],
    [
      'the active one stays active, with its corrected serial number',
      { data: [terminal('A'), terminal('new', true, 'old')] },
      'new',
      true,
    ],
    ['a disabled one does not', { data: [terminal('A'), terminal('old', false)] }, 'A', true],
    ['without an enabled one the till keeps its own', [terminal('A', false)], 'old', false],
    ['an empty list is valid', { data: [] }, 'old', false],
  ])('%s', async (_rule, body, active, paired) => {
    mockResponse(body);
    const devices = Array.isArray(body) ? body : body.data;
    expect(await pavo().pavoFetchSettings()).toEqual(devices);
    expect(pavo()).toMatchObject({
      pavoAllDevices: devices,
      pavoPairingStatus: paired,
      pavoIsLoading: false,
    });
    // Compares with the record from the response, so the active terminal must also take over
    // changed fields such as IpAddress. When none is chosen, the terminal set beforehand must be
    // unchanged.
    const stored = devices.find(({ SerialNumber }) => SerialNumber === active);
    expect(pavo().pavoInfo).toEqual(paired ? stored : terminal(active));
  });

  // The server's own message wins, then the action's fallback text. An unreadable body or a data
  // value that is not a list gives the connection error, even with status 200.
  test.each([
    ['Yetkiniz yok', { message: 'Yetkiniz yok' }, 403],
    ['Pavo ayarları alınamadı', {}, 500],
    ['Bağlantı hatası. Lütfen tekrar deneyin.', '<html>', 502],
    ['Bağlantı hatası. Lütfen tekrar deneyin.', { data: 'none' }, 200],
  ])('a failed read reports "%s" and keeps the terminals', async (text, body, status) => {
    mockResponse(body, status);
    expect(await pavo().pavoFetchSettings()).toBeNull();
    expect(pavo()).toMatchObject({ pavoError: text, pavoIsLoading: false, pavoInfo: terminal('old') });
  });

  test('sends no request without a session', async () => {
    useAuthCoreStore.setState({ authToken: null });
    expect(await pavo().pavoSyncInfoRequest({ ticketId: 't1', number: '7' })).toBe(false);
    expect(pavo().pavoError).toBe('Token bulunamadı');
    expect(cloud).not.toHaveBeenCalled();
  });

  // The first response carries a record, which replaces A in its place. The second has no data, so
  // the settings that were sent are stored; C is not in the list yet and goes to the end.
  test('saving a terminal replaces its previous record', async () => {
    pavo().setPavoAllDevices([terminal('A'), terminal('B')]);
    const saved = { ...terminal('A'), PackageName: 'com.example.pay' };
    mockResponse({ data: saved });
    await pavo().pavoSaveSettings(terminal('A'));
    mockResponse({});
    await pavo().pavoSaveSettings(terminal('C'));
    expect(pavo()).toMatchObject({
      pavoAllDevices: [saved, terminal('B'), terminal('C')],
      pavoInfo: terminal('C'),
    });
  });
});
