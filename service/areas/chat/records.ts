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

/** The coach's words, and the cards that come with them. */
export type Said = Pick<Message, 'content'> &
  Partial<Message> &
  Partial<Omit<Offers, 'day'>> & {
    /** Does what the message's `workoutProposal` proposes. */
    ifApproved?: Approval;
    /** What it says when it is asked why. */
    why?: string;
    /** Messages that a press sends. */
    presses?: readonly string[];
  };

/** What a press does, kept beside the words that it has. */
export type Offer = {
  label: string;
  /** Null when it can't be done any more. */
  act: () => Said | null;
};

/** One thing of the trainee's day. */
export type Entry = {
  /** What it is, however much: "מים". */
  name: string;
  /** As a press names it: "500 מ״ל מים", "2 ביצים" and "לחם". */
  labels: readonly string[];
  /** Null when it can't be written any more. */
  write: () => { card?: Partial<Message>; undo: () => void } | null;
};

/** What a message of the coach offers on its day. */
export type Offers = {
  day: string;
  offers: readonly Offer[];
  /** What it is about. */
  entries?: readonly Entry[];
  /** They stand written already, and the offer is to take them back. */
  isWritten?: true;
};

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
  /** What presses do, by the ids of the messages under which they stand. */
  offers: Record<string, Offers>;
  /** Why the coach said what it said, by the ids of its answers. */
  reasons: Record<string, string>;
  /** The latest that was told. */
  concern: Concern | null;
  /** The cards that tell of a fact hold the same record. */
  memories: AttachedMemory[];
  /** Those by which recipes go. */
  heeded: string[];
};

export const newChat = (): ChatRecords => ({
  conversations: [],
  answers: {},
  approvals: {},
  offers: {},
  reasons: {},
  concern: null,
  memories: [],
  heeded: [],
});
