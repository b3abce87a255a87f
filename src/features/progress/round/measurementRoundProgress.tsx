/*
 * Draws one pressable segment per site, a bar over a label, both styled by the status that
 * `roundSiteStatus` reads from the round. It keeps no round of its own: a press only reports the
 * segment's place, and the new statuses come back through `round`. The bar then moves from its old
 * look to the new one.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import {
  Easing,
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { MEASUREMENT_ROUND_SITES, MEASUREMENT_SITE_LABELS } from '@/domain/progress/bodyEntries';
import { type MeasurementRoundState, type RoundSiteStatus, roundSiteStatus } from '@/domain/progress/round';
import { copyTable } from '@/domain/words/copyTable';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { choiceState } from '@/ui/kit/choiceState';
import { cn } from '@/ui/kit/classList';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Pressable } from '@/ui/kit/press/pressable';
import { APP_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useBrandColor, useSemanticColor } from '@/ui/kit/theme/useColors';

/**
 * These words are only spoken, as part of each segment's label. On the screen the bar and the
 * label's style carry the status.
 */
const STATUS_WORDS = copyTable({
  current: 'app:progress.measurement.round.status.current',
  done: 'app:progress.measurement.round.status.done',
  skipped: 'app:progress.measurement.round.status.skipped',
  pending: 'app:progress.measurement.round.status.pending',
});

/**
 * The line through the label is what sets a skipped site apart from a pending one, as their bars
 * look the same.
 */
const LABELS: Record<RoundSiteStatus, string> = {
  current: 'font-sans-bold text-foreground',
  done: 'text-brand',
  skipped: 'text-subtle-foreground line-through',
  pending: 'text-subtle-foreground',
};

interface MeasurementRoundProgressProps {
  round: MeasurementRoundState;
  /**
   * `place` is the zero-based position in `MEASUREMENT_ROUND_SITES`.
   */
  onSelect: (place: number) => void;
}

/** The sites of a round side by side. A press goes to one of them. */
export const MeasurementRoundProgress = ({ round, onSelect }: MeasurementRoundProgressProps) => (
  <View className="flex-row gap-1.5">
    {MEASUREMENT_ROUND_SITES.map((site, place) => {
      const status = roundSiteStatus(round, site);
      const label = MEASUREMENT_SITE_LABELS[site];
      return (
        <Pressable
          key={site}
          {...choiceState(status === 'current')}
          role="button"
          aria-label={t('app:progress.measurement.round.segment', {
            site: label,
            status: STATUS_WORDS[status],
          })}
          hitSlop={{ top: 8, bottom: 8 }}
          className="min-w-0 flex-1 gap-1.5 active:opacity-60"
          onPress={() => onSelect(place)}
        >
          <Bar status={status} />
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
            className={cn('text-center text-2xs', LABELS[status])}
          >
            {label}
          </Text>
        </Pressable>
      );
    })}
  </View>
);

const EASING = Easing.out(Easing.cubic);

/**
 * Two numbers describe a status: `filled` drives the opacity, `done` the colour. The current site
 * has 1 and 0, a full bar in the foreground colour; a done one has 1 and 1, a green bar; skipped
 * and pending have 0 and 0, which leaves just the pale track.
 */
function Bar({ status }: { status: RoundSiteStatus }) {
  const still = useReducedMotionPref();
  const filled = status === 'current' || status === 'done' ? 1 : 0;
  const done = status === 'done' ? 1 : 0;
  // Both start at their target, so a bar stands finished when it first appears and moves only when
  // its status changes.
  const fill = useSharedValue(filled);
  const tone = useSharedValue(done);
  useEffect(() => {
    // With reduced motion the values jump. From current to done the fill stays at 1, and only the
    // tone runs, over 320 ms.
    fill.set(still ? filled : withTiming(filled, { duration: 260, easing: EASING }));
    tone.set(still ? done : withTiming(done, { duration: 320, easing: EASING }));
  }, [fill, tone, filled, done, still]);
  // Read out here because hooks can't be called inside the animated style. The order matters: the
  // first colour belongs to tone 0, the second to tone 1.
  const colors = [useSemanticColor('foreground'), useBrandColor('umo-green')];
  const style = useAnimatedStyle(() => ({
    opacity: fill.get(),
    backgroundColor: interpolateColor(tone.get(), [0, 1], colors),
  }));
  return (
    <View className="h-1 overflow-hidden rounded-full bg-foreground/10">
      <AnimatedView className="h-full" style={style} />
    </View>
  );
}
