/*
 * Drives the Pavo device dialog through its visible texts and checks what is saved, what the Pavo
 * store holds and which messages appear. The helper open seeds that store, renders the dialog over
 * a single Pavo record and returns a reader for the saved lists. The terminal is a mocked port and
 * the integration requests get prepared answers. Stores, query cache and mocks are shared by the
 * whole module, so the hooks around each test put them back, and open has to run before a test
 * acts.
 */
import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { chooseCardAction, pressText, renderSettingsPage, settle } from '@dev/testing/renderSettingsPage';
import { fireEvent, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { registerSandboxModeProvider } from '@/core/http/demoMode';
import { setPavoPlatformAdapter } from '@/core/ports/pavoPlatform';
import { queryClient } from '@/core/query/queryClient';
import { useBTMStore } from '@/core/session/btmStore';
import { pavoCloud } from '@/data/integrations/providers/pavoCloud';
import { defaultPavoSettings } from '@/features/payment/terminal/model/pavoDefaults';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import type { PavoPendingPayment, PavoSettings } from '@/features/payment/terminal/pavoTypes';
import { showMessage } from '@/ui/feedback/showMessage';
import { createIntegrationSettingsFields } from '../store/integrationSettingsFields';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { PavoDevicesModalInner } from './PavoDevicesModal';

// Results of pairing and printing arrive here, while those of saving, choosing and deleting arrive
// in alerts.
jest.mock('@/ui/feedback/showMessage', () => ({ showMessage: jest.fn() }));
jest.mock('@/core/native/files/captureView', () => ({
  // A whole data URL, although the image test expects just the part after the comma to be sent.
  captureView: async () => 'data:image/png;base64,UE5H',
}));

/**
 * Id and serial number are equal, so a test can find a card by the id it gave. The changes are
 * spread last and override the rest.
 */
const device = (id: string, changes?: Partial<PavoSettings>): PavoSettings => ({
  ...defaultPavoSettings,
  DeviceId: id,
  SerialNumber: id,
  IpAddress: '10.0.0.1',
  PackageName: 'com.example.pay',
  IsWebEnable: true,
  ...changes,
});
const [A, B, C] = [device('A'), device('B'), device('C')];
/**
 * Cast from a single field, as the tests check merely that it survives.
 */
const PENDING = { orderNo: 'order-1' } as PavoPendingPayment;
const port = { isAvailable: () => true, sendRequest: jest.fn(), networkPing: jest.fn() };
/**
 * Kept as a function: each pavo() call reads the state of that moment, not the one before the
 * action.
 */
const pavo = usePavoStore.getState;
/**
 * The labels of these fields end in an asterisk, added here so that the tests can pass the plain
 * name.
 */
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(`${label} *`), text);
let alerts: string[];

/**
 * The counter starts at 7, which sets an untouched counter apart from one that advanced to 8 or
 * was reset. stored may be any JSON value, such as {} for a record without a list, and an entry in
 * responses replaces the default answer with the same key.
 */
function open(stored: unknown, active: PavoSettings | null = null, responses = {}) {
  usePavoStore.setState({ pavoInfo: active, pavoDevicePairingCount: 7, pavoPendingPayment: PENDING });
  const ref = createRef<{ runImagePrintTest: () => Promise<void> }>();
  const records = [{ integrationCompanyType: 'Pavo', value: JSON.stringify(stored) }];
  const writes = renderSettingsPage(
    <PavoDevicesModalInner
      ref={ref}
      visible
      allIntegrations={records}
      onSave={jest.fn()}
      onClose={jest.fn()}
    />,
    { 'GET integrations': () => answer(records), ...responses },
  );
  // The value in a request body is JSON text itself. Parsing it makes each save one device list,
  // so saved()[1] is the second save.
  const saved = () => writes.map(([, body]) => JSON.parse((body as { value: string }).value));
  return { saved, ref };
}

/**
 * Enters three fields and leaves the others as the form presets them.
 */
async function addDevice(serial: string) {
  await pressText('Yeni Cihaz Ekle');
  await pressText('Gelişmiş Ayarlar');
  type('Seri Numarası', serial);
  type('Cihaz Adresi', '10.0.0.2');
  type('Paket Adı', 'com.example.pay');
  await pressText('Kaydet');
}

beforeEach(() => {
  alerts = hearAlerts();
  jest.spyOn(console, 'info').mockImplementation();
  jest.mocked(showMessage).mockClear();
  // mockReset also drops implementations that an earlier test installed, so each test starts with
  // a terminal that answers.
  port.sendRequest.mockReset().mockResolvedValue({ success: true, data: {} });
  port.networkPing.mockReset().mockResolvedValue({ success: true, isReachable: true });
  setPavoPlatformAdapter(port);
  useBTMStore.setState({ selectedBranch: null });
  // The demo test switches this on, and the provider would stay registered for the tests after it.
  registerSandboxModeProvider(() => false);
  useIntegrationSettingsStore.setState(createIntegrationSettingsFields());
});
// Cached records would otherwise answer the next test's query.
afterEach(() => queryClient.clear());

