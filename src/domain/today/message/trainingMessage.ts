/*
 * Builds the coach's sentence on today's training. The state picks a kind of message, the kind and
 * the title pick the text, and a second sentence follows when there were extra workouts. A day
 * without a kind gets no sentence at all, even if there were extras.
 */
import type { TrainingToday } from '@/contracts/training/records';
import { isolateName } from '@/session/format';
import { t } from '@/session/i18n/t';

interface ExtraWorkouts {
  all: number;
  /** Those of them that the phone's health store told of. */
  health: number;
}

const NO_EXTRAS: ExtraWorkouts = { all: 0, health: 0 };

function messageKind(
  { state, sessionIndex }: TrainingToday,
  goesOn: boolean,
):
  | 'planned'
  | 'in_progress'
  | 'completed'
  | 'completedWithLive'
  | 'completed_partial'
  | 'partialRecorded'
  | null {
  // These states have no text of their own, and leaving them out here narrows `state` to those
  // that do.
  if (state === 'unavailable' || state === 'rest' || state === 'unplanned') return null;
  if (state === 'completed' && goesOn) return 'completedWithLive';
  // A partial workout without a place in the programme has no planned rest to speak of.
  return state === 'completed_partial' && sessionIndex === null ? 'partialRecorded' : state;
}

/** What the coach says of today's training; nothing on a day without any. */
export function trainingTodayMessage(
  today: TrainingToday | undefined,
  live = false,
  extras: ExtraWorkouts = NO_EXTRAS,
): string | undefined {
  // An extra workout counts like a running one: the day goes on after the planned training.
  const kind = today && messageKind(today, live || extras.all > 0);
  if (!kind) return undefined;
  // A title of nothing but spaces takes the untitled text.
  const title = today.title?.trim();
  const line = title
    ? t(`today:trainingState.${kind}`, { title: isolateName(title) })
    : t(`today:trainingState.untitled.${kind}`);
  return extras.all > 0 ? `${line} ${extrasLine(extras)}` : line;
}

function extrasLine({ all, health }: ExtraWorkouts): string {
  if (health === 0) return t(all === 1 ? 'today:trainingState.extraOne' : 'today:trainingState.extraMany');
  // With 2 of 2 from the phone this sentence fits; with 1 of 3 the mixed one below does.
  if (health >= all) {
    return t(all === 1 ? 'today:trainingState.healthExtraOne' : 'today:trainingState.healthExtraMany');
  }
  return t(health === 1 ? 'today:trainingState.mixedExtraOne' : 'today:trainingState.mixedExtraMany');
}
