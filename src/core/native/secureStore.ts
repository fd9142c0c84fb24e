import * as SecureStore from 'expo-secure-store';

/** One record per name, encrypted with a key that only this application can access. */
export const secureStore = {
  get: async (name: string): Promise<unknown> => JSON.parse((await SecureStore.getItemAsync(name)) ?? 'null'),
  set: (name: string, record: object): Promise<void> =>
    SecureStore.setItemAsync(name, JSON.stringify(record)),
  remove: (name: string): Promise<void> => SecureStore.deleteItemAsync(name),
};
