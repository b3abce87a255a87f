/*
 * Translates between the phone's cursor, which counts stations, members and rounds, and the
 * watch's place, which names an exercise and a set. The two functions are each other's inverse for
 * working and preparatory sets, and both answer null rather than a nearby place when there is no
 * match.
 */
import { stationOf } from '@/domain/workout/focus/cursorMark';
import type { FocusAction } from '@/domain/workout/focus/cursorReducer';
import type { OpenPlace } from '@/domain/workout/focus/openPlace';
import { spotAt } from '@/domain/workout/focus/places';
import type { FocusTrack } from '@/domain/workout/focus/station';
import type { PlaceMessage } from './messages';

/** A set, in the words that both devices know. */
export type WatchPlace = Pick<PlaceMessage, 'exerciseId' | 'set' | 'setKind' | 'setOrdinal'>;

/** Where the trainee stands on the phone; null on an empty track. */
export function watchPlaceOf({ track, cursor }: Omit<OpenPlace, 'dispatch'>): WatchPlace | null {
  const { lane, round, phase } = cursor;
  const station = track[cursor.station];
  const spot = station ? spotAt(station, lane, round, cursor.member) : null;
  // Without a spot the cursor's own member still tells the exercise.
  const exerciseId = station?.members[spot?.member ?? cursor.member]?.exerciseId;
  if (exerciseId === undefined) return null;
  if (phase === 'handoff') return { exerciseId, set: null };
  if (lane === 'working') return { exerciseId, set: round };
  const kind = spot?.kind;
  if (!spot || !kind || kind === 'working') return { exerciseId, set: null };
  // Ordinals count from 1 on the track and from 0 for the watch: the second warm-up goes out as 1,
  // and watchPlaceAction adds the 1 again.
  return { exerciseId, set: null, setKind: kind, setOrdinal: spot.ordinal - 1 };
}

/** Takes the cursor to the watch's place; null where the track doesn't have it. */
export function watchPlaceAction(
  { exerciseId, set, setKind, setOrdinal }: WatchPlace,
  track: FocusTrack,
): FocusAction | null {
  const index = stationOf(track, exerciseId);
  const station = track[index];
  if (!station) return null;
  const member = station.members.findIndex((one) => one.exerciseId === exerciseId);
  const place = { type: 'MIRROR_PLACE', station: index, member } as const;
  if (!setKind || setKind === 'working') return { ...place, round: set };
  // A prep round is an index into the steps of all members and kinds, so it has to be searched
  // for. A missing setOrdinal becomes NaN, which equals no ordinal, and the answer is null.
  const round = station.prep.findIndex((step, at) => {
    const isKind = step.member === member && step.kind === setKind;
    return isKind && spotAt(station, 'prep', at, member)?.ordinal === Number(setOrdinal) + 1;
  });
  return round < 0 ? null : { ...place, round, lane: 'prep' };
}
