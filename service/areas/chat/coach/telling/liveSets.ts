/*
 * Writes down, repeats, corrects and deletes sets of the live workout from what is said in the
 * chat. nextSet only rewrites a short message as a full sentence and leaves the session alone,
 * while saveSet and changeSet alter it and answer with a receipt. The set card on the coach's last
 * message ties the turns together, as it tells which set a few words go on from. The coach's own
 * question does so too, and is read back by the pattern that reads the trainee's words, so their
 * wording has to stay in step.
 */
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import type { Trainee } from '../../../../trainee';
import { numberOf } from '../../../nutrition/amountWords';
import { addSet, removeSet } from '../../../workoutSession/sets';
import { currentSlot, latestSet, liveWorkout, recount, workingSets } from '../../../workoutSession/workouts';
import { setCard } from '../../cards';
import type { Asked, Said } from '../answer';
import { read, SURE } from './reading';
import type { Figures } from './setWords';

// The sets of the live workout.

/** What can be named beside a set. */
export const liveExercises = (trainee: Trainee): string[] | undefined =>
  liveWorkout(trainee)?.session.exercises.map(({ performedName }) => performedName);

const slotCalled = ({ exercises }: WorkoutSessionView, name: string | undefined) =>
  exercises.find(({ performedName }) => performedName === name);

/**
 * The named exercise comes first, then the one that is on now, then the one of the latest set. A
 * name that isn't in the session counts as none.
 */
const slotFor = (session: WorkoutSessionView, { exercise }: Figures) =>
  slotCalled(session, exercise) ?? currentSlot(session) ?? latestSet(session)?.slot;

const MOST_REPS = 100;
/** For who has never done the exercise. */
const MOST_KG = 200;

/** Nobody lifts three times as much as ever before. */
export function isLiftable(trainee: Trainee, figures: Figures): boolean {
  const session = liveWorkout(trainee)?.session;
  const name = session && slotFor(session, figures)?.performedName;
  const before = trainee.workouts.flatMap((workout) => slotCalled(workout.session, name)?.sets ?? []);
  // With a best of 40 up to 120 is believed. Without earlier sets, or with none that had a weight,
  // the product is 0 and `||` falls to MOST_KG.
  const most = 3 * Math.max(0, ...before.map(({ loadKg }) => loadKg ?? 0)) || MOST_KG;
  return figures.reps > 0 && figures.reps <= MOST_REPS && (figures.loadKg ?? 0) <= most;
}

/** "10 חזרות עם 40 קילו בסקוואט" */
export const sayFigures = ({ reps, loadKg, exercise }: Figures): string =>
  `${reps === 1 ? 'חזרה אחת' : `${reps} חזרות`}${loadKg ? ` עם ${loadKg} קילו` : ''}${exercise ? ` ב${exercise}` : ''}`;

const DONE = { saved: 'רשמתי', edited: 'תיקנתי', deleted: 'מחקתי' };

function receipt(...[session, slot, set, state]: Parameters<typeof setCard>): Said {
  const figures = sayFigures({ ...set, exercise: slot.performedName });
  return {
    content: `${DONE[state]}: ${figures}.`,
    liveWorkoutCard: setCard(session, slot, set, state),
    wrote: true,
  };
}

/**
 * The figures are taken as they come: whoever calls this has to ask isLiftable first if the limits
 * are to hold.
 */
export function saveSet(trainee: Trainee, figures: Figures): Said | null {
  const session = liveWorkout(trainee)?.session;
  const slot = session && slotFor(session, figures);
  const set = slot && addSet(session, slot, figures);
  return set ? receipt(session, slot, set, 'saved') : null;
}

