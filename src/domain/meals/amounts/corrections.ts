import type { MealCorrection, MealReading } from '@/contracts/nutrition/photoReading';
import type { ReadingItem } from '@/contracts/nutrition/readingItems';
import { type ItemPins, type ItemStates, typedGrams } from './itemAmounts';
import { type Answers, own, readAmount } from './itemBases';

/**
 * What the trainee changed about a reading, kept beside it. A change makes new records: what is still the same record
 * hasn't been touched since.
 */
export type MealPhotoCorrections = { states: ItemStates; pins: ItemPins; answers: Answers };

export const EMPTY_MEAL_CORRECTIONS: MealPhotoCorrections = { states: {}, pins: {}, answers: {} };

/** An answer that a revision dropped without heeding it. */
export type UnappliedAnswer = {
  questionId: string;
  prompt: string;
  option: string;
  itemLabel: string | null;
};

type Reading = Pick<MealReading, 'items' | 'questions'>;

const itemOf = (items: readonly ReadingItem[], id: string | null) => items.find((item) => item.id === id);

/** The items that a revision added, or tells differently as far as it can be seen. */
const restatedIds = (before: readonly ReadingItem[], after: readonly ReadingItem[]): string[] =>
  after
    .filter((item) => {
      const old = itemOf(before, item.id);
      return (
        !old || old.label !== item.label || old.unit !== item.unit || readAmount(old) !== readAmount(item)
      );
    })
    .map(({ id }) => id);

/** The same record when none of the ids is in it. */
function withoutIds<Value>(
  record: Readonly<Record<string, Value>>,
  ids: readonly string[],
): Readonly<Record<string, Value>> {
  if (!ids.some((id) => Object.hasOwn(record, id))) return record;
  return Object.fromEntries(Object.entries(record).filter(([id]) => !ids.includes(id)));
}

/** Answers to questions that are no longer asked, which the service hasn't had as they stand now. */
function retiredReviewAnswers(
  before: Reading,
  after: Reading,
  answers: Answers,
  sent: Answers = {},
): UnappliedAnswer[] {
  return before.questions.flatMap(({ id, prompt, targetItemId }) => {
    const option = own(answers, id);
    const stillAsked = after.questions.some((question) => question.id === id);
    if (stillAsked || option === undefined || own(sent, id) === option) return [];
    return { questionId: id, prompt, option, itemLabel: itemOf(before.items, targetItemId)?.label ?? null };
  });
}

/**
 * Carries corrections over to a revised reading. What the service has heard gives way to what it makes of it; what the
 * trainee changed while it was answering stays, and a removed item stays removed.
 */
export function reconcileMealPhotoCorrections(
  before: Reading,
  after: Reading,
  now: MealPhotoCorrections,
  sent?: MealPhotoCorrections,
  answeredIds: readonly string[] = [],
): { corrections: MealPhotoCorrections; unappliedAnswers: UnappliedAnswer[] } {
  const restated = restatedIds(before.items, after.items);
  const changedUnit = (id: string) => itemOf(before.items, id)?.unit !== itemOf(after.items, id)?.unit;

  const heardAnswers = Object.keys(now.answers).filter((id) => {
    const stillAsked = after.questions.some((question) => question.id === id);
    const heard = sent && answeredIds.includes(id) && own(sent.answers, id) === now.answers[id];
    return !stillAsked || heard;
  });
  const heardStates = restated.filter((id) => {
    const state = own(now.states, id);
    return !state?.removed && (!sent || changedUnit(id) || state === own(sent.states, id));
  });
  const heardPins = restated.filter((id) => !sent || own(now.pins, id) === own(sent.pins, id));
  return {
    corrections: {
      states: withoutIds(now.states, heardStates),
      pins: withoutIds(now.pins, heardPins),
      answers: withoutIds(now.answers, heardAnswers),
    },
    unappliedAnswers: retiredReviewAnswers(before, after, now.answers, sent?.answers),
  };
}

/** What the report of the meal tells of its items. */
export function reviewCorrections(
  items: readonly ReadingItem[],
  states: ItemStates,
  pins: ItemPins,
): MealCorrection[] {
  return items.flatMap((item): MealCorrection | [] => {
    const state = own(states, item.id);
    if (state?.removed) return { itemId: item.id, removed: true };
    const grams = typedGrams(item, state);
    const pin = own(pins, item.id);
    if (grams === null && !pin) return [];
    return {
      itemId: item.id,
      ...(grams !== null && { grams }),
      ...(pin && { foodId: pin.foodId, label: pin.label }),
    };
  });
}
