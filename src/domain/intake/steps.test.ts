import {
  chapterSegments,
  kycResumeSummary,
  type OnboardingStepId,
  onboardingJumpDirection,
  onboardingSlideOffsets,
  onboardingStep,
  onboardingStepForKycStep,
  resendSecondsRemaining,
} from './steps';

test.each<[OnboardingStepId | 'notification-pre-ask', number[], number]>([
  ['02', [0, 0, 0], 0],
  ['04', [3 / 14, 0, 0], 0],
  ['chapters', [2 / 7, 0, 0], 0],
  ['06', [5 / 14, 0, 0], 0],
  ['08', [13 / 14, 0, 0], 0],
  ['11', [1, 3 / 4, 0], 0],
  ['09', [1, 1, 1 / 3], 1 / 4],
  ['14', [1, 1, 2 / 3], 1 / 2],
  ['notification-pre-ask', [1, 1, 2 / 3], 3 / 4],
])('on %s the chapters are filled to %j', (step, fills, lastBeforePreAsk) => {
  expect(chapterSegments(step).map(({ fill }) => fill)).toEqual(fills);
  expect(chapterSegments(step, true)[2]?.fill).toBe(lastBeforePreAsk);
});

test.each([
  ['consent', '04', 0, 11],
  ['b02', '05', 2, 9],
  ['n01', '09', 8, 3],
  ['handoff', '14', 9, 2],
  ['a step of a newer app', '14', 9, 2],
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
  for (const id of [undefined, '01', 'notification-pre-ask']) expect(onboardingStep(id).id).toBe('02');
});

test('pages come and go along the reading direction, by their place and not by their number', () => {
  expect(onboardingJumpDirection('09', '10')).toBe('backward');
  expect(onboardingJumpDirection('06', '05')).toBe('forward');
  expect(onboardingSlideOffsets('forward', 'rtl')).toEqual({ enter: -15, exit: 15 });
  expect(onboardingSlideOffsets('backward', 'rtl')).toEqual({ enter: 15, exit: -15 });
  expect(onboardingSlideOffsets('forward', 'ltr')).toEqual({ enter: 15, exit: -15 });
});

test.each([
  [60_000, 60],
  [59_001, 60],
  [1, 1],
  [0, 0],
  [-5, 0],
])('%i ms are %i whole seconds', (ms, seconds) => {
  expect(resendSecondsRemaining(1000 + ms, 1000)).toBe(seconds);
});
