import type { TraineeApiClient } from '@/contracts/client';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { Training } from '@/contracts/training/records';
import { randomUUID } from '@/platform/crypto';
import { type LocalDate, weekStartLocalDate } from '@/session/days/dates';
import { failure } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { keptList } from '@/session/keptState';
import { happened } from '@/session/query/events';
import { createKeptWrites } from '@/session/sending/keptWrites';
import type { Standing } from '@/session/sending/lateArrivals';
import { createSaveLine } from '@/session/sending/saveLine';
import { sessionObject } from '@/session/sessionObject';
import type { TextKey } from '@/texts/texts';
import { heldTraining, shownInTrainings, trainingDay } from '../heldTrainings';
import { weekMoves } from '../week/sessionWeekdays';
import { withSessionMoved, withSessionSkipped, withSessionUnskipped } from './sessionPatches';

/** What the trainee does to the sessions of a week. `back` is where an earlier move had put the session. */
export type WeekChange = { sessionIndex: number } & (
  | { kind: 'skip' | 'unskip' }
  | { kind: 'move'; toDay: TraineeWeekday }
  | { kind: 'unmove'; back: TraineeWeekday | null }
);

interface OfWeek {
  weekStart: LocalDate;
  change: WeekChange;
}

interface MadeChange extends OfWeek {
  id: string;
  /** That of the session. */
  title: string | undefined;
}

const FAILED: Record<WeekChange['kind'], TextKey> = {
  skip: 'pages:workouts.scene.skipFailed',
  unskip: 'pages:workouts.scene.unskipFailed',
  move: 'pages:workouts.lobby.moveFailed',
  unmove: 'pages:workouts.lobby.unmoveFailed',
};

const isSkip = ({ kind }: WeekChange): boolean => kind === 'skip' || kind === 'unskip';

/** The last change of the same thing counts. */
const thingOf = ({ weekStart, change }: OfWeek): string =>
  `${weekStart} ${isSkip(change) ? 'skip' : 'move'} ${change.sessionIndex}`;

/** Another phone may have brought another programme since. */
const isStillMeant = ({ title, change }: MadeChange, { program }: Training): boolean =>
  program?.sessions[change.sessionIndex]?.title === title;

const keptChanges = keptList<MadeChange>('weekChanges', { id: '', weekStart: '', change: { kind: '' } });

/** All that gives a session its day goes out in one line: side by side, an earlier press could hide or undo a later one. */
export const weekLine = sessionObject((tools) => {
  const { api, queryClient } = tools;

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

  return {
    inLine: createSaveLine(tools),
    standingOf: (made: OfWeek, before: readonly OfWeek[] = []): Standing => ({
      record: thingOf(made),
      wanted: () => wanted(made.change),
      before: before.map(({ change }) => wanted(change)),
      read: (signal) => standing(made.change, signal),
      onRestored: () => happened(queryClient, 'week'),
    }),
  };
});

/** What was changed of this week on its way to the service: it shows at once, on every screen. */
export const weekChanges = sessionObject((tools) => {
  const { api, queryClient, objectOf } = tools;
  const { inLine, standingOf } = objectOf(weekLine);
  const today = () => trainingDay(queryClient);

  const write = createKeptWrites(tools, {
    record: keptChanges,
    thingOf,
    // A week that is over asks for nothing.
    isDue: ({ weekStart }) => weekStart === weekStartLocalDate(today()),
    eventOf: () => 'week',
    places: [shownInTrainings((training, made: MadeChange) => withChange(training, made, today()))],
    send(made, isLeft, before) {
      const { change } = made;
      async function call(signal: AbortSignal) {
        if (isLeft && !isStillMeant(made, await api.training.current({}, { signal }))) return;
        await send(api.training, change, today(), { signal });
      }
      return inLine(thingOf(made), call, { standing: standingOf(made, before) });
    },
    failed: ({ change }) => t(FAILED[change.kind]),
  });

  return (change: WeekChange): void => {
    const title = heldTraining(queryClient)?.program?.sessions[change.sessionIndex]?.title;
    write({ id: randomUUID(), weekStart: weekStartLocalDate(today()), title, change });
  };
});

/** The training with the change, if it tells of that week and session. */
function withChange(training: Training, made: MadeChange, today: LocalDate): Training {
  const { change, weekStart } = made;
  const { sessionIndex } = change;
  const isItsWeek = training.trainingHistory?.weekStartLocalDate === weekStart;
  if (!isItsWeek || !isStillMeant(made, training)) return training;
  switch (change.kind) {
    case 'skip':
      return withSessionSkipped(training, sessionIndex);
    case 'unskip':
      return withSessionUnskipped(training, sessionIndex);
    case 'move':
      return withSessionMoved(training, sessionIndex, change.toDay, today);
    case 'unmove':
      return withSessionMoved(training, sessionIndex, change.back, today);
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
