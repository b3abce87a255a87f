import type { TraineeChatSendInput } from '@/contracts/chat/chat';
import type { ChatAnswerCheckInInput, ChatCheckInResult } from '@/contracts/chat/checkIns';
import type { CHAT_STREAM_STATUSES } from '@/contracts/chat/limits';
import type { BrowserOutgoingMessage } from '@/contracts/chat/messages';
import type { TraineeApiClient } from '@/contracts/client';
import { withRequestDeadline } from '@/session/failures';

/** An answer that has said nothing for so long has been cut off. Signs of life count. */
const SILENCE_MS = 30_000;

/** An answer on its way. */
export interface ComingAnswer {
  /** As far as it has come. */
  text: string;
  /** What the coach is busy with. */
  status: (typeof CHAT_STREAM_STATUSES)[number] | null;
}

export const NOTHING_YET: ComingAnswer = { text: '', status: null };

/** Chooses one of the answers that a check-in offers. Tells why it is too late for that: "closed" takes any other words. */
export const answerCheckIn = async (
  { chat }: TraineeApiClient,
  answer: ChatAnswerCheckInInput,
  signal: AbortSignal,
): Promise<ChatCheckInResult['stale']> => {
  const { stale } = await withRequestDeadline(
    signal,
    (inTime) => chat.answerCheckIn(answer, { signal: inTime }),
    SILENCE_MS,
  );
  return stale;
};

/** Sends a message, and tells what arrives of its answer. Settles when the answer is whole. */
export async function askCoach(
  { chat }: TraineeApiClient,
  message: TraineeChatSendInput,
  onAnswer: (answer: ComingAnswer) => void,
  signal: AbortSignal,
): Promise<BrowserOutgoingMessage | null> {
  const call = new AbortController();
  /** Whatever comes, or doesn't, the wait has an end. */
  const inTime = <Next>(next: () => Promise<Next>): Promise<Next> =>
    withRequestDeadline(signal, next, SILENCE_MS);
  try {
    const events = await inTime(() => chat.sendStream(message, { signal: call.signal }));
    let answer = NOTHING_YET;
    for (;;) {
      const { done, value } = await inTime(() => events.next());
      if (done) return value.reply;
      if (value.type === 'text') answer = { ...answer, text: value.text };
      if (value.type === 'status') answer = { ...answer, status: value.status };
      if (value.type !== 'beat') onAnswer(answer);
    }
  } catch (error) {
    call.abort();
    throw error;
  }
}
