import type { MealPhotoProgress, MealPhotoReading, MealReading } from '@/contracts/nutrition/photoReading';
import { randomUUID } from '@/platform/crypto';
import { createSharedState, useSharedState } from '@/platform/sharedState';
import { errorCode } from '@/session/failures';
import { isModelUnavailableErrorCode } from '@/session/refusalCodes';
import {
  EMPTY_MEAL_CORRECTIONS,
  type MealPhotoCorrections,
  reconcileMealPhotoCorrections,
  type UnappliedAnswer,
} from '../amounts/corrections';
import type { Answers } from '../amounts/itemBases';
import type { MealPhotoSubject } from '../photos/mealPhotoSubject';
import { disposeMealPhotoFiles } from '../photos/stagedPhotos';
import {
  holdsReading,
  type MealPhotoFlow,
  type ReadingPhase,
  type ReviewPhase,
  type SeenFood,
  subjectsOf,
} from './flowPhases';
import { recordMealPhotoTiming } from './flowTiming';
import { holdSavingSubjects, type SaveHold } from './saveHold';

const IDLE: MealPhotoFlow = { phase: 'idle' };

const flow = createSharedState<MealPhotoFlow>(IDLE);

export const getMealPhotoFlow = flow.get;
export const subscribeMealPhotoFlow = flow.subscribe;
export const useMealPhotoFlow = (): MealPhotoFlow => useSharedState(flow);

function publish(next: MealPhotoFlow): void {
  recordMealPhotoTiming(flow.get(), next);
  flow.set(next);
}

let reads = 0;
let revisions = 0;

/** The flow owns its shots' files, but for the time of a save. */
function release(kept: readonly MealPhotoSubject[] = []): void {
  const current = flow.get();
  if (current.phase === 'saving') return;
  disposeMealPhotoFiles(subjectsOf(current).filter((subject) => !kept.includes(subject)));
}

/** Begins to read shots, in place of whatever went on. Read again, they keep their capture key. */
export function startMealPhotoRead(
  subjects: readonly MealPhotoSubject[],
  {
    page = 0,
    note = '',
    captureKey = randomUUID(),
  }: { page?: number; note?: string; captureKey?: string } = {},
): void {
  if (subjects.length === 0) return;
  release(subjects);
  reads += 1;
  const told = note.trim();
  publish({
    phase: 'reading',
    readId: reads,
    subjects,
    captureKey,
    page: Math.min(Math.max(0, Math.trunc(page)), subjects.length - 1),
    ...(told && { note: told }),
    screened: false,
    preparing: false,
    seen: [],
  });
}

/** Reads the shots of a refused or failed reading once more, with other words if there are any. */
export function retryMealPhotoRead(note?: string): void {
  const current = flow.get();
  if (current.phase !== 'refused' && current.phase !== 'failed') return;
  const { subjects, page, captureKey } = current;
  startMealPhotoRead(subjects, { page, captureKey, note: note ?? current.note });
}

const readingOf = (readId: number) => {
  const current = flow.get();
  return current.phase === 'reading' && current.readId === readId ? current : null;
};

const seenFood = ({ visible, ...food }: Omit<SeenFood, 'visible'> & { visible?: boolean }): SeenFood => ({
  label: food.label,
  certainty: food.certainty,
  visible: visible !== false,
  ...(food.count && { count: food.count }),
  ...(food.labelPlural && { labelPlural: food.labelPlural }),
});

/** What an event changes; signs of life change nothing. */
function progressOf(event: MealPhotoProgress, { seen }: ReadingPhase): Partial<ReadingPhase> | null {
  switch (event.kind) {
    case 'screened':
      return { screened: true };
    case 'preparing':
      return { preparing: true };
    case 'questions':
      return { asking: true };
    case 'seen':
      return { seen: event.foods.map(seenFood) };
    case 'item':
      return { seen: [...seen, seenFood(event)] };
    case 'insight':
      return { insight: event.text };
    default:
      return null;
  }
}

export function mealPhotoProgress(readId: number, event: MealPhotoProgress): void {
  const current = readingOf(readId);
  const progress = current && progressOf(event, current);
  if (progress) publish({ ...current, ...progress });
}

/** Swaps the shots for their prepared copies. False when nobody waits for them any more. */
export function mealPhotoCompressed(readId: number, subjects: readonly MealPhotoSubject[]): boolean {
  const current = readingOf(readId);
  if (!current || subjects.length === 0) return false;
  const replaced = current.subjects.filter(({ uri }) => !subjects.some((prepared) => prepared.uri === uri));
  publish({ ...current, subjects });
  disposeMealPhotoFiles(replaced);
  return true;
}

const opened = (reading: MealReading, subjects: readonly MealPhotoSubject[]) => ({
  phase: reading.questions.length > 0 ? ('clarifying' as const) : ('review' as const),
  subjects,
  reading,
});

/** The service's answer to a read. */
export function mealPhotoRead(readId: number, answer: MealPhotoReading): void {
  const current = readingOf(readId);
  if (!current) return;
  const { subjects, page, note, captureKey } = current;
  if (answer.status === 'read') publish(opened(answer, subjects));
  else publish({ phase: 'refused', subjects, page, note, captureKey, message: answer.message });
}

export function mealPhotoFailed(readId: number, error: unknown, unanswered: boolean): void {
  const current = readingOf(readId);
  if (!current) return;
  const { subjects, page, note, captureKey } = current;
  publish({
    phase: 'failed',
    subjects,
    page,
    note,
    captureKey,
    ...(isModelUnavailableErrorCode(errorCode(error)) && { unavailable: true }),
    ...(unanswered && { unanswered: true }),
  });
}

