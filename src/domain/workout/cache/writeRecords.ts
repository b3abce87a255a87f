import type { ExerciseMetadata, WorkoutSetKind } from '@/contracts/exercises/prescription';
import type { SlotAim } from '@/contracts/workoutSession/aimAfterSwap';
import type {
  WorkoutSessionAddExerciseInput,
  WorkoutSessionDeclarationInput,
  WorkoutSessionEditExercisesInput,
  WorkoutSessionRemoveExerciseInput,
  WorkoutSessionReorderExercisesInput,
  WorkoutSessionStartInput,
  WorkoutSessionSwapInput,
} from '@/contracts/workoutSession/inputs';
import type { EffortRatingSource, SummaryNoteOption } from '@/contracts/workoutSession/records';

/** What this phone can tell of an exercise that comes into the workout. */
export interface KnownExercise {
  metadata: ExerciseMetadata | null;
  aim: Partial<SlotAim>;
}

/** What one set should end up as, however often that changes before the service hears of it. */
export interface SetWrite {
  kind: 'set';
  sessionId: string;
  slotId: string;
  /** The set's lasting id; a new set is logged under it. */
  setId: string;
  /** Logged on this phone, so it may not have reached the service yet. */
  isNew: boolean;
  /** Whether the set should be there at all. */
  filed: boolean;
  setKind: WorkoutSetKind;
  /** Seconds for a timed set. */
  count: number;
  hold: boolean;
  loadKg: number;
  loggedAt: string;
}

/** Everything that the trainee does to a workout, in records that can wait on the device. */
export type WorkoutWrite =
  | SetWrite
  /** `before` names the slots that were there when the exercise was first sent; its own is the new one. */
  | { kind: 'add'; input: WorkoutSessionAddExerciseInput; known?: KnownExercise; before?: string[] }
  | { kind: 'swap'; input: WorkoutSessionSwapInput; known?: KnownExercise; at: string }
  /** `after` names another half of its superset: unless that may go, this one stays. */
  | { kind: 'remove'; input: WorkoutSessionRemoveExerciseInput; after?: string }
  | { kind: 'reorder'; input: WorkoutSessionReorderExercisesInput }
  /** Edits under one name take each other's place, as the steps of a stepper do. */
  | { kind: 'edit'; input: WorkoutSessionEditExercisesInput; name?: string }
  | { kind: 'skip'; input: WorkoutSessionDeclarationInput; at: string }
  | { kind: 'start'; input: WorkoutSessionStartInput; at: string }
  | { kind: 'resume'; input: { sessionId: string } }
  | { kind: 'finish'; input: { sessionId: string; effortRating?: number | null } }
  /** Ends a workout that is over on this phone: nobody waits for the answer. */
  | { kind: 'close'; input: { sessionId: string } }
  | {
      kind: 'rate';
      input: { sessionId: string; effortRating: number | null; effortRatingSource?: EffortRatingSource };
    }
  | {
      kind: 'note';
      input: {
        sessionId: string;
        option: SummaryNoteOption | null;
        sessionExerciseId: string | null;
        text: string;
      };
    };

/** A write that brings an exercise into the workout. */
export type BringingWrite = Extract<WorkoutWrite, { kind: 'add' | 'swap' }>;
