import type { ConversationMessage } from '@/contracts/chat/messages';

// A coach's message for tests.

export const sampleMessage = (changes: Partial<ConversationMessage> = {}): ConversationMessage => ({
  id: '3e55a9e0-0000-4000-8000-000000000001',
  direction: 'out',
  content: 'איך היה האימון?',
  contentType: 'text',
  createdAt: '2026-03-01T16:00:00.000Z',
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
  ...changes,
});
