/*
 * Words a logged set in two parts: where it stands in the exercise, and what was done in it.
 * Missing data shortens the text and never leaves a gap in it.
 */
import type { LiveWorkoutSetCard } from '@/contracts/chat/cards';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { weightLabel } from '@/domain/words/weightLabel';
import { t } from '@/session/i18n/t';

/** "סט 3 מתוך 4" */
export function setPlace({ setNumber, plannedSets }: LiveWorkoutSetCard): string | null {
  if (setNumber === null) return null;
  return plannedSets === null
    ? SESSION_COPY.setOrdinal(setNumber)
    : SESSION_COPY.setNowOf(setNumber, plannedSets);
}

/** "8 חזרות, 20 ק״ג לכל יד" */
export function setFigures({ reps, loadKg, perDumbbell }: LiveWorkoutSetCard): string {
  const count = t('common:values.reps', { amount: reps, count: reps });
  // Without a load the words for each hand go too, even if perDumbbell is set.
  if (loadKg === null) return count;
  const load = weightLabel(loadKg);
  return `${count}, ${load}${perDumbbell ? ` ${t('training:liveInChat.perDumbbell')}` : ''}`;
}
