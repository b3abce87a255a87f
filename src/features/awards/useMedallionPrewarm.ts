import { useEffect, useEffectEvent } from 'react';
import type { JourneyAward } from '@/contracts/journey/journey';
import { medallionAward } from '@/domain/journey/medallions';
import { loadMint } from './coin/loadMint';

// Not every browser tells when it is idle.
const whenIdle = (task: () => void) =>
  typeof requestIdleCallback === 'function' ? requestIdleCallback(task) : setTimeout(task, 50);

/** Strikes the coins of a list ahead, one at a time and only while nothing else is to be done. */
export function useMedallionPrewarm(awards: readonly JourneyAward[], enabled: boolean): void {
  const keys = awards.map(({ key }) => key).join('|');
  const queueOf = useEffectEvent(() => [...awards]);
  useEffect(() => {
    if (!enabled || !keys) return;
    let isOver = false;
    const queue = queueOf();
    const run = (strike: Awaited<ReturnType<typeof loadMint>>) => {
      const award = queue.shift();
      if (isOver || !award) return;
      try {
        strike(medallionAward(award));
      } catch {
        // Whoever opens it tries again, and says so.
      }
      whenIdle(() => run(strike));
    };
    whenIdle(() => {
      if (!isOver) loadMint().then(run, () => {});
    });
    return () => {
      isOver = true;
    };
  }, [enabled, keys]);
}
