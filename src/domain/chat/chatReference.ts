import type { Href } from 'expo-router';
import type { TraineeChatSendInput } from '@/contracts/chat/chat';
import type { ConversationMessage } from '@/contracts/chat/messages';

interface Shown {
  nameHe: string;
  imageUrl: string | null;
  imageBlurhash: string | null;
}

/** The logged meal or the recipe that a message is about. */
export type ChatReference =
  | (Shown & { kind: 'meal'; mealId: string })
  | (Shown & { kind: 'recipe'; recipeId: string; recipeVersionId: string });

/** How a message takes it along. */
export function referencePayload(
  reference: ChatReference | null,
): Required<Pick<TraineeChatSendInput, 'meal' | 'recipe'>> {
  if (reference?.kind === 'meal') return { meal: { mealId: reference.mealId }, recipe: null };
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
  const { mealId, title, imageUrl, imageBlurhash } = attachedMeal;
  return { kind: 'meal', mealId, nameHe: title, imageUrl, imageBlurhash };
}

/** The page that it opens. */
export function referenceRoute(reference: ChatReference): Href {
  if (reference.kind === 'meal') return { pathname: '/logged-meal', params: { mealId: reference.mealId } };
  const { recipeId, recipeVersionId } = reference;
  return { pathname: '/recipe/[recipeId]', params: { recipeId, recipeVersionId } };
}

/** The texts of its controls. */
export const REFERENCE_LABELS = {
  meal: { detach: 'app:chat.detachMeal', open: 'app:chat.openAttachedMeal' },
  recipe: { detach: 'app:chat.detachRecipe', open: 'app:chat.openAttachedRecipe' },
} as const;
