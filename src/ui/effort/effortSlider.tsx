import { useLayoutEffect, useRef, useState } from 'react';
import { type KeyDownEvent, View } from 'react-native';
import {
  GestureDetector,
  useExclusiveGestures,
  usePanGesture,
  useTapGesture,
} from 'react-native-gesture-handler';
import { type SharedValue, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { SNAP_SPRING, useReducedMotionPref } from '@/ui/kit/motion';
import { selectionTick } from '@/ui/kit/press/haptics';
import { Text } from '@/ui/kit/text/text';
import {
  clampEffort,
  EFFORT_MAX,
  EFFORT_MIN,
  effortPosition,
  effortShare,
  effortStep,
  landingStep,
} from './effortScale';

/** Its width; the track is as long as its way and this. */
export const EFFORT_THUMB = 32;
const STEPS = Array.from({ length: EFFORT_MAX }, (_, index) => EFFORT_MIN + index);
const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];
/** The scale runs from right to left. */
const KEYS: Record<string, number> = { ArrowLeft: 1, ArrowUp: 1, ArrowRight: -1, ArrowDown: -1 };

interface EffortWords {
  easyEnd: string;
  hardEnd: string;
  wordOf: (step: number) => string;
}

interface EffortSliderProps {
  /** null before anything was chosen: then there is no thumb. */
  value: number | null;
  /** Told of every step as the thumb gets there. */
  onChange: (step: number) => void;
  label: string;
  /** For a scale of other things than how hard a workout felt: its last step looks like the others. */
  words?: EffortWords;
  /** Follows the thumb at every frame, from 0 at the easy end to 1. */
  travel?: SharedValue<number>;
  /** A thumb that is let go runs on in its direction. */
  glides?: boolean;
}

/** Sets a step of the effort scale, by a touch on it or by dragging along. */
export function EffortSlider({
  value,
  onChange,
  label,
  words,
  travel: followed,
  glides = false,
}: EffortSliderProps) {
  const [width, setWidth] = useState(0);
  /** The step under the finger. */
  const held = useSharedValue<number | null>(null);
  /** Which way it went last: to stop before it lifts may be measured as a speed in the other direction. */
  const heading = useSharedValue(0);
  const own = useSharedValue(value === null ? 0 : effortShare(value));
  const share = followed ?? own;
  const still = useReducedMotionPref();
  const settle = (step: number) => {
    'worklet';
    const rest = effortShare(step);
    share.set(still ? rest : withSpring(rest, SNAP_SPRING));
  };
  /** What was told last. The owner may not have drawn it yet when the next comes. */
  const told = useRef({ step: value, byDrag: false });
  // biome-ignore lint/correctness/useExhaustiveDependencies(settle): it moves only for another value.
  useLayoutEffect(() => {
    // A step of the drag itself comes back when the thumb may be further on already.
    const isOwn = told.current.byDrag && value === told.current.step;
    if (value !== null && !isOwn && held.get() === null) settle(value);
  }, [value, held]);
  useLayoutEffect(() => {
    told.current = { step: value, byDrag: false };
  });

  function choose(step: number, byDrag = false) {
    if (step === told.current.step) return;
    told.current = { step, byDrag };
    selectionTick();
    onChange(step);
  }
  const moveBy = (steps: number) => choose(value === null ? EFFORT_MIN : clampEffort(value + steps));

  const gesture = useExclusiveGestures(
    usePanGesture({
      testID: 'effort-drag',
      activeOffsetX: [-4, 4],
      failOffsetY: [-12, 12],
      onUpdate: ({ x }) => {
        'worklet';
        const position = effortPosition(x, width);
        if (position === null) return;
        const next = effortShare(position);
        if (next !== share.get()) heading.set(Math.sign(next - share.get()));
        share.set(next);
        const step = clampEffort(position);
        if (step === held.get()) return;
        held.set(step);
        scheduleOnRN(choose, step, true);
      },
      onDeactivate: ({ x, velocityX }) => {
        'worklet';
        const step = held.get();
        if (step === null) return;
        const position = effortPosition(x, width) ?? step;
        const stepsASecond = (-velocityX / width) * (EFFORT_MAX - EFFORT_MIN);
        const runsOn = glides && Math.sign(stepsASecond) === heading.get();
        const rest = glides ? landingStep(position, runsOn ? stepsASecond : 0) : step;
        held.set(null);
        settle(rest);
        if (rest !== step) scheduleOnRN(choose, rest, true);
      },
    }),
    useTapGesture({
      runOnJS: true,
      onActivate({ x }) {
        const position = effortPosition(x, width);
        if (position !== null) choose(clampEffort(position));
      },
    }),
  );

  const travel = Math.max(0, width - EFFORT_THUMB);
  const thumb = useAnimatedStyle(() => ({ transform: [{ translateX: -share.get() * travel }] }));
  const fill = useAnimatedStyle(() => ({ width: EFFORT_THUMB + share.get() * travel }));
  const step = effortStep(value);
  const fillColor = step?.edge && !words ? 'bg-effort-edge' : 'bg-brand';
  return (
    <View className="gap-1.5">
      <GestureDetector gesture={gesture}>
        <View
          accessible
          focusable
          role="slider"
          aria-label={label}
          aria-valuemin={EFFORT_MIN}
          aria-valuemax={EFFORT_MAX}
          aria-valuenow={value ?? undefined}
          aria-valuetext={step ? (words?.wordOf(step.value) ?? step.word) : undefined}
          accessibilityActions={ACTIONS}
          onAccessibilityAction={({ nativeEvent }) => moveBy(nativeEvent.actionName === 'increment' ? 1 : -1)}
          onKeyDown={(event: KeyDownEvent) => {
            const steps = KEYS[event.nativeEvent.key];
            if (!steps) return;
            event.preventDefault();
            moveBy(steps);
          }}
          testID="effort-slider"
          // The gesture would keep browsers from scrolling.
          className="h-11 justify-center rounded-full bg-input px-1 web:touch-pan-y!"
        >
          <View
            className="h-8 flex-row items-center justify-between"
            onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
          >
            {step && (
              <AnimatedView
                className={cn('absolute inset-y-0 start-0 rounded-full', fillColor)}
                style={fill}
              />
            )}
            {STEPS.map((one) => (
              <View key={one} className="size-8 items-center justify-center">
                <View
                  className={cn(
                    'size-1.5 rounded-full',
                    one < (value ?? 0) ? 'bg-card/50' : 'bg-input-strong',
                  )}
                />
              </View>
            ))}
            {step && (
              <AnimatedView
                className="absolute start-0 size-8 rounded-full border-2 border-card bg-foreground shadow-sm"
                style={thumb}
              />
            )}
          </View>
        </View>
      </GestureDetector>
      <View {...DECORATIVE} className="flex-row justify-between px-2">
        <Text className="text-muted-foreground text-xs">
          {words?.easyEnd ?? effortStep(EFFORT_MIN)?.word}
        </Text>
        <Text className="text-muted-foreground text-xs">
          {words?.hardEnd ?? effortStep(EFFORT_MAX)?.word}
        </Text>
      </View>
    </View>
  );
}
