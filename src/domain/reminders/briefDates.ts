import { isLocalDate, type LocalDate, localDateOf } from '@/session/days/dates';
import { deviceRecord } from '@/session/deviceRecords';
import { BRIEF_MINUTE } from './dayFires';
import { minutesOfDay } from './reminderFires';

const record = deviceRecord('morningBriefDates');

/** The days whose brief is scheduled, and today once it has rung. */
export async function readBriefDates(): Promise<ReadonlySet<LocalDate>> {
  const stored = await record.read();
  return new Set(Array.isArray(stored) ? stored.filter(isLocalDate) : []);
}

interface Settled {
  /** The days whose brief is scheduled now. */
  pending: readonly LocalDate[];
  before: ReadonlySet<LocalDate>;
  now: Date;
  briefOn: boolean;
}

export async function settleBriefDates({ pending, before, now, briefOn }: Settled): Promise<void> {
  const today = localDateOf(now);
  const hasRung = briefOn && before.has(today) && minutesOfDay(now) >= BRIEF_MINUTE;
  const dates = [...new Set([...pending, ...(hasRung ? [today] : [])])].sort();
  await record.write(dates);
}
