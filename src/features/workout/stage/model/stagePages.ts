import type { FocusCursor } from '@/domain/workout/focus/cursor';
import { type FocusPlace, laneDone, openingPlace, reachableTo } from '@/domain/workout/focus/places';
import type { FocusStation, FocusTrack } from '@/domain/workout/focus/station';

/** One set of the workout, as a page of the stage. */
export interface StagePage extends FocusPlace {
  station: number;
}

export const isSamePage = (one: StagePage, other: StagePage): boolean =>
  one.station === other.station && one.lane === other.lane && one.round === other.round;

export const pageKey = ({ station, lane, round }: StagePage): string => `${station}/${lane}/${round}`;

/** The sets of an exercise side by side: those that prepare, then its rounds. One that has none keeps a page. */
export const setPages = ({ prep, rounds }: FocusStation, station: number): StagePage[] => [
  ...prep.map((_, round): StagePage => ({ station, lane: 'prep', round })),
  ...Array.from(
    { length: Math.max(rounds, 1) },
    (_, round): StagePage => ({ station, lane: 'working', round }),
  ),
];

/** The exercises side by side, each at its next set; that of the cursor where the cursor stands. */
export const exercisePages = (track: FocusTrack, { station: here, lane, round }: FocusCursor): StagePage[] =>
  track.map((station, index) =>
    index === here ? { station: index, lane, round } : { station: index, ...openingPlace(station) },
  );

/** A set that others come before can be looked at, not logged. */
export const isLocked = (station: FocusStation, { lane, round }: FocusPlace): boolean =>
  round > reachableTo(laneDone(station, lane));

/** The superset whose two halves a page shows; its preparing sets stand alone. */
export function pairOf(track: FocusTrack, { station, lane }: Omit<StagePage, 'round'>): FocusStation | null {
  const pair = track[station];
  return pair?.kind === 'superset' && lane === 'working' ? pair : null;
}

/** Another exercise in the same place is another row of sets. */
export const setsKey = ({ members }: FocusStation): string =>
  members.map(({ exerciseId }) => exerciseId).join('+');
