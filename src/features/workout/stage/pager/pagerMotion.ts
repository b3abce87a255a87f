import { createRef, type RefObject, useState } from 'react';
import { type SharedValue, useAnimatedReaction, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/** How a row of pages stands while a finger may be moving it. The first page is at the right. */
export interface PagerMotion {
  /** The page in view, with how far it has gone to the next. */
  position: SharedValue<number>;
  /** The trainee is moving the pages, or they still go on from a push. */
  moving: SharedValue<boolean>;
  /** From a push until the owner has drawn where the pages rest: what belongs to them goes along. */
  led: SharedValue<boolean>;
  pages: RefObject<Pages | null>;
}

interface Pages {
  /**
   * Whether one sees this page, or whichever a finger has brought. Otherwise they go where they belong at once: what is
   * pressed meanwhile would be meant for another page.
   */
  standAt: (page: number) => boolean;
}

export function usePagerMotion(page: number): PagerMotion {
  const position = useSharedValue(page);
  const moving = useSharedValue(false);
  const led = useSharedValue(false);
  const [pages] = useState(() => createRef<Pages>());
  const [motion] = useState({ position, moving, led, pages });
  return motion;
}

/** A row of pages, as what belongs to it follows it. */
export interface PagerRow<Page> {
  pages: readonly Page[];
  current: number;
  motion: PagerMotion;
}

/**
 * The place of the page that is seen most while the trainee moves the pages, otherwise that of the current one. Call it
 * where it shows: nothing else is drawn anew in the middle of a swipe.
 */
export function useSeenPage<Page>({ pages, current: page, motion }: PagerRow<Page>): number {
  const { position, led } = motion;
  const count = pages.length;
  const [seen, setSeen] = useState({ of: page, page });
  // What was seen on the way to another page is over.
  if (seen.of !== page) setSeen({ of: page, page });
  useAnimatedReaction(
    () => (led.get() ? Math.min(Math.max(Math.round(position.get()), 0), count - 1) : page),
    (next, last) => {
      if (led.get() && next !== last) scheduleOnRN(setSeen, { of: page, page: next });
    },
  );
  return seen.of === page ? seen.page : page;
}
