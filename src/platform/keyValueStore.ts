import AsyncStorage from '@react-native-async-storage/async-storage';

/** Records that may stay readable on the device; the library keeps them in local storage in the browser. */
export const keyValueStore = {
  read: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  write: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  remove: (key: string): Promise<void> => AsyncStorage.removeItem(key),
  keys: async (): Promise<readonly string[]> => AsyncStorage.getAllKeys(),
};

/** The JSON value of a record; what is absent, unreadable or malformed counts as null. */
export async function readJson(key: string): Promise<unknown> {
  try {
    const text = await keyValueStore.read(key);
    return text === null ? null : JSON.parse(text);
  } catch {
    return null;
  }
}
