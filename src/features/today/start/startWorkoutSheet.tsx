/*
 * Draws the sheet that asks for a yes before a workout begins. The session card is reduced to its
 * non-prep exercises, and that one list gives the chips, the row of tiles and the choice between a
 * full sheet and a short text. A press on a tile travels up as a movement guide to the guide door,
 * whose props drive a second sheet drawn beside the first. Nothing here begins the workout:
 * confirming and cancelling are handed to the caller.
 */
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { ScrollView, View } from 'react-native';
import { FadeInDown } from 'react-native-reanimated';
import { hasMovementDoor, type MovementGuide } from '@/domain/exercises/movementGuide';
import type { ProgramExerciseRow } from '@/domain/program/week/exerciseRows';
import type { SessionStartCard } from '@/domain/program/week/startSessionCard';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { ExerciseThumb } from '@/features/exercises/cards/exerciseThumb';
import { ExerciseMovementSheet } from '@/features/exercises/movement/exerciseMovementSheet';
import { useGuideDoor } from '@/features/exercises/movement/useGuideDoor';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Pressable } from '@/ui/kit/press/pressable';
import { pressDelay } from '@/ui/kit/press/pressDelay';
import { PRESS_ROW_DELAY_MS } from '@/ui/kit/press/pressRow';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/**
 * Both the title and the session may be null. The subtitle then leaves that part out, and without
 * a session the body falls back to the plain confirmation text.
 */
interface StartWorkoutSheetProps {
  open: boolean;
  sessionTitle: string | null;
  session: SessionStartCard | null;
  onConfirm: () => void;
  onCancel: () => void;
}

/** "50 minutes · 18 sets" */
function trainingLine({ estimatedMinutes, setCounts: { working } }: SessionStartCard): string {
  // An estimate of 0 counts as none, just like a missing one, so "0 minutes" is not written. The
  // raw number goes in as count beside the formatted amount.
  const minutes = estimatedMinutes
    ? t('app:workout.minutesValue', { amount: fmt(estimatedMinutes), count: estimatedMinutes })
    : null;
  // Without working sets this half is dropped, so an estimate of 50 and 0 sets gives the minutes
  // alone.
  const sets = working > 0 ? SESSION_COPY.setsCount(working) : null;
  // Filtering before the join keeps a lone part free of a stray dot. With neither part the result
  // is an empty string, which the subtitle's own filter drops in turn.
  return [minutes, sets].filter(Boolean).join(' · ');
}

/** Shows what a workout holds before it is begun. */
export function StartWorkoutSheet({
  open,
  sessionTitle,
  session,
  onConfirm,
  onCancel,
}: StartWorkoutSheetProps) {
  // The door is told whether this sheet is open. Its open function goes down to the tiles, and its
  // sheet props feed the movement sheet below.
  const door = useGuideDoor(open);
  // Prep exercises are removed before anything is derived, so they count neither in the chips nor
  // in the tile numbers. A null session, or one with nothing but prep, gives an empty list and
  // with it the compact size.
  const exercises = (session?.exercises ?? []).filter(({ prep }) => !prep);
  // Exercises without a family add nothing, and the Set keeps the first of each in workout order:
  // A, none, B, A becomes A, B. The chips use the family as their React key, so duplicates must
  // not get through.
  const families = [...new Set(exercises.flatMap(({ family }) => family ?? []))];
  return (
    <>
      <Sheet
        open={open}
        onClose={onCancel}
        title={SESSION_COPY.startConfirmTitle}
        subtitle={[sessionTitle, session && trainingLine(session)].filter(Boolean).join(' · ')}
        initialSize={exercises.length > 0 ? 'fit' : 'compact'}
        footer={
          <GlassPillButton
            variant="activity"
            tone="brand"
            testID="start-workout-confirm"
            icon={CaretLeftIcon}
            glyphSide="trailing"
            label={SESSION_COPY.startConfirmCta}
            onPress={onConfirm}
          />
        }
      >
        {exercises.length > 0 ? (
          <View className="gap-4">
            {families.length > 0 && (
              <View testID="start-works-on" className="flex-row flex-wrap items-center gap-2">
                <Text className="text-muted-foreground text-sm">{t('today:start.worksOn')}</Text>
                {families.map((family) => (
                  <View key={family} className="rounded-full bg-muted px-3 py-1">
                    <Text className="font-sans-medium text-sm">{family}</Text>
                  </View>
                ))}
              </View>
            )}
            <StartWorkoutLineup exercises={exercises} onOpenMovement={door.open} />
          </View>
        ) : (
          <Text className="text-muted-foreground">{SESSION_COPY.startConfirmBody}</Text>
        )}
      </Sheet>
      <ExerciseMovementSheet {...door.sheet} />
    </>
  );
}

