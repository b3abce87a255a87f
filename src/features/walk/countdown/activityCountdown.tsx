import { BlurView } from 'expo-blur';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { t } from '@/session/i18n/t';
import { StaggeredText } from '@/ui/chrome/staggeredText';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { useReducedMotionPref, useReduceTransparency } from '@/ui/kit/motion';
import { impactLight } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { useBrandColor, useScheme } from '@/ui/kit/theme/useColors';
import { ARRIVING, BEATS, ENTER_MS, useCountdownBeats, WORD_INDEX } from './useCountdownBeats';

const BLUR = 52;
const EXIT_SCALE = 0.12;
const GLIDE = Easing.bezier(0.32, 0.72, 0, 1);
export const EXIT = { duration: 480, easing: Easing.inOut(Easing.quad) };

const NUMERAL = { fontSize: 172, lineHeight: 190 };
const WORD = { fontSize: 64, lineHeight: 72 };

interface ActivityCountdownProps {
  onCovered: () => void;
  onStart: () => void;
  /** It begins to fade away. */
  onLeaving: () => void;
  onFinished: () => void;
}

/** Over the whole screen: three, two, one, and off. A press goes on at once. */
export function ActivityCountdown({ onCovered, onStart, onLeaving, onFinished }: ActivityCountdownProps) {
  const { beat, skip } = useCountdownBeats({ onCovered, onStart });
  const still = useReducedMotionPref();
  const presence = useSharedValue(still ? 1 : 0);
  const leave = useSharedValue(0);

  const arrive = useEffectEvent(() => {
    if (!still) presence.set(withTiming(1, { duration: ENTER_MS, easing: GLIDE }));
  });
  useEffect(() => arrive(), []);

  const exit = useEffectEvent(() => {
    onLeaving();
    if (still) return onFinished();
    leave.set(withTiming(1, { duration: EXIT.duration, easing: GLIDE }));
    presence.set(withTiming(0, EXIT, (isOver) => isOver && scheduleOnRN(onFinished)));
  });
  const isOver = beat === BEATS.length;
  useEffect(() => {
    if (isOver) exit();
  }, [isOver]);

  const style = useAnimatedStyle(() => ({
    opacity: presence.get(),
    transform: [{ scale: 1 + leave.get() * EXIT_SCALE }],
  }));
  const color = useBrandColor('umo-green');
  const letters = {
    color,
    direction: -1,
    debounceMs: 0,
    alignment: 'center',
    maxFontSizeMultiplier: 1,
  } as const;
  return (
    <AnimatedView className="absolute inset-0 z-50 items-center justify-center" style={style}>
      <Ground />
      <View className="w-full justify-center" style={{ height: NUMERAL.lineHeight }}>
        <StaggeredText {...letters} {...NUMERAL} text={beat < WORD_INDEX ? (BEATS[beat] ?? '') : ''} />
        <View className="absolute inset-x-0">
          <StaggeredText
            {...letters}
            {...WORD}
            text={beat === WORD_INDEX ? t('app:activity.countdownGo') : ''}
          />
        </View>
      </View>
      <Pressable
        testID="activity-countdown-skip"
        role="button"
        aria-label={t('app:activity.countdownSkip')}
        className="absolute inset-0"
        disabled={beat === ARRIVING}
        onPress={() => {
          impactLight();
          skip();
        }}
      />
    </AnimatedView>
  );
}

function Ground() {
  const scheme = useScheme();
  const opaque = useReduceTransparency();
  return (
    <>
      {!opaque && <BlurView intensity={BLUR} tint={scheme} style={StyleSheet.absoluteFill} />}
      <View className={cn('absolute inset-0', opaque ? 'bg-background' : 'bg-background/75')} />
    </>
  );
}
