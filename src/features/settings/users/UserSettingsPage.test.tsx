/*
 * Tests the users page together with its dialogs, with spies in place of the HTTP calls. open()
 * answers the reads from a fixture table and renders the page; the tests then press and type by
 * accessible name and check request bodies, alerts and store contents. The query client and the
 * settings store are shared by the tests, so afterEach empties both.
 */
import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { settle } from '@dev/testing/renderSettingsPage';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import * as askChoice from '@/ui/feedback/askChoice';
import { SettingsCard } from '../shared/SettingsCard';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';
import { showUserDialog } from './UserDialogs';
import { UserSettingsPageInner } from './UserSettingsPage';

// The real card still renders, but the wrapper records its calls, so a test can tell whether the
// list rendered again.
jest.mock('../shared/SettingsCard', () => ({
  SettingsCard: jest.fn(jest.requireActual('../shared/SettingsCard').SettingsCard),
}));

/**
 * Keyed by the last path segment of the request. The entries carry the edge cases: u1 lists a
 * branch 'gone' that does not exist, u2 has no name, and the stored match gives u1 the role
 * cashier in b1 although the main role is waiter.
 */
const READS: Record<string, unknown> = {
  users: [
    { id: 'u1', fullName: 'İsmail Er', roleId: 'waiter', pinCode: '9753', branches: ['b1', 'gone'] },
    { id: 'u2', branches: ['b1'] },
  ],
  roles: [
    { id: 'waiter', name: 'Garson' },
    { id: 'cashier', name: 'Kasiyer' },
    { id: 'boss', name: 'Patron', isAdmin: true },
  ],
  branches: [{ id: 'b1', name: 'Moda' }],
  'role-users': [{ id: 'm1', branchId: 'b1', roleId: 'cashier' }],
};

/**
 * The table is read at each request, so a test can change it later and the next refetch sees the
 * change. The wait is for the title of a nameless user, so each fixture needs one.
 */
async function open(reads = READS) {
  const alerts = hearAlerts();
  jest
    .spyOn(httpService, 'get')
    .mockImplementation(async (url) => answer(reads[url.split('?')[0]!.split('/').at(-1)!]));
  render(
    <QueryClientProvider client={queryClient}>
      <UserSettingsPageInner />
    </QueryClientProvider>,
  );
  await screen.findByText('İsimsiz', {}, { timeout: 10_000 });
  return alerts;
}

const press = (name: string, role: 'button' | 'radio' = 'button') =>
  settle(() => fireEvent.press(screen.getByRole(role, { name })));
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
/**
 * Turns the user part of the store and the variables of the kept mutations into one text to search
 * for secrets. The query cache is left out, as the loaded users hold their PINs there.
 */
const keptInMemory = () =>
  JSON.stringify([
    useSettingsUI2Store.getState().su2User,
    queryClient
      .getMutationCache()
      .getAll()
      .map(({ state }) => state.variables),
  ]);

afterEach(() => {
  queryClient.clear();
  useSettingsUI2Store.getState().resetUserSettState();
});

test('the search ignores blanks and the dot of İ', async () => {
  await open();
  // Lowercasing İ in JavaScript gives an i followed by a combining dot, so a plain lowercase
  // comparison would not find "ismail" in this name.
  fireEvent.changeText(screen.getByPlaceholderText('Kullanıcı Ara'), ' ismail ');
  expect(screen.getByText('İsmail Er')).toBeTruthy();
  expect(screen.queryByText('İsimsiz')).toBeNull();
});

