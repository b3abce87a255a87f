import { randomUUID } from 'node:crypto';
import { wholePieces } from '@/contracts/nutrition/nutrientScaling';
import type { MealCorrection, MealPhotoAnswer, MealReading } from '@/contracts/nutrition/photoReading';
import type { ReadingItem } from '@/contracts/nutrition/readingItems';
import { clock } from '../../clock';
import { todayOf } from '../../days';
import type { Trainee } from '../../trainee';
import { FOODS, type Food, foodOfId } from './foods';
import { eatenAt, ledgerOf, loggedMealOf, logMeal, removeMeal } from './ledger';
import type { Portion } from './mentions';
import { photoUrl } from './photos';
import { mealItemOf, nameAfter, nameOf, portionsIn, readingItemOf, sumTotals } from './portions';
import type { Draft } from './records';
import { questionsOf, SAUCE } from './scenarios';
import { heeding, toldIn } from './sentences';

const LIFE_MS = 24 * 60 * 60 * 1000;

export function openDraft(
  trainee: Trainee,
  draft: Pick<Draft, 'scenario' | 'readFrom' | 'items'> & Partial<Draft>,
): Draft {
  const opened: Draft = {
    id: randomUUID(),
    createdAt: clock.now(),
    localDate: todayOf(trainee),
    stated: [],
    questions: questionsOf(draft.scenario),
    name: null,
    insight: null,
    pictures: [],
    mealId: null,
    replaces: null,
    waits: false,
    ...draft,
  };
  trainee.nutrition.drafts.push(opened);
  return opened;
}

export const draftOf = ({ nutrition }: Trainee, draftId: string): Draft | undefined =>
  nutrition.drafts.find(({ id }) => id === draftId);

export const expiryOf = ({ createdAt }: Draft): Date => new Date(createdAt.getTime() + LIFE_MS);

const mealItemsOf = ({ items, stated }: Draft) =>
  items.map((item) => mealItemOf(item, stated.includes(item.id)));

export const draftTotals = (draft: Draft) => sumTotals(mealItemsOf(draft));

export const committedOf = (trainee: Trainee, { mealId, localDate }: Draft, origin: string) =>
  mealId === null ? undefined : { mealId, day: ledgerOf(trainee, localDate, origin) };

export function readingOf(trainee: Trainee, draft: Draft, origin: string): MealReading {
  const [picture] = draft.pictures;
  return {
    status: 'read',
    draftId: draft.id,
    committed: committedOf(trainee, draft, origin),
    items: draft.items,
    totals: draftTotals(draft),
    questions: draft.questions,
    servedForSeveral: draft.scenario === 'questions',
    mealName: draft.name,
    insight: draft.insight,
    imageUrl: picture ? photoUrl(origin, picture.read) : null,
  };
}

/** The item as another amount, or as another food. */
function restate(item: ReadingItem, { food, grams, count }: Partial<Portion>): ReadingItem {
  const times = grams && item.grams ? grams / item.grams : 1;
  const known =
    food ??
    FOODS.find(({ label }) => label === item.label) ??
    FOODS.find(({ per100g }) => per100g === item.per100g);
  const next = readingItemOf(
    {
      label: food?.label ?? item.label,
      food: known,
      grams: grams ?? item.grams,
      count: count ?? (food ? undefined : wholePieces((item.count ?? 0) * times)),
      ...(!food && !item.matched && item.per100g && { isGuess: true }),
    },
    item.id,
  );
  return { ...next, certainty: 'certain', region: item.region };
}

function putItems(draft: Draft, items: ReadingItem[]): void {
  if (draft.name !== null && !draft.isNamed) draft.name = nameAfter(draft.items, items) ?? draft.name;
  draft.items = items;
}

function change(draft: Draft, itemId: string | null, next: (item: ReadingItem) => ReadingItem): void {
  const isMeant = ({ id }: ReadingItem) => itemId === null || id === itemId;
  putItems(
    draft,
    draft.items.map((item) => (isMeant(item) ? next(item) : item)),
  );
}

/** Heeds answers; the questions they answer are asked no more. */
export function applyAnswers(draft: Draft, answers: readonly MealPhotoAnswer[]): void {
  for (const { questionId, option } of answers) {
    const question = draft.questions.find(({ id }) => id === questionId);
    if (!question || draft.scenario === 'stubborn') continue;
    const { targetItemId, answerShape, amountFactors } = question;
    const factor = amountFactors[option];
    if (answerShape?.kind === 'grams' || answerShape?.kind === 'count') {
      const value =
        answerShape.presets.find((preset) => preset.option === option)?.value ?? Number.parseFloat(option);
      if (!value) continue;
      change(draft, targetItemId, (item) =>
        answerShape.kind === 'grams'
          ? restate(item, { grams: value })
          : restate(item, { grams: ((item.grams ?? 0) / (item.count ?? 1)) * value, count: value }),
      );
      if (targetItemId) draft.stated.push(targetItemId);
    } else if (factor !== undefined) {
      change(draft, targetItemId, (item) => restate(item, { grams: (item.grams ?? 0) * factor }));
    } else if (answerShape?.kind === 'pair') {
      if (option === 'כן') applySentence(draft, SAUCE);
    } else {
      const food: Food | undefined =
        FOODS.find(({ label }) => label === option) ?? portionsIn(option)[0]?.food;
      if (food) change(draft, targetItemId, (item) => restate(item, { food }));
    }
    draft.questions = draft.questions.filter((other) => other !== question);
  }
}

/** Heeds a sentence; answers whether it changed anything. */
export function applySentence(draft: Draft, sentence: string): boolean {
  const before = draft.items;
  const items = heeding(toldIn(sentence), before, {
    nameOf: ({ label }) => label,
    make(portion, place) {
      const id = place?.id ?? randomUUID();
      if (portion.stated) draft.stated.push(id);
      return { ...readingItemOf(portion, id), region: place?.region };
    },
    scale: (item, share) => (item.grams ? restate(item, { grams: item.grams * share }) : item),
  });
  putItems(draft, items);
  return items !== before;
}

export function applyCorrections(draft: Draft, corrections: readonly MealCorrection[]): void {
  for (const { itemId, grams, removed, foodId } of corrections) {
    if (removed) {
      putItems(
        draft,
        draft.items.filter(({ id }) => id !== itemId),
      );
    } else change(draft, itemId, (item) => restate(item, { food: foodOfId(foodId), grams }));
    if (grams) draft.stated.push(itemId);
  }
}

/** Logs the draft's meal, once. */
export function commitDraft(trainee: Trainee, draft: Draft): string {
  if (draft.mealId !== null) return draft.mealId;
  const items = mealItemsOf(draft);
  const replaced = loggedMealOf(trainee, draft.replaces ?? '');
  if (replaced) removeMeal(trainee, replaced.meal.id);
  const meal = logMeal(
    trainee,
    draft.localDate,
    {
      name: draft.name ?? nameOf(draft.items),
      insight: draft.insight,
      // It may wait until somebody looks, the next morning perhaps.
      occurredAt:
        replaced?.meal.occurredAt ?? eatenAt(trainee, draft.localDate, draft.createdAt).toISOString(),
      totals: sumTotals(items),
      items: items.map((item, place) => {
        const box = draft.items[place]?.region?.box;
        return draft.pictures.length === 1 && box ? { ...item, photo: { plate: 0, box } } : item;
      }),
    },
    draft.pictures,
  );
  const logged = loggedMealOf(trainee, meal.id);
  if (logged && draft.isNamed) logged.isNamed = true;
  draft.waits = false;
  draft.mealId = meal.id;
  return meal.id;
}
