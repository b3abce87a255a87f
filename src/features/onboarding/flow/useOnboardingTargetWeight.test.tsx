/*
 * Runs the intake state and the target weight hook together, as the flow does: the first hands its
 * answers to the second, which writes a settled target back through the same update. The tests
 * move between steps, switch typing on and off and change answers, then read the target that
 * results.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import type { IntakeAnswers } from '@/domain/intake/intakeAnswers';
import { type OnboardingStepId, STEP } from '@/domain/intake/steps';
import { fakeTrainee } from '@/testing/fakeTrainee';
import { useOnboardingIntakeState } from './useOnboardingIntakeState';
import { useOnboardingTargetWeight } from './useOnboardingTargetWeight';

const losing = { fat_loss: true, strength: false, fitness: false, energy: false };
const gaining = { fat_loss: false, strength: true, fitness: false, energy: false };
const body = { weight: '70', height: '175', age: '30' };

/**
 * Starts on the body step, so that coming to the target weight is a change of step. The helpers
 * read result.current when called, because each render replaces it.
 */
async function open(get: () => Promise<{ answers: TraineeKycAnswers }>) {
  const { wrapper } = fakeTrainee({ kyc: { answers: { get } } });
  const initialProps: { step: OnboardingStepId; isTyping: boolean } = { step: STEP.body, isTyping: false };
  const { result, rerender } = await renderHook(
    ({ step, isTyping }: typeof initialProps) => {
      const state = useOnboardingIntakeState(true);
      return { ...state, target: useOnboardingTargetWeight(step, state.intake, isTyping, state.update) };
    },
    { wrapper, initialProps },
  );
  return {
    intake: () => result.current.intake,
    refusedKg: () => result.current.target.refusedKg,
    press: () => act(() => result.current.target.settle()),
    answer: (changes: Partial<IntakeAnswers>) => act(() => result.current.update(changes)),
    // Without the second argument typing ends, so going to the step one is already on stands for
    // leaving the field.
    go: (step: OnboardingStepId, isTyping = false) => rerender({ step, isTyping }),
  };
}

test('a target weight can be typed digit by digit, and settles when the field is left', async () => {
  const { intake, answer, go } = await open(async () => ({ answers: {} }));
  await answer({ goals: losing, stats: body });
  await go(STEP.targetWeight);
  expect(intake().targetWeight).toBe('66.5');

  await go(STEP.targetWeight, true);
  // Each stage has to stay as typed: a lone 6 would be refused if it were settled at once.
  for (const typed of ['', '6', '68', '68.2']) {
    await answer({ targetWeight: typed });
    expect(intake().targetWeight).toBe(typed);
  }
  await go(STEP.targetWeight);
  expect(intake().targetWeight).toBe('68');
});

test('a target beyond reason gives way to the recommendation, which is shown before it is saved', async () => {
  const { intake, answer, go, refusedKg, press } = await open(async () => ({ answers: {} }));
  await answer({ goals: losing, stats: body });
  await go(STEP.targetWeight, true);
  await answer({ targetWeight: '60' });
  // The press comes while the field is still in use. It swaps 60 for the recommended 66.5 and
  // reports the refusal, on which the flow saves nothing; a second press finds 66.5 in place and
  // accepts it.
  expect(await press()).toEqual({ targetWeight: '66.5', isRefused: true });
  expect(intake().targetWeight).toBe('66.5');
  expect(refusedKg()).toBe(60);
  expect(await press()).toEqual({ targetWeight: '66.5', isRefused: false });

  await answer({ targetWeight: '68.2' });
  expect(refusedKg()).toBeNull();
  expect(await press()).toEqual({ targetWeight: '68', isRefused: false });

  await answer({ targetWeight: '6' });
  // Leaving the field settles the target just as a press does.
  await go(STEP.targetWeight);
  expect(intake().targetWeight).toBe('66.5');
  expect(refusedKg()).toBe(6);
});

test('a chosen target stands until the body or the goals change', async () => {
  const { intake, answer, go } = await open(async () => ({ answers: {} }));
  await answer({ goals: losing, stats: body });
  await go(STEP.targetWeight);
  await answer({ targetWeight: '68' });
  await go(STEP.body);
  // Retyping the weight passes through an empty field and 7 but ends at the same 70, so the chosen
  // 68 must survive.
  for (const weight of ['', '7', '70']) await answer({ stats: { ...body, weight } });
  await go(STEP.targetWeight);
  expect(intake().targetWeight).toBe('68');

  await go(STEP.goals);
  await answer({ goals: gaining });
  await go(STEP.targetWeight);
  // The body is the same, but the new goals turn the recommendation from below 70 to above it, and
  // 68 gives way.
  expect(intake().targetWeight).toBe('75');
});

test('a returning trainee keeps the saved target, and nothing is recommended for an unlikely height', async () => {
  const b03 = { weightKg: 70, heightCm: 175, age: 30, activityLevel: 'very' as const };
  const b04 = { targetWeightKg: 68, pace: null };
  const { intake, answer, go } = await open(async () => ({ answers: { b01: { goals: losing }, b03, b04 } }));
  await go(STEP.targetWeight);
  await waitFor(() => expect(intake().targetWeight).toBe('68'));
  // At 175 cm an empty target would become 66.5; at 90 cm it stays empty.
  await answer({ stats: { ...body, height: '90' }, targetWeight: '' });
  expect(intake().targetWeight).toBe('');
});
