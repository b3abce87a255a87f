import type { SessionRow } from '../sets/sessionRow';
import { type FocusLane, type FocusMember, type FocusStation, isBanked, isLeftOut } from './station';

/** One set of a station: a step of its preparation, or a working round. */
export interface FocusPlace {
  lane: FocusLane;
  round: number;
}

/** What a place shows. */
export interface FocusSpot {
  member: number;
  rows: SessionRow[];
  /** The row's place among them. */
  at: number;
  row: SessionRow | undefined;
  /** From 1, as it is shown. */
  ordinal: number;
  total: number;
  /** null for a working set. */
  kind: SessionRow['kind'] | null;
  banked: boolean;
}

const rowsOf = (member: FocusMember, lane: FocusLane): SessionRow[] =>
  lane === 'prep' ? member.prepRows : member.rows;

const bankedIn = (member: FocusMember, lane: FocusLane): number =>
  rowsOf(member, lane).filter(isBanked).length;

/** Which places are done. Rows list their logged sets first, so that a count of them tells. */
const flagsBy = (
  station: FocusStation,
  lane: FocusLane,
  doneOf: (member: FocusMember, index: number) => number,
): boolean[] => {
  const { prep, rounds, members } = station;
  const done = members.map(doneOf);
  if (lane === 'prep') {
    return prep.map(({ member, row }) => isLeftOut(station, member) || row < (done[member] ?? 0));
  }
  return Array.from({ length: rounds }, (_, round) => {
    const doing = members.flatMap(({ rows }, index) =>
      rows[round] && !isLeftOut(station, index) ? index : [],
    );
    return doing.length > 0 && doing.every((index) => (done[index] ?? 0) > round);
  });
};

export const laneDone = (station: FocusStation, lane: FocusLane): boolean[] =>
  flagsBy(station, lane, (member) => bankedIn(member, lane));

const firstOpen = (flags: readonly boolean[], except = -1): number | null => {
  const place = flags.findIndex((done, index) => !done && index !== except);
  return place < 0 ? null : place;
};

/** How far into a lane one may go: its done places and the first open one. */
export const reachableTo = (flags: readonly boolean[]): number => firstOpen(flags) ?? flags.length - 1;

/** The next open place but for `after`, which may have just been logged. */
export const placeAfter = (station: FocusStation, lane: FocusLane, after: number): number | null =>
  firstOpen(laneDone(station, lane), after);

const lastRound = ({ rounds }: FocusStation): number => Math.max(0, rounds - 1);

/** Where the work goes on. */
export function openingPlace(station: FocusStation): FocusPlace {
  const step = placeAfter(station, 'prep', -1);
  return step === null
    ? { lane: 'working', round: placeAfter(station, 'working', -1) ?? lastRound(station) }
    : { lane: 'prep', round: step };
}

export const openingLane = ({ prep, prepDoneCount }: FocusStation): FocusLane =>
  prepDoneCount < prep.length ? 'prep' : 'working';

export const memberHasSet = ({ members }: FocusStation, round: number, member: number): boolean =>
  members[member]?.rows[round] !== undefined;

/** That member, or the one that does have a set in this round. */
export function memberAtRound(station: FocusStation, round: number, member: number): number {
  if (memberHasSet(station, round, member)) return member;
  const other = station.members.findIndex(({ rows }) => rows[round] !== undefined);
  return other < 0 ? member : other;
}

/** The half of a superset's round that is still to be done. */
export function openHalfAfter(
  { members }: FocusStation,
  round: number,
  except: readonly number[] = [],
): number | null {
  const half = members.findIndex(
    ({ skipped, rows }, index) =>
      !skipped && rows[round] !== undefined && !isBanked(rows[round]) && !except.includes(index),
  );
  return half < 0 ? null : half;
}

/** The place to stand on once a member has only so many sets logged. */
export const roundAfterUndo = (
  station: FocusStation,
  lane: FocusLane,
  member: number,
  banked: number,
): number =>
  firstOpen(
    flagsBy(station, lane, (one, index) => (index === member ? Math.max(0, banked) : bankedIn(one, lane))),
  ) ?? lastRound(station);

export function spotAt(station: FocusStation, lane: FocusLane, at: number, member: number): FocusSpot | null {
  if (lane === 'working') {
    const rows = station.members[member]?.rows;
    const row = rows?.[at];
    return rows
      ? { member, rows, at, row, ordinal: at + 1, total: station.rounds, kind: null, banked: isBanked(row) }
      : null;
  }
  const step = station.prep[at];
  const rows = step && station.members[step.member]?.prepRows;
  if (!step || !rows) return null;
  const row = rows[step.row];
  const alike = (some: readonly SessionRow[]) => some.filter(({ kind }) => kind === step.kind).length;
  return {
    member: step.member,
    rows,
    at: step.row,
    row,
    ordinal: 1 + alike(rows.slice(0, step.row)),
    total: alike(rows),
    kind: step.kind,
    banked: isBanked(row),
  };
}

export const roundBanked = (station: FocusStation, round: number): boolean =>
  laneDone(station, 'working')[round] ?? false;

/** Whether all that a page of the place shows is done. */
export const pageBanked = (station: FocusStation, lane: FocusLane, round: number, member: number): boolean =>
  station.kind === 'superset' && lane === 'working'
    ? roundBanked(station, round)
    : (spotAt(station, lane, round, member)?.banked ?? false);
