import {
  PROGRAM_IMPORT_MAX_INTERVAL_SECONDS,
  PROGRAM_IMPORT_MAX_LABEL_CHARS,
  PROGRAM_IMPORT_MAX_REPS,
  PROGRAM_IMPORT_MAX_SETS,
} from '@/contracts/training/limits';
import type { ProgramImportLine } from '@/contracts/training/programImportRecords';
import { canPair, pairingOf } from '../../coaching/supersets';
import { exerciseOfKey } from '../exercises/catalogue';
import type { Naming } from './exerciseNamed';
import { dayRepeated, isDay, isRemark, isShort } from './writtenDays';
import { type LineNumbers, NO_NUMBERS, writtenNumbers } from './writtenNumbers';
import { isActivity, isFar, isSure, type Part, partOf, partsOf, withoutTitle } from './writtenParts';

/** A line before anything is worked out for it. */
export type ReadLine = Extract<ProgramImportLine, { kind: 'unresolved' }> | BareLine;
export type BareLine = Omit<
  Extract<ProgramImportLine, { kind: 'paired' }>,
  'allowedTechniques' | 'proposedNumbers' | 'estimatedMinutes'
>;

/** An exercise, or words between exercises. */
export type Line = ReadLine | string;

type Entry = {
  line: Line;
  isInTurn?: boolean;
  /** "A1", "A2": two exercises that are done in turn. */
  mark?: string;
};

export function writtenLines(rows: readonly string[], naming: Naming): Line[] {
  const entries: Entry[] = [];
  /** What holds for the exercises that follow: "3 סבבים", "כל התרגילים 3x12". */
  let ofAll = NO_NUMBERS;
  /** The same, told before the first day. */
  let ofAllDays = NO_NUMBERS;
  /** A rest beneath all exercises: it holds for those of every day. */
  let restBeneath: LineNumbers | null = null;
  let isAmongNotes = false;
  for (const marked of rows.flatMap((one) => withoutTitle(one, naming))) {
    const [whole = '', mark] = PLACE_IN_PAIR.exec(marked) ?? [];
    const row = marked.slice(whole.length);
    const bare = partOf(row, naming);
    const last = entries.at(-1);
    if (isDay(row) || row.endsWith(':')) isAmongNotes = NOTES.test(row);
    if (isDay(row) || BEHIND_ROUNDS.test(row)) ofAll = ofAllDays;
    if (tellsOfAll(row, bare)) {
      const before = isDay(row) || row.endsWith(':') ? [] : linesOfDay(entries);
      for (const line of before) Object.assign(line, completed(line, bare.numbers));
      if (before.length && isRestOnly(bare)) restBeneath = bare.numbers;
      if (!before.length) ofAll = bare.numbers;
      const isFirst = entries.every(({ line }) => typeof line === 'string' && !isDay(line));
      if (isFirst && !isDay(row) && !CIRCUIT.test(row)) ofAllDays = ofAll;
      entries.push({ line: row });
      continue;
    }
    const above = last && isOnlyNumbers(bare) ? withNumbers(last.line, bare.numbers, naming) : null;
    if (last && above) {
      last.line = above;
    } else if (row.endsWith('?') && !bare.isCounted) {
      // In a chat somebody asks between the rows.
    } else if (isAmongNotes && !bare.isCounted && !isSure(bare.found)) {
      // "הערות: להגיע 10 דקות לפני"
    } else if (dayRepeated(row) || isHeading(row, bare)) {
      entries.push({ line: row });
    } else {
      const next = partsOf(row, naming).map((part) => ({ ...entryOf(part, ofAll), mark }));
      if (next.some(({ line }) => typeof line !== 'string')) restBeneath = null;
      entries.push(...next);
    }
  }
  for (const { line } of entries) {
    if (restBeneath && typeof line !== 'string') Object.assign(line, completed(line, restBeneath));
  }
  entries.forEach((entry, place) => {
    entry.line = withPartner(entry, entries[place - 1]?.line, entries[place + 1]);
  });
  return entries.map(({ line }) => (typeof line === 'string' ? line : withTime(line)));
}

