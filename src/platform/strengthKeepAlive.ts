import { nativeModule } from './nativeModule';

/** Keeps the app running in the background for the length of a workout. */
export interface KeepAliveModule {
  isSupported: () => boolean;
  /** May be called again while it runs. */
  start: () => Promise<boolean>;
  end: () => Promise<unknown>;
}

/** Null in a build without it. */
export const keepAliveModule = nativeModule<KeepAliveModule>('StrengthKeepAlive');
