import { cursorOnto, type FocusCursor, type FocusPhase, halfToDo, isStageBare } from './cursor';
import {
  laneDone,
  memberAtRound,
  memberHasSet,
  openingPlace,
  placeAfter,
  reachableTo,
  roundAfterUndo,
  spotAt,
} from './places';
import { stationDone } from './progress';
import type { FocusLane, FocusStation, FocusTrack } from './station';

export type FocusAction =
  /** `openHalf` is the superset's other half, while it is still to be done. */
  | { type: 'LOG_SET'; openHalf?: number | null }
  | { type: 'TAP_MEMBER'; member: number }
  | { type: 'LEAVE_FIX' }
  /** `banked` counts the logged sets before the undo. */
  | { type: 'UNDO_SET'; banked: number }
  /** `left` counts the open sets that remain; `before` tells that the one left out stood before the cursor. */
  | { type: 'SKIP_SET'; left: number; before?: boolean }
  | { type: 'OPEN'; phase: FocusPhase }
  | { type: 'CLOSE' }
  | { type: 'END_REST' }
  /** Looks at any set of any station. */
  | { type: 'BROWSE_SET'; station: number; lane: FocusLane; round: number }
  /** Goes to a set of this station, as far as the next open one. */
  | { type: 'GO_TO_SET'; lane: FocusLane; round: number; member?: number; phase?: FocusPhase }
  | { type: 'ADD_ROUND'; round: number }
  /** The watch says where the trainee stands. */
  | { type: 'MIRROR_PLACE'; station: number; member: number; round: number | null; lane?: FocusLane }
  | { type: 'GO_TO_STATION'; station: number };

/** The cursor after an action; the same object when the action changes nothing. */
export function focusCursorReducer(cursor: FocusCursor, action: FocusAction, track: FocusTrack): FocusCursor {
  const station = track[cursor.station];
  if (!station || station.members.length === 0) return cursor;
  const { lane, round, member, phase } = cursor;
  switch (action.type) {
    case 'LOG_SET': {
      const next = afterLog(cursor, station, action.openHalf ?? null);
      // The clock of a set may end under an open sheet.
      return isStageBare(phase) ? next : { ...next, phase };
    }
    case 'TAP_MEMBER':
      return lane === 'working' && memberHasSet(station, round, action.member)
        ? { ...cursor, member: action.member }
        : cursor;
    case 'LEAVE_FIX': {
      const place = openingPlace(station);
      if (laneDone(station, place.lane)[place.round] ?? true)
        return { ...cursor, member: 0, phase: 'handoff' };
      const next = place.lane === 'working' ? halfToDo(station, place.round, member) : 0;
      return { ...cursor, ...place, member: next, phase: 'set' };
    }
    case 'UNDO_SET': {
      const spot = spotAt(station, lane, round, member);
      if (!spot) return cursor;
      const left = action.banked - 1;
      return { ...cursor, round: roundAfterUndo(station, lane, spot.member, left), phase: 'set' };
    }
    case 'SKIP_SET':
      if (action.left <= 0) return { ...cursor, member: 0, phase: 'handoff' };
      return action.before ? { ...cursor, round: Math.max(0, round - 1) } : cursor;
    case 'OPEN': {
      // Who is through waits behind the last set: one that is added in the list of exercises will be up.
      const isThrough =
        action.phase === 'map' && lane === 'working' && phase !== 'fix' && stationDone(station);
      const ahead = phase === 'fix' && round > reachableTo(laneDone(station, lane));
      return { ...cursor, round: isThrough ? station.rounds : round, phase: action.phase, ahead };
    }
    case 'CLOSE': {
      const { ahead, ...place } = cursor;
      return { ...place, phase: ahead ? 'fix' : 'set' };
    }
    case 'END_REST':
      return phase === 'rest' ? { ...cursor, phase: 'set' } : cursor;
    case 'BROWSE_SET':
      return browsed(cursor, action, track);
    case 'GO_TO_SET': {
      if (action.round < 0 || action.round > reachableTo(laneDone(station, action.lane))) return cursor;
      const wanted = action.member ?? (action.lane === lane ? member : 0);
      return {
        ...cursor,
        lane: action.lane,
        round: action.round,
        member: action.lane === 'working' ? memberAtRound(station, action.round, wanted) : wanted,
        phase: action.phase ?? 'fix',
      };
    }
    case 'ADD_ROUND':
      return action.round < 0
        ? cursor
        : { ...cursor, lane: 'working', round: action.round, member: 0, phase: 'set' };
    case 'MIRROR_PLACE':
      return mirrorPlace(cursor, action, track);
    case 'GO_TO_STATION':
      return track[action.station] ? cursorOnto(track[action.station], action.station) : cursor;
  }
}

/** No rest between the halves of a round, nor while preparing. */
function afterLog(cursor: FocusCursor, station: FocusStation, openHalf: number | null): FocusCursor {
  const { lane, round } = cursor;
  if (lane === 'prep') {
    const step = placeAfter(station, 'prep', round);
    if (step !== null) return { ...cursor, round: step, member: 0, phase: 'set' };
    const first = placeAfter(station, 'working', -1) ?? 0;
    return { ...cursor, lane: 'working', round: first, member: halfToDo(station, first, 0), phase: 'set' };
  }
  if (openHalf !== null && memberHasSet(station, round, openHalf)) {
    return { ...cursor, member: openHalf, phase: 'set' };
  }
  const next = placeAfter(station, 'working', round);
  return next === null
    ? { ...cursor, member: 0, phase: 'handoff' }
    : { ...cursor, round: next, member: halfToDo(station, next, 0), phase: 'rest' };
}

function browsed(
  cursor: FocusCursor,
  { station: index, lane, round }: Extract<FocusAction, { type: 'BROWSE_SET' }>,
  track: FocusTrack,
): FocusCursor {
  const station = track[index];
  if (!station || laneDone(station, lane)[round] === undefined) return cursor;
  const stays = lane === 'working' && index === cursor.station && lane === cursor.lane;
  const member = stays && memberHasSet(station, round, cursor.member) ? cursor.member : 0;
  return { station: index, lane, round, member, phase: 'fix' };
}

/** Follows the watch, unless something lies over the set. */
export function mirrorPlace(
  cursor: FocusCursor,
  action: Extract<FocusAction, { type: 'MIRROR_PLACE' }>,
  track: FocusTrack,
): FocusCursor {
  const station = track[action.station];
  if (!station || !isStageBare(cursor.phase)) return cursor;
  const lane = action.lane ?? 'working';
  const reachable = reachableTo(laneDone(station, lane));
  if (action.round !== null) {
    const beyond = lane === 'prep' && (!station.prep[action.round] || action.round > reachable);
    if (action.round < 0 || beyond) return cursor;
  }
  const place =
    action.round === null
      ? openingPlace(station)
      : { lane, round: Math.max(0, Math.min(action.round, reachable)) };
  const member = place.lane === 'prep' ? 0 : memberAtRound(station, place.round, action.member);
  return { station: action.station, ...place, member, phase: 'set' };
}
