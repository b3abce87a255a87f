import { readingsBefore, weightCommandKey } from './commandKeys';

test.each([
  [[], 71, ''],
  [[71], 71, ''],
  [[71], 72, ':1'],
  [[71, 72], 71, ':2'],
  [[70, 71, 71], 71.04, ':1'],
])('after %j of the same day, %d has the key …%s', (values, value, ending) => {
  const count = readingsBefore(
    values.map((earlier) => ({ value: earlier })),
    value,
  );
  expect(weightCommandKey('2026-03-05', value, count)).toBe(
    `app:weight:2026-03-05:${value.toFixed(1)}${ending}`,
  );
});
