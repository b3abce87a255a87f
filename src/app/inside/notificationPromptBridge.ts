import { useEffect, useRef } from 'react';
import { promptForNotifications } from '@/domain/notifications/notificationPermission';
import { useSession } from '@/session/useSession';
import { useAppLanded } from '@/ui/chrome/appLanded';

/** The tabs have come in by then. */
const SETTLED_MS = 500;

/** Asks for notifications once the tabs stand still after a launch or a sign-in. */
export function NotificationPromptBridge({ ready }: { ready: boolean }): null {
  const { status } = useSession().state;
  const landed = useAppLanded();
  const signedOut = useRef(false);

  useEffect(() => {
    if (status === 'anonymous' || status === 'revoked') signedOut.current = true;
    if (status !== 'authenticated' || !ready || !landed) return;
    const timer = setTimeout(() => {
      const reason = signedOut.current ? 'sign-in' : 'launch';
      signedOut.current = false;
      promptForNotifications(reason).catch((error: unknown) =>
        console.warn('[notifications] permission prompt failed', error),
      );
    }, SETTLED_MS);
    return () => clearTimeout(timer);
  }, [status, ready, landed]);

  return null;
}
