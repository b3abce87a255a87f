import { isLike } from '@/session/isLike';
import { keptState } from '@/session/keptState';
import { asReference, type ChatReference } from './chatReference';

/** What the trainee wrote, from the moment they sent it until it has been answered. */
export interface OutgoingMessage {
  /** The service keeps a message once, however often it comes under this id. */
  sendId: string;
  conversationId: string;
  text: string;
  reference: ChatReference | null;
  /** The question of a check-in, and which of the offered answers these words are. */
  answers?: { messageId: string; optionId: string };
  /** ISO. */
  writtenAt: string;
}

const SAMPLE = { sendId: '', conversationId: '', text: '', writtenAt: '' };

/** It goes out also where it can't be told any more what it is about. */
const asMessage = (stored: unknown): OutgoingMessage | [] =>
  isLike<OutgoingMessage>(SAMPLE, stored) ? { ...stored, reference: asReference(stored.reference) } : [];

/** The device's copy, for an app that is closed over it. */
export const outgoing = keptState<readonly OutgoingMessage[]>('chatOutbox', {
  initial: [],
  parse: (stored) => (Array.isArray(stored) ? stored.flatMap(asMessage) : null),
});
