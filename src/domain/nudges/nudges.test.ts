import type { StepsGoalCheck } from '@/contracts/settings/coachingNotifications';
import { coachingPushRoute } from '@/domain/notifications/coachingPush';
import { notifications } from '@/platform/notifications.web';
import { accountScope } from '@/session/accountScope';
import {
  mirrorableActivity,
  mirrorNotificationContent,
  mirrorNotificationRoute,
  rememberMirrored,
} from './mirroredActivity';
import { judgeNight, mayLook, offerAt, runShortNight } from './shortNight';
import { dismissStepsGoal, runStepsGoalNudge } from './stepsGoal';

jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));

const on = (day: number, time: string) => new Date(`2026-03-0${day}T${time}`);
const current = () => true;

beforeAll(async () => {
  await notifications.requestAccess();
  accountScope.set('somebody');
});

describe('a short night', () => {
  const slept = (...spans: [from: Date, to: Date][]) => spans.map(([start, end]) => ({ start, end }));
  const until = (time: string, minutes: number) => {
    const end = on(3, time);
    return slept([new Date(end.getTime() - minutes * 60_000), end]);
  };

  test.each<[string, ReturnType<typeof slept>, number | null]>([
    ['too little is known', until('06:00', 119), null],
    ['two hours', until('06:00', 120), 2],
    ['almost five', until('06:00', 299), 4.5],
    ['long enough', until('06:00', 300), null],
    ['over before the morning', until('03:59', 200), null],
    ['noted by two devices', slept([on(2, '23:00'), on(3, '02:00')], [on(3, '01:00'), on(3, '04:00')]), null],
    ['with a nap before it', slept([on(2, '17:00'), on(2, '19:00')], [on(3, '03:00'), on(3, '05:00')]), 3],
  ])('%s', (_, intervals, hours) => {
    expect(judgeNight(intervals, on(3, '08:00'))?.hours ?? null).toBe(hours);
  });

  test('is spoken of in the morning, half an hour after waking up', () => {
    expect(['03:59', '04:00', '10:59', '11:00'].map((time) => mayLook(on(3, time)))).toEqual([
      false,
      true,
      true,
      false,
    ]);
    expect(offerAt(on(3, '06:10'), on(3, '06:20'))).toEqual(on(3, '06:40'));
    expect(offerAt(on(3, '04:05'), on(3, '04:10'))).toEqual(on(3, '05:00'));
    expect(offerAt(on(3, '10:45'), on(3, '10:50'))).toBeNull();
  });

  test('is offered once, and no more once the workout is done', async () => {
    const morning = { sessionAhead: true, held: false, current, readNight: async () => until('06:10', 200) };
    const now = on(3, '06:50');
    const shown = async () => (await notifications.shown()).map(({ data }) => data);
    await runShortNight(morning, now);
    const [data] = await shown();
    const tap = '/chat?checkIn=short_night&date=2026-03-03&sleep=6';
    expect(await coachingPushRoute(data, null)).toBe(tap);
    await runShortNight({ ...morning, sessionAhead: false }, now);
    expect(await shown()).toEqual([]);
    await runShortNight(morning, now);
    expect(await shown()).toEqual([]);
  });
});

describe('the steps that are missing', () => {
  const send = (remaining: number): StepsGoalCheck => ({ send: true, remaining, localDate: '2026-03-03' });
  const sentBefore = (remaining?: number): StepsGoalCheck => ({
    send: false,
    reason: 'already_sent',
    remaining,
  });
  const nudged = async (verdict: StepsGoalCheck, ...times: string[]) => {
    const clock = () => on(3, times.length > 1 ? (times.shift() ?? '') : (times[0] ?? ''));
    await runStepsGoalNudge({ current, fileSteps: async () => true, check: async () => verdict }, clock);
    return (await notifications.shown()).length > 0;
  };
  beforeEach(dismissStepsGoal);

  test.each<[boolean, string[]]>([
    [false, ['16:59']],
    [true, ['17:00']],
    [true, ['21:59']],
    [false, ['22:00']],
    [false, ['21:59', '22:00']],
    [false, ['18:00', '18:03']],
  ])('are told (%s) at %s', async (isTold, times) => {
    expect(await nudged(send(2500), ...times)).toBe(isTold);
  });

  test.each<[boolean, StepsGoalCheck]>([
    [true, sentBefore(1500)],
    [false, sentBefore(1200)],
    [false, sentBefore()],
    [false, { send: false, reason: 'goal_met' }],
  ])('stay on the screen (%s) with %j', async (stays, verdict) => {
    await nudged(send(1500), '18:00');
    expect(await nudged(verdict, '18:30')).toBe(stays);
  });
});

test('the last walk of another app that is worth a word', () => {
  const now = on(3, '18:00');
  const done = (
    id: string,
    mode: 'walk' | 'cycle',
    minutes: number,
    distanceKm: number | null,
    more = {},
  ) => ({
    sourceBundleId: 'another app',
    endedAt: on(3, '15:00'),
    entry: { id, mode, minutes, distanceKm, startedAt: on(3, '14:00').toISOString() },
    ...more,
  });
  const chosen = (...candidates: ReturnType<typeof done>[]) =>
    mirrorableActivity(candidates, { seenIds: ['seen'], ownBundleId: 'umo', now })?.id ?? null;
  expect(chosen(done('first', 'cycle', 5, null), done('second', 'walk', 5, 0.2))).toBe('first');
  for (const other of [
    done('seen', 'walk', 60, 5),
    done('own', 'walk', 60, 5, { sourceBundleId: 'umo' }),
    done('without a distance', 'walk', 60, null),
    done('too short', 'cycle', 4, 3),
    done('too old', 'walk', 60, 5, { endedAt: new Date(on(3, '15:00').getTime() - 1) }),
    done('to come', 'walk', 60, 5, { endedAt: on(3, '18:01') }),
  ]) {
    expect(chosen(other)).toBeNull();
  }
  const many = Array.from({ length: 20 }, (_, at) => `${at}`);
  expect(rememberMirrored(many, '3').slice(0, 5)).toEqual(['3', '0', '1', '2', '4']);
  expect(rememberMirrored(many, 'new')).toHaveLength(20);
});

test('a press on the notification of a ride opens a ride, whatever it told of it', () => {
  const ride = { id: 'a', mode: 'cycle', minutes: 20, startedAt: on(3, '14:00').toISOString() } as const;
  for (const distanceKm of [null, 7.5]) {
    const { title, body, data } = mirrorNotificationContent({ ...ride, distanceKm });
    expect([title, body].join()).not.toMatch(/app:|\{\{/);
    expect(body.includes('7.5')).toBe(distanceKm !== null);
    expect(mirrorNotificationRoute(data)).toEqual({ mode: 'cycle' });
  }
});
