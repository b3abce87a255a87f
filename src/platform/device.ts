import * as Application from 'expo-application';
import * as Device from 'expo-device';
import { getCalendars, getLocales } from 'expo-localization';

/** Facts of the installed app and of the device. What a browser doesn't know is null. */
export const appVersion = Application.nativeApplicationVersion;
export const appBuild = Application.nativeBuildVersion;
export const deviceModel = Device.modelName;
export const osName = Device.osName;
export const osVersion = Device.osVersion;
export const deviceMemoryBytes = Device.totalMemory;

export const deviceLocale = (): string => getLocales()[0].languageTag;
export const deviceTimeZone = (): string | null => getCalendars()[0].timeZone;

/** When the app was last installed or updated, in epoch milliseconds. */
export async function lastUpdateTime(): Promise<number | null> {
  return (await Application.getLastUpdateTimeAsync()).getTime();
}
