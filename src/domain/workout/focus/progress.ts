import type { RestContext } from '@/session/shell/rest';
import { laneDone, placeAfter } from './places';
import { type FocusLane, type FocusStation, type FocusTrack, isBanked } from './station';

/** The set that a rest leads to. */
export type NextSet = Omit<RestContext, 'sessionStartedAt'>;

export const roundsDone = (station: FocusStation): number =>
  laneDone(station, 'working').filter(Boolean).length;

/** Also false for one whose sets were all left out. What was done of a skipped one stays done. */
export const hasOpenRound = (station: FocusStation): boolean => placeAfter(station, 'working', -1) !== null;

export const stationDone = (station: FocusStation): boolean =>
  station.rounds > 0 && !hasOpenRound(station) && station.members.some(({ skipped }) => !skipped);

/** Whether there is nothing left to do, be it done or skipped. */
const isSettled = (station: FocusStation): boolean => station.state === 'skipped' || !hasOpenRound(station);

export const stationsDone = (track: FocusTrack): number => track.filter(stationDone).length;

export const stationsSettled = (track: FocusTrack): number => track.filter(isSettled).length;

/** The first station with something to do, be it an earlier one that was left open; -1 for none. */
export const stationAfter = (track: FocusTrack, index: number): number =>
  track.findIndex((station, at) => at !== index && !isSettled(station));

/** The set that comes after a round; null when the workout is done. */
export function restBefore(track: FocusTrack, index: number, lane: FocusLane, round: number): NextSet | null {
  const station = track[index];
  if (!station || lane === 'prep') return null;
  const next = placeAfter(station, 'working', round);
  return next === null ? firstAfter(track, index) : contextOf(station, next);
}

/** The set with which the workout goes on once it is through with a station, or has skipped it. */
export function firstAfter(track: FocusTrack, index: number): NextSet | null {
  const following = track[stationAfter(track, index)];
  return following ? contextOf(following, placeAfter(following, 'working', -1) ?? 0) : null;
}

function contextOf({ members, rounds }: FocusStation, round: number): NextSet {
  const member = members.find(({ skipped }) => !skipped) ?? members[0];
  return {
    exerciseId: member?.exerciseId,
    exerciseName: member?.name ?? '',
    setOrdinal: round + 1,
    setTotal: rounds,
  };
}

/** A station keeps a round, and every round that was done. */
export const canRemoveRound = (station: FocusStation, round: number): boolean =>
  station.rounds > Math.max(1, roundsDone(station)) &&
  station.members.every(
    ({ rows }) => rows.length === station.rounds && rows[round] !== undefined && !isBanked(rows[round]),
  );
