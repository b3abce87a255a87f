import type { SessionLogging } from '@/domain/workout/flow/useSessionLogging';
import type { FocusCursor } from '@/domain/workout/focus/cursor';
import type { FocusAction } from '@/domain/workout/focus/cursorReducer';
import { type FocusSpot, openHalfAfter, spotAt } from '@/domain/workout/focus/places';
import { restBefore } from '@/domain/workout/focus/progress';
import {
  type FocusMember,
  type FocusStation,
  type FocusTrack,
  isBanked,
} from '@/domain/workout/focus/station';
import { repsForLog, type SessionRow } from '@/domain/workout/sets/sessionRow';

/** What the cursor stands on. */
export interface StagePlace {
  station: FocusStation;
  /** The exercise whose set it is. */
  member: FocusMember;
  spot: FocusSpot;
  row: SessionRow | undefined;
}

export function placeOf(track: FocusTrack, cursor: FocusCursor): StagePlace | null {
  const station = track[cursor.station];
  const spot = station && spotAt(station, cursor.lane, cursor.round, cursor.member);
  const member = spot && station.members[spot.member];
  return member ? { station, member, spot, row: spot.row } : null;
}

interface StageInput {
  track: FocusTrack;
  cursor: FocusCursor;
  place: StagePlace;
  dispatch: (action: FocusAction) => void;
  logging: Pick<SessionLogging, 'confirm' | 'skipRow' | 'addRow'>;
}

/** What a press on the stage does: the set is written first, then the cursor moves on. */
export const stageActions = ({ track, cursor, place, dispatch, logging }: StageInput) => ({
  /** Logs the set, or one half of a superset's round: the last half starts the rest. */
  log(): void {
    const { station, member, spot, row } = place;
    const { lane, round } = cursor;
    const reps = row ? repsForLog(row) : null;
    if (!row || reps === null) return;
    const openHalf = lane === 'working' ? openHalfAfter(station, round, [spot.member]) : null;
    const next = openHalf === null ? restBefore(track, cursor.station, lane, round) : null;
    const partners = station.members.filter((one) => lane === 'working' && one !== member);
    logging.confirm(
      { ...row, reps },
      member.exerciseId,
      next && station.restSeconds,
      next ?? { exerciseName: member.name, setOrdinal: spot.ordinal, setTotal: spot.total },
      partners.flatMap(({ rows }) => rows[round]?.key ?? []),
    );
    dispatch(spot.banked ? { type: 'LEAVE_FIX' } : { type: 'LOG_SET', openHalf });
  },

  /** Leaves a set out, in a superset for both exercises. */
  skip(): void {
    const { station, member, spot, row } = place;
    const both = cursor.lane === 'working' ? station.members.filter(({ skipped }) => !skipped) : [member];
    const open = spot.rows.filter((one) => !isBanked(one)).length;
    for (const { exerciseId } of both) logging.skipRow(exerciseId, row?.kind ?? 'working');
    dispatch({ type: 'SKIP_SET', left: open - 1 });
  },

  /** One set more, and on with it when nothing else is open. */
  addSet(): void {
    for (const { exerciseId } of place.station.members) logging.addRow(exerciseId, 'working');
    if (cursor.phase === 'handoff') dispatch({ type: 'ADD_ROUND', round: place.station.rounds });
  },
});

export type StageActions = ReturnType<typeof stageActions>;
