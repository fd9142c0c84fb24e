/*
 * Runs the integration settings page through its cards and dialogs, with requests answered from a
 * table keyed by method and path. renderSettingsPage returns the list of writes, which several
 * tests compare with the exact body expected. Promises that never settle hold a save or a push
 * open, to show what a second attempt does. The store and the query cache outlive a render, so
 * they are reset around each test.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { chooseCardAction, pressText, renderSettingsPage, settle } from '@dev/testing/renderSettingsPage';
import { fireEvent, screen } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import { useBTMStore } from '@/core/session/btmStore';
import { zopcostService } from '@/data/integrations/providers/zopcostService';
import { showMessage } from '@/ui/feedback/showMessage';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import IntegrationSettingsPage from './IntegrationSettingsPage';
import { toSections } from './toSections';

jest.mock('@/ui/feedback/showMessage');

/**
 * The settings travel as a JSON string inside the record. Comparing records therefore compares
 * text, and the order of the keys in value counts.
 */
const record = (integrationCompanyType: string, isActive: boolean, value: object = {}) => ({
  integrationCompanyType,
  isActive,
  value: JSON.stringify(value),
});
const renderPage = (...records: object[]) =>
  renderSettingsPage(<IntegrationSettingsPage />, { 'GET integrations': () => answer(records) });

/** For a button whose request never ends. */
async function pressWithoutWaiting(text: string) {
  const button = await screen.findByText(text);
  await settle(() => void fireEvent.press(button));
}

beforeEach(() => {
  useBTMStore.setState({ selectedBranch: { id: 'b' } as never });
  // Flags of dialogs left open by one test would otherwise open them in the next.
  useIntegrationSettingsStore.setState(useIntegrationSettingsStore.getInitialState());
});
// Cached records would otherwise be served to the next test.
afterEach(() => queryClient.clear());

// Iletmen goes by isEnable in its value, which must be a real boolean: the text 'true' leaves it
// passive. GetirYemek goes by isActive, even with isEnable false. MigrosYemek has a card just
// while active, so its two rows total 12 and 11.
test.each([
  [record('Iletmen', true, { isEnable: 'true' }), 0, 11],
  [record('Iletmen', false, { isEnable: true }), 1, 10],
  [{ ...record('CustomerScreen', true), value: 'null' }, 0, 11],
  [record('GetirYemek', true, { isEnable: false }), 1, 10],
  [record('MigrosYemek', true), 1, 11],
  [record('MigrosYemek', false), 0, 11],
])('%j gives %i active and %i passive cards', (summary, activeCount, passiveCount) => {
  const { active, passive } = toSections([summary]);
  expect([active.length, passive.length]).toEqual([activeCount, passiveCount]);
});

test.each([
  ['Kiraz', 'Kiraz ayarları henüz eklenmedi.'],
  ['Getir Yemek', 'Getir Yemek ayarları düzenleme ekranı yakında kullanıma sunulacak.'],
])('the card %s opens no dialog', async (label, message) => {
  renderPage(record('Kiraz', true), record('GetirYemek', false));
  await chooseCardAction(label, 'Düzenle');
  expect(showMessage).toHaveBeenLastCalledWith('Bilgi', message);
  // The flags are checked as well as the message, because a set flag is what mounts a dialog.
  expect(Object.values(useIntegrationSettingsStore.getState().intSModals)).not.toContain(true);
});

test('after a failed read a dialog opens only once the stored settings have arrived', async () => {
  const alerts = hearAlerts();
  const responses = { 'GET integrations': () => noAnswer };
  renderSettingsPage(<IntegrationSettingsPage />, responses);
  await chooseCardAction('Iletmen', 'Düzenle');
  await settle();
  expect(alerts).toEqual(['Entegrasyon ayarları yüklenemedi. Lütfen tekrar deneyin.']);

  // The table is consulted at each request, so replacing the entry changes the answer to the next
  // read. The second press therefore succeeds without a new render.
  responses['GET integrations'] = () => answer([record('Iletmen', false, { storeId: '42' })]);
  await chooseCardAction('Iletmen', 'Düzenle');
  expect(await screen.findByDisplayValue('42')).toBeTruthy();
});

test('a dialog that was still opening when the page was left does not open on the next visit', async () => {
  let finish = () => {};
  type Response = typeof noAnswer | Promise<typeof noAnswer>;
  const responses: Record<string, () => Response> = { 'GET integrations': () => noAnswer };
  renderSettingsPage(<IntegrationSettingsPage />, responses);
  await screen.findByText('Iletmen');
  // Replaced once the page is showing, so the read that hangs is the one started by the press.
  responses['GET integrations'] = () =>
    new Promise((resolve) => {
      finish = () => resolve(answer([]));
    });
  await chooseCardAction('Iletmen', 'Düzenle');
  screen.unmount();
  // The answer arrives after the page has gone. A flag set now would stay in the store and open
  // the dialog on the next visit.
  await settle(() => finish());
  expect(Object.values(useIntegrationSettingsStore.getState().intSModals)).not.toContain(true);
});

