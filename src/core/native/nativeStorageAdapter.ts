/*
 * Keeps values as JSON text in AsyncStorage: writing serializes, reading parses, and a missing key
 * reads as null.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import type { StorageAdapter } from '../ports/storageAdapter';

const decode = (text: string | null): unknown => (text === null ? null : JSON.parse(text));

export const nativeStorageAdapter: Required<StorageAdapter> = {
  getItem: async (key) => decode(await AsyncStorage.getItem(key)),
  setItem: (key, value) => AsyncStorage.setItem(key, JSON.stringify(value)),
  removeItem: (key) => AsyncStorage.removeItem(key),
  clear: () => AsyncStorage.clear(),
  multiGet: async (keys) => {
    // The values are looked up by key, so the result has one entry for each requested key in the
    // requested order, with null for a missing one.
    const found = new Map(await AsyncStorage.multiGet(keys));
    return keys.map((key) => decode(found.get(key) ?? null));
  },
};
