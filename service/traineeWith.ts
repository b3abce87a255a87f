import type { SeedPiece } from './seeds/seeds';
import type { Trainee } from './trainee';
import { seedTrainee } from './trainees';

let lastNumber = 0;

/** For tests: the service's own records of a new trainee. The pieces are told in `seeds/seeds.ts`. */
export const traineeWith = (...pieces: SeedPiece[]): Trainee =>
  seedTrainee(`+9725001${String(++lastNumber).padStart(5, '0')}`, pieces);