test('a failed create keeps the form; no password or PIN outlives its dialog', async () => {
  const alerts = await open();
  // The first request is refused and later ones succeed.
  const post = jest
    .spyOn(httpService, 'post')
    .mockResolvedValueOnce(refusal())
    .mockResolvedValue(answer('u3'));
  // Forgets the renders of the opening list, so the check below covers just the dialog and the
  // typing.
  jest.mocked(SettingsCard).mockClear();
  await press('Yeni Ekle');
  // The form is still empty, so this press must not reach the server; a request here would use up
  // the refusal meant for the first complete save.
  await press('Kaydet');
  type('Ad Soyad *', 'Ali Can');
  await press('Garson', 'radio');
  type('Telefon *', '5551234567');
  type('E-Mail *', 'ali@lokanta.com');
  type('Pin Kodu *', '8642');
  type('Şifre *', 'Lokanta1');
  expect(SettingsCard).not.toHaveBeenCalled();
  await press('Kaydet');
  // Succeeds without typing anything again, which shows that the refused save kept the form.
  await press('Kaydet');
  expect(alerts).toEqual(['Hayır', 'Kullanıcı başarıyla oluşturuldu']);
  // No branch was picked in this test: b1 is there because it is the only branch and so
  // preselected.
  expect(post.mock.lastCall![1]).toMatchObject({ password: 'Lokanta1', pinCode: '8642', branches: ['b1'] });
  await waitFor(() => expect(keptInMemory()).not.toMatch(/Lokanta1|8642/));

  act(() => showUserDialog('edit', 'u1'));
  // Shows that the search does find a PIN while the dialog is open; without this the check after
  // closing would prove little.
  expect(keptInMemory()).toContain('9753');
  await press('İptal');
  expect(keptInMemory()).not.toContain('9753');
});

test('removing a match names the stored role, and saving without a role sends nothing', async () => {
  const alerts = await open();
  const remove = jest
    .spyOn(httpService, 'delete')
    .mockResolvedValueOnce(refusal())
    .mockResolvedValue(answer());
  act(() => showUserDialog('match', 'u1'));
  await screen.findByText('Kullanıcının yetkili olduğu 1 şube için rol seçimi yapabilirsiniz.');
  // Leaves an unsaved choice in the row, so that the picked role differs from the stored one.
  await press('Garson', 'radio');
  await press('Eşleştirmeyi Kaldır');
  // The first removal was refused, so the row must still count as stored.
  expect(screen.getByText('Mevcut Eşleştirme')).toBeTruthy();
  await press('Eşleştirmeyi Kaldır');
  expect(remove.mock.lastCall![0]).toMatch(/BranchId=b1&UserId=u1&RoleId=cashier$/);
  // The removal left the only row without a role, so saving just reports that the main role
  // applies in all branches.
  await press('Eşleştir');
  expect(alerts).toEqual([
    'Hayır',
    'Moda için rol eşleştirmesi kaldırıldı',
    'Tüm şubeler için kullanıcının ana rolü geçerli olacaktır',
  ]);
});

test('a save of the matches keeps the role that another till has given since', async () => {
  // Builds the stored matches of both branches from one role each.
  const given = (moda: string, bebek: string) => [
    { id: 'm1', branchId: 'b1', roleId: moda },
    { id: 'm2', branchId: 'b2', roleId: bebek },
  ];
  const reads = {
    ...READS,
    users: [{ id: 'u0' }, { id: 'u1', fullName: 'İsmail Er', branches: ['b1', 'b2'] }],
    branches: [
      { id: 'b1', name: 'Moda' },
      { id: 'b2', name: 'Bebek' },
    ],
    'role-users': given('boss', 'waiter'),
  };
  await open(reads);
  const post = jest.spyOn(httpService, 'post').mockClear().mockResolvedValue(answer());
  act(() => showUserDialog('match', 'u1'));
  await screen.findByText('Moda');
  // Index 1 is the row of the second branch, so the choice changes b2 and leaves b1 untouched.
  fireEvent.press(screen.getAllByRole('radio', { name: 'Kasiyer' })[1]!);
  // Plays the other till: b1 goes from boss to waiter after the dialog has loaded boss.
  reads['role-users'] = given('waiter', 'waiter');

  await press('Eşleştir');
  // b1 carries the role from the refetch and b2 the choice made here. Sending the form as first
  // loaded would put boss back.
  expect(post.mock.lastCall?.[1]).toEqual({
    roleUsers: [
      { branchId: 'b1', userId: 'u1', roleId: 'waiter' },
      { branchId: 'b2', userId: 'u1', roleId: 'cashier' },
    ],
  });
});

