import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useSharedState } from '@/platform/sharedState';
import { useToday } from '@/session/days/useToday';
import { useBootstrap } from '@/session/query/useBootstrap';
import { sessionScope } from '@/session/sessionScope';
import { useSession } from '@/session/useSession';
import { warmRecentDays } from './recentDays';

/** For a screen from which one steps back into the last days: they stand there at once. */
export function useRecentNutritionDays(): void {
  const { api, sessionGeneration, isSessionCurrent } = useSession();
  const client = useQueryClient();
  const scope = useSharedState(sessionScope);
  // Until the trainee's time zone is known, today may be another day.
  const knowsToday = useBootstrap(false).data?.timezone !== undefined;
  const today = useToday().food;

  useEffect(() => {
    if (!knowsToday || scope === null) return;
    warmRecentDays(api, client, today).catch((error) => {
      if (isSessionCurrent(sessionGeneration)) console.error('[nutrition] recent day warm-up failed', error);
    });
  }, [api, client, scope, knowsToday, today, isSessionCurrent, sessionGeneration]);
}
