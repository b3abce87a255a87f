import type { Training } from '@/contracts/training/records';
import { trainingWithoutAttempt } from './trainingWithoutAttempt';

type Known = Pick<Training, 'program' | 'trainingHistory'>;

const entry = (
  id: string,
  localDate: string,
  programSessionIndex: number | null,
  status = 'completed_partial',
) => ({ id, localDate, programSessionIndex, status, workingSetCount: 3 });
const training = {
  program: { sessions: [0, 1].map(() => ({ completion: { state: 'completed', timesThisWeek: 2 } })) },
  trainingHistory: {
    weekStartLocalDate: '2026-03-01',
    entries: [
      entry('last week', '2026-02-26', 1),
      entry('first', '2026-03-01', 1, 'completed'),
      entry('again', '2026-03-03', 1),
      entry('other', '2026-03-02', 0),
      entry('free', '2026-03-02', null),
    ],
  },
} as unknown as Known;

test.each([
  ['again', ['last week', 'first', 'other', 'free'], ['completed', 'completed']],
  ['first', ['last week', 'again', 'other', 'free'], ['completed', 'completed_partial']],
  ['other', ['last week', 'first', 'again', 'free'], ['not_started', 'completed']],
  ['last week', ['first', 'again', 'other', 'free'], ['completed', 'completed']],
  ['free', ['last week', 'first', 'again', 'other'], ['completed', 'completed']],
])('without "%s"', (id, left, states) => {
  const { program, trainingHistory } = trainingWithoutAttempt(training, id);
  expect(trainingHistory?.entries.map((one) => one.id)).toEqual(left);
  expect(program?.sessions.map(({ completion }) => completion.state)).toEqual(states);
});

test('a week that knows nothing of it stays the same', () => {
  expect(trainingWithoutAttempt(training, 'unknown')).toBe(training);
  const bare = { program: null, trainingHistory: null };
  expect(trainingWithoutAttempt(bare, 'again')).toBe(bare);
});
