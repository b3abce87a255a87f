/*
 * Checks how planned rings are shaped by training, weigh-ins and the morning's brief. The cases
 * start from one Tuesday at 06:00 with two sessions, on Tuesday and Thursday, and change only the
 * facts they are about. `shape` runs the real shaping and shortens its result to readable strings,
 * while `all` keeps the full one for texts and keys.
 */
import type { ReminderKind } from '@/contracts/settings/reminders';
import { t } from '@/session/i18n/t';
import { fireRingKey } from './coverageReport';
import { shapeDayFires } from './dayFires';
import { type DayTraining, sessionStillAheadToday } from './dayTraining';
import type { ReminderFire } from './reminderFires';

// 3 March 2026 is a Tuesday.
const at = (day: number, time: string): Date => new Date(`2026-03-0${day}T${time}`);

const fire = (kind: ReminderKind, day: number, time: string, label: string | null = null): ReminderFire => ({
  id: `${kind}-${day}-${time}`,
  reminderId: kind,
  kind,
  label,
  at: at(day, time),
});

/**
 * `lastCompletedAt` is stored as an ISO string in UTC, but the code under test turns it back into
 * a local date, so the cases hold in any time zone.
 */
const session = (title: string, state = 'not_started', lastCompletedAt: Date | null = null) => ({
  title,
  exercises: 6,
  minutes: 50,
  state,
  lastCompletedAt: lastCompletedAt?.toISOString() ?? null,
});

/**
 * `localDate` equals the day of the default `now`. If they differed, the reading would count as
 * outdated, and skipped or running sessions would no longer silence a reminder.
 */
const training: DayTraining = {
  sessions: [session('רגליים'), session('גב')],
  preferredDays: ['tue', 'thu'],
  moves: [],
  localDate: '2026-03-03',
  trainedToday: false,
};

const shape = (fires: ReminderFire[], more: Partial<Parameters<typeof shapeDayFires>[0]> = {}) => {
  const shaped = shapeDayFires({
    fires,
    now: at(3, '06:00'),
    training,
    briefOn: false,
    briefedBefore: new Set(),
    weighedOn: null,
    ...more,
  });
  // Named rings and briefs carry a hash of their words after the `#`. It is cut off here, and the
  // title shown instead, so a ring without a title is one that kept its own words.
  const named = ({ id, notice }: ReminderFire) => `${id.split('#')[0]}${notice ? `: ${notice.title}` : ''}`;
  return { fires: shaped.fires.map(named), covered: shaped.covered.map(named), all: shaped };
};

const namedAfter = (title: string) => t('app:reminderNotice.workoutNamedTitle', { name: title });

test.each<[string, Partial<DayTraining>, string[]]>([
  ['is named after the session', {}, [`workout-3-18:00: ${namedAfter('רגליים')}`]],
  ['falls silent once the day is done', { trainedToday: true }, []],
  ['falls silent once it was done on a free day', { trainedToday: true, preferredDays: ['sun'] }, []],
  ['falls silent while the trainee trains', { sessions: [session('רגליים', 'in_progress')] }, []],
  ['falls silent when the session is skipped', { sessions: [session('רגליים', 'skipped')] }, []],
  [
    'falls silent once the session is done on a journey, though it is tomorrow at home',
    { localDate: '2026-03-04', sessions: [session('רגליים', 'completed', at(3, '17:00'))] },
    [],
  ],
  [
    'rings in its own words when the session was done on another day',
    { sessions: [session('רגליים', 'completed', at(1, '10:00'))] },
    ['workout-3-18:00'],
  ],
  ['rings in its own words where nothing falls on the day', { preferredDays: ['sun'] }, ['workout-3-18:00']],
  [
    'follows a session that was moved to today',
    { preferredDays: ['mon', 'thu'], moves: [{ sessionIndex: 0, weekday: 'tue' }] },
    [`workout-3-18:00: ${namedAfter('רגליים')}`],
  ],
  ['falls silent when the session was moved away', { moves: [{ sessionIndex: 0, weekday: 'wed' }] }, []],
])('a reminder of today’s training %s', (_, changes, fires) => {
  const gym = [fire('workout', 3, '18:00')];
  expect(shape(gym, { training: { ...training, ...changes } }).fires).toEqual(fires);
});

test('what this week has done already isn’t announced for a later day of it', () => {
  // The second keeps the id of the 5th but rings on the 12th, the Thursday after. The one result
  // expected below is that later ring: the skipped session silences this week's, while next week's
  // is still named.
  const both = [
    fire('workout', 5, '18:00'),
    { ...fire('workout', 5, '18:00'), at: new Date('2026-03-12T18:00') },
  ];
  const sessions = [session('רגליים'), session('גב', 'skipped')];
  expect(shape(both, { training: { ...training, sessions } }).fires).toEqual([
    `workout-5-18:00: ${namedAfter('גב')}`,
  ]);
});

