import type { TrainingGroup } from '@/contracts/exercises/muscles';
import type { WorkoutProgram } from '@/contracts/training/records';
import { workoutsTexts } from '@/texts/workouts';
import { AND } from '../hebrewNames';
import { MUSCLES } from './weeklySets';

/** In the order in which they are named. */
const GROUP_NAMES: Record<TrainingGroup | 'core', string> = {
  legs: workoutsTexts['app:muscleFamilies.legs'],
  chest: workoutsTexts['app:muscleFamilies.chest'],
  back: workoutsTexts['app:muscleFamilies.back'],
  shoulders: workoutsTexts['app:muscleFamilies.shoulders'],
  back_arm: workoutsTexts['app:muscles.triceps'],
  front_arm: workoutsTexts['app:muscles.biceps'],
  core: workoutsTexts['app:muscleFamilies.core'],
};

const groupOf = (muscle: string): string =>
  Object.entries(MUSCLES).find(([, members]) => members.some((member) => member === muscle))?.[0] ?? 'core';

/** What a session is called, as the app calls it: a day that has only its weekday goes by what it trains. */
export function nameOfSession({
  shapeName,
  title,
  exercises,
}: Pick<WorkoutProgram['sessions'][number], 'shapeName' | 'title' | 'exercises'>): string {
  if (shapeName) return shapeName;
  const trained = exercises.flatMap(({ prescribed }) =>
    prescribed?.setKind === 'working' ? prescribed.primaryMuscles.slice(0, 1).map(groupOf) : [],
  );
  const names = Object.entries(GROUP_NAMES).flatMap(([group, name]) => (trained.includes(group) ? name : []));
  return AND.format(names) || title;
}
