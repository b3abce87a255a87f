/*
 * Draws a two-column grid of muscle tiles, built from the groups that the candidates lead to. The
 * selection lives with the caller: a press reports the tile's groups, and the tile changes its
 * look only once a new `selected` comes in.
 */
import { View } from 'react-native';
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import type { ProgramImportCandidate } from '@/contracts/training/programImportRecords';
import { muscleGroupLeads } from '@/domain/exercises/muscles';
import { MuscleIcon } from '@/ui/icons/muscleIcon';
import { choiceState } from '@/ui/kit/choiceState';
import { cn } from '@/ui/kit/classList';
import { SinkingPressable } from '@/ui/kit/press/sinkingPressable';
import { Text } from '@/ui/kit/text/text';
import { useBrandColor, useSemanticColor } from '@/ui/kit/theme/useColors';

interface MuscleGridProps {
  candidates: readonly ProgramImportCandidate[];
  selected: readonly MuscleGroup[];
  /**
   * Fades the whole grid and disables each tile, so no toggle is reported while it is set.
   */
  locked: boolean;
  /**
   * Receives all groups of the pressed tile, whether it was on or off, so the caller has to decide
   * between adding and removing.
   */
  onToggle: (members: readonly MuscleGroup[]) => void;
}

/** The muscles that a day can train. */
export function MuscleGrid({ candidates, selected, locked, onToggle }: MuscleGridProps) {
  const brand = useBrandColor('umo-green');
  const ink = useSemanticColor('foreground');
  return (
    <View className={cn('-m-1 flex-row flex-wrap', locked && 'opacity-45')}>
      {muscleGroupLeads(candidates).map(({ key, label, members, glyph }) => {
        // One selected group is enough to light a tile. With members A and B and only B selected,
        // the tile is on, and a press still reports both.
        const isOn = members.some((member) => selected.includes(member));
        return (
          <View key={key} className="w-1/2 p-1">
            <SinkingPressable
              {...choiceState(isOn)}
              testID={`program-builder-muscle-${key}`}
              role="button"
              aria-label={label}
              dip={0.03}
              disabled={locked}
              onPress={() => onToggle(members)}
              className={cn(
                'min-h-14 flex-row items-center gap-2 rounded-2xl border px-3 py-3',
                isOn ? 'border-brand bg-brand/10' : 'border-input-strong bg-card',
              )}
            >
              <MuscleIcon group={glyph} size={26} color={isOn ? brand : ink} />
              <Text className={cn('min-w-0 flex-1 font-sans-semibold text-sm', isOn && 'text-brand')}>
                {label}
              </Text>
            </SinkingPressable>
          </View>
        );
      })}
    </View>
  );
}
