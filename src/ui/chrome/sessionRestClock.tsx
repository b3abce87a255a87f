/*
 * Shows the time left of a rest as a pressable figure, and a check mark in its place once the rest
 * is done. It holds no state of its own: a press only calls `onToggle`, and the look changes when
 * the caller hands in a new `paused`. While paused, the figure stands on a filled ground with its
 * colours turned around.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { View } from 'react-native';
import { mmss } from '@/session/format';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { AnimatedNumber } from '@/ui/kit/text/animatedNumber';
import { GOOGLE_SANS_LINE_BOX_RATIO } from '@/ui/kit/theme/fonts';
import { fontSizes } from '@/ui/kit/theme/tokens';

/**
 * Not scaled with the system's font size, which fits only because the figure below is capped at a
 * multiplier of 1.
 */
const LINE_HEIGHT = fontSizes['3xl'].size * GOOGLE_SANS_LINE_BOX_RATIO;

interface SessionRestClockProps {
  secondsLeft: number;
  done: boolean;
  paused: boolean;
  onToggle: () => void;
}

/** The time left; a press pauses the rest and takes it up again. */
export function SessionRestClock({ secondsLeft, done, paused, onToggle }: SessionRestClockProps) {
  // Goes before `paused` and `secondsLeft`; nothing can be pressed in this state.
  if (done) {
    return (
      <View className="size-12 items-center justify-center">
        <Icon as={CheckIcon} size={28} weight="bold" className="text-brand" />
      </View>
    );
  }
  // Names what a press will do, not the present state: a paused rest offers to resume.
  const action = paused ? t('training:session.rest.resumeLabel') : t('training:session.rest.pauseLabel');
  return (
    <Pressable
      role="button"
      aria-label={`${action}, ${mmss(secondsLeft)}`}
      className={cn('items-center rounded-2xl px-2 active:opacity-70', paused && 'bg-foreground')}
      onPress={onToggle}
    >
      <View className="pointer-events-none">
        <AnimatedNumber
          value={secondsLeft}
          format={mmss}
          lineHeight={LINE_HEIGHT}
          maxFontSizeMultiplier={1}
          className={cn('font-numeric text-3xl', paused && 'text-background')}
        />
      </View>
    </Pressable>
  );
}
