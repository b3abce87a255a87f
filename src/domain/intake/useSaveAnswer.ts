import type { TraineeKycAnswersSaveInput } from '@/contracts/intake/kyc';
import { randomUUID } from '@/platform/crypto';
import { happened } from '@/session/query/events';
import { createSaveLine } from '@/session/sending/saveLine';
import { LOOK_AND_SEND_MS, type Patience } from '@/session/sending/sendAgain';
import { sessionObject, useSessionObject } from '@/session/sessionObject';

interface Options extends Patience<{ ok: true }> {
  /** The answer as it is to be saved now, where it changes only a part of what is held. */
  upToDate?: (signal: AbortSignal) => Promise<TraineeKycAnswersSaveInput>;
  /** An earlier run of the app may have sent it, too. */
  isAgain?: boolean;
}

/** Saves an answer of the interview, from whatever page: the last one given to a question stands. */
export const answerSaves = sessionObject(({ api, queryClient, isCurrent }) => {
  const save = createSaveLine({ isCurrent });
  return (input: TraineeKycAnswersSaveInput, { upToDate, isAgain, ...patience }: Options = {}) => {
    let sent = input;
    const send = async (signal: AbortSignal) => {
      if (upToDate) sent = await upToDate(signal);
      return api.kyc.answers.save(sent, { signal });
    };
    // Two changes of different parts are both wanted.
    const thing = upToDate ? randomUUID() : input.step;
    return save(thing, send, {
      deadline: upToDate && LOOK_AND_SEND_MS,
      ...patience,
      standing: {
        record: input.step,
        wanted: () => sent.answers,
        get before() {
          return isAgain ? [sent.answers] : [];
        },
        read: async (signal) => (await api.kyc.answers.get(undefined, { signal })).answers[input.step],
        onRestored: () => happened(queryClient, 'answer'),
      },
    });
  };
});

export const useSaveAnswer = () => useSessionObject(answerSaves);
