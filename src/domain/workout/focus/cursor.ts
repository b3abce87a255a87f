import { laneDone, memberAtRound, openHalfAfter, openingPlace, reachableTo } from './places';
import type { FocusLane, FocusStation, FocusTrack } from './station';

export type FocusPhase =
  /** The set is up to be logged. */
  | 'set'
  /** A round was logged; the cursor stands on the next one already. */
  | 'rest'
  /** The station has nothing left to do. */
  | 'handoff'
  /** The trainee looks at another set than the next one. */
  | 'fix'
  // What is laid over the set:
  | 'menu'
  | 'map'
  | 'howTo'
  | 'swap'
  | 'pair'
  | 'undo'
  | 'finish';

/** Whether nothing lies over the set. */
export const isStageBare = (phase: FocusPhase): boolean => ['set', 'rest', 'handoff', 'fix'].includes(phase);

/** Where the trainee stands in a running workout. */
export interface FocusCursor {
  station: number;
  lane: FocusLane;
  /** A step of the preparation, or a working round. */
  round: number;
  /** The half of a superset. */
  member: number;
  phase: FocusPhase;
  /** While something lies over the set: the trainee was looking at one that others come before. */
  ahead?: boolean;
}

/** The station with its next set up. */
export function cursorOnto(station: FocusStation | undefined, index: number): FocusCursor {
  const place = station ? openingPlace(station) : ({ lane: 'working', round: 0 } as const);
  const member = place.lane === 'working' && station ? (openHalfAfter(station, place.round) ?? 0) : 0;
  return { station: index, ...place, member, phase: 'set' };
}

/** The half to do next, else the same one as far as it has a set there. */
export const halfToDo = (station: FocusStation, round: number, member: number): number =>
  openHalfAfter(station, round) ?? memberAtRound(station, round, member);

const within = (value: number, size: number): number => Math.min(Math.max(0, value), Math.max(0, size - 1));

/**
 * Keeps the cursor inside a track that has changed. Who stands before a set to log goes back to an earlier one that has
 * come open again, as when the service refuses it.
 */
export function clampCursor(cursor: FocusCursor, track: FocusTrack): FocusCursor {
  const index = within(cursor.station, track.length);
  const station = track[index];
  if (!station) return cursor;
  const lane = station.prep.length === 0 ? 'working' : cursor.lane;
  const done = laneDone(station, lane);
  const isUp = cursor.phase === 'set' || cursor.phase === 'rest';
  const round = within(cursor.round, isUp ? reachableTo(done) + 1 : done.length);
  const member = within(cursor.member, station.members.length);
  const same =
    index === cursor.station && lane === cursor.lane && round === cursor.round && member === cursor.member;
  return same ? cursor : { ...cursor, station: index, lane, round, member };
}
