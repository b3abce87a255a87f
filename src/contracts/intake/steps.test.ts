/*
 * Walks the intake's steps from consent, each found from the one before, until the walk says
 * "complete".
 */
import { nextBuiltKycStep } from './steps';

test('the intake is walked from consent to its end', () => {
  const walk = ['consent'];
  while (walk.at(-1) !== 'complete') walk.push(nextBuiltKycStep(walk.at(-1) ?? ''));
  expect(walk.join(' ')).toBe('consent b01 b02 b03 b04 b05 t01 t02 n01 summary handoff complete');
  expect(nextBuiltKycStep('complete')).toBe('complete');
  // An unknown step ends the walk instead of throwing.
  expect(nextBuiltKycStep('b06')).toBe('complete');
});
