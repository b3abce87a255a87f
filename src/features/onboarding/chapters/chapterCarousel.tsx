/*
 * Pages through the chapter cards by drag or dots. `position` says where the row stands and is
 * written by the finger or by a spring; `lag` chases it on each frame; `active` is the React copy
 * of the nearest index. A touch stops the spring, moves the row, and on its end hands the chosen
 * card to moveTo, which the dots use too.
 */
import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import {
  cancelAnimation,
  useAnimatedReaction,
  useFrameCallback,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { t } from '@/session/i18n/t';
import { CarouselDots } from '@/ui/kit/carouselDots';
import { SNAP_SPRING, useReducedMotionPref } from '@/ui/kit/motion';
import { useFontScale } from '@/ui/kit/text/textScale';
import { cardTravel, dragPosition, releaseTarget } from './carouselMotion';
import { ChapterCard, type ChapterCardContent } from './chapterCard';

/** How fast what the cards hold catches up with them, a second. */
const LAG_RATE = 6;
/**
 * Caps the step after a stall. A frame of 0.2 s would give a factor of 1.2 and throw `lag` past
 * `position`; capped, it is 0.192.
 */
const LONGEST_FRAME_S = 0.032;
/**
 * The share of the gap closed at each move of the finger, on top of what the frames close.
 */
const LAG_UNDER_FINGER = 0.14;
/** A card's words, at the usual text size. */
const LEAST_HEIGHT = 188;

const dotLabel = (index: number, total: number) =>
  t('onboarding:carousel.slidePosition', { index: index + 1, total });

/** One card a chapter, to page through by dragging or by the dots. */
export function ChapterCarousel({ cards }: { cards: readonly ChapterCardContent[] }) {
  const still = useReducedMotionPref();
  const window = useWindowDimensions();
  const [measured, setMeasured] = useState(0);
  // Until the first layout, the window's width stands in.
  const stageWidth = measured || window.width;
  const [active, setActive] = useState(0);
  const position = useSharedValue(0);
  const lag = useSharedValue(0);
  const pressed = useSharedValue(false);
  /** Of the last drag: where it began, and how fast it was let go, in cards a second. */
  const start = useSharedValue(0);
  const velocity = useSharedValue(0);
  const count = cards.length;

  useFrameCallback(({ timeSincePreviousFrame }) => {
    const seconds = Math.min(LONGEST_FRAME_S, (timeSincePreviousFrame ?? 16) / 1000);
    // A frame of 16 ms closes 0.096 of the gap. With reduced motion the factor is 1, so nothing
    // trails.
    lag.set(lag.get() + (still ? 1 : LAG_RATE * seconds) * (position.get() - lag.get()));
  });
  useAnimatedReaction(
    () => Math.round(position.get()),
    (index, before) => {
      // Reports the crossing of a middle between two cards, so the active card changes during a
      // drag too. The first run has no earlier index and reports nothing.
      if (before !== null && index !== before) scheduleOnRN(setActive, index);
    },
  );

  function moveTo(index: number) {
    setActive(index);
    position.set(withSpring(index, SNAP_SPRING));
  }

  // Ten points sideways start the drag; fifteen up or down first give it up, which leaves vertical
  // moves to a scroll view around it.
  const drag = usePanGesture({
    activeOffsetX: [-10, 10],
    failOffsetY: [-15, 15],
    onBegin: () => {
      'worklet';
      // Before `start` is read, so that the drag sets out from a row at rest.
      cancelAnimation(position);
      pressed.set(true);
      start.set(position.get());
      // A touch that never becomes a drag then ends with no speed, not with that of the drag
      // before.
      velocity.set(0);
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      position.set(dragPosition(start.get(), translationX, stageWidth, count));
      lag.set(lag.get() + LAG_UNDER_FINGER * (position.get() - lag.get()));
    },
    onDeactivate: ({ velocityX }) => {
      'worklet';
      // From points to cards a second: 1000 on a stage of 390 is about 3.1.
      velocity.set(velocityX / cardTravel(stageWidth));
    },
    // A touch that never became a drag has stopped the cards as well, so they settle after every touch.
    onFinalize: () => {
      'worklet';
      pressed.set(false);
      const release = { position: position.get(), velocity: velocity.get(), count };
      // `start` may lie between two cards when the touch caught a moving row, hence the rounding:
      // from 1.4 the neighbours are 0 and 2. moveTo sets React state, so it is scheduled on the RN
      // thread.
      scheduleOnRN(moveTo, releaseTarget({ from: Math.round(start.get()), ...release }));
    },
  });

  return (
    <View className="grow gap-3">
      <GestureDetector gesture={drag}>
        <View
          className="-mx-6 grow"
          style={{ minHeight: LEAST_HEIGHT * useFontScale() }}
          onLayout={({ nativeEvent }) => setMeasured(nativeEvent.layout.width)}
        >
          {cards.map((card, index) => (
            <ChapterCard
              key={card.id}
              card={card}
              index={index}
              position={position}
              lag={lag}
              pressed={pressed}
              stageWidth={stageWidth}
              active={index === active}
            />
          ))}
        </View>
      </GestureDetector>
      <CarouselDots
        className="self-center"
        count={count}
        activeIndex={active}
        progress={position}
        getDotLabel={dotLabel}
        onSelect={moveTo}
      />
    </View>
  );
}
