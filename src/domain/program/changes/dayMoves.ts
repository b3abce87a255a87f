import type { TraineeApiClient } from '@/contracts/client';
import type { TraineeKycAnswers, TraineeT02Answers, TraineeWeekday } from '@/contracts/intake/kyc';
import type { Training } from '@/contracts/training/records';
import { answerSaves } from '@/domain/intake/useSaveAnswer';
import { PROGRAM_WEEKDAY_NAMES } from '@/domain/words/weekdays';
import { randomUUID } from '@/platform/crypto';
import { type LocalDate, weekStartLocalDate } from '@/session/days/dates';
import { errorCode, failure } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { keptList } from '@/session/keptState';
import { queryKeys } from '@/session/query/queryKeys';
import { createKeptWrites, shownIn } from '@/session/sending/keptWrites';
import { sendAgain } from '@/session/sending/sendAgain';
import { heedFailure } from '@/session/sending/tellFailure';
import { sessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { shownInTrainings } from '../heldTrainings';
import { weekMoves } from '../week/sessionWeekdays';
import { movedTrainingDays, weekOrdered } from '../week/trainingDays';
import { withSessionMoved } from './sessionPatches';
import { weekLine } from './weekChanges';

const STALE_DAYS = 'STALE_TRAINING_DAYS';

/** Each of its requests has a time limit of its own. */
const LONGEST_MS = 5 * 60_000;

interface DayMove {
  /** The training days as the screen shows them. */
  days: readonly TraineeWeekday[];
  sessionIndex: number;
  day: TraineeWeekday;
  /** Today. */
  localDate: LocalDate;
  /** Whether this week alone has another day for it. */
  isMovedThisWeek: boolean;
}

interface MadeMove extends DayMove {
  id: string;
  /** The training days after it. */
  next: TraineeWeekday[];
}

const keptMoves = keptList<MadeMove>('dayMoves', { id: '', days: [], next: [], localDate: '' });

/** Gives a session another weekday, this week and from then on. */
export const dayMoves = sessionObject((tools) => {
  const { api, objectOf } = tools;
  const saveAnswer = objectOf(answerSaves);
  /** The next move starts from the days that the last one leaves. */
  const { inLine, standingOf } = objectOf(weekLine);

  /** Answers whether it holds for this week, too. */
  async function send(move: MadeMove, isLeft: boolean): Promise<boolean> {
    const { days, next, isMovedThisWeek } = move;
    const step = 't02';
    await saveAnswer(
      { step, answers: { sessionsPerWeek: next.length, preferredDays: next } },
      {
        isAgain: isLeft,
        async upToDate(signal) {
          const { answers } = await api.kyc.answers.get(undefined, { signal });
          return { step, answers: withMove(answers.t02, days, next) };
        },
      },
    );
    return !isMovedThisWeek || takeBack(api, move);
  }

  const write = createKeptWrites(tools, {
    record: keptMoves,
    eventOf: () => 'answer',
    places: [
      shownInTrainings(withDays),
      shownIn(queryKeys.kycAnswers, (held: { answers: TraineeKycAnswers }, { days, next }: MadeMove) => {
        const { t02 } = held.answers;
        return t02 ? { answers: { ...held.answers, t02: movedAnswer(t02, days, next) } } : held;
      }),
    ],
    send(move, isLeft) {
      const { id, sessionIndex, localDate } = move;
      const change = { kind: 'unmove', sessionIndex, back: null } as const;
      return inLine(id, () => send(move, isLeft), {
        tries: 1,
        deadline: LONGEST_MS,
        standing: standingOf({ weekStart: weekStartLocalDate(localDate), change }),
      });
    },
    failed: (_, error) =>
      t(errorCode(error) === STALE_DAYS ? 'training:dayMove.restaled' : 'training:dayMove.failed'),
  });

  return (move: DayMove): void => {
    const next = movedTrainingDays(move.days, move.sessionIndex, move.day);
    // The sheet offers no other days.
    if (!next) return;
    write({ ...move, next, id: randomUUID() }).then(
      (isThisWeekToo) => {
        const text = isThisWeekToo ? 'training:dayMove.moved' : 'training:dayMove.movedFromNextWeek';
        showToast(t(text, { day: PROGRAM_WEEKDAY_NAMES[move.day] }));
      },
      () => {},
    );
  };
});

/** A move of this week would hide the one for good. One that was made later does. */
function withDays(
  training: Training,
  { next, sessionIndex, localDate, isMovedThisWeek }: MadeMove,
): Training {
  const moved = { ...training, preferredTrainingDays: next };
  const { trainingHistory: history } = training;
  const isThisWeek = history?.weekStartLocalDate === weekStartLocalDate(localDate);
  const isHidden = !isMovedThisWeek && weekMoves(history).some((move) => move.sessionIndex === sessionIndex);
  if (!isThisWeek || isHidden) return moved;
  return withSessionMoved(moved, sessionIndex, null, training.localDate, true);
}

/** Another session may have taken the day for this week. The move for good holds in any case, so answers whether it went. */
async function takeBack(
  { training }: Pick<TraineeApiClient, 'training'>,
  { sessionIndex: planSessionIndex, localDate }: DayMove,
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

/** It may name more days than there are sessions: these stay only while the trainee waits for a programme that has more. */
function movedAnswer(
  stored: TraineeT02Answers,
  before: readonly TraineeWeekday[],
  next: readonly TraineeWeekday[],
): TraineeT02Answers {
  const others = stored.preferredDays.filter((day) => !before.includes(day));
  const preferredDays = weekOrdered([...(stored.sessionsPerWeek > next.length ? others : []), ...next]);
  return { ...stored, preferredDays };
}

/** The days are one answer of the interview, which another device may have changed meanwhile. */
function withMove(
  stored: TraineeT02Answers | undefined,
  before: readonly TraineeWeekday[],
  next: readonly TraineeWeekday[],
): TraineeT02Answers {
  if (!stored) throw failure('there are no stored training days', 'NO_TRAINING_DAYS');
  const moved = movedAnswer(stored, before, next);
  const isMoved = areSame(stored.preferredDays, moved.preferredDays);
  if (!isMoved && !before.every((day) => stored.preferredDays.includes(day)))
    throw failure('the training days changed', STALE_DAYS);
  return moved;
}
