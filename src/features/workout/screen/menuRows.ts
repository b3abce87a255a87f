import { FOCUS_EDIT_COPY } from '@/domain/words/focusCopy';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import type { FocusAction } from '@/domain/workout/focus/cursorReducer';
import { stationAfter } from '@/domain/workout/focus/progress';
import type { FocusTrack } from '@/domain/workout/focus/station';

export type FocusMenuId =
  'moreAbout' | 'swap' | 'pair' | 'split' | 'skip' | 'addSet' | 'deleteSet' | 'finish';

export interface FocusMenuRow {
  id: FocusMenuId;
  label: string;
  destructive?: true;
}

/** What can be done with the exercise, with the set, and with the whole workout. */
export interface FocusMenu {
  /** The exercise's name. */
  title: string;
  exercise: FocusMenuRow[];
  set: FocusMenuRow[];
  session: FocusMenuRow[];
}

interface FocusMenuInput {
  name: string;
  /** There is something to show of how it is done. */
  hasMovement: boolean;
  skipped: boolean;
  /** There is something left to do of it. */
  canSkip: boolean;
  canAddSet: boolean;
  canDeleteSet: boolean;
  paired: boolean;
  cardio?: boolean;
  canSwap?: boolean;
}

export function focusMenuRows({
  name,
  hasMovement,
  skipped,
  canSkip,
  canAddSet,
  canDeleteSet,
  paired,
  cardio = false,
  canSwap = !cardio,
}: FocusMenuInput): FocusMenu {
  const supersetRow: FocusMenuRow = paired
    ? { id: 'split', label: FOCUS_EDIT_COPY.split, destructive: true }
    : { id: 'pair', label: FOCUS_EDIT_COPY.pair };
  return {
    title: name,
    exercise: [
      ...only(hasMovement, { id: 'moreAbout', label: SESSION_COPY.moreInfo }),
      ...only(canSwap, { id: 'swap', label: SESSION_COPY.swapExercise }),
      ...only(!cardio, supersetRow),
      ...only(skipped || canSkip, { id: 'skip', label: SESSION_COPY.skipExercise(skipped) }),
      ...only(canAddSet, { id: 'addSet', label: SESSION_COPY.addSet }),
    ],
    set: only(canDeleteSet, { id: 'deleteSet', label: SESSION_COPY.deleteSet, destructive: true }),
    session: [{ id: 'finish', label: SESSION_COPY.finishCta }],
  };
}

const only = (shown: boolean, row: FocusMenuRow): FocusMenuRow[] => (shown ? [row] : []);

/** Where to go once an exercise was skipped or brought back. */
type SkipLanding = { kind: 'stay' } | { kind: 'finish' } | { kind: 'station'; station: number };

export function skipLanding(track: FocusTrack, station: number, skipped: boolean): SkipLanding {
  const going = track[station]?.members.filter((member) => !member.skipped);
  // The other half of a superset goes on.
  if (!skipped || going?.length !== 1) return { kind: 'stay' };
  const next = stationAfter(track, station);
  return next < 0 ? { kind: 'finish' } : { kind: 'station', station: next };
}

interface FocusMenuContext {
  dispatch: (action: FocusAction) => void;
  track: FocusTrack;
  station: number;
  /** Of the exercise, as it is now. */
  skipped: boolean;
  skip: (skipped: boolean) => void;
  pair: () => void;
  split: () => void;
  addSet: () => void;
  /** Asks whether the set shall go. */
  askUndo: () => void;
  openFinish: () => void;
}

/** Carries a row of the menu out. */
export function focusMenuAct({
  dispatch,
  track,
  station,
  skipped,
  skip,
  pair,
  split,
  addSet,
  askUndo,
  openFinish,
}: FocusMenuContext): (id: FocusMenuId) => void {
  const acts: Record<FocusMenuId, () => void> = {
    moreAbout: () => dispatch({ type: 'OPEN', phase: 'howTo' }),
    swap: () => dispatch({ type: 'OPEN', phase: 'swap' }),
    skip() {
      skip(!skipped);
      const landing = skipLanding(track, station, !skipped);
      if (landing.kind === 'station') dispatch({ type: 'GO_TO_STATION', station: landing.station });
      if (landing.kind === 'finish') openFinish();
    },
    pair,
    split,
    addSet,
    deleteSet: askUndo,
    finish: openFinish,
  };
  return (id) => acts[id]();
}
