/*
 * Keeps on the device which rings the morning's briefs stand for. Each settling replaces the whole
 * record, built from the keys read before and the briefs scheduled now, so those of earlier days
 * aren't carried over.
 */
import { type LocalDate, localDateOf } from '@/session/days/dates';
import { deviceRecord } from '@/session/deviceRecords';
import { fireRingKey } from './coverageReport';
import { BRIEF_MINUTE } from './dayFires';
import { minutesOfDay, type ReminderFire } from './reminderFires';

const record = deviceRecord('briefedRings');

/** What the scheduled briefs stand for, and today's once it has rung, by `fireRingKey`. */
export async function readBriefedRings(): Promise<ReadonlySet<string>> {
  const stored = await record.read();
  return new Set(Array.isArray(stored) ? stored.filter((key) => typeof key === 'string') : []);
}

interface Settled {
  briefed: readonly ReminderFire[];
  /** The days whose brief is scheduled now. */
  pending: readonly LocalDate[];
  before: ReadonlySet<string>;
  now: Date;
  briefOn: boolean;
}

export async function settleBriefedRings({ briefed, pending, before, now, briefOn }: Settled): Promise<void> {
  const today = localDateOf(now);
  const hasRung = briefOn && minutesOfDay(now) >= BRIEF_MINUTE;
  // Relies on keys that begin with their local date. Until the brief's minute nothing is carried
  // over, so a ring taken out of a coming brief is forgotten.
  const announced = hasRung ? [...before].filter((key) => key.startsWith(today)) : [];
  // A briefed ring counts only if a brief is really scheduled for its day.
  const toCome = briefed.filter(({ at }) => pending.includes(localDateOf(at))).map(fireRingKey);
  await record.write([...new Set([...announced, ...toCome])]);
}
