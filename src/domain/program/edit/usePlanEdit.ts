import { type SetDataOptions, useIsMutating, useMutation, useQueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { PlanEditResult } from '@/contracts/training/planEdit';
import type { Training } from '@/contracts/training/records';
import { failure } from '@/session/failures';
import { oneAtATime } from '@/session/oneAtATime';
import { queryKeys } from '@/session/query/queryKeys';
import { endReads, writeOptimistically } from '@/session/query/writeOptimistically';
import { sendAgain } from '@/session/sending/sendAgain';
import { workoutTold } from '@/session/sending/workoutTold';
import { useSession } from '@/session/useSession';
import { changeHeldTrainings, heldTrainings } from '../heldTrainings';
import type { PlanSession } from '../planSession';
import {
  changedPlanSession,
  isPlanChangeMade,
  type PlanChange,
  placeOfSession,
  planEditOf,
  type SeenSession,
} from './planChange';
import { PLAN_EDIT_REJECTED } from './planEditCopy';

interface Edit {
  change: PlanChange;
  /** The session as the trainee saw it. */
  before: PlanSession;
}

type Saved = Pick<Extract<PlanEditResult, { status: 'saved' }>, 'planId' | 'advisories'>;

const inTurn = oneAtATime();

const PLAN_EDIT_KEY = ['trainee', 'training', 'plan-edit'] as const;

/** Whether the service is still to say of a change what it thinks. */
export const useIsPlanEdited = (): boolean => useIsMutating({ mutationKey: PLAN_EDIT_KEY }) > 0;

/** Changes a session from now on. It shows at once; `show` takes back what was refused while others were under way. */
export function usePlanEdit(seen: SeenSession) {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const paint = (next: (session: PlanSession) => PlanSession, options?: SetDataOptions) =>
    changeHeldTrainings(queryClient, (training) => changedTraining(training, seen, next), options);
  const { mutateAsync } = useMutation({
    mutationKey: PLAN_EDIT_KEY,
    mutationFn: ({ change, before }: Edit) =>
      writeOptimistically(queryClient, {
        event: 'week',
        paint: () => paint((session) => changedPlanSession(session, change)),
        send: () =>
          inTurn(async () => {
            await workoutTold(api);
            // A workout that has ended by this has the programme read anew, still without the change.
            endReads(queryClient, [queryKeys.trainingRoot]);
            return sendAgain((signal) => save(api, seen, { change, before }, { signal }), {
              whatHappened: () =>
                sendAgain((signal) => savedAlready(api, seen, { change, before }, { signal }), { tries: 1 }),
            });
          }),
        // What the trainee changed for today goes by the programme's id, and mustn't wait for the next reading.
        accept: ({ planId: id }) =>
          changeHeldTrainings(queryClient, (training) =>
            training.program ? { ...training, program: { ...training.program, id } } : training,
          ),
      }),
  });
  return {
    save: (change: PlanChange, before: PlanSession): Promise<Saved> => mutateAsync({ change, before }),
    // It stays due for another reading.
    show: ({ exercises }: PlanSession) => paint((session) => ({ ...session, exercises }), { updatedAt: 0 }),
    /** The programme and the session as they stand now, also for whoever has left their page since. */
    now() {
      for (const { program } of heldTrainings(queryClient)) {
        const session = program?.sessions[placeOfSession(program.sessions, seen)];
        if (program && session) return { planId: program.id, session };
      }
      return null;
    },
  };
}

function changedTraining(
  training: Training,
  seen: SeenSession,
  next: (session: PlanSession) => PlanSession,
): Training {
  const { program } = training;
  const place = program ? placeOfSession(program.sessions, seen) : -1;
  if (!program || place < 0) return training;
  const sessions = program.sessions.map((session, index) => (index === place ? next(session) : session));
  return { ...training, program: { ...program, sessions } };
}

async function savedAlready(
  api: TraineeApiClient,
  seen: SeenSession,
  { change, before }: Edit,
  options: { signal: AbortSignal },
): Promise<Saved | undefined> {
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
  seen: SeenSession,
  { change, before }: Edit,
  options: { signal: AbortSignal },
): Promise<Saved> {
  const { program } = await api.training.current({}, options);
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
