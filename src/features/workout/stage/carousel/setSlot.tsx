import { memo } from 'react';
import { View } from 'react-native';
import { FadeIn, LayoutAnimationConfig } from 'react-native-reanimated';
import type { ValueField } from '@/domain/workout/sets/setValues';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { RestSlot } from '../rest/restSlot';
import { PairCard } from '../values/pairCard';
import { SetValues } from '../values/setValues';
import type { PageView } from './pageViews';

export interface SetSlotPresses {
  onEdit: (field: ValueField, member?: number) => void;
  onLogHalf: (member: number) => void;
  onLight: (member: number) => void;
  onToggleRest: () => void;
}

const COMES = FadeIn.duration(180);

/** What a set is done with, or the rest before it. */
export const SetSlot = memo(function SetSlot({
  view: { page, spot, rest, next, pair, half },
  onToggleRest,
  ...presses
}: SetSlotPresses & { view: PageView }) {
  return (
    <View testID="focus-value-slot" className="flex-1 px-4">
      <LayoutAnimationConfig skipEntering>
        <AnimatedView key={rest ? 'rest' : 'values'} entering={COMES} className="flex-1">
          {rest ? (
            <RestSlot
              rest={rest}
              row={spot?.row}
              next={next}
              pairRows={pair?.members.map(({ rows }) => rows[page.round])}
              onToggle={onToggleRest}
            />
          ) : pair ? (
            <PairCard members={pair.members} round={page.round} member={half} {...presses} />
          ) : (
            <SetValues row={spot?.row} onEdit={presses.onEdit} />
          )}
        </AnimatedView>
      </LayoutAnimationConfig>
    </View>
  );
});
