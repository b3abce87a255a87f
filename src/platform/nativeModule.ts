import { requireOptionalNativeModule } from 'expo';

/** One of the app's own native modules, or null where this build doesn't have it. */
export const nativeModule = <T>(name: string): T | null => requireOptionalNativeModule<T>(name);
