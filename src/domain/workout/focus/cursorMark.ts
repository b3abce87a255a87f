import { cursorOnto, type FocusCursor } from './cursor';
import { spotAt } from './places';
import type { FocusLane, FocusStation, FocusTrack } from './station';

/** Where the trainee stood, in words that outlast a change of the workout's order. */
export interface FocusCursorMark {
  sessionId: string;
  /** That of the slot. */
  exerciseId: string;
  lane: FocusLane;
  round: number;
  /** How many the station had. */
  rounds: number;
}

export function markOf(sessionId: string, track: FocusTrack, cursor: FocusCursor): FocusCursorMark | null {
  const station = track[cursor.station];
  const { lane, round } = cursor;
  const index = lane === 'prep' ? (station?.prep[round]?.member ?? 0) : cursor.member;
  const member = station?.members[index];
  return station && member
    ? { sessionId, exerciseId: member.exerciseId, lane, round, rounds: station.rounds }
    : null;
}

/** The station that holds a slot; -1 for none. */
export const stationOf = (track: FocusTrack, slotId: string): number =>
  track.findIndex(({ members }) => members.some(({ exerciseId }) => exerciseId === slotId));

const isOpen = ({ state }: FocusStation): boolean => state !== 'done' && state !== 'skipped';

/** Goes back to a remembered place, or to where the work went on from there. */
export function recalledCursor(track: FocusTrack, mark: FocusCursorMark | null): FocusCursor | null {
  const index = mark ? stationOf(track, mark.exerciseId) : -1;
  const station = track[index];
  if (!mark || !station) return null;
  if (!isOpen(station)) {
    const next = track.findIndex((other, at) => at > index && isOpen(other));
    return next < 0 ? null : cursorOnto(track[next], next);
  }
  const { lane, round } = mark;
  const member =
    lane === 'prep' ? 0 : station.members.findIndex(({ exerciseId }) => exerciseId === mark.exerciseId);
  const spot = spotAt(station, lane, round, member);
  return spot && !spot.banked
    ? { station: index, lane, round, member, phase: 'set' }
    : cursorOnto(station, index);
}

/** Where a workout is taken up: at the remembered place, else at the first station with something to do. */
export function openingCursor(track: FocusTrack, mark: FocusCursorMark | null = null): FocusCursor {
  const recalled = recalledCursor(track, mark);
  if (recalled) return recalled;
  const open = track.findIndex(isOpen);
  const index = open < 0 ? Math.max(0, track.length - 1) : open;
  return cursorOnto(track[index], index);
}
