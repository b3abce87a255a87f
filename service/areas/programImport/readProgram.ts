import { WEEKDAYS } from '@/contracts/intake/limits';
import {
  PROGRAM_IMPORT_MAX_LABEL_CHARS,
  PROGRAM_IMPORT_MAX_SESSION_LINES,
  PROGRAM_IMPORT_MAX_SESSIONS,
} from '@/contracts/training/limits';
import { weekdaysNamed } from '@/contracts/training/weekdaysNamed';
import { CATALOGUE } from '../exercises/catalogue';
import { exerciseNaming } from './exerciseNamed';
import {
  dayRepeated,
  isDay,
  isRemark,
  isWeek,
  mayNameDay,
  mayNameExercise,
  namesMuscles,
  placeOfDay,
} from './writtenDays';
import { type Line, type ReadLine, writtenLines } from './writtenLines';
import { NO_NUMBERS } from './writtenNumbers';
import { writtenRows } from './writtenRows';

/** Whether an exercise suits the trainee is asked later. */
const naming = exerciseNaming(CATALOGUE);

const UNTITLED = 'אימון';
type ReadSession = { rawTitle: string; lines: ReadLine[] };

/**
 * Reads a programme as people write it down: a title, and under it an exercise a line. The text is cut into rows
 * (`writtenRows`), a row into the exercises that it names (`writtenParts`), each with its numbers (`writtenNumbers`); what
 * rows tell of one another makes lines of them (`writtenLines`), and their titles days (`writtenDays`).
 */
export function readProgram(text: string): ReadSession[] {
  const [first = [], ...others] = weeksOf(writtenRows(text)).map((rows) => writtenLines(rows, naming));
  // The weeks of a plan are alike, unless one brings other exercises.
  const known = new Set(first.map(keyOf));
  const lines = [first, ...others.filter((week) => week.some((line) => !known.has(keyOf(line))))].flat();
  const byDays = sessionsOf(lines, isDay);
  const byMuscles = sessionsOf(lines, namesMuscles);
  const byTitles = sessionsOf(lines, mayNameDay);
  // Where no days are told, what they train divides them, or else whatever stands over several exercises.
  const areTitled = byTitles[0]?.rawTitle !== UNTITLED && byTitles.every(({ lines }) => lines.length > 1);
  const ways = [byDays, byMuscles, ...(areTitled ? [byTitles] : [])];
  const single = byDays[0]?.rawTitle === UNTITLED ? byMuscles : byDays;
  const sessions = ways.find((days) => days.length > 1) ?? single;
  // A cake has numbers, too.
  const isProgram = sessions.some((day) => day.lines.some(({ kind }) => kind === 'paired'));
  return isProgram ? inOrderOfDays(withinLimits(sessions)) : [];
}

/** What stands before the first week belongs to it. */
function weeksOf(rows: readonly string[]): string[][] {
  const [, ...begins] = rows.flatMap((row, place) => (isWeek(row) ? [place] : []));
  return [0, ...begins].map((begin, week) => rows.slice(begin, begins[week]));
}

const keyOf = (line: Line): string | null =>
  typeof line === 'string' ? null : line.kind === 'paired' ? line.exerciseKey : line.rawName;

const notUnderstood = (rawName: string): ReadLine => ({
  ...NO_NUMBERS,
  kind: 'unresolved',
  rawName: rawName.slice(0, PROGRAM_IMPORT_MAX_LABEL_CHARS),
  reason: 'no_candidate',
});

/** Titles without an exercise beneath them are none. */
function sessionsOf(lines: readonly Line[], isTitle: (row: string) => boolean): ReadSession[] {
  const sessions: { rawTitle: string; lines: Line[] }[] = [{ rawTitle: UNTITLED, lines: [] }];
  const repeated: [(typeof sessions)[number], string][] = [];
  for (const line of lines) {
    const session = sessions.at(-1);
    if (typeof line !== 'string') session?.lines.push(line);
    else if (session && dayRepeated(line)) repeated.push([session, line]);
    else if (isTitle(line) && session?.rawTitle !== titleOf(line))
      sessions.push({ rawTitle: titleOf(line), lines: [] });
    else session?.lines.push(line);
  }
  for (const [session, row] of repeated) {
    const { place, change } = dayRepeated(row) ?? {};
    const same = sessions.find(({ rawTitle }) => placeOfDay(rawTitle) === place);
    const isKnown = same && same !== session;
    session.lines.push(...(isKnown ? same.lines : []), ...(isKnown && !change ? [] : [notUnderstood(row)]));
  }
  return sessions
    .map(({ rawTitle, lines }) => ({ rawTitle, lines: withBareNames(lines) }))
    .filter(({ lines }) => lines.length > 0);
}

/**
 * Among exercises, a word or two are one more, and so is "Clamshells 15" wherever it stands. Behind them, so is "בטן", which
 * else stands over some.
 */
function withBareNames(lines: readonly Line[]): ReadLine[] {
  const isLine = (line: Line) => typeof line !== 'string';
  const [first, last] = [lines.findIndex(isLine), lines.findLastIndex(isLine)];
  return lines.flatMap((line, place) => {
    if (typeof line !== 'string') return line;
    if (last < 0 || /[.!?:,]|(?:\S+\s+){3}/.test(line) || isRemark(line) || isDay(line)) return [];
    const isAmong = place > first || String(lines[place - 1]).endsWith(':');
    const isOne = place > last ? !mayNameExercise(line) : isAmong && mayNameExercise(line);
    return isOne || /\d$/.test(line) ? notUnderstood(line) : [];
  });
}

/** Days for which a draft has no room are named at its end. */
function withinLimits(sessions: readonly ReadSession[]): ReadSession[] {
  const kept = sessions.slice(0, PROGRAM_IMPORT_MAX_SESSIONS);
  const others = sessions
    .slice(PROGRAM_IMPORT_MAX_SESSIONS)
    .map(({ rawTitle, lines }) =>
      notUnderstood(`${rawTitle}: ${lines.map(({ rawName }) => rawName).join(', ')}`),
    );
  return kept.map(({ rawTitle, lines }, day) => ({
    rawTitle,
    lines: [...lines, ...(day === kept.length - 1 ? others : [])].slice(0, PROGRAM_IMPORT_MAX_SESSION_LINES),
  }));
}

const titleOf = (row: string) => row.replace(/[\s:.-]+$/, '').slice(0, PROGRAM_IMPORT_MAX_LABEL_CHARS);

/** A programme whose days are all called by their weekdays begins on Sunday, wherever its text does. */
function inOrderOfDays(sessions: ReadSession[]): ReadSession[] {
  const days = weekdaysNamed(sessions.map(({ rawTitle }) => rawTitle));
  if (!days) return sessions;
  return WEEKDAYS.flatMap((weekday) => sessions[days.indexOf(weekday)] ?? []);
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
