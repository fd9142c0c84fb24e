/*
 * Checks the administration state through its public hook and stores: filtering and sorting of
 * companies and pre-registrations, independence of forms that share defaults, and clean-up at the
 * end of a session. The filter tests render useAdminState, while the form tests call the stores
 * directly.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { watchSession } from '@/core/session/sessionEvents';
import { useAdminFormStore } from './adminFormStore';
import { useAdminStore } from './adminStore';
import { useAdminState } from './useAdminState';

/**
 * Chosen for the edge cases: a date that cannot be parsed, a missing type, 'demo' in lower case,
 * two equal dates, a Turkish initial and an address found only in a branch.
 */
const COMPANIES = [
  { name: 'Deniz', type: 'Demo', createdDate: '2026-02-01', isOnboarded: true },
  { name: 'Çınar', type: 'Restaurant', createdDate: '2026-02-01', branches: [{ address: 'Moda Caddesi' }] },
  { name: 'Zeytin', createdDate: 'bozuk' },
  { name: 'Ada', type: 'demo', createdDate: '2026-03-01', isOnboarded: true },
];
/**
 * Returns the state at the moment of the call, so the tests call it again after each action
 * instead of keeping the result.
 */
const forms = useAdminFormStore.getState;

// One test fakes the clock; restoring it here also works when that test fails halfway.
afterEach(() => jest.useRealTimers());

// The rows fix which control wins. A search is trimmed, ignores case and overrides segment and
// sort: 'dem' gives Deniz before Ada despite name_asc. A blank search counts as none. 'Demo'
// matches the exact type, so Ada with 'demo' falls under Real. A name sort beats a date sort, and
// the unparsable date comes first in ascending order.
test.each([
  [{ currentSearchText: ' MODA ', currentSegmentation: 'Demo' }, 'Çınar'],
  [{ currentSearchText: 'dem', currentAlphaSort: 'name_asc' }, 'Deniz Ada'],
  [{ currentSearchText: ' ', currentAlphaSort: 'name_asc' }, 'Ada Çınar Deniz Zeytin'],
  [{ currentSegmentation: 'Real', currentAlphaSort: 'name_desc' }, 'Zeytin Çınar Ada'],
  [{ currentSegmentation: 'NotOnboarded', currentDateSort: 'date_asc' }, 'Zeytin Çınar'],
  [{ currentSegmentation: 'Demo', currentDateSort: 'name_asc' }, 'Deniz'],
  [{ currentAlphaSort: 'name_asc', currentDateSort: 'date_desc' }, 'Ada Çınar Deniz Zeytin'],
])('after a search without matches, %j shows the companies %s', async (controls, names) => {
  const { result } = await renderHook(useAdminState);
  await act(() => result.current.setCompanies(COMPANIES));
  // Opens an entry so that the final null check proves that filtering closes it.
  await act(() => result.current.setAccordionActiveIndex(2));
  // The first step empties the shown list. If the second filtered that list instead of the loaded
  // one, it would find nothing.
  for (const step of [{ currentSearchText: 'yok' }, controls]) {
    // Read again in each round, because result.current changes with every render and the second
    // step needs the page the first one left.
    const { filterList, companiesPage } = result.current;
    await act(() => filterList({ currentTab: 0, currentCompaniesPage: companiesPage, ...step }));
  }
  expect(result.current.companiesPage.getAllCompanies.map(({ name }) => name).join(' ')).toBe(names);
  expect(result.current.accordionActiveIndex).toBeNull();
});

test('a search keeps pre-registrations that were only shown, and a nameless one sorts by its person', async () => {
  const [cafe, person] = [
    { companyName: 'Kahve', email: 'k@a.test' },
    { companyName: '', fullName: 'Zeki' },
  ];
  const { result } = await renderHook(useAdminState);
  const filter = (controls: object) =>
    act(() =>
      result.current.filterList({
        currentTab: 1,
        currentCompaniesPage: result.current.companiesPage,
        ...controls,
      }),
    );
  // The person is put first so that the ascending sort has to change the order.
  await act(() => result.current.setTempGetAll([person, cafe]));
  await filter({ currentSearchText: '@a' });
  expect(result.current.companiesPage.getAll).toEqual([cafe]);
  // Without a search both entries return, although the previous step showed one. The person has no
  // company name and sorts as Zeki, after Kahve.
  await filter({ currentAlphaSort: 'name_asc' });
  expect(result.current.companiesPage.getAll).toEqual([cafe, person]);
});

test('forms with the same defaults change apart, and a release form is reset to the current time', () => {
  // Both branch forms start from the same object, so a write into it would also appear in the edit
  // form.
  forms().setAdminAddBranchField({ branchName: 'Moda' });
  expect(forms().adminEditBranchForm.branchName).toBe('');
  // The clock is moved after the store was created, so the expected date can come only from a new
  // call at reset time.
  jest.useFakeTimers({ now: new Date('2031-05-01T10:00:00Z') });
  forms().resetAdminAddVersionReleaseForm();
  expect(forms().adminAddVersionReleaseForm.releaseDate).toBe('2031-05-01T10:00:00.000Z');
});

test('keeps typed passwords and decrypted addresses until the session ends, and never stores them', () => {
  // Watching has to start before the sign-in, so that the later sign-out is seen as the end of a
  // session.
  const stopWatching = watchSession();
  useAuthCoreStore.setState({ authIsAuthenticated: true });
  for (const digit of '123') forms().appendAdminMasterPassword(digit);
  forms().backspaceAdminMasterPassword();
  forms().mergeAdminUserListDecryptedData({ emails: { a: '', b: 'b@a.test' } });
  // The second batch fills the empty address of a and must leave b alone.
  forms().mergeAdminUserListDecryptedData({ emails: { a: 'a@a.test' } });
  useAdminStore.getState().setAdminMasterPasswordEntered(true);
  expect(forms().adminMasterPasswordModal.password).toBe('12');
  expect(forms().adminUserListModal.decryptedEmails).toEqual({ a: 'a@a.test', b: 'b@a.test' });

  // The sign-out comes before stopWatching, as the listeners would otherwise not be told of it.
  useAuthCoreStore.setState({ authIsAuthenticated: false });
  stopWatching();
  for (const store of [useAdminFormStore, useAdminStore]) {
    // Comparing with the whole initial state also catches fields that a reset forgets, in both
    // stores.
    expect(store.getState()).toEqual(store.getInitialState());
    // An empty list means that no field of the store is written to storage.
    expect(store.persist.fields()).toEqual([]);
  }
});
