import AsyncStorage from '@react-native-async-storage/async-storage';
import { accountScope } from './accountScope';
import { type DEVICE_RECORDS, forgetSessionRecords } from './deviceRecords';
import { keptState } from './keptState';
import { publishSession, sessionScope } from './sessionScope';

jest.mock('@/platform/crypto', () => ({ sha256Hex: async (text: string) => `digest-${text}` }));
jest.mock('./deviceRecords', () => {
  const actual = jest.requireActual('./deviceRecords');
  Object.assign(actual.DEVICE_RECORDS, {
    ofAccount: { key: 'hidden:v1:', scope: 'account' },
    ofSession: { key: 'drafts:v1:', scope: 'session' },
    ofTask: { key: 'way:v1', scope: 'owned' },
  });
  return actual;
});

const settled = () => new Promise((resolve) => setTimeout(resolve, 5));
const words = (name: string) =>
  keptState<string[]>(name as keyof typeof DEVICE_RECORDS, {
    initial: [],
    parse: (stored) => (Array.isArray(stored) ? stored.map(String) : null),
  });
const add = (word: string) => (known: string[]) => [...known, word];

beforeEach(() => AsyncStorage.clear());

test('what is changed before the record was read is added to it, and each account has its own', async () => {
  await AsyncStorage.setItem('hidden:v1:a', '["stored"]');
  accountScope.set('a');
  const hidden = words('ofAccount');
  hidden.update(add('early'));
  expect(hidden.get()).toEqual({ value: ['early'], ready: false });
  await settled();
  expect(hidden.get()).toEqual({ value: ['stored', 'early'], ready: true });
  accountScope.set('b');
  expect(hidden.get()).toEqual({ value: [], ready: false });
  await settled();
  hidden.update(add('of b'));
  accountScope.set('a');
  await settled();
  expect(words('ofAccount').get().value).toEqual([]);
  expect(hidden.get().value).toEqual(['stored', 'early']);
});

test.each(['{', '"text"', '{"a":1}'])('a record that reads %s counts as absent', async (text) => {
  await AsyncStorage.setItem('hidden:v1:a', text);
  accountScope.set('a');
  const hidden = words('ofAccount');
  hidden.get();
  await settled();
  expect(hidden.get()).toEqual({ value: [], ready: true });
});

test("a session's records go when it ends, and nothing is written behind them", async () => {
  publishSession('1');
  await settled();
  expect(sessionScope.get()).toBe('digest-1');
  const drafts = words('ofSession');
  drafts.get();
  await settled();
  drafts.update(add('draft'));
  await settled();
  expect(await AsyncStorage.getItem('drafts:v1:digest-1')).toBe('["draft"]');
  await AsyncStorage.setItem('drafts:v1:digest-2', '[]');

  drafts.update(add('late'));
  publishSession(null);
  await forgetSessionRecords('1');
  await settled();
  expect(await AsyncStorage.getAllKeys()).toEqual(['drafts:v1:digest-2']);
  await forgetSessionRecords();
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
});

test.each([
  ['another session', '2', ['way:v1']],
  ['its own session', '1', []],
  ['every session', undefined, []],
])('what a background task wrote meets the end of %s', async (_, sessionId, left) => {
  await AsyncStorage.setItem('way:v1', '{"ownerHash":"digest-1"}');
  await forgetSessionRecords(sessionId);
  expect(await AsyncStorage.getAllKeys()).toEqual(left);
});
