import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { TraineeApiClient } from '@/contracts/client';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { Training } from '@/contracts/training/records';
import { randomUUID } from '@/platform/crypto';
import { deviceToday, type LocalDate, weekStartLocalDate } from '@/session/days/dates';
import { phoneTimeZone } from '@/session/days/phoneTimeZone';
import { failure } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { isRecord } from '@/session/isRecord';
import { keptState } from '@/session/keptState';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { createSaveLine } from '@/session/sending/saveLine';
import { heedFailure, tellFailure } from '@/session/sending/tellFailure';
import { createUnderWay } from '@/session/sending/underWay';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import { sessionObject } from '@/session/sessionObject';
import type { TextKey } from '@/texts/texts';
import { changeHeldTrainings, heldTrainings } from '../heldTrainings';
import { weekMoves } from '../week/sessionWeekdays';
import { withSessionMoved, withSessionSkipped, withSessionUnskipped } from './sessionPatches';

/** What the trainee does to the sessions of a week. `back` is where an earlier move had put the session. */
export type WeekChange = { sessionIndex: number } & (
  | { kind: 'skip' | 'unskip' }
  | { kind: 'move'; toDay: TraineeWeekday }
  | { kind: 'unmove'; back: TraineeWeekday | null }
);

interface MadeChange {
  id: string;
  weekStart: LocalDate;
  /** That of the session. */
  title: string | undefined;
  change: WeekChange;
}

const isMadeChange = (value: unknown): value is MadeChange =>
  isRecord(value) && typeof value.id === 'string' && isRecord(value.change);

const keptChanges = keptState<readonly MadeChange[]>('weekChanges', {
  initial: [],
  parse: (stored) => (Array.isArray(stored) ? stored.filter(isMadeChange) : null),
});

const FAILED: Record<WeekChange['kind'], TextKey> = {
  skip: 'pages:workouts.scene.skipFailed',
  unskip: 'pages:workouts.scene.unskipFailed',
  move: 'pages:workouts.lobby.moveFailed',
  unmove: 'pages:workouts.lobby.unmoveFailed',
};

const isSkip = ({ kind }: WeekChange): boolean => kind === 'skip' || kind === 'unskip';

/** What was changed of this week on its way to the service. It was told as done, so it outlives the app. */
export const weekChanges = sessionObject((tools) => {
  const { api, queryClient } = tools;
  const line = createSaveLine(tools);
  const today = (): LocalDate =>
    deviceToday(queryClient.getQueryData<TraineeBootstrap>(queryKeys.bootstrap)?.timezone ?? phoneTimeZone());

  /** Whether the session is skipped, or the day to which it has moved. */
  async function standing(change: WeekChange, signal: AbortSignal) {
    const { program, trainingHistory } = await api.training.current({}, { signal });
    const { sessionIndex } = change;
    if (isSkip(change)) return program?.sessions[sessionIndex]?.completion.state === 'skipped';
    return weekMoves(trainingHistory).find((move) => move.sessionIndex === sessionIndex)?.weekday ?? null;
  }
  function wanted(change: WeekChange) {
    if (change.kind === 'move') return change.toDay;
    return change.kind === 'unmove' ? change.back : change.kind === 'skip';
  }

  /** Another phone may have brought another programme since. */
  async function isStillMeant({ title, change }: MadeChange, signal: AbortSignal): Promise<boolean> {
    const { program } = await api.training.current({}, { signal });
    return program?.sessions[change.sessionIndex]?.title === title;
  }

  const make = (made: MadeChange, { isLeft = false } = {}): Promise<unknown> => {
    const { change, weekStart } = made;
    return writeOptimistically(queryClient, {
      event: 'week',
      paint: () =>
        changeHeldTrainings(queryClient, (training) =>
          training.trainingHistory?.weekStartLocalDate === weekStart
            ? painted(training, change, today())
            : training,
        ),
      send: () =>
        underWay.send(made, () =>
          line(
            `${isSkip(change) ? 'skip' : 'move'} ${change.sessionIndex}`,
            async (signal) => {
              if (isLeft && !(await isStillMeant(made, signal))) return;
              await send(api.training, change, today(), { signal });
            },
            {
              standing: {
                wanted: () => wanted(change),
                read: (signal) => standing(change, signal),
                onRestored: () => happened(queryClient, 'week'),
              },
            },
          ),
        ),
    });
  };
  const tell = (error: unknown, { kind }: WeekChange) =>
    tellFailure('training', kind, error, t(FAILED[kind]));

  const underWay = createUnderWay(tools, {
    record: keptChanges,
    idOf: ({ id }) => id,
    isDue: ({ weekStart }) => weekStart === weekStartLocalDate(today()),
    takeUp: (made) =>
      void make(made, { isLeft: true }).catch((error: unknown) => {
        if (mayStillGoThrough(error)) heedFailure('training', made.change.kind, error);
        else tell(error, made.change);
      }),
  });
  underWay.takeUpAll();

  /** Shows at once, on every screen; what the service refuses is taken back, and told. */
  return (change: WeekChange): void => {
    const title = heldTrainings(queryClient)[0]?.program?.sessions[change.sessionIndex]?.title;
    const made = { id: randomUUID(), weekStart: weekStartLocalDate(today()), title, change };
    make(made).catch((error: unknown) => tell(error, change));
  };
});

function painted(training: Training, change: WeekChange, today: LocalDate): Training {
  const { sessionIndex } = change;
  switch (change.kind) {
    case 'skip':
      return withSessionSkipped(training, sessionIndex);
    case 'unskip':
      return withSessionUnskipped(training, sessionIndex);
    default:
      return withSessionMoved(
        training,
        sessionIndex,
        change.kind === 'move' ? change.toDay : change.back,
        today,
      );
  }
}

async function send(
  training: TraineeApiClient['training'],
  change: WeekChange,
  localDate: LocalDate,
  options: { signal: AbortSignal },
): Promise<void> {
  const { sessionIndex: planSessionIndex } = change;
  switch (change.kind) {
    case 'skip':
      await training.skipSession({ planSessionIndex }, options);
      return;
    case 'unskip':
      await training.unskipSession({ planSessionIndex }, options);
      return;
    case 'move': {
      const { toDay } = change;
      const { status } = await training.moveSession({ planSessionIndex, localDate, toDay }, options);
      if (status !== 'moved') throw failure('the session was not moved', status);
      return;
    }
    case 'unmove': {
      const toDay = change.back ?? undefined;
      const { status } = await training.unmoveSession({ planSessionIndex, localDate, toDay }, options);
      if (status !== 'unmoved') throw failure('the session was not moved back', status);
    }
  }
}
