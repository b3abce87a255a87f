/*
 * Lists the sessions of the week, each as a heading, a size and a card of exercise rows. A press
 * on a row hands its movement guide up to the list, which holds the one sheet that shows it.
 * Warm-ups have an icon in place of a number, and exercises of a superset are drawn as a pair,
 * without a line between them.
 */
import { FireIcon } from 'phosphor-react-native/src/icons/Fire';
import { View } from 'react-native';
import { hasMovementDoor, type MovementGuide } from '@/domain/exercises/movementGuide';
import {
  PROGRAM_EMPTY_SESSION_NOTE,
  PROGRAM_RAMP_UP_PREFIX,
  programSupersetCaption,
} from '@/domain/program/programCopy';
import type { ProgramExerciseRow } from '@/domain/program/week/exerciseRows';
import type { ProgramSessionCard } from '@/domain/program/week/sessionCards';
import { ExerciseMovementSheet } from '@/features/exercises/movement/exerciseMovementSheet';
import { useGuideDoor } from '@/features/exercises/movement/useGuideDoor';
import { fmt } from '@/session/format';
import { Card, CardSeparator } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/**
 * Takes a guide that is known to exist. Rows without one never call it, because they get no press
 * handler.
 */
type Open = (guide: MovementGuide) => void;

/** A programme's week, day by day. Its exercises show how they are done. */
export function ProgramDayList({ sessions }: { sessions: readonly ProgramSessionCard[] }) {
  // One door for the whole list: the rows get `open`, and the single sheet at the end gets its
  // state, so there is no sheet per row.
  const door = useGuideDoor();
  return (
    <View className="gap-6" testID="program-days">
      {sessions.map((session) => (
        <Day key={session.id} session={session} onOpen={door.open} />
      ))}
      <ExerciseMovementSheet {...door.sheet} />
    </View>
  );
}

/**
 * A line goes above each exercise but the first, and is left out before one marked 'follow', so
 * that it reads as one with the exercise above. A session without exercises gets a note in the
 * card instead of an empty box.
 */
const Day = ({ session, onOpen }: { session: ProgramSessionCard; onOpen: Open }) => (
  <View className="gap-2.5">
    <View className="px-1">
      <Text role="heading" aria-level={2} className="font-sans-semibold text-lg">
        {session.heading}
      </Text>
      <NumericText className="text-muted-foreground text-sm">{session.size}</NumericText>
    </View>
    <Card>
      {session.exercises.length === 0 && (
        <Text className="p-4 text-muted-foreground text-sm">{PROGRAM_EMPTY_SESSION_NOTE}</Text>
      )}
      {session.exercises.map((exercise, index) => (
        <View key={exercise.id}>
          {index > 0 && exercise.superset !== 'follow' && <CardSeparator className="ms-14" />}
          <ExerciseRow exercise={exercise} position={positionOf(exercise, session)} onOpen={onOpen} />
        </View>
      ))}
    </Card>
  </View>
);

/** Only what the session's size counts has a number: no warm-up. */
function positionOf(exercise: ProgramExerciseRow, { exercises }: ProgramSessionCard): string | null {
  // Counts among the exercises that aren't preparation. For a warm-up, a squat and a row this
  // gives null, 1 and 2. indexOf compares by identity, so the exercise must be the very object
  // from this session's list; a copy would come out as 0.
  return exercise.prep ? null : fmt(exercises.filter(({ prep }) => !prep).indexOf(exercise) + 1);
}

/**
 * A null position marks a warm-up: the row then draws the flame, and the spoken label starts with
 * the name alone.
 */
interface ExerciseRowProps {
  exercise: ProgramExerciseRow;
  position: string | null;
  onOpen: Open;
}

function ExerciseRow({ exercise, position, onOpen }: ExerciseRowProps) {
  const { name, guide, prescriptionShort } = exercise;
  // Stays empty when there is no ramp-up, so the prefix never stands alone. Both the label and the
  // lines under the name skip empty values.
  const rampUp = exercise.rampUp && `${PROGRAM_RAMP_UP_PREFIX} ${exercise.rampUp}`;
  // Under the second of two that go together.
  const pair = exercise.superset === 'follow' ? programSupersetCaption(exercise.rest) : null;
  // False when the guide has nothing to open. Spreading false adds no props, so the row then gets
  // neither a handler nor a label of its own. Otherwise the label joins all that the row shows
  // into one phrase, such as "2. Squat" followed by the ramp-up, the prescription and the pair's
  // caption.
  const door = hasMovementDoor(guide) && {
    accessibilityLabel: [position ? `${position}. ${name}` : name, rampUp, prescriptionShort, pair]
      .filter(Boolean)
      .join(', '),
    // The check by hasMovementDoor above is what lets `guide` be passed on as a MovementGuide.
    onPress: () => onOpen(guide),
  };
  return (
    <PressRow {...door} className="min-h-14 flex-row items-center gap-3 px-4 py-2.5">
      <View className="size-7 items-center justify-center rounded-lg bg-muted">
        {position ? (
          <NumericText className="font-sans-bold text-xs">{position}</NumericText>
        ) : (
          <Icon as={FireIcon} preset="field" className="text-muted-foreground" />
        )}
      </View>
      <View className="min-w-0 flex-1">
        {/* Numbers that leave the name too little room go beneath it. */}
        <View className="flex-row flex-wrap items-baseline justify-between gap-x-3">
          <Text className="min-w-0 shrink grow basis-28">{name}</Text>
          <NumericText className="max-w-full text-muted-foreground text-sm">{prescriptionShort}</NumericText>
        </View>
        {[rampUp, pair].map(
          (line) =>
            line && (
              <NumericText key={line} className="text-muted-foreground text-xs">
                {line}
              </NumericText>
            ),
        )}
      </View>
    </PressRow>
  );
}
