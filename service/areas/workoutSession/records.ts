import type { PrescribedExercise } from '@/contracts/exercises/prescription';
import type {
  WorkoutSessionAddExerciseInput,
  WorkoutSessionLogSetInput,
} from '@/contracts/workoutSession/inputs';
import type {
  SummaryNoteOption,
  WorkoutSessionExercise,
  WorkoutSessionView,
} from '@/contracts/workoutSession/records';
import type { Performed } from './slots';

/** A workout, running or finished, and what the service keeps of it besides. */
export type Workout = {
  session: WorkoutSessionView;
  /** By the id of a set, the exercise that it was done as, where another one has come to its slot since. */
  doneAs: Record<string, Performed>;
  /** By slot, what was proposed for the sets of its planned exercise: they count again once that is back. */
  proposed: Record<string, WorkoutSessionExercise['rowDefaults']>;
  /** By slot, the repetitions that the programme asked for. */
  asked: Record<string, PrescribedExercise['repRange'] | undefined>;
  /** The calendar day on which it began. */
  localDate: string;
  /** Begun as the lighter form of its session, which says nothing of the loads that are usual. */
  isLighter?: boolean;
  /** Done while the trainee was to train gently. */
  isGentle?: boolean;
  /** By the keys of its exercises, the next loads that the trainee has agreed to after it. */
  nextLoads?: Record<string, number>;
  /** The key of the command that started it. */
  startedBy: string;
  /** What was logged and added, by the keys of the commands. */
  logged: Record<string, WorkoutSessionLogSetInput>;
  added: Record<string, WorkoutSessionAddExerciseInput>;
  note: { option: SummaryNoteOption | null; sessionExerciseId: string | null; text: string } | null;
};
