import type { WorkoutSessionExercise } from '@/contracts/workoutSession/records';
import { wordsOf } from '../../../../hebrewWords';
import type { Trainee } from '../../../../trainee';
import { numberOf } from '../../../nutrition/amountWords';
import { portionsIn } from '../../../nutrition/portions';
import { addSet, removeSet } from '../../../workoutSession/sets';
import { currentSlot, latestSet, liveWorkout, recount, workingSets } from '../../../workoutSession/workouts';
import { setCard } from '../../cards';
import type { Entry, Offer, Said } from '../../records';
import type { Asked } from '../answer';
import { asksAbout, exerciseIn } from '../answers/exercise';
import { isTold } from './deeds';

// Sets, as people write them.

type Figures = { reps: number[]; loadKg?: number | null };

/** A larger number is the weight: "80 על 6". */
const MANY_REPS = 20;

/** "10 חזרות עם 40 קילו", "3x10 60 קילו", "45 קילו 12 12 10", and the words beside them. */
function figuresIn(text: string): Figures & { words: string } {
  const counted = text.replace(/\d+ (?:שניות|דקות|שנים)/g, ' ').replace(/[*×]/g, ' x ');
  let words = wordsOf(counted)
    .map((word) => String(numberOf(word) ?? word))
    .join(' ')
    .replace(/(\d) 0(?=\.5)/g, '$1')
    .replace(/(?<=(?:יד|רגל) )1(?= |$)/g, '');
  const take = (numbers: RegExp): number[] => {
    const taken = [...words.matchAll(numbers)].map(([, number]) => Number(number));
    words = words.replace(numbers, ' ');
    return taken;
  };
  const [sets = 1] = take(/(?<![\d.])([1-6]) (?:סטים|x)/g);
  const [kilos] = take(/([\d.]+) (?:קילו|ק[״"]?ג)/g);
  const counts = [...take(/([\d.]+) (?:חזר\S*|פעמים)/g), ...take(/(\d[\d.]*)/g)].filter((one) => one >= 1);
  const loadKg = /בלי משקל|משקל גוף/.test(words) ? null : kilos;
  const [first = 0] = counts;
  if (loadKg === undefined && counts.length === 2) {
    // "80 על 6", "10 על 40"
    const [reps, load] = first > MANY_REPS ? counts.toReversed() : counts;
    return { reps: Array(sets).fill(reps), loadKg: load, words };
  }
  return { reps: counts.length === 1 ? Array(sets).fill(first) : counts, loadKg, words };
}

/** "10 חזרות עם 40 קילו", "12, 12, 10 חזרות" */
const sayFigures = ({ reps, loadKg }: Figures): string =>
  `${reps.join() === '1' ? 'חזרה אחת' : `${reps.join(', ')} חזרות`}${loadKg ? ` עם ${loadKg} קילו` : ''}`;

function setsEntry(trainee: Trainee, { id, performedName }: WorkoutSessionExercise, figures: Figures): Entry {
  return {
    name: performedName,
    labels: [`${sayFigures(figures)} ב${performedName}`],
    write() {
      const session = liveWorkout(trainee)?.session;
      const slot = session?.exercises.find((one) => one.id === id && one.performedName === performedName);
      if (!session || !slot) return null;
      const sets = figures.reps.flatMap((reps) => addSet(session, slot, { ...figures, reps }) ?? []);
      const last = sets.at(-1);
      if (!last) return null;
      return {
        card: { liveWorkoutCard: setCard(session, slot, last, 'saved') },
        undo: () => sets.every((set) => removeSet(session, set.id)),
      };
    },
  };
}

const UNITS = /חזר|פעמים|סטים|\d ?x ?\d/;
/** "8", "רק 10" */
const ONLY_FIGURES = /^(?:[^א-ת]|עשיתי|רק)*$/;

/** Sets that are told, for the live workout; or why they can't be written down. */
export function setsIn(trainee: Trainee, text: string): Entry | string | null {
  const { words, ...figures } = figuresIn(text);
  const exercise = exerciseIn(text);
  const isLikely = exercise || figures.loadKg !== undefined || ONLY_FIGURES.test(words);
  const isSet = UNITS.test(text) || (isLikely && figures.reps.every((reps) => reps <= MANY_REPS));
  // "2 קילו עוף ו־3 ביצים"
  const isFood = !exercise && portionsIn(text).length > 0;
  if (!isSet || isFood || !figures.reps.length || !figures.reps.every(Number.isInteger) || !isTold(text))
    return null;
  const session = liveWorkout(trainee)?.session;
  if (!session)
    return /חזר|סטים/.test(text) ? 'סטים רושמים באמצע אימון. מתחילים אותו בלשונית האימונים.' : null;
  const standing = currentSlot(session) ?? latestSet(session)?.slot;
  const isMeant = asksAbout(text);
  const slot = [standing, ...session.exercises].find((one) => one && isMeant(one.performedName));
  if (!slot)
    return exercise ? `**${exercise.nameHe}** לא באימון הזה. מוסיפים תרגיל במסך האימון, ואז רושמים.` : null;
  // Who names no weight means the same one.
  const { reps, loadKg = workingSets(slot).at(-1)?.loadKg ?? null } = figures;
  return setsEntry(trainee, slot, { reps, loadKg });
}

const WHICH = /סט (\d+) של ([^:?*]+)/;
const FIXES = /(?<![א-ת])(?:תיקון|לתקן|ת?מחקי? .*סט|למחוק .*סט)/;

/** A set that stands is corrected or deleted: the one that the button of its card names, or else the latest. */
export function fixSet({ trainee, text, question = '' }: Asked): Said | null {
  const session = liveWorkout(trainee)?.session;
  const isFix = FIXES.test(text);
  // "8 חזרות" tells what was asked before, "אכלתי 2 ביצים" doesn't.
  const isAnswer = question.includes('לתקן') && /\d/.test(text) && !portionsIn(text).length;
  if (!session || !(isFix || isAnswer)) return null;
  const said = isFix ? text : `${question}: ${text}`;
  const [which = '', number = 0, name] = said.match(WHICH) ?? [];
  const slot = name
    ? session.exercises.find(({ performedName }) => performedName === name.trim())
    : latestSet(session)?.slot;
  const set = slot && workingSets(slot).at(Number(number) - 1);
  if (!slot || !set) return null;
  const place = `סט ${workingSets(slot).indexOf(set) + 1} של ${slot.performedName}`;
  const { reps, loadKg = set.loadKg } = figuresIn(said.replace(which, ' '));
  const count = reps.find(Number.isInteger);
  const fixed = count ? { reps: count, loadKg } : null;
  const figures = sayFigures({ reps: [count ?? 0], loadKg });
  const offer: Offer = {
    label: fixed ? `לשנות ל־${figures}` : `למחוק את ${place}`,
    act() {
      if (liveWorkout(trainee)?.session !== session || !slot.sets.includes(set)) return null;
      const deleted = setCard(session, slot, set, 'deleted');
      if (!fixed) {
        removeSet(session, set.id);
        return { content: `מחקתי: ${place}.`, liveWorkoutCard: deleted };
      }
      Object.assign(set, fixed);
      recount(session);
      return { content: `תיקנתי: ${figures}.`, liveWorkoutCard: setCard(session, slot, set, 'edited') };
    },
  };
  const ask = `מה היה ב${place}? אפשר לכתוב למשל ״8 חזרות עם 40 קילו״, או למחוק אותו.`;
  return { content: fixed ? `לתקן את ${place}?` : ask, offers: [offer] };
}
