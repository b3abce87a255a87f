import type { MealPhotoProgress, MealReading } from '@/contracts/nutrition/photoReading';
import type { MealPhotoCorrections, UnappliedAnswer } from '../amounts/corrections';
import type { Answers } from '../amounts/itemBases';
import type { MealPhotoSubject } from '../photos/mealPhotoSubject';

type Shots = { subjects: readonly MealPhotoSubject[] };

/** What a read is started from, and started again from. */
type Capture = Shots & {
  /** Names the shots towards the service: read again, they are the same meal. */
  captureKey: string;
  /** The shot in view. */
  page: number;
  note?: string;
};

export type SeenFood = Omit<Extract<MealPhotoProgress, { kind: 'item' }>, 'kind' | 'atMs' | 'visible'> & {
  /** False for a food that only the note names. */
  visible: boolean;
};

export type ReadingPhase = Capture & {
  phase: 'reading';
  /** A new number for every read. */
  readId: number;
  screened: boolean;
  preparing: boolean;
  seen: readonly SeenFood[];
  /** Questions will follow. */
  asking?: true;
  insight?: string;
};

type Read = Shots & {
  reading: MealReading;
  /** A draft of another time, which only the trainee saves; else the meal saves itself as soon as it is complete. */
  manual?: true;
};

type ClarifyingPhase = Read & { phase: 'clarifying'; corrections?: MealPhotoCorrections };

export type ReviewPhase = Read & {
  phase: 'review';
  corrections?: MealPhotoCorrections;
  /** The answers to the questions haven't been heard yet. */
  settling?: boolean;
  answered?: boolean;
  revising?: boolean;
  /** Something is missing that only the trainee can tell; from then on the meal is theirs to save. */
  waits?: true;
  /** A new number for every revision. */
  revisionId?: number;
  unappliedAnswers?: readonly UnappliedAnswer[];
  /** The answers that a failed revision carried. */
  failedAnswers?: Answers;
  saveFailed?: true;
};

type SavingPhase = Read & {
  phase: 'saving';
  /** Who holds the shots' files meanwhile. */
  saveId: number;
  /** The id under which the meal shows from now on; the service's own may still be to come. */
  shownAs: string;
  corrections: MealPhotoCorrections;
  answered?: boolean;
  failedAnswers?: Answers;
};

type LandedPhase = Shots & { phase: 'landed'; shownAs: string; mealId: string; manual?: true };

export type RefusedPhase = Capture & { phase: 'refused'; message: string };
export type FailedPhase = Capture & {
  phase: 'failed';
  /** The service's model can't answer now. */
  unavailable?: true;
  /** No answer was had: it is tried again as soon as there is a connection. */
  unanswered?: true;
};

/** The one meal that is being logged from photos. A record is never changed: its identity tells whether it is current. */
export type MealPhotoFlow =
  | { phase: 'idle' }
  | ReadingPhase
  | ClarifyingPhase
  | ReviewPhase
  | SavingPhase
  | LandedPhase
  | RefusedPhase
  | FailedPhase;

type ReadPhase = ClarifyingPhase | ReviewPhase | SavingPhase;

/** The phases in which the flow holds what was read. */
export const holdsReading = (flow: MealPhotoFlow): flow is ReadPhase =>
  flow.phase === 'clarifying' || flow.phase === 'review' || flow.phase === 'saving';

/** The draft that the flow holds. */
export const landedDraftId = (flow: MealPhotoFlow): string | null =>
  holdsReading(flow) ? flow.reading.draftId : null;

export const subjectsOf = (flow: MealPhotoFlow): readonly MealPhotoSubject[] =>
  flow.phase === 'idle' ? [] : flow.subjects;
