import { parsePantry } from '@/contracts/nutrition/pantryWords';
import { reminderOf } from '../../care/care';
import type { Asked, Said } from '../answer';
import { takeBack } from './correcting';
import { wholeOf } from './goingOn';
import { changeSet, liveExercises } from './liveSets';
import { read, SURE, type Told } from './reading';
import { SEVERAL } from './setWords';
import { isBelievable, isYetToCome, sayAgain, write } from './writing';

// What a trainee tells of the day is written down if the whole message was understood. Else nothing is, and the coach asks.
// Each press that it offers then is a message that is read here again, and holds.

const ASKS = /(?:^|[,.:] ?)(?:אז )?ו?(?:מה|איך|כמה|איפה|איזה|האם|אפשר|מותר|כדאי|למה|מתי|צריך|אם)(?![א-ת])/;
const DENIES = /(?<![א-ת])ו?ש?(?:לא|אם|כמעט|כאילו) (?:\S+ )?(?:אכל|שתי|נ?שקל|עשי)/;

const NOT_TRAINING: Said = {
  content: 'את זה אפשר לבקש באמצע אימון. מתחילים אותו בלשונית האימונים.',
};

/** "אכלתי שמפלונקה": what isn't known isn't logged. "אכלתי יותר מדי" names no food. */
function strangeFood(text: string, left: readonly string[]): Said | null {
  const [, food] = text.match(/^אכל(?:תי|נו) (?!כמו |יותר |אות|את זה|ארוח|ולא )([^?]+?)[.!]*$/) ?? [];
  if (!food || !left.length || left.length > 2) return null;
  return {
    content: `עוד לא רשמתי: ב״${food}״ אני לא מזהה מאכל. אפשר לכתוב לי ממה זה עשוי, או לצלם את הצלחת בלשונית התזונה.`,
  };
}

/** "ביצים ולחם" may be what is at home; "2 ביצים" and "בבוקר קפה" tell of a meal. */
const tellsByItself = ({ thing, day, part }: Told): boolean =>
  Boolean(part) || day !== 'today' || !('portions' in thing) || thing.portions.some(({ stated }) => stated);

/** Null if the message tells of nothing that could be written down. */
export function told(asked: Asked): Said | null {
  const { trainee, text } = asked;
  const changed = changeSet(asked);
  if (changed) return changed;
  const corrected = takeBack(asked);
  if (corrected) return corrected;
  if (ASKS.test(text) || DENIES.test(text)) return null;
  const exercises = liveExercises(trainee);
  const { told: all, left, isDeed } = read(wholeOf(asked), exercises);
  if (!all.length) return strangeFood(text, left);
  const isSet = all.some(({ thing }) => thing.kind === 'set');
  if (isSet && !exercises) return isDeed ? NOT_TRAINING : null;
  const other = all.map(({ thing }) => (thing.kind === 'set' ? thing.exercise : undefined)).find(Boolean);
  if (other && !exercises?.includes(other)) {
    return { content: `עוד לא רשמתי: **${other}** לא באימון הזה. מוסיפים תרגיל במסך האימון, ואז רושמים.` };
  }

  // Only today and yesterday are written down here, and sets only now.
  const isElsewhere = (one: Told) =>
    one.day === 'other' || isYetToCome(trainee, one) || (one.thing.kind === 'set' && one.day !== 'today');
  const isUnclear = left.length > 0 || all.some(isElsewhere);
  if (!isDeed && !isSet && isUnclear) return null;
  if (!isDeed && !all.some(tellsByItself)) {
    const pantry = parsePantry(text);
    const foods = all.flatMap(({ thing }) =>
      'portions' in thing ? thing.portions.map(({ label }) => label) : [],
    );
    const dish = pantry.length ? [`מה להכין עם ${pantry.join(', ')}?`] : [];
    const others = reminderOf(trainee, 'food') ? [] : [...dish, `כמה קלוריות: ${foods.join(', ')}?`];
    return { content: 'לרשום את זה ביומן?', presses: [sayAgain(all), ...others] };
  }
  const isHard = all.some(({ thing }) => !isBelievable(trainee, thing));
  if (isUnclear || (isHard && !text.includes(SURE))) {
    const yesterday = all.map((one): Told => (isElsewhere(one) ? { ...one, day: 'yesterday' } : one));
    const today = all.map((one): Told => (isElsewhere(one) ? { thing: one.thing, day: 'today' } : one));
    const days = isSet || !all.some(isElsewhere) ? [today] : [yesterday, today];
    const how = left.includes(SEVERAL)
      ? 'סטים רושמים אחד אחד. לרשום את הראשון? אחריו אפשר לכתוב לי ״אותו דבר״.'
      : 'לרשום ככה?';
    return {
      content: `עוד לא רשמתי, רק מוודא קודם. ${days.length > 1 ? 'מתי זה היה? ימים אחרים ממלאים בלשונית התזונה.' : how}`,
      presses: days.map((one) => `${isHard ? `${SURE} ` : ''}${sayAgain(one)}`),
    };
  }
  const answers = all.flatMap((one) => write(asked, one) ?? []);
  const content = answers.map((answer) => answer.content).join('\n\n');
  return answers.length ? Object.assign({}, ...answers, { content, wrote: true }) : null;
}