// Columns: the stored value, the device active before opening, and the one expected afterwards. B
// stored under the address "new" moves the active B there, but a stored IsPartial does not reach
// it.
test.each([
  ['no list keeps the active device', {}, B, B],
  ['without an active device chooses none', [A], null, null],
  ['takes over a new address', [A, device('B', { IpAddress: 'new' })], B, device('B', { IpAddress: 'new' })],
  ['ignores other changes', [A, device('B', { IsPartial: true })], B, B],
])('opening: %s', (_name, stored, active, expected) => {
  open(stored, active);
  expect(pavo().pavoInfo).toEqual(expected);
});

// GET keeps answering with A alone, so N1 can be in the second save only if the dialog remembers
// its own first save.
test('new devices are appended, also before the records are refetched', async () => {
  const { saved } = open([A], A);
  await addDevice('N1');
  await addDevice('N2');
  const added = {
    DeviceId: expect.stringMatching(/^pavo_\d+_[0-9a-z]+$/),
    IsWebEnable: true,
    CardReadTimeout: 30,
  };
  // toMatchObject compares the length of arrays too: exactly three devices, in this order.
  expect(saved()[1]).toMatchObject([A, { ...added, SerialNumber: 'N1' }, { ...added, SerialNumber: 'N2' }]);
  expect(pavo().pavoInfo).toEqual(A);
});

// B is the second row, so a form opened on the wrong device would show up in the saved list. The
// press on the mobile option and the first three presses of Kaydet are each refused for a
// different reason, and the fourth press saves.
test('an edit opens its own row, is checked, and reaches the till once saved', async () => {
  const mobile = device('A', { IsTerminalEnable: true });
  const { saved } = open([mobile, B], B);
  await chooseCardAction('B', 'Düzenle');
  await pressText('Mobil Uygulama Üzerinden Kullan');
  await pressText('Gelişmiş Ayarlar');
  type('Kart Okuma Süresi (saniye)', '');
  await pressText('Kaydet');
  // Characters that are not digits are dropped, so 4x5 ends up as the number 45.
  type('Kart Okuma Süresi (saniye)', '4x5');
  // Wrong because it has three groups instead of four. Scheme and port are accepted, as the next
  // address shows.
  type('Cihaz Adresi', 'http://10.0.0:4567');
  await pressText('Kaydet');
  type('Cihaz Adresi', 'http://10.0.0.5:4567');
  type('Seri Numarası', 'A');
  await pressText('Kaydet');
  type('Seri Numarası', 'B');
  await pressText('Kaydet');

  expect(alerts).toEqual([
    'A numaralı cihazda "Mobil Uygulama Üzerinden Kullan" ayarı zaten aktif.',
    'Lütfen tüm zorunlu alanları doldurun.',
    'IP adresi 192.168.1.100 gibi yazılmalıdır.',
    'Bu seri numarası başka bir cihazda kullanılıyor.',
    'PAVO entegrasyon ayarları başarıyla kaydedildi.',
  ]);
  // One entry in all: the refused attempts wrote nothing, and A went back unchanged.
  expect(saved()).toEqual([[mobile, { ...B, CardReadTimeout: 45, IpAddress: 'http://10.0.0.5:4567' }]]);
  expect(pavo().pavoInfo?.CardReadTimeout).toBe(45);
});

// The last two columns are the active device and the counter expected afterwards. B is active each
// time: with A and C left, A takes over and the counter stays 7; with none left, the device is
// null and the counter 1.
test.each([
  ['the chosen device activates the first that remains', [A, B, C], {}, A, 7],
  ['the last device clears all but the pending payment', [B], {}, null, 1],
  ['with a refused save changes nothing', [B], { 'PATCH integrations': () => refusal() }, B, 7],
])('deleting %s', async (_name, stored, responses, pavoInfo, pavoDevicePairingCount) => {
  open(stored, B, responses);
  await chooseCardAction('B', 'Sil');
  expect(pavo()).toMatchObject({ pavoInfo, pavoDevicePairingCount, pavoPendingPayment: PENDING });
});

// The dialog was given A alone, while the server already holds A and B. A save built from the
// displayed list would be empty and lose B.
test('a deletion keeps the device that another till has added since', async () => {
  const records = [{ integrationCompanyType: 'Pavo', value: JSON.stringify([A, B]) }];
  const { saved } = open([A], A, { 'GET integrations': () => answer(records) });
  await chooseCardAction('A', 'Sil');
  expect(saved()).toEqual([[B]]);
});

