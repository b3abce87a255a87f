import { readJson } from '@/platform/keyValueStore';
import { DEVICE_RECORDS } from '@/session/deviceRecords';
import { sessionScopeOf } from '@/session/sessionScope';
import { prepareLoggedMealPhotoSession } from '../photos/keptPlates';
import { captureMealPhotoWorkingFiles } from '../photos/workingFiles';
import { filesUnderWay, parseMealsUnderWay } from './mealsUnderWay';

/** At the beginning of a session: what shots left behind is swept, but for those whose meal is still under way. */
export async function prepareMealSession(
  session: Parameters<typeof prepareLoggedMealPhotoSession>[0],
): Promise<void> {
  const { working, captured } = captureMealPhotoWorkingFiles();
  const scope = await sessionScopeOf(session.sessionId);
  const stored = await readJson(DEVICE_RECORDS.mealsUnderWay.key + scope);
  const needed = filesUnderWay(parseMealsUnderWay(stored) ?? []);
  await prepareLoggedMealPhotoSession(session, {
    working: working.filter((uri) => !needed.includes(uri)),
    captured,
  });
}
