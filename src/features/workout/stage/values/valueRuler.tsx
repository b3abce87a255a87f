/*
 * Lets a value be pushed along a strip of marks and tells each whole step that passes under the
 * mark in the middle. The position lives in the shared value `at`, counted in steps, which the
 * gesture, the coasting after it and the springs all write. A reaction on the rounded position
 * sends new steps to `onChange`, but only while `pushed` is set. The value then returns as a prop,
 * and the layout effect compares it with `told` to find out whether the ruler or something else
 * changed it.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import {
  cancelAnimation,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withDecay,
  withSpring,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { ValueSpec } from '@/domain/workout/sets/setValues';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { SNAP_SPRING } from '@/ui/kit/motion';
import { selectionTick } from '@/ui/kit/press/haptics';

interface ValueRulerProps {
  value: number;
  spec: Pick<ValueSpec, 'step' | 'tick' | 'major' | 'px' | 'min' | 'max'>;
  onChange: (value: number) => void;
}

/** A ruler to be pushed under its mark. More lies to the left, like everything that comes next. */
export function ValueRuler({ value, spec, onChange }: ValueRulerProps) {
  const { step, tick, major, px, min, max } = spec;
  const [width, setWidth] = useState(0);
  // Positions are counted in steps, whatever the unit: a value of 60 with a step of 2.5 stands at
  // 24.
  const steps = value / step;
  const bounds: [number, number] = [min / step, max / step];
  /** Where the mark stands, in steps. */
  const at = useSharedValue(steps);
  const from = useSharedValue(steps);
  const pushed = useSharedValue(false);

  /** What was told last. */
  const told = useRef(steps);
  const change = (next: number) => {
    // Noted before `onChange`, so that the effect below finds the returning value equal and leaves
    // the ruler where it is.
    told.current = next;
    selectionTick();
    onChange(next * step);
  };
  useAnimatedReaction(
    () => Math.round(at.get()),
    (next, last) => {
      // A spring towards a value from outside passes whole steps as well. `pushed` is false then,
      // so they are not told as changes. The first run has no `last` and tells nothing either.
      if (pushed.get() && last !== null && next !== last) scheduleOnRN(change, next);
    },
  );
  // The buttons beside it move it, too. A value of its own comes back when the ruler may be further on already.
  useLayoutEffect(() => {
    if (steps !== told.current) {
      // Cleared before the spring starts, or the steps it passes would be told through `onChange`
      // and work against the value just set.
      pushed.set(false);
      at.set(withSpring(steps, SNAP_SPRING));
    }
    told.current = steps;
  }, [steps, at, pushed]);

  const gesture = usePanGesture({
    testID: 'value-ruler',
    activeOffsetX: [-4, 4],
    onBegin: () => {
      'worklet';
      // A finger on the ruler stops it at once, before it is clear whether a push follows.
      cancelAnimation(at);
    },
    onActivate: () => {
      'worklet';
      pushed.set(true);
      // `translationX` is the whole distance of the push and not the part since the last update,
      // so it is added to a start that stays fixed.
      from.set(at.get());
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      // With a `px` of 20, a push of 60 from step 8 leads to 8 + 60 / 20 = 11. Beyond the bounds
      // the ruler stands still.
      at.set(Math.min(Math.max(from.get() + translationX / px, bounds[0]), bounds[1]));
    },
    onDeactivate: ({ velocityX }) => {
      'worklet';
      at.set(
        withDecay({ velocity: velocityX / px, deceleration: 0.994, clamp: bounds }, (finished) => {
          // A new touch or a value from outside breaks off the coasting, and whatever did so now
          // decides where the ruler goes.
          if (!finished) return;
          pushed.set(false);
          at.set(withSpring(Math.round(at.get()), SNAP_SPRING));
        }),
      );
    },
    // A touch that only stopped it.
    onFinalize: ({ canceled }) => {
      'worklet';
      // After a completed push the coasting has already begun, and a spring from here would
      // replace it.
      if (!canceled) return;
      pushed.set(false);
      at.set(withSpring(Math.round(at.get()), SNAP_SPRING));
    },
  });

  // The marks repeat themselves from one long one to the next, so a few of them do for the whole ruler.
  const spacing = (tick / step) * px;
  const marksToMajor = major / tick;
  const period = spacing * marksToMajor;
  // Half the width in periods, rounded up, and one more because the strip shifts by up to a period
  // either way. A width of 300 with a period of 100 gives 2 + 1 = 3 periods on each side.
  const reach = Math.ceil(width / 2 / period) + 1;
  const place = useAnimatedStyle(() => ({ transform: [{ translateX: (at.get() * px) % period }] }));
  const marks = Array.from(
    { length: 2 * reach * marksToMajor + 1 },
    (_, index) => index - reach * marksToMajor,
  );
  return (
    <GestureDetector gesture={gesture}>
      <View
        {...DECORATIVE}
        testID="focus-value-ruler"
        className="h-14 justify-center overflow-hidden"
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      >
        {width > 0 && (
          <AnimatedView className="absolute inset-0" style={place}>
            {marks.map((mark) => (
              <View
                key={mark}
                className={cn(
                  'absolute w-0.5 rounded-full',
                  mark % marksToMajor === 0 ? 'top-4 h-6 bg-session-fg/50' : 'top-5.5 h-3 bg-session-fg/25',
                )}
                style={{ left: width / 2 - 1 + mark * spacing }}
              />
            ))}
          </AnimatedView>
        )}
        <View className="h-10 w-1 self-center rounded-full bg-session-brand" />
      </View>
    </GestureDetector>
  );
}
