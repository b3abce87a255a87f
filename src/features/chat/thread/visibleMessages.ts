import type { ConversationMessage } from '@/contracts/chat/messages';
import type { OutgoingMessage } from '@/domain/chat/outgoing';

export const OPENER_ID = 'opener';

/** A message that the conversation itself doesn't hold. */
const localMessage = (
  message: Pick<ConversationMessage, 'id' | 'direction' | 'content'> & Partial<ConversationMessage>,
): ConversationMessage => ({
  contentType: 'text',
  createdAt: '',
  sendId: null,
  attachedRecipe: null,
  attachedMeal: null,
  attachedWorkout: null,
  attachedMemory: null,
  workoutProposal: null,
  dayCard: null,
  liveWorkoutCard: null,
  cardioOffer: null,
  weeklyReview: null,
  replyOptions: null,
  reaction: null,
  ...message,
});

/** A conversation may begin with a line of the coach that nobody has sent. */
export const visibleMessages = (
  messages: readonly ConversationMessage[],
  opener: string,
): readonly ConversationMessage[] =>
  opener ? [localMessage({ id: OPENER_ID, direction: 'out', content: opener }), ...messages] : messages;

/** What the trainee has written and the conversation doesn't show yet. */
export function waitingMessage({
  sendId: id,
  text,
  reference,
  writtenAt,
}: Omit<OutgoingMessage, 'conversationId'>): ConversationMessage {
  const message = { id, direction: 'in', content: text, createdAt: writtenAt } as const;
  if (reference?.kind === 'recipe') return localMessage({ ...message, attachedRecipe: reference });
  if (reference?.kind !== 'meal') return localMessage(message);
  const { nameHe: title, loggedAt = writtenAt, ...meal } = reference;
  const attachedMeal = { ...meal, title, calories: null, proteinG: null, loggedAt };
  return localMessage({ ...message, attachedMeal });
}
