/*
 * Puts one 250 ml cup through the shared failure cases, expecting the service to hold it exactly
 * once.
 */
import { testEveryFailure } from '@/testing/everyFailure';
import { useWater } from './useWater';

testEveryFailure('a cup of water', {
  procedure: 'water.add',
  seeds: ['joined'],
  useHands: useWater,
  isReady: ({ data }) => data !== undefined,
  press: ({ addWater }) => addWater(250),
  held: ({ water }) => water.map(({ amountMl }) => amountMl),
  done: [250],
});
