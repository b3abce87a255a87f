import { useEffect, useLayoutEffect } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';
import { useRestNotification } from '@/domain/notifications/restNotification';
import { onAppReturn } from '@/platform/appState';
import { REST_TOLD_MS } from '@/session/shell/rest';
import { dispatchShell, useShellState } from '@/session/shell/shellState';
import { clearToast, toastLifetimeMs } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';
import { notifySuccess } from '@/ui/kit/press/haptics';

const DONE_REST_SHOWN_MS = 6000;
/** An end that passed while the phone slept has rung already. */
const LATE_MS = 1000;

/** Lets time pass for what the app's screens share, and ends it with the session. It stands once, at the root. */
export function ShellClock(): null {
  const { sessionGeneration } = useSession();
  // biome-ignore lint/correctness/useExhaustiveDependencies(sessionGeneration): nothing of one trainee reaches the next.
  useLayoutEffect(() => () => dispatchShell({ type: 'END_SESSION' }), [sessionGeneration]);
  useRestPhases();
  useToastLifetime();
  return null;
}

/** A running rest rings at its end, and a done one leaves after a while. */
function useRestPhases(): void {
  const rest = useShellState((state) => state.rest);
  useRestNotification(rest.phase === 'running' ? rest.endsAt : null);
  useEffect(() => {
    if (rest.phase === 'running') {
      const elapse = () => {
        const late = Date.now() - rest.endsAt;
        if (late < LATE_MS) notifySuccess();
        dispatchShell({ type: late < REST_TOLD_MS ? 'REST_ELAPSED' : 'END_REST' });
      };
      const timer = setTimeout(elapse, Math.max(0, rest.endsAt - Date.now()));
      // While a phone sleeps, its timers stand still.
      const stopFollowingApp = onAppReturn(() => {
        if (Date.now() >= rest.endsAt) elapse();
      });
      return () => {
        clearTimeout(timer);
        stopFollowingApp();
      };
    }
    if (rest.phase === 'done' && !rest.hidden) {
      const timer = setTimeout(() => dispatchShell({ type: 'HIDE_REST' }), DONE_REST_SHOWN_MS);
      return () => clearTimeout(timer);
    }
  }, [rest]);
}

function useToastLifetime(): void {
  const toast = useShellState((state) => state.toast);
  const toastId = useShellState((state) => state.toastId);
  const lifetime = toastLifetimeMs(useShellState((state) => state.toastAction !== null));
  // biome-ignore lint/correctness/useExhaustiveDependencies(toastId): the same words said again live anew.
  useEffect(() => {
    if (!toast) return;
    AccessibilityInfo.announceForAccessibility(toast);
    let timer = setTimeout(clearToast, lifetime);
    let isOver = false;
    const prolong = (wanted: number) => {
      if (isOver || wanted <= lifetime) return;
      clearTimeout(timer);
      timer = setTimeout(clearToast, wanted);
    };
    // The phone's owner may have asked for more time to read and to act.
    if (Platform.OS === 'android') AccessibilityInfo.getRecommendedTimeoutMillis(lifetime).then(prolong);
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [toast, toastId, lifetime]);
}
