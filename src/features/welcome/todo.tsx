/*
 * Keeps a list of ticks that plays itself once, and draws the mark of one row. A watcher on the UI
 * thread sees the position reach LANDED and hands over to the JS thread, where one timer for each
 * row ticks it. Timers and hand toggles share one setter that works on a ref, so neither
 * overwrites the other's change.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import {
  Easing,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { CONSTRAINED_DEVICE } from '@/ui/kit/ambient';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Icon } from '@/ui/kit/icon';
import { PRESS_SPRING, useReducedMotionPref } from '@/ui/kit/motion';
import { impactLight, notifySuccess } from '@/ui/kit/press/haptics';
import { easeOutBack } from './sceneMath';
import { LANDED } from './stations';

const FIRST_TICK_MS = 240;
const NEXT_TICK_MS = 220;

/** Ticks its rows one after the other when the board lands, once; after that they are the visitor's. */
export function useTodoList(rows: number, progress: SharedValue<number>) {
  const still = useReducedMotionPref();
  const [done, setDone] = useState<boolean[]>(() => Array(rows).fill(false));
  const [landed, setLanded] = useState(false);
  /** How often the list has been completed by hand or by itself. */
  const [completions, setCompletions] = useState(0);
  // The timers outlive the render that made them, so they read the rows here and not from that
  // render's `done`.
  const latest = useRef(done);
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]);
  const played = useSharedValue(false);

  const set = (row: number, checked: boolean) => {
    // A tick that changes nothing must give no haptic and count no completion, as when a timer
    // reaches a row already ticked by hand.
    if (latest.current[row] === checked) return;
    latest.current = latest.current.map((was, index) => (index === row ? checked : was));
    setDone(latest.current);
    const complete = latest.current.every(Boolean);
    if (complete) setCompletions((count) => count + 1);
    (complete ? notifySuccess : impactLight)();
  };

  const play = () => {
    setLanded(true);
    // With reduced motion all rows are ticked at once, without a haptic or a counted completion.
    if (still) {
      latest.current = latest.current.map(() => true);
      setDone(latest.current);
      return;
    }
    // Row 0 ticks at 240 ms, row 1 at 460, row 2 at 680.
    timers.current = latest.current.map((_, row) =>
      setTimeout(() => set(row, true), FIRST_TICK_MS + row * NEXT_TICK_MS),
    );
  };
  useAnimatedReaction(
    () => progress.get() >= LANDED,
    (there) => {
      if (!there || played.get()) return;
      // Set on the UI thread before the hand-over, so a position that wavers around the mark can't
      // start a second play.
      played.set(true);
      scheduleOnRN(play);
    },
  );
  useEffect(() => () => timers.current.forEach(clearTimeout), []);

  return { done, landed, completions, toggle: (row: number) => set(row, !latest.current[row]) };
}

const SWELL = 0.35;
const SWELL_MOTION = { duration: 420, easing: Easing.inOut(Easing.quad) };

/** The round mark of one row. It swells when ticked. */
export function TodoCheck({ checked }: { checked: boolean }) {
  const still = useReducedMotionPref() || CONSTRAINED_DEVICE;
  const on = useSharedValue(checked ? 1 : 0);
  const swell = useSharedValue(1);
  useEffect(() => {
    const target = checked ? 1 : 0;
    on.set(still ? target : withSpring(target, PRESS_SPRING));
    if (!checked || still) return;
    // It rests at 1, so it goes back to 0 first. The sine is 0 at both ends: the mark grows from 1
    // to 1.35 halfway and returns.
    swell.set(0);
    swell.set(withTiming(1, SWELL_MOTION));
  }, [checked, still, on, swell]);

  const circle = useAnimatedStyle(() => ({
    transform: [{ scale: 1 + SWELL * Math.sin(Math.PI * swell.get()) }],
  }));
  const fill = useAnimatedStyle(() => ({ opacity: on.get() }));
  // The check is opaque from half way on. The limits keep out a spring value above 1 and a
  // negative scale.
  const mark = useAnimatedStyle(() => ({
    opacity: Math.min(1, 2 * on.get()),
    transform: [{ scale: Math.max(0, easeOutBack(Math.min(1, on.get()))) }],
  }));
  return (
    <AnimatedView className="size-5.5 items-center justify-center" style={circle}>
      <View className="absolute inset-0 rounded-full border-2 border-input-strong" />
      <AnimatedView className="absolute inset-0 rounded-full bg-brand" style={fill} />
      <AnimatedView style={mark}>
        <Icon as={CheckIcon} size={13} weight="bold" className="text-brand-foreground" />
      </AnimatedView>
    </AnimatedView>
  );
}
