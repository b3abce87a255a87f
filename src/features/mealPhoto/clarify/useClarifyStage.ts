/*
 * Works out which question of a reading to show and what the controls around it do. The question
 * is derived on each render from the answers, the skipped ids and an optional focus; only the last
 * two are kept here. Once every question is answered or skipped, an effect settles the flow.
 */
import { useEffect, useState } from 'react';
import type { ReadingQuestion } from '@/contracts/nutrition/readingItems';
import type { Answers } from '@/domain/meals/amounts/itemBases';
import type { MealPhotoFlow } from '@/domain/meals/flow/flowPhases';
import { settleMealPhotoClarify } from '@/domain/meals/flow/mealPhotoFlow';

const NO_QUESTIONS: readonly ReadingQuestion[] = [];

/** The first question that is neither answered nor skipped. */
const currentClarifyQuestion = (
  questions: readonly ReadingQuestion[],
  answers: Answers,
  skipped: readonly string[],
): ReadingQuestion | null =>
  questions.find(({ id }) => !Object.hasOwn(answers, id) && !skipped.includes(id)) ?? null;

/** Leads through the questions of a reading, one at a time, and on once none is open. */
export function useClarifyStage(flow: MealPhotoFlow, answers: Answers) {
  const reading = flow.phase === 'clarifying' ? flow.reading : null;
  const questions = reading?.questions ?? NO_QUESTIONS;
  const draftId = reading?.draftId ?? null;
  const fresh = { draftId, answers, skipped: [] as string[], focusedId: null as string | null };
  const [stage, setStage] = useState(fresh);
  // Setting state while rendering lets React start over before anything of the old draft is shown.
  // Both branches compare by identity, so the caller must pass the same answers object for as long
  // as nothing changed.
  if (draftId !== null && stage.draftId !== draftId) setStage(fresh);
  // Whoever went back to a question and answered it returns to where the questions had come.
  else if (stage.answers !== answers) setStage({ ...stage, answers, focusedId: null });

  const { skipped, focusedId } = stage;
  const open = currentClarifyQuestion(questions, answers, skipped);
  // A reading without questions doesn't count as settled, so the effect leaves it alone. If all
  // were skipped, it settles with false.
  const isSettled = questions.length > 0 && open === null;
  const isAnswered = Object.keys(answers).length > 0;
  useEffect(() => {
    if (isSettled) settleMealPhotoClarify(isAnswered);
  }, [isSettled, isAnswered]);

  // A focused question goes before the open one. Of a, b and c with a answered, b is shown as
  // number 2; stepping back focuses a, and a new answer to it clears the focus, so b returns.
  const question = questions.find(({ id }) => id === focusedId) ?? open;
  // Without a question the place is -1, which makes the ordinal 0. There, and at the first
  // question, the lookup of the previous one misses the list and stepBack is null.
  const place = question ? questions.indexOf(question) : -1;
  const previous = questions[place - 1];
  return {
    question,
    ordinal: place + 1,
    count: questions.length,
    region: reading?.items.find(({ id }) => id === question?.targetItemId)?.region ?? null,
    previousAnswer: (previous && answers[previous.id]) ?? null,
    stepBack: previous ? () => setStage({ ...stage, focusedId: previous.id }) : null,
    skip: () => question && setStage({ ...stage, skipped: [...skipped, question.id], focusedId: null }),
  };
}
