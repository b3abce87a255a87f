import { ending } from './ending';
import { exercises } from './exercises';
import { reading } from './reading';
import { sets } from './sets';
import { start } from './start';

export const workoutSession = { ...reading, start, ...sets, ...exercises, ...ending };
