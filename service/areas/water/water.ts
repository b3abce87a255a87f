/*
 * Keeps what a trainee drinks as entries in `trainee.water` and sums up the day. Adding and
 * undoing both answer with the new state of today, so the caller needs no second request. Entries
 * are marked as undone here and not removed.
 */
import { clock } from '../../clock';
import { todayOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { targetsOf } from '../nutrition/targets';

export const waterOfDay = ({ water }: Trainee, localDate: string) =>
  water.filter((entry) => entry.localDate === localDate && !entry.isUndone);

/** Once for each id. */
export function drink(trainee: Trainee, id: string, amountMl: number, localDate = todayOf(trainee)): void {
  // Entries of every day count here, undone ones too. A request that arrives twice adds its amount
  // once, even if the day has changed in between.
  if (trainee.water.some((entry) => entry.id === id)) return;
  const recordedAt = clock.now().toISOString();
  trainee.water.push({ id, localDate, amountMl, recordedAt, isUndone: false });
}

export function undoDrink({ water }: Trainee, id: string): void {
  const entry = water.find((one) => one.id === id);
  // An unknown id changes nothing, and undoing twice has the same result as once.
  if (entry) entry.isUndone = true;
}

/**
 * With 250 and 500 ml recorded and the 500 undone, the total is 250. A trainee without targets
 * gets null as the target, not 0.
 */
export function waterToday(trainee: Trainee) {
  const localDate = todayOf(trainee);
  const entries = waterOfDay(trainee, localDate);
  return {
    localDate,
    totalMl: entries.reduce((sum, { amountMl }) => sum + amountMl, 0),
    targetMl: targetsOf(trainee)?.waterMl ?? null,
    entries: entries.map(({ id, amountMl, recordedAt }) => ({ id, amountMl, recordedAt })),
  };
}

const current = signedIn.water.current.handler(({ context }) => waterToday(context.trainee));

const add = signedIn.water.add.handler(({ input, context: { trainee } }) => {
  drink(trainee, input.entryId, input.amountMl);
  return waterToday(trainee);
});

const undo = signedIn.water.undo.handler(({ input, context: { trainee } }) => {
  undoDrink(trainee, input.entryId);
  return waterToday(trainee);
});

export const water = { current, add, undo };
