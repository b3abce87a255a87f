/*
 * Lists the groups of a finished workout as titled cards, with a row for each exercise. A row that
 * has sets can be pressed to unfold them, and each row keeps its own open state, so several can be
 * open at once. The texts arrive ready in the recap view; apart from the position number, nothing
 * is formatted here.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { SESSION_RECAP_COPY } from '@/domain/workout/recap/recapCopy';
import type { RecapExercise, RecapGroup, RecapSetLine } from '@/domain/workout/recap/recapView';
import { fmt } from '@/session/format';
import { Accordion } from '@/ui/chrome/accordion';
import { ExpandCaret } from '@/ui/chrome/expandCaret';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { PressRow } from '@/ui/kit/press/pressRow';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/** What was done, exercise by exercise. */
export const RecapList = ({ groups }: { groups: readonly RecapGroup[] }) => (
  <View className="gap-6">
    {groups.map(({ key, title, exercises }) => (
      <View key={key} className="gap-2.5">
        <Text role="heading" aria-level={3} numberOfLines={1} className="font-sans-semibold">
          {title}
        </Text>
        <Card className="py-1.5">
          {exercises.map((exercise, index) => (
            <ExerciseRow key={exercise.id + exercise.name} exercise={exercise} position={index + 1} />
          ))}
        </Card>
      </View>
    ))}
  </View>
);

interface ExerciseRowProps {
  exercise: RecapExercise;
  /**
   * Starts at 1 in each group, as it comes from the index within the group's own exercises.
   */
  position: number;
}

function ExerciseRow({ exercise, position }: ExerciseRowProps) {
  // Stays above the early return below, since hooks must run in the same order on every render.
  const [open, setOpen] = useState(false);
  const { name, summary, figure, absent, sets } = exercise;
  // An absent exercise is muted in its number, name and figure, but keeps its place and its
  // position.
  const ink = absent && 'text-muted-foreground';
  // Built once, and used both as a plain row and as the content of the pressable one.
  const line = (
    <View className="min-h-14 flex-row items-center gap-3 px-4 py-2">
      <View
        className={cn('size-7 items-center justify-center rounded-lg', absent ? 'bg-muted/50' : 'bg-muted')}
      >
        <Text className={cn('font-sans-bold text-sm', ink)}>{fmt(position)}</Text>
      </View>
      <View className="min-w-0 flex-1 gap-0.5">
        <Text numberOfLines={2} className={cn('font-sans-medium', ink)}>
          {name}
        </Text>
        {summary && (
          <NumericText numberOfLines={2} className="text-sm text-subtle-foreground">
            {summary}
          </NumericText>
        )}
      </View>
      <NumericText
        numberOfLines={2}
        className={cn('max-w-24 text-sm', absent ? 'text-subtle-foreground' : 'text-muted-foreground')}
      >
        {figure}
      </NumericText>
      {sets.length > 0 && <ExpandCaret open={open} />}
    </View>
  );
  // With no sets there is nothing to unfold, so the row is neither pressable nor given a caret.
  if (sets.length === 0) return line;
  // The label joins name, summary and figure and leaves out the empty ones, so a missing summary
  // doesn't leave a stray stop between the other two.
  return (
    <View>
      <PressRow
        accessibilityLabel={[name, summary, figure].filter(Boolean).join('. ')}
        accessibilityHint={open ? SESSION_RECAP_COPY.collapseSets : SESSION_RECAP_COPY.expandSets}
        accessibilityState={{ expanded: open }}
        onPress={() => setOpen(!open)}
      >
        {line}
      </PressRow>
      <Accordion open={open}>
        <View className="ms-14 me-4 mb-2 gap-1 rounded-2xl bg-muted/50 px-4 py-2.5">
          {sets.map((set) => (
            <SetLine key={set.id} set={set} />
          ))}
        </View>
      </Accordion>
    </View>
  );
}

/**
 * The label stands for the whole line to a screen reader, in place of three separate numbers.
 */
const SetLine = ({ set }: { set: RecapSetLine }) => (
  <View {...READ_AS_ONE} aria-label={set.label} className="min-h-7 flex-row items-center gap-2">
    <Text className="w-5 text-2xs text-subtle-foreground">{set.ordinal}</Text>
    <NumericText numberOfLines={1} className="min-w-0 flex-1 text-muted-foreground text-sm">
      {set.reps}
    </NumericText>
    <NumericText numberOfLines={1} className="font-sans-semibold text-sm">
      {set.load}
    </NumericText>
  </View>
);
