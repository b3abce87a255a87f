import type { ComponentPropsWithRef } from 'react';
import { Pressable as PlatformPressable } from 'react-native';
import { type PressKind, withPressTracking } from '@/session/analytics/press';

export interface PressableProps extends ComponentPropsWithRef<typeof PlatformPressable> {
  /** Names the press where neither test id nor label does. */
  analyticsId?: string;
  analyticsKind?: PressKind;
}

/** Every tap of the app passes through here, so that it is counted before its handler runs. */
export function Pressable({
  analyticsId,
  analyticsKind = 'pressable',
  onPress,
  onLongPress,
  ...rest
}: PressableProps) {
  const names = {
    analyticsId,
    testID: rest.testID,
    accessibilityLabel: rest.accessibilityLabel ?? rest['aria-label'],
  };
  return (
    <PlatformPressable
      {...rest}
      onPress={withPressTracking(onPress, names, analyticsKind)}
      onLongPress={withPressTracking(onLongPress, names, analyticsKind, { long: true })}
    />
  );
}
