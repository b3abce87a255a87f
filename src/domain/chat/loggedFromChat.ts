import { createSharedState } from '@/platform/sharedState';

/** A recipe that was opened from the chat and eaten; the chat takes it up from here. */
type LoggedFromChatRecord = { mealId: string; recipeId: string };

export const loggedFromChat = createSharedState<LoggedFromChatRecord | null>(null);

export const recordLoggedFromChat = (record: LoggedFromChatRecord): void => loggedFromChat.set(record);
