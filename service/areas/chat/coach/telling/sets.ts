import type { WorkoutSessionExercise } from '@/contracts/workoutSession/records';
import { wordsOf } from '../../../../hebrewWords';
import type { Trainee } from '../../../../trainee';
import { CATALOGUE } from '../../../exercises/catalogue';
import { numberOf } from '../../../nutrition/amountWords';
import { portionsIn } from '../../../nutrition/portions';
import { exerciseNaming } from '../../../programImport/exerciseNamed';
import { addSet, removeSet } from '../../../workoutSession/sets';
import { currentSlot, latestSet, liveWorkout, recount, workingSets } from '../../../workoutSession/workouts';
import { setCard } from '../../cards';
import type { Entry, Offer, Said } from '../../records';
import type { Asked } from '../answer';
import { isTold } from './deeds';

// Sets, as people write them.

type Figures = { reps: number[]; loadKg?: number | null };

/** With less beside it, a larger number is the weight: "80 על 6". */
const MANY_REPS = 20;
const MOST_SETS = 6;
const NUMBER = /(?:(על|עם|ב|x) )?([\d.]+)(?:(?= (קילו|ק[״"]?ג|חזר|פעמים|סטים|x))|)/g;
const UNITS =
  /[\d.,;!?]+|\bx\b|(?<![א-ת])(?:קילו|ק[״"]?ג|חזרות|חזרה|פעמים|סטים|ה?סט|בלי משקל|משקל גוף|עשיתי|הרמתי)(?![א-ת])/g;

/** Each number is known by the word beside it: "10 חזרות עם 40 קילו", "3x10 60 קילו", "45 קילו 12 12 10". */
function figuresIn(text: string): Figures & { isPlain: boolean; words: string } {
  const words = wordsOf(text.replace(/[*×]/g, ' x '))
    .map((word) => String(numberOf(word) ?? word))
    .join(' ')
    .replace(/(\d) 0(?=\.5)/g, '$1')
    .replace(/\d+ (?:שניות|דקות)|(?<=(?:יד|רגל) )1(?= |$)/g, '');
  const numbers = [...words.matchAll(NUMBER)].map(([, before, number, unit]) => ({
    before,
    value: Number(number),
    unit,
  }));
  const sets = numbers.find(({ unit, value }) => unit === 'סטים' || (unit === 'x' && value <= MOST_SETS));
  const others = numbers.filter((one) => one !== sets && one.value >= 1);
  const named = others.filter(({ unit }) => unit === 'חזר' || unit === 'פעמים');
  const bare = others.filter((one) => !named.includes(one));
  const load =
    bare.find(({ unit }) => unit?.startsWith('ק')) ??
    bare.find(({ before }) => named.length || (before && !(sets && before === 'x')));
  const [first, ...more] = named.length ? named : bare.filter((one) => one !== load);
  const isSwapped = load && first && !named.length && first.value > Math.max(MANY_REPS, load.value);
  const [each, weight] = isSwapped ? [load, first] : [first, load];
  const reps = each ? [each, ...more].map(({ value }) => value) : [];
  return {
    reps: more.length
      ? reps
      : Array(sets?.value ?? 1)
          .fill(reps)
          .flat(),
    loadKg: /בלי משקל|משקל גוף/.test(words) ? null : weight?.value,
    isPlain: Boolean(load ?? sets ?? named[0]),
    words: words.replace(UNITS, ' '),
  };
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

const inCatalogue = exerciseNaming(CATALOGUE);

/** Sets that are told, for the live workout; or why they can't be written down. */
export function setsIn(trainee: Trainee, text: string): Entry | string | null {
  const session = liveWorkout(trainee)?.session;
  const names = session?.exercises.map(({ performedName }) => performedName) ?? [];
  // There may be numbers in its name: "חתירה ביד אחת".
  const itself = names.find((name) => text.includes(name)) ?? '';
  const { isPlain, words, ...figures } = figuresIn(text.replace(itself, ' '));
  const other = inCatalogue(itself || words);
  // "2 קילו עוף ו־3 ביצים"
  if (
    !figures.reps.length ||
    !figures.reps.every(Number.isInteger) ||
    !isTold(text) ||
    (!other && portionsIn(text).length)
  )
    return null;
  if (!session)
    return /חזר|סטים/.test(text) ? 'סטים רושמים באמצע אימון. מתחילים אותו בלשונית האימונים.' : null;
  const named = exerciseNaming(CATALOGUE.filter(({ nameHe }) => names.includes(nameHe)))(itself || words);
  if (other && other.likeness > (named?.likeness ?? 0)) {
    return `**${other.candidate.nameHe}** לא באימון הזה. מוסיפים תרגיל במסך האימון, ואז רושמים.`;
  }
  // "8" alone may be meant, but not "85", nor "8 בערב".
  const isCount = (other || !/[א-ת]/.test(words)) && figures.reps.every((reps) => reps <= MANY_REPS);
  const standing = currentSlot(session) ?? latestSet(session)?.slot;
  const slot = named ? session.exercises[names.indexOf(named.candidate.nameHe)] : standing;
  if (!slot || !(isPlain || isCount)) return null;
  // Who names no weight means the same one.
  const { reps, loadKg = workingSets(slot).at(-1)?.loadKg ?? null } = figures;
  return setsEntry(trainee, slot, { reps, loadKg });
}

const WHICH = /סט (\d+) של ([^:?*]+)/;
const FIXES = /(?<![א-ת])(?:תיקון|לתקן|ת?מחקי? .*סט|למחוק .*סט)/;

/** A set that stands is corrected or deleted: the one that the button of its card names, or else the latest. */
export function fixSet({ trainee, text, before }: Asked): Said | null {
  const session = liveWorkout(trainee)?.session;
  const asked = before?.content.startsWith('מה היה ב') ? before.content.match(WHICH) : null;
  if (!session || !(asked || FIXES.test(text))) return null;
  const [which = '', number = 0, name] = text.match(WHICH) ?? asked ?? [];
  const slot = name
    ? session.exercises.find(({ performedName }) => performedName === name.trim())
    : latestSet(session)?.slot;
  const set = slot && workingSets(slot).at(Number(number) - 1);
  if (!slot || !set) return null;
  const place = `סט ${workingSets(slot).indexOf(set) + 1} של ${slot.performedName}`;
  const { reps, loadKg = set.loadKg } = figuresIn(text.replace(which, ' '));
  const offer = (label: string, change: () => void, state: 'edited' | 'deleted'): Offer => ({
    label,
    act() {
      if (liveWorkout(trainee)?.session !== session || !slot.sets.includes(set)) return null;
      const former = setCard(session, slot, set, state);
      change();
      recount(session);
      const liveWorkoutCard = state === 'deleted' ? former : setCard(session, slot, set, state);
      const said =
        state === 'deleted' ? `מחקתי: ${place}` : `תיקנתי: ${sayFigures({ reps: [set.reps], loadKg })}`;
      return { content: `${said}.`, liveWorkoutCard };
    },
  });
  const [count] = reps;
  if (count) {
    const label = `לתקן ל־${sayFigures({ reps: [count], loadKg })}`;
    const edit = offer(label, () => Object.assign(set, { reps: count, loadKg }), 'edited');
    return { content: `לתקן את ${place}?`, offers: [edit] };
  }
  return {
    content: /מחק|מחוק/.test(text) ? 'למחוק?' : `מה היה ב${place}? אפשר לכתוב למשל ״8 חזרות עם 40 קילו״.`,
    offers: [offer(`למחוק את ${place}`, () => removeSet(session, set.id), 'deleted')],
  };
}
