import type { TextKey } from '@/texts/texts';

export type ThinkingMode = 'logging' | 'correcting' | 'reading';

export const STEP_PHRASE_MS = 2_800;
/** After so long, the wait itself is spoken of. */
export const SLOW_WAIT_MS: Record<ThinkingMode, number> = {
  logging: 16_000,
  correcting: 10_000,
  reading: 22_000,
};

const SLOW: TextKey = 'app:loggedMeal.thinkingStepSlow';

/** By mode, the title and for each step of the work what is said one after another. */
const SITUATIONS: Record<ThinkingMode, { title: TextKey; steps: readonly (readonly TextKey[])[] }> = {
  logging: {
    title: 'app:loggedMeal.thinkingTitleLogging',
    steps: [
      [
        'app:loggedMeal.thinkingStepPriceLogging',
        'app:loggedMeal.thinkingStepReadPlate',
        'app:loggedMeal.thinkingStepReadSearch',
        'app:loggedMeal.thinkingStepReadMatch',
        'app:loggedMeal.thinkingStepReadTally',
      ],
      ['app:loggedMeal.thinkingStepSaveLogging'],
    ],
  },
  correcting: {
    title: 'app:loggedMeal.thinkingTitle',
    steps: [['app:loggedMeal.thinkingStepCorrecting']],
  },
  reading: { title: 'app:loggedMeal.thinkingTitle', steps: [['app:loggedMeal.thinkingStepReading']] },
};

export const thinkingTitle = (mode: ThinkingMode): TextKey => SITUATIONS[mode].title;

/** Phrases run once: the last one of a step stays. */
export function thinkingPhrase(mode: ThinkingMode, at: number, place: number, slow: boolean): TextKey {
  const { steps } = SITUATIONS[mode];
  const phrases = steps[Math.min(at, steps.length - 1)] ?? steps[0] ?? [];
  return slow ? SLOW : (phrases[Math.min(place, phrases.length - 1)] ?? SLOW);
}
