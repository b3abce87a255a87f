import { keptState } from '@/session/keptState';
import type { ChatReference } from './chatReference';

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

const isMessage = (value: unknown): value is OutgoingMessage => {
  const { sendId, conversationId, text } = (value ?? {}) as Partial<OutgoingMessage>;
  return [sendId, conversationId, text].every((word) => typeof word === 'string');
};

/** The device's copy, for an app that is closed over it. */
export const outgoing = keptState<readonly OutgoingMessage[]>('chatOutbox', {
  initial: [],
  parse: (stored) => (Array.isArray(stored) ? stored.filter(isMessage) : null),
});
