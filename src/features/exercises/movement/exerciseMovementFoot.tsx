/*
 * Puts a scrub track and a handle at the bottom of the stage and moves them with one shared value,
 * `raised`, from 0 with the steps down to 1 with the steps up. The animated styles read it outside
 * React, so the foot moves without a render. `howToOpen` is the React side of the same state and
 * decides what can be touched and what a screen reader is told. The track shows the shared `place`
 * and sends new shares of the movement back through `scrubTo`.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  GestureDetector,
  useExclusiveGestures,
  usePanGesture,
  useTapGesture,
} from 'react-native-gesture-handler';
import { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { MOVEMENT_COPY } from '@/domain/exercises/movementCopy';
import { useSharedState } from '@/platform/sharedState';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { PASSING_TOUCHES } from '@/ui/kit/press/touches';
import { Sealed } from '@/ui/kit/sealed';
import { Text } from '@/ui/kit/text/text';
import type { ExerciseMovement } from './useExerciseMovement';
import type { MovementDock } from './useMovementDock';

/** The space under it while the panel is up. */
const OPEN_PADDING = 13;
/** Over this much of the panel's way, what the panel covers is gone. */
const FADE_SPAN = 0.35;

interface ExerciseMovementFootProps {
  dock: MovementDock;
  movement: ExerciseMovement;
  panelHeight: number;
  bottomInset: number;
}

/** Rides on the panel of steps: the way through the movement, and the handle that brings the steps up. */
export function ExerciseMovementFoot({
  dock,
  movement,
  panelHeight,
  bottomInset,
}: ExerciseMovementFootProps) {
  const { raised, handlePressed, handleGesture } = dock;
  const { howToOpen, setHowTo } = movement;
  // With a bottom inset of 34 the padding shrinks from 47 to 13 on the way up. The inset isn't
  // needed there, as the panel then lies between the foot and the edge.
  const closedPadding = bottomInset + OPEN_PADDING;
  const ride = useAnimatedStyle(() => ({
    bottom: panelHeight * raised.get(),
    paddingBottom: interpolate(raised.get(), [0, 1], [closedPadding, OPEN_PADDING]),
  }));
  // At `raised` 0.175 this gives 0.5, at 0.35 it gives 0. Without the lower bound it would go on
  // to about -1.86 at the top.
  const fade = useAnimatedStyle(() => ({ opacity: Math.max(0, 1 - raised.get() / FADE_SPAN) }));
  const press = useAnimatedStyle(() => ({
    opacity: 1 - 0.1 * handlePressed.get(),
    transform: [{ translateY: 2 * handlePressed.get() }, { scale: 1 - 0.06 * handlePressed.get() }],
  }));
  return (
    <AnimatedView {...PASSING_TOUCHES} className="absolute inset-x-0 px-5" style={ride}>
      <AnimatedView pointerEvents={howToOpen ? 'none' : 'auto'} style={fade}>
        <Sealed when={howToOpen}>
          <ScrubTrack place={movement.place} onScrub={movement.scrubTo} />
        </Sealed>
      </AnimatedView>
      <GestureDetector gesture={handleGesture}>
        <AnimatedView
          accessible
          role="button"
          aria-label={howToOpen ? MOVEMENT_COPY.hideHowTo : MOVEMENT_COPY.howTo}
          aria-expanded={howToOpen}
          accessibilityActions={ACTIVATE}
          onAccessibilityAction={() => setHowTo(!howToOpen)}
          className="min-h-11 items-center justify-center gap-1"
          style={press}
        >
          <Chevron raised={raised} />
          <AnimatedView style={fade}>
            <Text className="text-muted-foreground text-sm">{MOVEMENT_COPY.howTo}</Text>
          </AnimatedView>
        </AnimatedView>
      </GestureDetector>
    </AnimatedView>
  );
}

/**
 * The handle listens to a gesture and has no press handler, so a screen reader's double tap is
 * answered through this action.
 */
const ACTIVATE = [{ name: 'activate' }];

/**
 * Degrees by which each bar tilts at rest. Halfway up, 28 * (1 - 0.5) leaves 14.
 */
const LEAN = 28;
/** The height of the words under it. */
const WORDS_HEIGHT = 24;

/** Two bars that point up. Once the panel is up they lie flat upon it, where the words have been. */
function Chevron({ raised }: { raised: SharedValue<number> }) {
  // The signs count on this bar standing at the left. The row is held to `ltr` for that: mirrored,
  // the two would swap places and point down.
  const left = useAnimatedStyle(() => ({ transform: [{ rotate: `${-LEAN * (1 - raised.get())}deg` }] }));
  const right = useAnimatedStyle(() => ({ transform: [{ rotate: `${LEAN * (1 - raised.get())}deg` }] }));
  const sink = useAnimatedStyle(() => ({ transform: [{ translateY: WORDS_HEIGHT * raised.get() }] }));
  return (
    <AnimatedView className="h-3 w-8 flex-row justify-between" style={[{ direction: 'ltr' }, sink]}>
      {[left, right].map((lean, side) => (
        <AnimatedView
          key={side === 0 ? 'left' : 'right'}
          className="mt-1 h-1 w-4.5 rounded-full bg-muted-foreground"
          style={[{ marginHorizontal: -1 }, lean]}
        />
      ))}
    </AnimatedView>
  );
}

const SCRUB = [{ name: 'increment' }, { name: 'decrement' }];
const SCRUB_STEP = 0.1;

interface ScrubTrackProps {
  place: ExerciseMovement['place'];
  onScrub: (share: number) => void;
}

/** The movement from its beginning, at the right, to its end. A finger stops it at any moment. */
function ScrubTrack({ place, onScrub }: ScrubTrackProps) {
  // Read here and not in the foot, so that a moving place renders the track alone.
  const progress = useSharedState(place);
  const [width, setWidth] = useState(0);
  const scrub = ({ x }: { x: number }) => {
    // Until the first layout the width is 0 and a touch is ignored, as there is nothing to divide
    // by. The share is counted from the right: on a track 300 wide, x = 75 gives 1 - 0.25 = 0.75.
    if (width > 0) onScrub(1 - x / width);
  };
  // The pan goes first and needs more than 4 points sideways to begin. The tap waits until the pan
  // has failed, so one touch doesn't count as both.
  const gesture = useExclusiveGestures(
    usePanGesture({ runOnJS: true, activeOffsetX: [-4, 4], onUpdate: scrub }),
    useTapGesture({ runOnJS: true, onActivate: scrub }),
  );
  return (
    <GestureDetector gesture={gesture}>
      <View
        accessible
        role="slider"
        aria-label={MOVEMENT_COPY.scrub}
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(progress * 100)}
        accessibilityActions={SCRUB}
        onAccessibilityAction={({ nativeEvent }) => {
          const by = nativeEvent.actionName === 'increment' ? SCRUB_STEP : -SCRUB_STEP;
          // Held within 0 and 1: a step up from 0.95 ends at 1, not at 1.05.
          onScrub(Math.min(1, Math.max(0, progress + by)));
        }}
        className="h-11 justify-center"
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      >
        <View className="h-0.5 overflow-hidden rounded-full bg-foreground/20">
          <View className="h-full bg-brand" style={{ width: `${progress * 100}%` }} />
        </View>
      </View>
    </GestureDetector>
  );
}
