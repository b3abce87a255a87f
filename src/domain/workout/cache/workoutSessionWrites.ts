import type { WorkoutSetKind } from '@/contracts/exercises/prescription';
import { WORKOUT_SESSION_MAX_SETS_PER_SLOT } from '@/contracts/workoutSession/limits';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { ROW_FIELDS } from '../sets/rowFields';
import type { WorkoutAnswer } from './sendWrite';
import type { WorkoutWrite } from './writeRecords';

type Input<Kind extends WorkoutWrite['kind']> = Extract<
  WorkoutWrite,
  { kind: Kind; input: unknown }
>['input'];

const now = () => new Date().toISOString();

/**
 * What can be done to a workout as a whole and to its exercises. Everything shows at once. The promises are for those
 * who want to hear more: they settle when the service has it, which without a connection may take long, or fail with
 * its refusal, and then the change is off the screen again.
 */
export const workoutSessionWrites = (
  put: (write: WorkoutWrite) => Promise<WorkoutAnswer>,
  current: () => WorkoutSessionView | null,
) => ({
  start: (input: Input<'start'>) => put({ kind: 'start', input, at: now() }),
  /** Goes on with a workout that was left open. */
  resume: (input: Input<'resume'>) => put({ kind: 'resume', input }),
  finish: (input: Input<'finish'>) => put({ kind: 'finish', input }),
  rate: (input: Input<'rate'>) => put({ kind: 'rate', input }),
  saveNote: (input: Input<'note'>) => put({ kind: 'note', input }),

  swap: (input: Input<'swap'>) => put({ kind: 'swap', input, at: now() }),
  skipExercise: (input: Input<'skip'>) => put({ kind: 'skip', input, at: now() }),
  removeExercise: (input: Input<'remove'>, after?: string) => put({ kind: 'remove', input, after }),
  reorderExercises: (input: Input<'reorder'>) => put({ kind: 'reorder', input }),
  /** Under a name, later edits take the place of those that still wait: the steps of a stepper are one request. */
  editExercises: (input: Input<'edit'>, name?: string) => put({ kind: 'edit', input, name }),
  async addExercises(inputs: readonly Input<'add'>[]): Promise<WorkoutAnswer | null> {
    const answers = await Promise.all(inputs.map((input) => put({ kind: 'add', input })));
    return answers.at(-1) ?? null;
  },

  /** Counts a row more or less. Answers false when the service keeps no such counts: then the phone must. */
  changeRows(
    sessionId: string,
    sessionExerciseId: string,
    kind: WorkoutSetKind,
    change: 'add' | 'unadd' | 'skip',
  ): boolean {
    const session = current();
    const slot = session?.id === sessionId && session.exercises.find(({ id }) => id === sessionExerciseId);
    if (!slot || slot.addedSets === undefined) return false;
    const field = ROW_FIELDS[kind][change === 'skip' ? 'skipped' : 'added'];
    const count = (slot[field] ?? 0) + (change === 'unadd' ? -1 : 1);
    const value = Math.min(Math.max(count, 0), WORKOUT_SESSION_MAX_SETS_PER_SLOT);
    put({
      kind: 'edit',
      name: `${field} ${sessionExerciseId}`,
      input: { sessionId, slots: [{ sessionExerciseId, [field]: value }] },
    });
    return true;
  },
});

export type WorkoutSessionWrites = ReturnType<typeof workoutSessionWrites>;
