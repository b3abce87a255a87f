import { DeviceType, deviceType, isDevice } from 'expo-device';

export type DeviceKind = 'phone' | 'tablet' | 'desktop' | 'unknown';

const KINDS = new Map<DeviceType | null, DeviceKind>([
  [DeviceType.PHONE, 'phone'],
  [DeviceType.TABLET, 'tablet'],
  [DeviceType.DESKTOP, 'desktop'],
]);

export const deviceKind: DeviceKind = KINDS.get(deviceType) ?? 'unknown';

/** A phone that is only a window on somebody's desk. */
export const isEmulator = !isDevice;
