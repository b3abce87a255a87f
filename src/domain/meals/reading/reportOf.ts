import type { MealReading } from '@/contracts/nutrition/photoReading';
import { EMPTY_MEAL_CORRECTIONS, type MealPhotoCorrections, reviewCorrections } from '../amounts/corrections';
import type { Answers } from '../amounts/itemBases';

interface Read {
  reading: MealReading;
  corrections?: MealPhotoCorrections;
}

/** The answers that the service can place, as it takes them. */
export const answersTo = ({ reading: { questions } }: Read, answers: Answers) =>
  questions
    .filter(({ id }) => Object.hasOwn(answers, id))
    .map(({ id }) => ({ questionId: id, option: answers[id] ?? '' }));

/** What the trainee has told of a reading, as it is saved. */
export function reportOf(read: Read) {
  const { draftId, items } = read.reading;
  const { states, pins, answers } = read.corrections ?? EMPTY_MEAL_CORRECTIONS;
  return { draftId, corrections: reviewCorrections(items, states, pins), answers: answersTo(read, answers) };
}
