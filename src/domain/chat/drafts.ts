import { hashKey } from '@tanstack/react-query';
import { keptState } from '@/session/keptState';
import { type ChatReference, referencePayload } from './chatReference';

/** What the trainee has begun to write, with all that it is about. */
export interface Draft {
  text: string;
  reference: ChatReference | null;
  /** The message that it answers, and the conversation in which that stands. */
  answered?: { content: string; conversationId: string };
}

export const NOTHING_WRITTEN: Draft = { text: '', reference: null };

export const isWritten = ({ text }: Draft): boolean => text.trim() !== '';

const isDraft = (value: unknown): value is Draft =>
  typeof (value as Partial<Draft> | null)?.text === 'string';

/** The device's copy, for an app that is closed over them. Earlier versions kept a single one. */
export const keptDrafts = keptState<readonly Draft[]>('chatDraft', {
  initial: [],
  parse: (stored) => [stored].flat().filter(isDraft),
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
