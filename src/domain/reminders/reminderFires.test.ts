/*
 * Checks which rings the phone plans from a list of reminders, and what of them is reported as
 * covered. Each plan is worked out from a given moment and given meals, without a phone or a
 * clock, so a test can look at it from any time of day. The last test joins the plans of a whole
 * year and compares them with a calendar that it builds by itself.
 */
import type { Reminder, ReminderKind } from '@/contracts/settings/reminders';
import { type Coverage, coverageChanged, coverageOf } from './coverageReport';
import { planReminderFires, type ReminderFire } from './reminderFires';

const EVERY_DAY = [0, 1, 2, 3, 4, 5, 6];

/**
 * The id is made of kind and time, so that expected rings can be read; two of the same kind and
 * time would share it.
 */
const reminder = (kind: ReminderKind, localTime: string, more: Partial<Reminder> = {}): Reminder => ({
  id: `${kind}-${localTime}`,
  kind,
  label: null,
  localTime,
  enabled: true,
  daysOfWeek: EVERY_DAY,
  ...more,
});

/** In the phone's own time. */
const on = (day: number, time: string): Date => new Date(`2026-03-0${day}T${time}`);

const plan = (now: Date, reminders: Reminder[], more: { loggedAt?: Date[]; dayStartHour?: number } = {}) =>
  planReminderFires({ settings: { settings: null, reminders }, now, loggedAt: [], ...more });

const idsOf = (fires: readonly ReminderFire[]) => fires.map(({ id }) => id.replace('meal-reminder:', ''));

test('a reminder of every few hours is planned for two days, others for a week, the next one first', () => {
  const water = reminder('water', '08:00', { everyHours: 6, until: '20:00' });
  // 3 March 2026 is a Tuesday, so sleep rings on the 3rd and the 5th, and the next Tuesday lies
  // beyond the seven days. The water ring at 08:00 is missing today because a ring at the present
  // moment counts as past.
  const fires = plan(on(3, '08:00'), [reminder('sleep', '22:30', { daysOfWeek: [2, 4] }), water]);
  expect(idsOf(fires)).toEqual([
    'water-08:00:2026-03-03:14:00',
    'water-08:00:2026-03-03:20:00',
    'sleep-22:30:2026-03-03',
    'water-08:00:2026-03-04:08:00',
    'water-08:00:2026-03-04:14:00',
    'water-08:00:2026-03-04:20:00',
    'sleep-22:30:2026-03-05',
  ]);
  const tens = Array.from({ length: 10 }, (_, place) => reminder('other', `1${place}:00`));
  // Ten rings a day for seven days make 70, which the cap cuts to 48.
  expect(plan(on(3, '08:00'), tens)).toHaveLength(48);
});

test.each<[string, string, string, number, string[]]>([
  ['half the way back to the last meal', '13:00', '10:31', 0, []],
  ['before that', '13:00', '10:29', 0, ['13:00']],
  ['anything since the day has begun, for the first meal', '08:00', '04:00', 4, []],
  ['what was eaten before it began', '08:00', '03:59', 4, ['08:00']],
  ['a meal before the day begins', '03:00', '02:59', 4, ['03:00']],
])('a meal that was logged needs no reminder: %s', (_, ring, eaten, dayStartHour, rings) => {
  const times = [...new Set(['08:00', '13:00', ring])];
  // At 00:01 the rings of the day are still ahead. For 13:00 the last meal is 08:00, 300 minutes
  // before, so what was eaten from 10:30 on counts. For 08:00 with the day starting at 4, it
  // counts from 04:00 on. A ring at 03:00 lies before that start, and its span shrinks to nothing.
  const fires = plan(
    on(3, '00:01'),
    times.map((time) => reminder('meal', time)),
    { loggedAt: [on(3, eaten)], dayStartHour },
  );
  const ofToday = idsOf(fires).filter((id) => id === `meal-${ring}:2026-03-03`);
  expect(ofToday).toEqual(rings.map((time) => `meal-${time}:2026-03-03`));
  // Meals are held only against today's rings, so tomorrow's stays.
  expect(idsOf(fires)).toContain(`meal-${ring}:2026-03-04`);
});

