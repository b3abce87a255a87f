/*
 * Plays the watch by passing receipts as JSON to the walk journal, and reads the phone's answers
 * and deletions from arrays that the mocked native modules fill. The journal itself lies in
 * AsyncStorage between calls, so a test builds up its state by recording and receiving walks in
 * order. Storage and arrays are emptied before each test.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { receiveWalkCompletion, recordPhoneWalkCompletion, retryWalkCompletions } from './walkJournal';

/**
 * Jest lifts the mock factory above these variables and lets it refer to them only because their
 * names begin with mock.
 */
let mockScope: string | null = 'dana';
const mockSent: { pairs: unknown[]; records: unknown[] }[] = [];
const mockDeleted: string[] = [];
jest.mock('@/platform/nativeModule', () => ({
  nativeModule: (name: string) =>
    name === 'WidgetBridge'
      ? {
          readWatchAccountScope: () => mockScope,
          sendWatchLive: (json: string) => mockSent.push(JSON.parse(json)),
        }
      : {
          // Finds the same workout for whatever walk is asked, with the id that uuid(3) gives, so
          // a test can tell it from an id it passed in itself.
          findWorkoutIdentity: async () => ({
            status: 'found',
            workoutUuid: '30000000-0000-4000-8000-00000000000A',
          }),
          async deleteWorkoutIdentity(uuid: string) {
            mockDeleted.push(uuid);
            return { status: 'deleted' };
          },
        },
}));

const at = (time: string) => new Date(`2026-03-01T${time}:00Z`);
const uuid = (digit: number) => `${digit}0000000-0000-4000-8000-00000000000A`;
const watchWalk = (from: string, to: string, more = {}) => ({
  owner: 'watch',
  walkId: `watch ${from}`,
  startedAt: at(from).getTime(),
  endedAt: at(to).getTime(),
  workoutUuid: uuid(1),
  removed: false,
  ...more,
});
const receipt = (records: object[], pairs: object[] = [], more = {}) =>
  JSON.stringify({
    v: 1,
    kind: 'walkReceipt',
    scope: 'dana',
    sender: 'watch',
    at: 1,
    records,
    pairs,
    ...more,
  });

beforeEach(async () => {
  mockScope = 'dana';
  mockSent.length = 0;
  mockDeleted.length = 0;
  await AsyncStorage.clear();
});

test('of an outing that both have tracked, the later walk leaves the health store once both know of it', async () => {
  const phoneId = `phone:${at('10:05').getTime()}`;
  await recordPhoneWalkCompletion(at('10:05'), at('10:40'), uuid(2));
  // The walks share 10:05 to 10:30 and the watch began first, so the phone's loses. It isn't
  // deleted yet, because the watch hasn't named the pair itself.
  await receiveWalkCompletion(receipt([watchWalk('10:00', '10:30')]));
  const pair = { winner: 'watch 10:00', loser: phoneId };
  expect(mockSent.at(-1)?.pairs).toEqual([pair]);
  expect(mockDeleted).toEqual([]);
  await receiveWalkCompletion(receipt([watchWalk('10:00', '10:30')], [pair]));
  expect(mockDeleted).toEqual([uuid(2)]);
  expect(mockSent.at(-1)?.records).toMatchObject([{ walkId: phoneId, removed: true }]);

  const told = mockSent.length;
  await receiveWalkCompletion(receipt([watchWalk('10:00', '10:30')], [pair]));
  await retryWalkCompletions();
  // The repeated receipt changes nothing in the journal, so it is neither kept nor answered. The
  // retry sends once, hence told + 1, and the removed mark keeps the workout from being deleted
  // again.
  expect([mockDeleted.length, mockSent.length]).toEqual([1, told + 1]);
});

// Only the touching walk enters the journal, where 10:40 as both end and start is no overlap. The
// other four are turned away whole, and the last message is still the one about the phone's own
// walk.
test.each<[string, string]>([
  ['walks that only touch', receipt([watchWalk('10:40', '11:00')])],
  ['another trainee’s', receipt([watchWalk('10:00', '10:30')], [], { scope: 'noa' })],
  ['a receipt of the phone’s own', receipt([], [], { sender: 'phone' })],
  ['a walk without a length', receipt([watchWalk('10:00', '10:00')])],
  ['somebody else’s walk', receipt([watchWalk('10:00', '10:30', { owner: 'phone' })])],
])('no pair comes of %s', async (_, json) => {
  await recordPhoneWalkCompletion(at('10:05'), at('10:40'), uuid(2));
  expect(await receiveWalkCompletion(json)).toBe(true);
  expect(mockSent.at(-1)?.pairs).toEqual([]);
});

test('a walk is looked for in the health store only if it may be there', async () => {
  const found = () => mockSent.at(-1)?.records;
  await recordPhoneWalkCompletion(at('10:05'), at('10:40'), null);
  await retryWalkCompletions();
  expect(found()).toMatchObject([{ workoutUuid: null }]);
  // The same walk again leaves the journal unchanged and sends nothing; it only lifts the bar on
  // looking for it, so the retry finds its workout.
  await recordPhoneWalkCompletion(at('10:05'), at('10:40'), null, true);
  await retryWalkCompletions();
  expect(found()).toMatchObject([{ workoutUuid: uuid(3) }]);
});

test('a journal that can’t be read stays as it is', async () => {
  await AsyncStorage.setItem('walk-completions:v1:dana', '{"records":[1]}');
  await expect(retryWalkCompletions()).rejects.toThrow('Invalid walk completion journal');
  expect(await AsyncStorage.getItem('walk-completions:v1:dana')).toBe('{"records":[1]}');
  // Without an account the retry returns before it loads the broken journal, and a message of
  // another kind is refused before the account matters.
  mockScope = null;
  await retryWalkCompletions();
  expect(await receiveWalkCompletion('{"kind":"gossip"}')).toBe(false);
  expect(mockSent).toEqual([]);
});
