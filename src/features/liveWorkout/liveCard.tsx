/*
 * Shows the workout in progress on the lobby: a pill that leads back into it, the hold button that
 * ends it, a large card for the current exercise and the list of all exercises. All of it is drawn
 * from one live record, and the callbacks come from the parent. The pill and both press areas of
 * the card share the same resume callback, so they lead to the same place. Without a current
 * exercise the card is left out and the rest stays.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { StyleSheet, View } from 'react-native';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import {
  type LobbyLiveRecord,
  type LobbyLiveRow,
  liveCardBadge,
  liveRowLine,
} from '@/domain/workout/live/lobbyLive';
import { useCardImage } from '@/features/exercises/cards/useCardImage';
import { fmt, isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { Pressable } from '@/ui/kit/press/pressable';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useArtworkScrim } from '@/ui/kit/theme/useColors';
import { LobbyDivider } from '@/ui/scene/lobbyChip';
import { LobbyPill } from '@/ui/scene/lobbyPill';
import { HoldToFinish } from './holdToFinish';
import { LobbyLiveList } from './liveList';

interface LobbyLiveProps {
  live: LobbyLiveRecord;
  onResume: () => void;
  /**
   * Runs once the button has been held to the end, with no question in between.
   */
  onFinishNow: () => void;
  /** Asks first. */
  onFinishAsk: () => void;
  /**
   * Handed to the hold button as busy, which disables it and puts a spinner in place of the stop
   * icon.
   */
  finishing: boolean;
}

/** The running workout: the way back into it, its end, and how far it has come. */
export function LobbyLive({ live, onResume, onFinishNow, onFinishAsk, finishing }: LobbyLiveProps) {
  const { groups, current, total, cardio } = live;
  // The current row doesn't carry its muscle here, so it is found through the group that holds a
  // row with the same id. If no group does, the badge is made with an empty muscle.
  const muscle = groups.find(({ rows }) => rows.some(({ id }) => id === current?.id))?.muscle ?? '';
  return (
    <View className="gap-4">
      <View className="flex-row items-center gap-3">
        <LobbyPill
          testID="lobby-live-resume"
          className="min-w-0 flex-1"
          content={{ title: SESSION_COPY.resumeCta, detail: null, mark: 'caret' }}
          onPress={onResume}
        />
        <HoldToFinish onCommit={onFinishNow} onAsk={onFinishAsk} busy={finishing} />
      </View>
      {current && (
        <FocusCard
          row={current}
          badge={liveCardBadge(muscle, current.ordinal, total, cardio)}
          onOpen={onResume}
        />
      )}
      <LobbyLiveList groups={groups} />
      <LobbyDivider label={t('pages:workouts.scene.liveOutside')} />
    </View>
  );
}

/**
 * The badge comes ready-made from the parent, since the row alone knows neither its muscle nor the
 * number of exercises.
 */
interface FocusCardProps {
  row: LobbyLiveRow;
  badge: string;
  onOpen: () => void;
}

/** The exercise that the trainee is at. */
function FocusCard({ row, badge, onOpen }: FocusCardProps) {
  // This total counts the sets of one exercise, unlike the total in LobbyLive, which goes into the
  // badge beside the exercise's ordinal. Null means that no number of sets is set: the card then
  // shows a bare ordinal and no bar.
  const { name, media, worked, total } = row;
  const picture = useCardImage(media);
  const line = liveRowLine(row);
  // The set that comes next, held at the total once all are done: 2 worked of 4 gives 3, shown as
  // 3/4, and 4 of 4 stays at 4/4 instead of 5/4. Without a total, 2 worked gives 3.
  const next = fmt(total === null ? worked + 1 : Math.min(worked + 1, total));
  return (
    <Card>
      <Pressable role="button" aria-label={name} className="h-44 bg-muted" onPress={onOpen}>
        {picture && <BlurImage source={picture} className="absolute inset-0" />}
        <Scrim />
        <NumericText className="m-3 self-start rounded-full bg-artwork-foreground/60 px-2.5 py-1 font-sans-semibold text-brand-gradient-foreground text-xs">
          {badge}
        </NumericText>
        <Text
          numberOfLines={2}
          className="mt-auto px-4 pb-3 font-sans-bold text-brand-gradient-foreground text-xl"
        >
          {name}
        </Text>
      </Pressable>
      <View className="gap-3 p-4">
        <View className="flex-row items-center gap-3">
          <View className="min-w-0 flex-1">
            <NumericText className="font-sans-semibold">
              {t('training:session.setOrdinal', {
                ordinal: isolateLtr(total === null ? next : `${next}/${fmt(total)}`),
              })}
            </NumericText>
            {line !== '' && (
              <Text numberOfLines={1} className="text-muted-foreground text-sm">
                {line}
              </Text>
            )}
          </View>
          <Pressable
            testID="lobby-live-focus-open"
            role="button"
            aria-label={SESSION_COPY.resumeCta}
            className="size-11 items-center justify-center rounded-full bg-muted active:opacity-70"
            onPress={onOpen}
          >
            <Icon as={CaretLeftIcon} preset="field" weight="bold" />
          </Pressable>
        </View>
        {total !== null && <SetsBar worked={worked} total={total} />}
      </View>
    </Card>
  );
}

function Scrim() {
  // Each entry is a hook call, so their number and order must stay fixed. They pair by place with
  // the locations: 0.15 at the top, 0.1 at 40 percent of the height, and 0.75 at the bottom, where
  // the white name needs a dark ground.
  const colors = [useArtworkScrim(0.15), useArtworkScrim(0.1), useArtworkScrim(0.75)] as const;
  return <LinearGradient colors={colors} locations={[0, 0.4, 1]} style={StyleSheet.absoluteFill} />;
}

/**
 * One segment for each planned set, filled from the start: worked 3 of 4 fills indexes 0, 1 and 2.
 * Sets worked beyond the total add no segment, as the length comes from total alone.
 */
const SetsBar = ({ worked, total }: { worked: number; total: number }) => (
  <View className="flex-row gap-1">
    {Array.from({ length: total }, (_, index) => (
      <View
        // biome-ignore lint/suspicious/noArrayIndexKey: a set is told by its place.
        key={index}
        className={cn('h-1.5 flex-1 rounded-full', index < worked ? 'bg-brand' : 'bg-foreground/10')}
      />
    ))}
  </View>
);
