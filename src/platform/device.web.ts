import Constants from 'expo-constants';

/** Facts of the installed app and of the device. What a browser doesn't know is null. */
export const appVersion: string | null = Constants.expoConfig?.version ?? null;
export const appBuild: string | null = null;
export const deviceModel: string | null = null;
export const osName: string | null = 'web';
export const osVersion: string | null = null;
export const deviceMemoryBytes: number | null = null;

export const deviceLocale = (): string => navigator.language;
export const deviceTimeZone = (): string | null => Intl.DateTimeFormat().resolvedOptions().timeZone;

export const lastUpdateTime = async (): Promise<number | null> => null;
