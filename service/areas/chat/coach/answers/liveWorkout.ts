import type { WorkoutSessionExercise, WorkoutSessionView } from '@/contracts/workoutSession/records';
import { exerciseMetadata, exerciseOfId } from '../../../exercises/exerciseRecords';
import { alternativesTo } from '../../../workoutSession/reading';
import { addSet } from '../../../workoutSession/sets';
import { liveWorkout } from '../../../workoutSession/workouts';
import type { Answer } from '../answer';
import { number } from '../wording';

// What the coach does in the middle of a workout; without one, other answers take the words.

const USUAL_SETS = 3;

/** The exercise at which the trainee stands. */
const currentSlot = ({ exercises }: WorkoutSessionView): WorkoutSessionExercise | undefined =>
  exercises.find(({ skippedAt, sets, targetSets }) => !skippedAt && sets.length < (targetSets ?? USUAL_SETS));

/** "עשיתי 10 חזרות עם 40 קילו" */
export const setDone: Answer = {
  words: ['חזרות'],
  say({ trainee, text }) {
    const session = liveWorkout(trainee)?.session;
    const slot = session && currentSlot(session);
    const [reps, loadKg = null] = (text.match(/\d+(\.\d+)?/g) ?? []).map(Number);
    const set =
      slot && reps && Number.isInteger(reps) && reps <= 100 && addSet(session, slot, { reps, loadKg });
    if (!set) return null;
    const load = loadKg === null ? '' : ` עם ${number(loadKg)} ק״ג`;
    return {
      content: `רשמתי: ${slot.performedName}, ${reps} חזרות${load}.`,
      liveWorkoutCard: {
        kind: 'set_saved',
        sessionId: session.id,
        sessionExerciseId: slot.id,
        setId: set.id,
        active: true,
        exerciseName: slot.performedName,
        setNumber: set.setIndex,
        plannedSets: slot.targetSets ?? null,
        state: 'saved',
        reps,
        loadKg,
        perDumbbell: slot.equipment.includes('dumbbell'),
      },
    };
  },
};

export const swapping: Answer = {
  words: ['להחליף', 'תפוס', 'תרגיל אחר'],
  say({ trainee }) {
    const session = liveWorkout(trainee)?.session;
    const slot = session && currentSlot(session);
    if (!slot) return null;
    const found = alternativesTo(trainee, session, slot);
    const withMedia = (alternative: { exerciseId: string }) => {
      const exercise = exerciseOfId(alternative.exerciseId);
      return exercise ? exerciseMetadata(exercise).media : null;
    };
    return {
      content:
        found.kind === 'available'
          ? `במקום **${slot.performedName}** אפשר:`
          : `ל**${slot.performedName}** אין כרגע תחליף טוב. אפשר לדלג עליו.`,
      liveWorkoutCard: {
        kind: 'swap_choice',
        sessionId: session.id,
        sessionExerciseId: slot.id,
        active: true,
        exerciseName: slot.performedName,
        swapped: slot.swappedAt !== null,
        options:
          found.kind === 'available'
            ? {
                kind: 'available',
                alternatives: found.alternatives.map((one) => ({ ...one, media: withMedia(one) })),
              }
            : found,
      },
    };
  },
};

export const finishing: Answer = {
  words: ['לסיים', 'סיימתי', 'מספיק להיום'],
  say({ trainee }) {
    const session = liveWorkout(trainee)?.session;
    if (!session) return null;
    const planned = session.exercises.flatMap(({ targetSets }) => targetSets ?? []);
    const isKnown = planned.length === session.exercises.length;
    return {
      content: 'לסיים את האימון כאן, או להמשיך?',
      liveWorkoutCard: {
        kind: 'finish_choice',
        sessionId: session.id,
        active: true,
        doneSets: session.workingSetCount,
        plannedSets: isKnown ? planned.reduce((sum, sets) => sum + sets, 0) : null,
        doneExercises: session.completedExercises,
        plannedExercises: session.plannedExercises,
      },
    };
  },
};
