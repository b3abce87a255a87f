/*
 * Draws the figures on the hero of a session, in one form for the plan and another for the running
 * workout. The plan's form gets its counts ready made, while the live one derives progress and
 * finished preparation from the screen view. Both put a large time on one side and the same small
 * column of set counts on the other.
 */
import { View } from 'react-native';
import type { SessionAmounts } from '@/domain/program/planSession';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { isBanked } from '@/domain/workout/focus/station';
import { useWorkoutSeconds } from '@/domain/workout/live/useWorkoutSeconds';
import { type SessionScreenView, sessionProgress } from '@/domain/workout/view/screenView';
import { mmss } from '@/session/format';
import { ProgressBar } from '@/ui/kit/progressBar';
import { AnimatedNumber } from '@/ui/kit/text/animatedNumber';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/** How long the session takes, and how much there is to do. */
export function PlanReadout({ minutes, working, prep }: SessionAmounts) {
  // Without minutes, or with 0 of them, the estimate is left out and the counts stay. The explicit
  // null matters: a bare 0 from a short circuit would be rendered as text outside a Text, which
  // React Native doesn't allow.
  return (
    <View className="flex-row items-end justify-between gap-4">
      {minutes ? (
        <View>
          <Text className="text-muted-foreground text-sm">{SESSION_COPY.estimatedTime}</Text>
          <View className="flex-row items-baseline gap-1.5">
            <BidiText className="font-sans-bold text-5xl leading-14">{minutes}</BidiText>
            <Text className="text-muted-foreground text-sm">{SESSION_COPY.minutesUnit}</Text>
          </View>
        </View>
      ) : null}
      <Counts
        headline={SESSION_COPY.setsCount(working)}
        caption={prep > 0 ? SESSION_COPY.prepOfTotal(prep) : null}
      />
    </View>
  );
}

/** How far the running workout has come. */
export function LiveReadout({ view }: { view: SessionScreenView }) {
  const { ratio, percent } = sessionProgress(view);
  // The planned count can be null, and the headline then gives the number of sets done without a
  // total.
  const { workingSetCount: done, plannedSetCount: planned } = view;
  // Shown only until the first working set is in: with 0 done and 2 prepared the caption speaks of
  // the 2, with 1 done and 2 prepared of the 1. With neither, it gives the 0 sets logged.
  const prepared = preparedSets(view);
  return (
    <View className="gap-3">
      <View className="flex-row items-end justify-between gap-4">
        <Clock />
        <Counts
          headline={planned === null ? SESSION_COPY.setsCount(done) : SESSION_COPY.setsOf(done, planned)}
          caption={
            done === 0 && prepared > 0 ? SESSION_COPY.prepOfTotal(prepared) : SESSION_COPY.setsLogged(done)
          }
        />
      </View>
      <ProgressBar value={ratio} accessibilityLabel={SESSION_COPY.progressLabel} />
      <View className="flex-row justify-between gap-3">
        <NumericText className="text-muted-foreground text-xs">
          {SESSION_COPY.percentOfSession(percent)}
        </NumericText>
        <Text numberOfLines={1} className="min-w-0 shrink text-muted-foreground text-xs">
          {SESSION_COPY.tapExerciseHint}
        </Text>
      </View>
    </View>
  );
}

/**
 * Gathers the warm-up and the preparation groups of each exercise and counts their banked rows;
 * working sets are not looked at. An exercise may have no warm-up, which then adds no rows.
 */
const preparedSets = ({ sections }: SessionScreenView): number =>
  sections
    .flatMap(({ exercises }) => exercises)
    .flatMap(({ sessionWarmup, prepGroups }) => [sessionWarmup, ...prepGroups])
    .flatMap((group) => group?.rows ?? [])
    .filter(isBanked).length;

/** Drawn by itself: it changes every second. */
function Clock() {
  // The hook redraws the component that calls it. Called in LiveReadout, it would have the
  // preparation counted again with each tick.
  const seconds = useWorkoutSeconds();
  return (
    <View>
      <Text className="font-sans-semibold text-muted-foreground text-sm">{SESSION_COPY.elapsedLabel}</Text>
      <AnimatedNumber value={seconds} format={mmss} lineHeight={56} className="font-sans-bold text-5xl" />
    </View>
  );
}

/**
 * A null caption leaves the headline alone. The column may shrink, so that long wording gives way
 * to the large time beside it.
 */
const Counts = ({ headline, caption }: { headline: string; caption: string | null }) => (
  <View className="min-w-0 shrink items-end pb-2">
    <NumericText className="font-sans-semibold text-sm">{headline}</NumericText>
    {caption && <NumericText className="text-muted-foreground text-xs">{caption}</NumericText>}
  </View>
);
