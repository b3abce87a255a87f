/*
 * Draws the day's headline on the painting, with an optional date above it and one status line
 * below. A running workout takes that line with a live dot and a clock; otherwise it can tell
 * since when a workout was left open. If both are given, the running one wins.
 */
import { View } from 'react-native';
import { sessionElapsedLabel } from '@/domain/words/elapsedTime';
import { useWorkoutSeconds } from '@/domain/workout/live/useWorkoutSeconds';
import { t } from '@/session/i18n/t';
import { LiveDot } from '@/ui/chrome/liveDot';
import { NumericText } from '@/ui/kit/text/bidiText';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';

interface LobbyHeroDayProps {
  /** Stands over the headline. */
  date?: string;
  /**
   * Cut off after two lines, and its font scaling is capped, since it stands on a picture.
   */
  head: string;
  /** An ISO time, while a workout runs. */
  startedAt?: string;
  /** Since when a workout is open. */
  leftOpenDay?: string;
}

/** The headline of the day, on the picture. */
export const LobbyHeroDay = ({ date, head, startedAt, leftOpenDay }: LobbyHeroDayProps) => (
  <View testID="lobby-hero-day" className="gap-0.5">
    {date && <SceneDay>{date}</SceneDay>}
    <Text
      role="heading"
      aria-level={2}
      numberOfLines={2}
      maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
      className="font-sans-bold text-brand-gradient-foreground text-screen-title"
    >
      {head}
    </Text>
    {startedAt ? (
      <View className="flex-row items-center gap-1.5">
        <LiveDot />
        <SceneDay>{t('pages:workouts.scene.liveChip')}</SceneDay>
        <SessionClock />
      </View>
    ) : (
      leftOpenDay && (
        <View className="flex-row items-center gap-1.5">
          <View className="size-2 rounded-full bg-warning" />
          <SceneDay>{t('pages:workouts.lobby.openSince', { day: leftOpenDay })}</SceneDay>
        </View>
      )
    )}
  </View>
);

/** A small line on the picture. */
const SceneDay = ({ children }: { children: string }) => (
  <Text
    numberOfLines={1}
    maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
    className="font-sans-semibold text-brand-gradient-foreground/80 text-sm"
  >
    {children}
  </Text>
);

/**
 * Reads the seconds itself; startedAt only decides whether it is mounted. As a component of its
 * own it can tick without rendering the headline again, and the hook runs only while a workout
 * does.
 */
const SessionClock = () => (
  <NumericText testID="live-scene-clock" className="text-brand-gradient-foreground/80 text-sm">
    {sessionElapsedLabel(useWorkoutSeconds())}
  </NumericText>
);
