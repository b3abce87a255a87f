/*
 * Handles what a trainee writes in the middle of a workout: logging a set, correcting one,
 * deleting the latest or asking for another exercise. Each answer starts from the session of
 * liveWorkout and works on that shared object. currentSlot or latestSet finds the place, figuresIn
 * reads repetitions and load, and the change goes through addSet, removeSet or a direct edit
 * followed by recount. receipt then describes the set as a card from the slot's present sets, so
 * whether it runs before or after the change matters.
 */
import type {
  WorkoutSessionExercise,
  WorkoutSessionView,
  WorkoutSet,
} from '@/contracts/workoutSession/records';
import { exerciseMetadata, exerciseOfId } from '../../../exercises/exerciseRecords';
import { alternativesTo } from '../../../workoutSession/reading';
import { addSet, removeSet } from '../../../workoutSession/sets';
import { liveWorkout, recount, workingSets } from '../../../workoutSession/workouts';
import type { Answer, Asked, Said } from '../answer';
import { says } from '../words';
import { namesExercise } from './exercise';

// What the coach does in the middle of a workout.

const NOT_TRAINING: Said = {
  content: 'את זה אפשר לבקש באמצע אימון. מתחילים אותו בלשונית האימונים.',
};

const MEANWHILE: Said = {
  content:
    'בינתיים עושים את התרגיל הבא, וחוזרים לזה אחר כך. באימון שהתחיל באפליקציה אני גם מציע תרגיל אחר במקומו.',
};

/**
 * Stands in for a slot without targetSets, both in deciding whether it is still open and in
 * counting the sets that are left.
 */
const USUAL_SETS = 3;

/**
 * A skipped slot is closed however few sets it has. Otherwise a target of 3 with two working sets
 * is open, and the third closes it.
 */
const isOpen = (slot: WorkoutSessionExercise): boolean =>
  !slot.skippedAt && workingSets(slot).length < (slot.targetSets ?? USUAL_SETS);

/** The exercise at which the trainee stands: that of the latest set, until it is done. */
function currentSlot(session: WorkoutSessionView): WorkoutSessionExercise | undefined {
  const latest = latestSet(session)?.slot;
  // The latest set outweighs the order of the list: somebody who jumped ahead to the fourth
  // exercise stays there until it is full, and is then sent back to the first one still open.
  return latest && isOpen(latest) ? latest : session.exercises.find(isOpen);
}

/**
 * The set must be the very object held by the slot, since its number comes from indexOf. Index 2
 * becomes set 3, while a set that isn't found gives -1, then 0, then null.
 */
const receipt = (
  { id: sessionId }: WorkoutSessionView,
  slot: WorkoutSessionExercise,
  set: WorkoutSet,
  state: 'saved' | 'edited' | 'deleted',
): Said['liveWorkoutCard'] => ({
  kind: 'set_saved',
  sessionId,
  sessionExerciseId: slot.id,
  setId: set.id,
  active: true,
  exerciseName: slot.performedName,
  // Warm-ups have no number.
  setNumber: workingSets(slot).indexOf(set) + 1 || null,
  plannedSets: slot.targetSets ?? null,
  state,
  reps: set.reps,
  loadKg: set.loadKg,
  perDumbbell: slot.equipment.includes('dumbbell'),
});

