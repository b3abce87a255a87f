import { keyValueStore, readJson } from '@/platform/keyValueStore';
import { DEVICE_RECORDS } from '@/session/deviceRecords';
import { oneAtATime } from '@/session/oneAtATime';
import { sessionScope, sessionScopeOf } from '@/session/sessionScope';
import { knownPlates } from './knownPlates';
import type { MealPhotoSubject } from './mealPhotoSubject';
import { platesFolder, platesRoot } from './photoFolders';
import { type KeptPlate, persistMealPhotoFiles, plateUris, purgeForeignPlates } from './plateFiles';
import { type PlatesByMeal, parsePlates, withNewestMeal, withoutMeal } from './storedPlates';
import { captureMealPhotoWorkingFiles, purgeMealPhotoWorkingFiles, type WorkingFiles } from './workingFiles';

const { key: KEY } = DEVICE_RECORDS.mealPlates;
const FORMER_KEY = 'nutrition:meal-photos';

/** Record and files change together, so everything here waits its turn. */
const inTurn = oneAtATime();

const read = async (scope: string): Promise<PlatesByMeal> =>
  parsePlates(await readJson(KEY + scope), platesFolder(scope).files());

async function write(scope: string, plates: PlatesByMeal): Promise<void> {
  if (Object.keys(plates).length === 0) await keyValueStore.remove(KEY + scope);
  else await keyValueStore.write(KEY + scope, JSON.stringify(plates));
}

/** Deletes the files that the record doesn't name. */
function sweep(scope: string, plates: PlatesByMeal): void {
  const named = Object.values(plates).flatMap(plateUris);
  const folder = platesFolder(scope);
  folder.removeFiles(folder.files().filter((uri) => !named.includes(uri)));
}

/** Changes the session's record, unless the session ends meanwhile. */
const change = async (what: string, next: (plates: PlatesByMeal, scope: string) => PlatesByMeal) => {
  const scope = sessionScope.get();
  if (scope === null) return false;
  const isOver = () => sessionScope.get() !== scope;
  try {
    return await inTurn(async () => {
      if (isOver()) return false;
      const before = await read(scope);
      if (isOver()) return false;
      try {
        const after = next(before, scope);
        if (after === before) return true;
        await write(scope, after);
        sweep(scope, after);
      } catch (error) {
        sweep(scope, before);
        throw error;
      }
      return true;
    });
  } catch (error) {
    console.error(`[meal-photos] could not ${what}`, error);
    return false;
  }
};

/** Keeps copies of a meal's shots, which outlive the flow that took them. Answers whether they were kept. */
export async function rememberLoggedMealPhoto(
  mealId: string,
  subjects: readonly MealPhotoSubject[],
): Promise<boolean> {
  if (subjects.length === 0) return false;
  let kept: KeptPlate[] = [];
  const done = await change('retain committed plate', (plates, scope) => {
    kept = persistMealPhotoFiles(scope, subjects);
    return withNewestMeal(plates, mealId, kept);
  });
  if (done) knownPlates.add(sessionScope.get(), { [mealId]: kept });
  return done;
}

/** The service replaced a meal by a new one, which has the same plates. */
export async function moveLoggedMealPhoto(from: string, to: string): Promise<void> {
  if (from === to) return;
  knownPlates.follow(sessionScope.get(), from, to);
  await change('move plate', (plates) => {
    const moved = plates[from];
    return moved ? withNewestMeal(withoutMeal(plates, from), to, moved) : plates;
  });
}

export async function forgetLoggedMealPhoto(mealId: string): Promise<void> {
  await change('delete plate', (plates) => (plates[mealId] ? withoutMeal(plates, mealId) : plates));
}

/** The plates that this device holds for the session. */
export const readLoggedMealPhotos = (scope: string): Promise<PlatesByMeal> => inTurn(() => read(scope));

/** At the beginning of a session: what others left goes, and what is kept is made whole. */
export async function prepareLoggedMealPhotoSession(
  session: {
    sessionId: string;
    sessionGeneration: number;
    isSessionCurrent: (generation: number) => boolean;
  },
  workingFiles: WorkingFiles = captureMealPhotoWorkingFiles(),
): Promise<void> {
  const isOver = () => !session.isSessionCurrent(session.sessionGeneration);
  try {
    const scope = await sessionScopeOf(session.sessionId);
    await inTurn(async () => {
      if (isOver()) return;
      await keyValueStore.remove(FORMER_KEY);
      purgeMealPhotoWorkingFiles(workingFiles);
      if (isOver()) return;
      purgeForeignPlates(scope);
      const others = (await keyValueStore.keys()).filter((key) => key.startsWith(KEY) && key !== KEY + scope);
      await Promise.all(others.map(keyValueStore.remove));
      const plates = await read(scope);
      if (isOver()) return;
      await write(scope, plates);
      sweep(scope, plates);
    });
  } catch (error) {
    console.error('[meal-photos] could not prepare session storage', error);
  }
}

/** At the end of a session; without an id, of every session. The record goes with all others of the session. */
export async function purgeLoggedMealPhotoData(sessionId?: string): Promise<void> {
  const workingFiles = captureMealPhotoWorkingFiles();
  const scope = sessionId === undefined ? null : await sessionScopeOf(sessionId);
  await inTurn(async () => {
    purgeMealPhotoWorkingFiles(workingFiles);
    if (scope === null) platesRoot().removeAll();
    else platesFolder(scope).removeAll();
  });
}
