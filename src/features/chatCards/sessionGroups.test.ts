/*
 * Checks how sessionGroups splits a session into parts: which part an exercise falls into, the
 * order of the parts, the text of each row, and the muscle drawn for the last part.
 */
import { sessionGroups } from './sessionGroups';

/**
 * By default it has no figures and no setKind, so it counts as ordinary work and its row shows the
 * prescription. A test overrides only what it is about.
 */
const exercise = (name: string, muscle: string | null, changes = {}) => ({
  name,
  prescription: 'עד שמספיק',
  setKind: null,
  primaryMuscles: muscle ? [muscle] : [],
  substitutionGroup: null,
  sets: null,
  repMin: null,
  repMax: null,
  holdSeconds: null,
  ...changes,
});

test('a session is told in its parts: warm-up, muscles as they come, the rest, and the core', () => {
  const groups = sessionGroups([
    exercise('קפיצות', 'quadriceps', { substitutionGroup: 'conditioning_impact' }),
    exercise('מתיחה', null),
    exercise('לחיצה', 'chest', { sets: 3, repMin: 8, repMax: 8 }),
    exercise('חתירה', 'lats'),
    exercise('פרפר', 'chest'),
    exercise('לחיצה קלה', 'chest', { setKind: 'ramp_up' }),
  ]);
  // The light press comes last in the input and trains the chest, yet leads as preparation because
  // it is a ramp_up. Chest stands before back since it is met first.
  expect(groups.map(({ key, rows }) => [key, ...rows.map(({ name }) => name)])).toEqual([
    ['preparation', 'לחיצה קלה'],
    ['chest', 'לחיצה', 'פרפר'],
    ['back', 'חתירה'],
    ['other', 'מתיחה'],
    ['core', 'קפיצות'],
  ]);
  // Group 1 is the chest: 3 sets of 8 to 8 become figures, while the exercise without sets falls
  // back on its prescription.
  expect(groups[1]?.rows.map(({ meta }) => meta)).toEqual([expect.stringContaining('3 × 8'), 'עד שמספיק']);
});

test('the end of a session carries the sign of the core only where that is trained', () => {
  const walk = exercise('הליכה מהירה', 'quadriceps', { substitutionGroup: 'conditioning_low_impact' });
  // The walk names the quadriceps, but they aren't drawn for the closing part.
  expect(sessionGroups([walk])[0]).toMatchObject({ icon: 'finish', muscle: null });
  expect(sessionGroups([walk, exercise('פלאנק', 'abdominals')])[0]).toMatchObject({ muscle: 'abdominals' });
});
