/*
 * Checks which muscle parts are inferred from an exercise's name, patterns, muscle groups and
 * role. The cases cover rule order, the fallback to all parts, and input that gives none.
 */
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { inferMuscleSubgroups } from './inferMuscleSubgroups';

const MIDDLE_AND_FRONT = ['middle_chest', 'anterior_deltoid'];

// The two bench presses differ only in the pattern: 'horizontal_push' reaches a rule for secondary
// shoulders that names the front part alone. The hip abduction case names two parts through both
// groups and expects each once.
test.each<[string, string[], MuscleGroup[], 'primary' | 'secondary', string[]]>([
  ['Decline Push Up', [], ['chest'], 'primary', ['upper_chest']],
  ['Incline Push-Up', [], ['chest'], 'primary', ['lower_chest']],
  ['Incline Dumbbell Bench Press', [], ['chest'], 'primary', ['upper_chest']],
  ['Incline Cable Thing', [], ['chest'], 'primary', ['upper_chest', 'middle_chest', 'lower_chest']],
  ['Bench Press', [], ['chest', 'shoulders'], 'secondary', [...MIDDLE_AND_FRONT, 'lateral_deltoid']],
  ['Bench Press', ['horizontal_push'], ['chest', 'shoulders'], 'secondary', MIDDLE_AND_FRONT],
  [
    'Hip Abduction',
    [],
    ['glutes', 'abductors'],
    'primary',
    ['gluteus_medius', 'gluteus_minimus', 'tensor_fasciae_latae'],
  ],
  ['Reverse Calf Raise', [], ['calves'], 'primary', ['tibialis_anterior']],
  ['Anything', [], [], 'primary', []],
  ['Something new', [], ['feet' as MuscleGroup], 'primary', []],
])('%s %j for %j, %s', (nameEn, patterns, muscles, role, parts) => {
  expect(inferMuscleSubgroups({ nameEn, patterns }, muscles, role)).toEqual(parts);
});
