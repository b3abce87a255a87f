import { createSharedState } from '@/platform/sharedState';
import { sessionObject } from '@/session/sessionObject';

/** A recipe that was opened from the chat and eaten; the chat takes it up from here. */
type LoggedFromChatRecord = { mealId: string; recipeId: string };

export const loggedFromChat = sessionObject(() => createSharedState<LoggedFromChatRecord | null>(null));
