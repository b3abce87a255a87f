import { useEffect, useEffectEvent } from 'react';
import { useAwardCelebrations } from '@/domain/journey/useAwardCelebrations';
import { AwardDrawer } from '@/features/awards/awardDrawer';

/** Looks what an entry has earned, and celebrates it. Whoever shows it takes it away when it is done. */
export function AwardCelebrations({ onDone }: { onDone: () => void }) {
  const { current, awards, draining, dismiss } = useAwardCelebrations(true);
  const done = useEffectEvent(onDone);
  useEffect(() => {
    if (!draining) done();
  }, [draining]);
  return <AwardDrawer celebrate award={current} awards={awards} onClose={dismiss} />;
}
