import { minutesCovered } from '@/domain/walks/minutesCovered';
import { notifications } from '@/platform/notifications';
import { type LocalDate, localDateOf } from '@/session/days/dates';
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';
import { accountList } from './accountList';
import { dismissNudge, mayNudge, nudge } from './nudge';

// After a short night, with a workout ahead, the coach offers a lighter one. This phone's health store tells nothing of
// sleep: whoever reads it from another one calls `runShortNight` with it.

interface SleepInterval {
  start: Date;
  end: Date;
}

const MINUTE_MS = 60_000;
const SHORT_NIGHT_MINUTES = 300;
/** Less than this says that the watch lay aside, not that the trainee was awake. */
const NO_DATA_MINUTES = 120;
const [NIGHT_BEGINS, NIGHT_ENDS] = [18, 4];
const MORNING = { from: 5, until: 11 };
const SETTLE_MINUTES = 30;
const ID = 'coaching-short-night';

const sent = accountList('shortNightsSent', 7);

const atHour = (day: Date, hour: number, daysBack = 0): Date =>
  new Date(day.getFullYear(), day.getMonth(), day.getDate() - daysBack, hour);

function asleepMinutes(intervals: readonly SleepInterval[], now: Date): number {
  const nightStart = atHour(now, NIGHT_BEGINS, 1).getTime();
  return minutesCovered(
    intervals.map(({ start, end }) => ({
      start: Math.max(start.getTime(), nightStart),
      end: Math.min(end.getTime(), now.getTime()),
    })),
  );
}

/** How short the night was, in half hours, and when it ended; null for one that was long enough, or isn't known. */
export function judgeNight(
  intervals: readonly SleepInterval[],
  now: Date,
): { hours: number; lastEnd: Date } | null {
  const minutes = asleepMinutes(intervals, now);
  if (minutes < NO_DATA_MINUTES || minutes >= SHORT_NIGHT_MINUTES) return null;
  const ends = intervals.map(({ end }) => Math.min(end.getTime(), now.getTime()));
  const lastEnd = new Date(Math.max(...ends));
  return lastEnd < atHour(now, NIGHT_ENDS) ? null : { hours: Math.floor(minutes / 30) / 2, lastEnd };
}

export const mayLook = (now: Date): boolean => now.getHours() >= NIGHT_ENDS && now.getHours() < MORNING.until;

/** Nobody is asked right after waking up; null once the morning is over. */
export function offerAt(lastEnd: Date, now: Date): Date | null {
  const settled = lastEnd.getTime() + SETTLE_MINUTES * MINUTE_MS;
  const at = new Date(Math.max(now.getTime(), settled, atHour(now, MORNING.from).getTime()));
  return at < atHour(now, MORNING.until) ? at : null;
}

export const shortNightContent = (hours: number, date: LocalDate) => ({
  title: '',
  body: t('app:coachingPush.shortNightCheckIn', { h: formatNumber(hours, Number.isInteger(hours) ? 0 : 1) }),
  data: {
    type: 'coaching',
    category: 'short_night',
    tap: `/chat?checkIn=short_night&date=${date}&sleep=${Math.round(hours * 2)}`,
    actions: {},
  },
});

export const dismissShortNight = (): Promise<void> => dismissNudge(ID);

interface Morning {
  sessionAhead: boolean;
  /** The trainee's training rests for their safety. */
  held: boolean;
  readNight: () => Promise<readonly SleepInterval[]>;
  /** Whether the trainee who began it is still there. */
  current: () => boolean;
}

export async function runShortNight(
  { sessionAhead, held, readNight, current }: Morning,
  now = new Date(),
): Promise<void> {
  if (!sessionAhead || held) return dismissShortNight();
  if (!mayLook(now)) return;
  const date = localDateOf(now);
  const isPending = (await notifications.scheduled()).some(({ id }) => id === ID);
  if (!isPending && (await sent.has(date))) return;
  if (!(await mayNudge())) return;
  const night = judgeNight(await readNight(), now);
  const at = night && offerAt(night.lastEnd, now);
  if (!current()) return;
  if (at) {
    await nudge(ID, shortNightContent(night.hours, date), at);
    await sent.add(date);
  } else if (isPending) {
    await notifications.cancel(ID);
  }
}
