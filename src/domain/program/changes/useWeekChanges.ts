import { type QueryClient, useMutation, useQueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { Training } from '@/contracts/training/records';
import type { LocalDate } from '@/session/days/dates';
import { failure } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { oneAtATime } from '@/session/oneAtATime';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { sendAgain } from '@/session/sending/sendAgain';
import { tellFailure } from '@/session/sending/tellFailure';
import { useSession } from '@/session/useSession';
import type { TextKey } from '@/texts/texts';
import { changeHeldTrainings, heldTrainings } from '../heldTrainings';
import { withSessionMoved, withSessionSkipped, withSessionUnskipped } from './sessionPatches';

interface Moving {
  sessionIndex: number;
  /** Today. */
  localDate: LocalDate;
  /** That of the week in which the session moves. */
  weekStart: LocalDate;
}

/** What the trainee does to the sessions of a week. `back` is where an earlier move had put the session. */
type WeekChange =
  | { kind: 'skip' | 'unskip'; sessionIndex: number }
  | ({ kind: 'move'; toDay: TraineeWeekday } & Moving)
  | ({ kind: 'unmove'; back: TraineeWeekday | null } & Moving);

const FAILED: Record<WeekChange['kind'], TextKey> = {
  skip: 'pages:workouts.scene.skipFailed',
  unskip: 'pages:workouts.scene.unskipFailed',
  move: 'pages:workouts.lobby.moveFailed',
  unmove: 'pages:workouts.lobby.unmoveFailed',
};

/** An undo never overtakes what it undoes. */
const inTurn = oneAtATime();

/** Changes the week at once, on every screen, and takes back what the service refuses. */
export function useWeekChanges(): (change: WeekChange) => void {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const { mutate } = useMutation({
    mutationFn: (change: WeekChange) =>
      writeOptimistically(queryClient, {
        event: 'week',
        paint: () => paint(queryClient, change),
        send: () => inTurn(() => sendAgain((signal) => send(api.training, change, { signal }))),
      }),
    onError: (error, { kind }) => tellFailure('training', kind, error, t(FAILED[kind])),
  });
  return mutate;
}

function paint(queryClient: QueryClient, change: WeekChange) {
  const weekOf = ({ trainingHistory }: Training) => trainingHistory?.weekStartLocalDate ?? '';
  // Weeks that have gone by may be held as well; the latest is this one.
  const thisWeek = heldTrainings(queryClient).map(weekOf).sort().at(-1);
  const changed = 'weekStart' in change ? change.weekStart : thisWeek;
  changeHeldTrainings(queryClient, (training) =>
    weekOf(training) === changed ? painted(training, change) : training,
  );
}

function painted(training: Training, change: WeekChange): Training {
  const { sessionIndex } = change;
  switch (change.kind) {
    case 'skip':
      return withSessionSkipped(training, sessionIndex);
    case 'unskip':
      return withSessionUnskipped(training, sessionIndex);
    default: {
      const day = change.kind === 'move' ? change.toDay : change.back;
      return withSessionMoved(training, sessionIndex, day, change.localDate);
    }
  }
}

async function send(
  training: TraineeApiClient['training'],
  change: WeekChange,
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
      const { localDate, toDay } = change;
      const { status } = await training.moveSession({ planSessionIndex, localDate, toDay }, options);
      if (status !== 'moved') throw failure('the session was not moved', status);
      return;
    }
    case 'unmove': {
      const { localDate, back } = change;
      const toDay = back ?? undefined;
      const { status } = await training.unmoveSession({ planSessionIndex, localDate, toDay }, options);
      if (status !== 'unmoved') throw failure('the session was not moved back', status);
    }
  }
}
