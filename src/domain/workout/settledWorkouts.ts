import type { TraineeApiClient } from '@/contracts/client';
import { shownInTrainings } from '@/domain/program/heldTrainings';
import { randomUUID } from '@/platform/crypto';
import { errorCode } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { keptList } from '@/session/keptState';
import { oneAtATime } from '@/session/oneAtATime';
import { queryKeys } from '@/session/query/queryKeys';
import { createKeptWrites, shownIn } from '@/session/sending/keptWrites';
import { sendAgain } from '@/session/sending/sendAgain';
import { sessionObject } from '@/session/sessionObject';
import { liveWorkout } from './cache/liveWorkout';
import { isWork, sessionIdOf } from './cache/workoutWrites';
import type { WorkoutWrite } from './cache/writeRecords';
import { trainingWithoutAttempt } from './recap/trainingWithoutAttempt';

interface Settled {
  /** The answer's own. An earlier version of the app gave it the workout's. */
  id: string;
  workoutId?: string;
  isKept: boolean;
  /** When the workout had ended, as the service told it before the answer. */
  finalizedAt?: string | null;
  /**
   * By then the service hadn't heard yet that it is over, or of its last sets, with which it ends anew. One that is kept
   * counts by that alone.
   */
  isEndUnheard: boolean;
}

const keptAnswers = keptList<Settled>('settledWorkouts', { id: '', isKept: false });

const workoutOf = ({ id, workoutId = id }: Settled): string => workoutId;

/** What becomes of workouts that nobody goes on with: they count as they are, or are thrown away. */
export const settledWorkouts = sessionObject((tools) => {
  const { api, queryClient, objectOf } = tools;
  const { waiting } = objectOf(liveWorkout);
  const inTurn = oneAtATime();
  const write = createKeptWrites<Settled, unknown>(tools, {
    record: keptAnswers,
    thingOf: workoutOf,
    eventOf: () => 'workout',
    places: [
      shownIn(queryKeys.partialSession, (told: { session: { id: string } | null }, answer: Settled) =>
        told.session?.id === workoutOf(answer) ? { session: null } : told,
      ),
      shownInTrainings((training, answer) =>
        answer.isKept ? training : trainingWithoutAttempt(training, workoutOf(answer)),
      ),
    ],
    send: (answer, isLeft) =>
      inTurn(async () => {
        const id = workoutOf(answer);
        // Another phone may have gone on with it, or thrown it away.
        if (isLeft && !answer.isEndUnheard && !(await isAsItWas(api, answer))) return;
        if (answer.isKept) return confirm(api, id);
        await discard(api, id);
        queryClient.removeQueries({ queryKey: queryKeys.workoutSessionById(id) });
        queryClient.removeQueries({ queryKey: queryKeys.sessionRecords(id) });
      }),
    failed({ isKept }, error) {
      if (isGone(error)) return t('training:session.resumeGone');
      return t(isKept ? 'today:leftOpen.failed' : 'training:session.recapResetFailed');
    },
  });
  return ({ id: workoutId, ...answer }: Pick<Settled, 'id' | 'isKept' | 'finalizedAt'>) => {
    const isOfIt = (other: WorkoutWrite) => isWork(other) && sessionIdOf(other) === workoutId;
    const isEndUnheard = !answer.isKept && waiting.get().some(isOfIt);
    return write({ ...answer, id: randomUUID(), workoutId, isEndUnheard });
  };
});

const isGone = (error: unknown): boolean => errorCode(error) === 'SESSION_NOT_FOUND';

const isAsItWas = ({ workoutSession }: TraineeApiClient, answer: Settled): Promise<boolean> =>
  sendAgain((signal) => workoutSession.get({ sessionId: workoutOf(answer) }, { signal })).then(
    ({ session: { status, finalizedAt } }) =>
      status !== 'in_progress' && (!answer.finalizedAt || answer.finalizedAt === finalizedAt),
    (error: unknown) => {
      if (isGone(error)) return false;
      throw error;
    },
  );

const confirm = ({ workoutSession }: TraineeApiClient, sessionId: string): Promise<unknown> =>
  sendAgain((signal) => workoutSession.confirmPartial({ sessionId }, { signal }), {
    async whatHappened() {
      const answer = await workoutSession.get({ sessionId });
      return answer.session.reasonConfirmed ? answer : undefined;
    },
  });

/** No other one of its session goes. One that is gone already was thrown away by a request whose answer got lost. */
const discard = ({ workoutSession }: TraineeApiClient, sessionId: string): Promise<unknown> =>
  sendAgain<unknown>((signal) => workoutSession.discard({ sessionId, onlyThisAttempt: true }, { signal }), {
    whatHappened: () =>
      workoutSession.get({ sessionId }).then(
        () => undefined,
        (error: unknown) => isGone(error) || undefined,
      ),
  });
