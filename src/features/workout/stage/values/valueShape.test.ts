/*
 * Checks which shape a row gets from the figures it carries, each case starting from the same
 * sample row.
 */
import { sampleTrack } from '@/testing/sampleTrack';
import { valueShapeOf } from './valueShape';

const [station] = sampleTrack({});
const row = station?.members[0]?.rows[0];

/**
 * Spread over the sample row before the values of a case, so that none of the sample's own figures
 * decides the shape.
 */
const NOTHING = { loadKg: null, targetLoadKg: null, takesLoad: null, reps: null, targetRepsCount: null };

test.each([
  ['loaded', { loadKg: 60, reps: 8 }],
  ['loaded', { takesLoad: true, targetRepsCount: 8 }],
  ['loadOnly', { takesLoad: true }],
  ['countOnly', { reps: 12, takesLoad: false }],
  ['timeOnly', { reps: 600, hold: true, cardio: true as const, loadKg: 0 }],
  ['prescribed', { targetReps: 'עד שלא נשאר כוח' }],
  ['open', { targetReps: null }],
])('%s: %o', (shape, values) => {
  if (!row) throw new Error('no row');
  expect(valueShapeOf({ ...row, ...NOTHING, ...values })).toBe(shape);
});
