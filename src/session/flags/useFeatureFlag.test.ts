import AsyncStorage from '@react-native-async-storage/async-storage';
import { renderHook, waitFor } from '@testing-library/react-native';
import type { FeatureFlagKey } from '@/contracts/shared/featureFlags';
import { moment } from '@/testing/pass';
import { featureFlagsStorageKey, readFeatureFlags } from './flagStore';
import { useFeatureFlag } from './useFeatureFlag';

jest.mock('@/platform/crypto', () => ({ sha256Hex: async (text: string) => `digest of ${text}` }));
jest.mock('@/session/useSession', () => ({ useSession: () => mockSession }));
jest.mock('@/session/query/useBootstrap', () => ({ useBootstrap: () => ({ data: mockBootstrap }) }));

type Bootstrap = { verifiedPhone: string; featureFlags: Record<string, boolean> };
const signedIn = (sessionId: string) => ({
  state: { status: 'authenticated' },
  sessionId,
  sessionGeneration: 0,
});
let mockSession = signedIn('s1');
let mockBootstrap: Bootstrap | undefined;

const ON = { exercise_3d_preview: true, workout_writes: true };
const flag = async (key: FeatureFlagKey = 'exercise_3d_preview') =>
  (await renderHook(() => useFeatureFlag(key))).result;

beforeEach(async () => {
  await AsyncStorage.clear();
  mockSession = signedIn('s1');
  mockBootstrap = { verifiedPhone: 'a', featureFlags: ON };
});

test('the record decides, for the flags that are the app’s', async () => {
  expect((await flag()).current).toBe(true);
  expect((await flag('workout_writes')).current).toBe(false);
  mockSession = { ...mockSession, state: { status: 'anonymous' } };
  expect((await flag()).current).toBe(false);
});

test('until the record comes, the flags last seen for this account hold, and for no other', async () => {
  await flag();
  await waitFor(async () => expect(await AsyncStorage.getAllKeys()).toHaveLength(2));
  mockBootstrap = undefined;
  const restarted = await flag();
  await waitFor(() => expect(restarted.current).toBe(true));

  mockSession = signedIn('s2');
  const other = await flag();
  await moment();
  expect(other.current).toBe(false);

  mockBootstrap = { verifiedPhone: 'a', featureFlags: {} };
  expect((await flag()).current).toBe(false);
});

test.each([
  ['another shape', { shape: 2, flags: ON }, null],
  ['no flags', { shape: 1, flags: null }, null],
  ['a list', { shape: 1, flags: [true] }, null],
  ['odd values', { shape: 1, flags: { ...ON, meal_item_sources: 'yes' } }, { exercise_3d_preview: true }],
])('a stored record with %s', async (_, record, flags) => {
  await AsyncStorage.setItem(featureFlagsStorageKey('scope'), JSON.stringify(record));
  expect(await readFeatureFlags('scope')).toEqual(flags);
});
