import { useLayoutEffect, useRef } from 'react';
import { stationOf } from '@/domain/workout/focus/cursorMark';
import type { FocusLanding } from '@/domain/workout/focus/cursorReducer';
import { type EditShape, stationAfterEdit } from '@/domain/workout/focus/editShapes';
import type { FocusTrack } from '@/domain/workout/focus/station';

export interface StandingPlace {
  track: FocusTrack;
  /** The station that the trainee stands on. */
  station: number;
  /** The cursor goes along as soon as the exercise shows there. */
  onFollowSlot: (landing: FocusLanding) => void;
}

/**
 * Keeps the trainee on their exercise while an edit moves it: call it before the edit is sent, and what it answers
 * if the service refuses the edit. Otherwise the next set would be logged with another exercise.
 */
export function useStandingPlace(place: StandingPlace): (edit: EditShape) => () => void {
  const latest = useRef(place);
  useLayoutEffect(() => {
    latest.current = place;
  });

  const followTo = (stationOfSlot: (slot: string, now: StandingPlace) => number | null) => {
    const now = latest.current;
    const slot = now.track[now.station]?.members[0]?.exerciseId;
    const station = slot === undefined ? null : stationOfSlot(slot, now);
    if (slot !== undefined && station !== null && station >= 0 && station !== now.station) {
      now.onFollowSlot({ slot, station });
    }
  };
  return (edit) => {
    const before = latest.current.track;
    followTo((_, { track, station }) => stationAfterEdit(track, station, edit));
    return () => followTo((slot) => stationOf(before, slot));
  };
}
