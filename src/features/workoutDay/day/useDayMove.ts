import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { Training } from '@/contracts/training/records';
import { withSessionMoved } from '@/domain/program/changes/sessionPatches';
import { changeHeldTrainings } from '@/domain/program/heldTrainings';
import { movedTrainingDays, weekOrdered } from '@/domain/program/week/trainingDays';
import { PROGRAM_WEEKDAY_NAMES } from '@/domain/words/weekdays';
import { type LocalDate, weekStartLocalDate } from '@/session/days/dates';
import { errorCode, failure } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { oneAtATime } from '@/session/oneAtATime';
import { happened } from '@/session/query/events';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { saveLine } from '@/session/sending/saveLine';
import { sendAgain } from '@/session/sending/sendAgain';
import { heedFailure, tellFailure } from '@/session/sending/tellFailure';
import { useSessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';

/** The next move starts from the days that the last one leaves. */
const inTurn = oneAtATime();

const daysLine = saveLine();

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
  const line = useSessionObject(daysLine);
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
            let saved = next;
            const save = async (signal: AbortSignal) => {
              saved = await saveDays(api, days, next, { signal });
            };
            const read = async (signal: AbortSignal) =>
              (await api.kyc.answers.get(undefined, { signal })).answers.t02?.preferredDays;
            const onRestored = () => happened(queryClient, 'answer');
            await line('days', save, { standing: { wanted: () => saved, read, onRestored } });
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
 * Answers the days that stand then. They are one answer of the interview, which another device may have changed meanwhile.
 * It may name more days than there are sessions: these stay only while the trainee waits for a programme that has more.
 */
async function saveDays(
  { kyc }: Pick<TraineeApiClient, 'kyc'>,
  before: readonly TraineeWeekday[],
  next: TraineeWeekday[],
  options: { signal: AbortSignal },
): Promise<TraineeWeekday[]> {
  const { answers } = await kyc.answers.get(undefined, options);
  const stored = answers.t02;
  if (!stored) throw failure('there are no stored training days', 'NO_TRAINING_DAYS');
  const others = stored.preferredDays.filter((day) => !before.includes(day));
  const preferredDays = weekOrdered([...(stored.sessionsPerWeek > next.length ? others : []), ...next]);
  if (areSame(stored.preferredDays, preferredDays)) return preferredDays;
  if (!before.every((day) => stored.preferredDays.includes(day)))
    throw failure('the training days changed', STALE_DAYS);
  await kyc.answers.save({ step: 't02', answers: { ...stored, preferredDays } }, options);
  return preferredDays;
}
