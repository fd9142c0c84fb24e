/*
 * Drives the whole permission page through its buttons and checks the requests it sends, the
 * alerts it raises and what it renders. HTTP calls are answered from `READS` by the last part of
 * the URL, so a test plays another till by replacing a property of `READS` after the page has
 * loaded. `open` must come first, since it installs the spies before it renders. The query cache
 * and the settings store outlive a test, so both are emptied after each one.
 */
import { answer, noAnswer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { settle } from '@dev/testing/renderSettingsPage';
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { AppText } from '@/ui/controls/AppText';
import { ChoiceMark } from '@/ui/controls/choices/ChoiceMark';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';

import { PermissionSettingsPageInner } from './PermissionSettingsPage';

// The mock stands in for the mark of a cell, so its call count tells how many cells a press has
// rendered.
jest.mock('@/ui/controls/choices/ChoiceMark', () => ({ ChoiceMark: jest.fn(() => null) }));
// Counts the renders of texts but still draws them, because the tests find roles and buttons by
// their text.
jest.mock('@/ui/controls/AppText', () => {
  const actual = jest.requireActual('@/ui/controls/AppText');
  return { ...actual, AppText: jest.fn((props) => <actual.AppText {...props} />) };
});

const READS: Record<string, unknown> = {
  roles: [
    { id: 'boss', name: 'Patron', isAdmin: true },
    { id: 'waiter', name: 'Garson', isAdmin: false },
  ],
  actions: [
    { id: 'sale', name: 'Satış', parentId: null },
    { id: 'gift', name: 'İkram', parentId: 'sale' },
    { id: 'void', name: 'İade', parentId: 'sale' },
  ],
  'role-actions': [{ roleId: 'waiter', menuActionId: 'void' }],
};

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with `mock`. The hook reads the object on each call, so `open` can switch the layout
 * before rendering.
 */
const mockDevice = { isTablet: true };
jest.mock('@/ui/useDeviceType', () => ({ useDeviceType: () => mockDevice }));

const show = () =>
  render(
    <QueryClientProvider client={queryClient}>
      <PermissionSettingsPageInner />
    </QueryClientProvider>,
  );

async function open(isTablet = true) {
  mockDevice.isTablet = isTablet;
  const alerts = hearAlerts();
  const get = jest
    .spyOn(httpService, 'get')
    .mockImplementation(async (url) => answer(READS[url.split('/').at(-1)!]));
  // The answer becomes the id of a created role, hence the `new:` grants expected below.
  const post = jest.spyOn(httpService, 'post').mockResolvedValue(answer('new'));
  const put = jest.spyOn(httpService, 'put').mockResolvedValue(answer());
  const remove = jest.spyOn(httpService, 'delete').mockResolvedValue(answer());
  show();
  await screen.findByText('Rol Yönetimi');
  // Gives one list per grant request, refused ones included, with each grant as
  // `roleId:menuActionId`. It reads the calls anew each time, so a test can call it again after a
  // further save.
  const savedGrants = () =>
    post.mock.calls
      .filter(([url]) => url.endsWith('role-actions'))
      .map(([, body]) =>
        (body as { roleMenuActions: object[] }).roleMenuActions.map((grant) =>
          Object.values(grant).join(':'),
        ),
      );
  return { alerts, get, post, put, remove, savedGrants };
}

/** A dialog's button comes after the page's button of the same name. */
const press = (name: string) => settle(() => fireEvent.press(screen.getAllByLabelText(name).at(-1)!));

async function addRole(name: string, { isAdmin = false } = {}) {
  await press('Yeni Rol Ekle');
  fireEvent.changeText(screen.getByLabelText('Rol Adı *'), name);
  if (isAdmin) await press('Admin Rolü');
  await press('Kaydet');
}

// `restoreAllMocks` also undoes `replaceProperty`, so the next test starts with the original
// `READS`.
afterEach(() => {
  queryClient.clear();
  useSettingsUI1Store.getState().resetSettingsUI1State();
  jest.restoreAllMocks();
});

test('a tick renders one cell, an admin cell ignores it, and a failed save keeps it', async () => {
  const { alerts, post, savedGrants } = await open();
  // Clears the calls of the first render, so that only the two presses count.
  jest.mocked(ChoiceMark).mockClear();
  jest.mocked(AppText).mockClear();
  await press('Garson: İkram');
  await press('Patron: İkram');
  expect(ChoiceMark).toHaveBeenCalledTimes(1);
  expect(AppText).not.toHaveBeenCalled();

  // 'waiter' loses `void` after gaining `gift`, so both the refused and the repeated save must
  // send `gift` alone.
  await press('Garson: İade');
  post.mockResolvedValueOnce(refusal());
  await press('Kaydet');
  await screen.findByText('Rol Yönetimi');
  await press('Kaydet');
  expect(savedGrants()).toEqual([['waiter:gift'], ['waiter:gift']]);
  expect(alerts).toEqual(['Yetkiler kaydedilemedi', 'Rol yetkileri başarıyla kaydedildi.']);
});

test('a new admin role is saved with every right and the unsaved ticks of the others', async () => {
  const { alerts, post, savedGrants } = await open();
  await press('Garson: İkram');
  // The blank name raises an alert and sends nothing, which is why the first request checked below
  // is already the one for 'Ortak'.
  await addRole('  ');
  await press('İptal');
  await addRole(' Ortak ', { isAdmin: true });
  expect(post.mock.calls[0]![1]).toEqual({ name: 'Ortak', isAdmin: true });
  // The new role comes first because the page puts it in front of the others. The unsaved `gift`
  // of 'waiter' follows `void`, since a tick is appended.
  expect(savedGrants()).toEqual([['new:gift', 'new:void', 'waiter:void', 'waiter:gift']]);
  expect(alerts).toEqual(['Rol adı boş bırakılamaz.', 'Rol başarıyla oluşturuldu.']);
});

test.each(['added', 'edited'])(
  'a role %s while the grants cannot be read again saves none',
  async (change) => {
    const { alerts, get, post, put, savedGrants } = await open();
    // The promise runs its callback at once, so `finish` is set before the dialog saves. The role
    // write then stays open until the test ends it.
    let finish = () => {};
    const write = change === 'added' ? post : put;
    write.mockReturnValueOnce(new Promise((resolve) => (finish = () => resolve(answer('new')))));
    if (change === 'added') await addRole('Ortak', { isAdmin: true });
    else for (const button of ['Rol Düzenle', 'Kaydet']) await press(button);
    // Only the grants fail from here on. The role itself is written, but its grants must not
    // follow, as a save replaces the grants of all roles and would drop the unread ones.
    get.mockImplementation(async (url) =>
      url.endsWith('role-actions') ? noAnswer : answer(READS[url.split('/').at(-1)!]),
    );
    await settle(() => finish());
    await waitFor(() => expect(alerts.at(-1)).toMatch('Kaydedilmedi'));
    expect(savedGrants()).toEqual([]);
  },
);

test('a save keeps the rights that another till has granted or withdrawn since', async () => {
  const { savedGrants } = await open();
  // An admin cell ignores the press, so this save holds no tick of its own and must send just what
  // the other till left: `gift` instead of `void`.
  await press('Patron: İade');
  jest.replaceProperty(READS, 'role-actions', [{ roleId: 'waiter', menuActionId: 'gift' }]);
  await press('Kaydet');
  expect(savedGrants()).toEqual([['waiter:gift']]);

  // Adds `void` to the saved `gift`. The other till then withdraws `gift`, so the save keeps only
  // the tick made here.
  await press('Garson: İade');
  jest.replaceProperty(READS, 'role-actions', []);
  await press('Kaydet');
  expect(savedGrants()[1]).toEqual(['waiter:void']);
});

test('a second visit offers no save until the roles are read again', async () => {
  const { get } = await open();
  screen.unmount();
  // The second read never ends. The cached roles of the first visit are still there, but must not
  // be offered for saving.
  get.mockReturnValue(new Promise(() => {}));
  show();
  expect(screen.queryByText('Kaydet')).toBeNull();
});

test('edits need an admin role, restore a blank name and give admins every right', async () => {
  const { alerts, put, savedGrants } = await open();
  await press('Rol Düzenle');
  // Leaves no admin at all, so the save is refused before any request.
  await press('Patron: Admin');
  await press('Kaydet');
  expect(alerts).toEqual(['En az bir admin rolü bulunmalıdır.']);
  await press('Garson: Admin');
  // The blank name falls back to the saved 'Patron'. 'Garson' becomes an admin and so gets `gift`
  // too, though only `void` was read for it.
  fireEvent.changeText(screen.getByDisplayValue('Patron'), ' ');
  await press('Kaydet');
  expect(put.mock.calls.map(([, body]) => body)).toMatchObject([
    {
      roles: [
        { name: 'Patron', isAdmin: false },
        { name: 'Garson', isAdmin: true },
      ],
    },
  ]);
  expect(savedGrants()).toEqual([['waiter:gift', 'waiter:void']]);
});

test('edited roles keep what another till has saved since', async () => {
  const { put } = await open();
  await press('Rol Düzenle');
  // Another till renames 'boss' while the dialog is open. This till edits only 'waiter', so the
  // save must carry both new names.
  jest.replaceProperty(READS, 'roles', [
    { id: 'boss', name: 'Sahip', isAdmin: true },
    { id: 'waiter', name: 'Garson', isAdmin: false },
  ]);
  fireEvent.changeText(screen.getByDisplayValue('Garson'), 'Komi');
  await press('Kaydet');
  expect(put.mock.calls[0]?.[1]).toMatchObject({ roles: [{ name: 'Sahip' }, { name: 'Komi' }] });
});

test('the last saved admin role is deleted only after its successor is saved with every right', async () => {
  const { post, put, remove, savedGrants } = await open(false);
  await press('Rol Düzenle');
  // Refused, because 'boss' is the only admin both in the dialog and among the saved roles. Once
  // 'waiter' is ticked as admin, the plan turns to `saveFirst`.
  await press('Patron: Sil');
  await press('Garson: Admin');
  const roles = [
    { id: 'boss', name: 'Patron', isAdmin: true },
    { id: 'waiter', name: 'Komi', isAdmin: false },
  ];
  jest.replaceProperty(READS, 'roles', roles);
  // The first round fails at the roles and the second at their grants. Either failure must stop
  // the deletion, or no saved admin with full rights might remain.
  for (const write of [put, post]) {
    write.mockResolvedValueOnce(refusal());
    await press('Patron: Sil');
  }
  expect(remove).not.toHaveBeenCalled();

  await press('Patron: Sil');
  expect(put.mock.calls.at(-1)?.[1]).toMatchObject({ roles: [{}, { name: 'Komi', isAdmin: true }] });
  expect(savedGrants().at(-1)).toEqual(expect.arrayContaining(['waiter:gift', 'waiter:void']));
  await press('İptal');
  expect(remove.mock.calls.map(([url]) => url)).toEqual([expect.stringMatching(/roles\/boss$/)]);
  // The deleted role was the selected one, so the phone editor has to move its selection to the
  // role that is left.
  expect(screen.getByRole('radio', { checked: true })).toHaveTextContent('Komi [Admin]');
});

test('the phone editor counts the rights of the selected role and selects a new role', async () => {
  await open(false);
  expect(screen.getByText('Admin rolü tüm yetkilere sahiptir.')).toBeTruthy();
  fireEvent.press(screen.getByText('Satış'));
  fireEvent.press(screen.getByText('Garson'));
  // 'Garson' starts with `void`, so adding `gift` makes two of the two rights below 'Satış'. The
  // section itself is not counted.
  await press('Garson: İkram');
  expect(screen.getByText('2/2')).toBeTruthy();

  await addRole('Komi');
  expect(screen.getAllByRole('radio')[0]).toBeChecked();
  expect(screen.getByLabelText('Komi: İkram')).not.toBeChecked();
});
