import type { ComponentPropsWithRef } from 'react';
import { Pressable as PlatformPressable } from 'react-native';
import type { EventProps } from '@/session/analytics/outbox';
import { type PressKind, withPressTracking } from '@/session/analytics/press';
import { pressWithTouch } from './doubleTap';
import { rememberPressed } from './lastPressed';

export interface PressableProps extends ComponentPropsWithRef<typeof PlatformPressable> {
  /** Names the press where neither test id nor label does. */
  analyticsId?: string;
  analyticsKind?: PressKind;
  /** What a press brings about, where that is counted as well. */
  analyticsExtra?: EventProps;
}

/**
 * Every tap of the app passes through here: it is counted before its handler runs, and the second half of a double tap
 * doesn't reach what has come under the finger.
 */
export function Pressable({
  analyticsId,
  analyticsKind = 'pressable',
  analyticsExtra,
  onPress,
  onLongPress,
  ...rest
}: PressableProps) {
  const names = {
    analyticsId,
    testID: rest.testID,
    accessibilityLabel: rest.accessibilityLabel ?? rest['aria-label'],
  };
  const press = withPressTracking(onPress, names, analyticsKind, analyticsExtra);
  return (
    <PlatformPressable
      {...rest}
      onPress={
        press &&
        ((event) =>
          pressWithTouch(event, () => {
            rememberPressed(event);
            press(event);
          }))
      }
      onLongPress={withPressTracking(onLongPress, names, analyticsKind, { long: true })}
    />
  );
}
