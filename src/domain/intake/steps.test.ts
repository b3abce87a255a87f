/*
 * Checks progress, resuming and direction against the order of the pages, which differs from that
 * of their ids.
 */
import {
  chapterSegments,
  kycResumeSummary,
  type OnboardingStepId,
  onboardingJumpDirection,
  onboardingStep,
  onboardingStepForKycStep,
  STEP,
} from './steps';

// The first chapter counts seven steps, two of them from before it. On consent one is done and the
// current one counts half: 1.5 / 7 = 3/14. The last chapter divides by one more than its steps, so
// nutrition fills 1/3, or 1/4 with the pre-ask counted.
test.each<[OnboardingStepId | 'notification-pre-ask', number[], number]>([
  [STEP.phone, [0, 0, 0], 0],
  [STEP.consent, [3 / 14, 0, 0], 0],
  ['chapters', [2 / 7, 0, 0], 0],
  [STEP.goals, [5 / 14, 0, 0], 0],
  [STEP.safety, [13 / 14, 0, 0], 0],
  [STEP.week, [1, 3 / 4, 0], 0],
  [STEP.nutrition, [1, 1, 1 / 3], 1 / 4],
  [STEP.summary, [1, 1, 2 / 3], 1 / 2],
  ['notification-pre-ask', [1, 1, 2 / 3], 3 / 4],
])('on %s the chapters are filled to %j', (step, fills, lastBeforePreAsk) => {
  expect(chapterSegments(step).map(({ fill }) => fill)).toEqual(fills);
  expect(chapterSegments(step, true)[2]?.fill).toBe(lastBeforePreAsk);
});

// Done and remaining add up to 11 in each row. The handoff counts as the summary, and so does an
// unknown step.
test.each([
  ['consent', STEP.consent, 0, 11],
  ['b02', STEP.name, 2, 9],
  ['n01', STEP.nutrition, 8, 3],
  ['handoff', STEP.summary, 9, 2],
  ['a step of a newer app', STEP.summary, 9, 2],
])('a trainee at %s goes on at %s', (kycStep, step, done, remaining) => {
  expect(onboardingStepForKycStep(kycStep)).toBe(step);
  const summary = kycResumeSummary(kycStep);
  expect(summary?.completed).toHaveLength(done);
  expect(summary?.remaining).toBe(remaining);
});

test('a complete intake is asked nothing more', () => {
  expect(onboardingStepForKycStep('complete')).toBeNull();
  expect(kycResumeSummary('complete')).toBeNull();
});

test('an address without a known step begins at the phone number', () => {
  for (const id of [undefined, '01', 'notification-pre-ask']) expect(onboardingStep(id).id).toBe(STEP.phone);
});

test('a page lies ahead or behind by its place and not by its number', () => {
  expect(onboardingJumpDirection(STEP.nutrition, STEP.training)).toBe('backward');
  // Goals come before the name although their id is the higher one.
  expect(onboardingJumpDirection(STEP.goals, STEP.name)).toBe('forward');
});
