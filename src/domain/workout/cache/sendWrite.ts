import type { TraineeApiClient } from '@/contracts/client';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { failure } from '@/session/failures';
import { wireCount } from '../sets/sessionRow';
import { findSet } from './workoutWrites';
import type { SetWrite, WorkoutWrite } from './writeRecords';

export type WorkoutAnswer = { session: WorkoutSessionView };

type Api = TraineeApiClient['workoutSession'];
type Options = { signal: AbortSignal };

/** Carries a write out; `told` is the workout as the service last told it. */
export async function sendWrite(
  api: Api,
  write: WorkoutWrite,
  told: WorkoutSessionView | null,
  options: Options,
): Promise<WorkoutAnswer> {
  switch (write.kind) {
    case 'set':
      return sendSet(api, write, told, options);
    case 'add':
      return api.addExercise(write.input, options);
    case 'swap':
      return api.swap(write.input, options);
    case 'remove':
      return api.removeExercise(write.input, options);
    case 'reorder':
      return api.reorderExercises(write.input, options);
    case 'edit':
      return api.editExercises(write.input, options);
    case 'skip':
      return api.skipExercise(write.input, options);
    case 'start':
      return api.start(write.input, options);
    case 'resume':
      return api.resumePartial(write.input, options);
    case 'finish':
    case 'close':
      return finish(api, write.input, options);
    case 'rate':
      return api.rate(write.input, options);
    case 'note':
      return api.saveNote(write.input, options);
  }
}

async function sendSet(api: Api, write: SetWrite, told: WorkoutSessionView | null, options: Options) {
  const { sessionId, loadKg, setKind } = write;
  const setId = findSet(told, write)?.id;
  const isToLog = write.filed && write.isNew;
  // Only its workout tells the id by which the service knows a set.
  if (!isToLog && told?.id !== sessionId) throw failure('the workout isn’t running', 'SESSION_NOT_LIVE');
  if (!isToLog && !setId) throw failure('the set is gone', 'SET_NOT_FOUND');
  const values = { ...wireCount(write.count, write.hold), loadKg };
  if (setId) {
    return write.filed
      ? api.editSet({ sessionId, setId, ...values }, options)
      : api.deleteSet({ sessionId, setId }, options);
  }
  const { setId: commandKey, slotId: sessionExerciseId } = write;
  return api.logSet({ sessionId, commandKey, sessionExerciseId, setKind, ...values }, options);
}

async function finish(api: Api, input: Parameters<Api['finish']>[0], options: Options) {
  try {
    return await api.finish(input, options);
  } catch (error) {
    // It may have ended all the same: on another device, or by a request whose answer was lost.
    const answer = await api.get({ sessionId: input.sessionId }, options);
    const { status, reasonConfirmed } = answer.session;
    if (status === 'in_progress') throw error;
    // Or the service took it for one that was left open.
    return reasonConfirmed ? answer : await api.confirmPartial({ sessionId: input.sessionId }, options);
  }
}
