import { useLayoutEffect } from 'react';
import { createSharedState } from '@/platform/sharedState';
import type { FocusCursor } from './cursor';
import type { FocusAction } from './cursorReducer';
import type { FocusTrack } from './station';

/** The set on the screen of the running workout. */
export interface OpenPlace {
  track: FocusTrack;
  cursor: FocusCursor;
  dispatch: (action: FocusAction) => void;
}

/** For whoever shows the same set on another device, or moves on from there; null while that screen isn't open. */
export const openPlace = createSharedState<OpenPlace | null>(null);

export function usePublishedPlace({ track, cursor, dispatch }: OpenPlace): void {
  useLayoutEffect(() => openPlace.set({ track, cursor, dispatch }), [track, cursor, dispatch]);
  useLayoutEffect(() => () => openPlace.set(null), []);
}