test('a weigh-in that was done needs no reminder, and walks are no sessions', () => {
  const walk = fire('workout', 3, '18:30', t('app:walk.title'));
  const fires = [fire('weigh_in', 3, '07:30'), fire('weigh_in', 4, '07:30'), walk];
  // Only a weigh-in on the reminder's own date covers it; one from the day before covers nothing.
  expect(shape(fires, { weighedOn: '2026-03-02' }).covered).toEqual([]);
  expect(shape(fires, { weighedOn: '2026-03-03' })).toMatchObject({
    fires: ['weigh_in-4-07:30', 'workout-3-18:30'],
    covered: ['weigh_in-3-07:30'],
  });
});

/**
 * One ring for each side of the brief's rules: a weigh-in at 07:30 belongs to it, a supplement at
 * 13:00 is past noon and doesn't, and training does at any later hour.
 */
const DAY = [fire('weigh_in', 3, '07:30'), fire('supplement', 3, '13:00'), fire('workout', 3, '18:00')];
const brief = `morning-brief:2026-03-03: ${t('app:morningBrief.title')}`;

test('the morning’s brief stands for the day’s training and the morning’s duties', () => {
  const { fires, covered, all } = shape(DAY, { briefOn: true });
  expect(fires).toEqual([brief, 'supplement-3-13:00']);
  // The weigh-in and the workout no longer ring, yet they must be reported as taken care of.
  expect(covered).toHaveLength(2);
  expect(all.fires[0]?.notice?.body).toBe(
    `${t('app:morningBrief.titleMinutes', { title: 'רגליים', minutes: 50 })}, ו${t('app:morningBrief.weighIn')}.`,
  );
});

test('with the brief, nothing reminds of a session that was done on an earlier day', () => {
  // Sunday's completion leaves Tuesday's reminder plain instead of dropping it. With the brief on,
  // such a ring is set aside before the brief is written, so the body speaks of the weigh-in
  // alone.
  const sessions = [session('רגליים', 'completed', at(1, '10:00')), session('גב')];
  const { fires, all } = shape(DAY, { briefOn: true, training: { ...training, sessions } });
  expect(fires).toEqual([brief, 'supplement-3-13:00']);
  expect(all.fires[0]?.notice?.body).toBe(`${t('app:morningBrief.weighIn')}.`);
});

test('what is due before the brief doesn’t wait for it', () => {
  // 06:30 is minute 390, before the brief's 450, so it rings by itself; 07:30 is exactly 450 and
  // joins the brief.
  const early = [fire('workout', 3, '06:30'), fire('weigh_in', 3, '07:30')];
  expect(shape(early, { briefOn: true }).fires).toEqual([`workout-3-06:30: ${namedAfter('רגליים')}`, brief]);
});

test('after half past seven only a brief that has rung stands for the rest of the day', () => {
  const late = { briefOn: true, now: at(3, '09:00') };
  const rest = DAY.slice(1);
  const evening = `workout-3-18:00: ${namedAfter('רגליים')}`;
  // No brief can be scheduled for 07:30 at 09:00, and with an empty `briefedBefore` none has rung,
  // so the evening's training has to ring itself.
  expect(shape(rest, late).fires).toEqual(['supplement-3-13:00', evening]);

  // Shaped at 06:00, the same day yields the keys that its brief stood for: those of the weigh-in
  // and the workout.
  const briefedBefore = new Set(shape(DAY, { briefOn: true }).all.briefed.map(fireRingKey));
  expect(shape(rest, { ...late, briefedBefore }).fires).toEqual(['supplement-3-13:00']);
  // What was set since then, nobody has heard of.
  const isNew = [...rest, fire('supplement', 3, '11:00')];
  // A supplement at 11:00 would belong in a brief by its hour, but its key isn't among those
  // announced, so it rings.
  expect(shape(isNew, { ...late, briefedBefore }).fires).toEqual([
    'supplement-3-11:00',
    'supplement-3-13:00',
  ]);
});

test('a session is ahead until it is done', () => {
  expect(sessionStillAheadToday(training, at(3, '06:00'))).toBe(true);
  expect(sessionStillAheadToday({ ...training, trainedToday: true }, at(3, '06:00'))).toBe(false);
  // On the 4th, Tuesday's reading says nothing of today, so the answer is no, whatever the
  // sessions are.
  expect(sessionStillAheadToday(training, at(4, '06:00'))).toBe(false);
});
