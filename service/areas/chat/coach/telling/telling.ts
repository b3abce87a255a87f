import { wordsOf } from '../../../../hebrewWords';
import { numberOf, unitOf } from '../../../nutrition/amountWords';
import type { Asked, Said } from '../answer';
import { reminderOf } from '../care';
import { fixSet, liveExercises, NOT_TRAINING, removeLatestSet, whatToFix } from './liveSets';
import { read, type Thing, type Told } from './reading';
import { isBelievable, isYetToCome, sayAgain, write } from './writing';

// What a trainee tells of the day is written down if the whole message was understood. Else nothing is, and the coach asks.
// Each press that it offers then is a message that is read here again, and holds.

const ASKS = /(?:^|[,.:] ?)(?:אז )?ו?(?:מה|איך|כמה|איפה|איזה|האם|אפשר|מותר|כדאי|למה|מתי|צריך|אם)(?![א-ת])/;
const DENIES =
  /(?<![א-ת])ו?ש?(?:לא|אם|כמעט|כאילו) (?:\S+ )?(?:אכלתי|אכלנו|שתיתי|שתינו|נ?שקלתי|עשיתי|לרשום|להוסיף)/;
const REMOVES = /^(?:ת?מחקי?|למחוק)(?: לי)?(?: את)? ה?סט(?: ה?אחרון)?[.!]*$/;
const FIXES =
  /^(?:צריך |רוצה )?(?:תיקון|לתקן את סט \d+ של [^:]+|(?:לתקן|תתקני?|טעות|טעיתי)(?=.*(?:סט|חזרות|קילו)))[:,]? ?/;
/** "באמת שקלתי 92": it holds, though it is hard to believe. */
const SURE = 'באמת';

const has = (told: readonly Told[], kind: Thing['kind']) => told.some(({ thing }) => thing.kind === kind);

/** "724 ק״ג" has a digit too many, or its point is missing. */
const withTenth = (message: string): string => {
  const most = Math.max(...(message.match(/[\d.]+/g) ?? []).map(Number));
  return message.replace(String(most), String(most / 10));
};

/** What has to be asked before it may be written down. Each press leaves no doubt open. */
function questionAbout(asked: Asked, told: readonly Told[], left: readonly string[]): Said | null {
  const { trainee, text, question = '' } = asked;
  const doubts: string[] = [];
  const on = (day: Told['day']) => sayAgain(told.map((one) => ({ ...one, day })));
  const now = sayAgain(told.map(({ thing }) => ({ thing, day: 'today' })));
  let presses = [sayAgain(told)];
  if (told.some(({ thing, day }) => thing.kind === 'set' && day !== 'today')) {
    doubts.push('סט נרשם רק באימון שרץ עכשיו. הוא מהאימון הזה?');
    presses = [now];
  } else if (told.some(({ day }) => day === 'other')) {
    doubts.push('כאן אני רושם רק את היום ואת אתמול. ימים אחרים ממלאים בלשונית התזונה. מתי זה היה?');
    presses = [now, on('yesterday')];
  } else if (told.some((one) => isYetToCome(trainee, one))) {
    doubts.push('זה היה אתמול?');
    presses = [on('yesterday'), now];
  }
  const isOff = (things: readonly Told[]) => things.some(({ thing }) => !isBelievable(asked, thing));
  if (isOff(told)) {
    // So much water at once does harm.
    const isSure = text.includes(SURE) && !has(told, 'water');
    if (!isSure) doubts.unshift('המספר נראה לי לא סביר, אז עוד לא רשמתי. כמה זה היה?');
    presses = presses.flatMap((press) => {
      const { told: less } = read(withTenth(press), liveExercises(trainee) ?? []);
      return [
        ...(less.length && !isSure && !isOff(less) ? [sayAgain(less)] : []),
        ...(has(told, 'water') ? [] : [`${SURE} ${press}`]),
      ];
    });
  }
  if (has(told, 'weight') && !/שקל|שוקל/.test(text + question)) doubts.push('זאת השקילה של היום?');
  if (left.length) {
    const isWord = left.length === 1 && left[0] !== '?';
    doubts.push(
      isWord
        ? `ב״${left[0]}״ לא הייתי בטוח, אז עוד לא רשמתי. לרשום ככה?`
        : 'עוד לא רשמתי, רק מוודא קודם. לרשום ככה?',
    );
  }
  return doubts[0] ? { content: doubts[0], presses } : null;
}

