/*
 * Changes the trainee's current week: a session can be skipped, taken up again, moved to another
 * weekday or moved back. What differs from the programme is stored in `trainee.training.weeks`
 * under the start of the week, and the programme itself isn't written to. The handlers check first
 * and then write through `change`. For moves, `objectionToMove` finds what stands in the way and
 * `move` stores the new day.
 */
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { calendarTodayOf, weekStartOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import type { WeekChanges } from './records';
import { changesOfWeek, dateInWeek, ownDayOfSession, programInWeek, weekdayOfSession } from './trainingWeek';

const { training: procedures } = signedIn;

const thisWeek = (trainee: Trainee) => weekStartOf(calendarTodayOf(trainee));

/**
 * A key that is passed replaces the stored one as a whole and the others stay. Callers therefore
 * hand over the complete `skipped` or `moves`, not just the new entry.
 */
const change = (trainee: Trainee, changes: Partial<WeekChanges>): void => {
  const week = thisWeek(trainee);
  trainee.training.weeks[week] = { ...changesOfWeek(trainee, week), ...changes };
};

const hasSession = ({ training: { plan } }: Trainee, index: number) =>
  plan?.program.sessions[index] !== undefined;

const withoutSkip = (trainee: Trainee, index: number) =>
  changesOfWeek(trainee, thisWeek(trainee)).skipped.filter((one) => one !== index);

const skipSession = procedures.skipSession.handler(({ input, context: { trainee } }) => {
  const index = input.planSessionIndex;
  if (!hasSession(trainee, index)) return { status: 'no_such_session' as const };
  // Taking the index out before adding it keeps it in the list once: skipping 2 when [2, 0] is
  // stored gives [0, 2].
  change(trainee, { skipped: [...withoutSkip(trainee, index), index] });
  return { status: 'skipped' as const };
});

const unskipSession = procedures.unskipSession.handler(({ input, context: { trainee } }) => {
  const index = input.planSessionIndex;
  if (!hasSession(trainee, index)) return { status: 'no_such_session' as const };
  change(trainee, { skipped: withoutSkip(trainee, index) });
  return { status: 'unskipped' as const };
});

const OPEN = ['not_started', 'missed_unresolved', 'skipped'];

/** What stands against another day for a session; without a day, against the one that it had. */
function objectionToMove(
  trainee: Trainee,
  {
    planSessionIndex,
    localDate,
    toDay,
  }: { planSessionIndex: number; localDate: string; toDay?: TraineeWeekday },
) {
  const { plan } = trainee.training;
  const today = calendarTodayOf(trainee);
  // Without a plan the list is empty, so the answer is 'no_such_session'.
  const sessions = plan ? programInWeek(trainee, plan, today).sessions : [];
  const session = sessions[planSessionIndex];
  if (!session) return 'no_such_session';
  // The caller names the day it takes for today. If midnight has passed since, its picture of the
  // week is old and the move is refused.
  if (localDate !== today) return 'stale_day';
  const week = thisWeek(trainee);
  if (!weekdayOfSession(trainee, planSessionIndex, week)) return 'no_day';
  if (!OPEN.includes(session.completion.state)) return 'already_trained';
  // The session's own day may have gone to another session in the meantime, so a move back needs
  // the same check.
  const day = toDay ?? ownDayOfSession(trainee, planSessionIndex);
  // The session itself is left out, or else it would block the day that it already has.
  const isTaken = sessions.some(
    (_, index) => index !== planSessionIndex && weekdayOfSession(trainee, index, week) === day,
  );
  return isTaken ? 'day_taken' : null;
}

/** Whoever gives a session a day means to train it. */
function move(trainee: Trainee, index: number, toDay: TraineeWeekday | undefined): void {
  // The earlier move is dropped in any case. A session on its own day has no entry: moved from
  // Monday to Wednesday and then to Monday again, it leaves nothing in `moves`.
  const { [index]: _, ...moves } = changesOfWeek(trainee, thisWeek(trainee)).moves;
  if (toDay && toDay !== ownDayOfSession(trainee, index)) moves[index] = toDay;
  // Without a day, only the move is taken back and a skip stays as it was.
  change(trainee, toDay ? { moves, skipped: withoutSkip(trainee, index) } : { moves });
}

export function moveWithinWeek(
  trainee: Trainee,
  wanted: { planSessionIndex: number; localDate: string; toDay: TraineeWeekday },
) {
  const { planSessionIndex, toDay, localDate } = wanted;
  const objection = objectionToMove(trainee, wanted);
  if (objection) return objection;
  // `localDate` is known to be today by now, since the objections have ruled out another day.
  // Today itself is still allowed.
  if (dateInWeek(thisWeek(trainee), toDay) < localDate) return 'day_passed';
  move(trainee, planSessionIndex, toDay);
  return 'moved';
}

const moveSession = procedures.moveSession.handler(({ input, context }) => ({
  status: moveWithinWeek(context.trainee, input),
}));

const unmoveSession = procedures.unmoveSession.handler(({ input, context: { trainee } }) => {
  const objection = objectionToMove(trainee, input);
  if (objection) return { status: objection };
  move(trainee, input.planSessionIndex, input.toDay);
  return { status: 'unmoved' as const };
});

export const week = { skipSession, unskipSession, moveSession, unmoveSession };