/** "10 חזרות עם 40 קילו" */
function figuresIn(text: string): { reps: number; loadKg: number | null } | null {
  // Without a match this is NaN, which fails the comparison with 0 below, so a text that names no
  // repetitions yields null as a whole.
  const reps = Number(text.match(/(\d+)\s*חזרות/)?.[1]);
  const load = text.match(/(\d+(?:\.\d+)?)\s*(?:קילו|ק[״"]ג)/)?.[1];
  // 10 repetitions with 42.5 kilos give reps 10 and loadKg 42.5. Without a weight loadKg is null,
  // and 0 or 101 repetitions are refused.
  return reps > 0 && reps <= 100 ? { reps, loadKg: load ? Number(load) : null } : null;
}

/** "עשיתי 10 חזרות עם 40 קילו" */
export const setDone: Answer = {
  words: 'עשיתי חזרות, חזרות קילו|קג',
  isExact: true,
  say({ trainee, text }) {
    const session = liveWorkout(trainee)?.session;
    if (!session) return NOT_TRAINING;
    const slot = currentSlot(session);
    const figures = figuresIn(text);
    // addSet runs only when there is both an open slot and readable figures; otherwise nothing is
    // logged and the answer is null.
    const set = slot && figures && addSet(session, slot, figures);
    if (!set) return null;
    // Counted after addSet, and relies on the new set being in this slot already: with a target of
    // 3 and one set before, 3 - 2 leaves 1.
    const left = (slot.targetSets ?? USUAL_SETS) - workingSets(slot).length;
    const rest = left === 1 ? 'נשאר עוד סט אחד' : `נשארו עוד ${left} סטים`;
    // Asked again after the save. If the set closed the last open slot, nothing is found and the
    // workout is complete.
    const next = currentSlot(session) ? 'ממשיכים לתרגיל הבא.' : 'זה כל האימון.';
    return {
      content: left > 0 ? `יפה. ${rest} בתרגיל הזה.` : `יפה, זה היה הסט האחרון. ${next}`,
      liveWorkoutCard: receipt(session, slot, set, 'saved'),
    };
  },
};

/**
 * Captures the number of the set and the name of its exercise, which must then equal performedName
 * to the letter.
 */
const FIX = /לתקן את סט (\d+) של (.+)/;

/**
 * flatMap makes a new array, so the sort leaves the session's own order alone. Sets with an equal
 * loggedAt keep their order, so the one further down wins; with no sets at all the result is
 * undefined.
 */
const latestSet = ({ exercises }: WorkoutSessionView) =>
  exercises
    .flatMap((slot) => slot.sets.map((set) => ({ slot, set })))
    .sort((one, other) => one.set.loggedAt.localeCompare(other.set.loggedAt))
    .at(-1);

/** The set that the trainee has asked to correct, now or just before, or else the latest one. */
function setToFix({ text, question = '' }: Asked, session: WorkoutSessionView) {
  // The text is tried first, then the question. Set 2 is index 1 among the working sets. No match,
  // an unknown name or a number past the logged sets each leads to the latest set.
  const [, number, name] = (text.match(FIX) ?? question.match(FIX)) || [];
  const slot = session.exercises.find(({ performedName }) => performedName === name);
  const set = slot && workingSets(slot)[Number(number) - 1];
  return slot && set ? { slot, set } : latestSet(session);
}

/** "תיקון: 8 חזרות עם 40 קילו" */
export const fixing: Answer = {
  words: 'תיקון, לתקן סט, טעות|טעיתי סט|חזרות, תיקון חזרות קילו|קג',
  takes: namesExercise,
  say(asked) {
    const session = liveWorkout(asked.trainee)?.session;
    const found = session && setToFix(asked, session);
    if (!found) return null;
    const figures = figuresIn(asked.text);
    if (!figures) return { content: 'מה היה שם? אפשר לכתוב למשל ״תיקון: 8 חזרות עם 40 קילו״.' };
    const { slot, set } = found;
    // Who names no weight means the same one.
    Object.assign(set, { reps: figures.reps, loadKg: figures.loadKg ?? set.loadKg });
    // The edit above goes past addSet and removeSet, so the session has to be passed to recount
    // here, before the receipt is made.
    recount(session);
    return { content: 'תיקנתי.', liveWorkoutCard: receipt(session, slot, set, 'edited') };
  },
};

/** "תמחק את הסט האחרון" */
export const removing: Answer = {
  words: 'למחוק|מחק|מחקי|תמחק סט אחרון',
  isExact: true,
  say({ trainee }) {
    const session = liveWorkout(trainee)?.session;
    const latest = session && latestSet(session);
    if (!latest) return null;
    // Made before the removal: afterwards the set could no longer be found in its slot and its
    // number would be lost.
    const liveWorkoutCard = receipt(session, latest.slot, latest.set, 'deleted');
    removeSet(session, latest.set.id);
    return { content: 'מחקתי אותו.', liveWorkoutCard };
  },
};

export const swapping: Answer = {
  words:
    'להחליף תרגיל|מכשיר, תרגיל אחר, מכשיר|מכונה|מוט|ספסל|מתקן|כלוב|פולי|זה תפוס|תפסו|נתקע|שבור|מקולקל|תקול|לקחו|לקח|מישהו, ספסל|מתקן|מכשיר|לחיצה|כלוב תפוס להתחיל|קודם|במקום|בינתיים, מכשיר|מכונה|מתקן|ספסל פנוי, להחליף',
  takes: namesExercise,
  say({ trainee, text }) {
    const session = liveWorkout(trainee)?.session;
    // Outside a workout there is no slot to swap, but words about a busy machine still earn a tip.
    // Other wordings are left without an answer.
    if (!session) return says(text, 'מכשיר|מכונה|תפוס|תפסו|פנוי|נתקע') ? MEANWHILE : null;
    const slot = currentSlot(session);
    if (!slot) return null;
    const found = alternativesTo(trainee, session, slot);
    const mediaOf = (exerciseId: string) => {
      const exercise = exerciseOfId(exerciseId);
      return exercise ? exerciseMetadata(exercise).media : null;
    };
    // Alternatives exist only on the available kind. As found is a const, TypeScript narrows it
    // through this stored test in the options below.
    const isFound = found.kind === 'available';
    return {
      content: isFound
        ? 'זה עובד על אותם שרירים, אז אפשר להחליף בלי להפסיד כלום.'
        : `ל**${slot.performedName}** אין כרגע תחליף טוב. אפשר לדלג עליו.`,
      liveWorkoutCard: {
        kind: 'swap_choice',
        sessionId: session.id,
        sessionExerciseId: slot.id,
        active: true,
        exerciseName: slot.performedName,
        swapped: slot.swappedAt !== null,
        options: isFound
          ? {
              ...found,
              alternatives: found.alternatives.map((one) => ({ ...one, media: mediaOf(one.exerciseId) })),
            }
          : found,
      },
    };
  },
};
