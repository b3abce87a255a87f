import type { TraineeApiClient } from '@/contracts/client';
import { randomUUID } from '@/platform/crypto';
import { type LocalDate, weekStartLocalDate } from '@/session/days/dates';
import { failure } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { createKeptWrites, shownIn } from '@/session/sending/keptWrites';
import { tellFailure } from '@/session/sending/tellFailure';
import { sessionObject } from '@/session/sessionObject';
import type { TextKey } from '@/texts/texts';
import { heldTraining, isTraining, trainingDay } from '../heldTrainings';
import { weekMoves } from '../week/sessionWeekdays';
import {
  changesUnderWay,
  isStillMeant,
  type MadeChange,
  type WeekChange,
  withWeekChange,
} from './changesUnderWay';

const FAILED: Record<WeekChange['kind'], TextKey> = {
  skip: 'pages:workouts.scene.skipFailed',
  unskip: 'pages:workouts.scene.unskipFailed',
  move: 'pages:workouts.lobby.moveFailed',
  unmove: 'pages:workouts.lobby.unmoveFailed',
};

const isSkip = ({ kind }: WeekChange): boolean => kind === 'skip' || kind === 'unskip';

/** What was changed of this week on its way to the service. */
export const weekChanges = sessionObject((tools) => {
  const { api, queryClient } = tools;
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

  const { write } = createKeptWrites(tools, {
    record: changesUnderWay,
    idOf: ({ id }) => id,
    thingOf: ({ weekStart, change }) =>
      `${weekStart} ${isSkip(change) ? 'skip' : 'move'} ${change.sessionIndex}`,
    // A week that is over asks for nothing.
    isDue: ({ weekStart }) => weekStart === weekStartLocalDate(today()),
    eventOf: () => 'week',
    shownIn: [
      shownIn(queryKeys.trainingRoot, (read: unknown, made: MadeChange) =>
        isTraining(read) ? withWeekChange(read, made, today()) : read,
      ),
    ],
    deliver: (made, isLeft) => ({
      async send(signal) {
        if (isLeft && !isStillMeant(made, await api.training.current({}, { signal }))) return;
        await send(api.training, made.change, today(), { signal });
      },
      standing: {
        wanted: () => wanted(made.change),
        read: (signal) => standing(made.change, signal),
      },
    }),
    refused: ({ change }) => t(FAILED[change.kind]),
  });

  /** Shows at once, on every screen; what the service refuses is taken back, and told. */
  return (change: WeekChange): void => {
    const title = heldTraining(queryClient)?.program?.sessions[change.sessionIndex]?.title;
    const made = { id: randomUUID(), weekStart: weekStartLocalDate(today()), title, change };
    write(made).catch((error: unknown) =>
      tellFailure('training', change.kind, error, t(FAILED[change.kind])),
    );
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