/** A time without sets is one set. A draft has no room for long ones: these stay in the line's own words. */
export function withTime<Line extends ReadLine>(line: Line): Line {
  const { rawName, holdSeconds } = line;
  if (!holdSeconds) return line;
  const sets = line.sets ?? 1;
  if (holdSeconds <= PROGRAM_IMPORT_MAX_INTERVAL_SECONDS) return { ...line, sets };
  const isTold = writtenNumbers(rawName).numbers.holdSeconds === holdSeconds;
  const told = isTold ? rawName : `${rawName} ${holdSeconds / 60} דקות`;
  return { ...line, sets, holdSeconds: null, rawName: told };
}

/** "סופר סט 2": it counts what comes beneath. */
const isHeading = (row: string, { numbers, found }: Part): boolean =>
  row.endsWith(':') ? !found : isRemark(row) && !numbers.repMax && !numbers.holdSeconds;

const OF_ALL =
  /\d\s*(?:סבבים|סיבובים|rounds?)|(?:בין|between) (?:all )?(?:ה?(?:סטים|תרגילים|סבבים|סיבובים)|sets|exercises|rounds)|(?<![א-ת])(?:[לבמ]?כל ה?תרגיל(?:ים)?|הכו?ל)(?![א-ת])|each:?$|(?:all|each|every|per) exercises?/i;

/** "הערות:" stands over what is no exercise, unless that is sure. */
const NOTES = /^(?:הער|דגש|טיפ|notes?|tips?)/i;
/** "Full body circuit, 4 rounds" and "חלק עיקרי - 3 סבבים:" stand over their exercises. */
const CIRCUIT = /circuit|מעגל|workout|:$/i;
/** What comes after a circuit is done once. */
const BEHIND_ROUNDS = /^(?:ל?סיום|שחרור|finish|cool)/i;

const isRestOnly = ({ numbers, isCounted }: Part): boolean =>
  numbers.restSeconds !== null && !isCounted && !numbers.holdSeconds;

/** "3 סבבים", "יום א, 3 סבבים" and "דקה מנוחה בין הסטים, ולשתות", but not "קפיצות 3 סבבים". */
const tellsOfAll = (row: string, part: Part): boolean =>
  OF_ALL.test(row) &&
  !part.found &&
  (isDay(row) ||
    isRestOnly(part) ||
    CIRCUIT.test(row) ||
    !/[a-zא-ת]{3}/i.test(part.words.replace(OF_ALL, '')));

/** The exercises of the day that is being told. */
const linesOfDay = (entries: readonly Entry[]): ReadLine[] =>
  entries
    .slice(entries.findLastIndex(({ line }) => typeof line === 'string' && isDay(line)) + 1)
    .flatMap(({ line }) => (typeof line === 'string' ? [] : line));

/** What an exercise tells, and for the rest what is told of all. */
function completed(own: LineNumbers, ofAll: LineNumbers): LineNumbers {
  const { repMin, repMax, holdSeconds } = own.repMax || own.holdSeconds ? own : ofAll;
  return {
    sets: own.sets ?? ofAll.sets,
    repMin,
    repMax,
    holdSeconds,
    restSeconds: own.restSeconds ?? ofAll.restSeconds,
  };
}

/** "3x10", and "משקל: 60", of which nothing is kept. */
const isOnlyNumbers = ({ numbers, words }: Part) =>
  Object.values(numbers).some(Boolean) ? !/[a-zא-ת]{2}/.test(words) : !/[a-zא-ת]/.test(words);

/** Nobody squats or pulls for longer in one go: "חתירה 5 דקות" is done on a machine that we don't know. */
const LONGEST_HOLD = 90;
const isTooLong = (part: Part): boolean =>
  ((part.numbers.holdSeconds ?? 0) > LONGEST_HOLD || isFar(part)) &&
  !exerciseOfKey(part.found?.candidate.nameEn ?? '')?.holdSeconds;

/** "3 אימונים בשבוע", "2 ליטר מים" */
const NO_WORK =
  /\d\s*(?:אימונים|ימים|שבועות|שעות|ליטר|גרם|קלוריות|workouts|sessions|days|weeks|hours|lit|grams?|g|calories)(?![א-ת])/i;

/**
 * Every row that names an exercise becomes a line, if only one that isn't understood. Without sets, "Push" and "יד
 * אחורית" are titles.
 */
