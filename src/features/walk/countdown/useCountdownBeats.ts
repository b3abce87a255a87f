import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { onAppStateChange } from '@/platform/appState';

/** The last one is the word with which the activity begins. */
export const BEATS = ['3', '2', '1', 'go'] as const;
export const WORD_INDEX = BEATS.length - 1;
/** Before the first beat, while the screen is being covered. */
export const ARRIVING = -1;
export const ENTER_MS = 260;

const NUMERAL_MS = 700;
const WORD_MS = 800;
const SKIPPED_WORD_MS = 450;

function holdOf(beat: number, isSkipped: boolean): number {
  if (beat === ARRIVING) return ENTER_MS;
  if (beat < WORD_INDEX) return NUMERAL_MS;
  return isSkipped ? SKIPPED_WORD_MS : WORD_MS;
}

interface CountdownEvents {
  /** Nothing is seen any more of what lies under the countdown. */
  onCovered?: () => void;
  /** The word shows. */
  onStart: () => void;
}

/** Counts three, two, one and the word; `BEATS.length` once that is over. */
export function useCountdownBeats({ onCovered, onStart }: CountdownEvents) {
  const [{ beat, isSkipped }, setCount] = useState({ beat: ARRIVING, isSkipped: false });
  useEffect(() => {
    if (beat === BEATS.length) return;
    const next = () => setCount((count) => ({ ...count, beat: count.beat + 1 }));
    const timer = setTimeout(next, holdOf(beat, isSkipped));
    return () => clearTimeout(timer);
  }, [beat, isSkipped]);

  // In a pocket no timer runs: whoever has put the phone away is on the way.
  useEffect(
    () =>
      onAppStateChange((state) => {
        if (state === 'background') setCount((count) => ({ ...count, beat: BEATS.length }));
      }),
    [],
  );

  const told = useRef({ covered: false, start: false });
  const tell = useEffectEvent(() => {
    const { covered, start } = told.current;
    told.current = { covered: covered || beat > ARRIVING, start: start || beat >= WORD_INDEX };
    if (!covered && beat > ARRIVING) onCovered?.();
    if (!start && beat >= WORD_INDEX) onStart();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each beat may be the first of its kind.
  useEffect(() => tell(), [beat]);

  /** Goes on to the word, and from there to the end. */
  const skip = () =>
    setCount((count) => {
      if (count.beat === ARRIVING || count.beat === BEATS.length) return count;
      return { beat: count.beat < WORD_INDEX ? WORD_INDEX : BEATS.length, isSkipped: true };
    });
  return { beat, skip };
}
