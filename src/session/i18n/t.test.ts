import { t } from './t';

test.each([
  [1, 'שנייה אחת'],
  [2, '2 שניות'],
  [0, '0 שניות'],
  [1.5, '1.5 שניות'],
])('a count of %s seconds', (count, text) => {
  expect(t('common:values.seconds', { count, amount: count })).toBe(text);
});

test('a missing text shows its key, and values are not escaped', () => {
  expect(t('app:nowhere' as never)).toContain('nowhere');
  expect(t('common:values.approx', { amount: '<5>' })).toBe('בערך <5>');
});

test('what the texts don’t know breaks no page', () => {
  expect(t(undefined as never)).toBe('');
});
