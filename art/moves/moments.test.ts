import { AT_REST, secondsOf, stanceAt, TODAY_CLIPS, WELCOME_CLIPS, WELCOMING } from './moments';

test.each([
  ...Object.entries(TODAY_CLIPS).map(([key, clip]) => [key, clip, AT_REST] as const),
  ...Object.entries(WELCOME_CLIPS).map(([key, clip]) => [key, clip, WELCOMING] as const),
])('no cut shows before or after "%s"', (key, clip, rest) => {
  // He looks up from what only his first picture shows.
  if (key !== 'looks-up') expect(stanceAt(clip, 0)).toMatchObject(rest);
  expect(stanceAt(clip, secondsOf(clip))).toMatchObject(rest);
});
