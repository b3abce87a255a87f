import { isDay } from './writtenDays';

const INVISIBLE = /[\u200b-\u200f\u202a-\u202e\u2060-\u2069\ufeff]|\ufe0f/g;
/** At the beginning of a row they only number it. */
const KEYCAP = /(?<=^[^a-zא-ת]*)\d\u20e3|\u20e3/gi;
const PICTURE = /\p{Extended_Pictographic}|[\u{1f3fb}-\u{1f3ff}]/gu;
const BOLD_AND_THE_LIKE = /[_`~#*]+/g;
const LIST_MARK =
  /^(?:(?:[-•·●▪◦‣>+]+|\[[ x]?\]|\d{1,2}[.)-](?!\d)|[א-תa-z](?:[.)]|\s(?=סופר|super))|(?:ה?תרגיל|exercise)(?:\s?\d+)?\s?:(?=\s*\S)|(?:דקה|min)\s\d+\s?:|ו(?=יום\s))\s*)+/i;
/** Who wrote a message, and when: "[12.3.26, 21:14] דנה: " or "דנה, [12.3.26 21:14]". */
const SENDER = /^(?:\[?[\d./, :-]*\d:\d\d[^\]א-ת]*[\]-][^:]{1,40}:|[^:[]{1,40}, \[[\d./, :-]+\]:?)\s*/;

/** A row as one would read it out: without the marks of lists, letters in bold, emoji. */
const plain = (row: string): string =>
  row
    .replace(INVISIBLE, '')
    .replace(KEYCAP, ' ')
    .replace(PICTURE, ' ')
    .replace(/[‐-―−־→➜➔⇒]/g, '-')
    .replace(/[×✕]|(?<=\d\s*)[хX*](?=\s*\d)/g, 'x')
    .replace(BOLD_AND_THE_LIKE, '')
    .replace(/[^\S\t]+/g, ' ')
    .trim()
    .replace(SENDER, '')
    .replace(LIST_MARK, '')
    .trim();

/** What a table's columns hold, by what stands over them. "מנוחה בין סטים" is a rest. */
const COLUMNS = {
  rest: /מנוחה|הפסקה|rest/i,
  sets: /^(?:\S+\s+)?(?:סטים|סט|סדרות|סבבים|sets?)$/i,
  reps: /^(?:\S+\s+)?(?:חזרות|reps?|repetitions)$/i,
  weight: /^(?:משקל|weight|kg|load)(?![א-תa-z])/i,
  remark: /^(?:הערות|הערה|דגשים|notes?)$/i,
  day: /^(?:יום|אימון|day|workout)$/i,
  name: /^(?:שם )?(?:ה?תרגילי?ם?|exercises?|movement)$/i,
};
type Column = keyof typeof COLUMNS;
const columnOf = (cell: string): Column | null =>
  /\d/.test(cell)
    ? null
    : ((Object.keys(COLUMNS) as Column[]).find((one) => COLUMNS[one].test(cell)) ?? null);

/**
 * A table's row as people would write it without one, and without what was lifted. A day stands in a row of its own.
 */
function sentences(cells: readonly string[], columns: readonly (Column | null)[]): string[] {
  const cellOf = (column: Column) => cells[columns.indexOf(column)] ?? '';
  const [sets, reps, rest, day] = [cellOf('sets'), cellOf('reps'), cellOf('rest'), cellOf('day')];
  const others = cells.filter((_, place) => !columns[place]);
  // A row without a name tells of further sets.
  const name = cellOf('name') || (others.find((cell) => /[a-zא-ת]{2}/i.test(cell)) ?? '');
  const counts = sets && reps ? `${sets} x ${reps}` : sets ? `${sets} sets` : reps && `${reps} reps`;
  // "סטים × חזרות" are one column.
  const told = counts || others.filter((cell) => cell !== name && /\d/.test(cell)).join(' ');
  return [day, [name, told, rest && `rest ${rest}`].filter(Boolean).join(' ')];
}

/** A whole day fits; what is longer is no programme. */
const LONGEST_ROW = 1000;

const CELLS = /\t|\||\s{3,}/;
/** A cell in quotes may hold what else stands between cells. */
const QUOTED = /(?<=^|[,;])"([^"]*)"(?=[,;]|$)/g;
const cellsOf = (line: string, between: RegExp) =>
  line
    .replace(QUOTED, (_, cell: string) => cell.replace(/[,;]/g, ' '))
    .replace(/^\s*\||\|\s*$/g, '')
    .split(between)
    .map(plain);

/** "ביום הראשון אני עושה סקוואט 3 פעמים 12, ברביעי זה…"; "בשני סטים" are two. */
const DAY_IN_SENTENCE =
  /(?<![^\s,.])(?:(?:ו?אז )?ו?ב(?=יום|(?!שני \S+ים))((?:יום )?ה?(?:ראשון|שני|שלישי|רביעי|חמישי|שישי|שבת))(?: זה| אני \S+)?|(?:and )?on ((?:mon|tues|wednes|thurs|fri|satur|sun)day))(?=[\s:,].*(?:\d|סט|חזרות|sets|reps))[:,]?/gi;
/** "סקוואט 3x10. יום ב: מתח 3x8" */
const NEXT_SENTENCE =
  /(?<=\S\S)[.;]\s+(?=(?:יום|אימון|day|workout)\s+\S|\d+\s*(?:סטים|sets)[^.]*(?:תרגיל|exercise))/gi;

type Table = { columns: (Column | null)[]; between: RegExp };

/** What stands over a table's columns, if that is what a line tells. */
function tableUnder(line: string): Table | null {
  const tables = [CELLS, /;/, /,/].map((between) => ({
    between,
    columns: cellsOf(line, between).map(columnOf),
  }));
  // "תרגיל | סט 1 | סט 2"
  const isTable = ({ columns }: Table) =>
    columns.filter(Boolean).length > 1 || (columns[0] === 'name' && columns.length > 2);
  return tables.find(isTable) ?? null;
}

const isRowOf = ({ columns }: Table, cells: readonly string[]): boolean =>
  cells.length > 1 &&
  cells.length <= columns.length &&
  cells.some((cell, place) => /\d/.test(cell) && ['sets', 'reps', null].includes(columns[place] ?? null));

/** A table whose columns are days, read one day after the other. */
function byDays(days: readonly string[], lines: readonly (readonly string[])[]): string[] {
  return days.flatMap((day, column) => (day ? [day, ...lines.map((cells) => cells[column] ?? '')] : []));
}

/** The rows of a written programme, those of its tables among them. */
export function writtenRows(text: string): string[] {
  let table: Table | null = null;
  let week: { days: string[]; lines: string[][] } | null = null;
  const rows: string[] = [];
  const endWeek = () => {
    if (week) rows.push(...byDays(week.days, week.lines));
    week = null;
  };
  for (const whole of text.replace(DAY_IN_SENTENCE, '\n$1$2\n').replace(NEXT_SENTENCE, '\n').split(/\r?\n/)) {
    const line = whole.slice(0, LONGEST_ROW);
    const under = tableUnder(line);
    const cells = cellsOf(line, table?.between ?? CELLS);
    if (week && cells.length > 1) {
      week.lines.push(cells);
      continue;
    }
    endWeek();
    if (under) {
      table = under;
      // "Full body A | sets | reps" is called so.
      const [first = ''] = cellsOf(line, under.between);
      if (isDay(first) && !columnOf(first)) rows.push(first);
    } else if (table && isRowOf(table, cells)) {
      rows.push(...sentences(cells, table.columns));
    } else if (
      cells.length > 1 &&
      cells.every((cell, place) => isDay(cell) || (place === 0 && !/[a-zא-ת]/i.test(cell)))
    ) {
      week = { days: cells, lines: [] };
    } else {
      rows.push(cells.join(' '));
    }
  }
  endWeek();
  return rows.map((row) => row.trim()).filter((row) => /[\da-zא-ת]/i.test(row));
}
