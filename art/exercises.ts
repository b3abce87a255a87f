import type { ExerciseCard } from '../service/areas/exercises/catalogue';
import { ARMS } from './moves/arms';
import { BACK } from './moves/back';
import { CHEST } from './moves/chest';
import { CORE } from './moves/core';
import { LEGS } from './moves/legs';
import type { Move } from './moves/move';
import { OUTDOORS } from './moves/outdoors';
import { SHOULDERS } from './moves/shoulders';

/** Every exercise that has a card, by the card's name. */
export const EXERCISES = {
  ...CHEST,
  ...BACK,
  ...SHOULDERS,
  ...ARMS,
  ...LEGS,
  ...CORE,
  ...OUTDOORS,
} satisfies Record<ExerciseCard, Move>;
