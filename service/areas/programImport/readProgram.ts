import { WEEKDAYS } from '@/contracts/intake/limits';
import type { ProgramImportCandidate, ProgramImportLine } from '@/contracts/training/programImportRecords';
import { weekdaysNamed } from '@/contracts/training/weekdaysNamed';

/** A line before anything is worked out for it. */
export type ReadLine = Extract<ProgramImportLine, { kind: 'unresolved' }> | BareLine;
export type BareLine = Omit<
  Extract<ProgramImportLine, { kind: 'paired' }>,
  'allowedTechniques' | 'proposedNumbers' | 'estimatedMinutes'
>;

type Numbers = Pick<BareLine, 'sets' | 'repMin' | 'repMax' | 'holdSeconds' | 'restSeconds'>;
export const NO_NUMBERS: Numbers = {
  sets: null,
  repMin: null,
  repMax: null,
  holdSeconds: null,
  restSeconds: null,
};

type ReadSession = { rawTitle: string; lines: ReadLine[] };

const TITLE = /^(?:(?:day|workout|session)\b|(?:יום|אימון)(?:\s|$))|:$/i;
const SETS_AND_REPS = /(\d{1,2})\s*[x×*]\s*(\d{1,3})(?:\s*[-–־]\s*(\d{1,3}))?/i;
const SETS_OF_REPS = /(\d{1,2})\s*(?:סטים|סט|sets?)\D{0,6}(\d{1,3})(?:\s*[-–־]\s*(\d{1,3}))?/i;
const SECONDS = /(\d{1,3})\s*(?:שניות|שנ׳|sec|s\b)/i;

/** Reads a programme as people write it down: a title, and under it an exercise a line. */
export function readProgram(text: string, candidates: readonly ProgramImportCandidate[]): ReadSession[] {
  const sessions: ReadSession[] = [];
  for (const row of text.split('\n').map((one) => one.trim())) {
    const isTitle = TITLE.test(row) && numbersOf(row).sets === null;
    if (isTitle) sessions.push({ rawTitle: row.replace(/:$/, '').slice(0, 200), lines: [] });
    else if (row) {
      if (!sessions.length) sessions.push({ rawTitle: 'אימון', lines: [] });
      sessions.at(-1)?.lines.push(readLine(row, candidates));
    }
  }
  return inOrderOfDays(sessions.filter(({ lines }) => lines.length > 0));
}

/** A programme whose days are all called by their weekdays begins on Sunday, wherever its text does. */
function inOrderOfDays(sessions: ReadSession[]): ReadSession[] {
  const days = weekdaysNamed(sessions.map(({ rawTitle }) => rawTitle));
  if (!days) return sessions;
  return WEEKDAYS.flatMap((weekday) => sessions[days.indexOf(weekday)] ?? []);
}

function numbersOf(row: string): Numbers {
  const [, sets, repMin, repMax] = SETS_AND_REPS.exec(row) ?? SETS_OF_REPS.exec(row) ?? [];
  const [, seconds] = SECONDS.exec(row) ?? [];
  const count = (digits: string | undefined, most: number) =>
    digits ? Math.min(most, Number(digits)) : null;
  const isHeld = seconds !== undefined;
  return {
    sets: count(sets, 30),
    repMin: isHeld ? null : count(repMin, 100),
    repMax: isHeld ? null : count(repMax ?? repMin, 100),
    holdSeconds: count(seconds, 600),
    restSeconds: null,
  };
}

function readLine(row: string, candidates: readonly ProgramImportCandidate[]): ReadLine {
  const rawName = row.slice(0, 200);
  const numbers = numbersOf(row);
  const candidate = bestMatch(row, candidates);
  return candidate
    ? { kind: 'paired', rawName, exerciseKey: candidate.nameEn, decidedBy: 'extraction', ...numbers }
    : { kind: 'unresolved', rawName, reason: 'no_candidate', ...numbers };
}

const wordsOf = (text: string) => text.toLowerCase().match(/[a-zא-ת]{2,}/g) ?? [];
const FILLERS = ['סטים', 'סט', 'של', 'חזרות', 'שניות', 'עם', 'sets', 'set', 'reps', 'sec', 'with', 'the'];

/** The exercise whose name shares most with the row; none when that is less than half of the name. */
function bestMatch(row: string, candidates: readonly ProgramImportCandidate[]) {
  const words = wordsOf(row).filter((word) => !FILLERS.includes(word));
  const likeness = (name: string) => {
    const own = wordsOf(name).filter((word) => !FILLERS.includes(word));
    const shared = own.filter((word) => words.includes(word)).length;
    return own.length && words.length ? (2 * shared) / (own.length + words.length) : 0;
  };
  const rated = candidates.map((candidate) => ({
    candidate,
    rating: Math.max(likeness(candidate.nameHe), likeness(candidate.nameEn)),
  }));
  const [best] = rated.toSorted((one, other) => other.rating - one.rating);
  return best && best.rating > 0.5 ? best.candidate : null;
}

/** Pictures aren't read on this machine: every photo shows this page. One of its lines names no known exercise. */
export const TEXT_OF_PHOTOS = `
יום א׳
סקוואט עם מוט 4x8
לחיצת חזה במכונה 3x10-12
חתירה בישיבה בפולי 3x10
פלאנק 3x 40 שניות

יום ב׳
לחיצת רגליים 3x12
פולי עליון 3x10
תרגיל הסיום של דני 3x15
כפיפת מרפקים עם משקולות 3x12
`;
