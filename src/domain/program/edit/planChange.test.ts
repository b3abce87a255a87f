import { traineeWith } from '@/testing/trainee';
import { placeOfSession } from './planChange';

test('a session is found again after others were removed elsewhere, though all have one title', () => {
  const sessions = traineeWith('joined').training.plan?.program.sessions ?? [];
  const [first, second, third] = sessions;
  if (!first || !second || !third) throw new Error('too few sessions');
  expect(new Set(sessions.map(({ title }) => title)).size).toBe(1);
  const places = (now: typeof sessions) =>
    sessions.map((_, sessionIndex) => placeOfSession(now, { sessions, sessionIndex }));
  expect(places(sessions)).toEqual([0, 1, 2]);
  expect(places([second, third])).toEqual([-1, 0, 1]);
  expect(places([first, third])).toEqual([0, -1, 1]);
  expect(places([{ ...first, title: 'רגליים' }])).toEqual([-1, -1, -1]);
});
