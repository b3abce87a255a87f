import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import type { ProgramImportConfirmResult } from '@/contracts/training/validatorCodes';
import { answerSaves } from '@/domain/intake/useSaveAnswer';
import { deviceRecord } from '@/session/deviceRecords';
import { isLike, type Sample } from '@/session/isLike';
import { oneAtATime } from '@/session/oneAtATime';
import { happened } from '@/session/query/events';
import { onReconnect } from '@/session/sending/onReconnect';
import { sendAgain } from '@/session/sending/sendAgain';
import { wasLost } from '@/session/sending/wasLost';
import type { SessionTools } from '@/session/sessionObject';
import { weekOrdered } from '../week/trainingDays';
import { becameProgram, type ConfirmedDraft } from './confirmDraft';
import { SAMPLE_DRAFT } from './draftContent';

/** How often and when the trainee likes to train. */
type WeekAnswer = NonNullable<TraineeKycAnswers['t02']>;

interface Loan {
  /** What the draft's days took the place of. */
  before: WeekAnswer;
  lent: WeekAnswer;
  draft: ConfirmedDraft;
}

const SAMPLE_WEEK: Sample<WeekAnswer> = { sessionsPerWeek: 0, preferredDays: [''] };
const SAMPLE: Sample<Loan> = {
  before: SAMPLE_WEEK,
  lent: SAMPLE_WEEK,
  draft: { importId: '', draft: SAMPLE_DRAFT, programId: null },
};

const areSame = (one: WeekAnswer | undefined, other: WeekAnswer): boolean =>
  one?.sessionsPerWeek === other.sessionsPerWeek &&
  weekOrdered(one.preferredDays).join() === weekOrdered(other.preferredDays).join();

/**
 * The service builds for the trainee's days, so a draft's own take their place while it is confirmed. Unless it becomes the
 * programme the old ones return, however the app ends: the device remembers them until they stand again.
 */
export function lentDays({ api, queryClient, objectOf, listen }: SessionTools) {
  const record = deviceRecord('lentDays');
  const inTurn = oneAtATime();
  const saveAnswer = objectOf(answerSaves);

  const read = async (signal: AbortSignal): Promise<WeekAnswer | undefined> =>
    (await api.kyc.answers.get(undefined, { signal })).answers.t02;
  const save = (answers: WeekAnswer) => saveAnswer({ step: 't02', answers });

  async function takeBack(): Promise<void> {
    const loan = await record.read();
    if (!isLike<Loan>(SAMPLE, loan)) return;
    const isOver =
      (await becameProgram(api, loan.draft)) ||
      // Another phone may have chosen others meanwhile.
      !areSame(await sendAgain(read), loan.lent);
    if (!isOver) {
      await save(loan.before);
      happened(queryClient, 'answer');
    }
    await record.write(null);
  }
  /** What doesn't get through is tried again at the next occasion. */
  const settle = () => inTurn(takeBack).catch(() => {});

  listen(onReconnect, settle);
  settle();

  return {
    settle,

    /** Confirms a draft for the days that are chosen over the trainee's own; without any, for those. */
    confirm: (
      draft: ConfirmedDraft,
      choose: (own?: WeekAnswer['preferredDays']) => Promise<WeekAnswer['preferredDays'] | null>,
      confirm: () => Promise<ProgramImportConfirmResult>,
    ): Promise<ProgramImportConfirmResult> =>
      inTurn(async () => {
        await takeBack();
        const before = await sendAgain(read);
        const preferredDays = await choose(before?.preferredDays);
        if (preferredDays) {
          const lent = { sessionsPerWeek: preferredDays.length, preferredDays };
          // Written down first: the app may go down in between.
          if (before) await record.write({ before, lent, draft } satisfies Loan);
          await save(lent);
        }
        try {
          const result = await confirm();
          if (result.status === 'activated') await record.write(null);
          else await takeBack().catch(() => {});
          return result;
        } catch (error) {
          // Where no answer came, the draft may be the programme.
          if (!wasLost(error)) await takeBack().catch(() => {});
          throw error;
        }
      }),
  };
}
