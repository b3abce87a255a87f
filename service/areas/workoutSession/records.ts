import type {
  WorkoutSessionAddExerciseInput,
  WorkoutSessionLogSetInput,
} from '@/contracts/workoutSession/inputs';
import type { SummaryNoteOption, WorkoutSessionView } from '@/contracts/workoutSession/records';

/** A workout, running or finished, and what the service keeps of it besides. */
export type Workout = {
  session: WorkoutSessionView;
  /** The calendar day on which it began. */
  localDate: string;
  /** The key of the command that started it. */
  startedBy: string;
  /** What was logged and added, by the keys of the commands. */
  logged: Record<string, WorkoutSessionLogSetInput>;
  added: Record<string, WorkoutSessionAddExerciseInput>;
  note: { option: SummaryNoteOption | null; sessionExerciseId: string | null; text: string } | null;
};
