/*
 * Checks what the training tab says and offers on a given day, by running the real week view,
 * scene kind and lobby builders over sample records. The cases on actions, headlines and the day's
 * log describe a day in a few fields, which lobbyOf turns into a full training record and a built
 * view. The sample dates count on a clock frozen on one Wednesday. The closing tests also feed
 * lobbyLive and lobbyLeftOpen directly.
 */
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { SessionCompletionState, TrainingToday } from '@/contracts/training/records';
import { buildWorkoutWeekView } from '@/domain/program/week/weekView';
import { NO_HEALTH_DAY } from '@/domain/walks/useHealthDay';
import { lobbyLeftOpen } from '@/domain/workout/leftOpen/leftOpenView';
import { liveSceneOf } from '@/domain/workout/live/liveScene';
import { liveRowLine, lobbyLive } from '@/domain/workout/live/lobbyLive';
import { deviceToday } from '@/session/days/dates';
import { sampleProgram, sampleProgramSession, sampleTraining } from '@/testing/sampleTraining';
import { sampleSet, sampleSlot, sampleWorkout } from '@/testing/sampleWorkout';
import { buildWorkoutLobbyView, type RunningWorkout } from './lobbyView';
import { workoutSceneKind } from './sceneKind';

/**
 * Expected times are local to this zone, two hours ahead of UTC on the test date: a start at
 * 05:30Z reads 07:30.
 */
const TIME_ZONE = 'Asia/Jerusalem';

// Wednesday; sessions fall on Sunday, Monday, Wednesday and Friday.
beforeEach(() => jest.useFakeTimers({ now: new Date('2026-03-04T08:00:00Z') }));
afterEach(() => jest.useRealTimers());

/**
 * A session's index is its position here: 0 is Sunday, 1 Monday, 2 Wednesday and 3 Friday. A case
 * with its own days shifts this, so index 2 is Friday where Wednesday is left out.
 */
const DAYS: TraineeWeekday[] = ['sun', 'mon', 'wed', 'fri'];
const ON_WEDNESDAY = 2;

/**
 * A case in short. There are as many sessions as states, and states[i] belongs to session i; what
 * is left out falls back to a day without walk or workout.
 */
interface Day {
  states: SessionCompletionState[];
  today?: Partial<TrainingToday>;
  walked?: number;
  live?: RunningWorkout;
  shortHidden?: boolean;
  days?: TraineeWeekday[];
  /** A letter for each session. */
  names?: string;
  /** What was trained today was cardio. */
  cardio?: true;
}

function lobbyOf({
  states,
  today = {},
  walked = 0,
  live,
  shortHidden = false,
  days = DAYS,
  names = 'ABCD',
  cardio,
}: Day) {
  // Decides what the history holds: with an id, a workout of today under that id; without one, an
  // entry whose local date, 1 February, lies before the current week.
  const sessionId = today.sessionId ?? null;
  // In todayTraining the order counts: the case overrides the planned Wednesday session, and
  // sessionId comes last so that a missing id ends up as null and not undefined.
  const training = sampleTraining({
    localDate: '2026-03-04',
    preferredTrainingDays: days,
    todayTraining: { state: 'planned', sessionIndex: ON_WEDNESDAY, title: null, ...today, sessionId },
    trainingHistory: {
      weekStartLocalDate: '2026-03-01',
      weeksPublished: 1,
      entries: [
        {
          id: sessionId ?? 'earlier',
          localDate: sessionId ? '2026-03-04' : '2026-02-01',
          status: 'completed',
          sessionTitle: null,
          programSessionIndex: ON_WEDNESDAY,
          startedAt: '2026-03-04T05:30:00.000Z',
          finalizedAt: null,
          workingSetCount: 12,
          ...(cardio && { kind: 'cardio' as const }),
        },
      ],
    },
    program: sampleProgram({
      sessions: states.map((state, index) =>
        sampleProgramSession({
          shapeName: names[index],
          estimatedMinutes: 45,
          completion: { state, attemptSessionId: null, lastCompletedAt: null, timesThisWeek: 0 },
        }),
      ),
    }),
  });
  const view = buildWorkoutWeekView(training, deviceToday(TIME_ZONE));
  if (!view) throw new Error('no view');
  return buildWorkoutLobbyView({
    today: { training, view },
    kind: workoutSceneKind(view, live !== undefined),
    shown: null,
    health: { ...NO_HEALTH_DAY, walk: walked ? { ...WALK, minutes: walked } : null, walkMinutes: walked },
    live: live ?? null,
    leftOpen: null,
    timeZone: TIME_ZONE,
    shortHidden: () => shortHidden,
  });
}

/**
 * The case's own minutes replace the 0. The start, 04:00Z, lies before the workout's 05:30Z, which
 * the test of the log's order relies on.
 */
