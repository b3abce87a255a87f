/*
 * Lists the sets of one exercise as rows that can be changed, removed and added to. Each row is a
 * line with its mark and name, and a target that shows a logged set as text and an open one as a
 * stepper. Changes go out through `edit` and show once new rows come in by the props; the state
 * kept here is the row keys and which row is swiped open.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { WORKOUT_SESSION_MAX_TARGET_REPS } from '@/contracts/workoutSession/limits';
import { FOCUS_EDIT_COPY } from '@/domain/words/focusCopy';
import { canRemoveRound } from '@/domain/workout/focus/progress';
import { type FocusMember, type FocusStation, isBanked } from '@/domain/workout/focus/station';
import { repsBySetOf, withRepsAt } from '@/domain/workout/sets/repsLists';
import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import {
  focusShownSpec,
  focusValueSpec,
  fromShownCount,
  toShownCount,
} from '@/domain/workout/sets/setValues';
import { Accordion } from '@/ui/chrome/accordion';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Stepper } from '@/ui/kit/stepper';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { SwipeRow } from './swipeRow';
import type { ExerciseEdit } from './useExerciseEdit';
import { useRowKeys } from './useRowKeys';

/** More than anybody does of one exercise. */
const MOST_ROUNDS = 10;
/** With its margins. */
const STEPPER_WIDTH = 160;

interface ExerciseSetsProps {
  station: FocusStation;
  member: FocusMember;
  edit: Pick<ExerciseEdit, 'setReps' | 'setHold' | 'addSet' | 'removeRound'>;
}

/** The sets of an exercise: what was logged, and what the others aim at. */
export function ExerciseSets({ station, member: { rows }, edit }: ExerciseSetsProps) {
  const isPair = station.kind === 'superset';
  const { keys, isNew, drop } = useRowKeys(rows.length);
  // The key of the row swiped open, not its place. There is one at most, so opening another closes
  // it.
  const [swiped, setSwiped] = useState<number | null>(null);
  // Null leaves the counted sets without steppers: `edit.setReps` takes the whole list, and a
  // single count has to be put into it.
  const reps = repsBySetOf(rows);

  const remove = (place: number) => {
    setSwiped(null);
    // The keys are given only the number of rows, which doesn't tell which one leaves, so the
    // place is passed on before the edit shortens the list.
    drop(place);
    edit.removeRound(place);
  };
  // The row for adding shows up to nine rounds and is gone at ten.
  return (
    <View className="overflow-hidden rounded-card border border-border bg-card">
      {rows.map((row, place) => {
        // A place that has no key yet falls back to −1.
        const key = keys[place] ?? -1;
        const line = (
          <SetLine row={row} isRound={isPair} isFirst={place === 0}>
            <SetTarget
              row={row}
              name={FOCUS_EDIT_COPY.setOrdinal(row.ordinal, isPair)}
              onReps={reps && ((count) => edit.setReps(withRepsAt(reps, row.ordinal, count)))}
              onHold={edit.setHold}
            />
          </SetLine>
        );
        // The same line stands in both branches; only a round that may be removed can be swiped.
        return (
          <GrowIn key={key} grows={isNew(key)}>
            {canRemoveRound(station, place) ? (
              <SwipeRow
                label={FOCUS_EDIT_COPY.deleteShort}
                what={FOCUS_EDIT_COPY.setOrdinal(row.ordinal, isPair)}
                endWidth={STEPPER_WIDTH}
                open={swiped === key}
                onOpenChange={(open) => setSwiped(open ? key : null)}
                onDelete={() => remove(place)}
              >
                {line}
              </SwipeRow>
            ) : (
              line
            )}
          </GrowIn>
        );
      })}
      {station.rounds < MOST_ROUNDS && (
        <PressRow
          testID="focus-edit-add-set"
          onPress={edit.addSet}
          className="min-h-12 flex-row items-center justify-center gap-2 border-border border-t"
        >
          <Icon as={PlusIcon} preset="utility" weight="bold" className="text-brand" />
          <Text className="font-sans-semibold text-brand">
            {isPair ? FOCUS_EDIT_COPY.addRound : FOCUS_EDIT_COPY.addSet}
          </Text>
        </PressRow>
      )}
    </View>
  );
}