test.each([
  ['lunch', '13:00', '08:00', 1],
  ['lunch', '13:00', '12:00', 0],
  ['dinner', '19:30', '14:00', 1],
  ['a snack', '10:30', '08:00', 1],
])('the only reminder of the day, for %s at %s, after a meal at %s', (_, ring, eaten, rings) => {
  // With no other reminder, the usual meals at least two hours earlier set the span: lunch looks
  // back to 10:30, dinner to 16:15, and the snack, measured from breakfast at 08:00, to 09:15.
  const fires = plan(on(3, '07:00'), [reminder('meal', ring)], { loggedAt: [on(3, eaten)] });
  expect(idsOf(fires).filter((id) => id.endsWith('2026-03-03'))).toHaveLength(rings);
});

test('the service hears of the rings until tomorrow night, and for two minutes of what has just rung', () => {
  const fires = plan(on(3, '09:01'), [reminder('other', '23:59'), reminder('sleep', '00:00')]);
  const rung = '2026-03-03|09:00|water|';
  const next = [rung, '2026-03-04|00:00|sleep|', '2026-03-03|23:59|other|', '2026-03-04|23:59|other|'];
  // Compared as sets, since the order of the coverage doesn't matter here.
  expect(new Set(coverageOf(fires, true, on(3, '09:02:59'), [rung]))).toEqual(new Set(next));
  expect(coverageOf(fires, true, on(3, '09:03:00'), [rung])).not.toContain(rung);
  expect(coverageOf(fires, false, on(3, '09:03:00'), [rung])).toBeNull();
  expect(
    ([undefined, null, ['a']] as (Coverage | undefined)[]).map((last) => coverageChanged(last, null)),
  ).toEqual([true, false, true]);
});

test('through a whole year, summer time included, every reminder rings once and on the minute', () => {
  const reminders = [
    reminder('meal', '08:00'),
    reminder('water', '09:00', { everyHours: 4, until: '21:00' }),
    reminder('workout', '18:30', { daysOfWeek: [1, 4] }),
    reminder('weigh_in', '07:30', { daysOfWeek: [0], everyWeeks: 2, anchorDate: '2026-01-04' }),
  ];
  const rung: string[] = [];
  const end = new Date(2027, 0, 1);
  const HALF_A_DAY = 12 * 3_600_000;
  // The trainee looks into the app twice a day.
  for (let now = new Date(2026, 0, 1); now < end; now = new Date(now.getTime() + HALF_A_DAY)) {
    for (const { at, kind } of plan(now, reminders)) {
      // The planner leaves out a ring at the very moment of a look, so the look before must count
      // its own end. Otherwise a ring at 13:00 would be lost when summer time moves the looks to
      // 01:00 and 13:00.
      const ringsBeforeNextLook = at.getTime() <= now.getTime() + HALF_A_DAY && at < end;
      if (ringsBeforeNextLook) rung.push(`${kind} ${at.toString().slice(0, 21)}`);
    }
  }
  const expected: string[] = [];
  // Counted from noon, an hour gained or lost to summer time changes neither the date nor the
  // number of the week.
  for (const day = new Date(2026, 0, 1, 12); day < end; day.setDate(day.getDate() + 1)) {
    const weekday = day.getDay();
    const week = Math.floor((day.getTime() - new Date(2026, 0, 4).getTime()) / (7 * 24 * 3_600_000));
    // In the order of the clock, because the lists are compared place by place.
    const times = [
      ...(weekday === 0 && week % 2 === 0 ? ['weigh_in 07:30'] : []),
      'meal 08:00',
      ...['09:00', '13:00', '17:00'].map((time) => `water ${time}`),
      ...(weekday === 1 || weekday === 4 ? ['workout 18:30'] : []),
      'water 21:00',
    ];
    for (const time of times) {
      const [kind, clock] = time.split(' ');
      expected.push(`${kind} ${day.toString().slice(0, 15)} ${clock}`);
    }
  }
  expect(rung).toEqual(expected);
});
