/*
 * Renders the sheet in which one station of the focus track is changed, together with the sheets
 * that can open over it. useExerciseEdit turns the slot id into a station, an index and the edit
 * functions; this component shows them and passes taps back. Local state holds just which further
 * sheet is on top, while the parent decides whether the edit sheet itself is open. Going to a
 * station or removing it is also left to the parent, which receives the station's index.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { ArrowsClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowsClockwise';
import { ArrowsDownUpIcon } from 'phosphor-react-native/src/icons/ArrowsDownUp';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { FireIcon } from 'phosphor-react-native/src/icons/Fire';
import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { TrashIcon } from 'phosphor-react-native/src/icons/Trash';
import { WarningIcon } from 'phosphor-react-native/src/icons/Warning';
import { useState } from 'react';
import { View } from 'react-native';
import { hasMovementDoor } from '@/domain/exercises/movementGuide';
import { durationLabel } from '@/domain/words/durations';
import { FOCUS_EDIT_COPY, FOCUS_MAP_COPY, FOCUS_PAIR_COPY } from '@/domain/words/focusCopy';
import { type FocusMember, isBanked } from '@/domain/workout/focus/station';
import { ExerciseMovementSheet } from '@/features/exercises/movement/exerciseMovementSheet';
import { ExerciseSwapSheet } from '@/features/exercises/swap/exerciseSwapSheet';
import { isolateLtr, kg } from '@/session/format';
import { Icon } from '@/ui/kit/icon';
import { NoticeBanner } from '@/ui/kit/noticeBanner';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';
import { useLastShown } from '@/ui/kit/useLastShown';
import { ExerciseSets } from './exerciseSets';
import { FocusPairBox } from './focusPairBox';
import { FocusPairPick } from './focusPairPick';
import { type ExerciseEditInput, useExerciseEdit } from './useExerciseEdit';

interface FocusExerciseEditProps extends ExerciseEditInput {
  onClose: () => void;
  /** Both take the station's place in the track. */
  onGoTo: (station: number) => void;
  onRemove: (station: number) => void;
}

