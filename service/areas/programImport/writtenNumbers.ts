import {
  PROGRAM_IMPORT_MAX_INTERVAL_SECONDS,
  PROGRAM_IMPORT_MAX_REPS,
  PROGRAM_IMPORT_MAX_SETS,
} from '@/contracts/training/limits';
import type { ProgramImportLine } from '@/contracts/training/programImportRecords';
import { spelt } from './spelt';

export type LineNumbers = Pick<
  Extract<ProgramImportLine, { kind: 'paired' }>,
  'sets' | 'repMin' | 'repMax' | 'holdSeconds' | 'restSeconds'
>;

export const NO_NUMBERS: LineNumbers = {
  sets: null,
  repMin: null,
  repMax: null,
  holdSeconds: null,
  restSeconds: null,
};

// A row is read in three steps: its words about numbers are spelt one way (`spelt.ts`), each number finds the unit beside
// it, and the numbers without one are understood from their neighbours.

type Amount = {
  /** Several for a range, or with one for each set: "12/10/8". */
  counts: number[];
  unit?: string;
  /** Whether it goes on from the number before it, and how. */
  link: 'x' | 'next' | null;
  isOneSet: boolean;
};

const COUNTS = String.raw`\d+(?:\.\d+)?(?:[-/]\d+(?:\.\d+)?)*`;
const AMOUNT = new RegExp(String.raw`(${COUNTS})\)?\s*(?:(sets|reps|sec|min|kg|times)(?![a-z]))?`, 'g');
const BETWEEN = /^[\s,:;()|=@+-]*(?:(?:של|of)\s*)?(x)?[\s(:-]*$/;

/** "Sets: 4, reps: 8", where the units stand first. */
const UNITS_LEAD =
  /^(?:(?!\d\)?\s*(?:sets|reps)).)*(?:sets|reps)[\s:=(-]*\d|(?:sets|reps)\s*[:=]\s*\d.*(?:sets|reps)\s*[:=]\s*\d/;
const LED = new RegExp(String.raw`(sets|reps)[\s:=(-]*(${COUNTS}(?:\s*(?:sec|min))?)`, 'g');

function amountsIn(text: string): Amount[] {
  let end = 0;
  return [...text.matchAll(AMOUNT)].map(({ 0: whole, 1: counts = '', 2: unit, index }) => {
    const before = text.slice(end, index);
    const between = end > 0 ? BETWEEN.exec(before) : null;
    end = index + whole.length;
    return {
      counts: counts.split(/[-/]/).map(Number),
      unit,
      link: between && (between[1] ? 'x' : 'next'),
      isOneSet: /oneset\s*$/.test(before),
    };
  });
}

/** Nobody does so many sets, nor repetitions of so little. */
const FEW = 10;
const LEAST_LOAD = 30;

const first = ({ counts }: Amount): number => counts[0] ?? 0;
const isBare = (amount: Amount | undefined): amount is Amount => amount !== undefined && !amount.unit;
const isTime = ({ unit }: Amount): boolean => unit === 'sec' || unit === 'min';

/** Without what was lifted: "60 kg x 12" and "60x12" are one set of twelve. */
function withoutLoads(amounts: readonly Amount[]): Amount[] {
  const isAlone = amounts.length === 2;
  const isLoad = (amount: Amount, next: Amount | undefined) =>
    amount.unit === 'kg' ||
    (isBare(amount) &&
      first(amount) >= LEAST_LOAD &&
      next?.link === 'x' &&
      next.unit !== 'sets' &&
      // "30x3" are crunches.
      !(isAlone && first(amount) <= 50 && first(next) <= 5));
  return amounts.flatMap((amount, place) => {
    if (isLoad(amount, amounts[place + 1])) return [];
    const before = amounts[place - 1];
    const isLifted = before !== undefined && amount.link === 'x' && isLoad(before, amount);
    return isLifted ? { ...amount, link: null, isOneSet: true } : amount;
  });
}

type Counted = { sets?: Amount | number; work?: Amount; rest?: Amount };

/** "3 x 10", "10 reps x 3", "12x3": nobody does twelve sets of three. */
function inTurn(one: Amount, other: Amount): Counted {
  const isSwapped =
    other.unit === 'sets' ||
    (one.unit && one.unit !== 'sets' && isBare(other)) ||
    (isBare(one) && isBare(other) && (one.isOneSet || (first(one) >= FEW && first(other) <= 5)));
  return isSwapped ? { sets: other, work: one } : { sets: one, work: other };
}

function countedIn(amounts: readonly Amount[]): Counted {
  const linked = amounts.findIndex(({ link }) => link === 'x');
  const [one, other] = [amounts[linked - 1], amounts[linked]];
  if (one && other) return { rest: amounts.slice(linked + 1).find(isTime), ...inTurn(one, other) };

  const sets = amounts.find(({ unit }) => unit === 'sets');
  const times = amounts.find(({ unit }) => unit === 'times');
  const reps = amounts.find(({ unit }) => unit === 'reps');
  const [time] = amounts.filter(isTime);
  if (sets) {
    const next = amounts[amounts.indexOf(sets) + 1];
    const isRange = (amount: Amount) => isBare(amount) && amount.counts.length > 1;
    const work = reps ?? times ?? (isBare(next) && next.link ? next : amounts.find(isRange));
    return work ? { sets, work, rest: time } : { sets, work: time };
  }
  const singles = amounts.filter(({ isOneSet }) => isOneSet);
  if (singles.length) return { sets: singles.length, work: joined(singles) };
  const columns = inColumns(amounts);
  if (columns.sets) return columns;
  const work = reps ?? time ?? times;
  if (times && work && work !== times) return { sets: times, work };
  if (work) {
    const place = amounts.indexOf(work);
    const [before, next] = [amounts[place - 1], amounts[place + 1]];
    const isFew = (amount: Amount | undefined) => isBare(amount) && first(amount) <= FEW;
    if (isFew(next) && next?.link) return { sets: next, work };
    if (isFew(before) && work.link) return { sets: before, work };
    return work.counts.length > 2 ? { sets: work.counts.length, work } : { work };
  }
  return {};
}

const joined = (amounts: readonly Amount[]): Amount => ({
  link: null,
  isOneSet: false,
  counts: amounts.flatMap(({ counts }) => counts),
});

/** The columns of a table that has lost its lines, "4 8-10 90 שניות", or one number a set: "12-10-8". */
function inColumns(amounts: readonly Amount[]): Counted {
  const row = amounts.slice(amounts.findLastIndex(({ link }) => link === null));
  const [sets, work, rest] = row;
  if (!sets || !row.every((one, place) => isBare(one) || (place === 2 && isTime(one)))) return {};
  const all = joined(row);
  const isTable =
    work &&
    sets.counts.length === 1 &&
    first(sets) < FEW &&
    (!rest || isTime(rest) || first(rest) >= LEAST_LOAD);
  if (isTable && row.length <= 3) return { sets, work, rest };
  return all.counts.length > 2 ? { sets: all.counts.length, work: all } : {};
}

/** What is rested, told before or behind the word. A time is surer than a bare number. */
const RESTS = [
  String.raw`rest\D{0,12}?(?<amount>${COUNTS})\s*(?<unit>sec|min)`,
  String.raw`(?<amount>${COUNTS})\s*(?<unit>sec|min)\s*(?:של |of )?rest`,
  String.raw`rest\D{0,12}?(?<amount>${COUNTS})(?!\d|\s*(?:sets|reps|x)(?!\s*:?\s*\d))`,
].map((text) => new RegExp(text));

const within = (value: number, most: number) => (value > 0 ? Math.min(most, Math.round(value)) : null);
const secondsOf = (amount: number, unit: string | undefined) => (unit === 'min' ? amount * 60 : amount);

/** "2" alone are minutes: nobody rests two seconds. */
const restOf = (amount: number, unit: string | undefined) =>
  within(secondsOf(amount, unit ?? (amount < 10 ? 'min' : 'sec')), PROGRAM_IMPORT_MAX_INTERVAL_SECONDS);

/** What a row says in numbers, and the words that are left of it. Its time may be longer than a draft's. */
export function writtenNumbers(row: string): { numbers: LineNumbers; words: string } {
  let text = spelt(row);
  const told = RESTS.find((one) => one.test(text))?.exec(text);
  if (told) text = text.replace(told[0], ' ; ');
  if (UNITS_LEAD.test(text)) text = text.replace(LED, ' $2 $1 ');
  const { sets, work, rest } = countedIn(withoutLoads(amountsIn(text)));
  const isHeld = work !== undefined && isTime(work);
  const reps = work && !isHeld ? work.counts : [];
  return {
    words: text
      .replace(/(?<=\d)\s*x(?=\s*\d)/g, ' ')
      .replace(/\d+(?:\.\d+)?\s*(?:sets|reps|sec|min|kg|times)(?![a-z])/g, ' ')
      .replace(/(?<![a-z])(?:oneset|sets|reps|sec|min|rest|kg|times)(?![a-z])/g, ' ')
      .trim(),
    numbers: {
      sets: within(typeof sets === 'number' ? sets : sets ? first(sets) : 0, PROGRAM_IMPORT_MAX_SETS),
      repMin: within(reps.length ? Math.min(...reps) : 0, PROGRAM_IMPORT_MAX_REPS),
      repMax: within(reps.length ? Math.max(...reps) : 0, PROGRAM_IMPORT_MAX_REPS),
      holdSeconds: isHeld ? within(secondsOf(first(work), work.unit), Infinity) : null,
      restSeconds: told?.groups
        ? restOf(Number.parseFloat(told.groups.amount ?? ''), told.groups.unit)
        : rest
          ? restOf(first(rest), rest.unit)
          : null,
    },
  };
}
