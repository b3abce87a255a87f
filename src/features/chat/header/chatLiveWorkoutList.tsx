/*
 * Lists the exercises of the workout, each row with a name, notes on a swap or a skip, and marks
 * for its sets. Done sets are the working ones in the session, and the total comes from slotSets;
 * the spoken label and the marks are both worked out from these. The marks are decoration for the
 * eye, so the label gives their count in figures.
 */
import { View } from 'react-native';
import { Easing, FadeInDown } from 'react-native-reanimated';
import { isWalk } from '@/contracts/workoutSession/aimAfterSwap';
import type {
  WorkoutSessionExercise,
  WorkoutSessionView,
  WorkoutSet,
} from '@/contracts/workoutSession/records';
import { hasMovementDoor, type MovementGuide } from '@/domain/exercises/movementGuide';
import { rowCountOf } from '@/domain/workout/sets/sessionRow';
import { slotSets } from '@/domain/workout/view/plannedSets';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { PressRow } from '@/ui/kit/press/pressRow';
import { TABULAR_FIGURES_STYLE } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

const EASE = Easing.bezier(0.32, 0.72, 0, 1);
/**
 * Rows enter 45 ms apart: the first after 80, the fourth after 215, the eighth after 395. Later
 * rows come with the eighth, so a long list isn't held up.
 */
const LAST_DELAYED = 7;
const enterAt = (place: number) =>
  FadeInDown.delay(80 + Math.min(place, LAST_DELAYED) * 45)
    .duration(380)
    .easing(EASE);

/**
 * Sets of another kind count neither in the figure nor in the marks.
 */
const workingSets = ({ sets }: WorkoutSessionExercise) => sets.filter(({ setKind }) => setKind === 'working');

interface ChatLiveWorkoutListProps {
  session: WorkoutSessionView;
  /** The exercise at hand. */
  currentId: string | undefined;
  guideOf: (exercise: WorkoutSessionExercise) => MovementGuide;
  onOpenMovement: (guide: MovementGuide) => void;
}

/** The exercises of the running workout, each with its sets. */
export function ChatLiveWorkoutList({
  session,
  currentId,
  guideOf,
  onOpenMovement,
}: ChatLiveWorkoutListProps) {
  const still = useReducedMotionPref();
  return session.exercises.map((exercise, place) => {
    const { id, performedName, plannedName, swappedAt, skippedAt } = exercise;
    const done = workingSets(exercise).length;
    const total = slotSets(null, exercise);
    // Without a total the done sets stand alone: 2 and not 2/4.
    const count = total ? `${done}/${total}` : String(done);
    // A swap that ends at the planned name has swappedAt but gets no note. Notes that don't apply
    // are falsy and drop out of the label.
    const swapped = swappedAt && performedName !== plannedName && t('app:chat.liveWorkout.todayOnly');
    const skipped = skippedAt && t('app:chat.liveWorkout.skipped');
    // A guide without a door leaves the row without a press handler.
    const guide = guideOf(exercise);
    return (
      <AnimatedView key={id} entering={still ? undefined : enterAt(place)}>
        <PressRow
          accessibilityLabel={[performedName, swapped, skipped, count].filter(Boolean).join(', ')}
          onPress={hasMovementDoor(guide) ? () => onOpenMovement(guide) : undefined}
          className="min-h-11 flex-row items-center gap-3"
        >
          <Text
            numberOfLines={1}
            className={cn('flex-1 font-sans-semibold text-sm', id !== currentId && 'text-muted-foreground')}
          >
            {performedName + (swapped ? ` (${swapped})` : '') + (skipped ? ` · ${skipped}` : '')}
          </Text>
          <SetMarks exercise={exercise} isCurrent={id === currentId} />
        </PressRow>
      </AnimatedView>
    );
  });
}

/** Repetitions, seconds, or the minutes of a walk. */
const figureOf = (set: WorkoutSet): number =>
  isWalk(set.durationSeconds) ? Math.round(rowCountOf(set) / 60) : rowCountOf(set);

/** A full disc for each set that is done, with its figure; a ring for each that isn't. */
function SetMarks({ exercise, isCurrent }: { exercise: WorkoutSessionExercise; isCurrent: boolean }) {
  const done = workingSets(exercise);
  // Without a total there is a disc for each done set and no ring.
  const total = slotSets(null, exercise) ?? done.length;
  return (
    <View {...DECORATIVE} className="flex-row gap-1">
      {Array.from({ length: total }, (_, place) => {
        // Undefined past the done sets; the mark is then a ring with its place, counted from 1.
        const set = done[place];
        // With one of three sets done, the second mark is next. It stands out in the current
        // exercise alone, and once the marks are full there is none.
        const isNext = isCurrent && place === done.length;
        return (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: a mark is its place.
            key={place}
            className={cn(
              'size-5 items-center justify-center rounded-full border',
              set ? 'border-brand bg-brand' : isNext ? 'border-brand' : 'border-border',
            )}
          >
            <Text
              maxFontSizeMultiplier={1}
              className={cn(
                'text-center text-2xs leading-4',
                set ? 'font-sans-bold text-brand-foreground' : 'text-muted-foreground',
              )}
              style={TABULAR_FIGURES_STYLE}
            >
              {set ? figureOf(set) : place + 1}
            </Text>
          </View>
        );
      })}
    </View>
  );
}
