import { requireNativeView } from 'expo';
import type { ComponentType } from 'react';
import { nativeModule } from '@/platform/nativeModule';

/** One of the app's own native modules with its capability flags, or null where this build lacks it. */
export const nativeModuleIfPresent = <Module extends object>(name: string): Module | null =>
  nativeModule<Module>(name);

/** Look views up once, when your code loads, and draw your own fallback for null. */
export function loadNativeView<Props extends object>(
  moduleName: string,
  viewName: string,
): ComponentType<Props> | null {
  if (!nativeModuleIfPresent(moduleName)) return null;
  try {
    return requireNativeView<Props>(moduleName, viewName);
  } catch {
    return null;
  }
}
