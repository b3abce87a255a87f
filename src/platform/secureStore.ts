import * as SecureStore from 'expo-secure-store';

export type SecureStoreAccess = SecureStore.KeychainAccessibilityConstant;
/** Readable once the phone has been unlocked after a restart, never restored to another device. */
export const AFTER_FIRST_UNLOCK_THIS_DEVICE = SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY;

export const secureStore = {
  read: (key: string): Promise<string | null> => SecureStore.getItemAsync(key),
  write: (key: string, value: string, keychainAccessible: SecureStoreAccess): Promise<void> =>
    SecureStore.setItemAsync(key, value, { keychainAccessible }),
  remove: (key: string): Promise<void> => SecureStore.deleteItemAsync(key),
};
