import { usePathname, useRouter } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { currentAppState } from '@/platform/appState';
import { useSession } from '@/session/useSession';
import { linkWalks } from './walkLink';

/** Keeps one walk on the phone and the watch; one that began on the watch opens here. */
export function useWatchLiveWalk(): void {
  const { sessionId } = useSession();
  const router = useRouter();
  const path = usePathname();
  const open = useEffectEvent(() => {
    if (currentAppState() === 'active' && path !== '/walk') router.push('/walk');
  });
  useEffect(() => (sessionId ? linkWalks(sessionId, () => open()) : undefined), [sessionId]);
}
