/*
 * Draws one row of an exercise picker with two press targets: the body hands the candidate to
 * `onOpenMovement`, the control at the end hands its index to `onToggle`. The row keeps no choice
 * of its own; `chosen` comes from outside and moves both the control and the wash behind the row.
 * A placeholder with the same frame stands in while rows are loading.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { useAnimatedStyle } from 'react-native-reanimated';
import { MOVEMENT_COPY } from '@/domain/exercises/movementCopy';
import type { PickCandidate } from '@/domain/exercises/pickCandidate';
import { pickOpenHint, pickSecondLine, pickSelectLabel, queryMatchRange } from '@/domain/exercises/rowTexts';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Pressable } from '@/ui/kit/press/pressable';
import { Skeleton } from '@/ui/kit/skeleton';
import { Text } from '@/ui/kit/text/text';
import { useTickMotion } from '@/ui/kit/useTickMotion';
import { ExerciseThumb } from '../cards/exerciseThumb';
import { ExercisePickControl, type PickShape } from './exercisePickControl';

/**
 * Shared by the row and its placeholder, so that both have the same least height.
 */
const ROW = 'min-h-17 flex-row items-center';

interface ExerciseChoiceRowProps {
  candidate: PickCandidate;
  chosen: boolean;
  /**
   * Goes to the control alone: the body still opens the movement of a row that can't be picked.
   */
  disabled: boolean;
  control: PickShape;
  /**
   * `memo` compares by identity, so this and `onOpenMovement` have to stay the same function
   * between renders, or every row is drawn again.
   */
  onToggle: (index: number) => void;
  onOpenMovement: (candidate: PickCandidate) => void;
  namesMuscle?: boolean;
  /** What it matches of the name stands out. */
  query?: string;
  /** In place of muscle and equipment. */
  note?: string;
}

/** The row shows how the exercise is done; the control at its end picks it. */
export const ExerciseChoiceRow = memo(function ExerciseChoiceRow({
  candidate,
  chosen,
  disabled,
  control,
  onToggle,
  onOpenMovement,
  namesMuscle = false,
  query = '',
  note,
}: ExerciseChoiceRowProps) {
  const { index, nameHe, muscles } = candidate;
  // A note wins over `namesMuscle`, which counts only where the second line is built from the
  // candidate.
  const second = note ?? pickSecondLine(candidate, namesMuscle);
  const { paint } = useTickMotion(chosen);
  // The shared value is read inside the animated style, so the wash fades without a React render
  // for each frame.
  const wash = useAnimatedStyle(() => ({ opacity: paint.get() }));
  return (
    <View className={ROW}>
      <AnimatedView className="pointer-events-none absolute inset-0 bg-card-selected" style={wash} />
      <Pressable
        testID={`program-import-candidate-${index}`}
        analyticsKind="row"
        role="button"
        aria-label={nameHe}
        aria-selected={chosen}
        accessibilityHint={pickOpenHint(MOVEMENT_COPY.openMovement, note)}
        onPress={() => onOpenMovement(candidate)}
        className="min-w-0 flex-1 flex-row items-center gap-3 self-stretch py-2 ps-5 active:opacity-70"
      >
        <ExerciseThumb media={candidate} muscle={muscles[0]} />
        <View className="min-w-0 flex-1">
          <Name text={nameHe} query={query} />
          {second && (
            <Text numberOfLines={1} className="text-muted-foreground text-sm">
              {second}
            </Text>
          )}
        </View>
      </Pressable>
      <ExercisePickControl
        testID={`program-import-select-${index}`}
        shape={control}
        on={chosen}
        disabled={disabled}
        label={pickSelectLabel(nameHe, note)}
        onPress={() => onToggle(index)}
      />
    </View>
  );
});

function Name({ text, query }: { text: string; query: string }) {
  // The end of the range is exclusive: 0 to 5 in "Bench press" makes "Bench" bold and leaves "
  // press" as it is. Without a match the whole name stays plain.
  const match = queryMatchRange(text, query);
  return (
    <Text numberOfLines={2} className="font-sans-medium leading-6">
      {match ? (
        <>
          {text.slice(0, match.start)}
          <Text className="font-sans-bold">{text.slice(match.start, match.end)}</Text>
          {text.slice(match.end)}
        </>
      ) : (
        text
      )}
    </Text>
  );
}

/**
 * The widths take turns, so that the bars look like names of different length: rows 0, 1 and 2 get
 * `w-40`, `w-24` and `w-32`, and row 3 starts again with `w-40`.
 */
const NAME_WIDTHS = ['w-40', 'w-24', 'w-32'];

/** Holds the place of a row that is still on its way. */
export const PlaceholderRow = ({ index }: { index: number }) => (
  <View {...DECORATIVE} className={cn(ROW, 'gap-3 px-5')}>
    <Skeleton pulse className="h-12 w-16 rounded-xl" />
    <View className="min-w-0 flex-1 gap-2">
      <Skeleton pulse className={cn('h-4', NAME_WIDTHS[index % NAME_WIDTHS.length])} />
      <Skeleton pulse className="h-3 w-20" />
    </View>
    <Skeleton pulse className="size-6.5" />
  </View>
);