/** Opens a draft that the service kept, when nothing else is open. */
export function resumeMealPhotoReview(reading: MealReading): boolean {
  if (flow.get().phase !== 'idle') return false;
  publish({ ...opened(reading, []), manual: true });
  return true;
}

/** The questions are over. */
export function settleMealPhotoClarify(answered: boolean): void {
  const current = flow.get();
  if (current.phase !== 'clarifying') return;
  publish({ ...current, phase: 'review', settling: answered, answered });
}

/** Changes a part of the corrections, unless they were made to a reading that has been replaced. */
export function updateMealPhotoCorrections<Part extends keyof MealPhotoCorrections>(
  seen: MealPhotoFlow,
  part: Part,
  change: (value: MealPhotoCorrections[Part]) => MealPhotoCorrections[Part],
): void {
  const current = flow.get();
  if (!holdsReading(current) || !holdsReading(seen)) return;
  if (seen.reading !== current.reading || seen.subjects !== current.subjects) return;
  const { corrections = EMPTY_MEAL_CORRECTIONS } = current;
  const next = change(corrections[part]);
  if (next !== corrections[part]) publish({ ...current, corrections: { ...corrections, [part]: next } });
}

function changeReview(change: (review: ReviewPhase) => Partial<ReviewPhase> | null): boolean {
  const current = flow.get();
  const changes = current.phase === 'review' ? change(current) : null;
  if (current.phase !== 'review' || !changes) return false;
  publish({ ...current, ...changes });
  return true;
}

/** The reading can't become a meal by itself: the trainee looks it over. */
export const letMealPhotoWait = (): boolean => changeReview(({ waits }) => (waits ? null : { waits: true }));

/** A revision goes out. Answers its number, or null while another one is out. */
export function mealPhotoRevising(): number | null {
  const begun = changeReview(({ revising }) => {
    if (revising) return null;
    revisions += 1;
    return { revising: true, revisionId: revisions };
  });
  return begun ? revisions : null;
}

type Revision = Pick<MealReading, 'items' | 'totals' | 'questions' | 'committed'>;

/** Takes a revised reading over, together with the corrections made to the last one. */
export function mealPhotoRevised(
  revision: Revision,
  sent: MealPhotoCorrections,
  answeredIds: readonly string[] = [],
): void {
  changeReview(({ reading, corrections = EMPTY_MEAL_CORRECTIONS, unappliedAnswers = [] }) => {
    const { items, totals, questions, committed = reading.committed } = revision;
    const next: MealReading = {
      ...reading,
      items: items.map((item) => ({ ...reading.items.find(({ id }) => id === item.id), ...item })),
      totals,
      questions,
      committed,
    };
    const carried = reconcileMealPhotoCorrections(reading, next, corrections, sent, answeredIds);
    return {
      revising: false,
      settling: false,
      reading: next,
      corrections: carried.corrections,
      unappliedAnswers: [...unappliedAnswers, ...carried.unappliedAnswers],
    };
  });
}

/** A revision brought nothing; its answers aren't sent again until one changes. */
export const mealPhotoReviseFailed = (failedAnswers?: Answers): boolean =>
  changeReview(() => ({ revising: false, settling: false, failedAnswers }));

export const setMealPhotoUnappliedAnswers = (
  seen: MealPhotoFlow,
  unappliedAnswers: readonly UnappliedAnswer[],
): boolean => changeReview((review) => (review === seen && !review.revising ? { unappliedAnswers } : null));

/** From now on until the save is over, the hold owns the files. */
export function beginMealPhotoSave(corrections: MealPhotoCorrections, shownAs: string): SaveHold {
  const current = flow.get();
  if (current.phase !== 'review') return holdSavingSubjects([]);
  const { subjects, reading, manual, answered, failedAnswers } = current;
  const hold = holdSavingSubjects(subjects);
  publish({
    phase: 'saving',
    saveId: hold.id,
    shownAs,
    subjects,
    reading,
    manual,
    corrections,
    answered,
    failedAnswers,
  });
  return hold;
}

const savingUnder = ({ id }: SaveHold) => {
  const current = flow.get();
  return current.phase === 'saving' && current.saveId === id ? current : null;
};

/** Whether the trainee still waits for that save. */
export const isSavingUnder = (hold: SaveHold): boolean => savingUnder(hold) !== null;

/** The service has taken the save; without a meal there was nothing to log. False when the flow has moved on. */
export function mealPhotoSaved(hold: SaveHold, mealId: string | null): boolean {
  const current = savingUnder(hold);
  if (current && mealId !== null) {
    const { subjects, shownAs, manual } = current;
    publish({ phase: 'landed', subjects, shownAs, mealId, manual });
    return true;
  }
  hold.dispose();
  if (current) publish(IDLE);
  return current !== null;
}

/** Back to the review, with everything as it was. */
export function mealPhotoSaveFailed(hold: SaveHold): boolean {
  const current = savingUnder(hold);
  if (!current) {
    hold.dispose();
    return false;
  }
  const { reading, manual, corrections, answered, failedAnswers } = current;
  const subjects = hold.handBack();
  publish({
    phase: 'review',
    subjects,
    reading,
    manual,
    corrections,
    answered,
    failedAnswers,
    saveFailed: true,
  });
  return true;
}

/** Ends the flow; the files of its shots are somebody else's from now on. */
export const handOnMealPhotos = (): void => publish(IDLE);

/** Ends the flow, whatever it is at. A save under way goes on. */
export function closeMealPhotoFlow(): void {
  if (flow.get().phase === 'idle') return;
  release();
  publish(IDLE);
}
