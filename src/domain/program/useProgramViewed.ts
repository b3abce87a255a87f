/*
 * Claims one beat of the first experience once the page is shown and the cached bootstrap holds
 * null for it. The effect calls `tell`, which paints the present time into the cache and sends the
 * claim; the painted time then makes `isDue` false. An error from the write goes to `heedFailure`
 * and is not thrown further.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import { queryKeys } from '@/session/query/queryKeys';
import { useBootstrap } from '@/session/query/useBootstrap';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { heedFailure } from '@/session/sending/tellFailure';
import { useSession } from '@/session/useSession';

const BEAT = 'programViewedAt';

/** Tells the coach of the first time that the trainee sees their programme. What fails waits for the next visit. */
export function useProgramViewed(shown: boolean): void {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const { data } = useBootstrap();
  // Lives as long as the mounted hook and stays true after a failure, so a beat that turned null
  // again would not be claimed twice in one visit.
  const isTold = useRef(false);

  const tell = useEffectEvent(async () => {
    if (isTold.current) return;
    isTold.current = true;
    try {
      await writeOptimistically(queryClient, {
        event: 'firstLook',
        paint: () =>
          queryClient.setQueryData<TraineeBootstrap>(queryKeys.bootstrap, (known) =>
            known?.firstExperience
              ? {
                  ...known,
                  firstExperience: { ...known.firstExperience, [BEAT]: new Date().toISOString() },
                }
              : known,
          ),
        send: () => api.firstExperience.claim({ beat: BEAT }),
      });
    } catch (error) {
      heedFailure('program-viewed', `claim ${BEAT}`, error);
    }
  });
  // Strictly null: while the bootstrap or its `firstExperience` is absent the value is undefined,
  // and nothing is sent.
  const isDue = shown && data?.firstExperience?.[BEAT] === null;
  useEffect(() => {
    if (isDue) tell();
  }, [isDue]);
}
