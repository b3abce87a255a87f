import { PROGRAM_IMPORT_MAX_LABEL_CHARS, PROGRAM_IMPORT_MAX_SETS } from '@/contracts/training/limits';
import type { ProgramImportLine } from '@/contracts/training/programImportRecords';
import { canPair, pairingOf } from '../../coaching/supersets';
import { exerciseOfKey } from '../exercises/catalogue';
import type { Naming } from './exerciseNamed';
import { isDay, isRemark, mayNameExercise } from './writtenDays';
import { type LineNumbers, writtenNumbers } from './writtenNumbers';

/** A line before anything is worked out for it. */
export type ReadLine = Extract<ProgramImportLine, { kind: 'unresolved' }> | BareLine;
export type BareLine = Omit<
  Extract<ProgramImportLine, { kind: 'paired' }>,
  'allowedTechniques' | 'proposedNumbers' | 'estimatedMinutes'
>;

/** An exercise, or words between exercises. */
export type Line = ReadLine | string;

export function writtenLines(rows: readonly string[], naming: Naming): Line[] {
  const lines: Line[] = [];
  for (const row of rows) {
    const written = writtenNumbers(row.replace(PLACE_IN_PAIR, ''));
    const last = lines.at(-1);
    const above =
      last !== undefined && isOnlyNumbers(written) ? withNumbers(last, written.numbers, naming) : null;
    if (above) lines[lines.length - 1] = above;
    else lines.push(...(isExercise(row, written, naming) ? exercisesOf(row, written, naming) : [row]));
  }
  return lines.map((line, place) => withPartner(line, lines[place - 1], lines[place + 1]));
}

type Written = ReturnType<typeof writtenNumbers>;

const isOnlyNumbers = ({ numbers, words }: Written) =>
  !/[a-zא-ת]{2}/.test(words) && Object.values(numbers).some(Boolean);

const ALMOST_ITS_NAME = 0.8;

/** Without sets, only what is called by its name is an exercise: "Push" and "יד אחורית" are titles. */
function isExercise(row: string, { numbers, words }: Written, naming: Naming): boolean {
  if (numbers.sets || numbers.repMax) return !isRemark(row);
  const likeness = naming(words)?.likeness ?? 0;
  return (
    mayNameExercise(words) && !isRemark(row) && likeness >= (numbers.holdSeconds ? 0.1 : ALMOST_ITS_NAME)
  );
}

/** "פשיטת ברכיים + כפיפת ברכיים 3x15" are two. */
function exercisesOf(row: string, { numbers, words }: Written, naming: Naming): ReadLine[] {
  const [first = '', second = '', ...others] = row.split(/(?<=\s[+&])\s/);
  const pair = [first, second].map((part) => ({ part, found: naming(writtenNumbers(part).words) }));
  return others.length === 0 && pair.every(({ found }) => found)
    ? pair.map(({ part, found }) => readLine(part, numbers, found))
    : [readLine(row, numbers, naming(words))];
}

const readLine = (row: string, numbers: LineNumbers, found: ReturnType<Naming>): ReadLine => {
  const rawName = row.slice(0, PROGRAM_IMPORT_MAX_LABEL_CHARS);
  return found
    ? { kind: 'paired', rawName, exerciseKey: found.candidate.nameEn, decidedBy: 'extraction', ...numbers }
    : { kind: 'unresolved', rawName, reason: 'no_candidate', ...numbers };
};

/** An exercise with what the row beneath it tells: another set, or what was still missing. */
function withNumbers(line: Line, numbers: LineNumbers, naming: Naming): ReadLine | null {
  if (typeof line === 'string') return isDay(line) ? null : readLine(line, numbers, naming(line));
  const { sets, repMin, repMax } = line;
  if (sets && repMin && repMax && numbers.sets) {
    return {
      ...line,
      sets: Math.min(PROGRAM_IMPORT_MAX_SETS, sets + numbers.sets),
      repMin: Math.min(repMin, numbers.repMin ?? repMin),
      repMax: Math.max(repMax, numbers.repMax ?? repMax),
    };
  }
  const told = Object.entries(numbers).filter(([, value]) => value !== null);
  return { ...line, ...Object.fromEntries(told) };
}

/** "A1", "A2": two exercises that are done in turn. */
const PLACE_IN_PAIR = /^([a-z])([1-9])[.):\s-]+/i;
const SUPERSET = /^(?:סופר\s?-?סט|super\s?-?set)/i;

/** An exercise that the next one is written to go with. */
function withPartner(line: Line, before: Line | undefined, next: Line | undefined): Line {
  if (typeof line === 'string' || line.kind !== 'paired') return line;
  if (!next || typeof next === 'string' || next.kind !== 'paired') return line;
  const [, letter, place] = PLACE_IN_PAIR.exec(line.rawName) ?? [];
  const isFirst =
    /\s[+&]$/.test(line.rawName) ||
    (typeof before === 'string' && SUPERSET.test(before)) ||
    (Number(place) % 2 === 1 && next.rawName.startsWith(`${letter}${Number(place) + 1}`));
  const [one, other] = [exerciseOfKey(line.exerciseKey), exerciseOfKey(next.exerciseKey)];
  if (!isFirst || !one || !other || !canPair(one) || !canPair(other)) return line;
  return { ...line, technique: { kind: 'superset', pairing: pairingOf(one, other).pairing } };
}
