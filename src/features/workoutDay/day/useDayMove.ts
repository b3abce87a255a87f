import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { TraineeT02Answers, TraineeWeekday } from '@/contracts/intake/kyc';
import type { Training } from '@/contracts/training/records';
import { useSaveAnswer } from '@/domain/intake/useSaveAnswer';
import { withSessionMoved } from '@/domain/program/changes/sessionPatches';
import { changeHeldTrainings } from '@/domain/program/heldTrainings';
import { movedTrainingDays, weekOrdered } from '@/domain/program/week/trainingDays';
import { PROGRAM_WEEKDAY_NAMES } from '@/domain/words/weekdays';
import { type LocalDate, weekStartLocalDate } from '@/session/days/dates';
import { errorCode, failure } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { oneAtATime } from '@/session/oneAtATime';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { sendAgain } from '@/session/sending/sendAgain';
import { heedFailure, tellFailure } from '@/session/sending/tellFailure';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';

/** The next move starts from the days that the last one leaves. */
const inTurn = oneAtATime();

const STALE_DAYS = 'STALE_TRAINING_DAYS';

interface Move {
  /** The training days as the screen shows them. */
  days: readonly TraineeWeekday[];
  sessionIndex: number;
  day: TraineeWeekday;
  /** Today. */
  localDate: LocalDate;
  /** Whether this week alone has another day for it. */
  isMovedThisWeek: boolean;
}

/** Gives a session another weekday, this week and from then on. */
export function useDayMove(): (move: Move) => void {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const saveAnswer = useSaveAnswer();
  const { mutate } = useMutation({
    async mutationFn(move: Move) {
      const { days, sessionIndex, day } = move;
      const next = movedTrainingDays(days, sessionIndex, day);
      if (!next) throw failure(`session ${sessionIndex} can't move to ${day}`, 'DAY_TAKEN');
      return writeOptimistically(queryClient, {
        event: 'answer',
        paint: () => changeHeldTrainings(queryClient, (training) => withDays(training, next, move)),
        send: () =>
          inTurn(async () => {
            const step = 't02';
            await saveAnswer(
              { step, answers: { sessionsPerWeek: next.length, preferredDays: next } },
              {
                async upToDate(signal) {
                  const { answers } = await api.kyc.answers.get(undefined, { signal });
                  return { step, answers: withMove(answers.t02, days, next) };
                },
              },
            );
            return !move.isMovedThisWeek || takeBack(api, move);
          }),
      });
    },
    onSuccess(isThisWeekToo, { day }) {
      const text = isThisWeekToo ? 'training:dayMove.moved' : 'training:dayMove.movedFromNextWeek';
      showToast(t(text, { day: PROGRAM_WEEKDAY_NAMES[day] }));
    },
    onError(error) {
      const isStale = errorCode(error) === STALE_DAYS;
      const text = t(isStale ? 'training:dayMove.restaled' : 'training:dayMove.failed');
      tellFailure('trainee', 'workout day move', error, text);
    },
  });
  return mutate;
}

/** A move of this week would hide the one for good. */
function withDays(training: Training, days: TraineeWeekday[], move: Move): Training {
  const moved = { ...training, preferredTrainingDays: days };
  const isThisWeek = training.trainingHistory?.weekStartLocalDate === weekStartLocalDate(move.localDate);
  return move.isMovedThisWeek && isThisWeek
    ? withSessionMoved(moved, move.sessionIndex, null, move.localDate)
    : moved;
}

/** Another session may have taken the day for this week. The move for good holds in any case, so answers whether it went. */
async function takeBack(
  { training }: Pick<TraineeApiClient, 'training'>,
  { sessionIndex: planSessionIndex, localDate }: Move,
): Promise<boolean> {
  const input = { planSessionIndex, localDate };
  try {
    const { status } = await sendAgain((signal) => training.unmoveSession(input, { signal }));
    return status === 'unmoved';
  } catch (error) {
    if (!heedFailure('training', 'unmoveSession', error)) throw error;
    return false;
  }
}

const areSame = (one: readonly TraineeWeekday[], other: readonly TraineeWeekday[]): boolean =>
  weekOrdered(one).join() === weekOrdered(other).join();

/**
 * The days are one answer of the interview, which another device may have changed meanwhile. It may name more days than
 * there are sessions: these stay only while the trainee waits for a programme that has more.
 */
function withMove(
  stored: TraineeT02Answers | undefined,
  before: readonly TraineeWeekday[],
  next: readonly TraineeWeekday[],
): TraineeT02Answers {
  if (!stored) throw failure('there are no stored training days', 'NO_TRAINING_DAYS');
  const others = stored.preferredDays.filter((day) => !before.includes(day));
  const preferredDays = weekOrdered([...(stored.sessionsPerWeek > next.length ? others : []), ...next]);
  const isMoved = areSame(stored.preferredDays, preferredDays);
  if (!isMoved && !before.every((day) => stored.preferredDays.includes(day)))
    throw failure('the training days changed', STALE_DAYS);
  return { ...stored, preferredDays };
}
