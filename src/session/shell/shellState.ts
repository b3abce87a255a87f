import { useSyncExternalStore } from 'react';
import { createSharedState } from '@/platform/sharedState';
import { initialState, type PersonalZoneAction, type PersonalZoneState, reducer } from './reducer';

/** The short-lived facts that many screens share: the rest timer, the toast, the picked day, takeovers. */
export const shell = createSharedState(initialState);

export const dispatchShell = (action: PersonalZoneAction): void => shell.set(reducer(shell.get(), action));

/** One fact of it; the reader renders again only when that one changes. */
export const useShellState = <Fact>(fact: (state: PersonalZoneState) => Fact): Fact =>
  useSyncExternalStore(shell.subscribe, () => fact(shell.get()));

/** All of it, at the price of a render at every change. Most readers want `useShellState`. */
export const usePersonalZone = () => ({ state: useShellState((state) => state), dispatch: dispatchShell });
