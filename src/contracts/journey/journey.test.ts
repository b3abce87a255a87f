/*
 * Parses sample journeys to check that a full one comes back unchanged and that an award is either
 * earned or in progress.
 */
import { sampleAward, sampleJourney } from '@/testing/sampleJourney';
import { journeySchema } from './journey';

test('a journey is read whole', () => {
  const journey = sampleJourney();
  expect(journeySchema.parse(journey)).toEqual(journey);
});

const halfway = { current: 5, target: 10, pct: 50 };

test.each([
  ['earned', { earnedAt: '2026-02-20', progress: null }, undefined],
  ['on its way', { earnedAt: null, progress: halfway }, undefined],
  ['both', { earnedAt: '2026-02-20', progress: halfway }, 'never both or neither'],
  ['neither', { earnedAt: null, progress: null }, 'never both or neither'],
  ['full, yet not earned', { earnedAt: null, progress: { ...halfway, pct: 100 } }, '<=99'],
])('an award that is %s', (_, changes, message) => {
  // A row without a message expects undefined, which the error gives only when the parse succeeds,
  // so acceptance and refusal share one assertion.
  const { error } = journeySchema.safeParse(sampleJourney({ awards: [sampleAward(changes)] }));
  expect(error?.issues[0]?.message).toEqual(message && expect.stringContaining(message));
});
