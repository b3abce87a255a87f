import type { TraineeApiClient } from '@/contracts/client';
import { shownInTrainings } from '@/domain/program/heldTrainings';
import { errorCode } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { keptList } from '@/session/keptState';
import { queryKeys } from '@/session/query/queryKeys';
import { createKeptWrites, shownIn } from '@/session/sending/keptWrites';
import { sendAgain } from '@/session/sending/sendAgain';
import { sessionObject } from '@/session/sessionObject';
import { liveWorkout } from './cache/liveWorkout';
import type { WorkoutWrite } from './cache/writeRecords';
import { trainingWithoutAttempt } from './recap/trainingWithoutAttempt';

interface Settled {
  /** The workout's. */
  id: string;
  isKept: boolean;
  /** By then the service hadn't heard yet that it is over. */
  isEndUnheard: boolean;
}

const keptAnswers = keptList<Settled>('settledWorkouts', { id: '', isKept: false });

/** What becomes of workouts that nobody goes on with: they count as they are, or are thrown away. */
export const settledWorkouts = sessionObject((tools) => {
  const { api, queryClient, objectOf } = tools;
  const { waiting } = objectOf(liveWorkout);
  const write = createKeptWrites<Settled, unknown>(tools, {
    record: keptAnswers,
    eventOf: () => 'workout',
    places: [
      shownIn(queryKeys.partialSession, (told: { session: { id: string } | null }, { id }: Settled) =>
        told.session?.id === id ? { session: null } : told,
      ),
      shownInTrainings((training, { id, isKept }) =>
        isKept ? training : trainingWithoutAttempt(training, id),
      ),
    ],
    async send({ id, isKept, isEndUnheard }, isLeft) {
      // Another phone may have gone on with it, or thrown it away.
      if (isLeft && !isEndUnheard && !(await isOver(api, id))) return;
      if (isKept) return confirm(api, id);
      await discard(api, id);
      queryClient.removeQueries({ queryKey: queryKeys.workoutSessionById(id) });
      queryClient.removeQueries({ queryKey: queryKeys.sessionRecords(id) });
    },
    failed({ isKept }, error) {
      if (isGone(error)) return t('training:session.resumeGone');
      return t(isKept ? 'today:leftOpen.failed' : 'training:session.recapResetFailed');
    },
  });
  return (answer: Pick<Settled, 'id' | 'isKept'>) => {
    const isItsEnd = (other: WorkoutWrite) => other.kind === 'close' && other.input.sessionId === answer.id;
    return write({ ...answer, isEndUnheard: waiting.get().some(isItsEnd) });
  };
});

const isGone = (error: unknown): boolean => errorCode(error) === 'SESSION_NOT_FOUND';

const isOver = ({ workoutSession }: TraineeApiClient, sessionId: string): Promise<boolean> =>
  sendAgain((signal) => workoutSession.get({ sessionId }, { signal })).then(
    ({ session }) => session.status !== 'in_progress',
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
