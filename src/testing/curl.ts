import { circumstancesOf } from '../../service/areas/exercises/circumstances';
import { exercisePalette } from '../../service/areas/exercises/exerciseRecords';
import { traineeWith } from './trainee';

const found = exercisePalette(circumstancesOf(traineeWith('joined'))).find(
  ({ nameEn }) => nameEn === 'Dumbbell Biceps Curl',
);
if (!found) throw new Error('there are no curls');

/** An exercise that can be added to the first session of the seeds, or swapped in. */
export const curl = found;
