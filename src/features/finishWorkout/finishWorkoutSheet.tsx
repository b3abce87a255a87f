/*
 * Asks for confirmation before a workout is finished and shows what it holds by then. The track
 * gives the tiles, the session gives the numbers, and a set that is still being timed is added to
 * a copy for display. Pressing a tile opens the movement's sheet, which lies beside this one and
 * not inside it. Nothing is finished here: the caller gets the press.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { useState } from 'react';
import { View } from 'react-native';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { loggedDurationSeconds } from '@/contracts/workoutSession/trainedTime';
import { durationLabel, minutesShortLabel } from '@/domain/words/durations';
import { sessionElapsedInWords } from '@/domain/words/elapsedTime';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { withRun } from '@/domain/workout/flow/logRun';
import { cardioTally } from '@/domain/workout/flow/summaryView';
import type { FocusTrack } from '@/domain/workout/focus/station';
import { runUnderWay } from '@/domain/workout/timed/setClock';
import { ExerciseMovementSheet } from '@/features/exercises/movement/exerciseMovementSheet';
import { useGuideDoor } from '@/features/exercises/movement/useGuideDoor';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { FinishWorkoutLineup } from './finishWorkoutLineup';
import { finishLineup, type LineupItem } from './lineup';

interface FinishWorkoutSheetProps {
  open: boolean;
  sessionTitle: string | null;
  /**
   * Decides whether there is anything to list. Without it, or with an empty lineup, a short text
   * stands in a compact sheet.
   */
  track: FocusTrack | null;
  session: WorkoutSessionView | null;
  /** Runs at every press. */
  onConfirm: () => void;
  onCancel: () => void;
}

/** Shows what a workout holds before it is finished. */
export function FinishWorkoutSheet({
  open,
  sessionTitle,
  track,
  session,
  onConfirm,
  onCancel,
}: FinishWorkoutSheetProps) {
  const door = useGuideDoor(open);
  const items = track ? finishLineup(track) : [];
  // A cardio session goes by its title in the plan. If it has none, or for another kind of
  // workout, the title from the caller is used.
  const title = (session?.kind === 'cardio' && session.planSessionTitle) || sessionTitle;
  return (
    <>
      <Sheet
        open={open}
        onClose={onCancel}
        title={SESSION_COPY.finishConfirmTitle}
        subtitle={title ?? undefined}
        initialSize={items.length > 0 ? 'fit' : 'compact'}
        footer={
          <GlassPillButton
            variant="activity"
            tone="brand"
            testID="finish-workout-confirm"
            icon={CheckIcon}
            label={SESSION_COPY.finishCta}
            onPress={onConfirm}
          />
        }
      >
        {items.length > 0 ? (
          <View className="gap-4">
            <FinishLine key={String(open)} items={items} session={session} />
            <FinishWorkoutLineup items={items} onOpenMovement={door.open} />
          </View>
        ) : (
          <Text className="text-muted-foreground">{SESSION_COPY.finishConfirmBody}</Text>
        )}
      </Sheet>
      <ExerciseMovementSheet {...door.sheet} />
    </>
  );
}

interface FinishLineProps {
  items: readonly LineupItem[];
  session: WorkoutSessionView | null;
}

/**
 * Its key changes with the open state, so it is mounted anew and the state below is set again.
 * Without the key the run found at the first mount would be shown at each later opening.
 */
function FinishLine({ items, session }: FinishLineProps) {
  // The clock goes on, so each opening looks at it anew.
  const [underWay] = useState(() => ({ run: runUnderWay(session), at: new Date().toISOString() }));
  // Worked out at each render from the newest session, but with the run and the time taken
  // together at the opening. A redraw therefore doesn't move the numbers on. Without a session it
  // stays null.
  const told = session && withRun(session, underWay.run, underWay.at);
  return (
    <NumericText className="text-muted-foreground text-sm">
      {finishLineOf({ items, session: told })}
    </NumericText>
  );
}

/** In a sentence, "14:00" would read as the time of the day. */
const saidDuration = (seconds: number): string =>
  sessionElapsedInWords(seconds) ?? (seconds < 60 ? durationLabel(seconds) : minutesShortLabel(seconds));

/**
 * The cases go from the special to the general: minutes for cardio, then the bare lineup, then the
 * totals with or without a time.
 */
function finishLineOf({ items, session }: FinishLineProps): string {
  const cardio = cardioTally(session);
  // A run of 30 planned minutes that has been going for 10 gives 10 and 30 here, and no exercises
  // or sets are told.
  if (cardio) return SESSION_COPY.cardioFinishLine(cardio.doneMinutes, cardio.plannedMinutes);
  // There are no totals without a session, so the tiles are counted instead: three tiles read as 0
  // of 3.
  if (!session) return SESSION_COPY.finishPartial(0, items.length);
  // As the summary counts them a moment later.
  const { completedExercises, plannedExercises, workingSetCount } = session;
  // Null means that no duration can be told, so the line then leaves out the time and the sets.
  // Where the elapsed time has no wording of its own, less than 60 seconds get the exact label and
  // 60 or more the one in minutes.
  const seconds = loggedDurationSeconds(session);
  return seconds === null
    ? SESSION_COPY.finishPartial(completedExercises, plannedExercises)
    : SESSION_COPY.finishLine(completedExercises, plannedExercises, saidDuration(seconds), workingSetCount);
}
