import { useEffect, useRef } from 'react';
import { promptForNotifications } from '@/domain/notifications/notificationPermission';
import { useSession } from '@/session/useSession';
import { useAppLanded } from '@/ui/chrome/appLanded';

/** The tabs have come in by then. */
const SETTLED_MS = 500;

export interface InsideAppProps {
  ready: boolean;
  /** Since the app was started: it hasn't only been opened again. */
  hasSignedIn: boolean;
}

/** Asks for notifications once the tabs stand still after a launch or a sign-in. */
export function NotificationPromptBridge({ ready, hasSignedIn }: InsideAppProps): null {
  const { status } = useSession().state;
  const landed = useAppLanded();
  const isNew = useRef(hasSignedIn);

  useEffect(() => {
    if (status !== 'authenticated' || !ready || !landed) return;
    const timer = setTimeout(() => {
      const reason = isNew.current ? 'sign-in' : 'launch';
      isNew.current = false;
      promptForNotifications(reason).catch((error: unknown) =>
        console.warn('[notifications] permission prompt failed', error),
      );
    }, SETTLED_MS);
    return () => clearTimeout(timer);
  }, [status, ready, landed]);

  return null;
}
