import { WEEKDAYS } from '@/contracts/intake/limits';
import {
  PROGRAM_IMPORT_MAX_LABEL_CHARS,
  PROGRAM_IMPORT_MAX_SESSION_LINES,
  PROGRAM_IMPORT_MAX_SESSIONS,
} from '@/contracts/training/limits';
import type { ProgramImportCandidate } from '@/contracts/training/programImportRecords';
import { weekdaysNamed } from '@/contracts/training/weekdaysNamed';
import { exerciseNaming } from './exerciseNamed';
import { isDay, isWeek, mayNameDay, namesMuscles } from './writtenDays';
import { type Line, type ReadLine, writtenLines } from './writtenLines';
import { writtenRows } from './writtenRows';

type ReadSession = { rawTitle: string; lines: ReadLine[] };

/** Reads a programme as people write it down: a title, and under it an exercise a line. */
export function readProgram(text: string, candidates: readonly ProgramImportCandidate[]): ReadSession[] {
  const rows = firstWeek(writtenRows(text));
  const lines = writtenLines(rows, exerciseNaming(candidates));
  const byDays = sessionsOf(lines, isDay);
  const byMuscles = sessionsOf(lines, namesMuscles);
  const byTitles = sessionsOf(lines, mayNameDay);
  // Where no days are told, what they train divides them, or else whatever stands over several exercises.
  const areTitled = byTitles.every((session) => session.lines.length > 1);
  const ways = [byDays, byMuscles, ...(areTitled ? [byTitles] : [])];
  const sessions = ways.find((days) => days.length > 1) ?? byMuscles;
  return inOrderOfDays(sessions.slice(0, PROGRAM_IMPORT_MAX_SESSIONS));
}

function firstWeek(rows: readonly string[]): readonly string[] {
  const [, second] = rows.flatMap((row, place) => (isWeek(row) ? [place] : []));
  return rows.slice(0, second);
}

/** Titles without an exercise beneath them are none. */
function sessionsOf(lines: readonly Line[], isTitle: (row: string) => boolean): ReadSession[] {
  const sessions: ReadSession[] = [{ rawTitle: 'אימון', lines: [] }];
  for (const line of lines) {
    if (typeof line !== 'string') sessions.at(-1)?.lines.push(line);
    else if (isTitle(line)) sessions.push({ rawTitle: titleOf(line), lines: [] });
  }
  return sessions
    .filter((session) => session.lines.length > 0)
    .map((session) => ({ ...session, lines: session.lines.slice(0, PROGRAM_IMPORT_MAX_SESSION_LINES) }));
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
