/*
 * Runs the same checks over the settings stores exported by the index, found by name rather than
 * listed. A marker object is passed to the plain setters, and comparing states by identity shows
 * which paths it reached. On this rest the tests that a setter touches one field of its own, that
 * forms are cleared with the session or branch, and that nothing is written to storage.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { watchSession } from '@/core/session/sessionEvents';
import type { ZopStore } from '@/core/store/createZopStore';
import { allStoresHydrated } from '@/core/store/persistState';
import { isRecord } from '@/core/utils/json';
import * as index from '@/index/stores';

type AnyStore = ZopStore<Record<string, unknown>>;
type Action = (value?: unknown) => void;

/**
 * A new store is covered only if its export name fits this pattern.
 */
const stores = Object.entries(index).filter(([name]) =>
  /^use(SettingsUI\d|(Restaurant|Native|Products)Settings|Menu(Matrix|Share)|PriceTag\w+)Store$/.test(name),
) as unknown as [string, AnyStore][];

/** Setters that change several fields or take their argument apart. */
const COMPOUND =
  /NameAndCode$|Image$|FormProperty$|Drag(Start|End)$|BannerButton$|PriceTagSettForm|Su4Template|BranchSettActiveTab|PermAddFormName$|PickerVisible|MigrosSaleActive|MatrixCell|MenuShareBranchIds/;
const MARKER = { marker: true };

/**
 * Finds setters by prefix and leaves out the compound ones, for which a bare marker is no valid
 * test.
 */
const plainSetters = (store: AnyStore) =>
  Object.entries(store.getState()).filter(
    ([name]) => /^(set|prodSSet)/.test(name) && !COMPOUND.test(name),
  ) as [string, Action][];
const restore = (store: AnyStore) => store.setState(store.getInitialState());

/** The deepest paths at which two states are not identical. */
function changedPaths(before: unknown, after: unknown, path = ''): string[] {
  if (before === after) return [];
  // The marker ends the search, or replacing { top, left } with it would count as three changes:
  // top, left and marker.
  if (after === MARKER || !isRecord(before) || !isRecord(after)) return [path];
  const inner = Object.keys({ ...before, ...after }).flatMap((key) =>
    changedPaths(before[key], after[key], `${path}.${key}`),
  );
  // A record that was replaced by an equal one is reported itself. The root is exempt, as its
  // identity changes with each update.
  return inner.length > 0 || !path ? inner : [path];
}

beforeEach(() => {
  for (const [, store] of stores) restore(store);
});

test.each(stores)('%s: each plain setter changes one field, which no other sets', (_name, store) => {
  // Remembers which setter claimed a path, so that a second one writing to the same field is
  // caught.
  const setterByPath = new Map<string | undefined, string>();
  for (const [name, setter] of plainSetters(store)) {
    restore(store);
    setter(MARKER);
    const [path, ...others] = changedPaths(store.getInitialState(), store.getState());
    // The setter's name is part of both sides so that a failure shows which one it was. A setter
    // without effect fails as well, because its path is undefined.
    expect([name, path, others, setterByPath.get(path)]).toEqual([name, expect.any(String), [], undefined]);
    setterByPath.set(path, name);

    // Turns setMenuSettAddFormField into resetMenuSettAddForm. A name that does not match comes
    // back unchanged, finds the setter itself and is skipped below.
    const resetForm = store.getState()[name.replace(/^set(\w+Form)Field$/, 'reset$1')] as Action | undefined;
    if (!resetForm || resetForm === setter) continue;
    resetForm();
    expect([name, store.getState()]).toEqual([name, store.getInitialState()]);
  }
});

test.each([
  ['the end of the session', () => useAuthCoreStore.setState({ authIsAuthenticated: false }), []],
  [
    'a change of branch',
    () => useBTMStore.getState().setSelectedBranch({ id: 'b' } as Branch),
    ['.restSettActiveTabIndex'],
  ],
])('%s clears the forms and selections', (_event, trigger, kept) => {
  // The starting point for both triggers: signed in, with branch a selected.
  useAuthCoreStore.setState({ authIsAuthenticated: true });
  useBTMStore.getState().setSelectedBranch({ id: 'a' } as Branch);
  const stop = watchSession();
  const cleared = stores.filter(([name]) => name !== 'useNativeSettingsStore').map(([, store]) => store);
  // Fills the plain fields first, so that one the reset forgets shows up as a changed path.
  for (const [, setter] of cleared.flatMap(plainSetters)) setter(MARKER);
  trigger();
  stop();
  const left = cleared.flatMap((store) => changedPaths(store.getInitialState(), store.getState()));
  // The paths carry no store name. After a change of branch the open restaurant tab is the one
  // expected survivor.
  expect(left.filter((path) => !path.endsWith('.templateObject'))).toEqual(kept);
});

test('nothing is persisted, so a typed password or PIN never reaches storage', async () => {
  initializeStorage(nativeStorageAdapter);
  await allStoresHydrated();
  index.useSettingsUI2Store.getState().setUserSettAddFormField({ password: 'Gizli1234', pinCode: '4821' });
  // Forces pending writes out before the storage is read, or a late write could go unnoticed.
  await index.useSettingsUI2Store.persist.flush();
  const stored = await AsyncStorage.multiGet(await AsyncStorage.getAllKeys());
  expect(JSON.stringify(stored)).not.toMatch(/Gizli1234|4821/);
  expect(stores.flatMap(([, store]) => store.persist.fields())).toEqual([]);
});
