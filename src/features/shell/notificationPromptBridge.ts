/*
 * Renders nothing; it waits for an authenticated session and ready tabs, then asks for
 * notifications when the app is idle.
 */
import { useEffect, useRef } from 'react';
import { useSession } from '@/session/useSession';
import { promptForNotifications } from './notificationPermission';

/** Asks for notifications once the tabs stand still after a launch or a sign-in. */
export function NotificationPromptBridge({ ready }: { ready: boolean }): null {
  const { status } = useSession().state;
  // A ref, since remembering a sign-out needs no render. It tells a later sign-in from a launch
  // that was already authenticated.
  const signedOut = useRef(false);

  useEffect(() => {
    if (status === 'anonymous' || status === 'revoked') signedOut.current = true;
    if (status !== 'authenticated' || !ready) return;
    const waiting = requestIdleCallback(() => {
      const reason = signedOut.current ? 'sign-in' : 'launch';
      signedOut.current = false;
      promptForNotifications(reason).catch((error: unknown) =>
        console.warn('[notifications] permission prompt failed', error),
      );
    });
    // A status or readiness change before the idle moment cancels the prompt.
    return () => cancelIdleCallback(waiting);
  }, [status, ready]);

  return null;
}
