/*
 * Checks that the loader hydrates a store that is created late, and that a change of company made
 * before loading still empties it.
 */
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import type { AuthUser } from '@/core/session/auth/authTypes';
import { onSessionEnded, watchSession } from '@/core/session/sessionEvents';
import { createZopStore, type ZopStore } from '@/core/store/createZopStore';
import { createDeferredStoreLoader } from './loadDeferredStores';

let store: ZopStore<{ notes: string[] }>;

/**
 * Acts like a deferred store's module: loading it creates the store and subscribes it to the end
 * of the session.
 */
async function importStores() {
  const created = createZopStore('Notes', () => ({ notes: [] as string[] }));
  onSessionEnded(() => created.setState({ notes: [] }));
  store = created;
}

const signIn = (companyId: string) =>
  useAuthCoreStore.setState({ authIsAuthenticated: true, authUser: { id: 'u1', companyId } as AuthUser });

initializeStorage(nativeStorageAdapter);
watchSession();

// Signing in comes before the clear, because going back to the first company can itself count as a
// change and leave a record in storage.
beforeEach(async () => {
  signIn('first');
  await nativeStorageAdapter.clear();
  await nativeStorageAdapter.setItem('zuvori-Notes', JSON.stringify({ state: { notes: ['a'] }, version: 0 }));
});

test('a deferred store is hydrated when loading resolves, also after a failed attempt', async () => {
  // Only the first import fails; the second call must start afresh and not return the rejected
  // promise.
  const load = createDeferredStoreLoader(jest.fn(importStores).mockRejectedValueOnce(new Error('offline')));
  await expect(load()).rejects.toThrow('offline');
  await load();
  expect(store.getState().notes).toEqual(['a']);
});

test.each([
  ['in the same run', false],
  ['before a restart', true],
])('a deferred store is emptied when the company changed %s', async (_case, restarts) => {
  const beforeRestart = createDeferredStoreLoader(importStores);
  const earlierCallback = jest.fn();
  onSessionEnded(earlierCallback);
  signIn('second');
  // A loader made after the change did not see it happen, so it can learn of it only from the
  // saved record.
  await (restarts ? createDeferredStoreLoader(importStores) : beforeRestart)();
  expect(store.getState().notes).toEqual([]);
  // Called once, by the change itself: the replay must reach only the callbacks added during
  // loading.
  expect(earlierCallback).toHaveBeenCalledTimes(1);
  expect(await nativeStorageAdapter.getItem('zuvori_missed_sessionEnded')).toBeNull();
});
