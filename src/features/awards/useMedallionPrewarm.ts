import { useEffect, useEffectEvent } from 'react';
import type { JourneyAward } from '@/contracts/journey/journey';
import { type MedallionDesign, medallionAward } from '@/domain/journey/medallions';
import { useToday } from '@/session/days/useToday';
import { idle } from './coin/idle';
import { loadMint } from './coin/loadMint';

async function strikeAll(designs: readonly MedallionDesign[], isOver: () => boolean): Promise<void> {
  await idle();
  if (isOver()) return;
  const strikeAhead = await loadMint();
  for (const design of designs) {
    try {
      for (const _step of strikeAhead(design)) {
        await idle();
        if (isOver()) return;
      }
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
    let isOver = false;
    strikeAll(designsOf(), () => isOver).catch(() => {});
    return () => {
      isOver = true;
    };
  }, [enabled, keys]);
}
