/*
 * Checks the fallback of known, locked and unknown flags, and which keys the app is given.
 */
import { CLIENT_FEATURE_FLAG_KEYS, featureFlagFallback, isFeatureFlagKey } from './featureFlags';

test.each([
  ['voice_notes', true],
  ['meal_item_sources', false],
  ['pdf_program_import', false],
  ['unheard_of', false],
])('%s falls back to %s', (key, value) => {
  expect(featureFlagFallback(key)).toBe(value);
});

test('the app reads its own flags', () => {
  expect(CLIENT_FEATURE_FLAG_KEYS).toEqual([
    'meal_item_sources',
    'exercise_3d_preview',
    'dinner_time_learning',
  ]);
  // Keys are compared exactly, so a different case or a value that isn't a string is no key.
  expect(['weekly_review', 'Weekly_Review', 1, undefined].map(isFeatureFlagKey)).toEqual([
    true,
    false,
    false,
    false,
  ]);
});
