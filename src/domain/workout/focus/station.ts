import type { MovementGuide } from '@/domain/exercises/movementGuide';
import type { SessionRow } from '../sets/sessionRow';
import type { ExerciseState } from '../view/screenView';
import type { PrepGroup } from '../view/sessionPrep';

/** A station's preparing sets come first, then its working rounds. */
export type FocusLane = 'prep' | 'working';

export interface FocusMember {
  /** That of the slot. */
  exerciseId: string;
  name: string;
  shortName: string;
  muscle: string | null;
  rows: SessionRow[];
  prepRows: SessionRow[];
  doneCount: number;
  /** Sets of the workout's warm-up that stand under it, done or left out. */
  warmedUp: number;
  guide: MovementGuide;
  canSwap: boolean;
  skipped: boolean;
}

export interface FocusPrepStep {
  /** A place among the members. */
  member: number;
  /** A place among that member's `prepRows`. */
  row: number;
  kind: PrepGroup['kind'];
}

/** One exercise of a running workout, or two that alternate. */
export interface FocusStation {
  kind: 'single' | 'superset';
  slotIndex: number;
  members: FocusMember[];
  rounds: number;
  /** After a round. */
  restSeconds: number | null;
  prep: FocusPrepStep[];
  prepDoneCount: number;
  state: ExerciseState;
}

/** The workout as the trainee walks through it. */
export type FocusTrack = readonly FocusStation[];

/** Whether a set was logged, be it only on the phone so far. */
export const isBanked = (row: Pick<SessionRow, 'setId'> | undefined): boolean =>
  (row?.setId ?? null) !== null;

/** Whether an exercise is left out of its superset, which goes on without it. One skipped whole can be taken up again. */
export const isLeftOut = ({ members }: { members: readonly FocusMember[] }, index: number): boolean =>
  (members[index]?.skipped ?? false) && members.some(({ skipped }) => !skipped);

export const stationName = ({ members }: FocusStation, full: boolean): string =>
  members.map((member) => (full || members.length === 1 ? member.name : member.shortName)).join(' + ');

const PREPOSITIONS = [
  'עם',
  'על',
  'של',
  'בעזרת',
  'ללא',
  'בלי',
  'בין',
  'עד',
  'אל',
  'לפי',
  'נגד',
  'דרך',
  'תוך',
  'מול',
];

/** "לחיצת חזה עם משקולות" is "לחיצת חזה", and "סקוואט עם מוט" just "סקוואט". */
export function shortName(name: string): string {
  const [first = name, second = '', ...rest] = name.trim().split(/\s+/);
  if (rest.length === 0) return name;
  return PREPOSITIONS.includes(second) ? first : `${first} ${second}`;
}
