import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useHealthConsentEnabled } from '@/domain/walks/useAppleHealth';
import { nowAndOnAppReturn } from '@/platform/appState';
import { accountScope } from '@/session/accountScope';
import { oneAtATime } from '@/session/oneAtATime';
import { happened } from '@/session/query/events';
import { useSession } from '@/session/useSession';
import { runScaleWeighIn, type ScaleSample } from './scaleWeighIn';

/** Looks for a new weight now, and each time the trainee comes back to the app. */
export function useScaleWeighIn(): void {
  const { api, sessionGeneration, isSessionCurrent } = useSession();
  const client = useQueryClient();
  const isAllowed = useHealthConsentEnabled();
  useEffect(() => {
    if (!isAllowed) return;
    let isWanted = true;
    let isAsked = false;
    const inTurn = oneAtATime();

    async function save({ id: sampleId, kg: valueKg, at }: ScaleSample) {
      const answer = await api.progress.logHealthWeight({
        valueKg,
        sampleId,
        measuredAt: at.toISOString(),
      });
      if (answer.localDate !== null) await happened(client, 'weight');
      return answer;
    }
    function look() {
      if (isAsked) return;
      isAsked = true;
      inTurn(async () => {
        isAsked = false;
        const scope = accountScope.get();
        const current = () => isWanted && isSessionCurrent(sessionGeneration) && accountScope.get() === scope;
        if (scope !== null && current()) await runScaleWeighIn({ save, current });
      }).catch((error: unknown) => console.warn('[scale] could not save the scale weigh-in', error));
    }
    const stop = nowAndOnAppReturn(look);
    return () => {
      isWanted = false;
      stop();
    };
  }, [isAllowed, api, client, sessionGeneration, isSessionCurrent]);
}
