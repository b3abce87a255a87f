import { hashKey, type QueryCacheNotifyEvent } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { PlanEditResult } from '@/contracts/training/planEdit';
import { randomUUID } from '@/platform/crypto';
import { errorCode, failure } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { oneAtATime } from '@/session/oneAtATime';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { LATEST_MS } from '@/session/sending/lateArrivals';
import { sendAgain } from '@/session/sending/sendAgain';
import { heedFailure, tellFailure } from '@/session/sending/tellFailure';
import { createUnderWay } from '@/session/sending/underWay';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import { onceWorkoutTold } from '@/session/sending/workoutTold';
import { sessionObject } from '@/session/sessionObject';
import { changeHeldTrainings } from '../heldTrainings';
import { editsUnderWay, type KeptEdit, type PlanEdit, withEdit, withEditsUnderWay } from './editsUnderWay';
import { isPlanChangeMade, placeOfSession, planEditOf } from './planChange';
import { PLAN_EDIT_REJECTED, planEditRefusal } from './planEditCopy';

export type SavedEdit = Pick<Extract<PlanEditResult, { status: 'saved' }>, 'planId' | 'advisories'>;

/** For the look before a change is sent: that may be given up at any time. */
const LOOK_MS = 8000;

/** A service that still stumbles over a change after this time never takes it, and would hold up all later ones. */
const LONGEST_KEPT_MS = 7 * 24 * 60 * 60 * 1000;

/** Whether it may be taken at another time: a workout that runs now ends. */
export const isHeldUp = (error: unknown): boolean =>
  mayStillGoThrough(error) || errorCode(error) === 'REBUILD_BLOCKED_BY_SESSION';

/**
 * What is changed of the programme for good, on its way to the service. It shows at once, and outlives the app. The service
 * counts a session's exercises: a request that was given up and arrives after the next one would change another exercise.
 * So each is waited for as long as it may take, and those that were left go out in their order.
 */
