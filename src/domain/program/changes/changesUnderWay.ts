import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { Training } from '@/contracts/training/records';
import type { LocalDate } from '@/session/days/dates';
import { isRecord } from '@/session/isRecord';
import { keptList } from '@/session/keptState';
import { withSessionMoved, withSessionSkipped, withSessionUnskipped } from './sessionPatches';

/** What the trainee does to the sessions of a week. `back` is where an earlier move had put the session. */
export type WeekChange = { sessionIndex: number } & (
  | { kind: 'skip' | 'unskip' }
  | { kind: 'move'; toDay: TraineeWeekday }
  | { kind: 'unmove'; back: TraineeWeekday | null }
);

export interface MadeChange {
  id: string;
  weekStart: LocalDate;
  /** That of the session; an earlier build kept none. */
  title: string | undefined;
  change: WeekChange;
}

/** What is changed of a week, until the service has answered. */
export const changesUnderWay = keptList(
  'weekChanges',
  (value): value is MadeChange => isRecord(value) && typeof value.id === 'string' && isRecord(value.change),
);

/** Another phone may have brought another programme since. */
export const isStillMeant = ({ title, change }: MadeChange, { program }: Training): boolean =>
  title === undefined || program?.sessions[change.sessionIndex]?.title === title;

/** The training with the change, if it tells of that week and session. */
export function withWeekChange(training: Training, made: MadeChange, today: LocalDate): Training {
  const { change, weekStart } = made;
  const { sessionIndex } = change;
  const isItsWeek = training.trainingHistory?.weekStartLocalDate === weekStart;
  if (!isItsWeek || !isStillMeant(made, training)) return training;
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

/** What the service tells, with the changes that it may not have heard of. */
export const withWeekChangesUnderWay = (training: Training): Training =>
  changesUnderWay
    .get()
    .value.reduce((told, made) => withWeekChange(told, made, training.localDate), training);
