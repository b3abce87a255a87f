/*
 * Draws a rest countdown as a capsule: a fill behind, a clock, two lines about the coming set, and
 * buttons to add time, skip or start the set. It counts nothing itself: seconds and phase come in
 * as props, and presses go out through callbacks. Once the phase is done, the fill and the add
 * button disappear and the last button starts the set.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { analytics } from '@/session/analytics/tracker';
import { isolateName } from '@/session/format';
import { t } from '@/session/i18n/t';
import type { RestContext } from '@/session/shell/rest';
import type { RestCountdown } from '@/session/shell/restTimer';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Panel } from '@/ui/kit/panel';
import { Button } from '@/ui/kit/press/button';
import { impactLight } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';
import { SessionRestClock } from './sessionRestClock';

/** What one press adds to the rest. */
export const REST_NUDGE_SECONDS = 30;

interface SessionRestBarProps extends RestCountdown {
  /** "orphan": no workout session runs, so there is nothing to skip to. */
  variant?: 'session' | 'orphan';
  onAdd: (seconds: number) => void;
  onToggle: () => void;
  onSkip: () => void;
  onStartSet: () => void;
  /**
   * Without it the text lines are disabled and carry no button role.
   */
  onOpenSession?: () => void;
}

/** The rest between two sets, as a capsule that fills while it is spent. */
export function SessionRestBar({
  secondsLeft,
  targetSeconds,
  phase,
  context,
  variant = 'session',
  onAdd,
  onToggle,
  onSkip,
  onStartSet,
  onOpenSession,
}: SessionRestBarProps) {
  const done = phase === 'done';
  const paused = phase === 'paused';
  return (
    <Panel
      variant="nav"
      className="rounded-full shadow-floating-pill"
      surfaceClassName="min-h-18 flex-row items-center gap-2 px-3 py-2"
    >
      {!done && <RestDrain spent={spentShare(secondsLeft, targetSeconds)} paused={paused} />}
      <SessionRestClock secondsLeft={secondsLeft} done={done} paused={paused} onToggle={onToggle} />
      <RestLines phase={phase} context={context} onOpenSession={onOpenSession} />
      {!done && (
        <Pressable
          role="button"
          aria-label={t('training:session.rest.addLabel', { seconds: REST_NUDGE_SECONDS })}
          className="size-11 items-center justify-center rounded-full bg-foreground/8 active:opacity-70"
          onPress={() => onAdd(REST_NUDGE_SECONDS)}
        >
          <BidiText className="font-sans-semibold text-sm">
            {t('training:session.rest.addShort', { seconds: REST_NUDGE_SECONDS })}
          </BidiText>
        </Pressable>
      )}
      <RestAction done={done} variant={variant} onSkip={onSkip} onStartSet={onStartSet} />
    </Panel>
  );
}

/**
 * The spent share, from 0 to 1: with 30 of 120 seconds left it is 1 - 30 / 120 = 0.75. More
 * seconds left than the target gives 0, and a target of zero or less gives 0 before anything is
 * divided by it.
 */
const spentShare = (secondsLeft: number, targetSeconds: number): number =>
  targetSeconds <= 0 ? 0 : Math.min(Math.max(1 - secondsLeft / targetSeconds, 0), 1);

/** Takes a second for each second, so that it never stands still. */
const DRAIN = { duration: 1000, easing: Easing.linear };

/**
 * Slides a strip of full width instead of resizing it. At a width of 300 and a share of 0.75 it is
 * moved by 300 * 0.25 = 75, which leaves 225 covered.
 */