const WALK = {
  id: 'w',
  kind: 'walk',
  minutes: 0,
  energyKcal: null,
  startedAt: '2026-03-04T04:00:00.000Z',
} as const;

/**
 * Spread over the defaults in lobbyOf, the null index takes away the session planned for
 * Wednesday. It has to stand above the tables, which are evaluated as the module loads.
 */
const REST = { state: 'rest', sessionIndex: null } as const;

// Each row ends with the expected picture and the action keys in order, the lead first. A suffix
// is a session's index or id: full-2 belongs to Wednesday's session, recap-s to the workout 's'.
// The two completed_partial rows differ in sessionIndex: with an index the rest can still be
// trained and the picture is 'workout'; with null the day counts as trained and the picture is
// 'done'.
test.each<[string, Day, string, string[]]>([
  [
    'the session of today',
    { states: ['completed', 'completed', 'not_started', 'not_started'] },
    'workout',
    ['full-2', 'short-2', 'cardio-2', 'walk', 'skip-2'],
  ],
  [
    'the same without a short version, beside what was missed',
    { states: ['missed_unresolved', 'missed_unresolved', 'not_started', 'not_started'], shortHidden: true },
    'workout',
    ['full-2', 'cardio-2', 'walk', 'other', 'skip-2'],
  ],
  [
    'a walk before what was missed on a rest day',
    { states: ['missed_unresolved', 'missed_unresolved'], today: REST },
    'rest',
    ['walk', 'full-1', 'short-1', 'other-0', 'skip-1'],
  ],
  [
    'what was missed once the trainee has walked',
    { states: ['missed_unresolved', 'completed'], today: REST, walked: 20 },
    'rest',
    ['full-0', 'short-0', 'walk', 'skip-0'],
  ],
  [
    'what the programme came too late for',
    { states: ['not_started', 'not_started', 'completed'], today: REST },
    'rest',
    ['walk', 'full-1', 'short-1', 'other-0'],
  ],
  [
    'another walk before what nobody asks for',
    { states: ['not_started', 'not_started', 'completed'], today: REST, walked: 20 },
    'rest',
    ['walk', 'full-1', 'short-1', 'other-0'],
  ],
  [
    'the sessions of a week without days, the first before the others',
    { states: ['completed', 'not_started', 'not_started'], today: REST, days: [] },
    'rest',
    ['walk', 'full-1', 'short-1', 'other-2'],
  ],
  [
    'to bring a later session forward on a free day',
    { states: ['completed', 'completed', 'not_started'], today: REST, days: ['sun', 'mon', 'fri'] },
    'rest',
    ['walk', 'pullIn-2', 'chat'],
  ],
  [
    'the rest of a session that was cut short',
    {
      states: ['completed', 'completed', 'completed_partial', 'not_started'],
      today: { state: 'completed_partial', sessionId: 's' },
    },
    'workout',
    ['partial', 'walk'],
  ],
  [
    'no rest of a session that the programme has no longer',
    {
      states: ['completed', 'not_started'],
      today: { state: 'completed_partial', sessionIndex: null, sessionId: 's' },
    },
    'done',
    ['walk', 'recap-s'],
  ],
  [
    'the recap after training',
    {
      states: ['completed', 'completed', 'completed', 'not_started'],
      today: { state: 'completed', sessionId: 's' },
    },
    'done',
    ['walk', 'recap-s'],
  ],
  [
    'the session still, after cardio in its place',
    {
      states: ['completed', 'completed', 'completed', 'not_started'],
      today: { state: 'completed', sessionId: 's' },
      cardio: true,
    },
    'done',
    ['walk', 'recap-s', 'full-2'],
  ],
])('the tab offers %s', (_, day, art, keys) => {
  const { lead, others, art: shown } = lobbyOf(day);
  expect([lead, ...others].map((action) => action?.key)).toEqual(keys);
  expect(shown).toBe(art);
});

// With Sunday and Monday both missed, Monday's session leads and Sunday's is the other one. Under
// AB its name, A, tells it apart; under AA the names are alike, so it gets a general label,
// "another workout".
test.each([
  ['AB', 'A'],
  ['AA', 'אימון אחר'],
])('beside one missed session, the other of %s is called "%s"', (names, label) => {
  const { others } = lobbyOf({ states: ['missed_unresolved', 'missed_unresolved'], today: REST, names });
  expect(others.find(({ kind }) => kind === 'other')?.label).toBe(label);
});

test.each([
  ['that was missed tells since when it is open', 'missed_unresolved' as const, 'ראשון'],
  ['whose day was over before there was a programme doesn’t', 'not_started' as const, null],
])('a session %s', (_, state, day) => {
  const { others } = lobbyOf({ states: [state, state], today: REST });
  const other = others.find(({ kind }) => kind === 'other');
  // A null day must match as null, while a weekday's name need only occur somewhere in the text.
  expect(other).toMatchObject({ session: { day: day && expect.stringContaining(day) } });
});

