import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { provisionalSlotId } from './provisional';
import { slotOf } from './workoutWrites';
import type { WorkoutWrite } from './writeRecords';

/**
 * Added exercises are shown before the service gives them an id, and the first one stands in what was done to them
 * since. It is like no other text, so it is replaced wherever it stands.
 */
export function createSlotNames() {
  const ids = new Map<string, string>();
  return {
    /** Finds what these writes have added; answers the new names. */
    learn(session: WorkoutSessionView, writes: readonly WorkoutWrite[]): [painted: string, slotId: string][] {
      const learnt = writes.flatMap((write): [string, string][] => {
        const slotId = write.kind === 'add' && slotOf(session, write);
        return slotId ? [[provisionalSlotId(write.input.commandKey), slotId]] : [];
      });
      const fresh = learnt.filter(([painted]) => !ids.has(painted));
      for (const [painted, slotId] of fresh) ids.set(painted, slotId);
      return fresh;
    },

    /** The name under which a slot was first shown, for what has to know it again. */
    firstOf: (slotId: string): string => [...ids].find(([, id]) => id === slotId)?.[0] ?? slotId,

    renamed<Write extends WorkoutWrite>(write: Write): Write {
      if (ids.size === 0) return write;
      let text = JSON.stringify(write);
      for (const [painted, slotId] of ids) text = text.replaceAll(painted, slotId);
      return JSON.parse(text);
    },
  };
}
