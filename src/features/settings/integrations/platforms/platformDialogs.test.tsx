/*
 * Runs the three platform dialogs against a fake relay and checks what they save, warn about and
 * show. The tests share the real settings store, department store and query client, which are set
 * back around each test. Most go through open, act on the screen by label or text, and then
 * compare the PATCH bodies or the collected alerts. Look-up tests hold a reply back with deferred,
 * so that the form can change while the request is still running.
 */
import { answer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { fakeRelay } from '@dev/testing/platforms/fakeRelay';
import { pressText, settle } from '@dev/testing/renderSettingsPage';
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { registerSandboxModeProvider } from '@/core/http/demoMode';
import * as direct from '@/core/http/sendDirect';
import { queryClient } from '@/core/query/queryClient';
import { useBTMStore } from '@/core/session/btmStore';
import { watchSession } from '@/core/session/sessionEvents';
import { MethodType, relayRequest } from '@/data/integrations/relay';
import { getAuthToken } from '@/features/platforms/getir/getirAuthService';
import {
  postTrendyolIntegration,
  recordTrendyolCircuitFailure,
} from '@/features/platforms/trendyol/api/circuitBreaker';
import { trendyolFullService } from '@/features/platforms/trendyol/trendyolFullService';
import { yemeksepetiFullService } from '@/features/platforms/yemeksepeti/yemeksepetiFullService';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { createIntegrationSettingsFields } from '../store/integrationSettingsFields';
import { useIntegrationSettingsStore } from '../store/integrationSettingsStore';
import { GetirSettingsModal } from './GetirSettingsModal';
import { TrendyolSettingsModal } from './TrendyolSettingsModal';
import { YemeksepetiSettingsModal } from './YemeksepetiSettingsModal';

/**
 * The id equals the key, so a test can tell from the details which key an entry belonged to.
 */
const restaurant = (key: string) => ({ restaurantApiKey: key, id: key, name: `Lokanta ${key}` });
const seller = (id: string) => ({
  supplierId: id,
  apiKey: `key-${id}`,
  apiSecret: 'secret',
  stores: [{ storeId: `store-${id}` }],
});
/**
 * There is no agentName here: toGetirForm, for one, keeps the form's own value for members that
 * the stored record lacks.
 */
const COMMON = {
  baseAddress: 'https://platform.test',
  agentUser: 'a@b.test',
  posPluginAddress: 'https://plugin.test',
};
/**
 * The keys double as the integrationCompanyType of the record that open passes in.
 */
const DIALOGS = {
  GetirYemek: GetirSettingsModal,
  TrendyolYemek: TrendyolSettingsModal,
  YemekSepeti: YemeksepetiSettingsModal,
};
const STORED = {
  GetirYemek: { ...COMMON, apiKey: 'app-key', getirYemekRestaurants: ['1', '2', '3'].map(restaurant) },
  TrendyolYemek: { ...COMMON, trendyolYemekRestaurants: ['1', '2', '3'].map(seller) },
  YemekSepeti: {
    username: 'u',
    password: 'p',
    middlewareAddress: 'm',
    pluginAddress: 'l',
    onlineSystemKey: 'k',
  },
};
type Platform = keyof typeof DIALOGS;

const forms = useIntegrationSettingsStore.getState;
const onClose = jest.fn();
const pressLabel = (label: string) => settle(() => fireEvent.press(screen.getByLabelText(label)));
/**
 * Each restaurant card repeats the same labels, so the position picks the card, counted from 0.
 */
const type = (label: string, text: string, at = 0) =>
  fireEvent.changeText(screen.getAllByLabelText(label)[at]!, text);
const selectBranch = (id: string) => useBTMStore.setState({ selectedBranch: { id } as never });
/**
 * The settings travel as JSON text inside the value member of the body, hence the second parse.
 * Refused PATCH calls are listed too, which the test with the refused save relies on.
 */
const saved = () =>
  relay.cloudCalls
    .filter(({ line }) => line.startsWith('PATCH'))
    .map(({ body }) => JSON.parse((body as { value: string }).value));
let relay: ReturnType<typeof fakeRelay>;
let alerts: string[];

/**
 * Changes replace whole top-level members of the stored settings. Each element() call builds a new
 * allIntegrations array with equal content, so refetch acts like a reload that brought the same
 * data.
 */
function open(platform: Platform, changes: object = {}) {
  const Dialog = DIALOGS[platform];
  const value = JSON.stringify({ ...STORED[platform], ...changes });
  const element = () => (
    <QueryClientProvider client={queryClient}>
      <Dialog
        visible
        allIntegrations={[{ integrationCompanyType: platform, value }]}
        onSave={jest.fn()}
        onClose={onClose}
      />
    </QueryClientProvider>
  );
  const { rerender, unmount } = render(element());
  return { close: unmount, refetch: () => rerender(element()) };
}

function deferred<Value>() {
  // The placeholder is replaced at once, because a promise runs its executor synchronously. The
  // returned resolve is therefore the real one.
  let resolve = (_value: Value) => {};
  const promise = new Promise<Value>((done) => {
    resolve = done;
  });
  return { promise, resolve };
}

beforeEach(() => {
  // Comes before the fakes are set up, so it cannot undo what they install.
  jest.restoreAllMocks();
  relay = fakeRelay();
  alerts = hearAlerts();
  onClose.mockClear();
  selectBranch('A');
  registerSandboxModeProvider(() => false);
  // Without fresh fields, the form of one test would leak into the next, since loading keeps
  // members that the stored record lacks.
  useIntegrationSettingsStore.setState(createIntegrationSettingsFields());
  useDepartmentStore.setState({
    deptDepartments: [
      { id: 'salon', type: 1 },
      { id: 'paket', type: 2 },
    ] as never,
  });
});
// The client is one shared object, so its cache would otherwise outlive the test.
afterEach(() => queryClient.clear());

test.each(Object.keys(DIALOGS) as Platform[])("%s never saves another branch's keys", async (platform) => {
  // Has to start before the branch changes, as this test depends on the reaction to that change.
  const stopWatching = watchSession();
  open(platform).close();
  selectBranch('B');
  // Without a package department the form is not filled from the records of branch B. Anything
  // left over from branch A would thus still be in it when saving, and would show up in the saved
  // bodies.
  useDepartmentStore.setState({ deptDepartments: [] });
  open(platform);
  await pressText('Kaydet');
  stopWatching();
  expect(alerts).toEqual([
    expect.stringContaining('Paket Departmanını'),
    expect.stringContaining('zorunlu alanları'),
  ]);
  expect(saved()).toEqual([]);
});

// In the first case entry 2 has a key but no name, so the warning counts from 1 and names Restoran
// 2. In the second, the warning concerns Restoran 1 rather than an empty list, because the form
// then holds one blank entry.
test.each([
  [
    'GetirYemek',
    { getirYemekRestaurants: [restaurant('1'), { restaurantApiKey: '2' }] },
    'Restoran 2 için',
    'Restoran Ayarları',
  ],
  ['TrendyolYemek', { trendyolYemekRestaurants: [] }, 'Restoran 1 için', 'Restoran Ayarları'],
  ['TrendyolYemek', { agentName: '' }, 'tüm zorunlu alanları', 'Gelişmiş Ayarlar'],
] as const)('%s refuses to save %j and shows the tab concerned', async (platform, changes, warning, tab) => {
  open(platform, changes);
  await pressText('Kaydet');
  expect(alerts).toEqual([expect.stringContaining(warning)]);
  expect(saved()).toEqual([]);
  screen.getByRole('tab', { name: tab, selected: true });
});

test('edits survive a refetch and a refused save, and the next opening shows the stored values', async () => {
  const dialog = open('TrendyolYemek', { custom: 1, checkOrderTimeInSeconds: 9 });
  await pressText('Gelişmiş Ayarlar');
  // Only the leading whole number counts, so "12abc" becomes 12.
  type('Sipariş Kontrol Süresi (Saniye) *', '12abc');
  dialog.refetch();
  relay.refuse('PATCH', 'Yetkiniz yok');
  await pressText('Kaydet');
  // The member custom is unknown to the form but must survive a save. The stored record has no
  // department, so the first package department is filled in.
  expect(saved()).toMatchObject([{ custom: 1, checkOrderTimeInSeconds: 12, departmentId: 'paket' }]);
  expect(alerts).toEqual(['Yetkiniz yok']);
  expect(onClose).not.toHaveBeenCalled();
  screen.getByDisplayValue('12');

  dialog.close();
  // The same store is used again, so this shows that the stored 9 replaces the refused 12.
  open('TrendyolYemek', { checkOrderTimeInSeconds: 9 });
  screen.getByDisplayValue('9');
});

describe('Getir', () => {
  // Starts the look-up of key "2" by leaving the second key field, and returns a function that
  // lets Getir answer. Until that is called, the look-up stays pending.
  async function startLookup() {
    const reply = deferred<never>();
    relay.reply('/auth/login', { token: 'token' });
    // Every restaurant request gets this same promise, so one respond call answers all look-ups
    // with the same restaurant.
    relay.on('/restaurants', () => reply.promise);
    open('GetirYemek');
    await pressText('Restoran Ayarları');
    await settle(() => {
      fireEvent(screen.getAllByLabelText('Restaurant Key')[1]!, 'focus');
      fireEvent(screen.getAllByLabelText('Restaurant Key')[1]!, 'blur');
    });
    return () => settle(() => reply.resolve(answer({ id: 'new', name: 'Moda' }) as never));
  }

  // No field loses its focus here, as on Android, where a press on a button leaves it in the field.
  test('a save looks up the typed key first, keeps both lookups and drops the cached logins', async () => {
    const respond = await startLookup();
    // Changes the first entry without a blur, so its look-up can only come from the press on save.
    type('Restaurant Key', 'typed');
    await pressText('Kaydet');
    // Nothing may be sent while look-ups are pending, as the names are still to come.
    expect(saved()).toEqual([]);
    await respond();
    // Entries 1 and 2 both carry the answered details, so neither look-up overwrote the other. The
    // reply has no preparation time, hence the default of 15.
    expect(saved()[0].getirYemekRestaurants).toMatchObject([
      { restaurantApiKey: 'typed', id: 'new', name: 'Moda' },
      { restaurantApiKey: '2', id: 'new', name: 'Moda', averagePreparationTime: 15 },
      restaurant('3'),
    ]);
    expect(getAuthToken('2')).toBeNull();
    expect(onClose).toHaveBeenCalledTimes(1);
  });

  test('a key that Getir does not know is not saved with the old restaurant', async () => {
    relay.reply('/auth/login', {});
    open('GetirYemek');
    await pressText('Restoran Ayarları');
    type('Restaurant Key', 'wrong');
    await pressText('Kaydet');
    // Typing a new key dropped the old details. The failed login leaves the name empty, so the
    // save check then refuses Restoran 1.
    expect(alerts).toEqual([
      expect.stringContaining('Giriş yapılamadı'),
      expect.stringContaining('Restoran 1'),
    ]);
    expect(saved()).toEqual([]);
  });

  test('the lookup of a deleted restaurant does not rename the next one', async () => {
    const respond = await startLookup();
    // Entry "3" moves up to position 1, where the pending look-up expects key "2". The keys
    // differ, so the answer is dropped.
    await pressLabel('Restoran 2 sil');
    await respond();
    expect(forms().intSGetirModal.settings.getirYemekRestaurants).toEqual(['1', '3'].map(restaurant));
  });
});

describe('Trendyol store lookup', () => {
  const RESTAURANTS = { restaurants: [{ id: 153, name: 'Moda', deliveryType: 'GO' }] };
  const sellers = () => forms().intSTrendyolModal.settings.trendyolYemekRestaurants;

  // The position counts from 1 here, as in the labels on the screen.
  async function reload(position: number, changes?: object) {
    open('TrendyolYemek', changes);
    await pressText('Restoran Ayarları');
    await pressLabel(`Restoran ${position} mağazalarını yenile`);
  }

  test('sends the encoded supplier id with only its own headers', async () => {
    const send = jest.spyOn(direct, 'sendDirect').mockResolvedValue({ ok: true, data: RESTAURANTS } as never);
    // The slash in the id shows whether it is encoded: it must become %2F in the address but stay
    // as it is in the headers. The agent name of the form must not end up in x-agentname.
    await reload(1, { agentName: 'Other', trendyolYemekRestaurants: [seller('12/34')] });
    expect(send).toHaveBeenCalledWith({
      method: 'GET',
      url: 'https://platform.test/integration/restaurants/12%2F34',
      headers: {
        Authorization: `Basic ${btoa('key-12/34:secret')}`,
        'x-agentname': '12/34 - ZuvORI',
        'x-branch-key': 'A',
      },
      timeout: 30_000,
    });
    // The numeric id 153 from the reply is kept as text.
    expect(sellers()[0]?.stores).toEqual([
      { supplierId: '12/34', restaurantName: 'Moda', storeId: '153', deliveryType: 'GO' },
    ]);
  });

  test("of a deleted seller does not replace the next one's stores", async () => {
    const reply = deferred<never>();
    jest.spyOn(direct, 'sendDirect').mockReturnValue(reply.promise);
    await reload(2);
    await pressLabel('Restoran 2 sil');
    await settle(() => reply.resolve({ ok: true, data: RESTAURANTS } as never));
    // After the deletion, seller 3 stands where seller 2 was and must keep its own stores.
    expect(sellers()).toEqual(['1', '3'].map(seller));
  });

  test('finds no store in the demo', async () => {
    registerSandboxModeProvider(() => true);
    await reload(1);
    expect(alerts).toEqual(['Mağaza bulunamadı. Lütfen bilgileri kontrol edin.']);
    // The store that seller 1 had before is gone too, as the empty result replaces the list.
    expect(sellers()[0]?.stores).toEqual([]);
  });
});

test('saved Trendyol keys are used at once, also after calls that failed with the old ones', async () => {
  // Three failures with the old keys are recorded first. The request after the save must still go
  // through, so saving has to clear them.
  for (let call = 0; call < 3; call += 1) recordTrendyolCircuitFailure(401);
  trendyolFullService.restaurantEmail = 'old@store.test';
  open('TrendyolYemek');
  await pressText('Kaydet');
  relay.reply('/orders', { content: [] });
  const request = relayRequest(MethodType.Get, 'https://platform.test/orders');
  expect(await postTrendyolIntegration(request)).toEqual({ content: [] });
  expect(trendyolFullService.restaurantEmail).toBe('');
});

test('Yemeksepeti saves the completed restaurants without blank ones and without tokens', async () => {
  jest
    .spyOn(yemeksepetiFullService, 'getAllRestaurantAvailability')
    .mockImplementation(async (entries) =>
      entries!.map((entry) =>
        Object.assign(entry, { restaurantId: 'ys-1', accessToken: 'token', isOpen: true }),
      ),
    );
  open('YemekSepeti', {
    deliveryHeroRestaurants: [' 7 ', ' ', ''].map((restaurantRemoteId) => ({ restaurantRemoteId })),
  });
  await pressText('Kaydet');
  // A remote id counts as blank if it holds only spaces, yet " 7 " is saved with its spaces. The
  // other two entries are dropped, which gives the 2 in the message.
  expect(saved()[0].deliveryHeroRestaurants).toEqual([{ restaurantRemoteId: ' 7 ', restaurantId: 'ys-1' }]);
  expect(alerts).toEqual([
    'Yemeksepeti ayarları başarıyla kaydedildi. 2 adet geçersiz restoran kaydı silindi.',
  ]);
});
