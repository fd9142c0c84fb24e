import AsyncStorage from '@react-native-async-storage/async-storage';
import { render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { nativeStorageAdapter } from '../native/nativeStorageAdapter';
import { initializeStorage } from '../ports/storageAdapter';
import { createZopStore, type StoreSet } from './createZopStore';
import { fieldSetters } from './fieldSetters';
import { HydrationGate, registerCriticalStore } from './hydration';

const EMPTY = { currency: 'TRY', theme: 'light', typed: '' };

const createPreferences = (name: string) =>
  createZopStore(
    name,
    (set: StoreSet<typeof EMPTY>) => ({
      ...EMPTY,
      ...fieldSetters(set, 'preferences', { setTheme: 'theme', setTyped: 'typed' }),
    }),
    { excludedFields: ['typed'] },
  );

const store = (name: string, text: string) => AsyncStorage.setItem(`zuvori-${name}`, JSON.stringify(text));
const stored = async (name: string) =>
  JSON.parse(JSON.parse((await AsyncStorage.getItem(`zuvori-${name}`)) ?? 'null'));

test('stores wait for storage and restore their fields; a damaged record does not block the gate', async () => {
  await store('sound', JSON.stringify({ state: { currency: 'EUR' }, version: 0 }));
  await store('damaged', '{"state":');
  const sound = createPreferences('sound');
  const damaged = createPreferences('damaged');
  registerCriticalStore(sound.persist);
  registerCriticalStore(damaged.persist);
  render(
    <HydrationGate fallback={<Text>loading</Text>}>
      <Text>till</Text>
    </HydrationGate>,
  );

  // A change during start-up must not write the defaults over the fields that are still to be read.
  sound.getState().setTheme('dark');
  sound.getState().setTyped('abc');
  expect(screen.getByText('loading')).toBeTruthy();
  initializeStorage(nativeStorageAdapter);

  await screen.findByText('till');
  expect(damaged.getState()).toMatchObject(EMPTY);
  await waitFor(async () =>
    expect(await stored('sound')).toEqual({ state: { currency: 'EUR', theme: 'dark' }, version: 0 }),
  );
});

test('changes made during a write are included in the next one', async () => {
  const preferences = createPreferences('busy');
  await waitFor(() => expect(preferences.persist.hasHydrated()).toBe(true));
  for (const theme of ['dark', 'system', 'light', 'dark']) preferences.getState().setTheme(theme);
  preferences.setState({ currency: 'USD' });
  await waitFor(async () => expect((await stored('busy')).state).toEqual({ currency: 'USD', theme: 'dark' }));
});
