/*
 * Lists a workout's exercises in one card per muscle, marking each as done, current or still to
 * come. Rows with a movement guide can be pressed, and they all share one door: a press hands the
 * guide to it, and the single sheet at the end of the list shows it. What a row displays is worked
 * out from the row itself, so the list keeps no progress of its own. Groups are keyed by muscle
 * and rows by id, so a muscle may appear in only one group.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { View } from 'react-native';
import { hasMovementDoor, type MovementGuide } from '@/domain/exercises/movementGuide';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { type LobbyLiveGroup, type LobbyLiveRow, liveRowLine } from '@/domain/workout/live/lobbyLive';
import { ExerciseThumb } from '@/features/exercises/cards/exerciseThumb';
import { ExerciseMovementSheet } from '@/features/exercises/movement/exerciseMovementSheet';
import { useGuideDoor } from '@/features/exercises/movement/useGuideDoor';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/** The exercises of a workout by muscle. Each opens how it is done. */
export function LobbyLiveList({ groups }: { groups: readonly LobbyLiveGroup[] }) {
  // Held here and not in the rows, so one sheet serves the whole list.
  const door = useGuideDoor();
  return (
    <View className="gap-4">
      {groups.map(({ muscle, rows }) => (
        <View key={muscle} className="gap-2">
          <Text className="font-sans-semibold text-muted-foreground text-sm">{muscle}</Text>
          <Card>
            {rows.map((row) => (
              <LiveRow key={row.id} row={row} onOpen={door.open} />
            ))}
          </Card>
        </View>
      ))}
      <ExerciseMovementSheet {...door.sheet} />
    </View>
  );
}

/**
 * The short text at the end of a row. A done row counts the sets that were worked, not those
 * planned: 3 worked of 4 speaks of 3. One still to come gives its planned number, or null when
 * there is none.
 */
function statusOf({ state, worked, total }: LobbyLiveRow): string | null {
  if (state === 'current') return t('app:profile.journeyNow');
  if (state === 'done') return SESSION_COPY.setsDone(worked);
  return total === null ? null : SESSION_COPY.setsCount(total);
}

function LiveRow({ row, onOpen }: { row: LobbyLiveRow; onOpen: (guide: MovementGuide) => void }) {
  const { name, state, guide } = row;
  const line = liveRowLine(row);
  // For a done row this is only spoken, as part of the label of a row that opens; on screen the
  // check mark takes its place.
  const status = statusOf(row);
  // Decides the press and the spoken label together. A row without a door gets neither, so its
  // texts aren't joined into one label and nothing happens on a press.
  const opens = hasMovementDoor(guide);
  return (
    <PressRow
      testID={`lobby-live-row-${state}`}
      accessibilityLabel={opens ? [name, line, status].filter(Boolean).join(', ') : undefined}
      className={cn('min-h-11 flex-row items-center gap-3 px-3 py-2', state === 'done' && 'opacity-55')}
      onPress={opens ? () => onOpen(guide) : undefined}
    >
      <LiveThumb row={row} />
      <View className="min-w-0 flex-1">
        <Text
          numberOfLines={2}
          className={cn('font-sans-medium text-sm', state === 'done' && 'line-through')}
        >
          {name}
        </Text>
        {line !== '' && (
          <Text numberOfLines={1} className="text-muted-foreground text-row-subtitle">
            {line}
          </Text>
        )}
      </View>
      {state === 'done' ? (
        <Icon as={CheckIcon} size={20} weight="bold" className="text-brand" />
      ) : (
        status && (
          <Text
            className={cn(
              'text-muted-foreground text-xs',
              state === 'current' &&
                'rounded-full bg-brand px-2 py-0.5 font-sans-semibold text-brand-foreground',
            )}
          >
            {status}
          </Text>
        )
      )}
    </PressRow>
  );
}

/**
 * The badge carries a check once the exercise is done and its ordinal before that. The guide may
 * be absent, in which case the thumb gets no muscle.
 */
function LiveThumb({ row: { media, guide, state, ordinal } }: { row: LobbyLiveRow }) {
  // Shared by both badges so that they sit on the same corner. It is placed by the start edge,
  // which follows the reading direction, and has a minimum width, so an ordinal of two digits can
  // widen it.
  const badge = 'absolute -start-1 -bottom-1 min-w-4.5 h-4.5 items-center justify-center rounded-full px-1';
  return (
    <View>
      <ExerciseThumb
        media={media}
        muscle={guide?.primaryMuscles[0]}
        className={cn('size-12', state === 'done' && 'opacity-60')}
      />
      {state === 'done' ? (
        <View className={cn(badge, 'bg-brand')}>
          <Icon as={CheckIcon} size={11} weight="bold" className="text-brand-foreground" />
        </View>
      ) : (
        <View className={cn(badge, 'bg-foreground')}>
          <BidiText className="font-sans-bold text-background text-2xs">{ordinal}</BidiText>
        </View>
      )}
    </View>
  );
}
