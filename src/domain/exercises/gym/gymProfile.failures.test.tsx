/*
 * Runs saving a gym fact through the shared failure tests, with a 2.5 kg cable step as the change.
 */
import { testEveryFailure } from '@/testing/everyFailure';
import { useSaveGym } from './gymProfile';

const cableStepKg = { state: 'present' as const, value: 2.5 };

testEveryFailure('a fact of the gym', {
  seeds: ['joined'],
  useHands: useSaveGym,
  press: ({ mutateAsync }) => mutateAsync({ location: 'gym', patch: { cableStepKg } }),
  held: ({ gym }) => gym.gym?.cableStepKg,
  done: cableStepKg,
  isForgotten: true,
});
