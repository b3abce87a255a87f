/*
 * Builds the card that sums up a trainee's week, and carries out the option chosen on it.
 * `weeklyReviewOf` takes a snapshot of food and sessions, and its options keep only a title and
 * weekdays, by which `move` later finds the session again in the plan as it then is. The handler
 * works on the card stored with the message and records a single choice. It changes the plan first
 * and marks the card after, so a refused move leaves no choice behind.
 */
import type { WeeklyReviewCard, WeeklyReviewOption, WeeklyReviewWeekday } from '@/contracts/chat/cards';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import type { SessionCompletionState } from '@/contracts/training/records';
import { nameOfSession } from '../../coaching/nameOfSession';
import { calendarDayOf, calendarTodayOf, todayOf, weekStartOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { mealsOfDay } from '../nutrition/ledger';
import { dateInWeek, isFromBefore, weekdayOfSession } from '../training/trainingWeek';
import { moveWithinWeek } from '../training/week';
import { letExpire, sessionsOfWeek, untilEndOf } from './cards';
import { messageOf } from './conversations';
import { checkSafety } from './proposals';

const { chat: procedures } = signedIn;

/**
 * A session under way is shown as 'not_started'. The `Record` type demands an entry for each
 * completion state, so a new one won't compile until it is mapped.
 */
const STATES: Record<SessionCompletionState, WeeklyReviewCard['sessions'][number]['state']> = {
  completed: 'completed',
  completed_partial: 'partial',
  missed_unresolved: 'missed',
  skipped: 'skipped',
  not_started: 'not_started',
  in_progress: 'not_started',
  unknown: 'unknown',
};

type Move = Extract<WeeklyReviewOption, { id: 'move_session' }>;

/** The session that another day would help most: a missed one, or else the next that is open. */
function moveOption(trainee: Trainee): Move | null {
  const today = calendarTodayOf(trainee);
  const week = weekStartOf(today);
  const sessions = sessionsOfWeek(trainee);
  // Runs parallel to `sessions`: the same index gives a session and its weekday, so neither may be
  // filtered alone.
  const days = sessions.map((_, index) => weekdayOfSession(trainee, index, week));
  // Days without a session that haven't passed; today still counts.
  const freeWeekdays = WEEKDAYS.filter((day) => !days.includes(day) && dateInWeek(week, day) >= today);
  const find = (state: SessionCompletionState) =>
    sessions.findIndex(
      ({ completion }, index) =>
        completion.state === state && days[index] && !isFromBefore(trainee, completion, index),
    );
  const missed = find('missed_unresolved');
  // If neither search finds anything the index is -1, the lookups below give undefined, and there
  // is no option.
  const index = missed < 0 ? find('not_started') : missed;
  const [session, fromWeekday, toWeekday] = [sessions[index], days[index], freeWeekdays[0]];
  if (!session || !fromWeekday || !toWeekday) return null;
  const sessionTitle = nameOfSession(session);
  // An open session may be moved too, but only a missed one makes the option fit. `toWeekday` is
  // just the first free day, which the trainee can replace with another of `freeWeekdays`.
  return { id: 'move_session', fits: missed >= 0, sessionTitle, fromWeekday, toWeekday, freeWeekdays };
}

/** Null without a programme. */
export function weeklyReviewOf(trainee: Trainee): WeeklyReviewCard | null {
  const sessions = sessionsOfWeek(trainee);
  if (!sessions.length) return null;
  const today = todayOf(trainee);
  const week = weekStartOf(calendarTodayOf(trainee));
  const food = WEEKDAYS.map((weekday) => {
    const day = dateInWeek(week, weekday);
    if (mealsOfDay(trainee, day).length) return { weekday, state: 'logged' as const };
    // Today without a meal is still 'pending', as only days before it count as unlogged.
    return { weekday, state: day < today ? ('unlogged' as const) : ('pending' as const) };
  });
  // Days before the account existed show as 'unlogged' but aren't counted. For someone who joined
  // on the third day of the week and has logged nothing by the fifth, four days show it and
  // `unloggedDays` is 2.
  const joined = calendarDayOf(trainee, new Date(trainee.account.createdAt));
  const unloggedDays = food.filter(
    ({ weekday, state }) => state === 'unlogged' && dateInWeek(week, weekday) >= joined,
  ).length;
  // A single unlogged day is let pass: 'log_food' fits from two on. 'no_change' fits when there is
  // at most one and no missed session can be moved, which includes having no move at all.
  const move = moveOption(trainee);
  return {
    status: 'pending',
    food,
    sessions: sessions.flatMap((session, index) => {
      const { completion } = session;
      // Left out here and not in a filter beforehand, because `index` must remain the place in the
      // whole week's list.
      if (isFromBefore(trainee, completion, index)) return [];
      const weekday = weekdayOfSession(trainee, index, week);
      return { title: nameOfSession(session), weekday, state: STATES[completion.state] };
    }),
    options: [
      ...(move ? [move] : []),
      { id: 'log_food', fits: unloggedDays > 1, unloggedDays },
      { id: 'no_change', fits: !move?.fits && unloggedDays <= 1 },
    ],
    choice: null,
    expiresAt: untilEndOf(trainee, shiftDayKey(week, 6)),
  };
}

/** Answers why the session can't go there any more, or null. */
function move(trainee: Trainee, { sessionTitle, fromWeekday }: Move, toDay: WeeklyReviewWeekday) {
  const localDate = calendarTodayOf(trainee);
  // A session that has changed its day since the card was made no longer matches.
  const planSessionIndex = sessionsOfWeek(trainee).findIndex(
    (session, index) =>
      nameOfSession(session) === sessionTitle &&
      weekdayOfSession(trainee, index, weekStartOf(localDate)) === fromWeekday,
  );
  const status = moveWithinWeek(trainee, { planSessionIndex, localDate, toDay });
  if (status === 'moved') return null;
  // Whatever else prevented the move counts as 'stale'.
  return status === 'day_passed' ? ('day_passed' as const) : ('stale' as const);
}

const chooseWeeklyReviewOption = procedures.chooseWeeklyReviewOption.handler(
  ({ input, context: { trainee } }) => {
    checkSafety(trainee);
    const { messageId, optionId } = input;
    const refused = <Reason extends string>(reason: Reason) => ({ status: 'refused' as const, reason });
    const card = messageOf(trainee, messageId)?.weeklyReview;
    if (!card) return refused('not_found');
    const option = card.options.find(({ id }) => id === optionId);
    // Null for the options without a day, so that a repeated choice compares equal to the stored
    // one.
    const toWeekday = option?.id === 'move_session' ? (input.toWeekday ?? option.toWeekday) : null;
    const choice = { optionId, toWeekday };
    // Looked at before expiry, so the same choice sent again still hears 'applied' after the
    // card's time is over.
    if (card.choice) {
      const isSame = card.choice.optionId === optionId && card.choice.toWeekday === toWeekday;
      return isSame ? { status: 'applied' as const, ...choice } : refused('already_chosen');
    }
    // Must run before the status is read below.
    letExpire(card);
    if (card.status === 'expired' || card.status === 'stale') return refused(card.status);
    if (!option) return refused('invalid_option');
    if (option.id === 'move_session' && toWeekday) {
      if (!option.freeWeekdays.includes(toWeekday)) return refused('invalid_option');
      const obstacle = move(trainee, option, toWeekday);
      // Only 'stale' closes the card. After 'day_passed' it stays open, and another day can be
      // chosen.
      if (obstacle === 'stale') card.status = 'stale';
      if (obstacle) return refused(obstacle);
    }
    Object.assign(card, { status: 'chosen', choice });
    return { status: 'applied' as const, ...choice };
  },
);

export const weeklyReviews = { chooseWeeklyReviewOption };
