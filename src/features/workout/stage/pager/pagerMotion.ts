import { useState } from 'react';
import { type SharedValue, useAnimatedReaction, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/** How a row of pages stands while a finger may be moving it. The first page is at the right. */
export interface PagerMotion {
  /** The page in view, with how far it has gone to the next. */
  position: SharedValue<number>;
  /** A finger is on the pages. */
  held: SharedValue<boolean>;
  /** The trainee has moved the pages, and they haven't settled yet: what belongs to them goes along. */
  led: SharedValue<boolean>;
}

export function usePagerMotion(page: number): PagerMotion {
  const position = useSharedValue(page);
  const held = useSharedValue(false);
  const led = useSharedValue(false);
  const [motion] = useState({ position, held, led });
  return motion;
}

/** The page that is seen most while the trainee moves the pages, otherwise the current one. */
export function useSeenPage({ position, led }: PagerMotion, page: number, count: number): number {
  const [seen, setSeen] = useState({ of: page, page });
  // What was seen on the way to another page is over.
  if (seen.of !== page) setSeen({ of: page, page });
  useAnimatedReaction(
    () => (led.get() ? Math.min(Math.max(Math.round(position.get()), 0), count - 1) : page),
    (next, last) => {
      if (led.get() && next !== last) scheduleOnRN(setSeen, { of: page, page: next });
    },
    [page, count],
  );
  return seen.of === page ? seen.page : page;
}
