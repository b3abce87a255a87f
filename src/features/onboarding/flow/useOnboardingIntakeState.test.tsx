/*
 * Checks how the intake hook merges its two sources when the trainee answers before the service's
 * saved answers arrive.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { fakeTrainee } from '@/testing/fakeTrainee';
import { useOnboardingIntakeState } from './useOnboardingIntakeState';

const losing = { fat_loss: true, strength: false, fitness: false, energy: false };
const gaining = { fat_loss: false, strength: true, fitness: false, energy: false };

test('saved answers fill in under what the trainee has answered meanwhile', async () => {
  let arrive = (_: { answers: TraineeKycAnswers }) => {};
  const get = () =>
    new Promise((resolve) => {
      // The request stays open until the test resolves it, so the goals are surely answered first.
      arrive = resolve;
    });
  const { wrapper } = fakeTrainee({ kyc: { answers: { get } } });
  const { result } = await renderHook(() => useOnboardingIntakeState(true), { wrapper });
  await act(() => result.current.update({ goals: gaining }));
  const b03 = { weightKg: 72.5, heightCm: 175, age: 30, activityLevel: 'very' as const };
  await act(() => arrive({ answers: { b01: { goals: losing }, b03 } }));
  // Nobody typed a weight, so the saved 72.5 shows through as text; the goals were answered, so
  // the saved ones stay hidden.
  await waitFor(() => expect(result.current.intake.stats.weight).toBe('72.5'));
  expect(result.current.intake.goals).toEqual(gaining);
});
