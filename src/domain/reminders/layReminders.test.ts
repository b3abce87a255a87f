/*
 * Plays through the year 2026, once with the morning's brief and once without. On days with the
 * phone at hand the reminders are laid three times, and whatever falls due in between is taken out
 * of the scheduled map and noted. In the end that log must equal, in order, a list worked out
 * independently by `dueOn` and `morningOf`.
 */
import type { Reminder, ReminderKind } from '@/contracts/settings/reminders';
import { notifications } from '@/platform/notifications';
import { localDateOf, weekStartLocalDate } from '@/session/days/dates';
import { sessionScope } from '@/session/sessionScope';
import type { DayTraining } from './dayTraining';
import { layReminders } from './layReminders';

// The web version keeps its schedule in a global map, which lets the rings be read and removed
// without a device.
jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));

const { scheduled } = (
  globalThis as unknown as {
    appNotifications: { scheduled: Map<string, { at: Date; data: { kind: ReminderKind } }> };
  }
).appNotifications;

const DAY_MS = 24 * 3_600_000;
const SUNDAY = 0;
const [MONDAY, THURSDAY, FRIDAY] = [1, 4, 5];
const EVERY_DAY = [0, 1, 2, 3, 4, 5, 6];

const reminder = (kind: ReminderKind, localTime: string, more: Partial<Reminder> = {}): Reminder => ({
  id: kind + localTime,
  kind,
  label: null,
  localTime,
  enabled: true,
  daysOfWeek: EVERY_DAY,
  ...more,
});
const settings = {
  settings: null,
  reminders: [
    // In October this moment comes twice, and in March the next one is left out.
    reminder('sleep', '01:30'),
    reminder('other', '02:30'),
    reminder('water', '09:00', { everyHours: 4, until: '21:00' }),
    reminder('workout', '18:30', { daysOfWeek: [MONDAY, THURSDAY] }),
    reminder('weigh_in', '07:30', { daysOfWeek: [SUNDAY], everyWeeks: 2, anchorDate: '2026-01-04' }),
  ],
};

/** Every fifth day the phone lies in a drawer. */
const isAway = (day: Date): boolean => day.getDate() % 5 === 0;
/**
 * Both dates are parsed as midnight in UTC, so a clock change can't shift the count. 1 January
 * gives -1, which is neither an even week nor a third one.
 */
const weekOf = (day: Date): number =>
  Math.round((Date.parse(weekStartLocalDate(localDateOf(day))) - Date.parse('2026-01-04')) / DAY_MS / 7);
/** Every third week, Thursday's session goes to Friday. */
const isMoved = (day: Date): boolean => weekOf(day) % 3 === 0;

const session = (title: string, lastCompletedAt: Date | null) => ({
  title,
  exercises: 6,
  minutes: 50,
  state: lastCompletedAt ? 'completed' : 'not_started',
  lastCompletedAt: lastCompletedAt?.toISOString() ?? null,
});

/** On Mondays the trainee has trained by five, with the phone at hand. */
function trainingAt(now: Date): DayTraining {
  // Finds the Monday of the week that begins on Sunday: on Thursday 8 January, 8 - 4 + 1 = 5. On a
  // Sunday it is tomorrow, so nothing is done yet.
  const monday = new Date(now);
  monday.setDate(now.getDate() - now.getDay() + MONDAY);
  monday.setHours(17, 0, 0, 0);
  // With the phone away on Monday the training is never recorded, so that evening's reminder stays
  // due.
  const isDone = now >= monday && !isAway(monday);
  return {
    sessions: [session('רגליים', isDone ? monday : null), session('גב', null)],
    preferredDays: ['mon', 'thu'],
    moves: isMoved(now) ? [{ sessionIndex: 1, weekday: 'fri' }] : [],
    localDate: localDateOf(now),
    trainedToday: isDone && now.getDay() === MONDAY,
  };
}

/** What should ring that day, apart from the morning. */
function dueOn(day: Date, briefOn: boolean): string[] {
  const weekday = day.getDay();
  // A Monday with the phone at hand is missing here, because the visit at 17:05 already finds the
  // training done and must take back the ring of 18:30.
  const trains = (weekday === MONDAY && isAway(day)) || weekday === (isMoved(day) ? FRIDAY : THURSDAY);
  const evening = trains && !briefOn ? ['workout 18:30'] : [];
  return ['water 09:00', 'water 13:00', 'water 17:00', ...evening, 'water 21:00'];
}

/** In the morning nobody knows yet whether Monday's training gets done. */
function morningOf(day: Date, briefOn: boolean): string[] {
  const weekday = day.getDay();
  // The brief has the kind `other`, so a weigh-in it stands for shows up under that name.
  if (weekday === SUNDAY && weekOf(day) % 2 === 0) return [briefOn ? 'other 07:30' : 'weigh_in 07:30'];
  const trains = weekday === MONDAY || weekday === (isMoved(day) ? FRIDAY : THURSDAY);
  return briefOn && trains ? ['other 07:30'] : [];
}

test.each([
  ['one by one', false],
  ['with the morning’s brief', true],
])(
  'through a whole year everything rings once, on the minute, and only while it is due: %s',
  async (_, briefOn) => {
    sessionScope.set(`a year ${briefOn}`);
    await notifications.requestAccess();
    // The map is global and still holds what the first run laid ahead.
    scheduled.clear();
    const rung: string[] = [];
    const ringUntil = (moment: Date) => {
      const due = [...scheduled].filter(([, { at }]) => at <= moment);
      for (const [id, { at, data }] of due.sort(
        ([, one], [, other]) => one.at.getTime() - other.at.getTime(),
      )) {
        scheduled.delete(id);
        rung.push(`${localDateOf(at)} ${data.kind} ${at.toTimeString().slice(0, 5)}`);
      }
    };
    const expected: string[] = [];
    // Steps by calendar day, not by 24 hours, so clock changes neither skip nor repeat a date.
    for (const day = new Date(2026, 0, 1); day.getFullYear() === 2026; day.setDate(day.getDate() + 1)) {
      // On days away there are no visits, so what was laid earlier has to carry the day. The last
      // visit comes five minutes after Monday's training ends.
      for (const [hours, minutes] of isAway(day)
        ? []
        : [
            [0, 5],
            [8, 0],
            [17, 5],
          ]) {
        const now = new Date(day);
        now.setHours(hours ?? 0, minutes);
        // Must come before the laying, or rings already due would still lie in the map as if they
        // were to come.
        ringUntil(now);
        const facts = {
          settings,
          now,
          loggedAt: [],
          training: trainingAt(now),
          briefOn,
          weighedOn: null,
        };
        await layReminders({ ...facts, isCurrent: () => true });
      }
      ringUntil(new Date(day.getFullYear(), day.getMonth(), day.getDate(), 23, 59));
      const date = localDateOf(day);
      // On this date the clock jumps over 02:30, and the ring is expected an hour later by the
      // clock.
      const half = date === '2026-03-27' ? 'other 03:30' : 'other 02:30';
      const rings = ['sleep 01:30', half, ...morningOf(day, briefOn), ...dueOn(day, briefOn)];
      expected.push(...rings.map((ring) => `${date} ${ring}`));
    }
    // Compares order as well as content, so a ring that is doubled, missing, late or too many
    // fails the run.
    expect(rung).toEqual(expected);
  },
);
