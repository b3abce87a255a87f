import { isDay } from './writtenDays';
import { writtenNumbers } from './writtenNumbers';

const INVISIBLE = /[\u200b-\u200f\u202a-\u202e\u2060-\u2069\ufeff]|\ufe0f/g;
const KEYCAP = /\d\u20e3/g;
const PICTURE = /\p{Extended_Pictographic}|[\u{1f3fb}-\u{1f3ff}]/gu;
const BOLD_AND_THE_LIKE = /[_`~#*]+/g;
const LIST_MARK = /^(?:(?:[-•·●▪◦‣>+]+|\[[ x]?\]|\d{1,2}[.)-](?!\d)|[א-ת][.)]|[a-z][.)])\s*)+/i;
/** Who wrote a message, and when. */
const SENDER = /^\[?[\d./, :-]*\d:\d\d[^\]א-ת]*[\]-][^:]{1,40}:\s*/;

/** A row as one would read it out: without the marks of lists, letters in bold, emoji. */
const plain = (row: string): string =>
  row
    .replace(INVISIBLE, '')
    .replace(KEYCAP, ' ')
    .replace(PICTURE, ' ')
    .replace(/[‐-―−־]/g, '-')
    .replace(/(\d\s*)[×хX✕*](?=\s*\d)/g, '$1x')
    .replace(BOLD_AND_THE_LIKE, '')
    .replace(/[^\S\t]+/g, ' ')
    .trim()
    .replace(SENDER, '')
    .replace(LIST_MARK, '')
    .trim();

const COLUMNS = {
  sets: /^(?:סטים|סט|מספר סטים|sets?)$/i,
  reps: /^(?:חזרות|מספר חזרות|reps?|repetitions)$/i,
  rest: /^(?:מנוחה|זמן מנוחה|rest)\b/i,
  day: /^(?:יום|day)$/i,
  name: /^(?:תרגיל|שם התרגיל|exercises?|movement)$/i,
};
type Column = keyof typeof COLUMNS;
const columnOf = (cell: string) =>
  (Object.keys(COLUMNS) as Column[]).find((column) => COLUMNS[column].test(cell)) ?? null;

/** A table's row as people would write it without one. A day stands in a row of its own. */
function sentences(cells: readonly string[], columns: readonly (Column | null)[]): string[] {
  const cellOf = (column: Column) => cells[columns.indexOf(column)] ?? '';
  const [sets, reps, rest] = [cellOf('sets'), cellOf('reps'), cellOf('rest')];
  if (!/^\d+$/.test(sets)) return [cells.join(' ')];
  const isName = (cell: string) => /[a-zא-ת]{2}/i.test(cell) && ![cellOf('day'), rest].includes(cell);
  // A row without a name tells of further sets.
  const name = cellOf('name') || (cells.find(isName) ?? '');
  return [cellOf('day'), `${name} ${sets} x ${reps}${rest && ` rest ${rest}`}`];
}

/** A whole day fits; what is longer is no programme. */
const LONGEST_ROW = 1000;

/** The rows of a written programme, those of its tables among them. */
export function writtenRows(text: string): string[] {
  let columns: (Column | null)[] = [];
  const rows = text.split(/\r?\n/).flatMap((line) => {
    const cells = line
      .slice(0, LONGEST_ROW)
      .replace(/^\s*\||\|\s*$/g, '')
      .split(/\t|\||\s{3,}/)
      .map(plain);
    if (cells.length < 2) return cells;
    const heads = cells.map(columnOf);
    if (heads.filter(Boolean).length < 2) {
      return columns.length === cells.length ? sentences(cells, columns) : [cells.join(' ')];
    }
    columns = heads;
    return [];
  });
  return rows.flatMap(apart).filter((row) => /[\da-zא-ת]/i.test(row));
}

const hasSets = (row: string) => writtenNumbers(row).numbers.sets !== null;

/** "יום א: סקוואט 3x10, בנץ 4x8" in rows of their own. */
function apart(row: string): string[] {
  const parts = row.split(/[,;](?!\s*\d+(?!\d*x))|\s[+/]\s/).map((part) => part.trim());
  const [first = '', ...others] = parts.filter(hasSets).length > 1 ? parts : [row];
  const [, title, exercise] = /^([^:]+?)(?::|\s-)\s+(.+)$/.exec(first) ?? [];
  const isTitled =
    title && exercise && (others.length || isDay(title)) && hasSets(exercise) && !hasSets(title);
  return isTitled ? [title, exercise, ...others] : [first, ...others];
}
