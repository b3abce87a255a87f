import { useState } from 'react';
import { createSharedState, useSharedState } from '@/platform/sharedState';
import { OPTIMISTIC_MEAL_PREFIX } from './optimisticMeal';

const MOST_KEPT = 20;

/**
 * What became of meals under way: from the draft of a photo, the request of a recipe, or a meal that an edit
 * replaced, to the meal that stands for it now.
 */
const commits = createSharedState<ReadonlyMap<string, string>>(new Map());
/** Drafts and requests whose meals the service's own ledger has shown. */
const landed = createSharedState<ReadonlySet<string>>(new Set());
/** The meal that came last, in an object of its own, so that it can come twice. */
const arrival = createSharedState<{ mealId: string } | null>(null);

export const getMealCommits = commits.get;
export const useMealCommits = (): ReadonlyMap<string, string> => useSharedState(commits);
export const useLandedMeals = (): ReadonlySet<string> => useSharedState(landed);

export const mealPhotoCommitted = (key: string, mealId: string): void =>
  commits.set(new Map([...new Map(commits.get()).set(key, mealId)].slice(-MOST_KEPT)));

export function mealSuperseded(oldMealId: string, newMealId: string): void {
  if (oldMealId !== newMealId) mealPhotoCommitted(oldMealId, newMealId);
}

export function mealLanded(key: string): void {
  if (!landed.get().has(key)) landed.set(new Set([...landed.get(), key].slice(-MOST_KEPT)));
}

/** Whether the meal stands for something that the trainee did here. */
export const isCommittedMeal = (mealId: string): boolean => [...commits.get().values()].includes(mealId);

const withoutPrefix = (mealId: string): string =>
  mealId.startsWith(OPTIMISTIC_MEAL_PREFIX) ? mealId.slice(OPTIMISTIC_MEAL_PREFIX.length) : mealId;

/** The meal that an id, provisional or replaced, leads to by now. */
export function committedMealId(mealId: string, known: ReadonlyMap<string, string> = commits.get()): string {
  let current = known.get(withoutPrefix(mealId)) ?? mealId;
  for (let step = 0; step < MOST_KEPT; step += 1) {
    const next = known.get(current);
    if (next === undefined) break;
    current = next;
  }
  return current;
}

/** The draft, request or meal that a meal began as: what shows it keeps its place by this name. */
export function firstMealId(mealId: string, known: ReadonlyMap<string, string> = commits.get()): string {
  let first = withoutPrefix(mealId);
  for (let step = 0; step < MOST_KEPT; step += 1) {
    const before = [...known].find(([, now]) => now === first);
    if (!before) break;
    first = before[0];
  }
  return first;
}

export const mealArrived = (mealId: string): void => arrival.set({ mealId });

/** The meal that has arrived since the reader came; those before it are no news. */
export function useMealJustArrived(): string | undefined {
  const latest = useSharedState(arrival);
  const [before] = useState(latest);
  return latest === before ? undefined : latest?.mealId;
}