/**
 * A new row is first drawn closed and then opened by the effect, so that the accordion has a way
 * to grow; the others are drawn without it. `grows` has to hold while the row stays, as a change
 * swaps the element and mounts the children anew.
 */
function GrowIn({ grows, children }: { grows: boolean; children: ReactNode }) {
  const [open, setOpen] = useState(false);
  useEffect(() => setOpen(true), []);
  return grows ? <Accordion open={open}>{children}</Accordion> : children;
}

interface SetLineProps {
  row: SessionRow;
  isRound: boolean;
  isFirst: boolean;
  children: ReactNode;
}

/**
 * A logged set gets the check and is dimmed, and its second line says so, where an open one shows
 * its number and its unit.
 */
function SetLine({ row, isRound, isFirst, children }: SetLineProps) {
  const done = isBanked(row);
  return (
    <View
      testID="focus-edit-set"
      className={cn(
        'min-h-14 flex-row items-center gap-3 bg-card px-3.5 py-1.5',
        !isFirst && 'border-border border-t',
      )}
    >
      <View className={cn('size-6 items-center justify-center rounded-full', done ? 'bg-brand' : 'bg-muted')}>
        {done ? (
          <Icon as={CheckIcon} preset="status" weight="bold" className="text-brand-foreground" />
        ) : (
          <BidiText className="font-sans-bold text-muted-foreground text-xs">{row.ordinal}</BidiText>
        )}
      </View>
      <View className={cn('min-w-0 flex-1', done && 'opacity-55')}>
        <Text numberOfLines={1} className="font-sans-semibold">
          {FOCUS_EDIT_COPY.setOrdinal(row.ordinal, isRound)}
        </Text>
        <Text numberOfLines={1} className="text-muted-foreground text-xs">
          {done ? FOCUS_EDIT_COPY.logged : focusValueSpec('reps', row).unit}
        </Text>
      </View>
      {children}
    </View>
  );
}

interface SetTargetProps {
  row: SessionRow;
  /** Of the set: all have the same buttons. */
  name: string;
  /** Null while not every set aims at a number. */
  onReps: ((count: number) => void) | null;
  /** All sets are held as long. */
  onHold: (seconds: number) => void;
}

function SetTarget({ row, name, onReps, onHold }: SetTargetProps) {
  const spec = focusValueSpec('reps', row);
  const shown = focusShownSpec(spec);
  // A logged set shows the committed reps, or the row's own where there are none; an open one
  // shows its target. Without a number nothing is drawn.
  const stored = isBanked(row) ? (row.committed?.reps ?? row.reps) : row.targetRepsCount;
  if (stored === null) return null;
  // Stored and shown counts may differ, so the number is converted here, and a hold is converted
  // back in `change`.
  const value = toShownCount(stored, spec);
  if (isBanked(row)) {
    return (
      <Text className="text-muted-foreground">
        <BidiText className="font-sans-bold">{value}</BidiText> {shown.unit}
      </Text>
    );
  }
  const what = `${name}, ${row.hold ? FOCUS_EDIT_COPY.hold : FOCUS_EDIT_COPY.reps}`;
  // A hold takes its limits and step from the shown spec; a count starts at 1, so no set can be
  // aimed at zero.
  const range = row.hold
    ? { min: shown.min, max: shown.max, step: shown.nudge }
    : { min: 1, max: WORKOUT_SESSION_MAX_TARGET_REPS };
  // A hold goes out for all sets alike, a count for this set alone. Where counts can't be changed
  // there is no stepper.
  const change = row.hold ? (count: number) => onHold(fromShownCount(count, spec)) : onReps;
  if (!change) return null;
  return (
    <Stepper
      {...range}
      value={value}
      onValueChange={change}
      size="compact"
      shape="round"
      incrementTone="outline"
      decrementAccessibilityLabel={FOCUS_EDIT_COPY.less(what)}
      incrementAccessibilityLabel={FOCUS_EDIT_COPY.more(what)}
    />
  );
}