/** "יוגורט ושלושה תמרים", "בבוקר קפה" and "חצי ליטר מים" tell of a meal; "ביצים ולחם" may be what is at home. */
function tellsByItself({ thing, day, part }: Told): boolean {
  if (part || day === 'yesterday') return true;
  if (thing.kind === 'food') return thing.portions.length > 1 && thing.portions.some(({ stated }) => stated);
  return thing.kind !== 'water' || thing.stated === true;
}

/** "עוד אחת" goes on from "שתיתי 2 כוסות". */
function wholeOf({ text, before, question }: Asked): string {
  const isAgain = before?.dayCard?.logged && /^ו?עוד (?:אחת|אחד|כוס|בקבוק)[!.]*$/.test(text);
  const [vessel] = (isAgain && `${text} ${question}`.match(/כוס|בקבוק/)) || [];
  return vessel ? `שתיתי ${vessel} מים` : text;
}

const MOST_UNKNOWN = 2;

/** "אכלתי שמפלונקה": what isn't known isn't logged. "אכלתי יותר מדי" names no food. */
function strangeFood(text: string, left: readonly string[]): Said | null {
  const [, food = ''] = text.match(/^(?:אכלתי|אכלנו) (?!כמו |אות|ארוח|ולא )([^?]+?)[.!]*$/) ?? [];
  const isNamed = wordsOf(food).every((word) => left.includes(word) || numberOf(word) || unitOf(word));
  if (!food || left.length > MOST_UNKNOWN || !isNamed) return null;
  return {
    content: `עוד לא רשמתי: ב״${food}״ אני לא מזהה מאכל. אפשר לכתוב לי ממה זה עשוי, או לצלם את הצלחת בלשונית התזונה.`,
  };
}

/** Null if the message tells of nothing that could be written down. */
export function told(asked: Asked): Said | null {
  const { trainee, text } = asked;
  const exercises = liveExercises(trainee);
  if (REMOVES.test(text)) return removeLatestSet(asked);
  if (exercises && FIXES.test(text)) {
    const { told: fixed, left } = read(text.replace(FIXES, ''), exercises);
    const thing = fixed[0]?.thing;
    if (thing?.kind !== 'set') return fixSet(asked, undefined);
    const doubt = questionAbout(asked, fixed, left);
    const presses = doubt?.presses?.map((press) => `${whatToFix(asked)}: ${press}`);
    return doubt ? { ...doubt, presses } : fixSet(asked, thing);
  }
  if (ASKS.test(text) || DENIES.test(text)) return null;
  const { told: all, left, isDeed } = read(wholeOf(asked), exercises ?? []);
  if (!all.length) return strangeFood(text, left);
  if (!isDeed) {
    const isPlan = all.some((one) => one.day === 'other' || isYetToCome(trainee, one));
    if (isPlan || (has(all, 'set') ? !exercises : left.length)) return null;
    if (!all.some(tellsByItself)) {
      // Who isn't well with food is asked for no more than that.
      if (reminderOf(trainee, 'food')) return { content: 'לרשום את זה ביומן?', presses: [sayAgain(all)] };
      const presses = [sayAgain(all), `מה להכין עם ${text}?`, `כמה קלוריות: ${text}?`];
      return { content: 'לרשום את זה ביומן, או לחשוב מה להכין?', presses };
    }
  }
  if (has(all, 'set') && !exercises) return left.length ? null : NOT_TRAINING;
  const question = questionAbout(asked, all, left);
  if (question) return question;
  const answers = all.flatMap((one) => write(asked, one) ?? []);
  const content = answers.map((answer) => answer.content).join('\n\n');
  return answers.length ? Object.assign({}, ...answers, { content, wrote: true }) : null;
}