export const planEdits = sessionObject((tools) => {
  const { api, queryClient, listen } = tools;
  const inTurn = oneAtATime();
  /** By its end, all that an earlier run of the app has sent was carried out or dropped. */
  const quietTime = new Promise((over) => setTimeout(over, LATEST_MS));
  /** Those for which somebody waits. */
  const awaited = new Set<string>();

  const isWorkoutOn = () =>
    Boolean(queryClient.getQueryData<{ session: unknown }>(queryKeys.workoutSession)?.session);

  const make = (edit: KeptEdit, { isLeft = false } = {}): Promise<SavedEdit> => {
    const wasWorkoutOn = isWorkoutOn();
    return writeOptimistically(queryClient, {
      event: 'week',
      paint: () => changeHeldTrainings(queryClient, (training) => withEdit(training, edit)),
      send: () =>
        underWay.send(
          edit,
          () =>
            inTurn(async () => {
              if (isLeft) await quietTime;
              return onceWorkoutTold(api, () =>
                sendAgain((signal) => save(api, edit, { signal }), {
                  deadline: LOOK_MS + LATEST_MS,
                  whatHappened: () =>
                    sendAgain((signal) => savedAlready(api, edit, { signal }), { tries: 1 }),
                }),
              );
            }),
          // Nobody asks somebody who trains by now what to do instead.
          (error) => isHeldUp(error) && isWorkoutOn() && !wasWorkoutOn,
        ),
      // What the trainee changed for today goes by the programme's id, and mustn't wait for the next reading.
      accept: ({ planId: id }) =>
        changeHeldTrainings(queryClient, (training) =>
          training.program ? { ...training, program: { ...training.program, id } } : training,
        ),
    });
  };
  const showLeft = () => changeHeldTrainings(queryClient, withEditsUnderWay);
  const tellRefusal = (error: unknown) => {
    const text = `${t('training:planEdit.refusedTitle')}. ${planEditRefusal(error)}`;
    tellFailure('plan-edit', 'send what was left', error, text);
  };

  const underWay = createUnderWay(tools, {
    record: editsUnderWay,
    idOf: ({ id }) => id,
    isDue: ({ madeAt }) => Date.now() - madeAt < LONGEST_KEPT_MS,
    async tellLate(edit) {
      const saved = await sendAgain((signal) => savedAlready(api, edit, { signal }));
      if (!saved) tellRefusal(failure('the service has never taken it', 'PLAN_EDIT_TOO_OLD'));
    },
    isWorthKeeping: isHeldUp,
    takeUp(edit) {
      // The end of the one before it, or of the workout, has this one taken up.
      if (editsUnderWay.get().value[0]?.id !== edit.id || isWorkoutOn()) return;
      make(edit, { isLeft: true }).catch((error: unknown) => {
        if (!isHeldUp(error)) tellRefusal(error);
        else if (heedFailure('plan-edit', 'send what was left', error)) showLeft();
      });
    },
  });
  underWay.takeUpAll();

  let wasOn = isWorkoutOn();
  const cache = queryClient.getQueryCache();
  const workoutHash = hashKey(queryKeys.workoutSession);
  listen<[QueryCacheNotifyEvent]>(
    (heed) => cache.subscribe(heed),
    ({ query }) => {
      if (query.queryHash !== workoutHash) return;
      const isOver = wasOn && !isWorkoutOn();
      wasOn = isWorkoutOn();
      if (isOver) underWay.takeUpAll();
    },
  );

  return {
    /** Answers null for a change that is sent later: behind others that were left, or after a workout that has begun. */
    async save(edit: PlanEdit): Promise<SavedEdit | null> {
      const made = { ...edit, id: randomUUID(), madeAt: Date.now() };
      if (editsUnderWay.get().value.some(({ id }) => !awaited.has(id))) {
        editsUnderWay.update((edits) => [...edits, made]);
        showLeft();
        return null;
      }
      awaited.add(made.id);
      try {
        return await make(made);
      } catch (error) {
        if (!underWay.isKept(made)) throw error;
        showLeft();
        return null;
      } finally {
        awaited.delete(made.id);
      }
    },
  };
});

async function savedAlready(
  api: TraineeApiClient,
  { change, before, seen }: PlanEdit,
  options: { signal: AbortSignal },
): Promise<SavedEdit | undefined> {
  const { program } = await api.training.current({}, options);
  const session = program?.sessions[placeOfSession(program.sessions, seen)];
  if (!program || !session || !isPlanChangeMade(session, change, before)) return undefined;
  return { planId: program.id, advisories: [] };
}

/**
 * The service knows exercises by their place, so each change is told of the session as the last one has left it.
 * Looking first also makes it safe to ask again when an answer was lost.
 */
async function save(
  api: TraineeApiClient,
  { change, before, seen }: PlanEdit,
  options: { signal: AbortSignal },
): Promise<SavedEdit> {
  const look = (signal: AbortSignal) => api.training.current({}, { signal });
  const { program } = await sendAgain(look, { tries: 1, deadline: LOOK_MS });
  if (!program) throw failure('there is no programme to change', 'NO_ACTIVE_PLAN');
  const place = placeOfSession(program.sessions, seen);
  const session = program.sessions[place];
  if (!session) throw failure('another programme is active', 'PLAN_ALREADY_ACTIVE');
  if (isPlanChangeMade(session, change, before)) return { planId: program.id, advisories: [] };
  const edit = planEditOf(session, place, change);
  if (!edit) throw failure('the exercise is gone', 'PLAN_EDIT_TARGET_INVALID');
  const result = await api.planEdit.save({ edit, scope: 'from_now_on' }, options);
  if (result.status === 'saved') return result;
  const { failedChecks } = result;
  throw Object.assign(failure('the checks turned it down', PLAN_EDIT_REJECTED), { data: { failedChecks } });
}
