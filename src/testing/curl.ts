import { circumstancesOf } from '../../service/areas/exercises/circumstances';
import { exercisePalette } from '../../service/areas/exercises/exerciseRecords';
import { traineeWith } from './trainee';

const palette = exercisePalette(circumstancesOf(traineeWith('joined')));

function exercise(name: string) {
  const found = palette.find(({ nameEn }) => nameEn === name);
  if (!found) throw new Error(`there is no ${name}`);
  return found;
}

/** Exercises that can be added to the first session of the seeds, or swapped in. */
export const curl = exercise('Dumbbell Biceps Curl');
export const raise = exercise('Dumbbell Lateral Raise');
