/*
 * Shows the signed change from the previous value to the current one, and nothing at all without a
 * previous value. The text fades in when the change leaves zero and fades out when it comes back
 * to it, unless reduced motion is on.
 */
import { View } from 'react-native';
import { FadeIn, FadeOut } from 'react-native-reanimated';
import { signedTenth } from '@/domain/progress/bodyEntries';
import { changeBetween } from '@/domain/progress/labels';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { AnimatedNumber } from '@/ui/kit/text/animatedNumber';
import { Text } from '@/ui/kit/text/text';

interface MeasurementDeltaLineProps {
  /** Undefined where the tape comes for the first time. */
  previous: number | undefined;
  value: number;
}

/** How far the value has moved from the last one, once it has. */
export function MeasurementDeltaLine({ previous, value }: MeasurementDeltaLineProps) {
  // Stands before the early return because hooks must run in the same order on every render, and
  // `previous` may be undefined on one and set on another.
  const still = useReducedMotionPref();
  if (previous === undefined) return null;
  // At zero only the inner text goes. The outer view stays with its minimum height, so what
  // follows doesn't jump.
  const change = changeBetween(previous, value);
  return (
    <View className="min-h-6 items-center justify-center">
      {change !== 0 && (
        <AnimatedView
          entering={still ? undefined : FadeIn.duration(180)}
          exiting={still ? undefined : FadeOut.duration(200)}
          className="flex-row items-center gap-1.5"
        >
          <AnimatedNumber value={change} format={signedTenth} className="font-sans-bold text-brand text-sm" />
          <Text className="text-muted-foreground text-xs">
            {t('app:progress.measurement.round.fromPrevious', { unit: t('common:units.cm') })}
          </Text>
        </AnimatedView>
      )}
    </View>
  );
}
