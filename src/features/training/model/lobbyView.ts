import type { SessionCompletionState, Training } from '@/contracts/training/records';
import { hasTrainedOn } from '@/domain/program/trainingAttempts';
import { freeDayTitle, isSkippedToday } from '@/domain/program/week/restDay';
import { type LobbyWeekDay, lobbyWeek } from '@/domain/program/week/weekDays';
import type { WorkoutWeekView } from '@/domain/program/week/weekView';
import type { HealthDay } from '@/domain/walks/useHealthDay';
import type { LobbyLeftOpen } from '@/domain/workout/leftOpen/leftOpenView';
import type { LiveScene } from '@/domain/workout/live/liveScene';
import { type LobbyLiveRecord, lobbyLive } from '@/domain/workout/live/lobbyLive';
import { isolateName } from '@/session/format';
import { t } from '@/session/i18n/t';
import { type LobbyActions, lobbyActions } from './lobbyActions';
import { type LobbyLogEntry, lobbyLog } from './lobbyLog';
import type { SceneKind } from './sceneKind';

/** A week's record with what its page shows. */
export interface TrainingWeekRecord {
  training: Training;
  view: WorkoutWeekView;
}

export interface RunningWorkout {
  title: string;
  startedAt: string;
  scene: LiveScene;
}

/** All that the training tab shows. */
export interface WorkoutLobbyView extends LobbyActions {
  /** The day in a line. */
  head: string;
  art: 'workout' | 'done' | 'rest';
  log: LobbyLogEntry[];
  /** Those of the shown week. */
  week: LobbyWeekDay[];
  weekHead: string;
  weekRange: string;
  isCurrentWeek: boolean;
  /** Another week is on its way; until then `week` is the current one. */
  weekLoading: boolean;
  /** Those of the current week, whichever is shown. */
  thisWeek: LobbyWeekDay[];
  live: (Pick<RunningWorkout, 'title' | 'startedAt'> & LobbyLiveRecord) | null;
  leftOpen: LobbyLeftOpen | null;
}

interface LobbySources {
  /** The current week. */
  today: TrainingWeekRecord;
  kind: SceneKind;
  /** Another week that the trainee looks at. */
  shown: TrainingWeekRecord | 'loading' | null;
  health: HealthDay;
  live: RunningWorkout | null;
  leftOpen: LobbyLeftOpen | null;
  timeZone: string;
  shortHidden: (index: number) => boolean;
  /** The account is on a safety hold: nothing is recommended, but who wants to train can. */
  isHeld?: boolean;
}

export function buildWorkoutLobbyView(sources: LobbySources): WorkoutLobbyView {
  const { today, kind, shown, health, live, timeZone, shortHidden, isHeld } = sources;
  const { training, view } = today;
  const leftOpen = live ? null : sources.leftOpen;
  const current = lobbyWeek(training, view, training.localDate, timeZone, health.walkMinutes);
  const log = lobbyLog({ view, training, health, timeZone });
  const actions =
    live || leftOpen
      ? { lead: null, others: [] }
      : lobbyActions({
          kind,
          view,
          training,
          walkedMinutes: health.walkMinutes,
          shortHidden,
          week: current.week,
          trainedToday: hasTrainedOn(training.trainingHistory, training.localDate, timeZone),
        });
  const ways = isHeld ? { lead: null, others: [actions.lead ?? [], actions.others].flat() } : actions;
  const other = shown === 'loading' ? null : shown;
  return {
    ...ways,
    ...(other ? lobbyWeek(other.training, other.view, training.localDate, timeZone) : current),
    weekLoading: shown === 'loading',
    thisWeek: current.week,
    log,
    head: live?.title ?? leftOpen?.title ?? headOf(today, kind, health.walkMinutes > 0),
    art: live || leftOpen ? 'workout' : artOf(view, kind),
    live: live && { title: live.title, startedAt: live.startedAt, ...lobbyLive(live.scene) },
    leftOpen,
  };
}

/** Who trained part of a session that the programme no longer has can't go on with it. */
const hasTrained = ({ doneToday }: WorkoutWeekView): boolean =>
  doneToday?.completion === 'completed' || doneToday?.index === null;

const SETTLED: readonly SessionCompletionState[] = ['completed', 'completed_partial', 'skipped'];

function headOf({ training, view }: TrainingWeekRecord, kind: SceneKind, hasWalked: boolean): string {
  const { doneToday, nextSession, sessions } = view;
  if (hasTrained(view)) {
    return hasWalked ? t('pages:workouts.lobby.headFullDay') : t('pages:workouts.scene.walkWhyTrained');
  }
  const todays = doneToday ?? (kind === 'training' ? nextSession : null);
  if (todays) return t('pages:workouts.lobby.headToday', { title: isolateName(todays.title) });

  const planned = sessions.filter(({ index }) => index !== null);
  if (planned.length === 0) return t('pages:workouts.lobby.headNoPlan');
  const isClosed = planned.every(({ completion }) => SETTLED.includes(completion));
  // Who has skipped everything has finished nothing.
  const isFinished = isClosed && planned.some(({ completion }) => completion !== 'skipped');
  return isFinished && !isSkippedToday(training)
    ? t('pages:workouts.lobby.headWeekClosed')
    : freeDayTitle(training);
}

function artOf(view: WorkoutWeekView, kind: SceneKind): WorkoutLobbyView['art'] {
  if (hasTrained(view)) return 'done';
  return view.doneToday || kind === 'training' ? 'workout' : 'rest';
}
