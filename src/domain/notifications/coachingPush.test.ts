/*
 * Checks which paths a coaching nudge may lead to. A path is followed only when an allowed form
 * matches it from start to end, so swapped parameters, an extra digit or an unlisted value all
 * give null.
 */
import { coachingPushRoute, mealUnknownOf } from './coachingPush';

jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));

const nudge = (tap: string, actions: Record<string, string> = {}) => ({
  type: 'coaching',
  category: 'meal_unknown',
  tap,
  actions,
});

test.each([
  ['/training?variant=light&template=steady', true],
  ['/training?template=steady&variant=light', false],
  ['/training?variant=light&template=sprint', false],
  ['/progress', true],
  ['/progress?open=weight', false],
  ['/workout?session=12&move=pick', true],
  ['/workout?session=123&move=pick', false],
  ['/chat?checkIn=short_night&date=2026-03-03&sleep=55', true],
  ['/chat?checkIn=short_night&date=2026-03-03&sleep=555', false],
  ['/settings/account', false],
])('a nudge that wants to lead to %s: %s', async (path, isFollowed) => {
  // With null for the button, the press was on the notification itself, and its tap path is the
  // one judged.
  expect(await coachingPushRoute(nudge(path), null)).toBe(isFollowed ? path : null);
});

test('a button leads where the nudge says, and strangers lead nowhere', async () => {
  const unknown = '/nutrition?mealUnknown=lunch&date=2026-03-03';
  const data = nudge('/nutrition', { skip: unknown });
  expect(await coachingPushRoute(data, 'skip')).toBe(unknown);
  expect(await coachingPushRoute(data, 'photo')).toBeNull();
  // The tap path /nutrition would be allowed, but one unknown field is expected to void the whole
  // nudge.
  expect(await coachingPushRoute({ ...data, more: 1 }, null)).toBeNull();
  expect(mealUnknownOf(unknown)).toEqual({ occasion: 'lunch', localDate: '2026-03-03' });
  expect(mealUnknownOf('/nutrition')).toBeNull();
});
