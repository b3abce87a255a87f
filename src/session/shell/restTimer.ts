import { useCallback, useSyncExternalStore } from 'react';
import { onAppReturn } from '@/platform/appState';
import { useFollowedState } from '@/platform/sharedState';
import { type LiveRest, type RestAction, type RestContext, type RestState, restSecondsLeft } from './rest';
import { dispatchShell, shell } from './shellState';

/** For anything that isn't a component: a press, a flow, the watch. */
export const dispatchRest = (action: RestAction): void => dispatchShell(action);

/** What the trainee does to the rest, wherever it shows. */
export const restPresses = {
  add: (sec: number) => dispatchRest({ type: 'ADD_REST', sec, at: Date.now() }),
  toggle: () => dispatchRest({ type: 'PAUSE_RESUME_REST', at: Date.now() }),
  skip: () => dispatchRest({ type: 'END_REST' }),
  /** After a rest that has run out. */
  startSet: () => dispatchRest({ type: 'CLEAR_REST' }),
};

function liveRest(): LiveRest | null {
  const { rest } = shell.get();
  return rest.phase === 'idle' || (rest.phase === 'done' && rest.hidden) ? null : rest;
}

/** The rest to show: none while idle, nor once a finished one has been on show long enough. */
export const useLiveRest = (): LiveRest | null =>
  useFollowedState({ subscribe: shell.subscribe, get: liveRest });

const isResting = () => liveRest() !== null;

/** For those who only make room for it: they aren't drawn again at each of its changes. */
export const useIsResting = (): boolean => useFollowedState({ subscribe: shell.subscribe, get: isResting });

function everySecondTo(deadline: number | null, look: () => void): () => void {
  if (deadline === null) return () => {};
  const timer = setInterval(look, 1000);
  const stopFollowingApp = onAppReturn(look);
  return () => {
    clearInterval(timer);
    stopFollowingApp();
  };
}

/** The whole seconds left, counted on every second while the rest runs. */
export function useRestSeconds(rest: RestState | null): number {
  const deadline = rest?.phase === 'running' ? rest.endsAt : null;
  const follow = useCallback((look: () => void) => everySecondTo(deadline, look), [deadline]);
  return useSyncExternalStore(follow, () => (rest ? restSecondsLeft(rest, Date.now()) : 0));
}

export interface RestCountdown {
  secondsLeft: number;
  targetSeconds: number;
  phase: LiveRest['phase'];
  context: RestContext;
}

export function useRestCountdown(): RestCountdown | null {
  const rest = useLiveRest();
  const secondsLeft = useRestSeconds(rest);
  return rest && { secondsLeft, targetSeconds: rest.target, phase: rest.phase, context: rest.context };
}
