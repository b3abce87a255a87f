import type { TraineeApiClient } from '@/contracts/client';
import type { PlanEditResult } from '@/contracts/training/planEdit';
import { randomUUID } from '@/platform/crypto';
import { errorCode, failure } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { oneAtATime } from '@/session/oneAtATime';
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

/** Whether it may be taken at another time: a workout that runs now ends. */
export const isHeldUp = (error: unknown): boolean =>
  mayStillGoThrough(error) || errorCode(error) === 'REBUILD_BLOCKED_BY_SESSION';

/**
 * What is changed of the programme for good, on its way to the service. It shows at once, and outlives the app. The service
 * counts a session's exercises: a request that was given up and arrives after the next one would change another exercise.
 * So each is waited for as long as it may take.
 */
export const planEdits = sessionObject((tools) => {
  const { api, queryClient } = tools;
  const inTurn = oneAtATime();

  /** By its end, all that an earlier run of the app has sent was carried out or dropped. */
  let quietTime: Promise<unknown> | undefined;
  const afterEarlierRun = () => {
    quietTime ??= new Promise((over) => setTimeout(over, LATEST_MS));
    return quietTime;
  };

  const make = (edit: KeptEdit, { isLeft = false } = {}): Promise<SavedEdit> =>
    writeOptimistically(queryClient, {
      event: 'week',
      paint: () => changeHeldTrainings(queryClient, (training) => withEdit(training, edit)),
      send: () =>
        underWay.send(edit, () =>
          inTurn(async () => {
            if (isLeft) await afterEarlierRun();
            return onceWorkoutTold(api, () =>
              sendAgain((signal) => save(api, edit, { signal }), {
                deadline: LOOK_MS + LATEST_MS,
                whatHappened: () => sendAgain((signal) => savedAlready(api, edit, { signal }), { tries: 1 }),
              }),
            );
          }),
        ),
      // What the trainee changed for today goes by the programme's id, and mustn't wait for the next reading.
      accept: ({ planId: id }) =>
        changeHeldTrainings(queryClient, (training) =>
          training.program ? { ...training, program: { ...training.program, id } } : training,
        ),
    });

  const underWay = createUnderWay(tools, {
    record: editsUnderWay,
    idOf: ({ id }) => id,
    isDue: () => true,
    isWorthKeeping: isHeldUp,
    takeUp: (edit) =>
      void make(edit, { isLeft: true }).catch((error: unknown) => {
        if (isHeldUp(error)) {
          if (heedFailure('plan-edit', 'send what was left', error))
            changeHeldTrainings(queryClient, withEditsUnderWay);
        } else {
          const text = `${t('training:planEdit.refusedTitle')}. ${planEditRefusal(error)}`;
          tellFailure('plan-edit', 'send what was left', error, text);
        }
      }),
  });
  underWay.takeUpAll();

  return { save: (edit: PlanEdit): Promise<SavedEdit> => make({ ...edit, id: randomUUID() }) };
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
