import type { WorkoutSessionExercise, WorkoutSessionView } from '@/contracts/workoutSession/records';
import { hapticNotification } from '@/platform/haptics';
import { createSharedState } from '@/platform/sharedState';
import { withoutSentDraft } from '../kept/localRows';
import { writeSessionDrafts } from '../kept/sessionDrafts';
import { setRowKey } from '../sets/rowKeys';
import { type HeldFailure, heldFailure, heldThrough, withValuesBack, writesOf } from './heldFailure';
import type { createOutbox } from './outbox';
import { endRestOf } from './restBinding';
import type { createUnsavedSets } from './unsavedSets';
import { isOn } from './workoutWrites';
import type { BringingWrite, SetWrite, WorkoutWrite } from './writeRecords';

interface Workout {
  /** As it stands on the screen. */
  shown: () => WorkoutSessionView | null;
  /** As the service last told it. */
  toldSlot: (slotId: string) => WorkoutSessionExercise | undefined;
  outbox: ReturnType<typeof createOutbox>;
  unsaved: ReturnType<typeof createUnsavedSets>;
  sendOnceMore: (writes: readonly WorkoutWrite[]) => void;
  changed: () => void;
}

/** Sets that the service refused: each waits on its row until it is sent again, or its workout is over. */
export function createHeldSets({ shown, toldSlot, outbox, unsaved, sendOnceMore, changed }: Workout) {
  const failures = createSharedState<readonly HeldFailure[]>([]);

  function letGo(isOver: (held: HeldFailure) => boolean): readonly HeldFailure[] {
    const all = failures.get();
    const over = all.filter(isOver);
    if (over.length > 0) failures.set(all.filter((held) => !over.includes(held)));
    return over;
  }

  /** Of a workout that is over: what was lost is sent again, and the trainee hears of what was refused. */
  function settleHeld(isOver: (held: HeldFailure) => boolean) {
    const over = letGo(isOver);
    if (over.length === 0) return;
    sendHeld(over.filter(({ isLost }) => isLost));
    unsaved.tell(over.filter(({ isLost, write }) => !isLost && write.filed).length);
    changed();
  }

  function sendHeld(held: readonly HeldFailure[]) {
    for (const { write } of held) takeValuesOff(write);
    sendOnceMore(writesOf(held));
  }

  /** Of a set that isn't held any more. */
  function takeValuesOff({ sessionId, setId }: SetWrite) {
    writeSessionDrafts(sessionId, (local) => withoutSentDraft(local, setId));
  }

  /** What was done to an exercise goes with it, but for its sets: the trainee can send them again together. */
  function holdSetsOn(bringing: BringingWrite, error: unknown) {
    const done = outbox.waiting().filter((write) => isOn(write, bringing));
    outbox.drop((write) => done.includes(write));
    if (done.some(({ kind }) => kind === 'remove')) return;
    for (const write of done) if (write.kind === 'set' && write.filed) holdSet(write, error, bringing);
  }

  function holdSet(write: SetWrite, error: unknown, bringing?: BringingWrite) {
    const session = shown();
    const swap = outbox
      .waiting()
      .findLast((one) => one.kind === 'swap' && one.input.sessionExerciseId === write.slotId);
    const refusedSet = heldFailure(session, write, error, bringing);
    const held = swap?.kind === 'swap' ? heldThrough(swap, refusedSet, toldSlot(write.slotId)) : refusedSet;
    if (session?.id !== write.sessionId) {
      if (write.filed) unsaved.add(held);
      return;
    }
    hapticNotification('warning');
    writeSessionDrafts(write.sessionId, (local) => withValuesBack(local, held));
    failures.set([...failures.get(), held]);
    if (held.operation === 'log') endRestOf(setRowKey(write.setId));
  }

  return { failures, letGo, sendHeld, settleHeld, takeValuesOff, holdSet, holdSetsOn };
}
