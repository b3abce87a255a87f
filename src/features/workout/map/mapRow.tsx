/*
 * Draws one station of the map as a pressable row, with one body for a single exercise and another
 * for a superset. Its kind and progress text come from `mapRowLook`, and both bodies build on
 * `MapExercise`. The row learns from its parent whether the trainee stands there and whether the
 * list is being edited. Editing makes it jiggle, blocks the press and shows the remove badge.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { View } from 'react-native';
import { FOCUS_PAIR_COPY } from '@/domain/words/focusCopy';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { roundsDone } from '@/domain/workout/focus/progress';
import { type FocusStation, stationName } from '@/domain/workout/focus/station';
import { LIFT_HOLD_MS, useRowMoves } from '@/ui/dragList/dragRow';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { choiceState } from '@/ui/kit/choiceState';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { NumericText } from '@/ui/kit/text/bidiText';
import { FocusPairBox } from '../edit/focusPairBox';
import { MapExercise } from './mapExercise';
import { mapRowKind, mapRowProgress } from './mapRowLook';
import { RemoveBadge } from './removeBadge';
import { useJiggle } from './useJiggle';

interface MapRowProps {
  station: FocusStation;
  /** From 1. */
  ordinal: number;
  /** The trainee stands here. */
  current: boolean;
  /** The list is being changed: the row can be moved and removed, but not opened. */
  editing: boolean;
  onPress: () => void;
  /** Undefined for the last one, which stays. */
  onRemove?: () => void;
}

/** A station of the workout in the list of all. */
export function MapRow({ station, ordinal, current, editing, onPress, onRemove }: MapRowProps) {
  // The ordinal goes in along with the editing flag, so the motion can differ from row to row.
  const jiggle = useJiggle(editing, ordinal);
  const moves = useRowMoves();
  const isPair = station.kind === 'superset';
  const name = stationName(station, true);
  // Standing on a station isn't enough: one that is finished or skipped shows its plain progress,
  // without the live count or the bar at its edge.
  const isLive = current && mapRowKind(station) === 'open';
  // The remove badge is a sibling of the pressable, not its child, so it still takes presses while
  // editing disables the row. It shows only if the row may also be removed, which is why the
  // optional call never silently ignores a visible badge.
  return (
    <AnimatedView style={jiggle}>
      <Pressable
        {...moves}
        testID="focus-map-row"
        role="button"
        aria-label={`${name}. ${mapRowProgress(station)}`}
        {...choiceState(current)}
        disabled={editing}
        // Whoever holds the row means to move it, so that is no tap.
        delayLongPress={LIFT_HOLD_MS}
        onLongPress={() => {}}
        onPress={onPress}
        className={cn(
          'overflow-hidden rounded-2xl active:opacity-70',
          !isPair &&
            'min-h-19.5 flex-row items-center border border-foreground/5 bg-foreground/4 px-3.5 py-2',
          !isPair && editing && 'pe-7',
        )}
      >
        {isPair ? (
          <PairRow station={station} ordinal={ordinal} live={isLive} loud={current} editing={editing} />
        ) : (
          <SingleRow station={station} ordinal={ordinal} live={isLive} loud={current} />
        )}
        {isLive && <View className="absolute inset-y-0 start-0 w-1 bg-brand" />}
      </Pressable>
      <RemoveBadge what={name} shown={editing && onRemove !== undefined} onPress={() => onRemove?.()} />
    </AnimatedView>
  );
}

interface BodyProps {
  station: FocusStation;
  ordinal: number;
  live: boolean;
  loud: boolean;
}

function SingleRow({ station, ordinal, live, loud }: BodyProps) {
  const kind = mapRowKind(station);
  // A station without members gives undefined here, and the row's body then stays empty.
  const [member] = station.members;
  // A skipped exercise keeps the quiet name even where the trainee stands. `live` is null unless
  // the station is current and open, and then it counts rounds: 2 done of 4 makes the third one
  // current.
  return (
    member && (
      <MapExercise
        member={member}
        badge={String(ordinal)}
        finished={kind === 'finished'}
        loud={loud && kind !== 'skipped'}
        progress={mapRowProgress(station)}
        live={live ? { done: roundsDone(station), total: station.rounds } : null}
      />
    )
  );
}

/**
 * In a superset the count belongs to the pair, not to its halves, so progress, number and tick
 * stand together in `end`.
 */
function PairRow({ station, ordinal, live, loud, editing }: BodyProps & { editing: boolean }) {
  const { rounds } = station;
  const isFinished = mapRowKind(station) === 'finished';
  // While live it names the round under way: with 1 of 3 done that is round 2, and the cap keeps
  // it at 3 once all are done. The extra padding while editing makes room at the end of the row.
  const end = (
    <View className={cn('flex-row items-center gap-2', editing && 'pe-4')}>
      <NumericText
        className={cn('text-xs', live ? 'font-sans-semibold text-brand' : 'text-muted-foreground')}
      >
        {live
          ? SESSION_COPY.roundNowOf(Math.min(roundsDone(station) + 1, rounds), rounds)
          : mapRowProgress(station)}
      </NumericText>
      <View
        className={cn(
          'size-5 items-center justify-center rounded-full',
          isFinished ? 'bg-brand' : 'bg-muted',
        )}
      >
        {isFinished ? (
          <Icon as={CheckIcon} size={11} weight="bold" className="text-brand-foreground" />
        ) : (
          <NumericText
            maxFontSizeMultiplier={1}
            className={cn('font-sans-bold text-2xs', !live && 'text-muted-foreground')}
          >
            {String(ordinal)}
          </NumericText>
        )}
      </View>
    </View>
  );
  // The halves get letters as badges and neither progress nor `finished`, so a tick appears once
  // for the pair. A member beyond the known letters gets an empty badge.
  return (
    <FocusPairBox
      testID="focus-map-pair"
      station={station}
      end={end}
      half={(member, index) => (
        <MapExercise member={member} badge={FOCUS_PAIR_COPY.letters[index] ?? ''} loud={loud} />
      )}
    />
  );
}
