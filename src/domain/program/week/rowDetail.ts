/*
 * Picks the text that says what became of a session: the week shown chooses one of two tables, and
 * the session's completion state chooses the key in it. The tables hold keys, so translation
 * happens at the call.
 */
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';
import type { PlanSession } from '../planSession';

type State = PlanSession['completion']['state'];

const THIS_WEEK: Partial<Record<State, TextKey>> = {
  completed: 'pages:workouts.doneDetail',
  completed_partial: 'pages:workouts.donePartialDetail',
  in_progress: 'pages:workouts.openDetail',
  unknown: 'pages:workouts.unknownDetail',
  skipped: 'pages:workouts.skippedDetail',
};

const PAST_WEEK: typeof THIS_WEEK = {
  completed: 'pages:workouts.pastWeekDoneDetail',
  completed_partial: 'pages:workouts.pastWeekDonePartialDetail',
  in_progress: 'pages:workouts.pastWeekOpenDetail',
  unknown: 'pages:workouts.unknownDetail',
  skipped: 'pages:workouts.pastWeekSkippedDetail',
};

/** What became of a session in the week it is shown in; null while nothing has. */
export function rowDetail({ completion }: PlanSession, currentWeek: boolean): string | null {
  // A state that is in neither table, such as not_started, gives undefined here and so ends as
  // null.
  const key = (currentWeek ? THIS_WEEK : PAST_WEEK)[completion.state];
  return key ? t(key) : null;
}