/**
 * The tiles are numbered by their position in this list, so it has to arrive filtered and in
 * order.
 */
interface StartWorkoutLineupProps {
  exercises: readonly ProgramExerciseRow[];
  onOpenMovement: (guide: MovementGuide) => void;
}

/** The exercises side by side, in the order of the workout. */
const StartWorkoutLineup = ({ exercises, onOpenMovement }: StartWorkoutLineupProps) => (
  <ScrollView
    horizontal
    testID="start-workout-lineup"
    showsHorizontalScrollIndicator={false}
    className="-mx-5"
    contentContainerClassName="gap-2.5 px-5"
  >
    {exercises.map((exercise, place) => (
      <LineupTile key={exercise.id} exercise={exercise} place={place} onOpen={onOpenMovement} />
    ))}
  </ScrollView>
);

/**
 * The place counts from 0; the number shown and the testID add 1.
 */
interface LineupTileProps {
  exercise: ProgramExerciseRow;
  place: number;
  onOpen: (guide: MovementGuide) => void;
}

/**
 * Shows one exercise as a picture with its number, name and prescription. The whole tile is the
 * press target and hands its guide to onOpen.
 */
function LineupTile({ exercise, place, onOpen }: LineupTileProps) {
  const { name, prescriptionShort, card, guide } = exercise;
  // With reduced motion the tile gets no entrance at all. Otherwise each starts 60 ms after the
  // one before it: the third, at place 2, waits 120 ms and then takes 360 ms.
  const still = useReducedMotionPref();
  const number = fmt(place + 1);
  // One answer sets both the button role and the disabled state, so a tile without a door is not
  // announced as a button. The press handler does not check the guide itself and relies on
  // disabled for that.
  const opens = hasMovementDoor(guide);
  return (
    <AnimatedView entering={still ? undefined : FadeInDown.duration(360).delay(60 * place)}>
      <Pressable
        testID={`start-workout-lineup-${place + 1}`}
        role={opens ? 'button' : undefined}
        aria-label={`${number}. ${name}, ${prescriptionShort}`}
        disabled={!opens}
        className="w-24 gap-1 active:opacity-80"
        onPress={() => onOpen(guide)}
        {...pressDelay(PRESS_ROW_DELAY_MS)}
      >
        <View>
          <ExerciseThumb
            media={guide.media ?? card}
            muscle={guide.primaryMuscles[0]}
            className="size-24 rounded-2xl"
          />
          <View className="absolute start-1.5 bottom-1.5 size-5 items-center justify-center rounded-full bg-media-chrome/70">
            <Text maxFontSizeMultiplier={1} className="font-sans-bold text-2xs text-media-chrome-foreground">
              {number}
            </Text>
          </View>
        </View>
        <Text numberOfLines={2} className="font-sans-medium text-xs">
          {name}
        </Text>
        <NumericText numberOfLines={1} className="text-2xs text-muted-foreground">
          {prescriptionShort}
        </NumericText>
      </Pressable>
    </AnimatedView>
  );
}
