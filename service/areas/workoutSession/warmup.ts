import type { WarmupOfferOption } from '@/contracts/workoutSession/workoutWarmup';
import { signedIn } from '../../procedures';
import { exerciseOfKey } from '../exercises/catalogue';
import { exerciseOfId, idOf } from '../exercises/exerciseRecords';
import { setsOfLastTime } from './reading';
import { slotOf, workoutOf } from './workouts';

/** Shares of the load to come, with their repetitions. */
const RAMP = [
  { share: 0.5, reps: 8 },
  { share: 0.75, reps: 4 },
];
const STEP_KG = 2.5;

/** Lighter sets of a loaded exercise, and an easy walk before any. */
const forExercise = signedIn.workoutWarmup.forExercise.handler(({ input, context: { trainee }, errors }) => {
  const workout = workoutOf(trainee, input.sessionId, errors);
  const slot = slotOf(workout.session, input.sessionExerciseId, errors);
  const { performedExerciseId } = slot;
  const loadKg = setsOfLastTime(trainee, workout, slot)[0]?.loadKg;
  const exercise = performedExerciseId ? exerciseOfId(performedExerciseId) : undefined;
  const options: WarmupOfferOption[] = [];
  if (loadKg || exercise?.startShare) {
    const sets = RAMP.map(({ share, reps }) => ({
      reps,
      loadKg: loadKg ? Math.floor((loadKg * share) / STEP_KG) * STEP_KG : null,
    }));
    options.push({ kind: 'ramp_sets', sets });
  }
  const walk = exerciseOfKey('Brisk Walk');
  if (walk) {
    const { nameHe, equipment } = walk;
    options.push({
      kind: 'movement',
      exerciseId: idOf(walk),
      nameHe,
      note: 'חמש דקות בקצב נוח',
      equipment: [...equipment],
    });
  }
  return { options };
});

export const workoutWarmup = { forExercise };
