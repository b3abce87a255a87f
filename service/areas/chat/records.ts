import type { z } from 'zod';
import type { AttachedMemory } from '@/contracts/chat/cards';
import type { TraineeConversation } from '@/contracts/chat/chat';
import type { ChatStartCheckInInput } from '@/contracts/chat/checkIns';
import type { conversationMessageSchema } from '@/contracts/chat/messages';

/** A message carries only the cards that it has. */
export type Message = z.input<typeof conversationMessageSchema>;

export type Conversation = Pick<TraineeConversation, 'id' | 'kind' | 'title' | 'localDate' | 'createdAt'> & {
  /** Oldest first. */
  messages: Message[];
  /** The check-in that began it. */
  checkIn: Pick<ChatStartCheckInInput, 'kind' | 'localDate'> | null;
};

/** Does what a proposal proposed. Answers why it can't be done any more, or null. */
export type Approval = () => string | null;

/** What the coach may hold back for a while. */
export type Held = 'training' | 'food' | 'other';

/** The trainee has told that they aren't well. */
export type Concern = {
  since: Date;
  holds: readonly Held[];
  /** No training for this day, also when they are well again. */
  rests?: boolean;
  /** Who can help. */
  help: string;
};

export type ChatRecords = {
  conversations: Conversation[];
  /** The coach's answers, by the ids under which the trainee's messages were sent. */
  answers: Record<string, Message>;
  /** By the ids of the messages that carry the proposals. */
  approvals: Record<string, Approval>;
  /** Why the coach said what it said, by the ids of its answers. */
  reasons: Record<string, string>;
  /** The latest that was told. */
  concern: Concern | null;
  /** The cards that tell of a fact hold the same record. */
  memories: AttachedMemory[];
};

export const newChat = (): ChatRecords => ({
  conversations: [],
  answers: {},
  approvals: {},
  reasons: {},
  concern: null,
  memories: [],
});
