import { BODYWEIGHT, type Naming } from './exerciseNamed';
import {
  dayRepeated,
  dayWithin,
  isDay,
  isRemark,
  isShort,
  mayNameExercise,
  namesMuscles,
  titled,
} from './writtenDays';
import { writtenNumbers } from './writtenNumbers';

export type Part = ReturnType<typeof writtenNumbers> & {
  text: string;
  /** It has sets or repetitions. */
  isCounted: boolean;
  found: ReturnType<Naming>;
  /** "פרפר + חתירה": it is done in turn with the next one. */
  isInTurn?: boolean;
};

/** Where a row may go on with another exercise. */
const TURN =
  /(\s*\+\s*(?=[א-תa-z])|\s(?:ss(?:\/w)?|super\s?-?set|סופר\s?-?סט)\s|\s[&/]\s|\s*[,;]\s*(?=(?:\d+\s*(?:דק|min)\S*\s)?[א-תa-z])|\s\d{1,2}[.)]\s+(?=[א-תa-z])|\s(?:ו?אז|ו?בסוף|ו?אחר כך|ו?אחרי זה|(?:and )?(?:then|finish with)|followed by)\s)/i;
const isInTurn = (turn: string | undefined) => /[+&]|ss|s.*set|סט/i.test(turn ?? '');

const SURE = 0.8;
export const isSure = (found: ReturnType<Naming>): boolean => (found?.likeness ?? 0) >= SURE;

/** They may be no exercises of ours, but are somebody's training, also without a number. */
const ACTIVITY =
  /(?<![a-zא-ת])ו?(?:ריצ[הת]|הליכ(?:ה|ון)|שחייה|אופניים|ספינינג|חתירה|מדרגות|ב?חבל|ברפי\S*|מתיח(?:ה|ת|ות)|מוביליטי|גליל|יוגה|פילאטיס|run(?:ning)?|jog(?:ging)?|walk(?:ing)?|swim(?:ming)?|cycling|bike|rowing|rower|jump(?:ing|s)?|burpees?|stretch(?:ing|es)?|mobility|foam roll\S*|stair\S*|yoga|pilates|(?:קרדיו|אירובי|cardio)(?=.*\d))(?![a-zא-ת])/i;
