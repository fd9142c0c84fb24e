/*
 * Finds the stores by searching the source text for exported `createZopStore` declarations, then
 * checks that list against the store index and the two files that load stores. The last test feeds
 * each store a damaged saved state and expects the defaults back. A store is covered only if its
 * declaration starts a line in the searched form.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import type { ZopStore } from '@/core/store/createZopStore';
import { allStoresHydrated } from '@/core/store/persistState';
import * as index from '@/index/stores';

const read = (path: string) => readFileSync(`src/${path}`, 'utf8');

// Read from the source: the bundler evaluates a module at once only if it is imported bare, jest always does.
const bareImports = (path: string) => [...read(path).matchAll(/^import '@\/(.+)';/gm)].map(([, it]) => it);

/**
 * Test files are left out by the lookbehind. For `core/session/btmStore.ts` the module becomes
 * `core/session/btmStore`, the same form that `bareImports` returns, so the two lists can be
 * compared directly.
 */
const stores = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((path) => /(?<!\.test)\.tsx?$/.test(path))
  .flatMap((path) =>
    [...read(path).matchAll(/^export const (\w+) = createZopStore/gm)].map(([, name = '']) => ({
      name,
      store: require(`@/${path}`)[name] as ZopStore<Record<string, unknown>>,
      module: path.replace(/\.tsx?$/, ''),
      isNeededAtStart: /^register(CriticalStore|HttpServiceStores)\(/m.test(read(path)),
    })),
  );

test('index/stores.ts exports every store', () => {
  expect(stores.map(({ name }) => name).filter((name) => !(name in index))).toEqual([]);
});

test('startupStores.ts loads the critical stores and those of the HTTP client, and no others', () => {
  const needed = stores.filter(({ isNeededAtStart }) => isNeededAtStart).map(({ module }) => module);
  expect(bareImports('app/startup/startupStores.ts').sort()).toEqual(needed.sort());
  expect(read('app/startup/startup.ts')).toContain("import './startupStores';");
});

test('deferredStores.ts loads every other store that persists a field', () => {
  const loaded = [
    ...bareImports('app/startup/startupStores.ts'),
    ...bareImports('app/startup/deferredStores.ts'),
  ];
  // A store without persisted fields may be missing from both lists, since it has nothing to
  // restore.
  const missing = stores.filter(
    ({ store, module }) => store.persist.fields().length > 0 && !loaded.includes(module),
  );
  expect(missing.map(({ module }) => module)).toEqual([]);
});

// A field that defaults to null fails here until its store lists it in `storedShapes`.
test('every persisted field falls back to its default when the stored value is of the wrong kind', async () => {
  const persisted = () =>
    stores.flatMap(({ name, store }) =>
      store.persist.fields().map((field) => [name, field, store.getState()[field]]),
    );
  // Has to be taken before the damaged storage is installed, or the comparison at the end would
  // prove nothing.
  const defaults = persisted();
  const damaged = new Map<string, string>();
  for (const { store } of stores) {
    // A number gets text and anything else gets a number, so the stored kind is wrong for each
    // field. A null default also gets -1.5, because its `typeof` is `object`.
    const state = store.persist
      .fields()
      .map((field) => [field, typeof store.getState()[field] === 'number' ? 'x' : -1.5]);
    damaged.set(store.persist.key, JSON.stringify({ state: Object.fromEntries(state), version: 0 }));
  }
  initializeStorage({ ...nativeStorageAdapter, getItem: async (key) => damaged.get(key) });
  // Comparing before the stores have finished reading would find the untouched defaults and pass
  // for the wrong reason.
  await allStoresHydrated();
  expect(persisted()).toEqual(defaults);
});
