import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { isMuscleGroup } from '@/domain/exercises/muscles';
import { randomUUID } from '@/platform/crypto';
import { errorCode } from '@/session/failures';
import { createSessionCommandKey } from './commandKey';
import { provisionalSlotId } from './provisional';
import type { BringingWrite, SetWrite } from './writeRecords';

type Addition = Extract<BringingWrite, { kind: 'add' }>;

/**
 * Another phone may remove an exercise, or a set, while somebody works on it here. Sent once more as it was, that would be
 * refused for ever: so it begins anew from what this phone holds.
 */
export function createGoneExercises() {
  const additions = new Map<string, Addition>();
  return {
    /** Compares the workout with how it was told before. */
    learn(before: WorkoutSessionView, now: WorkoutSessionView): void {
      const gone = before.exercises.filter((slot) => !now.exercises.some(({ id }) => id === slot.id));
      for (const { id, performedExerciseId: exerciseId, performedName: name, muscleGroup } of gone) {
        if (!exerciseId) continue;
        const input = {
          sessionId: now.id,
          commandKey: randomUUID(),
          target: { kind: 'catalogue', exerciseId, name } as const,
          muscleGroup: muscleGroup && isMuscleGroup(muscleGroup) ? muscleGroup : null,
        };
        additions.set(id, { kind: 'add', input });
      }
    },

    /** The set as it can be sent again after this refusal, and the exercise that it needs for that. */
    anew(write: SetWrite, refusal: unknown): { write: SetWrite; bringing?: BringingWrite } {
      if (errorCode(refusal) === 'SET_NOT_FOUND') {
        // The service takes what comes under the old key for a late repetition.
        return { write: { ...write, isNew: true, setId: createSessionCommandKey('set') } };
      }
      const bringing =
        errorCode(refusal) === 'SESSION_EXERCISE_NOT_FOUND' ? additions.get(write.slotId) : undefined;
      if (!bringing) return { write };
      const slotId = provisionalSlotId(bringing.input.commandKey);
      return { write: { ...write, slotId, isNew: true }, bringing };
    },
  };
}
