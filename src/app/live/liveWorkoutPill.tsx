import { CaretUpIcon } from 'phosphor-react-native/src/icons/CaretUp';
import { View } from 'react-native';
import { FadeInDown, FadeOutDown } from 'react-native-reanimated';
import { sessionElapsedLabel, useElapsedSeconds } from '@/domain/words/elapsedTime';
import type { SessionGlance } from '@/domain/workout/focus/liveSessionGlance';
import { t } from '@/session/i18n/t';
import { LiveDot } from '@/ui/chrome/liveDot';
import { LIVE_WORKOUT_PILL_PADDING_Y, PILL_TITLE_LINE_HEIGHT } from '@/ui/chrome/pillMetrics';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Icon } from '@/ui/kit/icon';
import { Panel } from '@/ui/kit/panel';
import { Pressable } from '@/ui/kit/press/pressable';
import { NumericText } from '@/ui/kit/text/bidiText';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { toPercent } from '@/ui/kit/text/numberModel';
import { Text } from '@/ui/kit/text/text';
import { useIsCramped } from '@/ui/kit/text/textScale';

const FADE_MS = 220;

interface LiveWorkoutPillProps {
  title: string;
  /** An ISO time. */
  startedAt: string;
  /** Whole seconds at which its clock stands still. */
  stoppedAt?: number | null;
  glance?: Omit<SessionGlance, 'exerciseId' | 'nextLoadKg'> | null;
  /** From the screen's bottom edge. */
  bottom: number;
  resumeLabel: string;
  elapsedLabel: string;
  onResume: () => void;
}

/** Floats above the tab bar while something runs, and leads back to it. */
export function LiveWorkoutPill({
  title,
  startedAt,
  stoppedAt = null,
  glance,
  bottom,
  resumeLabel,
  elapsedLabel,
  onResume,
}: LiveWorkoutPillProps) {
  const name = glance?.exerciseName ?? title;
  const set = glance?.setTotal
    ? t('training:session.focus.setOf', { round: glance.setOrdinal, total: glance.setTotal })
    : null;
  const ticking = useElapsedSeconds(startedAt);
  const elapsed = sessionElapsedLabel(stoppedAt ?? ticking);
  const isCramped = useIsCramped();
  return (
    <AnimatedView
      entering={FadeInDown.duration(FADE_MS)}
      exiting={FadeOutDown.duration(FADE_MS)}
      className="absolute inset-x-5"
      style={{ bottom }}
    >
      <Pressable
        role="button"
        aria-label={`${resumeLabel}: ${name}${set ? `, ${set}` : ''}, ${elapsedLabel}: ${elapsed}`}
        className="rounded-full shadow-floating-pill active:opacity-90"
        onPress={onResume}
      >
        <Panel variant="nav" className="rounded-full" surfaceClassName="bg-card/85">
          <View
            className="flex-row items-center gap-2.5 px-5"
            style={{ paddingVertical: LIVE_WORKOUT_PILL_PADDING_Y }}
          >
            <LiveDot />
            <View className="min-w-0 flex-1 flex-row items-baseline gap-1.5">
              <Text
                numberOfLines={1}
                maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
                className="shrink font-sans-bold text-base"
                style={{ lineHeight: PILL_TITLE_LINE_HEIGHT }}
              >
                {name}
              </Text>
              {set && !isCramped && (
                <NumericText
                  maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
                  className="shrink-0 text-muted-foreground text-sm"
                >
                  {`· ${set}`}
                </NumericText>
              )}
            </View>
            <NumericText
              numberOfLines={1}
              maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
              className="font-sans-bold text-brand text-xs leading-5"
            >
              {elapsed}
            </NumericText>
            <Icon as={CaretUpIcon} preset="tab" className="text-muted-foreground" />
          </View>
          <LiveWorkoutPillRail progress={glance?.ratio} />
        </Panel>
      </Pressable>
    </AnimatedView>
  );
}

const LiveWorkoutPillRail = ({ progress = 0 }: { progress?: number }) =>
  progress > 0 && (
    <View className="pointer-events-none absolute inset-x-0 bottom-0 h-0.75 flex-row bg-session-card/10">
      <View className="bg-brand" style={{ width: `${toPercent(progress)}%` }} />
    </View>
  );
