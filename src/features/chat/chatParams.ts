/*
 * Turns the loose parameters of the chat's address into typed values: the draft, the conversation,
 * what the message is about, a check-in and the day's message. One local reader handles each
 * value, so what comes from a link is a single string of limited length before anything else looks
 * at it. Absent values become an empty string, or null where the type allows it.
 */
import { TRAINEE_CHAT_MAX_CHARS } from '@/contracts/chat/limits';
import type { ChatReference } from '@/domain/chat/chatReference';
import { checkInArrivalOf } from '@/domain/chat/checkIns';
import { cutText } from '@/session/cutText';

export type ChatParams = Partial<Record<string, string | string[]>>;

/** What an address brings to the composer. */
export const BROUGHT: ChatParams = {
  draft: undefined,
  todayMessage: undefined,
  mealId: undefined,
  recipeId: undefined,
  recipeVersionId: undefined,
  nameHe: undefined,
  imageUrl: undefined,
  imageBlurhash: undefined,
};

/** What the chat is opened for, as its address tells. */
export function readChatParams(params: ChatParams) {
  const read = (name: string): string => {
    // A repeated parameter counts with its first value; an absent one, or an empty list, reads as
    // "".
    const value = params[name];
    return cutText((Array.isArray(value) ? value[0] : value) ?? '', TRAINEE_CHAT_MAX_CHARS);
  };
  return {
    draft: read('draft'),
    conversationId: read('conversationId') || null,
    reference: referenceOf(read),
    checkIn: checkInArrivalOf({
      checkIn: read('checkIn'),
      date: read('date'),
      sleep: read('sleep'),
      via: read('via'),
    }),
    todayMessage: read('todayMessage'),
    wantsDinner: read('flow') === 'dinner',
  };
}

function referenceOf(read: (name: string) => string): ChatReference | null {
  const shown = {
    nameHe: read('nameHe'),
    imageUrl: read('imageUrl') || null,
    imageBlurhash: read('imageBlurhash') || null,
  };
  // A meal wins when the address names both. A recipe needs its id and its version id; with just
  // one of them there is no reference.
  const [mealId, recipeId, recipeVersionId] = ['mealId', 'recipeId', 'recipeVersionId'].map(read);
  if (mealId) return { kind: 'meal', mealId, ...shown };
  return recipeId && recipeVersionId ? { kind: 'recipe', recipeId, recipeVersionId, ...shown } : null;
}