function entryOf(part: Part, ofAll: LineNumbers): Entry {
  const { text, found, words, isCounted, isInTurn } = part;
  const own = { ...part.numbers };
  const [alone] = isCounted || own.holdSeconds ? [] : (words.match(/\d+/g) ?? []);
  // "20 סקוואט", but not "סקוואט 60"
  const isReps = alone && (ofAll.sets || /^\d/.test(text)) && !isFar(part) && !NO_WORK.test(text);
  if (isReps) own.repMin = own.repMax = Math.min(PROGRAM_IMPORT_MAX_REPS, Number(alone));
  const isNamed = isSure(found) || (found && (own.holdSeconds || alone || isShort(text)));
  const mayBeOne = isActivity(part) || (isReps && isShort(text) && !isRemark(text));
  if (!isCounted && !isNamed && !(mayBeOne && !isDay(text))) return { line: text };
  const isUnderstood =
    (isCounted || isReps || own.holdSeconds || (found?.likeness === 1 && !alone)) && !isTooLong(part);
  return { line: readLine(text, completed(own, ofAll), isUnderstood ? found : null), isInTurn };
}

const readLine = (row: string, numbers: LineNumbers, found: ReturnType<Naming>): ReadLine => {
  const rawName = row.slice(0, PROGRAM_IMPORT_MAX_LABEL_CHARS);
  return found
    ? { kind: 'paired', rawName, exerciseKey: found.candidate.nameEn, decidedBy: 'extraction', ...numbers }
    : { kind: 'unresolved', rawName, reason: 'no_candidate', ...numbers };
};

/** An exercise with what the row beneath it tells: another set, or what was still missing. */
function withNumbers(line: Line, numbers: LineNumbers, naming: Naming): ReadLine | null {
  if (typeof line === 'string') {
    const found = isDay(line) ? null : naming(line);
    return found || (!isDay(line) && (numbers.sets || numbers.repMax))
      ? readLine(line, numbers, found)
      : null;
  }
  const { sets, repMin, repMax } = line;
  if (sets && repMin && repMax && numbers.sets) {
    return {
      ...line,
      sets: Math.min(PROGRAM_IMPORT_MAX_SETS, sets + numbers.sets),
      repMin: Math.min(repMin, numbers.repMin ?? repMin),
      repMax: Math.max(repMax, numbers.repMax ?? repMax),
    };
  }
  // A time beneath repetitions, or beneath another time, is what is rested.
  const { holdSeconds, restSeconds } = numbers;
  const isRest = (repMax || line.holdSeconds) && !numbers.repMax && holdSeconds;
  const next = isRest ? { ...numbers, holdSeconds: null, restSeconds: restSeconds ?? holdSeconds } : numbers;
  const all = completed(next, line);
  return line.kind === 'paired'
    ? { ...line, ...all }
    : readLine(line.rawName, all, partOf(line.rawName, naming).found);
}

const PLACE_IN_PAIR = /^([a-zא-ת][1-9])[.):\s-]+/i;
const isNextMark = (mark = '', next = ''): boolean =>
  Number(mark[1]) % 2 === 1 && next === `${mark[0]}${Number(mark[1]) + 1}`;
const SUPERSET = /^(?:סופר\s?-?סט|super\s?-?set)/i;

/** An exercise that the next one is written to go with, unless it goes with the one before. */
function withPartner({ line, isInTurn, mark }: Entry, before: Line | undefined, following?: Entry): Line {
  const next = following?.line;
  if (typeof line === 'string' || line.kind !== 'paired') return line;
  if (!next || typeof next === 'string' || next.kind !== 'paired') return line;
  if (typeof before === 'object' && before.kind === 'paired' && before.technique) return line;
  const isFirst =
    isInTurn || (typeof before === 'string' && SUPERSET.test(before)) || isNextMark(mark, following?.mark);
  const [one, other] = [exerciseOfKey(line.exerciseKey), exerciseOfKey(next.exerciseKey)];
  if (!isFirst || !one || !other || !canPair(one) || !canPair(other)) return line;
  return { ...line, technique: { kind: 'superset', pairing: pairingOf(one, other).pairing } };
}
