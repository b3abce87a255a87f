/*
 * Holds the trainee's edits to days and answers over the stored ones, and works out which of them
 * really differ. Each edit stays null until it is made, so the stored values show through, and
 * changed is worked out anew on each render.
 */
import { useState } from 'react';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { areSameAnswers, completeAnswers, type TrainingAnswersDraft } from '@/domain/intake/trainingAnswers';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import { weekOrdered } from '@/domain/program/week/trainingDays';
import { reconcileDaysForCount } from '@/session/days/chosenDays';

/** The days and answers with which the trainee tries out programmes. Nothing of it is saved. */
export function usePresetWishes() {
  const { t01, t02 } = useKycAnswers().data?.answers ?? {};
  const [draft, setDraft] = useState<TrainingAnswersDraft | null>(null);
  const [chosenDays, setDays] = useState<TraineeWeekday[] | null>(null);

  const complete = draft && completeAnswers(draft);
  const storedDays = t02 ? reconcileDaysForCount(t02.preferredDays, t02.sessionsPerWeek) : null;
  // Both sides are put in week order first, so the order of tapping doesn't count. Taking Friday
  // out and adding it again leaves the days unchanged.
  const areDaysChanged =
    chosenDays !== null && weekOrdered(chosenDays).join() !== weekOrdered(storedDays ?? []).join();
  return {
    answers: draft ?? t01 ?? null,
    setAnswers: setDraft,
    isIncomplete: draft !== null && complete === null,
    weekdays: chosenDays ?? storedDays,
    setWeekdays: setDays,
    /** What differs from what the service has; null for the rest. */
    changed: {
      answers: complete && !(t01 && areSameAnswers(complete, t01)) ? complete : null,
      weekdays: areDaysChanged ? chosenDays : null,
      count: chosenDays && chosenDays.length !== t02?.sessionsPerWeek ? chosenDays.length : null,
    },
  };
}
