// A trainee's day begins at their own hour, not at midnight. The service and the app both compute it here, so that
// they agree on the day of every moment.
//
// Civil times are held as the milliseconds they would have in UTC: 05:00 on a clock in Jerusalem is 05:00 UTC.

export type LogicalDay = {
  start: Date;
  /** The first moment of the next day. */
  end: Date;
  /** "YYYY-MM-DD", the calendar date on which the day starts. */
  dayKey: string;
};

export type LogicalDayOptions = { timeZone: string; dayStartHour: number };

const HOUR_MS = 3_600_000;
const DAY_MS = 24 * HOUR_MS;

export function logicalDay(instant: Date, { timeZone, dayStartHour }: LogicalDayOptions): LogicalDay {
  requireStartHour(dayStartHour);
  const clock = wallClockOf(instant.getTime(), timeZone);
  const date = Math.floor((clock - dayStartHour * HOUR_MS) / DAY_MS) * DAY_MS;
  return dayOfDate(date, { timeZone, dayStartHour });
}

export function logicalDayOfKey(dayKey: string, options: LogicalDayOptions): LogicalDay {
  requireStartHour(options.dayStartHour);
  return dayOfDate(parseDayKey(dayKey), options);
}

export function shiftDayKey(dayKey: string, days: number): string {
  return dayKeyOf(parseDayKey(dayKey) + days * DAY_MS);
}

/** Noon of the key's date, or the day's start when the day starts after noon. */
export function noonOfLogicalDay(dayKey: string, options: LogicalDayOptions): Date {
  const { start, end } = logicalDayOfKey(dayKey, options);
  const noon = logicalDayOfKey(dayKey, { ...options, dayStartHour: 12 }).start;
  return start <= noon && noon < end ? noon : start;
}

export function isResolvableTimeZone(name: string): boolean {
  if (!name.trim()) return false;
  try {
    clockIn(name);
    return true;
  } catch {
    return false;
  }
}

export function resolvableTimeZone(text: string): string {
  const name = text.trim();
  if (isResolvableTimeZone(name)) return name;
  throw new Error(`not an IANA timezone this runtime can resolve: ${JSON.stringify(text)}`);
}

function dayOfDate(date: number, { timeZone, dayStartHour }: LogicalDayOptions): LogicalDay {
  const start = date + dayStartHour * HOUR_MS;
  return {
    start: instantOf(start, timeZone),
    end: instantOf(start + DAY_MS, timeZone),
    dayKey: dayKeyOf(date),
  };
}

/**
 * The moment at which a clock in the zone shows the civil time. Times that a clock change skips or repeats come out
 * as these two looks at the offset give them; both sides rely on the same answer, so keep it.
 */
function instantOf(civil: number, timeZone: string): Date {
  const guess = civil - offsetAt(civil, timeZone);
  return new Date(civil - offsetAt(guess, timeZone));
}

const offsetAt = (instant: number, timeZone: string) => wallClockOf(instant, timeZone) - instant;

function wallClockOf(instant: number, timeZone: string): number {
  const parts = clockIn(timeZone).formatToParts(instant);
  const field = (type: Intl.DateTimeFormatPartTypes) => {
    const part = parts.find((candidate) => candidate.type === type);
    if (!part) throw new Error(`logicalDay: timezone "${timeZone}" produced no "${type}" part`);
    return Number(part.value);
  };
  return Date.UTC(
    field('year'),
    field('month') - 1,
    field('day'),
    field('hour'),
    field('minute'),
    field('second'),
  );
}

const clocks = new Map<string, Intl.DateTimeFormat>();

/** Making a formatter is slow, and a step history asks for one zone a thousand times. */
function clockIn(timeZone: string): Intl.DateTimeFormat {
  let clock = clocks.get(timeZone);
  if (!clock) {
    clock = new Intl.DateTimeFormat('en-US', {
      timeZone,
      hourCycle: 'h23',
      year: 'numeric',
      month: 'numeric',
      day: 'numeric',
      hour: 'numeric',
      minute: 'numeric',
      second: 'numeric',
    });
    clocks.set(timeZone, clock);
  }
  return clock;
}

function requireStartHour(hour: number) {
  if (Number.isInteger(hour) && hour >= 0 && hour <= 23) return;
  throw new RangeError(`logicalDay: dayStartHour must be an integer in [0, 23], got ${hour}`);
}

function parseDayKey(dayKey: string): number {
  if (!/^\d{4}-\d{2}-\d{2}$/.test(dayKey)) {
    throw new Error(`logicalDay: day key must be YYYY-MM-DD, got "${dayKey}"`);
  }
  const date = Date.parse(`${dayKey}T00:00:00Z`);
  if (Number.isNaN(date) || dayKeyOf(date) !== dayKey) {
    throw new Error(`logicalDay: "${dayKey}" is not a real calendar date`);
  }
  return date;
}

const dayKeyOf = (date: number) => new Date(date).toISOString().slice(0, 10);
