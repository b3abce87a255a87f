import { useEffect, useEffectEvent } from 'react';
import type { JourneyAward } from '@/contracts/journey/journey';
import { type MedallionDesign, medallionAward } from '@/domain/journey/medallions';
import { useToday } from '@/session/days/useToday';
import { loadMint } from './coin/loadMint';

// Not every browser tells when it is idle.
const whenIdle = (task: () => void) =>
  typeof requestIdleCallback === 'function' ? requestIdleCallback(task) : setTimeout(task, 50);

function* strikeAll(designs: readonly MedallionDesign[], strike: Awaited<ReturnType<typeof loadMint>>) {
  for (const design of designs) {
    try {
      yield* strike(design);
    } catch {
      // Whoever opens it tries again, and says so.
    }
  }
}

/** Strikes the coins of a list ahead, in small steps and only while nothing else is to be done. */
export function useMedallionPrewarm(awards: readonly JourneyAward[], enabled: boolean): void {
  const keys = awards.map(({ key }) => key).join('|');
  const { movement: today } = useToday();
  const designsOf = useEffectEvent(() => awards.map((award) => medallionAward(award, today)));
  useEffect(() => {
    if (!enabled || !keys) return;
    const designs = designsOf();
    let isOver = false;
    const goOn = (work: Generator<void>) =>
      whenIdle(() => {
        if (!isOver && !work.next().done) goOn(work);
      });
    whenIdle(() => {
      if (!isOver)
        loadMint().then(
          (strike) => goOn(strikeAll(designs, strike)),
          () => {},
        );
    });
    return () => {
      isOver = true;
    };
  }, [enabled, keys]);
}
