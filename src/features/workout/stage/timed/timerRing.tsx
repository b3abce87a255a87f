/*
 * Draws the ring in the middle of the cover, as a countdown or as a fixed number of repetitions.
 * It keeps no time itself: phase, seconds and toggle come from the caller, and the ring moves when
 * it is drawn again with new ones. The large figures keep their size whatever the font setting of
 * the phone, and only the small texts may grow.
 */
import { PauseIcon } from 'phosphor-react-native/src/icons/Pause';
import { PlayIcon } from 'phosphor-react-native/src/icons/Play';
import { View } from 'react-native';
import { isolateLtr, mmss } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Icon } from '@/ui/kit/icon';
import { impactLight } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { BidiText } from '@/ui/kit/text/bidiText';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { CountdownRing } from '../clock/countdownRing';
import type { SetClock } from './useSetTimer';

/**
 * Both rings use it, so a timed set and a counted one look alike.
 */
const STROKE = 14;
/** In a ring of this size, texts have no room to grow. */
const TIGHT = 200;

/**
 * Looked up when the module loads, not at each draw, so the translations have to be there before
 * it is imported. There is one entry for each phase, and it serves both as the hint and as the
 * text in the ring.
 */
const TAPS = {
  idle: t('training:session.focus.warmupTapToStart'),
  running: t('training:session.focus.warmupTapToPause'),
  paused: t('training:session.focus.warmupTapToResume'),
};

/**
 * The filled part is secondsLeft over targetSeconds, so 45 of 90 gives 0.5. The size also limits
 * how far the small text may grow: 200 allows a scale of 1, 250 one of 1.25, and the general
 * maximum holds above that.
 */
type TimerRingProps = Pick<SetClock, 'phase' | 'secondsLeft' | 'targetSeconds' | 'toggle'> & { size: number };

/** The clock of a set. A touch anywhere on it starts and stops it. */
export const TimerRing = ({ phase, secondsLeft, targetSeconds, toggle, size }: TimerRingProps) => (
  <Pressable
    testID="focus-timer-ring"
    role="button"
    aria-label={t('training:session.focus.timerLeft', { time: mmss(secondsLeft) })}
    accessibilityHint={TAPS[phase]}
    className="rounded-full active:opacity-80"
    onPress={() => {
      // Felt at every touch, also when toggle leads to another set instead of changing the clock.
      impactLight();
      toggle();
    }}
  >
    <CountdownRing size={size} stroke={STROKE} left={secondsLeft / targetSeconds} tone="ink">
      <BidiText maxFontSizeMultiplier={1} className="font-sans-bold text-focus-figure text-session-fg">
        {isolateLtr(mmss(secondsLeft))}
      </BidiText>
      <View className="mt-2 flex-row items-center gap-1.5 rounded-full bg-session-bg/80 px-3 py-1">
        <Icon
          as={phase === 'running' ? PauseIcon : PlayIcon}
          preset="status"
          weight="fill"
          className="text-session-fg"
        />
        <Text
          maxFontSizeMultiplier={Math.min(size / TIGHT, HERO_MAX_FONT_SCALE)}
          className="font-sans-medium text-focus-meta text-session-fg"
        >
          {TAPS[phase]}
        </Text>
      </View>
    </CountdownRing>
  </Pressable>
);

/** So many repetitions, for what isn't done against time. */
export const RepsRing = ({ amount, size }: { amount: string; size: number }) => (
  <View testID="focus-warmup-reps">
    <CountdownRing size={size} stroke={STROKE} left={null} tone="ink">
      <BidiText maxFontSizeMultiplier={1} className="font-sans-bold text-focus-figure text-session-fg">
        {isolateLtr(amount)}
      </BidiText>
      <Text
        maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
        className="font-sans-medium text-focus-meta text-session-fg/60"
      >
        {t('training:session.repsUnit')}
      </Text>
    </CountdownRing>
  </View>
);
