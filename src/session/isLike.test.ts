import { isLike } from './isLike';

const SAMPLE = { kind: 'weight', id: '', change: { kg: 0, days: [''] }, before: null, notes: [] };
const whole = {
  kind: 'weight',
  id: 'a',
  notes: ['any'],
  change: { kg: 60, days: ['sun', 'mon'] },
  before: null,
  more: true,
};

test.each([
  ['with more than is asked', whole, true],
  ['with an empty list', { ...whole, change: { kg: 60, days: [] } }, true],
  ['without a part of which only that matters', { ...whole, before: undefined }, false],
  ['with a number that was none', { ...whole, change: { kg: null, days: [] } }, false],
  ['of another kind', { ...whole, kind: 'waist' }, false],
  ['with half a part', { ...whole, change: { kg: 60 } }, false],
  ['with something else in its list', { ...whole, change: { kg: 60, days: ['sun', 1] } }, false],
  ['that is a list', [whole], false],
  ['that is none', null, false],
])('a record %s', (_what, stored, isWhole) => {
  expect(isLike(SAMPLE, stored)).toBe(isWhole);
});
