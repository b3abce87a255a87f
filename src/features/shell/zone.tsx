/*
 * Holds the shell state in one reducer and shares it through two contexts, one with everything and
 * one with just the rest timer. Hooks in the provider watch that state and dispatch back into it
 * when time runs out: a running rest becomes done, a done rest is hidden, and a toast is cleared.
 * Each timer belongs to an effect whose cleanup stops it, so a newer state never meets an old
 * timer.
 */
import { createContext, type Dispatch, type ReactNode, use, useEffect, useReducer, useState } from 'react';
import { AccessibilityInfo } from 'react-native';
import { useRestNotification } from '@/domain/notifications/restNotification';
import { SessionContext } from '@/session/useSession';
import { type RestState, RestTimerContext } from '@/ui/chrome/restTimer';
import { notifySuccess } from '@/ui/kit/haptics';
import { initialState, type PersonalZoneAction, type PersonalZoneState, reducer } from './reducer';

const DONE_REST_SHOWN_MS = 6000;
/** An end that passed while the phone slept has rung already. */
const LATE_MS = 1000;

/** How long a toast stays; an action gets more time. */
export const toastLifetimeMs = (hasAction: boolean): number => (hasAction ? 8000 : 5000);

interface PersonalZone {
  state: PersonalZoneState;
  dispatch: Dispatch<PersonalZoneAction>;
}

export const PersonalZoneContext = createContext<PersonalZone | null>(null);

/** The shell state: the rest timer, the toast, the date sheet, takeovers. */
export function usePersonalZone(): PersonalZone {
  const zone = use(PersonalZoneContext);
  // The context defaults to null, so use outside the provider fails at once with a clear message.
  if (!zone) throw new Error('usePersonalZone must be used within <PersonalZoneProvider>');
  return zone;
}

export function PersonalZoneProvider({ children }: { children: ReactNode }) {
  const [state, dispatch] = useReducer(reducer, initialState);
  const { rest } = state;
  const generation = use(SessionContext)?.sessionGeneration ?? 0;
  const [seenGeneration, setSeenGeneration] = useState(generation);
  // Runs during render, so the old session's state is reset before the children are drawn with it.
  // The new generation has to be stored as well, or this branch would be taken on every render
  // without end.
  if (generation !== seenGeneration) {
    setSeenGeneration(generation);
    dispatch({ type: 'END_SESSION' });
  }
  useRestPhases(rest, dispatch);
  // Any phase but running passes null, so no end time is handed on for a rest that is over.
  useRestNotification(rest.phase === 'running' ? rest.endsAt : null);
  useToastLifetime(state, dispatch);

  return (
    <PersonalZoneContext value={{ state, dispatch }}>
      <RestTimerContext value={{ rest, dispatch }}>{children}</RestTimerContext>
    </PersonalZoneContext>
  );
}

/** A running rest is done at its end, and a done one leaves after a while. */
function useRestPhases(rest: RestState, dispatch: Dispatch<PersonalZoneAction>): void {
  useEffect(() => {
    if (rest.phase === 'running') {
      const elapse = () => {
        // An end at 10000 that is handled at 10050 is 50 ms late and gives the haptic; handled at
        // 15000 it is 5000 ms late and stays silent. The rest is marked as elapsed either way.
        if (Date.now() - rest.endsAt < LATE_MS) notifySuccess();
        dispatch({ type: 'REST_ELAPSED' });
      };
      // An end that has already passed gives a delay of 0 instead of a negative one.
      const timer = setTimeout(elapse, Math.max(0, rest.endsAt - Date.now()));
      return () => clearTimeout(timer);
    }
    if (rest.phase === 'done' && !rest.hidden) {
      const timer = setTimeout(() => dispatch({ type: 'HIDE_REST' }), DONE_REST_SHOWN_MS);
      return () => clearTimeout(timer);
    }
  }, [rest, dispatch]);
}

function useToastLifetime(
  { toast, toastId, toastAction }: PersonalZoneState,
  dispatch: Dispatch<PersonalZoneAction>,
): void {
  const lifetime = toastLifetimeMs(toastAction !== null);
  // biome-ignore lint/correctness/useExhaustiveDependencies(toastId): the same words said again live anew.
  useEffect(() => {
    // Null and an empty text both mean no toast: nothing is announced and no timer starts.
    if (!toast) return;
    AccessibilityInfo.announceForAccessibility(toast);
    const timer = setTimeout(() => dispatch({ type: 'CLEAR_TOAST' }), lifetime);
    return () => clearTimeout(timer);
  }, [toast, toastId, lifetime, dispatch]);
}