const MORE =
  /^(?:(?:עשיתי|הרמתי|יצאו?(?: לי)?) )?(?:ו?עוד )?(?:סט )?(?:(\d+)(?: חזרות)?|אותו דבר|כנ[״"]ל|אחד)(?: (?:שוב|בקלות|בקושי))?(?: עם (\d+(?:\.\d+)?)(?: קילו)?)?$/;
/** A number alone may mean something else, and "עוד אחד" may ask for it. */
const MAY_BE_MORE = /^\d+$|אחד$/;

/** "עוד 8", "אותו דבר": a set like the one that was just written down. With a "?" the coach asks first. */
export function nextSet({ trainee, text: written, before }: Asked): string | null {
  const session = liveWorkout(trainee)?.session;
  if (!session) return null;
  // A number word at the end becomes digits, so that MORE needs to know digits only. "אחד" stays,
  // because "עוד אחד" is one more set and not one repetition.
  const text = written.replace(/[א-ת]+$/, (word) => (word === 'אחד' ? word : String(numberOf(word) ?? word)));
  // Two bare numbers are never sure: "10/40" comes back as "10 x 40?".
  if (/^\d+ ?[*/,] ?\d+$/.test(text)) return `${text.replace(/ ?\D ?/, ' x ')}?`;
  const [isMore, count, load] = text.match(MORE) ?? [];
  const latest = latestSet(session);
  const card = before?.liveWorkoutCard;
  const goesOn = card?.kind === 'set_saved' && card.state !== 'deleted';
  // After a receipt the talk is of the exercise just written down, even if the workout has moved
  // on to the next.
  const slot = goesOn ? latest?.slot : currentSlot(session);
  // Figures are borrowed only within one exercise, so a weight doesn't carry over to another.
  const same = slot && slot === latest?.slot ? latest.set : null;
  // With neither a count nor a set to borrow from this is NaN, which the next line turns away
  // together with 0.
  const reps = Number(count ?? same?.reps);
  if (!isMore || !reps || (!goesOn && (load || text.includes('חזרות')))) return null;
  const loadKg = load ? Number(load) : (same?.loadKg ?? null);
  const isSure = goesOn && !MAY_BE_MORE.test(text);
  // After a set of 8 with 40, "עוד 10" becomes 10 repetitions with 40 and is sure; "10" alone
  // becomes the same with a "?".
  return `עשיתי ${sayFigures({ reps, loadKg, exercise: slot?.performedName })}${isSure ? '' : '?'}`;
}

const REMOVES = /^(?:אפשר )?(?:ת?מחקי?|למחוק)(?: לי)?(?: את)? ה?סט(?: ה?אחרון)?[.!?]*$/;
const FIXES = /^(?:צריך |רוצה )?(?:תיקון|(?:לתקן|תתקני?|טעות|טעיתי)(?=.*(?:סט|חזרות)))/;
/** After a set was written down, or asked about, fewer words tell the same. */
const SHORTLY: [RegExp, string][] = [
  [/^(?:טעות|טעיתי|אופס|לא נכון)$/, 'תיקון'],
  [/^(?:ת?מחקי?|תבטלי?)(?: (?:את זה|אותו))?$/, 'תמחק את הסט'],
  [/^(?:תיקון|לא|בעצם|סליחה|טעות|טעיתי|אופס)[:, ]+(?:זה )?(?:היה |היו )?(?=\d)/, 'תיקון: '],
  [/(?<=^תיקון: )\d+$/, '$& חזרות'],
];
const WHICH = /סט (\d+) של ([^:?]+)/;

/** "תמחק את הסט האחרון", "תיקון: 8 חזרות עם 40 קילו" */
export function changeSet({ trainee, text: message, before }: Asked): Said | null {
  const session = liveWorkout(trainee)?.session;
  const card = before?.liveWorkoutCard;
  const written = card?.kind === 'set_saved' && card.state !== 'deleted' ? card : null;
  const sets = session?.exercises.flatMap((slot) => slot.sets.map((set) => ({ slot, set })));
  // The set on the last card is meant, unless the message says "the last one"; then, or without a
  // card, it is the latest of the session.
  const spokenOf = message.includes('אחרון') ? undefined : sets?.find(({ set }) => set.id === written?.setId);
  const meant = spokenOf ?? (session && latestSet(session));
  if (!session || !meant) return null;
  const isAsked = before?.content.startsWith('מה היה ב');
  const said = isAsked ? message.replace(/^(?=\d)/, 'תיקון: ') : message;
  const shortly = isAsked || written ? SHORTLY : [];
  // The order counts, as each pattern works on what the one before left: "לא, 8" first becomes
  // "תיקון: 8", and only then does the last one add the word for repetitions.
  const text = shortly.reduce((rest, [few, whole]) => rest.replace(few, whole), said);
  if (REMOVES.test(text)) {
    // The receipt is made while the set is still in its slot, since the next line takes it out.
    const removed = receipt(session, meant.slot, meant.set, 'deleted');
    removeSet(session, meant.set.id);
    return removed;
  }
  if (!FIXES.test(text)) return null;
  // The coach's question tells which set it is about.
  const place = workingSets(meant.slot).indexOf(meant.set) + 1;
  // Has to fit WHICH, by which the next message finds the set again in the coach's question. A set
  // that isn't among the working sets has no place, and gets words that don't fit it.
  const usual = place ? `סט ${place} של ${meant.slot.performedName}` : 'סט האחרון';
  const [which = usual, number = 0, name] = text.match(WHICH) ?? before?.content.match(WHICH) ?? [];
  const { told, left } = read(text.replace(FIXES, '').replace(WHICH, ''), liveExercises(trainee));
  const figures = told.map(({ thing }) => thing).find((thing) => thing.kind === 'set');
  const exercise = name ?? figures?.exercise;
  const slot = exercise ? slotCalled(session, exercise) : meant.slot;
  // An exercise named without a number gives 0 - 1, and at(-1) is its last working set; "set 2"
  // gives at(1).
  const set = exercise ? slot && workingSets(slot).at(Number(number) - 1) : meant.set;
  // Anything left unread makes it unsure. SURE in the text stands in for isLiftable, and the reply
  // offered below carries it, so pressing that confirms figures beyond the limit.
  const isSure = figures && !left.length && (text.includes(SURE) || isLiftable(trainee, figures));
  if (!slot || !set || !isSure) {
    return {
      content: `מה היה ב${which}? אפשר לכתוב למשל ״תיקון: 8 חזרות עם 40 קילו״.`,
      presses: slot && figures && [`תיקון: ${SURE} ${sayFigures(figures)}`],
    };
  }
  // Who names no weight means the same one.
  Object.assign(set, { reps: figures.reps, loadKg: figures.loadKg ?? set.loadKg });
  // The set was altered in place, not through addSet or removeSet, so the recount has to be asked
  // for here, before the card is made.
  recount(session);
  return receipt(session, slot, set, 'edited');
}
