import {
  type ReactElement,
  type ReactNode,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import Animated from 'react-native-reanimated';
import { nearestPage, offsetOf, progressAt } from '@/ui/kit/carouselTrack';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE, RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Sealed } from '@/ui/kit/sealed';
import type { PagerMotion } from './pagerMotion';
import { usePagerTrack } from './usePagerTrack';

interface PagerScrollProps {
  page: number;
  motion: PagerMotion;
  width: number;
  height: number;
  /** The trainee has brought the pages to rest on this one, be it the current one. */
  onSettle: (page: number) => void;
  testID?: string;
  /** A `PagerPage` each, with a key. */
  children: readonly ReactElement[];
}

/**
 * Pages as wide as their view, to be swiped one by one. Where they stand is told by `motion`, frame by frame; the
 * owner hears of it once they rest. Only the current page answers to touches.
 */
export function PagerScroll({ page, motion, width, height, onSettle, testID, children }: PagerScrollProps) {
  const still = useReducedMotionPref();
  const track = { count: children.length, interval: width };
  const [settled, setSettled] = useState(0);
  /** Where the trainee has left the pages, until the owner takes it over. */
  const leftAt = useRef<number | null>(null);
  const { scroll, move, ...events } = usePagerTrack(motion, track, (offset) => {
    const to = nearestPage(progressAt(offset, track), track.count);
    leftAt.current = to;
    // Counted as well, since the pages may come back to where they were.
    setSettled((times) => times + 1);
    onSettle(to);
  });

  const placed = useRef({ page, count: 0, width: 0 });
  useLayoutEffect(() => {
    const last = placed.current;
    placed.current = { page, count: track.count, width };
    // The pages stand there, or a next swipe has begun, which nothing pulls back.
    const isLeftThere = leftAt.current === page;
    if (last.page !== page) leftAt.current = null;
    const isNew = last.count === 0;
    if (isNew) {
      // Other pages may have stood elsewhere, or gone in the middle of a swipe.
      motion.position.set(page);
      motion.moving.set(false);
      motion.led.set(false);
    }
    // A page more at the left end, or another width, moves all others.
    const isShifted = last.count !== track.count || last.width !== width;
    if (isShifted) move(offsetOf(nearestPage(isNew ? page : last.page, track.count), track), false);
    if (isNew || (!isShifted && (last.page === page || isLeftThere))) return;
    // What lies between two pages that are further apart may not be drawn.
    move(offsetOf(page, track), !still && Math.abs(page - last.page) <= 1);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each settling counts.
  useEffect(() => {
    if (!motion.moving.get()) motion.led.set(false);
  }, [motion, page, settled]);

  useImperativeHandle(motion.pages, () => ({
    standAt(expected) {
      if (motion.led.get() || nearestPage(motion.position.get(), track.count) === expected) return true;
      move(offsetOf(page, track), false);
      return false;
    },
  }));

  const [start] = useState({ x: offsetOf(page, track), y: 0 });
  return (
    <Animated.ScrollView
      {...LTR_ATTRIBUTE}
      {...events}
      ref={scroll}
      testID={testID}
      horizontal
      pagingEnabled
      disableIntervalMomentum
      directionalLockEnabled
      bounces={false}
      overScrollMode="never"
      scrollEnabled={children.length > 1}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      contentOffset={start}
      // Up and down belongs to the screen.
      className="web:touch-pan-x web:select-none"
      style={[LTR_LAYOUT_STYLE, { width, height, flexGrow: 0 }]}
    >
      {[...children].reverse()}
    </Animated.ScrollView>
  );
}

interface PagerPageProps {
  isCurrent: boolean;
  width: number;
  height: number;
  children: ReactNode;
}

export const PagerPage = ({ isCurrent, width, height, children }: PagerPageProps) => (
  <Sealed
    {...RTL_ATTRIBUTE}
    when={!isCurrent}
    className={isCurrent ? undefined : 'pointer-events-none'}
    style={[RTL_ROOT_STYLE, { width, height }]}
  >
    {children}
  </Sealed>
);