function RestDrain({ spent, paused }: { spent: number; paused: boolean }) {
  // Zero until the first layout. The strip waits for it, since a width of 0 would give no offset
  // and show the capsule as full.
  const [width, setWidth] = useState(0);
  // Starts at the present share, so a bar that appears in the middle of a rest does not fill up
  // from empty.
  const filled = useSharedValue(spent);
  // While the seconds stand still no new target arrives, so on a pause the fill ends its last move
  // and stays there.
  useEffect(() => {
    filled.set(withTiming(spent, DRAIN));
  }, [filled, spent]);
  // It comes in from the start edge, the right one.
  const place = useAnimatedStyle(() => ({ transform: [{ translateX: width * (1 - filled.get()) }] }));
  return (
    <View
      {...DECORATIVE}
      className={cn('pointer-events-none absolute inset-0', paused && 'opacity-45')}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {width > 0 && (
        <AnimatedView className="absolute inset-0 border-brand border-e-2 bg-brand/15" style={place} />
      )}
    </View>
  );
}

/** Beside the clock and two buttons a narrow phone has little room: lines shrink so far, of their usual size, before they are cut. */
const SMALLEST_LINE = 0.85;

interface RestLinesProps {
  phase: RestCountdown['phase'];
  context: RestContext;
  onOpenSession?: () => void;
}

/**
 * On a pause the first line gives way to the paused text and the name moves down in front of the
 * set. The spoken label keeps name and set in every phase.
 */
function RestLines({ phase, context, onOpenSession }: RestLinesProps) {
  const { exerciseName } = context;
  const paused = phase === 'paused';
  // The limit is divided by the font scale, so enlarged text may shrink further: at a scale of 1.7
  // it is 0.85 / 1.7 = 0.5.
  const fit = {
    numberOfLines: 1,
    adjustsFontSizeToFit: true,
    minimumFontScale: SMALLEST_LINE / useFontScale(),
  };
  const set =
    phase === 'done'
      ? t('training:session.rest.setReady', { ordinal: context.setOrdinal })
      : setLine(context);
  const open = () => {
    impactLight();
    onOpenSession?.();
  };
  return (
    <Pressable
      aria-label={`${exerciseName}, ${set}`}
      // That the rest is over.
      aria-live="polite"
      {...(onOpenSession && { role: 'button', accessibilityHint: t('training:session.resumeCta') })}
      disabled={!onOpenSession}
      className="min-w-0 flex-1 active:opacity-70"
      onPress={open}
    >
      <Text {...fit} className="font-sans-bold text-sm">
        {paused ? t('common:states.paused') : exerciseName}
      </Text>
      <Text {...fit} className="text-2xs text-muted-foreground">
        {paused ? `${isolateName(exerciseName)} · ${set}` : set}
      </Text>
    </Pressable>
  );
}

/**
 * A total of null selects the text that names the set's number alone.
 */
const setLine = ({ setOrdinal: ordinal, setTotal: total }: RestContext): string =>
  total === null
    ? t('training:session.rest.beforeSet', { ordinal })
    : t('training:session.rest.beforeSetOf', { ordinal, total });

interface RestActionProps {
  done: boolean;
  variant: 'session' | 'orphan';
  onSkip: () => void;
  onStartSet: () => void;
}

/**
 * The phase is looked at before the variant, so a finished rest offers the start button for an
 * orphan too.
 */
function RestAction({ done, variant, onSkip, onStartSet }: RestActionProps) {
  // Only this path is tracked as a skip: the orphan's close button calls `onSkip` directly.
  const skip = () => {
    analytics.track('workout_rest_skipped');
    onSkip();
  };
  if (done) {
    return (
      <Button variant="ink" size="compact" onPress={onStartSet}>
        {t('training:session.rest.startSet')}
      </Button>
    );
  }
  if (variant === 'orphan') {
    return (
      <Button variant="ink" size="compact" onPress={onSkip}>
        {t('ui:sheet.close')}
      </Button>
    );
  }
  return (
    <Button
      variant="ink"
      size="compact"
      accessibilityLabel={t('training:session.rest.skipLabel')}
      onPress={skip}
    >
      {t('training:session.rest.skip')}
    </Button>
  );
}
