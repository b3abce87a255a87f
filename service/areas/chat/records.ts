import type { z } from 'zod';
import type { AttachedMemory } from '@/contracts/chat/cards';
import type { TraineeConversation } from '@/contracts/chat/chat';
import type { ChatStartCheckInInput } from '@/contracts/chat/checkIns';
import type { conversationMessageSchema } from '@/contracts/chat/messages';
import type { WorkoutSessionExercise } from '@/contracts/workoutSession/records';
import type { Portion } from '../nutrition/mentions';
import type { Figures } from '../workoutSession/setWords';

/** A message carries only the cards that it has. */
export type Message = z.input<typeof conversationMessageSchema>;

export type Conversation = Pick<TraineeConversation, 'id' | 'kind' | 'title' | 'localDate' | 'createdAt'> & {
  /** Oldest first. */
  messages: Message[];
  /** The check-in that began it. */
  checkIn: Pick<ChatStartCheckInInput, 'kind' | 'localDate'> | null;
};

/** The coach's words, and the cards that come with them. */
export type Said = Pick<Message, 'content'> &
  Partial<Message> &
  Partial<Beside> & {
    /** Messages that a press sends. */
    presses?: readonly string[];
  };

/** What a press does, kept beside the words that it has. */
export type Offer = {
  label: string;
  /** Null when it can't be done any more. */
  act: () => Said | null;
};

/** When something was. */
export type When = {
  /** Null for a day that isn't filled in here. */
  daysAgo: number | null;
  /** If a part of the day was told. */
  hour?: number;
  /** Exactly, if it is known. */
  time?: { day?: string; dayKey: string; moment: Date };
};

/** One thing of the trainee's day. */
export type Entry = {
  /** "אתמול", if it isn't of today. */
  day?: string;
  when?: When;
  /** When its correction was, unless that tells another time. */
  since?: When;
  /** As a press names it: "500 מ״ל מים", "2 ביצים" and "לחם". */
  labels: readonly string[];
  /** Null when it can't be written any more. */
  write: () => {
    card: Partial<Message>;
    undo: () => unknown;
    drinkId?: string;
    /** What to say once it was changed or deleted on its own page: the chat knows it only as it was told. */
    ifChanged?: () => Said | null;
  } | null;
  /** If it stands. */
  written?: ReturnType<Entry['write']>;
  /** What was eaten or drunk. */
  portions?: readonly Portion[];
  /** What was lifted. */
  sets?: Figures & { slot: WorkoutSessionExercise };
  /** Each way in which it may be meant after a remark, null if nothing is left of it. None if the remark isn't about it. */
  after: (remark: Remark) => readonly (Entry | null)[];
};

/** What a message says of something that was offered or written down. */
export type Remark = {
  /** "אותו דבר", "ועוד תפוח", "תמחק את התפוח", "לא, 3"; or "200 גרם", which may be anything. */
  kind: 'again' | 'more' | 'deletion' | 'correction' | 'detail';
  /** As it was written: "לא 3, 2" */
  text: string;
  /** Without the words that make it of this kind: "2" */
  told: string;
};

/** What the coach keeps beside its message. */
export type Beside = {
  /** What it offers, on its day. */
  offers: readonly Offer[];
  /** What that is about, or would correct. */
  entries?: readonly Entry[];
  /** They stand: written just now, so that the offer is to take them back, or in question. */
  standing?: 'written' | 'inQuestion';
  /** Does what the message's `workoutProposal` proposes. Answers why it can't be done any more, or null. */
  ifApproved?: () => string | null;
  /** What it says when it is asked why. */
  why?: string;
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

/** What is said to a message that tells of trouble. */
export type Cared = {
  said: Said;
  /** Advice on these would do harm, and gives way to it. */
  holds?: readonly Held[];
  /** Stands below any other answer. Without it, none is given. */
  below?: Said;
};

export type ChatRecords = {
  conversations: Conversation[];
  /** The coach's answers, by the ids under which the trainee's messages were sent. */
  answers: Record<string, Message>;
  /** By the ids of the coach's messages. */
  beside: Record<string, Beside>;
  /** The latest that was told. */
  concern: Concern | null;
  /** The cards that tell of a fact hold the same record. */
  memories: AttachedMemory[];
};

export const newChat = (): ChatRecords => ({
  conversations: [],
  answers: {},
  beside: {},
  concern: null,
  memories: [],
});
