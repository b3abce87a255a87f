import type { TraineeKycAnswers, TraineeWeekday } from '@/contracts/intake/kyc';
import type { ProgramSplit } from '@/contracts/training/generation';
import type { ProgramImportLineTechnique } from '@/contracts/training/programImportRecords';
import type { ProgramReviewProposal } from '@/contracts/training/records';
import type { SessionRowDefault } from '@/contracts/workoutSession/records';
import type { BuiltProgram } from '../../coaching/buildProgram';
import type { ToldPlaces } from '../../coaching/missingEquipment';
import type { ProgramRequest } from '../../coaching/programRequest';

export type ProgramBasis = {
  answers: TraineeKycAnswers;
  places: ToldPlaces;
  split: ProgramSplit | null;
  demand: number;
};

/** A programme and what it was built for. */
export type Plan = Pick<BuiltProgram, 'program' | 'rationale'> & {
  /** Null for a week that the trainee put together. */
  split: ProgramSplit | null;
  request: ProgramRequest;
  /** The weekdays of its sessions. Those that the trainee likes may be others by now. */
  days: { weekday: TraineeWeekday; since: string }[];
  builtOn: string;
  /** Those of the programmes before it, under which workouts may have begun. */
  earlierIds: string[];
  /** The exercises whose last set gets lighter on the way, by their keys. */
  dropSets: Record<string, DropSet>;
};

export type DropSet = Extract<ProgramImportLineTechnique, { kind: 'drop_set' }>;

/** What the trainee changed about one week, by the places of the sessions. */
export type WeekChanges = { skipped: number[]; moves: Record<number, TraineeWeekday> };

/** A shorter or lighter session that its next start runs. */
export type PreparedSession = {
  sessionIndex: number;
  /** A start on any other day runs the whole session. */
  onlyOn: string;
  /** The workout that has begun as this, and is shown so until it ends. */
  workoutId?: string;
  /** The slots that stay. A lighter one proposes less than the trainee did last time. */
  slots: { slotIndex: number; targetSets: number; rowDefaults?: SessionRowDefault[] }[];
};

export type TrainingRecords = {
  /** The trainee's wishes beyond the answers. */
  split: ProgramSplit | null;
  demand: number;
  plan: Plan | null;
  /** What the trainee was last asked about, to be built when they agree. */
  proposal: { fingerprint: string; basis: ProgramBasis } | null;
  /** By the first days of the weeks. */
  weeks: Record<string, WeekChanges>;
  prepared: PreparedSession | null;
  review: ProgramReviewProposal | null;
  /** After a break, lighter training until this day. */
  easedUntil: string | null;
  /** A lighter week, which ends before this day by itself. */
  lighterUntil: string | null;
  /** The day on which they went back to the usual after a break. */
  resumedOn: string | null;
  /** How many sessions a week is to have, and from which week on. Another programme changes no week that has gone by. */
  targets: { since: string; sessions: number }[];
};

export const newTraining = (): TrainingRecords => ({
  split: null,
  demand: 0,
  plan: null,
  proposal: null,
  weeks: {},
  prepared: null,
  review: null,
  easedUntil: null,
  lighterUntil: null,
  resumedOn: null,
  targets: [],
});
