/*
 * Puts the states, options, choice and refusals of a weekly review into translated sentences. Each
 * function is pure: it looks up a key by state, id or reason, fills in weekday names and titles,
 * and returns text for the cards to draw or to speak. The tables stay in step with the contract
 * through their types, since a value without a key fails to compile where it is looked up.
 */
import type {
  TraineeChatChooseWeeklyReviewOptionResult,
  WeeklyReviewCard,
  WeeklyReviewOption,
  WeeklyReviewWeekday,
} from '@/contracts/chat/cards';
import { PROGRAM_WEEKDAY_NAMES } from '@/domain/words/weekdays';
import { t } from '@/session/i18n/t';

/**
 * Taken from the card's own type, so it follows the contract without a second definition.
 */
type Session = WeeklyReviewCard['sessions'][number];

const FOOD = {
  logged: 'app:chatCards.review.foodLogged',
  pending: 'app:chatCards.review.foodPending',
  unlogged: 'app:chatCards.review.foodUnlogged',
} as const;

/**
 * Has a key for each state, also for those that share a mark on screen, because here the words
 * must tell them apart.
 */
const SESSIONS = {
  completed: 'app:chatCards.review.sessionCompleted',
  partial: 'app:chatCards.review.sessionPartial',
  missed: 'app:chatCards.review.sessionMissed',
  skipped: 'app:chatCards.review.sessionSkipped',
  not_started: 'app:chatCards.review.sessionNotStarted',
  unknown: 'common:unknown',
} as const;

/** For screen readers: a day's mark in words. */
export const foodDayLabel = ({ weekday, state }: WeeklyReviewCard['food'][number]): string =>
  t('app:chatCards.review.dayFood', { day: PROGRAM_WEEKDAY_NAMES[weekday], state: t(FOOD[state]) });

/**
 * A missing session means a rest day, which is told with the day alone. Otherwise the line joins
 * the day, the title and the state.
 */
export function trainingDayLabel(weekday: WeeklyReviewWeekday, session: Session | undefined): string {
  const day = PROGRAM_WEEKDAY_NAMES[weekday];
  if (!session) return t('app:chatCards.review.dayRest', { day });
  const { title, state } = session;
  return t('app:chatCards.review.dayTraining', { day, title, state: t(SESSIONS[state]) });
}

/**
 * For a session whose weekday is null; there is no day to name, so only its title and state are
 * told.
 */
export const unplacedSessionLine = ({ title, state }: Session): string =>
  t('app:chatCards.review.unplacedSession', { title, state: t(SESSIONS[state]) });

/** What an option does; a move names the day that is picked now. */
export function optionCopy(option: WeeklyReviewOption, day: WeeklyReviewWeekday | null) {
  // There is no default: a new option id would let undefined into the return type, and the
  // destructuring in ReviewOptions would stop compiling.
  switch (option.id) {
    case 'move_session': {
      const { sessionTitle: title, fromWeekday, toWeekday } = option;
      const from = PROGRAM_WEEKDAY_NAMES[fromWeekday];
      // The picked day wins; until there is one, the option's own target is named. If the option
      // says Tuesday and Thursday is picked, the title says Thursday.
      const to = PROGRAM_WEEKDAY_NAMES[day ?? toWeekday];
      return {
        title: t('app:chatCards.review.moveTitle', { title, from, to }),
        detail: t('app:chatCards.review.moveDetail'),
      };
    }
    case 'log_food': {
      // Zero has a sentence of its own; with 3 unlogged days the other one is filled with count 3.
      const count = option.unloggedDays;
      return {
        title: t('app:chatCards.review.logFoodTitle'),
        detail:
          count === 0
            ? t('app:chatCards.review.logFoodDetailNone')
            : t('app:chatCards.review.logFoodDetail', { count }),
      };
    }
    case 'no_change':
      return {
        title: t('app:chatCards.review.noChangeTitle'),
        detail: t('app:chatCards.review.noChangeDetail'),
      };
  }
}

/** What was chosen for the days to come. */
export function focusLine(
  options: readonly WeeklyReviewOption[],
  { optionId, toWeekday }: NonNullable<WeeklyReviewCard['choice']>,
): string {
  // The choice holds only an id and perhaps a day, so the session's title has to be looked up
  // among the options.
  const option = options.find(({ id }) => id === optionId);
  if (option?.id === 'move_session') {
    // The day stored with the choice goes before the one the option proposed, in the same order as
    // in optionCopy.
    const day = PROGRAM_WEEKDAY_NAMES[toWeekday ?? option.toWeekday];
    return t('app:chatCards.review.focusMove', { title: option.sessionTitle, day });
  }
  // These two need nothing from the option itself, so the id alone decides.
  return t(
    optionId === 'log_food' ? 'app:chatCards.review.focusLogFood' : 'app:chatCards.review.focusNoChange',
  );
}

/**
 * Only the refused results carry these reasons, hence the Extract on status.
 */
type Refusal = Extract<TraineeChatChooseWeeklyReviewOptionResult, { status: 'refused' }>['reason'];

/**
 * not_found and invalid_option share one general line; the other reasons each have their own.
 */
const REFUSALS = {
  stale: 'app:chatCards.review.refusedStale',
  expired: 'app:chatCards.review.refusedExpired',
  day_passed: 'app:chatCards.review.refusedDayPassed',
  already_chosen: 'app:chatCards.review.refusedAlreadyChosen',
  not_found: 'app:chatCards.review.refusedFailed',
  invalid_option: 'app:chatCards.review.refusedFailed',
} as const;

/**
 * Takes only reasons of the contract, so each lookup finds a key and the result is a sentence,
 * never empty-handed.
 */
export const refusalLine = (reason: Refusal): string => t(REFUSALS[reason]);
