import { useEffect, useRef, useState } from 'react';

/** Something that the watch is asked to do, and whether it did. What `about` names is all that an answer is about. */
export function useWatchTry(about: string) {
  const [outcome, setOutcome] = useState<'running' | boolean | null>(null);
  const [asked, setAsked] = useState(about);
  const turn = useRef<object | null>(null);
  if (asked !== about) {
    setAsked(about);
    setOutcome(null);
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies(about): an answer that is still to come is dropped with it.
  useEffect(
    () => () => {
      turn.current = null;
    },
    [about],
  );

  async function run(ask: () => Promise<boolean>) {
    if (turn.current) return;
    const own = {};
    turn.current = own;
    setOutcome('running');
    const isDone = await ask().catch(() => false);
    if (turn.current !== own) return;
    turn.current = null;
    setOutcome(isDone);
  }
  return { isRunning: outcome === 'running', isDone: outcome === 'running' ? null : outcome, run };
}
