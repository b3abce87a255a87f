/*
 * Fixed answers for browsers: the kind stays unknown, and none is an emulator.
 */
import type { DeviceKind } from './deviceKind';

export const deviceKind: DeviceKind = 'unknown';

export const isEmulator = false;
