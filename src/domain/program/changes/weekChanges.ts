import type { TraineeApiClient } from '@/contracts/client';
import { randomUUID } from '@/platform/crypto';
import { type LocalDate, weekStartLocalDate } from '@/session/days/dates';
import { failure } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { createSaveLine } from '@/session/sending/saveLine';
import { heedFailure, tellFailure } from '@/session/sending/tellFailure';
import { createUnderWay } from '@/session/sending/underWay';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import { sessionObject } from '@/session/sessionObject';
import type { TextKey } from '@/texts/texts';
import { changeHeldTrainings, heldTraining, trainingDay } from '../heldTrainings';
import { weekMoves } from '../week/sessionWeekdays';
import {
  changesUnderWay,
  isStillMeant,
  type MadeChange,
  type WeekChange,
  withWeekChange,
  withWeekChangesUnderWay,
} from './changesUnderWay';

const FAILED: Record<WeekChange['kind'], TextKey> = {
  skip: 'pages:workouts.scene.skipFailed',
  unskip: 'pages:workouts.scene.unskipFailed',
  move: 'pages:workouts.lobby.moveFailed',
  unmove: 'pages:workouts.lobby.unmoveFailed',
};

const isSkip = ({ kind }: WeekChange): boolean => kind === 'skip' || kind === 'unskip';
const thingOf = (change: WeekChange) => `${isSkip(change) ? 'skip' : 'move'} ${change.sessionIndex}`;

/** What was changed of this week on its way to the service. It was told as done, so it outlives the app. */
export const weekChanges = sessionObject((tools) => {
  const { api, queryClient } = tools;
  const line = createSaveLine(tools);
  const today = () => trainingDay(queryClient);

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

  const make = (made: MadeChange, { isLeft = false } = {}): Promise<unknown> => {
    const { change } = made;
    return writeOptimistically(queryClient, {
      event: 'week',
      paint: () => changeHeldTrainings(queryClient, (training) => withWeekChange(training, made, today())),
      send: () =>
        underWay.send(made, () =>
          line(
            thingOf(change),
            async (signal) => {
              if (isLeft && !isStillMeant(made, await api.training.current({}, { signal }))) return;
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
    record: changesUnderWay,
    idOf: ({ id }) => id,
    thingOf: ({ weekStart, change }) => `${weekStart} ${thingOf(change)}`,
    // A week that is over asks for nothing.
    isDue: ({ weekStart }) => weekStart === weekStartLocalDate(today()),
    takeUp: (made) =>
      void make(made, { isLeft: true }).catch((error: unknown) => {
        if (!mayStillGoThrough(error)) tell(error, made.change);
        else if (heedFailure('training', made.change.kind, error))
          changeHeldTrainings(queryClient, withWeekChangesUnderWay);
      }),
  });
  underWay.takeUpAll();

  /** Shows at once, on every screen; what the service refuses is taken back, and told. */
  return (change: WeekChange): void => {
    const title = heldTraining(queryClient)?.program?.sessions[change.sessionIndex]?.title;
    const made = { id: randomUUID(), weekStart: weekStartLocalDate(today()), title, change };
    make(made).catch((error: unknown) => tell(error, change));
  };
});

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