// The escapes in the first row are Unicode marks that isolate the direction of the name between
// them. In the second, Friday's open session keeps the week from being finished; in the third, all
// is settled and not everything was skipped, so it is.
test.each<[string, Day]>([
  ['היום: \u2068C\u2069', { states: ['completed', 'completed', 'not_started', 'not_started'] }],
  ['יום מנוחה', { states: ['completed', 'completed', 'completed', 'not_started'], today: REST }],
  ['סיימת את השבוע', { states: ['completed', 'skipped'], today: REST }],
  ['היום מדלגים', { states: ['completed', 'completed', 'skipped', 'not_started'] }],
  ['עוד אין אימונים בתוכנית', { states: [], today: REST }],
])('the day is told as "%s"', (head, day) => {
  expect(lobbyOf(day).head).toBe(head);
});

test('what was done today stands in order, and its recap can be opened', () => {
  const { log, head } = lobbyOf({
    states: ['completed', 'completed', 'completed', 'not_started'],
    today: { state: 'completed', sessionId: 's' },
    walked: 20,
  });
  // The walk started at 04:00Z and the workout at 05:30Z, hence 06:00 before 07:30; the 12 sets
  // are the sample's workingSetCount.
  expect(log.map(({ kind, time, detail, recapSessionId }) => [kind, time, detail, recapSessionId])).toEqual([
    ['walk', '06:00', null, undefined],
    ['workout', '07:30', '12 סטים', 's'],
  ]);
  expect(head).toBe('אימון וגם הליכה. יום מלא!');
});

/**
 * One exercise for each state: the first has its single target set logged, the second is still to
 * be done, and the third carries a time at which it was skipped.
 */
const exercises = [
  sampleSlot({ id: 'a', performedName: 'סקוואט', sets: [sampleSet({ loadKg: 22.5 })], targetSets: 1 }),
  sampleSlot({ id: 'b', slotIndex: 2, plannedName: 'כפיפות', performedName: 'כפיפות', targetSets: 2 }),
  sampleSlot({
    id: 'c',
    slotIndex: 3,
    plannedName: 'ישיבה',
    performedName: 'ישיבה',
    skippedAt: '2026-03-04T07:00:00.000Z',
  }),
];

test('a running workout takes the page, with its exercises by muscle', () => {
  const workout = sampleWorkout({ exercises });
  const planned = sampleProgramSession();
  const live = lobbyLive(liveSceneOf(workout, planned));
  // Ordinals run on across the groups, so the second group starts at 2 and not at 1.
  expect(
    live.groups.map(({ muscle, rows }) => [
      muscle,
      ...rows.map(({ ordinal, state }) => `${ordinal} ${state}`),
    ]),
  ).toEqual([
    ['רגליים', '1 done'],
    ['עוד תרגילים', '2 current', '3 skipped'],
  ]);
  expect(live.groups[0]?.rows.map(liveRowLine)).toEqual(['8 עד 12 חזרות · 22.5 ק״ג']);
  expect(live.current?.id).toBe('b');

  const page = lobbyOf({
    states: ['completed', 'completed', 'not_started'],
    live: { title: 'Legs', startedAt: workout.startedAt, scene: liveSceneOf(workout, planned) },
  });
  // While a workout runs, its title replaces the day's headline and no action is offered. The
  // total of 3 includes the skipped exercise.
  expect(page).toMatchObject({ head: 'Legs', lead: null, others: [], art: 'workout', live: { total: 3 } });
});

test('the parts of a cardio workout stand under its name', () => {
  const cardio = sampleWorkout({ kind: 'cardio', planSessionTitle: 'הליכה בשיפוע', exercises });
  // An empty object matches any row, but the array's length must agree, so this also demands
  // exactly three rows.
  expect(lobbyLive(liveSceneOf(cardio, sampleProgramSession()))).toMatchObject({
    cardio: true,
    groups: [{ muscle: 'הליכה בשיפוע', rows: [{ load: null, guide: null }, {}, {}] }],
  });
});

test('a workout that was left open says since when, and nobody is at it', () => {
  // 21:30Z is 23:30 on Tuesday in Jerusalem, so the workout still belongs to 3 March and counts as
  // yesterday's on the 4th.
  const pending = sampleWorkout({ startedAt: '2026-03-03T21:30:00.000Z', planSessionIndex: null, exercises });
  const left = (id: string) =>
    lobbyLeftOpen({ sessionId: id, weekday: 'tue' }, pending, null, '2026-03-04', TIME_ZONE);
  // The session that is reported open and the loaded workout must be the same one; with different
  // ids there is nothing to show.
  expect(left('another')).toBeNull();
  expect(left(pending.id)).toMatchObject({ day: 'יום שלישי', yesterday: true, index: null });
  expect(left(pending.id)?.groups.flatMap(({ rows }) => rows.map(({ state }) => state))).not.toContain(
    'current',
  );
});