test.each([
  ['an addition', () => addDevice('N1')],
  ['a deletion', () => chooseCardAction('A', 'Sil')],
])('%s that ends in another branch leaves the active device alone', async (_name, change) => {
  // Runs as the answer to the save, so the branch changes while the dialog is still waiting. What
  // follows the save then finds C as the active device and must not replace it.
  const saveAndSwitch = () => {
    useBTMStore.setState({ selectedBranch: { id: 'other' } as never });
    useIntegrationSettingsStore.setState(createIntegrationSettingsFields());
    usePavoStore.setState({ pavoInfo: C });
    return answer({});
  };
  const { saved } = open([A], A, { 'PATCH integrations': saveAndSwitch });
  await change();
  // The write itself still takes place; just its effect on the active device is dropped.
  expect(saved()).toHaveLength(1);
  expect(pavo().pavoInfo).toEqual(C);
});

test('a reset pairs with the counter at 1, but only a reachable device', async () => {
  open([A], A);
  // Holds for one ping, so the second reset meets a reachable device again.
  port.networkPing.mockResolvedValueOnce({ success: true, isReachable: false });
  await chooseCardAction('A', 'Sıfırla');
  expect(showMessage).toHaveBeenLastCalledWith('Hata', expect.stringContaining('ulaşılamıyor'));
  expect(port.sendRequest).not.toHaveBeenCalled();

  await chooseCardAction('A', 'Sıfırla');
  expect(showMessage).toHaveBeenLastCalledWith('Başarılı', 'Cihaz sıfırlama işlemi başarılı.');
  // The reset sets the counter to 1 and the successful pairing moves it on to 2.
  expect(pavo().pavoDevicePairingCount).toBe(2);

  // The request succeeds while the terminal reports an error inside data, and that error decides.
  port.sendRequest.mockResolvedValue({ success: true, data: { HasError: true, ErrorMessage: 'Meşgul' } });
  await chooseCardAction('A', 'Eşleştir');
  expect(showMessage).toHaveBeenLastCalledWith('Hata', 'Meşgul');
});

// Columns: the port's outcome, the title, a part of the text, and the counter afterwards. An
// answer without an error counts as printed even with success false and moves the counter from 7
// to 8; the other rows leave it at 7.
test.each([
  [{ success: false }, 'Pavo Testi Başarılı', 'Paket: com.example.pay', 8],
  [{ error: 'No Activity found' }, 'Pavo Testi Başarısız', 'bu cihazda bulunamadı', 7],
  [{ error: 'x', data: { Message: 'Kağıt yok' } }, 'Pavo Testi', 'Sonuc: Kağıt yok', 7],
  [null, 'Pavo Testi Başarısız', 'yanıt alınamadı', 7],
  [new Error('TIMEOUT'), 'Pavo Testi Başarısız', '(zaman aşımı)', 7],
])('a test print that ends with %j', async (outcome, title, text, counter) => {
  port.sendRequest.mockImplementation(() => (outcome instanceof Error ? Promise.reject(outcome) : outcome));
  open([A], A);
  await pressText('Pavo Testi');
  expect(showMessage).toHaveBeenCalledWith(title, expect.stringContaining(text));
  expect(pavo().pavoDevicePairingCount).toBe(counter);
});

test('the image test sends bare Base64 under the current counter', async () => {
  const { ref } = open([A], A);
  await settle(() => ref.current?.runImagePrintTest());
  expect(JSON.parse(port.sendRequest.mock.calls[0][0].Body)).toMatchObject({
    TransactionHandle: { SerialNumber: 'A', Fingerprint: 'ZopCloud', TransactionSequence: 7 },
    Print: { Image: 'UE5H' },
  });
});

// The cloud still lists A as enabled when the settings are fetched again, so the till has to
// remember by itself that it gave the device up.
test('a till can stop using its device, also after a restart', async () => {
  const enabled = device('A', { IsEnabled: true });
  jest.spyOn(pavoCloud, 'getDevices').mockResolvedValue(answer([enabled]));
  open([enabled], enabled);
  await chooseCardAction('A', 'Bu Cihazı Kullanma');
  await settle(() => pavo().pavoFetchSettings());
  expect(pavo().pavoInfo).toBeNull();
});

// C is the real terminal and is missing from the list, so any action on A that got through to the
// Pavo store would be noticed.
test('the demo reaches no terminal and leaves the real one and its pending payment alone', async () => {
  registerSandboxModeProvider(() => true);
  open([A], C);
  await pressText('Pavo Testi');
  await chooseCardAction('A', 'Bu Cihazı Kullan');
  await chooseCardAction('A', 'Eşleştir');
  await chooseCardAction('A', 'Sil');
  // One message for the print and one for the pairing; choosing and deleting report through
  // alerts.
  expect(showMessage).toHaveBeenCalledTimes(2);
  expect(alerts).toEqual(['A cihazı seçildi.', 'Cihaz başarıyla silindi.']);
  expect([...port.sendRequest.mock.calls, ...port.networkPing.mock.calls]).toEqual([]);
  expect(pavo()).toMatchObject({ pavoInfo: C, pavoPendingPayment: PENDING, pavoDevicePairingCount: 7 });
});
