/*
 * Lays out alternative actions as a sideways row of chips, under a divider if there is a label for
 * it. Without actions nothing is drawn, not even the divider. A press gives the caller back the
 * whole action.
 */
import { ScrollView, View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { LobbyChip, LobbyDivider } from '@/ui/scene/lobbyChip';
import type { LobbyAction } from '../model/lobbyActions';
import { actionLook } from './actionLook';

interface LobbyChipsProps {
  actions: readonly LobbyAction[];
  /**
   * Asked for each chip on every render, so one can be busy while its neighbours stay free.
   */
  isBusy: (action: LobbyAction) => boolean;
  /** Between them and the first choice; null without one. */
  orLabel: string | null;
  onPress: (action: LobbyAction) => void;
}

/** What could be done instead, in a row that reaches to the screen's edges. */
export function LobbyChips({ actions, isBusy, orLabel, onPress }: LobbyChipsProps) {
  // A single chip fills the row. Two or more fill at least its width, and scroll once they need
  // more.
  const isAlone = actions.length === 1;
  return (
    actions.length > 0 && (
      <View testID="lobby-others" className="gap-3">
        {orLabel !== null && <LobbyDivider label={orLabel} />}
        <ScrollView
          // Others begin at their first.
          key={actions.map(({ key }) => key).join('|')}
          horizontal
          showsHorizontalScrollIndicator={false}
          className="-mx-5"
          contentContainerClassName={cn('gap-2 px-5', isAlone ? 'w-full' : 'grow')}
        >
          {actions.map((action) => (
            <LobbyChip
              key={action.key}
              testID={`lobby-chip-${action.key}`}
              label={action.label}
              {...actionLook(action)}
              room={isAlone ? 'all' : 'share'}
              busy={isBusy(action)}
              onPress={() => onPress(action)}
            />
          ))}
        </ScrollView>
      </View>
    )
  );
}
