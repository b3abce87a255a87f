/*
 * Draws a row of bars that can be pressed, one for each period, each filled by its share of the
 * goal. The choice lives in the parent: a press only reports the bar's place, and the highlight
 * follows from what comes back as selected. Since bars are keyed by place, a Fill survives a
 * change of periods and runs from its old width to the new one.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { shortNumber } from '@/domain/progress/labels';
import type { StepsPeriod } from '@/domain/progress/stepsHero';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { choiceState } from '@/ui/kit/choiceState';
import { cn } from '@/ui/kit/classList';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { selectionTick } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { APP_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { DEFAULT_ANIMATED_NUMBER_DURATION_MS, ROLL_EASING_BEZIER } from '@/ui/kit/text/numberModel';
import { Text } from '@/ui/kit/text/text';

/** The bars fill while the figure over them rolls. */
const FILL = { duration: DEFAULT_ANIMATED_NUMBER_DURATION_MS, easing: Easing.bezier(...ROLL_EASING_BEZIER) };

interface StepsBarsProps {
  periods: readonly StepsPeriod[];
  /**
   * A place in periods, or null when no bar is chosen.
   */
  selected: number | null;
  onSelect: (place: number) => void;
}

/** How far each day or week has come towards its goal. */
export function StepsBars({ periods, selected, onSelect }: StepsBarsProps) {
  return (
    <View className="flex-row gap-1">
      {periods.map(({ label, readoutLabel, value, met, fraction, isCurrent }, place) => {
        // With nothing chosen the current period stands out; a choice takes the highlight from it.
        // With selected at 2, only the third bar has it, even if a later one is current.
        const highlighted = selected === null ? isCurrent : selected === place;
        // Null means no reading: the bar fades, cannot be pressed and says so in its label. A
        // value of 0 is a reading, and stays open to a press.
        return (
          <Pressable
            // biome-ignore lint/suspicious/noArrayIndexKey: a bar keeps its place, and moves to what now stands there.
            key={place}
            {...choiceState(highlighted)}
            role="button"
            aria-label={`${readoutLabel}, ${value === null ? t('pages:progress.steps.noReading') : shortNumber(value)}`}
            accessibilityHint={t('pages:progress.steps.tileHint')}
            disabled={value === null}
            hitSlop={{ top: 8, bottom: 8, left: 1, right: 1 }}
            className={cn('min-w-0 flex-1 gap-1.5 active:opacity-60', value === null && 'opacity-40')}
            onPress={() => {
              selectionTick();
              // Reports the place even if this bar is already chosen, which lets the parent read a
              // second press as letting go.
              onSelect(place);
            }}
          >
            <View
              className={cn(
                'h-5 overflow-hidden rounded-sm bg-foreground/10',
                highlighted && 'border-brand border-emphasis',
              )}
            >
              <Fill fraction={fraction} met={met} />
            </View>
            <Text
              numberOfLines={1}
              maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
              className={cn('text-center text-2xs', highlighted ? 'font-sans-bold' : 'text-muted-foreground')}
            >
              {label}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

function Fill({ fraction, met }: { fraction: number; met: boolean }) {
  const still = useReducedMotionPref();
  // More than the goal still fills just the track: 1.4 becomes 1, so 100%, while 0.45 gives 45%.
  // The colour comes from met, not from this number.
  const target = Math.min(1, fraction);
  // Begins at the target, so the first render shows the full share and only later changes move.
  const share = useSharedValue(target);
  useEffect(() => {
    share.set(still ? target : withTiming(target, FILL));
  }, [share, target, still]);
  const style = useAnimatedStyle(() => ({ width: `${100 * share.get()}%` }));
  return <AnimatedView className={cn('h-full', met ? 'bg-brand' : 'bg-brand/30')} style={style} />;
}