test('only an administrator edits branches; an invalid edit is not sent and hidden branches are kept', async () => {
  // Sets nothing but the role of the signed-in user, hence the cast.
  const signInAs = (roleId: string) =>
    act(() => useAuthCoreStore.setState({ authUser: { roleId } as never }));
  await open();
  const put = jest.spyOn(httpService, 'put').mockResolvedValue(answer());
  signInAs('boss');
  act(() => showUserDialog('edit', 'u1'));
  expect(screen.getByText('Yetkilendirilecek Şube *')).toBeTruthy();
  // The dialog stays open while the role changes, so the field has to follow the session.
  signInAs('waiter');
  expect(screen.queryByText('Yetkilendirilecek Şube *')).toBeNull();

  // The user has no phone number or e-mail yet, so this save must be stopped by the checks.
  await press('Kaydet');
  type('Telefon *', '5551234567');
  type('E-Mail *', 'ismail@lokanta.com');
  await press('Kaydet');
  // toMatchObject also compares the length of arrays, so this proves that exactly one request was
  // sent.
  expect(put.mock.calls.map(([, body]) => body)).toMatchObject([
    { email: 'ismail@lokanta.com', pinCode: '9753', branches: ['b1', 'gone'] },
  ]);
});

test('a removal that ends after its dialog closed leaves the rows of the next dialog alone', async () => {
  await open();
  // The promise callback runs at once and replaces this placeholder, so the removal stays pending
  // until the test calls finish().
  let finish = () => {};
  jest
    .spyOn(httpService, 'delete')
    .mockReturnValue(new Promise((resolve) => (finish = () => resolve(answer()))));
  act(() => showUserDialog('match', 'u1'));
  await screen.findByText('Moda');
  await press('Eşleştirmeyi Kaldır');
  await press('İptal');
  act(() => showUserDialog('match', 'u2'));
  await screen.findByText('Moda');
  await press('Garson', 'radio');
  // The removal for u1 ends while u2 is shown. Both have a row for b1, so a late clean-up by
  // branch alone would wipe the role just picked.
  await act(async () => finish());
  expect(screen.getByRole('radio', { name: 'Garson' })).toBeChecked();
});

test('a refetch keeps what was typed into the edit dialog, but never an outdated role', async () => {
  await open();
  const put = jest.spyOn(httpService, 'put').mockClear().mockResolvedValue(answer());
  act(() => showUserDialog('edit', 'u1'));
  type('Telefon *', '5551234567');
  type('E-Mail *', 'ismail@lokanta.com');
  const changed = { ...(READS.users as object[])[0], roleId: 'cashier' };
  // The extra user moves u1 from index 0 to 1, so the dialog has to find its user by id and not by
  // position.
  jest.replaceProperty(READS, 'users', [{ id: 'u0', branches: [] }, changed]);
  await press('Kaydet');
  expect(put.mock.calls.map(([, body]) => body)).toMatchObject([
    { roleId: 'cashier', phoneNumber: '5551234567', email: 'ismail@lokanta.com', pinCode: '9753' },
  ]);
});

test('managers are asked before they give up their own role, and cannot delete themselves', async () => {
  const owner = { id: 'u1', fullName: 'Derya Ak', roleId: 'boss', pinCode: '9753', branches: ['b1'] };
  const contact = { email: 'derya@lokanta.com', phoneNumber: '5551234567' };
  useAuthCoreStore.setState({ authUser: owner });
  await open({ ...READS, users: [{ ...owner, ...contact }, { id: 'u2' }], 'role-users': [] });
  // A spy may still be in place from an earlier test; mockClear drops the calls it has counted.
  const [put, post] = [
    jest.spyOn(httpService, 'put').mockClear(),
    jest.spyOn(httpService, 'post').mockClear(),
  ];
  // Answers each question with no, so neither save may go through.
  const confirm = jest.fn(async () => false);
  hearAlerts(confirm);
  act(() => showUserDialog('edit', 'u1'));
  await press('Garson', 'radio');
  await press('Kaydet');
  act(() => showUserDialog('match', 'u1'));
  await screen.findByText('Moda');
  await press('Garson', 'radio');
  await press('Eşleştir');
  // Once for the edit and once for the match.
  expect(confirm).toHaveBeenCalledTimes(2);
  expect([put, post].flatMap(({ mock }) => mock.calls)).toEqual([]);

  await press('İptal');
  // Null stands for closing the menu without a choice; the test just reads which choices were
  // offered.
  const ask = jest.spyOn(askChoice, 'askChoice').mockResolvedValue(null);
  for (const name of ['Derya Ak', 'İsimsiz']) await press(`${name} işlemleri`);
  const offered = ask.mock.calls.map(([{ choices }]) => choices.map(({ text }) => text));
  expect(offered).toEqual([
    ['Düzenle', 'Eşleştir'],
    ['Düzenle', 'Eşleştir', 'Sil'],
  ]);
});
