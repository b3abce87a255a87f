/*
 * Shows one planned exercise in a sheet, with its sets and whichever actions the caller has handed
 * in. The row prop both opens the sheet and fills it; once it turns null, the last row shown goes
 * on filling the sheet while it closes. A second sheet on how the exercise is done opens from the
 * picture or from the list of actions. If a rest is running, its bar can dock here for as long as
 * this sheet owns it.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { ArrowCounterClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowCounterClockwise';
import { ArrowsClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowsClockwise';
import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { TrashIcon } from 'phosphor-react-native/src/icons/Trash';
import { useState } from 'react';
import { View } from 'react-native';
import { MOVEMENT_COPY } from '@/domain/exercises/movementCopy';
import { hasMovementDoor, type MovementGuide } from '@/domain/exercises/movementGuide';
import type { PlanSetLine, WorkoutPlanRow } from '@/domain/program/workoutPlan';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { ExerciseThumb } from '@/features/exercises/cards/exerciseThumb';
import { ExerciseMovementSheet } from '@/features/exercises/movement/exerciseMovementSheet';
import { t } from '@/session/i18n/t';
import { restPresses, useRestCountdown } from '@/session/shell/restTimer';
import { useOwnsRestSurface } from '@/ui/chrome/restSurfaceOwner';
import { SessionRestBar } from '@/ui/chrome/sessionRestBar';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { ActionRow } from '@/ui/kit/press/actionRow';
import { Pressable } from '@/ui/kit/press/pressable';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useLastShown } from '@/ui/kit/useLastShown';

interface PlanExerciseSheetProps {
  /** null closes it. */
  row: WorkoutPlanRow | null;
  /** Given while the day can be changed. */
  onSwap?: (row: WorkoutPlanRow) => void;
  /**
   * As with the swap, leaving it out hides the action.
   */
  onRemove?: (row: WorkoutPlanRow) => void;
  /** Given while something of the row is changed for today. */
  onRestore?: (row: WorkoutPlanRow) => void;
  /**
   * Also called before each change, so it has to make row null without undoing what the change
   * then opens.
   */
  onClose: () => void;
}

/** One exercise of the day: its sets, how it is done, and what can be changed. */
export function PlanExerciseSheet({ row, onSwap, onRemove, onRestore, onClose }: PlanExerciseSheetProps) {
  // Without the last row, title and sets would vanish the moment row turns null, while the sheet
  // is still on its way out.
  const shown = useLastShown(row);
  const [showsHowTo, setShowsHowTo] = useState(false);
  // Set during render, which React allows for a component's own state as long as a condition ends
  // it: the next pass finds false. Otherwise the next exercise would open with the how-to sheet
  // already over it.
  if (!row && showsHowTo) setShowsHowTo(false);
  const rest = useRestCountdown();
  // The bar is claimed only while the sheet is open and a rest is running. On closing the claim is
  // given up, though the sheet still shows its last row.
  const ownsRest = useOwnsRestSurface('drawer', row !== null && rest !== null);
  // Nothing has been opened so far. The return has to stay below the hooks, so that their number
  // is the same on each render.
  if (!shown) return null;

  // The planned rest text gets another name because rest is already the running countdown.
  const { name, guide, rest: restText, sets } = shown;
  const hasHowTo = hasMovementDoor(guide);
  // Closes first and changes afterwards. The other way round, closing could sweep away what the
  // change has just opened, such as a picker.
  const act = (change: (row: WorkoutPlanRow) => void) => () => {
    onClose();
    // Uses the row on display, which is there even when row has already turned null.
    change(shown);
  };
  return (
    <>
      <Sheet
        open={row !== null}
        onClose={onClose}
        title={name}
        subtitle={restText ?? undefined}
        titleIcon={<Picture guide={guide} onPress={hasHowTo ? () => setShowsHowTo(true) : undefined} />}
        wrapTitle
        initialSize="fit"
        dock={
          ownsRest &&
          rest && (
            <SessionRestBar
              {...rest}
              onAdd={restPresses.add}
              onToggle={restPresses.toggle}
              onSkip={restPresses.skip}
              onStartSet={restPresses.startSet}
            />
          )
        }
      >
        <SheetScrollView testID="plan-exercise" contentContainerClassName="gap-4">
          <PlannedSets sets={sets} />
          <View>
            {hasHowTo && (
              <Action icon={InfoIcon} label={SESSION_COPY.howTo} onPress={() => setShowsHowTo(true)} />
            )}
            {onRestore && (
              <Action
                icon={ArrowCounterClockwiseIcon}
                label={t('training:planEdit.restore')}
                onPress={act(onRestore)}
              />
            )}
            {onSwap && (
              <Action
                icon={ArrowsClockwiseIcon}
                label={t('training:planEdit.swapRow')}
                onPress={act(onSwap)}
              />
            )}
            {onRemove && (
              <Action
                icon={TrashIcon}
                label={t('training:planEdit.remove')}
                destructive
                onPress={act(onRemove)}
              />
            )}
          </View>
        </SheetScrollView>
      </Sheet>
      <ExerciseMovementSheet
        open={row !== null && showsHowTo}
        guide={guide}
        onClose={() => setShowsHowTo(false)}
      />
    </>
  );
}

/** Leads to how the exercise is done, where that can be shown. */
function Picture({ guide, onPress }: { guide: MovementGuide; onPress: (() => void) | undefined }) {
  const picture = <ExerciseThumb media={guide.media} muscle={guide.primaryMuscles[0]} />;
  // Without a way to show the movement, the picture is no button, so a screen reader doesn't
  // announce one.
  if (!onPress) return picture;
  return (
    <Pressable
      role="button"
      aria-label={guide.nameHe}
      accessibilityHint={MOVEMENT_COPY.openMovement}
      className="active:opacity-70"
      onPress={onPress}
    >
      {picture}
    </Pressable>
  );
}

interface ActionProps {
  icon: Glyph;
  label: string;
  /**
   * Changes the colour of the icon only; the press runs at once, and any question about it is up
   * to the caller.
   */
  destructive?: boolean;
  onPress: () => void;
}

const Action = ({ icon, label, destructive = false, onPress }: ActionProps) => (
  <ActionRow
    label={label}
    icon={
      <Icon as={icon} preset="tab" className={destructive ? 'text-destructive' : 'text-muted-foreground'} />
    }
    onPress={onPress}
  />
);

/**
 * The ordinal serves as key, so it has to be unique within the exercise. Effort and load are
 * joined by a dot, and a missing one takes the dot with it: "8-12" and "60" give "8-12 · 60", the
 * first alone just "8-12". An empty list gets a line of text instead of a bare frame.
 */
const PlannedSets = ({ sets }: { sets: readonly PlanSetLine[] }) => (
  <View className="overflow-hidden rounded-card border border-border">
    {sets.length === 0 && (
      <Text className="px-3.5 py-3 text-muted-foreground text-sm">{SESSION_COPY.planNoSets}</Text>
    )}
    {sets.map(({ ordinal, effort, load, position }, index) => (
      <View
        key={ordinal}
        className={cn(
          'min-h-11 flex-row items-center gap-3 px-3.5 py-2',
          index > 0 && 'border-border border-t',
        )}
      >
        <NumericText className="w-6 rounded-lg bg-muted py-0.5 text-center font-sans-bold text-xs">
          {String(ordinal)}
        </NumericText>
        <NumericText className="min-w-0 flex-1 font-sans-medium">
          {[effort, load].filter(Boolean).join(' · ')}
        </NumericText>
        <Text className="font-sans-bold text-muted-foreground text-xs">{position}</Text>
      </View>
    ))}
  </View>
);
