import { useIsMutating, useMutation, useQueryClient } from '@tanstack/react-query';
import { useSessionObject } from '@/session/sessionObject';
import { changeHeldTrainings } from '../heldTrainings';
import type { PlanSession } from '../planSession';
import { withSession } from './editsUnderWay';
import type { PlanChange, SeenSession } from './planChange';
import { planEdits, type SavedEdit } from './planEdits';
import { sessionNow } from './sessionNow';

const PLAN_EDIT_KEY = ['trainee', 'training', 'plan-edit'] as const;

/** Whether the service is still to say of a change what it thinks. */
export const useIsPlanEdited = (): boolean => useIsMutating({ mutationKey: PLAN_EDIT_KEY }) > 0;

/** Changes a session from now on. It shows at once; `show` takes back what was refused while others were under way. */
export function usePlanEdit(seen: SeenSession) {
  const queryClient = useQueryClient();
  const { save } = useSessionObject(planEdits);
  const { mutateAsync } = useMutation({ mutationKey: PLAN_EDIT_KEY, mutationFn: save });
  return {
    save: (change: PlanChange, before: PlanSession): Promise<SavedEdit | null> =>
      mutateAsync({ change, before, seen }),
    show: ({ exercises }: PlanSession) =>
      changeHeldTrainings(
        queryClient,
        (training) => withSession(training, seen, (session) => ({ ...session, exercises })),
        // It stays due for another reading.
        { updatedAt: 0 },
      ),
    /** The programme and the session as they stand now, also for whoever has left their page since. */
    now: () => sessionNow(queryClient, seen),
  };
}
