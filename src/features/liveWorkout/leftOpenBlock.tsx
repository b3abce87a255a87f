/*
 * Offers the ways to settle an unfinished workout above the day's own content: keep it as closed,
 * resume it, or discard it. The choices come first, then the exercises of that workout, then a
 * divider that leads on to today. The block holds no state; each press goes straight to a callback
 * of the parent, which also says when resuming is under way.
 */
import { ArrowCounterClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowCounterClockwise';
import { PlayIcon } from 'phosphor-react-native/src/icons/Play';
import { View } from 'react-native';
import type { LobbyLeftOpen } from '@/domain/workout/leftOpen/leftOpenView';
import { t } from '@/session/i18n/t';
import { LobbyChip, LobbyDivider } from '@/ui/scene/lobbyChip';
import { LobbyPill } from '@/ui/scene/lobbyPill';
import { TONES } from '@/ui/scene/tones';
import { LobbyLiveList } from './liveList';

interface LobbyLeftOpenBlockProps {
  /**
   * Its index decides whether resuming is offered: null leaves the chip out, while 0 still shows
   * it because the test is against null and not for truth. Its day is read only when yesterday is
   * false.
   */
  leftOpen: LobbyLeftOpen;
  /**
   * Shows the resume chip as busy; it has no effect on whether the chip is there.
   */
  resuming: boolean;
  onKeep: () => void;
  onResume: () => void;
  onDiscard: () => void;
}

/** Settles a workout that was left open. */
export const LobbyLeftOpenBlock = ({
  leftOpen,
  resuming,
  onKeep,
  onResume,
  onDiscard,
}: LobbyLeftOpenBlockProps) => (
  <View testID="lobby-left-open" className="gap-4">
    <LobbyPill
      testID="lobby-left-open-keep"
      content={{
        title: leftOpen.yesterday
          ? t('pages:workouts.lobby.closeYesterday')
          : t('pages:workouts.lobby.closeFrom', { day: leftOpen.day }),
        detail: null,
        mark: 'caret',
      }}
      onPress={onKeep}
    />
    <LobbyDivider label={t('pages:workouts.lobby.or')} />
    <View className="flex-row flex-wrap gap-2">
      {leftOpen.index !== null && (
        <LobbyChip
          testID="lobby-left-open-resume"
          label={t('pages:workouts.lobby.resumeNow')}
          tone={TONES.workout}
          icon={PlayIcon}
          busy={resuming}
          onPress={onResume}
        />
      )}
      <LobbyChip
        testID="lobby-left-open-discard"
        label={t('pages:workouts.lobby.discardIt')}
        tone={TONES.skip}
        icon={ArrowCounterClockwiseIcon}
        onPress={onDiscard}
      />
    </View>
    <LobbyLiveList groups={leftOpen.groups} />
    <LobbyDivider label={t('pages:workouts.lobby.andToday')} />
  </View>
);
