/*
 * Gathers the device facts for analytics into one object, turning unknown ones into undefined.
 */
import {
  appBuild,
  appVersion,
  deviceLocale,
  deviceModel,
  deviceTimeZone,
  osName,
  osVersion,
} from '@/platform/device';
import { type DeviceKind, deviceKind } from '@/platform/deviceKind';

/** What every batch of events tells about the device; what isn't known is left out. */
export type DeviceContext = {
  platform: 'android';
  appVersion?: string;
  buildNumber?: string;
  osName?: string;
  osVersion?: string;
  deviceModel?: string;
  deviceType: DeviceKind;
  locale?: string;
  timezone?: string;
};

const LONGEST_FACT = 32;
/**
 * Null and empty text both become undefined; longer text is cut to 32 characters.
 */
const fact = (text: string | null | undefined) => text?.slice(0, LONGEST_FACT) || undefined;

/**
 * Locale and time zone are asked for at each call. The time zone skips the cut, so a long zone
 * name stays whole.
 */
export const readDeviceContext = (): DeviceContext => ({
  platform: 'android',
  appVersion: fact(appVersion),
  buildNumber: fact(appBuild),
  osName: fact(osName),
  osVersion: fact(osVersion),
  deviceModel: fact(deviceModel),
  deviceType: deviceKind,
  locale: fact(deviceLocale()),
  timezone: deviceTimeZone() ?? undefined,
});
