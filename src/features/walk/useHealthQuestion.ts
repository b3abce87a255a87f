import { useEffect, useEffectEvent, useRef } from 'react';
import { useAppleHealth } from '@/domain/walks/useAppleHealth';

/** Asks for access to the health store, once a visit: before the countdown if it can, since nothing may hide that. */
export function useHealthQuestion(isDue: boolean) {
  const { available, prepareWalkHealthAccess } = useAppleHealth({ autoRefresh: false });
  const asked = useRef<Promise<unknown> | null>(null);
  async function ask(): Promise<void> {
    if (!available) return;
    if (asked.current === null) asked.current = prepareWalkHealthAccess();
    await asked.current;
  }
  const askEarly = useEffectEvent(ask);
  useEffect(() => {
    if (isDue && available) void askEarly();
  }, [isDue, available]);
  return { hasStore: available, ask };
}
