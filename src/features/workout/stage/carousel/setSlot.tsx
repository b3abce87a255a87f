/*
 * Fills a set's slot with one of three things, tried in this order: the rest if there is one, then
 * the card of a pair, then the values of a single row. The key changes when a rest starts or ends,
 * so the view is mounted anew and fades in, while `skipEntering` keeps the very first content from
 * fading. No state is held here, and presses go straight up to the owner.
 */
import { View } from 'react-native';
import { FadeIn, LayoutAnimationConfig } from 'react-native-reanimated';
import { type FocusMember, isLeftOut } from '@/domain/workout/focus/station';
import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import type { ValueField } from '@/domain/workout/sets/setValues';
import type { LiveRest } from '@/session/shell/rest';
import { AnimatedView } from '@/ui/kit/animatedViews';
import type { NextExercise } from '../rest/restSide';
import { RestSlot } from '../rest/restSlot';
import { PairCard } from '../values/pairCard';
import { SetValues } from '../values/setValues';

export interface SetSlotPresses {
  /**
   * A pair's card and a single set's values share this callback, so the half is optional.
   */
  onEdit: (field: ValueField, member?: number) => void;
  onLogHalf: (member: number) => void;
  onLight: (member: number) => void;
  onToggleRest: () => void;
}

export interface SetSlotProps {
  /**
   * Goes to the rest and to a single set's values; a pair's card reads its members instead.
   */
  row: SessionRow | undefined;
  /** The rest that is waited out here, and the exercise that it leads to where that is another one. */
  rest: LiveRest | null;
  next: NextExercise | null;
  /** Those of a superset's round, with the half at hand. */
  pair: readonly FocusMember[] | null;
  /**
   * An index into each member's rows, counted from 0: at 1, a rest is given the second row of each
   * half that isn't left out.
   */
  round: number;
  locked: boolean;
  half: number;
  presses: SetSlotPresses;
}

const COMES = FadeIn.duration(180);

/** What a set is done with, or the rest before it. */
export function SetSlot({ row, rest, next, pair, round, locked, half, presses }: SetSlotProps) {
  const { onEdit, onLogHalf, onLight, onToggleRest } = presses;
  return (
    <View testID="focus-value-slot" className="flex-1 px-4">
      <LayoutAnimationConfig skipEntering>
        <AnimatedView key={rest ? 'rest' : 'values'} entering={COMES} className="flex-1">
          {rest ? (
            <RestSlot
              rest={rest}
              row={row}
              next={next}
              pairRows={pair?.flatMap(({ rows }, index) =>
                isLeftOut({ members: pair }, index) ? [] : rows[round],
              )}
              onToggle={onToggleRest}
            />
          ) : pair ? (
            <PairCard
              members={pair}
              round={round}
              locked={locked}
              member={half}
              onLight={onLight}
              onLogHalf={onLogHalf}
              onEdit={onEdit}
            />
          ) : (
            <SetValues row={row} onEdit={onEdit} />
          )}
        </AnimatedView>
      </LayoutAnimationConfig>
    </View>
  );
}
