/*
 * Runs one exclusion on and off again, feeding each result into the next call, with a fish allergy
 * ticked from the start.
 */
import type { TraineeExclusion, TraineeFoodKey } from '@/contracts/intake/kyc';
import { toggleExclusion } from './foodOptions';

test('a diet takes its foods off the list, and gives back what nothing else rules out', () => {
  let answers = {
    exclusions: ['fish_allergy'] as TraineeExclusion[],
    removedFoods: ['fish', 'rice'] as TraineeFoodKey[],
  };
  answers = toggleExclusion(answers, 'vegetarian');
  expect(answers.removedFoods).toEqual(['fish', 'rice', 'chicken', 'beef', 'turkey', 'tuna']);
  // Rice was never ruled out by the diet, and fish and tuna stay because the fish allergy still
  // rules them out.
  answers = toggleExclusion(answers, 'vegetarian');
  expect(answers).toEqual({ exclusions: ['fish_allergy'], removedFoods: ['fish', 'rice', 'tuna'] });
});
