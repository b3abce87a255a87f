import { hashKey } from '@tanstack/react-query';
import { isLike } from '@/session/isLike';
import { keptState } from '@/session/keptState';
import { asReference, type ChatReference, referencePayload } from './chatReference';

/** What the trainee has begun to write, with all that it is about. */
export interface Draft {
  text: string;
  reference: ChatReference | null;
  /** The message that it answers, and the conversation in which that stands. */
  answered?: { content: string; conversationId: string };
}

export const NOTHING_WRITTEN: Draft = { text: '', reference: null };

export const isWritten = ({ text }: Draft): boolean => text.trim() !== '';

/** What was written stays, also where it can't be told any more what it is about. */
function asDraft(stored: unknown): Draft | [] {
  if (!isLike<Draft>({ text: '' }, stored)) return [];
  const { text, reference, answered } = stored;
  const isAnswer = isLike({ content: '', conversationId: '' }, answered);
  return { text, reference: asReference(reference), ...(isAnswer && { answered }) };
}

/** The device's copy, for an app that is closed over them. */
export const keptDrafts = keptState<readonly Draft[]>('chatDraft', {
  initial: [],
  parse: (stored) => (Array.isArray(stored) ? stored.flatMap(asDraft) : null),
});

const subjectOf = ({ reference, answered }: Draft): string =>
  hashKey([referencePayload(reference), answered ?? null]);

export const isAboutSame = (one: Draft, other: Draft): boolean => subjectOf(one) === subjectOf(other);

/** Puts words before what is being written. What is about something else isn't mixed with them, and comes after. */
export function putBefore(words: readonly Draft[], drafts: readonly Draft[]): readonly Draft[] {
  let all = drafts;
  for (const { text, reference } of words.toReversed()) {
    const given = { text, reference };
    const [next, ...later] = all;
    if (next && isAboutSame(given, next)) {
      all = [{ ...given, text: [text, next.text].filter(Boolean).join('\n') }, ...later];
    } else all = [given, ...all];
  }
  return all;
}
