/*
 * Collects the stores by searching the source text for exported `createZopStore` declarations and
 * compares them with the store index and the bare imports of the start-up and deferred lists. A
 * new store that is missing from the list it belongs to therefore fails here by name.
 */
import { readdirSync, readFileSync } from 'node:fs';
import type { ZopStore } from '@/core/store/createZopStore';
import * as index from '@/index/stores';

const read = (path: string) => readFileSync(`src/${path}`, 'utf8');

// Read from the source: the bundler evaluates a module at once only if it is imported bare, jest always does.
const bareImports = (path: string) => [...read(path).matchAll(/^import '@\/(.+)';/gm)].map(([, it]) => it);

/**
 * The path loses its extension to match what `bareImports` returns: `ui/store/uiStore.ts` becomes
 * `ui/store/uiStore`.
 */
const stores = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((path) => /(?<!\.test)\.tsx?$/.test(path))
  .flatMap((path) =>
    [...read(path).matchAll(/^export const (\w+) = createZopStore/gm)].map(([, name = '']) => ({
      name,
      module: path.replace(/\.tsx?$/, ''),
      isNeededAtStart: /^register(CriticalStore|HttpServiceStores)\(/m.test(read(path)),
    })),
  );

test('index/stores.ts exports every store', () => {
  expect(stores.map(({ name }) => name).filter((name) => !(name in index))).toEqual([]);
});

// Both sides are sorted, so the order of the imports does not matter, but a missing or surplus one
// fails.
test('startupStores.ts loads the critical stores and those of the HTTP client, and no others', () => {
  const needed = stores.filter(({ isNeededAtStart }) => isNeededAtStart).map(({ module }) => module);
  expect(bareImports('app/startupStores.ts').sort()).toEqual(needed.sort());
  expect(read('app/startup.ts')).toContain("import './startupStores';");
});

test('deferredStores.ts loads every other store that persists a field', () => {
  const loaded = [...bareImports('app/startupStores.ts'), ...bareImports('app/deferredStores.ts')];
  const missing = stores.filter(({ name, module }) => {
    // The text does not tell which fields are persisted, so the store itself is loaded and asked.
    const store: ZopStore<object> = require(`@/${module}`)[name];
    return store.persist.fields().length > 0 && !loaded.includes(module);
  });
  expect(missing.map(({ module }) => module)).toEqual([]);
});
