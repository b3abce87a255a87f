/*
 * Puts a measure on the performance timeline for the time from the start of a read to the
 * transition that ends it. Transitions arrive one by one, and the start of the running read is
 * kept between calls, so a single read is timed at once.
 */
import type { MealPhotoFlow } from './flowPhases';

const MEAL_PHOTO_TIMING = 'zorvik.meal.photo.submit-to-response-state';
const TARGET_MS = 15_000;
const ANSWERS: readonly string[] = ['review', 'clarifying', 'failed', 'refused'];

let start: { at: number; imageCount: number; hasText: boolean } | null = null;

/** Measures how long the service took to answer a photo. It never holds anything up. */
export function recordMealPhotoTiming(before: MealPhotoFlow, after: MealPhotoFlow): void {
  const isReading = after.phase === 'reading';
  // Progress within a read keeps its readId; without this exit it would end the clock early.
  if (isReading && before.phase === 'reading' && before.readId === after.readId) return;
  const ended = start;
  start = null;
  if (!ended && !isReading) return;
  try {
    const now = performance.now();
    if (isReading) {
      start = { at: now, imageCount: after.subjects.length, hasText: after.note !== undefined };
    }
    if (!ended) return;
    const { at, ...detail } = ended;
    // Leaves just the latest measure under this name.
    performance.clearMeasures(MEAL_PHOTO_TIMING);
    performance.measure(MEAL_PHOTO_TIMING, {
      start: at,
      end: now,
      detail: {
        ...detail,
        outcome: outcomeOf(after),
        targetMs: TARGET_MS,
        withinTarget: now - at <= TARGET_MS,
      },
    });
  } catch (error) {
    console.warn('[meal-photo] timing unavailable', error);
  }
}

/**
 * A new read over a running one yields 'superseded'; a phase such as 'landed' yields
 * 'interrupted'.
 */
function outcomeOf({ phase }: MealPhotoFlow): string {
  if (phase === 'reading') return 'superseded';
  if (phase === 'idle') return 'cancelled';
  return ANSWERS.includes(phase) ? phase : 'interrupted';
}
