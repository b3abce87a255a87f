/*
 * Derives where an exercise can be done, how many joints it moves and its category from lists of
 * equipment and movement patterns. The functions are pure and independent of each other, and the
 * lists below hold their rules.
 */
import type { MovementPattern } from '@/contracts/exercises/gym';

// What a catalogue's plain facts say of an exercise.

type TrainingContext = 'gym' | 'home' | 'bodyweight';

/**
 * One of these is enough to rule out the home: a barbell with a mat leaves only the gym.
 */
const ONLY_IN_GYMS = ['barbell', 'machine', 'cable'];
/**
 * Every piece must be among these for `bodyweight`, which an empty list fulfils too. A dumbbell is
 * in neither list, so it gives gym and home.
 */
const EVERYWHERE = ['bodyweight', 'mat'];

/** Where it can be done with this equipment. */
export const contextsFor = (equipment: readonly string[]): TrainingContext[] => [
  'gym',
  ...(equipment.some((one) => ONLY_IN_GYMS.includes(one)) ? [] : ['home' as const]),
  ...(equipment.every((one) => EVERYWHERE.includes(one)) ? ['bodyweight' as const] : []),
];

/**
 * These say nothing about joints and are set aside first: `hip_isolation` with `mobility` is still
 * an isolation.
 */
const NEITHER: readonly MovementPattern[] = ['locomotion', 'mobility'];
const ISOLATIONS: readonly MovementPattern[] = [
  'hip_isolation',
  'knee_isolation',
  'shoulder_isolation',
  'elbow_flexion',
  'elbow_extension',
  'calf',
  'trunk_flexion',
  'trunk_extension',
  'anti_extension',
  'anti_rotation',
  'lateral_flexion',
];

/** Whether it moves one joint or several. */
export function mechanicFor(patterns: readonly MovementPattern[]): 'isolation' | 'compound' | null {
  const moves = patterns.filter((pattern) => !NEITHER.includes(pattern));
  // Needed because `every` is true of an empty list, which would make pure locomotion an
  // isolation.
  if (moves.length === 0) return null;
  return moves.every((pattern) => ISOLATIONS.includes(pattern)) ? 'isolation' : 'compound';
}

/**
 * The first match decides, so the order matters: mobility beats plyometric, and plyometric beats
 * locomotion. Whatever is left, even an empty list, counts as strength.
 */
export function categoryFor(
  patterns: readonly MovementPattern[],
  plyometric: boolean,
): 'stretching' | 'plyometrics' | 'cardio' | 'strength' {
  if (patterns.includes('mobility')) return 'stretching';
  if (plyometric) return 'plyometrics';
  return patterns.includes('locomotion') ? 'cardio' : 'strength';
}
