export type SecureStoreAccess = number;
export const AFTER_FIRST_UNLOCK_THIS_DEVICE: SecureStoreAccess = 0;

/** The browser has no keychain; a tab keeps its session until it is closed. */
export const secureStore = {
  read: async (key: string): Promise<string | null> => sessionStorage.getItem(key),
  write: async (key: string, value: string, _access: SecureStoreAccess): Promise<void> =>
    sessionStorage.setItem(key, value),
  remove: async (key: string): Promise<void> => sessionStorage.removeItem(key),
};