test('a payment terminal added here does not erase the one that another till has just added', async () => {
  hearAlerts();
  const device = { DeviceId: 'bar', SerialNumber: 'BAR' };
  const records: object[] = [];
  // The array is copied for each answer, so a device pushed later shows up in later reads but not
  // in one already delivered.
  const writes = renderSettingsPage(<IntegrationSettingsPage />, {
    'GET integrations': () => answer([...records]),
  });
  await chooseCardAction('Pavo', 'Düzenle');
  await pressText('Yeni Cihaz Ekle');
  await pressText('Gelişmiş Ayarlar');
  for (const [label, text] of [
    ['Seri Numarası *', 'KASA'],
    ['Cihaz Adresi *', '10.0.0.2'],
    ['Paket Adı *', 'com.example.pay'],
  ] as const)
    fireEvent.changeText(screen.getByLabelText(label), text);
  // The other till's device appears after the dialog was opened. It can reach the written list
  // only if saving reads the stored records again.
  records.push({ integrationCompanyType: 'Pavo', isActive: true, value: JSON.stringify([device]) });
  await pressText('Kaydet');
  expect(JSON.parse((writes[0]![1] as { value: string }).value)).toMatchObject([
    device,
    { SerialNumber: 'KASA' },
  ]);
});

test('caller ID needs an address only while it is on, and saves its hidden fields', async () => {
  hearAlerts();
  const writes = renderPage(record('CallerId', true, { isEnable: true, webhookUrl: ' ', isLogEnable: true }));
  await chooseCardAction('Caller ID', 'Düzenle');
  await pressText('Kaydet');
  // A webhookUrl of one space counts as missing, so nothing is written while caller ID is on.
  expect(writes).toEqual([]);
  await pressText('CallerID Entegrasyonu');
  await pressText('Kaydet');
  // Switched off, the same blank address is accepted. isLogEnable, which the dialog does not show,
  // has to come back unchanged.
  expect(writes).toEqual([
    [
      'PATCH integrations',
      record('CallerId', false, { isEnable: false, webhookUrl: ' ', isLogEnable: true }),
    ],
  ]);
});

test('a missing store id is marked only once its dialog has been edited', async () => {
  renderPage(record('Iletmen', false));
  await chooseCardAction('Iletmen', 'Düzenle');
  await screen.findByText('İletmen Kullan');
  const isMarked = () => screen.queryByText('Store ID zorunludur') !== null;
  expect(isMarked()).toBe(false);
  // Switching the integration on is the edit that lets the missing id be marked.
  await pressText('İletmen Kullan');
  expect(isMarked()).toBe(true);
});

test('a dialog that is reopened during its save cannot save again', async () => {
  const writes = renderSettingsPage(<IntegrationSettingsPage />, {
    'GET integrations': () => answer([record('Iletmen', false, { storeId: '42', baseAddress: 'a' })]),
    'PATCH integrations': () => new Promise(() => {}),
  });
  await chooseCardAction('Iletmen', 'Düzenle');
  fireEvent.changeText(await screen.findByDisplayValue('42'), '43');
  await pressWithoutWaiting('Kaydet');
  // Cancelling closes the dialog while the PATCH is still pending, so the reopened one is a new
  // mount. The lock on saving has to live outside the dialog's own state.
  await pressText('İptal');
  await chooseCardAction('Iletmen', 'Düzenle');
  await pressWithoutWaiting('Kaydet');
  // One write, although Kaydet was pressed twice. isEnable is filled in as false, and baseAddress
  // is kept from the stored value.
  expect(writes).toEqual([
    ['PATCH integrations', record('Iletmen', false, { isEnable: false, storeId: '43', baseAddress: 'a' })],
  ]);
});

test('the product push uses the typed keys and is not repeated while it runs', async () => {
  const send = jest.spyOn(zopcostService, 'sendAllBranchProducts').mockReturnValue(new Promise(() => {}));
  const push = () => pressWithoutWaiting('Tüm Ürünleri Gönder');
  renderPage(record('ZopCOST', false, { apiAddress: 'https://cost.test/api/', posCompanyKey: 'company' }));
  await chooseCardAction('ZopCOST', 'Düzenle');
  // No restaurant key has been typed yet, so this push must send nothing.
  await push();
  fireEvent.changeText(screen.getByLabelText('Restaurant App Key'), 'typed');
  await push();
  await pressText('İptal');
  await chooseCardAction('ZopCOST', 'Düzenle');
  fireEvent.changeText(screen.getByLabelText('Restaurant App Key'), 'again');
  await push();
  // Of three presses one gets through: the first lacks the key, and the third, made with 'again'
  // after reopening, finds the push with 'typed' still running.
  expect(send.mock.calls).toEqual([[expect.objectContaining({ restaurantAppKey: 'typed' })]]);
});

test('terminal assignment lists the terminals in use and reports the last choice', async () => {
  // The second terminal has no name and must be listed by its id; the third is not in use and must
  // not be listed.
  const terminals = [
    { id: 'a', name: 'Kasa', isUsed: true },
    { id: 'unnamed', name: '', isUsed: true },
    { id: 'c', name: 'Bahçe', isUsed: false },
  ];
  useBTMStore.setState({ terminals: terminals as never });
  const writes = renderPage();
  await chooseCardAction('Mutfak Ekranı', 'Terminal Ata');
  expect(screen.queryByText('Bahçe')).toBeNull();
  // Two terminals are pressed before confirming, and the later choice replaces the earlier one.
  for (const text of ['Kasa', 'unnamed', 'Bağlan']) await pressText(text);
  expect(showMessage).toHaveBeenLastCalledWith('Bilgi', 'unnamed terminali atandı.');
  // Confirming closes the dialog and sends no write.
  expect([writes, screen.queryByText('Bağlan')]).toEqual([[], null]);
});