/** Changes one exercise of the running workout, or a superset, whose halves share their rounds. */
export function FocusExerciseEdit(props: FocusExerciseEditProps) {
  const { open, track, onClose, onGoTo, onRemove } = props;
  const edit = useExerciseEdit(props);
  const { index, refusal } = edit;
  const station = useLastShown(edit.station ?? null);
  // `selected` is clamped to the members of the live station, which need not be the one that
  // useLastShown returns, so the first member stands in when that place is empty. With no station
  // there is no member either, and the sheet has an empty title and no content.
  const member = station?.members[edit.selected] ?? station?.members[0];
  // One value instead of three flags, so two follow-up sheets can't be asked for together. The
  // pairing picker is mounted only for 'pair' because it draws its drawer as open from the start;
  // the other two stay mounted and are told.
  const [over, setOver] = useState<'swap' | 'howTo' | 'pair' | null>(null);
  // Setting state during render makes React run the component again before its children, and the
  // null check keeps that from looping. Without the reset, a follow-up sheet could outlast the
  // edit sheet it was opened from.
  if (!open && over !== null) setOver(null);
  const comeBack = () => setOver(null);

  // Also decides the last row: a pair is split there, even as the track's only station, while a
  // single exercise can go only if the track has another.
  const isPair = station?.kind === 'superset';
  // The last row decides, and a member without rows counts as not cardio. Cardio gets neither the
  // pairing action nor the order action.
  const isCardio = member?.rows.at(-1)?.cardio ?? false;
  return (
    <>
      <Sheet
        open={open}
        onClose={onClose}
        title={member?.name ?? ''}
        headerAlign="center"
        wrapTitle
        initialSize="picker"
      >
        {station && member && (
          <SheetScrollView testID="focus-exercise-edit" contentContainerClassName="gap-4 pt-1">
            {refusal && (
              <NoticeBanner tone="caution" icon={WarningIcon} title={member.name} message={refusal} />
            )}
            <View className="flex-row justify-center">
              {member.canSwap && (
                <EditAction
                  icon={ArrowsClockwiseIcon}
                  label={FOCUS_EDIT_COPY.swapShort}
                  onPress={() => setOver('swap')}
                />
              )}
              {!isCardio &&
                (isPair ? (
                  <EditAction
                    icon={ArrowsDownUpIcon}
                    label={FOCUS_EDIT_COPY.swapOrder}
                    onPress={edit.swapOrder}
                  />
                ) : (
                  <EditAction
                    icon={FireIcon}
                    label={FOCUS_EDIT_COPY.pairShort}
                    onPress={() => setOver('pair')}
                  />
                ))}
              {hasMovementDoor(member.guide) && (
                <EditAction
                  icon={InfoIcon}
                  label={FOCUS_EDIT_COPY.infoShort}
                  onPress={() => setOver('howTo')}
                />
              )}
              <EditAction
                icon={CaretLeftIcon}
                label={FOCUS_EDIT_COPY.goToShort}
                onPress={() => onGoTo(index)}
              />
            </View>
            {isPair && (
              <FocusPairBox
                station={station}
                lit={edit.selected}
                onSelect={edit.selectHalf}
                figuresOf={figuresOf}
                end={
                  <Text className="text-muted-foreground text-sm">
                    {FOCUS_PAIR_COPY.rounds(station.rounds)}
                  </Text>
                }
              />
            )}
            <ExerciseSets key={member.exerciseId} station={station} member={member} edit={edit} />
            {/* The last exercise stays: without one the workout has no way on. */}
            {(isPair || track.length > 1) && (
              <PressRow
                testID="focus-edit-remove"
                className="min-h-12 flex-row items-center justify-center gap-2"
                onPress={isPair ? edit.split : () => onRemove(index)}
              >
                <Icon as={TrashIcon} preset="utility" className="text-destructive" />
                <Text className="font-sans-bold text-destructive">
                  {isPair ? FOCUS_EDIT_COPY.split : FOCUS_MAP_COPY.removeExercise}
                </Text>
              </PressRow>
            )}
          </SheetScrollView>
        )}
      </Sheet>
      <ExerciseSwapSheet
        open={over === 'swap'}
        sessionExerciseId={member?.exerciseId ?? null}
        currentName={member?.name ?? ''}
        onClose={comeBack}
      />
      <ExerciseMovementSheet open={over === 'howTo'} guide={member?.guide ?? null} onClose={comeBack} />
      {over === 'pair' && (
        <FocusPairPick onClose={comeBack} track={track} station={index} onPaired={edit.pairWith} />
      )}
    </>
  );
}

interface EditActionProps {
  icon: Glyph;
  label: string;
  onPress: () => void;
}

/**
 * The label is both read out for the icon button and printed under it. Actions share the row's
 * width evenly up to their maximum, so a missing one leaves the others centred.
 */
const EditAction = ({ icon, label, onPress }: EditActionProps) => (
  <View className="max-w-20 flex-1 items-center gap-1.5">
    <GlassIconButton
      size={56}
      fallbackIcon={<Icon as={icon} size={22} />}
      accessibilityLabel={label}
      onPress={onPress}
    />
    <Text numberOfLines={2} className="text-center text-muted-foreground text-xs">
      {label}
    </Text>
  </View>
);

/** "60 × 8" of the next set. */
function figuresOf({ rows }: FocusMember): string | null {
  // The first row not yet banked is the next one; when all are banked the last row stands in, and
  // with no rows the result is null.
  const row = rows.find((one) => !isBanked(one)) ?? rows.at(-1);
  // The row's own reps win over the target. Zero isn't nullish, so reps of 0 don't fall back to
  // the target but end in null on the next line.
  const reps = row?.reps ?? row?.targetRepsCount;
  if (!row || !reps) return null;
  // A load of 0 hides the target as well: loadKg 0, targetLoadKg 60 and 8 reps give "8", not "60 ×
  // 8".
  const load = row.loadKg ?? row.targetLoadKg;
  // For a hold the same number is read as a duration, and any load is left out.
  if (row.hold) return durationLabel(reps);
  return isolateLtr(load ? `${kg(load)} × ${reps}` : String(reps));
}
