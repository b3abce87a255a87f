import { useEffect } from 'react';
import { useCoachingNotifications } from '@/domain/notifications/useCoachingNotifications';
import { useSession } from '@/session/useSession';
import { dismissShortNight } from './shortNight';

/** Takes the offer of a lighter workout down once the trainee wants none. */
export function useShortNightOffer(): void {
  const signedIn = useSession().state.status === 'authenticated';
  const isOff = useCoachingNotifications(signedIn).data?.preferences.short_night === false;
  useEffect(() => {
    if (!isOff) return;
    dismissShortNight().catch((error: unknown) => {
      console.warn('[short-night] could not take the offer down', error);
    });
  }, [isOff]);
}
