import { useEffect, useRef, useState } from 'react';
import { WAIT_PRESENT_MS } from './timeline';

type WaitKind = 'waiting' | 'failure' | 'answer';

const KINDS: Record<string, WaitKind> = {
  loading: 'waiting',
  building: 'waiting',
  offline: 'failure',
  throttled: 'failure',
};

/** What a page's state means to the wait over it. */
export const programWaitKind = (state: string): WaitKind => KINDS[state] ?? 'answer';

/**
 * Keeps a wait up long enough to be read, and then until it has left, which takes `exitMs`. A failure ends it at once:
 * the page has something to say. `takeover` is true as long as the wait owns the page, `waiting` until it begins to go.
 */
export function useProgramWaitHold(kind: WaitKind, exitMs: number) {
  const [phase, setPhase] = useState<'away' | 'up' | 'leaving'>(kind === 'waiting' ? 'up' : 'away');
  if (kind === 'waiting' && phase !== 'up') setPhase('up');
  if (kind === 'failure' && phase !== 'away') setPhase('away');

  const takeover = phase !== 'away';
  const shownAt = useRef(0);
  useEffect(() => {
    if (takeover) shownAt.current = Date.now();
  }, [takeover]);

  useEffect(() => {
    if (kind !== 'answer' || phase === 'away') return;
    const timer =
      phase === 'up'
        ? setTimeout(() => setPhase('leaving'), shownAt.current + WAIT_PRESENT_MS - Date.now())
        : setTimeout(() => setPhase('away'), exitMs);
    return () => clearTimeout(timer);
  }, [kind, phase, exitMs]);

  return { takeover, waiting: phase === 'up' };
}
