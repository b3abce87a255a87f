import type { SessionLogging } from '@/domain/workout/flow/useSessionLogging';
import type { FocusCursor } from '@/domain/workout/focus/cursor';
import type { FocusAction } from '@/domain/workout/focus/cursorReducer';
import { type FocusSpot, openHalfAfter, roundBanked, spotAt } from '@/domain/workout/focus/places';
import { hasOpenRound, type NextSet, restBefore } from '@/domain/workout/focus/progress';
import {
  type FocusMember,
  type FocusStation,
  type FocusTrack,
  isBanked,
  isLeftOut,
} from '@/domain/workout/focus/station';
import { repsForLog, type SessionRow } from '@/domain/workout/sets/sessionRow';
import { pairOf } from './stagePages';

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

/** One exercise's set in a round of a superset. */
interface Half {
  index: number;
  member: FocusMember;
  row: SessionRow;
}

interface StageInput {
  track: FocusTrack;
  cursor: FocusCursor;
  place: StagePlace;
  dispatch: (action: FocusAction) => void;
  logging: Pick<SessionLogging, 'confirm' | 'skipRow' | 'addRow' | 'discardDraft'>;
  /** Asks for the count of a set that has none yet. */
  askCount: (member: number) => void;
  /** Who logs a set of a skipped exercise does it after all. */
  bringBack: (exerciseId: string) => void;
}

/** What a press on the stage does: the sets are written first, then the cursor moves on. */
export function stageActions({ track, cursor, place, dispatch, logging, askCount, bringBack }: StageInput) {
  const { station, member, spot, row } = place;
  const { lane, round } = cursor;
  const isPair = pairOf(track, cursor) !== null;
  const halves = station.members.flatMap((one, index): Half[] => {
    const half = one.rows[round];
    return isPair && !isLeftOut(station, index) && half ? [{ index, member: one, row: half }] : [];
  });
  const next = (): NextSet | null => restBefore(track, cursor.station, lane, round);

  /** Answers false when the row has no count to log. */
  function write(
    one: SessionRow,
    { exerciseId, name, skipped }: FocusMember,
    rest: NextSet | null,
    partners: readonly Half[] = [],
  ): boolean {
    const reps = repsForLog(one);
    if (reps === null) return false;
    if (skipped && !isBanked(one)) bringBack(exerciseId);
    const { ordinal, total } = isPair ? { ordinal: round + 1, total: station.rounds } : spot;
    return logging.confirm(
      { ...one, reps },
      exerciseId,
      rest && station.restSeconds,
      rest ?? { exerciseName: name, setOrdinal: ordinal, setTotal: total },
      partners.map((half) => half.row.key),
    );
  }

  /** Corrections first. The last open half starts the rest, which follows them all. */
  function logRound() {
    const countless = halves.find((half) => !isBanked(half.row) && repsForLog(half.row) === null);
    if (countless) return askCount(countless.index);
    const isCorrection = roundBanked(station, round);
    const rest = isCorrection ? null : next();
    const corrected = halves.filter((half) => isBanked(half.row) && half.row.state === 'draft');
    const open = halves.filter((half) => !isBanked(half.row));
    const last = open.at(-1);
    // Both go on, also the one that has done its set.
    const done = isCorrection ? [] : halves.filter((half) => isBanked(half.row));
    for (const half of done) if (half.member.skipped) bringBack(half.member.exerciseId);
    for (const half of [...corrected, ...open]) {
      const partners = halves.filter((other) => other !== half);
      write(half.row, half.member, half === last ? rest : null, partners);
    }
    dispatch(isCorrection ? { type: 'LEAVE_FIX' } : { type: 'LOG_SET' });
  }

  return {
    /** Logs the set, or the whole round of a superset. On a logged one it saves what was corrected. */
    log() {
      if (isPair) return logRound();
      if (!row) return;
      if (!write(row, member, spot.banked ? null : next())) return askCount(spot.member);
      dispatch({ type: spot.banked ? 'LEAVE_FIX' : 'LOG_SET' });
    },

    /** Logs one exercise of a superset's round; the rest begins with the other one. */
    logHalf(index: number) {
      const half = halves.find((one) => one.index === index);
      if (!half) return;
      if (isBanked(half.row)) {
        if (half.row.state === 'draft') write(half.row, half.member, null);
        return dispatch({ type: 'TAP_MEMBER', member: index });
      }
      const openHalf = openHalfAfter(station, round, [index]);
      const partners = halves.filter((other) => other !== half);
      const rest = openHalf === null ? next() : null;
      if (!write(half.row, half.member, rest, partners)) return askCount(index);
      dispatch({ type: 'LOG_SET', openHalf });
    },

    /** Leaves a set out, in a superset for both exercises. */
    skip() {
      const rows = (isPair && halves[0]?.member.rows) || spot.rows;
      const skipped = isPair ? halves.map((half) => half.member) : [member];
      for (const { exerciseId } of skipped) logging.skipRow(exerciseId, 'working');
      dispatch({ type: 'SKIP_SET', left: rows.filter((one) => !isBanked(one)).length - 1 });
    },

    /** Gives up a correction, and what was typed for it. */
    leave() {
      for (const one of isPair ? halves.map((half) => half.row) : row ? [row] : []) {
        if (one.state === 'draft') logging.discardDraft(one);
      }
      dispatch({ type: 'LEAVE_FIX' });
    },

    /** One set more of every exercise here. Once all others are done, the cursor goes there. */
    addSet() {
      for (const { exerciseId } of station.members) logging.addRow(exerciseId, 'working');
      if (!hasOpenRound(station)) dispatch({ type: 'ADD_ROUND', round: station.rounds });
    },
  };
}

export type StageActions = ReturnType<typeof stageActions>;
