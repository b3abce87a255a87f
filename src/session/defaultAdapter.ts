import { randomUUID } from '@/platform/crypto';
import { AFTER_FIRST_UNLOCK_THIS_DEVICE, secureStore } from '@/platform/secureStore';
import { createNativeSessionAdapter, type NativeSessionAdapter } from './adapter';
import { TRAINEE_API_ORIGIN } from './buildSettings';

/** The session of this build on this device; in the browser too, where `platform/` stands in for the keychain. */
export const createDefaultSessionAdapter = (): NativeSessionAdapter =>
  createNativeSessionAdapter({
    apiOrigin: TRAINEE_API_ORIGIN,
    secureStore,
    randomUUID,
    keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE,
  });
