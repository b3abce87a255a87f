import { useEffect, useState } from 'react';
import type { WaitPreview } from './waitPreviewCases';

const beginning = ({ steps }: WaitPreview) => ({ state: steps[0].state, startedAt: Date.now() });

/** Plays the case from its start, anew whenever it or `run` changes. */
export function useWaitPreview(preview: WaitPreview, run: number) {
  const [play, setPlay] = useState(() => beginning(preview));
  // biome-ignore lint/correctness/useExhaustiveDependencies(run): it begins anew when this changes.
  useEffect(() => {
    setPlay(beginning(preview));
    const timers = preview.steps
      .slice(1)
      .map(({ at, state }) => setTimeout(() => setPlay((now) => ({ ...now, state })), at));
    return () => timers.forEach(clearTimeout);
  }, [preview, run]);
  return play;
}
