/*
 * Decides at which place of the track a rest is shown, and which set follows some that were just
 * logged. `restWaitsAt` weighs the cursor against the exercise named by the rest, and
 * `focusRestLandsOn` puts the same question for one place and compares the answer. `nextAfter`
 * starts from row keys instead and leaves the choice to the progress functions.
 */
import type { LiveRest } from '@/session/shell/rest';
import type { FocusCursor } from './cursor';
import { type FocusPlace, placeAfter } from './places';
import { firstAfter, type NextSet, restBefore, stationAfter } from './progress';
import type { FocusStation, FocusTrack } from './station';

interface StationPlace extends FocusPlace {
  station: number;
}

type RestingCursor = Pick<FocusCursor, 'station' | 'lane' | 'round' | 'phase'>;

/** The set that a rest leads to. With `skipNext` it waits here, rather than at the next station. */
export function restWaitsAt(
  track: FocusTrack,
  { station, lane, round, phase }: RestingCursor,
  rest: Pick<LiveRest, 'context'> | null,
  skipNext = false,
): StationPlace | null {
  if (!rest) return null;
  const here = { station, lane, round };
  if (phase === 'rest') return here;
  const matches = track.flatMap((one, index) => (holds(one, rest.context) ? index : []));
  const others = matches.filter((index) => index !== station);
  // The station at hand goes first if it matches, then other matches in track order, then the
  // station at hand as a fallback. From station 0 with a match at 1, that tries 1 and then 0.
  for (const index of [...(matches.includes(station) ? [station] : []), ...others, station]) {
    const candidate = track[index];
    const open = candidate ? placeAfter(candidate, 'working', -1) : null;
    if (open === null) continue;
    if (skipNext && index === stationAfter(track, station)) return here;
    return { station: index, lane: 'working', round: open };
  }
  return here;
}

/** The set that comes after some that were done together, by the keys of their rows. They may be gone by now. */
export function nextAfter(track: FocusTrack, done: readonly string[]): NextSet | null {
  for (const [index, { members, state }] of track.entries()) {
    // A member without such a row gives -1, so the maximum is the round of whichever half was
    // logged.
    const round = Math.max(...members.map(({ rows }) => rows.findIndex(({ key }) => done.includes(key))));
    if (round < 0) continue;
    return state === 'skipped' ? firstAfter(track, index) : restBefore(track, index, 'working', round);
  }
  // No station has index -1, so none is passed over.
  return firstAfter(track, -1);
}

const holds = ({ members }: FocusStation, { exerciseId, exerciseName }: LiveRest['context']): boolean =>
  exerciseId === undefined
    ? members[0]?.name === exerciseName
    : members.some((member) => member.exerciseId === exerciseId);

export function focusRestLandsOn(
  track: FocusTrack,
  place: StationPlace,
  rest: Pick<LiveRest, 'context'> | null,
): boolean {
  // Any phase but `rest` will do: with that one the place would be handed straight back and match
  // itself.
  const at = restWaitsAt(track, { ...place, phase: 'fix' }, rest);
  return at?.station === place.station && at.lane === place.lane && at.round === place.round;
}
