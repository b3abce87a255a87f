/*
 * Checks that the record of plates and the files in the session's folder stay in step, both while
 * meals change and when a session starts. The calls run against the web version of the files and
 * the real key-value store, under a scope that is set before each test.
 */
import { folder } from '@/platform/files';
import { keyValueStore } from '@/platform/keyValueStore';
import { DEVICE_RECORDS } from '@/session/deviceRecords';
import { sessionScope, sessionScopeOf } from '@/session/sessionScope';
import {
  forgetLoggedMealPhoto,
  moveLoggedMealPhoto,
  prepareLoggedMealPhotoSession,
  purgeLoggedMealPhotoData,
  readLoggedMealPhotos,
  rememberLoggedMealPhoto,
} from './keptPlates';
import { platesFolder } from './photoFolders';
import type { PlatesByMeal } from './storedPlates';

jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));

const SESSION = 'session';
let scope = '';
let files = 0;

beforeEach(async () => {
  // Every file needs an address of its own, since the sweep tells named files from leftovers by
  // their address.
  URL.createObjectURL = () => `blob:${++files}`;
  URL.revokeObjectURL = () => {};
  scope = await sessionScopeOf(SESSION);
  // Without a current scope nothing would be remembered: each change gives up at once when it is
  // null.
  sessionScope.set(scope);
});

const shot = (name: string) => ({
  uri: folder('cache', 'Camera').write(`${name}.jpg`, btoa(name)),
  temporaryFile: true,
});
const meals = (plates: PlatesByMeal) => Object.entries(plates).map(([meal, kept]) => [meal, kept.length]);
const prepare = () =>
  prepareLoggedMealPhotoSession({
    sessionId: SESSION,
    sessionGeneration: 1,
    isSessionCurrent: () => true,
  });

test('plates follow their meal, and leave no file behind', async () => {
  expect(await rememberLoggedMealPhoto('first', [shot('a'), shot('b')])).toBe(true);
  await rememberLoggedMealPhoto('second', [shot('c')]);
  await moveLoggedMealPhoto('first', 'edited');
  // The edited meal has moved behind the second one, because a move makes it the newest.
  expect(meals(await readLoggedMealPhotos(scope))).toEqual([
    ['second', 1],
    ['edited', 2],
  ]);
  await forgetLoggedMealPhoto('edited');
  // Three shots without thumbnails made three files; forgetting the edited meal takes two of them.
  expect(platesFolder(scope).files()).toHaveLength(1);
  await purgeLoggedMealPhotoData(SESSION);
  expect(platesFolder(scope).files()).toEqual([]);
});

test('a new start keeps what is whole, and drops the rest', async () => {
  await rememberLoggedMealPhoto('kept', [shot('a')]);
  const [kept] = (await readLoggedMealPhotos(scope)).kept ?? [];
  const orphan = platesFolder(scope).write('orphan.jpg', btoa('x'));
  const KEY = DEVICE_RECORDS.mealPlates.key + scope;
  // One whole plate, one whose file doesn't exist and a number, then a bare address in place of a
  // list, and a plate without an address. Only the first and the bare address survive, and both
  // name the same file.
  await keyValueStore.write(
    KEY,
    JSON.stringify({ kept: [kept, { uri: 'blob:gone' }, 7], former: kept?.uri, broken: { uri: null } }),
  );
  await prepare();
  expect(meals(await readLoggedMealPhotos(scope))).toEqual([
    ['kept', 1],
    ['former', 1],
  ]);
  expect(platesFolder(scope).files()).not.toContain(orphan);
});
