import type { Href } from 'expo-router';
import type { TraineeChatSendInput } from '@/contracts/chat/chat';
import type { ConversationMessage } from '@/contracts/chat/messages';
import { committedMealId } from '@/domain/meals/ledger/mealCommits';
import { isLike } from '@/session/isLike';

interface Shown {
  nameHe: string;
  imageUrl: string | null;
  imageBlurhash: string | null;
}

/** The logged meal or the recipe that a message is about. */
export type ChatReference =
  | (Shown & {
      kind: 'meal';
      mealId: string;
      /** ISO. With its name, the meal is found by it under the id that it has now. */
      loggedAt?: string;
    })
  | (Shown & { kind: 'recipe'; recipeId: string; recipeVersionId: string });

/** What the device has kept; null for what could be neither opened nor sent. */
export const asReference = (stored: unknown): ChatReference | null =>
  isLike<ChatReference>({ kind: 'meal', mealId: '', nameHe: '' }, stored) ||
  isLike<ChatReference>({ kind: 'recipe', recipeId: '', recipeVersionId: '', nameHe: '' }, stored)
    ? stored
    : null;

/** How a message takes it along. */
export function referencePayload(
  reference: ChatReference | null,
): Required<Pick<TraineeChatSendInput, 'meal' | 'recipe'>> {
  // It may have been changed since it was chosen, and stand under another id.
  if (reference?.kind === 'meal')
    return { meal: { mealId: committedMealId(reference.mealId) }, recipe: null };
  if (reference?.kind !== 'recipe') return { meal: null, recipe: null };
  const { recipeId, recipeVersionId } = reference;
  return { meal: null, recipe: { recipeId, recipeVersionId } };
}

/** A meal that the coach tells of is no reference: it has a card of its own. */
export function referenceFromMessage({
  direction,
  attachedRecipe,
  attachedMeal,
}: ConversationMessage): ChatReference | null {
  if (attachedRecipe) return { kind: 'recipe', ...attachedRecipe };
  if (direction === 'out' || !attachedMeal) return null;
  const { mealId, title, loggedAt, imageUrl, imageBlurhash } = attachedMeal;
  return { kind: 'meal', mealId, nameHe: title, loggedAt, imageUrl, imageBlurhash };
}

/** The page that it opens. */
export function referenceRoute(reference: ChatReference): Href {
  if (reference.kind === 'meal') {
    const { mealId, nameHe: name, loggedAt: at } = reference;
    return { pathname: '/logged-meal', params: { mealId, ...(at && { name, at }) } };
  }
  const { recipeId, recipeVersionId } = reference;
  return { pathname: '/recipe/[recipeId]', params: { recipeId, recipeVersionId } };
}

/** The texts of its controls. */
export const REFERENCE_LABELS = {
  meal: { detach: 'app:chat.detachMeal', open: 'app:chat.openAttachedMeal' },
  recipe: { detach: 'app:chat.detachRecipe', open: 'app:chat.openAttachedRecipe' },
} as const;