const DISTANCE = /\d\s*(?:km?|ק["״׳']?מ)(?![a-zא-ת])|\d{3,}\s*(?:m|מטר|מ['׳])(?![a-zא-ת])/i;
export const isFar = ({ text, isCounted }: Part): boolean => !isCounted && DISTANCE.test(text);
const isMeasured = (part: Part): boolean => part.numbers.holdSeconds !== null || isFar(part);

/** Whether it says what to do, known or not. Longer sentences speak of much that is a remark. */
export function isActivity(part: Part): boolean {
  const { text, words, numbers } = part;
  const isNamed = ACTIVITY.test(text);
  if (isNamed && (isMeasured(part) || /\d/.test(text))) return true;
  // "רגליים (60 דקות)" is a day, "בטן 10 דקות" isn't.
  const isDayLong = namesMuscles(text) && (numbers.holdSeconds ?? 0) > 900;
  const [head = ''] = words.split(/,|\s-\s|[.!]+$/);
  const mayBeOne = isNamed || (isMeasured(part) && !isDayLong && /[a-zא-ת]{3}/i.test(words));
  return mayBeOne && isShort(head) && !isRemark(text);
}

export function partOf(text: string, naming: Naming): Part {
  const { numbers, words: told } = writtenNumbers(text);
  const isCounted = Boolean(numbers.sets || numbers.repMax);
  const isTold = isCounted || numbers.holdSeconds !== null;
  const words = told.replace(isCounted ? /\d+|^ו(?=ל)/g : /^ו(?=ל)/, ' ').trim();
  const mayName = isCounted || mayNameExercise(words);
  // Behind the numbers there may be a remark: "squat 5x5 same as last week".
  const found = mayName ? (naming(words) ?? (isTold ? naming(/^\D*/.exec(text)?.[0] ?? '') : null)) : null;
  return { text, numbers, words, isCounted, found };
}

/** Whatever has sets of its own is one, known or not. */
const isOneMore = ({ isCounted, words }: Part): boolean =>
  isCounted && /[a-zא-ת]{2}/i.test(words.replace(BODYWEIGHT, ''));
const isExercise = (part: Part): boolean => isSure(part.found) || (part.isCounted && part.found !== null);

/** "יום א: סקוואט 3x10" in two rows; "יום א: רגליים" stays one. */
export function withoutTitle(row: string, naming: Naming): string[] {
  const [before = '', day = '', numbers = ''] = dayWithin(row) ?? [];
  if (isSure(partOf(before, naming).found)) return [day, `${before} ${numbers}`];
  const [title, rest] = titled(row) ?? [];
  if (!title || !rest || isExercise(partOf(title, naming))) return [row];
  const parts = partsOf(rest, naming);
  const holds =
    dayRepeated(rest) !== null ||
    parts.some((part) => part.found?.likeness === 1 || isOneMore(part) || isActivity(part));
  return holds && (isDay(title) || isRemark(title) || !mayNameExercise(title) || parts.length > 1)
    ? [title, ...withoutTitle(rest.replace(/^\d{1,2}[.)]\s+/, ''), naming)]
    : [row];
}

/** The exercises that a row names one after the other, with what it says of all of them. */
export function partsOf(row: string, naming: Naming): Part[] {
  const [first = '', ...others] = row.split(TURN);
  const texts = [first];
  const turns: string[] = [];
  for (let at = 0; at < others.length; at += 2) {
    const [turn = '', text = ''] = others.slice(at);
    const part = partOf(text, naming);
    // What names nothing is a remark on the exercise before it.
    const isNext = isInTurn(turn)
      ? mayNameExercise(part.words)
      : isExercise(part) || isOneMore(part) || (ACTIVITY.test(text) && isMeasured(part));
    if (isNext) {
      turns.push(turn);
      texts.push(text);
    } else texts.push(`${texts.pop()}${turn}${text}`);
  }
  const parts = texts.flatMap((text, at) =>
    sentenceParts({ ...partOf(text, naming), isInTurn: isInTurn(turns[at]) }, naming),
  );
  if (!parts.some((part) => isExercise(part) || isOneMore(part))) return [partOf(row, naming)];
  const counted = parts.filter((part) => part.isCounted);
  const [shared] = counted.length === 1 ? counted : [];
  return shared ? parts.map((part) => ({ ...part, numbers: shared.numbers, isCounted: true })) : parts;
}

/** Whether a word is a number, says what one counts, or goes between two: "3 של 15". */
const tellsNumber = (word: string): boolean =>
  /^(?:של|of)$/i.test(word) || !/[א-תa-z]{2}/i.test(writtenNumbers(`1 ${word}`).words);

/** "סקוואט 3x10 בנץ 4x8": where another exercise has its own sets, it begins behind those of the one before. */
function sentenceParts(part: Part, naming: Naming): Part[] {
  const chunks: string[] = [];
  let isBehindNumber = true;
  for (const word of part.text.split(' ')) {
    const isNumber = tellsNumber(word);
    if (isBehindNumber && !isNumber) chunks.push(word);
    else chunks.push([...chunks.splice(-1), word].join(' '));
    isBehindNumber = isNumber;
  }
  const parts: Part[] = [];
  for (const chunk of chunks) {
    const last = parts.at(-1);
    const next = partOf(chunk, naming);
    const isNext = last && hasOwnSets(last) && hasOwnSets(next);
    // "סקוואט 4 סטים יורדים 12-10-8"
    if (!last || (isNext && (last.numbers.repMax || last.numbers.holdSeconds || next.found)))
      parts.push(next);
    else parts[parts.length - 1] = partOf(`${last.text} ${chunk}`, naming);
  }
  return parts.map((one, at) => (at === parts.length - 1 ? { ...one, isInTurn: part.isInTurn } : one));
}
const hasOwnSets = (part: Part): boolean => part.numbers.sets !== null && isOneMore(part);
