/*
 * Each row holds the result of a call and what it should be. Mixed lists show which fact wins: one
 * compound pattern outweighs an isolation, and mobility outweighs a plyometric exercise.
 */
import { categoryFor, contextsFor, mechanicFor } from './exerciseTraits';

test.each([
  [contextsFor(['dumbbell', 'bench']), ['gym', 'home']],
  [contextsFor(['bodyweight']), ['gym', 'home', 'bodyweight']],
  [contextsFor(['barbell', 'mat']), ['gym']],
  [contextsFor([]), ['gym', 'home', 'bodyweight']],
  [mechanicFor(['locomotion']), null],
  [mechanicFor(['hip_isolation', 'mobility']), 'isolation'],
  [mechanicFor(['hip_isolation', 'squat']), 'compound'],
  [categoryFor(['mobility'], true), 'stretching'],
  [categoryFor(['locomotion'], true), 'plyometrics'],
  [categoryFor(['locomotion'], false), 'cardio'],
  [categoryFor(['squat'], false), 'strength'],
])('%j is %j', (told, expected) => {
  expect(told).toEqual(expected);
});
