import type { Training } from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { hasMovementDoor, type MovementGuide } from '@/domain/exercises/movementGuide';
import { stationDone } from '@/domain/workout/focus/progress';
import { type FocusTrack, stationName } from '@/domain/workout/focus/station';
import { buildFocusTrack } from '@/domain/workout/focus/track';
import { buildSessionScreenView } from '@/domain/workout/view/screenView';

/** One station of a workout that is about to be finished. */
export interface LineupItem {
  key: string;
  name: string;
  state: 'completed' | 'partial' | 'unattempted';
  /** Those that were done. */
  sets: number;
  /** Its picture, and how it is done. */
  media: MovementGuide['media'];
  guide: MovementGuide | null;
}

export const finishLineup = (track: FocusTrack): LineupItem[] =>
  track.map((station) => {
    const { members, slotIndex } = station;
    const sets = members.reduce((sum, { doneCount }) => sum + doneCount, 0);
    const guide = members.find((member) => hasMovementDoor(member.guide))?.guide ?? null;
    return {
      key: String(slotIndex),
      name: stationName(station, false),
      state: stationDone(station) ? 'completed' : sets > 0 ? 'partial' : 'unattempted',
      sets,
      media: (guide ?? members[0]?.guide)?.media ?? null,
      guide,
    };
  });

/** The stations of a workout, for those who have only its record. */
export const sessionTrack = (
  session: WorkoutSessionView,
  training: Pick<Training, 'program'> | undefined,
): FocusTrack => buildFocusTrack(buildSessionScreenView(session, training?.program ?? null));
